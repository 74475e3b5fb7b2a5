/*
 * Turns game events into sound. JEWEL_CUES holds each cue either as fixed rows or as a function
 * that builds rows from the details of an event, and playSound chooses among them by event kind.
 * playSounds works through a batch of events in order, while landings come in one at a time
 * through playLanding. The music intensity is set apart from both, from the vault number and the
 * moves left.
 */
import { MusicDirector } from '../../../audio';
import { clamp } from '../../frame/maths';
import {
  type EventsBy,
  noteRun,
  playRows,
  type Sound,
  type SoundRow,
  soundsFrom,
} from '../../frame/run/sounds';
import type { ComboId, JewelEvent, PlateKind, SpecialKind } from './rules/types';
import { BIG_COMBOS } from './tables/looks';
import { JEWEL_START_MOVES } from './tables/tuning';

const HIGHEST_SEMITONE = 16;
const RUSTLE_FROM_GEMS = 6;
const RUMBLE_FROM_STEP = 5;
const LAST_HEARD_LANDING = 14;
/** Depth alone takes the music this far, from this vault on. */
const DEPTH_INTENSITY = { most: 0.8, vault: 6 } as const;

export const JEWEL_CUES = {
  select: [{ type: 'sine', hz: 720, seconds: 0.04, vol: 0.12 }],
  target: [
    { type: 'sine', hz: 720, seconds: 0.04, vol: 0.1 },
    { type: 'sine', hz: 1080, seconds: 0.05, vol: 0.1, at: 0.04 },
  ],
  invalid: [{ hz: 190, to: 130, seconds: 0.11, vol: 0.14 }],
  swap: [{ type: 'triangle', hz: 430, seconds: 0.05, vol: 0.1 }],
  /** A semitone higher with each step of a chain. */
  clear(step: number, cleared: number): Sound {
    // Twelve semitones double the pitch: step 1 starts at 392 Hz and step 13 at 784 Hz. From step
    // 17 on the factor stays at 2^(16/12), about 2.52, so long chains do not climb without end.
    const pitch = 2 ** (Math.min(step - 1, HIGHEST_SEMITONE) / 12);
    const rows: SoundRow[] = [
      { type: 'triangle', hz: 392 * pitch, seconds: 0.11, vol: 0.2 },
      { type: 'sine', hz: 588 * pitch, seconds: 0.09, vol: 0.1, at: 0.03 },
    ];
    if (cleared >= RUSTLE_FROM_GEMS) rows.push({ noise: 0.1, lp: 2600, vol: 0.1 });
    // These low rows do not use `pitch`, so they stay deep however high the chain has climbed.
    if (step >= RUMBLE_FROM_STEP) {
      rows.push(
        { type: 'sine', hz: 72, to: 44, seconds: 0.55, vol: 0.3 },
        { noise: 0.4, lp: 320, vol: 0.22 },
      );
    }
    return rows;
  },
  // The pitch tells the column, from 280 Hz at column 0 to 518 Hz at column 7. `n` counts from 0,
  // so 15 landings are heard. Each starts 14 ms later than the one before, which keeps gems that
  // land together from merging into one sound.
  land(column: number, n: number): Sound {
    if (n > LAST_HEARD_LANDING) return [];
    return [{ type: 'sine', hz: 280 + 34 * column, seconds: 0.045, vol: 0.055, at: 0.014 * n }];
  },
  create(kind: SpecialKind): Sound {
    if (kind !== 'nova')
      return [{ type: 'sine', hz: kind === 'bomb' ? 520 : 780, to: 1180, seconds: 0.14, vol: 0.18 }];
    return [
      { noise: 0.3, lp: 5200, vol: 0.16 },
      { type: 'triangle', hz: 300, to: 1500, seconds: 0.34, vol: 0.2 },
      { type: 'sine', hz: 452, to: 2260, seconds: 0.3, vol: 0.14, at: 0.05 },
    ];
  },
  // The default case serves both line kinds, which sound the same.
  detonate(kind: SpecialKind): Sound {
    switch (kind) {
      case 'nova':
        return [
          { noise: 0.5, lp: 1800, vol: 0.4 },
          { type: 'sawtooth', hz: 180, to: 40, seconds: 0.5, vol: 0.28 },
        ];
      case 'bomb':
        return [
          { noise: 0.26, lp: 900, vol: 0.36 },
          { type: 'sawtooth', hz: 150, to: 50, seconds: 0.28, vol: 0.24 },
        ];
      default:
        return [
          { noise: 0.16, lp: 3000, vol: 0.22 },
          { type: 'sine', hz: 900, to: 240, seconds: 0.14, vol: 0.16 },
        ];
    }
  },
  combo(id: ComboId): Sound {
    const big = BIG_COMBOS.has(id);
    return [
      { noise: big ? 0.7 : 0.4, lp: big ? 2400 : 1500, vol: 0.42 },
      { type: 'sawtooth', hz: 120, to: 32, seconds: big ? 0.7 : 0.45, vol: 0.3 },
      ...noteRun([520, 660, 880, 1180], 0.045, { type: 'triangle', seconds: 0.2, vol: big ? 0.2 : 0.14 }),
    ];
  },
  // Slag uses lower `lp` values and a lower starting tone than crust. A plate that holds gives one
  // short noise; a broken one gets a longer, louder noise and a falling tone.
  plate(kind: PlateKind, broken: boolean): Sound {
    const slag = kind === 'slag';
    if (!broken) return [slag ? { noise: 0.1, lp: 620, vol: 0.14 } : { noise: 0.08, lp: 1900, vol: 0.12 }];
    return [
      slag ? { noise: 0.24, lp: 620, vol: 0.3 } : { noise: 0.18, lp: 1900, vol: 0.24 },
      { hz: slag ? 130 : 230, to: 70, seconds: 0.18, vol: 0.16 },
    ];
  },
  vault: [
    { noise: 0.5, lp: 700, vol: 0.3 },
    ...noteRun([196, 262, 330, 392, 523], 0.07, { type: 'triangle', seconds: 0.3, vol: 0.2 }),
  ],
  refund: [{ type: 'sine', hz: 880, to: 1320, seconds: 0.09, vol: 0.16 }],
  tick: [{ hz: 240, to: 200, seconds: 0.05, vol: 0.09 }],
  shuffle: [
    { noise: 0.3, lp: 1500, vol: 0.2 },
    ...noteRun([440, 550, 660], 0.05, { type: 'sine', seconds: 0.12, vol: 0.14 }),
  ],
  over: noteRun([523, 659, 784, 1047], 0.09, { seconds: 0.15, vol: 0.2 }),
} as const;

