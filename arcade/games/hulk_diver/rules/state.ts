import type { Point } from '../../../frame/maths';
import type { RandomSource } from '../../../frame/random';
import { EventQueue } from '../../../frame/run/events';
import { FixedSteps } from '../../../frame/run/fixedSteps';
import { HULK_DECKS } from '../tables/decks';
import { ENERGY, STEP_SECONDS } from '../tables/tuning';
import { type Bomb, Diver, type Enemy, type Item, type Shot } from './entities';
import type { HulkEvent } from './events';
import { Terrain } from './terrain';

/** What the player does in one frame. */
export interface HulkControls {
  readonly held: ReadonlySet<string>;
  readonly pressed: ReadonlySet<string>;
  /** The world point under the pointer. */
  readonly pointer: Point;
  readonly pointerDown: boolean;
  /** Snaps the aim to an enemy near its line; for touch screens. */
  readonly aimAssist: boolean;
}

/** The state of one dive. The other files of this folder are its operations. */
export class HulkRun {
  readonly events = new EventQueue<HulkEvent>();
  readonly steps = new FixedSteps(STEP_SECONDS);

  // Rebuilt for each deck.
  deckIndex = 0;
  terrain = new Terrain(HULK_DECKS[0]);
  diver = new Diver();
  /** Dead enemies stay in the list. */
  enemies: Enemy[] = [];
  items: Item[] = [];
  shots: Shot[] = [];
  bombs: Bomb[] = [];

  // Kept for the whole run.
  hasRoll = false;
  hasBomb = false;
  energy: number = ENERGY.max;
  salvage = 0;
  kills = 0;
  killPts = 0;
  /** The sum of the steps: the clock stops during a descent. */
  elapsed = 0;
  untouched = true;

  banner = '';
  bannerTime = 0;
  /** Seconds until the next low-energy beep. */
  lowBeep = 0;
  /** The level of the rolling ball's hum, or null while it is silent. */
  hum: number | null = null;

  /** Seconds of the descent left. */
  transition = 0;
  pendingDeck: number | null = null;
  fadeIn = 0;

  dead = false;
  won = false;
  /** The score table; empty until the run ends. */
  summary = '';
  /** Seconds until `pendingScore` is reported. */
  endHold = 0;
  pendingScore = 0;

  constructor(readonly rng: RandomSource) {}

  get ended(): boolean {
    return this.dead || this.won;
  }

  get live(): boolean {
    return !this.ended && this.transition <= 0;
  }

  get guardianAlive(): boolean {
    return this.enemies.some((enemy) => enemy.alive && enemy.kind === 'guardian');
  }

  /** Banners run out during steps only, so the last one of a run stays. */
  showBanner(text: string, seconds: number): void {
    this.banner = text;
    this.bannerTime = seconds;
  }

  refillEnergy(): void {
    this.energy = Math.min(ENERGY.max, this.energy + ENERGY.refill);
  }
}

const ROUNDING_ERROR = 1e-9;

/** Stops at 0. With the frame's `countDown`, rounding errors would cost each timer one more step. */
export function tickTimer(seconds: number, dt: number): number {
  const left = seconds - dt;
  return left > ROUNDING_ERROR ? left : 0;
}
