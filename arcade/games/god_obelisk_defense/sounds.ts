/*
 * Turns game events into sounds. The event method looks up the event's kind in a table, whose
 * entries either name fixed rows of notes or build them from the event's level, column or wave
 * number. Frequent sounds pass a gate first, which thins them out by simulation time, so tick must
 * supply the clock before events are played. The same class also steers the drone and the strength
 * of the music.
 */
import { MusicDirector, SoundKit } from '../../../audio';
import { at } from '../../frame/lists';
import { clamp, wrap } from '../../frame/maths';
import {
  type EventsBy,
  noteRun,
  playRows,
  type Sound,
  SoundGate,
  type SoundRow,
  type SoundTable,
  soundsFrom,
} from '../../frame/run/sounds';
import type { GodEvent } from './rules/types';
import type { CasteId } from './tables/castes';
import { isChampion } from './tables/foes';

/**
 * Checked with satisfies instead of a type annotation, so each entry must be a valid sound while
 * the exact names survive for the Cue type.
 */
const CUES = {
  spawn: [{ noise: 0.13, lp: 520, vol: 0.1 }],
  death: [{ hz: 300, to: 180, seconds: 0.05, vol: 0.14 }],
  plateOff: [
    { noise: 0.05, lp: 2600, vol: 0.17 },
    { hz: 880, to: 1450, seconds: 0.04, vol: 0.07 },
  ],
  plateOn: [
    { hz: 300, to: 190, seconds: 0.16, type: 'sawtooth', vol: 0.12 },
    { noise: 0.1, lp: 700, vol: 0.1 },
  ],
  blink: [{ hz: 1200, to: 320, seconds: 0.06, type: 'sine', vol: 0.1 }],
  heal: [
    { hz: 415, to: 494, seconds: 0.16, type: 'sine', vol: 0.075 },
    { hz: 622, seconds: 0.14, at: 0.05, type: 'sine', vol: 0.05 },
  ],
  leak: [
    { noise: 0.3, lp: 240, vol: 0.5 },
    { hz: 120, to: 52, seconds: 0.32, type: 'sawtooth', vol: 0.3 },
    { hz: 74, to: 60, seconds: 0.4, at: 0.02, type: 'triangle', vol: 0.22 },
  ],
  mend: [
    { hz: 392, to: 588, seconds: 0.18, type: 'sine', vol: 0.18 },
    { hz: 588, to: 784, seconds: 0.16, at: 0.09, type: 'sine', vol: 0.1 },
  ],
  lock: [
    { noise: 0.22, lp: 380, vol: 0.24 },
    { hz: 220, to: 60, seconds: 0.3, type: 'sawtooth', vol: 0.16 },
  ],
  build: [
    { hz: 300, to: 170, seconds: 0.12, type: 'triangle', vol: 0.28 },
    { noise: 0.08, lp: 360, vol: 0.22 },
  ],
  branch: [
    ...noteRun([523, 784, 1047], 0.06, { seconds: 0.16, type: 'triangle', vol: 0.2 }),
    { noise: 0.12, lp: 800, vol: 0.16 },
  ],
  sell: [{ hz: 560, to: 240, seconds: 0.12, type: 'triangle', vol: 0.2 }],
  aim: [{ hz: 700, seconds: 0.05, vol: 0.12 }],
  tap: [{ hz: 420, seconds: 0.05, vol: 0.1 }],
  deny: [{ hz: 150, to: 110, seconds: 0.1, vol: 0.13 }],
  pulse: [
    { hz: 200, to: 900, seconds: 0.42, type: 'sawtooth', vol: 0.3 },
    { noise: 0.5, at: 0.28, lp: 1300, vol: 0.45 },
    { hz: 70, to: 44, seconds: 0.6, at: 0.3, type: 'triangle', vol: 0.3 },
  ],
  waveStart: [
    { hz: 196, to: 262, seconds: 0.12, type: 'triangle', vol: 0.18 },
    { hz: 262, seconds: 0.14, at: 0.08, type: 'triangle', vol: 0.14 },
  ],
  eliteStart: [
    { hz: 140, to: 105, seconds: 0.5, type: 'sawtooth', vol: 0.3 },
    { hz: 210, to: 160, seconds: 0.4, at: 0.05, vol: 0.18 },
  ],
  bossStart: [
    { hz: 98, to: 74, seconds: 0.9, type: 'sawtooth', vol: 0.4 },
    { hz: 147, to: 110, seconds: 0.8, at: 0.06, vol: 0.22 },
    { noise: 0.7, at: 0.1, lp: 260, vol: 0.3 },
  ],
  boonOffer: noteRun([523, 659, 880], 0.11, { seconds: 0.22, type: 'sine', vol: 0.18 }),
  boonTake: noteRun([659, 880, 1319], 0.07, { seconds: 0.16, vol: 0.2 }),
  pactTake: [
    { hz: 110, to: 82, seconds: 0.5, type: 'sawtooth', vol: 0.32 },
    { hz: 233, to: 175, seconds: 0.4, at: 0.08, vol: 0.18 },
    { noise: 0.4, at: 0.05, lp: 600, vol: 0.24 },
  ],
  over: [262, 220, 175, 131].map((hz, i) => ({
    hz,
    seconds: 0.3,
    at: 0.15 + 0.14 * i,
    type: 'triangle',
    vol: 0.24,
  })),
} satisfies Record<string, Sound>;

