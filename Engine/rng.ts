/** A source of random numbers in [0, 1). */
export type NumberSource = () => number;

/** FNV-1a over the text's code units, so that one text always starts the same sequence. */
function hashText(text: string): number {
  let hash = 0x811c9dc5;
  for (let i = 0; i < text.length; i++) hash = Math.imul(hash ^ text.charCodeAt(i), 0x01000193);
  return hash >>> 0;
}

// Every launch plays differently: this is the only use of the platform's own random numbers.
let state = (Date.now() ^ Math.floor(Math.random() * 4294967295)) >>> 0;
let replacement: NumberSource | null = null;

/** The one random source of the rules: a mulberry32 generator over a 32-bit state. */
export const Rng = {
  /** The next number in [0, 1). */
  random(): number {
    if (replacement) return replacement();
    state = (state + 0x6d2b79f5) >>> 0;
    let t = state;
    t = Math.imul(t ^ (t >>> 15), t | 1);
    t ^= t + Math.imul(t ^ (t >>> 7), t | 61);
    return ((t ^ (t >>> 14)) >>> 0) / 4294967296;
  },

  setSeed(seed: string | number): void {
    state = typeof seed === 'string' ? hashText(seed) : seed >>> 0;
  },

  getState(): number {
    return state;
  },

  setState(n: number): void {
    state = n >>> 0;
  },

  /** Until `restore`, numbers come from `source` and the generator does not advance. */
  override(source: NumberSource): void {
    replacement = source;
  },

  restore(): void {
    replacement = null;
  },
};
