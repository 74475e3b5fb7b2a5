/*
 * Turns the events of the siege into sound. `playSound` has an entry for every event kind, and
 * most entries place their rows in the stereo field by the event's world `x`. Kinds that can come
 * in bursts share a throttle key, so a collapsing camp doesn't pile up dozens of equal sounds.
 * `playAmbience` works apart from the events and reads the state of the siege instead.
 */
import { SoundKit, throttleCue } from '../../../audio';
import { clamp, randRange } from '../../frame/maths';
import { pick } from '../../frame/random';
import { type EventsBy, noteRun, playRows, type Sound, soundsFrom } from '../../frame/run/sounds';
import type { Siege } from './rules/state';
import type { BombaEvent } from './rules/types';
import type { Material } from './tables/chunks';
import type { MudginKind } from './tables/mudgins';
import { WORLD } from './tables/world';

/** The stereo position of a sound made at world `x`. */
export function panFor(x: number): number {
  // The left edge gives -0.8, the middle 0 and the right edge 0.8. The clamp holds bodies beyond
  // the field at these limits, and the factor keeps a sound from sitting wholly on one side.
  return clamp((2 * x) / WORLD.w - 1, -1, 1) * 0.8;
}

function playAt(x: number, rows: Sound): void {
  playRows(rows, { pan: panFor(x) });
}

/** The sound of an event that has a place. */
function panned(...rows: Sound) {
  // The handler needs nothing but `x`, so it fits each event that carries one.
  return ({ x }: { readonly x: number }) => playAt(x, rows);
}

/** As `panned`, and at most once in `seconds`. */
function throttled(key: string, seconds: number, ...rows: Sound) {
  // The limit belongs to the key, not to the place: a second event at the other end of the field
  // is silenced too.
  return ({ x }: { readonly x: number }) => {
    if (throttleCue(key, seconds)) playAt(x, rows);
  };
}

/**
 * The record type demands a sound for each kind, so a new Mudgin doesn't compile without one.
 */
const LAUNCHES: Readonly<Record<MudginKind, Sound>> = {
  mudgin: [
    { hz: 90, to: 240, seconds: 0.28, type: 'triangle', vol: 0.35 },
    { hz: 500, to: 1400, seconds: 0.35, type: 'sine', vol: 0.1, at: 0.05 },
  ],
  spring: [
    { hz: 150, to: 420, seconds: 0.2, type: 'triangle', vol: 0.3 },
    { hz: 900, to: 2100, seconds: 0.3, type: 'sine', vol: 0.09, at: 0.04 },
  ],
  bog: [
    { hz: 62, to: 150, seconds: 0.36, type: 'sine', vol: 0.4 },
    { noise: 0.22, lp: 620, vol: 0.24, at: 0.02 },
    { hz: 300, to: 640, seconds: 0.3, type: 'sine', vol: 0.08, at: 0.07 },
  ],
  gulper: [
    { hz: 84, to: 220, seconds: 0.3, type: 'triangle', vol: 0.36 },
    { hz: 460, to: 1200, seconds: 0.34, type: 'sine', vol: 0.1, at: 0.05 },
    { noise: 0.1, lp: 5200, vol: 0.16, at: 0.06 },
  ],
};

/**
 * For each material the loudest row here is quieter than the loudest one in `BREAKS`, so a break
 * stands out from a hit.
 */
const HITS: Readonly<Record<Material, Sound>> = {
  iron: [{ hz: 240, to: 190, seconds: 0.12, vol: 0.16 }],
  keg: [{ hz: 150, to: 108, seconds: 0.14, type: 'sine', vol: 0.18 }],
  glass: [{ noise: 0.05, lp: 2600, vol: 0.16 }],
  timber: [{ noise: 0.05, lp: 900, vol: 0.16 }],
};

const BREAKS: Readonly<Record<Material, Sound>> = {
  glass: [
    { noise: 0.16, lp: 4200, vol: 0.28 },
    { hz: 1800, to: 2600, seconds: 0.1, type: 'triangle', vol: 0.1 },
  ],
  iron: [
    { hz: 220, to: 150, seconds: 0.18, vol: 0.24 },
    { noise: 0.07, lp: 600, vol: 0.3 },
  ],
  keg: [{ noise: 0.09, lp: 1500, vol: 0.22 }],
  timber: [
    { noise: 0.12, lp: 900, vol: 0.34 },
    { hz: 160, to: 90, seconds: 0.08, vol: 0.14 },
  ],
};