type Cue = keyof typeof CUES;
/**
 * Shots and the splash sound are computed and have no row in CUES, yet they need keys of their own
 * at the gate.
 */
type GateKey = Cue | 'sunder' | `fire:${CasteId}`;

/** The least time between two sounds of a kind. It is simulation time, so a faster game sounds busier. */
const CUE_GAPS: { readonly [Key in GateKey]?: number } = {
  'fire:warrior': 0.05,
  'fire:craftsman': 0.09,
  sunder: 0.11,
  spawn: 0.14,
  death: 0.04,
  plateOff: 0.06,
  plateOn: 0.3,
  blink: 0.12,
  heal: 0.4,
  lock: 0.12,
};

/**
 * Eleven notes, read by index in waveClear, so they must stay in rising order.
 */
const WAVE_CLEAR_SCALE = [392, 440, 523, 587, 659, 784, 880, 1047, 1175, 1319, 1568];

/** A shot rises with the tower's level, and is detuned by its column so that no two towers ring alike. */
function shot(caste: CasteId, level: number, x: number): Sound {
  // Level 1 gives 1 and level 3 gives 1.22, which ends a warrior's shot at about 634 instead of
  // 520.
  const pitch = 1 + 0.11 * (level - 1);
  // The wrapped part lies between -0.5 and 0.5, so the start shifts by at most 2.5 percent. It
  // depends on x alone, so a tower keeps its own ring. The end of the glide is not detuned.
  const detuned = pitch * (1 + 0.05 * (wrap(7.31 * x, 1) - 0.5));
  return caste === 'craftsman'
    ? [{ hz: 240 * detuned, to: 170 * pitch, seconds: 0.11, type: 'sine', vol: 0.085 }]
    : [{ hz: 680 * detuned, to: 520 * pitch, seconds: 0.04, vol: 0.085 }];
}

function sunder(x: number): Sound {
  // Varies between 0.108 and 0.132 with the column, again without chance.
  const vol = 0.12 * (0.9 + 0.2 * wrap(3.1 * x, 1));
  return [
    { noise: 0.07, lp: 900, vol: 0.16 },
    { hz: 180, to: 120, seconds: 0.09, type: 'triangle', vol },
  ];
}

function upgrade(level: number): Sound {
  // The level is the one just reached, so the lowest is 2 and sounds at 420; level 4 starts at
  // about 521.
  const hz = 420 * (1 + 0.12 * (level - 2));
  return [{ hz, to: 1.8 * hz, seconds: 0.14, vol: 0.2 }];
}