/**
 * An entry is a fixed cue, a function that plays what it needs itself, or null where the event has
 * no cue of its own.
 */
const playSound = soundsFrom<EventsBy<JewelEvent, 'kind'>>({
  select: ({ hasMove }) => playRows(hasMove ? JEWEL_CUES.target : JEWEL_CUES.select),
  swap: JEWEL_CUES.swap,
  invalid: JEWEL_CUES.invalid,
  refund: JEWEL_CUES.refund,
  // One step can set off many cues: the chain note, then one for a combo and one for each
  // detonation, plate hit and new special. A plate counts as broken once `to` is 0 or less.
  clear({ plan: { cleared, combo, detonated, plates, created }, step }) {
    playRows(JEWEL_CUES.clear(step, cleared.length));
    if (combo) playRows(JEWEL_CUES.combo(combo));
    for (const { kind } of detonated) playRows(JEWEL_CUES.detonate(kind));
    for (const { kind, to } of plates) playRows(JEWEL_CUES.plate(kind, to <= 0));
    for (const { kind } of created) playRows(JEWEL_CUES.create(kind));
  },
  // Each gem sounds as it lands.
  fall: null,
  vault: JEWEL_CUES.vault,
  lowMoves: JEWEL_CUES.tick,
  shuffle: JEWEL_CUES.shuffle,
  finale: null,
  over: JEWEL_CUES.over,
});

export function playSounds(events: readonly JewelEvent[]): void {
  for (const event of events) playSound(event.kind, event);
}

export function playLanding(column: number, n: number): void {
  playRows(JEWEL_CUES.land(column, n));
}

/** The music builds with depth, and as the moves run down. */
export function setMusicIntensity(vault: number, moves: number): void {
  // Rises evenly up to vault 6: vault 3 gives 0.4, and vault 6 and deeper give 0.8.
  const depth = DEPTH_INTENSITY.most * Math.min(1, vault / DEPTH_INTENSITY.vault);
  // The stronger of the two counts, not their sum: vault 3 with 15 of 30 moves left gives 0.5. The
  // clamp matters because refunds can lift the moves above the starting number.
  MusicDirector.setArcadeIntensity(Math.max(depth, 1 - clamp(moves / JEWEL_START_MOVES, 0, 1)));
}
