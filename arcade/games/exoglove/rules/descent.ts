import { ARCADE_PALETTE } from '../../../frame/palette';
import { between, type RandomSource } from '../../../frame/random';
import { EventQueue } from '../../../frame/run/events';
import { CRAWLER_CLASSES, type CrawlerClass, type CrawlerId } from '../tables/crawlers';
import { snatcherSlots } from '../tables/depth';
import { gloveStats } from '../tables/mods';
import type { PickupKind } from '../tables/shop';
import { EXO_TUNING as T } from '../tables/tuning';
import type { ExoSpawner } from './bodies';
import { cue, msg, popAboveCrawler } from './feedback';
import { buildFloor } from './floors/generators';
import { cellCenter, distanceToCell, type GridCell } from './floors/grid';
import type { FloorLayout } from './floors/layout';
import { dailyFloorSeed, dailyLabel, withRandomSource, withSeededRandom } from './floors/random';
import { enterBoss } from './foes/boss';
import { pickSpawnerKind } from './foes/enemyKinds';
import { markSeen } from './fog';
import type { CarriedState, ExoRun, FloorState, RunOptions } from './state';

/** The start of a run, and the way from one floor to the next. */

const SHAFT_REACH = 0.5;
const FIRST_SPAWN_WITHIN = 1.5;
const SNATCHER_GAP = 6;

function freshCrawler(cls: CrawlerClass): CarriedState {
  const mods = new Map<string, number>();
  return {
    events: new EventQueue(),
    cls,
    mods,
    glove: gloveStats(cls, mods),
    hull: cls.maxHull,
    maxHull: cls.maxHull,
    shield: 0,
    keysHeld: 0,
    cellsHeld: 0,
    floor: 1,
    score: 0,
    dead: false,
    clock: 0,
    aim: { x: 18, y: 8 },
    moving: 0,
    fireAcc: 0,
    drainAcc: 0,
    punchCd: 0,
    punchVisT: 0,
    punchAngle: 0,
    iframeT: 0,
    muzzleT: 0,
    streak: 0,
    streakT: 0,
    streakShown: 1,
    msgs: [],
    vignette: 0,
    hurtDirX: 0,
    hurtDirY: 0,
    shockT: 0,
    shockX: 0,
    shockY: 0,
    shockR: 0,
    hurtT: 0,
    needKeyT: 0,
    heartT: 0,
    breathT: 0,
    treasureStep: 0,
    treasureStepT: 0,
  };
}

function layoutFor(floor: number, options: RunOptions): FloorLayout {
  const build = () => buildFloor(floor);
  if (options.daily) return withSeededRandom(dailyFloorSeed(options.today(), floor), build);
  return withRandomSource(options.random, build);
}

function makeSpawner(cell: GridCell, floor: number, random: RandomSource): ExoSpawner {
  const kind = pickSpawnerKind(floor, random);
  return {
    ...cell,
    kind,
    hp: T.spawnerHp,
    timer: between(0, FIRST_SPAWN_WITHIN, random),
    hitT: 0,
    provokeCd: 0,
  };
}

function rollSnatchers(floor: number, random: RandomSource): number[] {
  const arrivals: number[] = [];
  for (let slot = 0; slot < snatcherSlots(floor); slot++) {
    if (random() < T.snatchChance)
      arrivals.push(T.snatchAtMin + random() * T.snatchAtJitter + SNATCHER_GAP * slot);
  }
  return arrivals;
}

function freshFloor(floor: number, options: RunOptions): FloorState {
  const level = layoutFor(floor, options);
  const { x: px, y: py } = cellCenter(level.start.cx, level.start.cy);
  const pickupsAt = (kind: PickupKind, cells: readonly GridCell[]) =>
    cells.map((cell) => ({ ...cell, kind }));
  return {
    level,
    doors: new Set(level.doors),
    pedestals: level.pedestals,
    px,
    py,
    floorTime: 0,
    exitActive: level.kind !== 'boss',
    floorCleared: false,
    purchLockT: 0,
    opening: null,
    seen: new Set(),
    pickups: [
      ...pickupsAt('food', level.food),
      ...pickupsAt('treasure', level.treasure),
      ...pickupsAt('key', level.keys),
      ...pickupsAt('cell', level.cells),
    ],
    spawners: level.spawners.map((cell) => makeSpawner(cell, floor, options.random)),
    enemies: [],
    bolts: [],
    eBolts: [],
    mines: [],
    decals: [],
    boomQueue: [],
    snatchQueue: level.kind === 'normal' ? rollSnatchers(floor, options.random) : [],
    flow: new Map(),
    flowKey: null,
    boss: null,
    daemon: null,
    daemonTrail: [],
    daemonTrailT: 0,
    daemonNoise: 0,
    daemonWarned: false,
  };
}

function arrive(run: ExoRun): void {
  const { level } = run;
  run.events.push({ kind: 'floor', floor: run.floor });
  markSeen(run);
  if (level.boss) enterBoss(run, level.boss);
  if (level.kind === 'shop') msg(run, 'SUPPLY CACHE — WALK OVER GOODS TO BUY');
  else if (level.exitLocked) msg(run, 'DROP SHAFT SEALED — FIND KEYCARDS');
  else if (level.pedestals.length > 0) msg(run, 'VENDING UNIT ON THIS FLOOR');
}

export function startRun(classId: CrawlerId, options: RunOptions): ExoRun {
  const run = { ...options, ...freshCrawler(CRAWLER_CLASSES[classId]), ...freshFloor(1, options) };
  arrive(run);
  if (run.daily) msg(run, `DAILY DESCENT ${dailyLabel(run.today())}`);
  return run;
}

/** Replaces the floor with a new one for the number `run.floor`. */
export function generateFloor(run: ExoRun): void {
  Object.assign(run, freshFloor(run.floor, run));
  arrive(run);
}

function isOnShaft({ px, py, level }: ExoRun): boolean {
  return distanceToCell(px, py, level.exit) < SHAFT_REACH;
}

/** A crawler that stands on the shaft when the boss falls must not fall past the loot: it has to step off first. */
export function openShaft(run: ExoRun): void {
  if (run.exitActive || run.boss || isOnShaft(run)) return;
  run.exitActive = true;
  msg(run, 'DROP SHAFT UNLOCKED');
}

export function isOnOpenShaft(run: ExoRun): boolean {
  return run.exitActive && isOnShaft(run);
}

export function descend(run: ExoRun): void {
  const points = T.descendPerFloor * run.floor;
  run.score += points;
  run.floor++;
  cue(run, 'descend');
  generateFloor(run);
  // The shaft has gone with its floor, so the points show where the crawler lands.
  popAboveCrawler(run, `+${points}`, ARCADE_PALETTE.gold, 15);
  msg(run, `SUBLEVEL ${run.floor}`);
}
