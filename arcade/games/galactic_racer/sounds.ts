/*
 * Turns the race into sound in two ways. Events play once through a table keyed by their kind,
 * while playLoops reads the state every frame for the engine, the humming drones, the surface
 * ticks and the low-power beep. Outside the race phase the loops are silenced and the beep timer
 * is reset. The only state kept here is timing: a running clock, the gate for the ticks and the
 * time to the next beep.
 */
import { type DroneOptions, MusicDirector, SoundKit } from '../../../audio';
import { clamp, lerp } from '../../frame/maths';
import { type EventsBy, SoundGate, soundsFrom } from '../../frame/run/sounds';
import type { RacerEvent } from './rules/events';
import type { RacerState } from './rules/state';
import { RACER_TUNING } from './tables/tuning';

/**
 * A shared prefix for the drone names, so that one call stops them all.
 */
const DRONES = 'gr.';
/** Seconds between the ticks of a surface. */
const TICK = { grind: 0.09, strip: 0.18, drift: 0.1, slick: 0.14 };
/** Seconds between low-power beeps, from empty up to the warning level. */
const WARNING = { fastest: 0.16, slowest: 0.9 };
const RIVAL_RANGE = 130;
const BOOST_REVS = 1.25;

function silence(): void {
  SoundKit.engine(null);
  SoundKit.stopDrones(DRONES);
}

/**
 * Kinds set to null make no sound here. Grinding is heard through the repeated surface ticks
 * instead.
 */
const playSound = soundsFrom<EventsBy<RacerEvent, 'kind'>>({
  countdown_tick: () => SoundKit.countdownTick(),
  go: () => SoundKit.go(),
  launch: ({ good }) => (good ? SoundKit.launchGood() : SoundKit.launchBad()),
  boost: () => SoundKit.boost(),
  boost_denied: () => SoundKit.denied(),
  pad: () => SoundKit.pad(),
  bump: () => SoundKit.bump(),
  grind: null,
  mine: () => SoundKit.mine(),
  spin: () => SoundKit.spin(),
  jump: () => SoundKit.jump(),
  // An impact of 0.5 gives a thud of 0.8, and even the softest landing keeps 0.35.
  land: ({ at }) => SoundKit.thud(0.35 + 0.9 * at.impact),
  lap: () => SoundKit.lap(),
  lap_time({ best }) {
    if (best) SoundKit.lapBest();
  },
  drift_pay: ({ charge }) => SoundKit.driftPay(charge),
  gust: () => SoundKit.gustBlow(),
  overtake: ({ gained }) => SoundKit.overtake(gained),
  rival_out: () => SoundKit.explode(),
  explode() {
    SoundKit.explode();
    silence();
  },
  finish({ pos }) {
    // The hum stops before the finish sound starts, so that the call cannot cut into it.
    silence();
    SoundKit.finish(pos <= RACER_TUNING.score.advanceTop);
  },
  menu_move: () => SoundKit.menuMove(),
  menu_pick: () => SoundKit.menuPick(),
  game_over: null,
});

export interface NearestRival {
  /** From 0 at the edge of hearing to 1. */
  readonly close: number;
  readonly pan: number;
  readonly speedF: number;
}

function magnetDrone({ magnetPull }: RacerState): DroneOptions | null {
  if (magnetPull === 0) return null;
  return { gain: 0.05, freq: 62, type: 'sawtooth', lp: 260, pan: -0.8 * magnetPull, glide: 0.08 };
}

/** The wind is heard from the side that it blows from. */
function gustDrone({ gustPull }: RacerState): DroneOptions | null {
  const strength = Math.abs(gustPull);
  // Below this strength the drone is dropped instead of being held at an inaudible gain.
  if (strength <= 0.01) return null;
  const pan = -0.7 * Math.sign(gustPull);
  // A strength of 0.5 gives a gain of 0.0175 and a filter at 1600, so a stronger wind is both
  // louder and brighter.
  return { gain: 0.035 * strength, freq: 150, type: 'triangle', lp: 900 + 1400 * strength, pan, glide: 0.05 };
}

