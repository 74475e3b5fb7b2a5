import type { UnitStep } from '../../../frame/grid';
import type { Point } from '../../../frame/maths';
import type { RandomSource } from '../../../frame/random';
import type { EventQueue } from '../../../frame/run/events';
import type { CrawlerClass } from '../tables/crawlers';
import type { GloveStats } from '../tables/mods';
import type {
  ExoBolt,
  ExoBoss,
  ExoDaemon,
  ExoDecal,
  ExoEnemy,
  ExoEnemyBolt,
  ExoMine,
  ExoPickup,
  ExoSpawner,
} from './bodies';
import type { ExoEvent } from './events';
import type { GridCell } from './floors/grid';
import type { ExoPedestal, FloorLayout } from './floors/layout';

/** The one record that all rules read and write. Fields that end in T or Cd are seconds left. */
export interface ExoRun extends RunOptions, CarriedState, FloorState {}

export interface RunOptions {
  readonly random: RandomSource;
  /** Whether the date decides the layouts. */
  readonly daily: boolean;
  /** Asked at every floor: a run that crosses midnight goes on with the new day's floors. */
  today(): Date;
}

export interface ExoMessage {
  readonly text: string;
  t: number;
}

/** What goes down the drop shaft with the crawler. */
export interface CarriedState {
  readonly events: EventQueue<ExoEvent>;
  readonly cls: CrawlerClass;
  readonly mods: Map<string, number>;
  glove: GloveStats;
  hull: number;
  maxHull: number;
  shield: number;
  keysHeld: number;
  cellsHeld: number;
  floor: number;
  /** Also the money of the pedestals. */
  score: number;
  dead: boolean;
  clock: number;

  aim: Point;
  /** The last step's speed as a fraction of the full one. */
  moving: number;
  /** Until the next shot; never below -1. */
  fireAcc: number;
  /** Seconds towards the next drain of the hull. */
  drainAcc: number;
  punchCd: number;
  punchVisT: number;
  punchAngle: number;
  iframeT: number;
  muzzleT: number;

  streak: number;
  streakT: number;
  /** The multiplier last announced. */
  streakShown: number;

  /** Newest first. */
  readonly msgs: ExoMessage[];
  vignette: number;
  /** The unit vector towards what hurt last. */
  hurtDirX: number;
  hurtDirY: number;
  /** The ring of the last blast. */
  shockT: number;
  shockX: number;
  shockY: number;
  shockR: number;
  /** Pauses between repeats of a sound or a message. */
  hurtT: number;
  needKeyT: number;
  heartT: number;
  breathT: number;
  /** Treasures in quick succession climb in pitch. */
  treasureStep: number;
  treasureStepT: number;
}

/** What is made anew on every floor. */
export interface FloorState {
  readonly level: FloorLayout;
  /** Keys of the door cells that are still closed. */
  readonly doors: Set<number>;
  readonly pedestals: readonly ExoPedestal[];
  px: number;
  py: number;
  floorTime: number;
  exitActive: boolean;
  floorCleared: boolean;
  purchLockT: number;
  /** The gate that is sliding open; `t` runs from 0 to 1. */
  opening: { readonly cells: readonly GridCell[]; t: number } | null;
  /** Keys of the cells that the light has reached. */
  readonly seen: Set<number>;

  readonly pickups: ExoPickup[];
  readonly spawners: ExoSpawner[];
  readonly enemies: ExoEnemy[];
  readonly bolts: ExoBolt[];
  readonly eBolts: ExoEnemyBolt[];
  readonly mines: ExoMine[];
  readonly decals: ExoDecal[];
  /** Ticks that go off at the end of this step. */
  readonly boomQueue: Point[];
  /** Floor times at which a snatcher arrives. */
  readonly snatchQueue: number[];
  /** The step towards the crawler by cell key, for the crawler in the cell `flowKey`; null when stale. */
  readonly flow: Map<number, UnitStep>;
  flowKey: number | null;

  boss: ExoBoss | null;
  daemon: ExoDaemon | null;
  /** Newest first, one position per `TRAIL_SECONDS`. */
  readonly daemonTrail: Point[];
  daemonTrailT: number;
  /** 0 to 1: shots raise it, and the daemon comes faster for it. */
  daemonNoise: number;
  daemonWarned: boolean;
}
