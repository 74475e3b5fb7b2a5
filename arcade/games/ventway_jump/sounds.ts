/*
 * Turns what happens in a climb into sound, by two paths. Events go through `play`, which moves
 * the landing ladder, works out where the event lies relative to the drone and hands both to the
 * handler for that type. `frame` covers what goes on without events, the wind of a fall and the
 * buzz of a gnat, and paces itself with two timers. Keep one `VentwaySound` for a climb, since the
 * ladder and the timers live in it.
 */
import { burst, throttleCue, tone } from '../../../audio';
import { at } from '../../frame/lists';
import { clamp, randRange } from '../../frame/maths';
import {
  type EventsBy,
  noteRun,
  playRows,
  type Sound,
  type SoundRow,
  soundsFrom,
} from '../../frame/run/sounds';
import { xDelta, xGap } from './rules/geometry';
import type { VentwaySim } from './rules/sim';
import type { DeathCause, Gnat, PlatformKind, VentwayEvent } from './rules/types';
import { BOUNCE_SPEED, H, RUSH_SPEED, W } from './tables';

type Events = EventsBy<VentwayEvent, 'type'>;

/** In hertz. Each landing that is higher than the last plays the next one. */
const LANDING_LADDER = [262, 294, 330, 392, 440, 523, 587, 659, 784, 880, 988, 1175] as const;
/** In hertz, by the length of the chain. */
const STOMP_LADDER = [523, 659, 784, 988] as const;

/**
 * The wind is at full strength `speedSpan` above the rush speed: 901.12 + 1146.88 = 2048.
 */
const WIND = { every: 0.2, speedSpan: 1.4 * BOUNCE_SPEED } as const;
const BUZZ = { every: 0.12, earshot: 0.65 * H } as const;
const CLATTERS = 6;

const CRUMBLE: Sound = [
  { noise: 0.16, lp: 900, vol: 0.3 },
  { noise: 0.3, lp: 400, vol: 0.14, at: 0.05 },
  { hz: 240, to: 90, seconds: 0.18, vol: 0.1 },
];

/** What a kind adds to a landing that is not strong. */
const PLATE_ACCENTS: { readonly [Kind in PlatformKind]?: SoundRow } = {
  moving: { hz: 150, to: 108, seconds: 0.14, type: 'sawtooth', vol: 0.07 },
  hinged: { noise: 0.09, lp: 3200, vol: 0.09 },
  live: { hz: 1900, seconds: 0.04, vol: 0.05 },
  burnout: { hz: 120, seconds: 0.1, vol: 0.06 },
};

const SCRAP_CHIME: Sound = [
  { hz: 1320, seconds: 0.06, type: 'sine', vol: 0.12 },
  { hz: 1980, seconds: 0.08, type: 'sine', vol: 0.09, at: 0.03 },
];

/** Two voices that beat against each other. */
const CHARGE_WHINE: Sound = [
  { hz: 320, to: 1250, seconds: 0.34, type: 'sawtooth', vol: 0.07 },
  { hz: 324, to: 1262, seconds: 0.34, type: 'sawtooth', vol: 0.05 },
];

const BAND_FANFARE = noteRun([523, 784], 0.11, { seconds: 0.22, vol: 0.15 });
const DARK_BAND_FANFARE: Sound = [
  ...noteRun([147, 175], 0.13, { seconds: 0.4, type: 'triangle', vol: 0.16 }),
  { noise: 0.5, lp: 300, vol: 0.12, at: 0.1 },
];

/**
 * A fall has no hit, just the clatter. A shock has an event of its own, whose sound is played by
 * the `shock` handler, so nothing is added here.
 */
const FATAL_HITS: Readonly<Record<DeathCause, Sound>> = {
  seam: [
    { noise: 0.26, lp: 6000, vol: 0.42 },
    { hz: 2600, to: 140, seconds: 0.2, vol: 0.22 },
  ],
  gnat: [
    { noise: 0.14, lp: 1200, vol: 0.34 },
    { hz: 300, to: 120, seconds: 0.2, vol: 0.16 },
  ],
  fell: [],
  shock: [],
};

/**
 * Builds the rows for one landing from the ladder's pitch. Each bounce slides up to 1.6 times
 * `hz`; a strong one adds a sweep from an octave below in place of the plate's accent. A burnout
 * therefore sounds its accent once its strong bounce is spent.
 */