/** Climbs the scale over the first nine waves; an unbroken wave adds a third note. */
function waveClear(n: number, clean: boolean): Sound {
  // The wave picks the starting step and both limits hold the index inside the scale. Wave 1 plays
  // 392 and 523, plus 659 when unbroken. From wave 9 it starts at 1175, and the second and third
  // notes are both 1568.
  const note = (step: number) =>
    at(WAVE_CLEAR_SCALE, Math.min(Math.min(8, n - 1) + step, WAVE_CLEAR_SCALE.length - 1));
  const rows: SoundRow[] = [
    { hz: note(0), seconds: 0.13, vol: 0.22 },
    { hz: note(2), seconds: 0.16, at: 0.1, vol: 0.2 },
  ];
  if (clean) rows.push({ hz: note(4), seconds: 0.2, at: 0.2, type: 'triangle', vol: 0.18 });
  return rows;
}

/**
 * Makes a handler that goes through play and so through the gate. It suits kinds that many foes
 * can raise at nearly the same time.
 */
const cue = (name: Cue) => (_event: GodEvent, sounds: GodDefenseSound) => sounds.play(name);

/**
 * Keyed by event kind. A null entry marks a kind that is silent on purpose.
 */
export const GOD_DEFENSE_SOUNDS: SoundTable<EventsBy<GodEvent, 'k'>, GodDefenseSound> = {
  spawn: cue('spawn'),
  fire({ tower, level, x, splash }, sounds) {
    if (sounds.cueReady(`fire:${tower}`)) playRows(shot(tower, level, x));
    // Has its own gate, so the splash can be heard even when the shot itself was held back.
    if (tower === 'warrior' && splash > 0 && sounds.cueReady('sunder')) playRows(sunder(x));
  },
  plate: ({ off }, sounds) => sounds.play(off ? 'plateOff' : 'plateOn'),
  // Champions get the explosion, which bypasses the gate, so a crowd of ordinary deaths cannot
  // swallow it.
  kill: ({ type }, sounds) => (isChampion(type) ? SoundKit.explode() : sounds.play('death')),
  lock: cue('lock'),
  blink: cue('blink'),
  heal: cue('heal'),
  leak: CUES.leak,
  mend: CUES.mend,
  pulseRing: CUES.pulse,
  build: CUES.build,
  upgrade: ({ level }) => playRows(upgrade(level)),
  branch: CUES.branch,
  sell: CUES.sell,
  waveStart({ boss, elite }) {
    // A wave that is both boss and elite sounds as a boss wave.
    if (boss) playRows(CUES.bossStart);
    else playRows(elite ? CUES.eliteStart : CUES.waveStart);
  },
  waveClear: ({ n, clean }) => playRows(waveClear(n, clean)),
  boonOffer: CUES.boonOffer,
  boonTake: ({ pact }) => playRows(pact ? CUES.pactTake : CUES.boonTake),
  over() {
    SoundKit.explode();
    playRows(CUES.over);
  },
  hit: null,
  banner: null,
  shake: null,
};

const playSound = soundsFrom(GOD_DEFENSE_SOUNDS);

/** The sounds of one run. */
export class GodDefenseSound {
  private readonly gate = new SoundGate();
  private clock = 0;
  /**
   * Null until the first call of music, so that call always reaches the director.
   */
  private intensity: number | null = null;

  tick(clock: number): void {
    this.clock = clock;
  }

  /** The drone follows the share of the wave's health that is on the board; null silences it. */
  pressure(level: number | null): void {
    // Null is passed on as it is, because silence differs from a level of 0.
    SoundKit.engine(level === null ? null : clamp(1.2 * level, 0, 1.4));
  }

  /** The music grows over the first eight waves, and while one runs. Setting it again would restart its ramp. */
  music(wavesCleared: number, fighting: boolean): void {
    // Five cleared waves give 0.25, or 0.65 while fighting; the most is 0.8.
    const intensity = Math.min(0.4, 0.05 * wavesCleared) + (fighting ? 0.4 : 0);
    if (intensity !== this.intensity) MusicDirector.setArcadeIntensity(intensity);
    this.intensity = intensity;
  }

  cueReady(key: GateKey): boolean {
    // A key without a listed gap asks for a gap of 0.
    return this.gate.allow(key, CUE_GAPS[key] ?? 0, this.clock);
  }

  play(name: Cue): void {
    if (this.cueReady(name)) playRows(CUES[name]);
  }

  event(event: GodEvent): void {
    playSound(event.k, event, this);
  }
}
