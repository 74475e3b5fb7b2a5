import type { FillGradient } from 'pixi.js';

/**
 * The gradients of one game, built once each and kept for the life of the app. Keys come from tables of
 * colours; a key made from a changing value would fill the cache, and the console says so once.
 */
export class GradientCache {
  private readonly kept = new Map<string, FillGradient>();
  private warned = false;

  constructor(
    /** The game's name in the warning. */
    private readonly owner: string,
    private readonly cap: number,
  ) {}

  get(key: string, build: () => FillGradient): FillGradient {
    const known = this.kept.get(key);
    if (known) return known;
    if (this.kept.size >= this.cap && !this.warned) {
      this.warned = true;
      console.warn(
        `[${this.owner}] gradient cache past ${this.cap} entries — something is keying a gradient on a continuous value. Latest: ${key}`,
      );
    }
    const made = build();
    this.kept.set(key, made);
    return made;
  }
}
