/*
 * Turns the events of a dive into sound. Events that sound the same each time have fixed rows of
 * tones and noise, while the others have functions that read the event to choose from the tables
 * above, compute a row or call SoundKit. An event mapped to null has no sound here.
 */
import { SoundKit } from '../../../audio';
import { type EventsBy, playRows, type Sound, type SoundRow, soundsFrom } from '../../frame/run/sounds';
import type { Attack, HulkEvent } from './rules/events';
import type { BreakableKind } from './tables/decks';
import type { EnemyKind } from './tables/enemies';

type Wave = 'square' | 'sine' | 'triangle' | 'sawtooth';

const glide = (hz: number, to: number, type: Wave, seconds: number, vol: number): SoundRow => ({
  hz,
  to,
  type,
  seconds,
  vol,
});
const noise = (seconds: number, lp: number, vol: number): SoundRow => ({ noise: seconds, lp, vol });

const ARRIVAL: Sound = [noise(0.5, 300, 0.4), glide(90, 190, 'sawtooth', 0.7, 0.26)];
const ROLL_IN: Sound = [glide(260, 180, 'triangle', 0.12, 0.2)];
const UNROLL: Sound = [glide(420, 620, 'triangle', 0.12, 0.2)];

/**
 * `satisfies` keeps the exact keys, so the lookup by `item` below compiles only if each item it
 * can name has a row. A plain Record type would let a missing one through.
 */
const PICKUPS = {
  salvage: [
    { hz: 880, seconds: 0.09, vol: 0.2 },
    { hz: 1180, seconds: 0.1, vol: 0.16, at: 0.06 },
  ],
  energy: [glide(660, 990, 'triangle', 0.1, 0.2)],
  roll: [glide(300, 720, 'sawtooth', 0.3, 0.28)],
  bomb: [glide(200, 620, 'square', 0.36, 0.28)],
} satisfies Record<string, Sound>;

const WIND_UPS: Readonly<Record<Attack, Sound>> = {
  bolt: [glide(420, 900, 'triangle', 0.34, 0.11)],
  lob: [glide(240, 460, 'sawtooth', 0.42, 0.1)],
  fuse: [glide(520, 1400, 'square', 0.75, 0.14)],
  fan: [glide(300, 760, 'triangle', 0.8, 0.16)],
  drop: [glide(180, 420, 'triangle', 0.8, 0.16)],
};

/**
 * `fuse` has a wind-up but no row here, so the `attack` event must not carry it; the typed lookup
 * below enforces that.
 */
const ATTACKS = {
  bolt: [glide(300, 200, 'sawtooth', 0.08, 0.14)],
  lob: [glide(360, 200, 'triangle', 0.1, 0.16)],
  fan: [glide(220, 130, 'sawtooth', 0.16, 0.24)],
  drop: [glide(150, 80, 'square', 0.24, 0.26)],
} satisfies Record<string, Sound>;

/**
 * Keyed by the full union, so a new enemy kind does not compile until it has a sound.
 */
const DEATHS: Readonly<Record<EnemyKind, Sound>> = {
  crawler: [noise(0.18, 900, 0.32)],
  shielded: [noise(0.2, 700, 0.34), glide(300, 150, 'square', 0.12, 0.16)],
  flyer: [noise(0.14, 1700, 0.26), glide(900, 380, 'triangle', 0.1, 0.14)],
  turret: [noise(0.26, 520, 0.4), glide(190, 70, 'sawtooth', 0.22, 0.2)],
  spitter: [noise(0.16, 1200, 0.3), glide(520, 220, 'sine', 0.12, 0.16)],
  barnacle: [noise(0.12, 1400, 0.24)],
  guardian: [glide(90, 30, 'sawtooth', 0.9, 0.34)],
};

const BREAKS: Readonly<Record<BreakableKind, Sound>> = {
  door: [noise(0.34, 420, 0.42), glide(160, 60, 'sawtooth', 0.3, 0.24)],
  bomb: [noise(0.3, 620, 0.4)],
  fake: [noise(0.24, 1100, 0.32), glide(700, 1100, 'triangle', 0.14, 0.16)],
};

export const playSound = soundsFrom<EventsBy<HulkEvent, 'kind'>>({
  footfall: [noise(0.03, 900, 0.09)],
  beam: [glide(760, 520, 'square', 0.06, 0.16)],
  bombDropped: [glide(180, 260, 'square', 0.1, 0.16)],
  hurt: [noise(0.14, 420, 0.4)],
  descend: [glide(520, 120, 'triangle', 0.5, 0.24)],
  glance: [glide(1100, 1500, 'square', 0.05, 0.13)],
  groundWave: [noise(0.22, 480, 0.36)],
  blast: [noise(0.3, 700, 0.42), glide(140, 40, 'sawtooth', 0.34, 0.28)],
  enemyHit: [glide(520, 720, 'square', 0.05, 0.12)],
  plateRang: [glide(200, 130, 'square', 0.08, 0.2)],
  jump: () => SoundKit.jump(),
  win: () => SoundKit.podium(),
  die: () => SoundKit.explode(),
  // The first deck loads without `carry` and gets no rows, so a fresh run starts without the
  // arrival sound.
  deckLoaded: ({ carry }) => playRows(carry ? ARRIVAL : []),
  // A harder landing is longer, brighter and louder: strength 0 gives 0.05 s at volume 0.1,
  // strength 1 gives 0.1 s at 0.4.
  land: ({ strength }) =>
    playRows([noise(0.05 + 0.05 * strength, 240 + 260 * strength, 0.1 + 0.3 * strength)]),
  morph: ({ rolled }) => playRows(rolled ? ROLL_IN : UNROLL),
  // The last point of energy beeps at a higher pitch than the rest.
  lowEnergy: ({ energy }) =>
    playRows([{ hz: energy === 1 ? 1180 : 940, type: 'sine', seconds: 0.06, vol: 0.13 }]),
  collect: ({ item }) => playRows(PICKUPS[item]),
  windUp: ({ attack }) => playRows(WIND_UPS[attack]),
  attack: ({ attack }) => playRows(ATTACKS[attack]),
  enemyKilled({ enemy }) {
    // The guardian's explosion is added to its own row, not played in its place.
    if (enemy.kind === 'guardian') SoundKit.explode();
    playRows(DEATHS[enemy.kind]);
  },
  // The pitch climbs with wear: 0 gives 300 Hz, 0.5 gives 460 and 1 gives 620.
  blockHit: ({ wear }) =>
    playRows([noise(0.1, 500, 0.26), { hz: 300 + 320 * wear, seconds: 0.07, vol: 0.15 }]),
  blockBroken: ({ block }) => playRows(BREAKS[block]),
  sparks: null,
  beamHit: null,
  gameOver: null,
});