function bounceRows({ kind, strong, perfect }: Events['land'], hz: number): Sound {
  const rows: SoundRow[] = [
    { noise: 0.05, lp: 2200, vol: 0.1 },
    { hz, to: 1.6 * hz, seconds: 0.12, type: 'triangle', vol: strong ? 0.17 : 0.12 },
  ];
  const accent = PLATE_ACCENTS[kind];
  if (strong) {
    rows.push(
      { hz: hz / 2, to: 1.25 * hz, seconds: 0.26, type: 'sawtooth', vol: 0.13 },
      { noise: 0.14, lp: 1500, vol: 0.1, at: 0.02 },
    );
  } else if (accent) {
    rows.push(accent);
  }
  // Independent of the strength, so a perfect strong landing has both. At 294 Hz this adds a ping
  // at 882.
  if (perfect) rows.push({ hz: 3 * hz, seconds: 0.05, type: 'sine', vol: 0.07, at: 0.03 });
  return rows;
}

/** The wreck clatters from wall to wall as it falls away. */
function deathRattle({ cause }: Events['dead']): void {
  playRows(FATAL_HITS[cause]);
  // Starts later after a shock, to leave room for the shock's own sound.
  const start = cause === 'shock' ? 0.14 : 0.06;
  for (let k = 0; k < CLATTERS; k++) {
    // Each hit has 0.68 of the volume before it: 0.3, 0.204, 0.139 and so on.
    const vol = 0.3 * 0.68 ** k;
    // The squared term widens the gaps, from 0.149 s between the first two hits to 0.261 s between
    // the last two. The side alternates, and the swing narrows from 0.55 to 0.22.
    const place = { at: start + 0.135 * k + 0.014 * k * k, pan: (k % 2 ? 0.55 : -0.55) * (1 - 0.12 * k) };
    burst(0.08, { lp: 1900 - 190 * k, vol, ...place });
    tone(randRange(380, 460) - 44 * k, 0.09, { vol: 0.42 * vol, ...place });
  }
  tone(170, 0.95, { to: 38, type: 'sawtooth', vol: 0.2, at: start });
}

/** The rows of a sound that comes from where its event happened. */
function positioned(rows: Sound) {
  return (_event: unknown, { pan }: CueContext) => playRows(rows, { pan });
}

interface CueContext {
  readonly pan: number;
  /** The pitch that the landing ladder has reached. */
  readonly landingHz: number;
}

const playSound = soundsFrom<Events, CueContext>({
  // A crumbling plate has its own sound and ignores the ladder's pitch.
  land(event, { pan, landingHz }) {
    playRows(event.kind === 'loose' ? CRUMBLE : bounceRows(event, landingHz), { pan });
  },
  stomp({ chain }, { pan }) {
    // A chain counts from 1 and the ladder from 0. The simulation holds the chain at 4, which is
    // the last note.
    const hz = at(STOMP_LADDER, chain - 1);
    burst(0.08, { lp: 700, vol: 0.22, pan });
    tone(hz, 0.1, { vol: 0.15, pan });
    tone(1.5 * hz, 0.12, { vol: 0.11, at: 0.05, pan });
  },
  clang: positioned([
    { noise: 0.06, lp: 5200, vol: 0.24 },
    { hz: 1560, to: 1180, seconds: 0.09, vol: 0.11 },
    { hz: 780, to: 700, seconds: 0.14, vol: 0.07, at: 0.02 },
  ]),
  scrap(_event, { pan }) {
    // Scraps lie close enough to be taken in quick succession, so the cue is throttled to keep the
    // chimes from piling up.
    if (throttleCue('vj.scrap', 0.05)) playRows(SCRAP_CHIME, { pan });
  },
  charge(_event, { pan }) {
    // Throttled for longer than the scrap, since the whine itself lasts 0.34 s.
    if (throttleCue('vj.charge', 0.2)) playRows(CHARGE_WHINE, { pan });
  },
  shock: positioned([
    { noise: 0.3, lp: 6000, vol: 0.4 },
    { hz: 2400, to: 180, seconds: 0.22, vol: 0.24 },
    { hz: 1190, to: 90, seconds: 0.26, type: 'sawtooth', vol: 0.18 },
  ]),
  grab: positioned([
    { noise: 0.07, lp: 500, vol: 0.26 },
    { hz: 88, to: 132, seconds: 0.42, type: 'sawtooth', vol: 0.11 },
    { hz: 176, to: 264, seconds: 0.42, type: 'sine', vol: 0.06 },
  ]),
  // Panned by the aim and not by the position: the drone is the listener, so its own place would
  // be the centre. The later the layer, the further it leans.
  launch({ aim }) {
    burst(0.22, { lp: 2600, vol: 0.16, pan: 0.6 * aim });
    tone(180, 0.34, { to: 900, type: 'sawtooth', vol: 0.2, pan: 0.4 * aim });
    tone(900, 0.2, { to: 1500, type: 'triangle', vol: 0.1, at: 0.1, pan: aim });
  },
  // The drone leaves by one wall with a falling tone, and 0.06 s later the same interval rises at
  // the opposite wall, where it comes in.
  wrap({ dir }) {
    burst(0.13, { lp: 3000, vol: 0.11, pan: dir });
    tone(760, 0.1, { to: 540, type: 'sine', vol: 0.07, pan: dir });
    tone(540, 0.12, { to: 760, type: 'sine', vol: 0.07, at: 0.06, pan: -dir });
  },
  band: ({ dark }) => playRows(dark ? DARK_BAND_FANFARE : BAND_FANFARE),
  gust({ dir, warn }) {
    // The warning is low and sits on the side `dir` points to. The gust itself is brighter and
    // louder, with a weaker layer on the other side for width.
    if (warn) {
      burst(0.85, { lp: 420, vol: 0.09, pan: dir });
      tone(70, 0.8, { to: 120, type: 'sawtooth', vol: 0.06, pan: dir });
    } else {
      burst(1, { lp: 1500, vol: 0.17, pan: 0.7 * dir });
      burst(1, { lp: 700, vol: 0.12, pan: -0.4 * dir });
    }
  },
  dead: deathRattle,
});

