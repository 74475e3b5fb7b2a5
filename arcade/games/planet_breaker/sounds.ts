/*
 * Gives the events of a run their sounds and sets the music's strength by planet. The caller hands
 * over the events of a frame with the run's time; each passes a gate that holds back kinds
 * repeated too soon, then a table picks its sound. The gate is shared by the whole module, so it
 * has to be reset when a run begins.
 */
import { MusicDirector, SoundKit } from '../../../audio';
import { clamp } from '../../frame/maths';
import { type EventsBy, noteRun, playRows, type Sound, SoundGate, soundsFrom } from '../../frame/run/sounds';
import type { BreakerEvent } from './rules/field';
import type { BrickTypeId } from './tables/bricks';
import type { WeaponId } from './tables/powerups';
import { BREAKER_STAGES } from './tables/stages';

type EventKind = BreakerEvent['kind'];

/** In Hz. */
const BRICK_PITCH: Readonly<Record<BrickTypeId, number>> = {
  rock: 300,
  crust: 360,
  mantle: 430,
  shield: 520,
  armor: 250,
  void: 640,
};

/** The least time between two sounds of one kind; the others always sound. */
const BREAKER_CUE_GAPS: { readonly [Kind in EventKind]?: number } = {
  brick_hit: 0.05,
  brick_break: 0.04,
  core_hit: 0.07,
  weapon_fire: 0.06,
  explosion: 0.05,
};

const GLANCE_OFF: Sound = [{ noise: 0.06, lp: 200, vol: 0.22 }];
const PADDLE: Sound = [{ hz: 220, to: 300, seconds: 0.05, type: 'triangle', vol: 0.18 }];
const CORE: Sound = [{ hz: 110, to: 80, seconds: 0.1, type: 'sawtooth', vol: 0.22 }];
const BLAST: Sound = [
  { noise: 0.18, lp: 700, vol: 0.3 },
  { hz: 150, to: 45, seconds: 0.2, type: 'sawtooth', vol: 0.18 },
];
const LASER: Sound = [{ hz: 900, to: 1500, seconds: 0.05, vol: 0.1 }];
const MISSILE: Sound = [
  { noise: 0.1, lp: 600, vol: 0.2 },
  { hz: 180, to: 420, seconds: 0.14, type: 'sawtooth', vol: 0.12 },
];
/** The beam is heard by what it strikes. */
const WEAPONS: { readonly [Weapon in WeaponId]?: Sound } = {
  laser: LASER,
  dual_laser: LASER,
  missiles: MISSILE,
};
const LIFE_LOST = noteRun([330, 262, 196], 0.11, { seconds: 0.16, type: 'triangle', vol: 0.2 });
const OPENING = noteRun([523, 784], 0.08, { seconds: 0.12, vol: 0.18 });

function brickHit(material: BrickTypeId): Sound {
  return [{ hz: BRICK_PITCH[material], seconds: 0.045, vol: 0.12 }];
}

/**
 * Noise with a falling tone around the material's pitch: rock, at 300 Hz, slides from 450 to 210.
 */
function brickBreak(material: BrickTypeId): Sound {
  const hz = BRICK_PITCH[material];
  return [
    { noise: 0.12, lp: 1500, vol: 0.28 },
    { hz: 1.5 * hz, to: 0.7 * hz, seconds: 0.09, vol: 0.14 },
  ];
}

const playSound = soundsFrom<EventsBy<BreakerEvent, 'kind'>>({
  brick_hit: ({ immune, material }) => playRows(immune ? GLANCE_OFF : brickHit(material)),
  brick_break: ({ material }) => playRows(brickBreak(material)),
  paddle_bounce: PADDLE,
  core_hit: CORE,
  explosion: BLAST,
  core_shatter() {
    SoundKit.explode();
    SoundKit.finish(true);
  },
  capsule_catch: () => SoundKit.pad(),
  // A weapon without an entry plays an empty list, so it stays silent.
  weapon_fire: ({ weapon }) => playRows(WEAPONS[weapon] ?? []),
  life_lost: LIFE_LOST,
  stage_start({ stage }) {
    // Set on every planet, while the opening notes belong to the first.
    MusicDirector.setArcadeIntensity(breakerIntensity(stage));
    if (stage === 1) playRows(OPENING);
  },
  game_over: () => SoundKit.finish(false),
});

let gate = new SoundGate();

/** Every run begins with nothing held back. */
export function resetBreakerCues(): void {
  // The next run's clock starts over, so times kept from the last run would lie ahead of it.
  gate = new SoundGate();
}

/** Whether a kind of event may sound at `now`, in seconds of the run. */
export function breakerCueReady(kind: EventKind, now: number): boolean {
  const gap = BREAKER_CUE_GAPS[kind];
  // A kind without a gap passes without touching the gate.
  return gap === undefined || gate.allow(kind, gap, now);
}

/** The music grows with every planet, up to the last authored one. */
export function breakerIntensity(stage: number): number {
  // With eight authored planets the first gives 0, the fifth 4/7 and the eighth 1; the clamp holds
  // later ones at 1.
  return clamp((stage - 1) / (BREAKER_STAGES.length - 1), 0, 1);
}

/** Plays what happened in one frame. */
export function playBreakerCues(events: readonly BreakerEvent[], now: number): void {
  for (const event of events) {
    // Events of one frame share the same `now`, so of two `brick_hit` events the first sounds and
    // the second is dropped, not delayed.
    if (breakerCueReady(event.kind, now)) playSound(event.kind, event);
  }
}