function rivalDrone(rival: NearestRival | null): DroneOptions | null {
  if (!rival) return null;
  const { close, pan, speedF } = rival;
  // Distance sets the loudness and speed the pitch: a speedF of 0.5 gives a frequency of 94.
  return { gain: 0.055 * close, freq: 46 + 96 * speedF, type: 'sawtooth', lp: 300, pan, glide: 0.07 };
}

export class RacerSound {
  private readonly ticks = new SoundGate();
  private clock = 0;
  /** Seconds to the next low-power beep. */
  private warnT = 0;

  readonly silence = silence;

  playEvents(events: readonly RacerEvent[]): void {
    for (const event of events) playSound(event.kind, event);
  }

  /** Once a frame: the music's intensity, the engine, and all that repeats or hums. */
  playLoops(sim: RacerState, dt: number): void {
    const onGrid = sim.phase === 'select' || sim.phase === 'countdown';
    // The first lap gives 0 and the last gives 1. The cap covers a lap count beyond the last.
    MusicDirector.setArcadeIntensity(onGrid ? 0 : Math.min(1, (sim.lap - 1) / (RACER_TUNING.laps - 1)));
    // Runs in every phase, so the gate for the ticks never sees time go back when a new race
    // begins.
    this.clock += dt;
    if (sim.phase !== 'race') {
      this.silence();
      this.warnT = 0;
      return;
    }
    // While boosting, 0.6 becomes 0.75 and 0.9 is capped at 1.
    SoundKit.engine(Math.min(1, sim.speedF * (sim.boosting ? BOOST_REVS : 1)));
    this.playSurfaces(sim);
    SoundKit.drone(`${DRONES}magnet`, magnetDrone(sim));
    SoundKit.drone(`${DRONES}gust`, gustDrone(sim));
    SoundKit.drone(`${DRONES}rival`, rivalDrone(this.nearest(sim)));
    this.warnOfLowPower(sim.power / RACER_TUNING.power.lowWarn, dt);
  }

  nearest({ car, rivals }: RacerState): NearestRival | null {
    let nearest: NearestRival | null = null;
    for (const rival of rivals) {
      const dx = rival.car.x - car.x;
      const dy = rival.car.y - car.y;
      // Gives 1 at the same spot, 0.5 at 65 units and less than 0 beyond 130, which the next check
      // rejects.
      const close = 1 - Math.hypot(dx, dy) / RIVAL_RANGE;
      if (rival.out || close < 0 || (nearest && close <= nearest.close)) continue;
      // The offset projected on the car's right-hand direction. At heading 0 this is simply dy.
      const toRight = dy * Math.cos(car.heading) - dx * Math.sin(car.heading);
      // The pan is already full at a third of the range, about 43 units to the side.
      nearest = { close, pan: clamp((3 * toRight) / RIVAL_RANGE, -1, 1), speedF: rival.speedF };
    }
    return nearest;
  }

  private playSurfaces(sim: RacerState): void {
    if (sim.railGrind && this.isDue('grind')) SoundKit.grind();
    if (sim.onStrip && this.isDue('strip')) SoundKit.strip();
    if (sim.drifting && this.isDue('drift')) SoundKit.driftScrape(sim.speedF);
    if (sim.onSlick && this.isDue('slick')) SoundKit.slickHiss();
  }

  private isDue(surface: keyof typeof TICK): boolean {
    // Each surface has its own interval under its own name, so grinding does not delay the tick of
    // a strip.
    return this.ticks.allow(surface, TICK[surface], this.clock);
  }

  /** `level` is 1 at the warning level; the beeps quicken as it falls. */
  private warnOfLowPower(level: number, dt: number): void {
    if (level <= 0 || level > 1) {
      // With the timer at 0, the first beep comes at once when power next falls to the warning
      // level.
      this.warnT = 0;
      return;
    }
    this.warnT -= dt;
    if (this.warnT > 0) return;
    // Half the warning level waits 0.53 seconds until the next beep.
    this.warnT = lerp(WARNING.fastest, WARNING.slowest, level);
    SoundKit.lowPower(level);
  }
}