/** The listener is the drone. */
function panOf(sim: VentwaySim, x: number): number {
  // `xDelta` works across the wall, so something just over the edge is heard as near. Half a field
  // away, 200, is fully to one side.
  return clamp(xDelta(sim.dx, x) / (W / 2), -1, 1);
}

export class VentwaySound {
  /** An index into the landing ladder. */
  private step = 0;
  /**
   * Any first landing is higher than this, so a climb opens on the second note, 294 Hz.
   */
  private lastLandY = Number.POSITIVE_INFINITY;
  private windIn = 0;
  private buzzIn = 0;

  play(events: readonly VentwayEvent[], sim: VentwaySim): void {
    for (const event of events) {
      // Must come before the pitch is read below, so that a landing plays the note it has just
      // reached.
      if (event.type === 'land') this.climbLadder(event);
      // Events without an x, such as a band or a death, play in the centre; some handlers set a
      // pan of their own.
      const pan = 'x' in event ? panOf(sim, event.x) : 0;
      playSound(event.type, event, { pan, landingHz: at(LANDING_LADDER, this.step) });
    }
  }

  /** The wind of a fast fall and the buzz of the nearest gnat. */
  frame(dt: number, sim: VentwaySim): void {
    // No wind or buzz after death, while `play` still sounds the death itself.
    if (sim.dead) return;
    // The timers run on below zero while there is nothing to hear, so the first sound comes at
    // once when a fall turns fast or a gnat comes near.
    this.windIn -= dt;
    this.buzzIn -= dt;
    if (this.windIn <= 0) this.playWind(sim);
    if (this.buzzIn <= 0) this.playBuzz(sim);
  }

  private climbLadder({ y, kind }: Events['land']): void {
    // Smaller is higher, so landing on the same plate again counts as no climb.
    const climbed = y < this.lastLandY && kind !== 'loose';
    this.step = climbed ? Math.min(this.step + 1, LANDING_LADDER.length - 1) : 0;
    // Stored for loose plates too, so the next landing must be above the one that crumbled to
    // climb.
    this.lastLandY = y;
  }

  private playWind({ vy }: VentwaySim): void {
    // Returns without setting the timer, so the speed is tested again on the next frame. A rise
    // has a negative speed and makes no wind.
    if (vy <= RUSH_SPEED) return;
    // At a speed of 1500 this is about 0.52, for a filter near 770 and a volume of about 0.11.
    const strength = Math.min(1, (vy - RUSH_SPEED) / WIND.speedSpan);
    burst(0.34, { lp: 300 + 900 * strength, vol: 0.05 + 0.12 * strength });
    this.windIn = WIND.every;
  }

  private playBuzz(sim: VentwaySim): void {
    let nearest: Gnat | null = null;
    // Starting at the earshot of 416 leaves out gnats at that distance or further, with no
    // separate test.
    let nearestDistance = BUZZ.earshot;
    for (const gnat of sim.gnats) {
      // The sideways part is taken across the wall, to match the way the field wraps.
      const distance = Math.hypot(xGap(sim.dx, gnat.x), gnat.y - sim.dy);
      if (distance < nearestDistance) [nearest, nearestDistance] = [gnat, distance];
    }
    if (!nearest) return;
    const closeness = 1 - nearestDistance / BUZZ.earshot;
    // An armoured gnat buzzes lower, and the spread of 3% either way keeps repeats from sounding
    // mechanical.
    const hz = (nearest.armored ? 96 : 168) * randRange(0.97, 1.03);
    // The square makes the volume rise steeply near the drone: at a distance of 104 the closeness
    // is 0.75 and the volume about 0.086.
    tone(hz, 0.1, { type: 'sawtooth', vol: 0.03 + 0.1 * closeness ** 2, pan: panOf(sim, nearest.x) });
    this.buzzIn = BUZZ.every;
  }
}