export const playSound = soundsFrom<EventsBy<BombaEvent, 'kind'>>({
  launch: ({ mudgin }) => playRows(LAUNCHES[mudgin]),
  whistle({ x, fallSeconds }) {
    // A fall of 0.1 s still whistles for 0.22 s, and one of 3 s stops at 1.3 s.
    playAt(x, [{ hz: 1150, to: 260, seconds: clamp(fallSeconds, 0.22, 1.3), type: 'sine', vol: 0.075 }]);
  },
  landing({ x, last }) {
    // The last landing is a dull thump without the tone that the earlier ones have.
    if (last) {
      playAt(x, [{ noise: 0.09, lp: 300, vol: 0.24 }]);
      return;
    }
    // The random pitch keeps a row of hops from sounding alike.
    playAt(x, [
      { noise: 0.06, lp: 350, vol: 0.22 },
      { hz: randRange(430, 550), seconds: 0.08, type: 'sine', vol: 0.1 },
    ]);
  },
  waddle: panned({ hz: 880, to: 1250, seconds: 0.12, type: 'sine', vol: 0.1 }),
  creak: throttled('bm.creak', 0.14, { hz: 320, to: 155, seconds: 0.26, type: 'sawtooth', vol: 0.09 }),
  blockHit({ x, mat }) {
    // All materials share one key, so glass struck within 0.035 s of timber stays silent.
    if (throttleCue('bm.hit', 0.035)) playAt(x, HITS[mat]);
  },
  // A block's `x` is its left edge; half the width moves the sound to its middle.
  blockBreak: ({ x, w, mat }) => playAt(x + w / 2, BREAKS[mat]),
  blockImpact: throttled('bm.impact', 0.05, { noise: 0.08, lp: 380, vol: 0.28 }),
  explosion: panned(
    { noise: 0.75, lp: 520, vol: 0.55 },
    { hz: 120, to: 28, seconds: 0.6, type: 'sawtooth', vol: 0.35 },
  ),
  slick: panned({ noise: 0.18, lp: 500, vol: 0.3 }),
  hurt: throttled('bm.bump', 0.04, { noise: 0.09, lp: 420, vol: 0.35 }),
  kill({ x, combo }) {
    // Each kill of a combo raises the pitch by a semitone, up to eight: there the factor is about
    // 1.59, and 520 Hz becomes about 825.
    const pitch = 2 ** (Math.min(combo, 8) / 12);
    playAt(x, [
      { hz: 520 * pitch, to: 260 * pitch, seconds: 0.1, type: 'triangle', vol: 0.25 },
      { hz: 420 * pitch, to: 180 * pitch, seconds: 0.14, type: 'triangle', vol: 0.2, at: 0.08 },
    ]);
  },
  thud: panned({ noise: 0.14, lp: 300, vol: 0.3 }),
  taunt: panned(
    { hz: 680, to: 900, seconds: 0.09, vol: 0.11 },
    { hz: 560, to: 380, seconds: 0.13, vol: 0.11, at: 0.1 },
  ),
  torch: panned(
    { noise: 0.4, lp: 2400, vol: 0.3 },
    { hz: 300, to: 90, seconds: 0.4, type: 'sawtooth', vol: 0.2 },
  ),
  coin: panned(
    { hz: 2100, seconds: 0.07, type: 'sine', vol: 0.09 },
    { hz: 2800, seconds: 0.09, type: 'sine', vol: 0.07, at: 0.04 },
  ),
  style: noteRun([880, 1175, 1568], 0.05, { seconds: 0.1, vol: 0.16 }),
  cleared: () => SoundKit.finish(true),
  gameOver: () => SoundKit.finish(false),
  smash: null,
  lastKill: null,
});

/**
 * Built once and called every frame; the throttle makes it at most ten ticks a second at any frame
 * rate.
 */
const playFuse = throttled('bm.fuse', 0.1, { noise: 0.045, lp: 6000, vol: 0.075 });

/** Once a frame: a gulper's fuse, and the night while the player aims. */
export function playAmbience({ proj, state, fireX }: Siege): void {
  // Stands before the state check, because a flying gulper is not there while the player aims.
  if (proj?.kind === 'gulper') playFuse(proj);
  if (state !== 'aim') return;
  // The throttle is asked first, so the dice are rolled once per interval and not once per frame,
  // which would make a chirp almost certain at once. `Math.random` is used here so that sound
  // takes no draws from the siege's own random source.
  if (throttleCue('bm.cricket', 1.6) && Math.random() < 0.55) {
    const chirp = { hz: randRange(3900, 4600), seconds: 0.02, type: 'sine' } as const;
    playRows(
      [
        { ...chirp, vol: 0.035 },
        { ...chirp, vol: 0.03, at: 0.07 },
      ],
      { pan: pick([-0.65, 0.65], Math.random) },
    );
  }
  // Same scheme as the chirp, but placed at the camp fire's `fireX`.
  if (throttleCue('bm.crackle', 0.42) && Math.random() < 0.7) {
    playAt(fireX, [{ noise: randRange(0.03, 0.07), lp: randRange(1400, 4000), vol: 0.04 }]);
  }
}
