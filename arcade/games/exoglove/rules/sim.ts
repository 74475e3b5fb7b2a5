import { retain } from '../../../frame/lists';
import type { Point } from '../../../frame/maths';
import type { CrawlerId } from '../tables/crawlers';
import { STEP_SECONDS } from '../tables/tuning';
import { handleFiring, updateBolts } from './combat/bolts';
import { fireOvercharge, placeMine, updateMines } from './combat/cells';
import { checkFloorCleared, updateStreak } from './combat/kills';
import { handlePunch } from './combat/punch';
import { decayShield, drainHull, updateHullAudio, walk } from './crawler';
import { descend, isOnOpenShaft, openShaft, startRun } from './descent';
import { cue, poof } from './feedback';
import { buildBossCtx, updateBoss } from './foes/boss';
import type { BossContext } from './foes/bossKinds';
import { updateDaemon } from './foes/daemon';
import { buildEnemyCtx, updateEnemies } from './foes/enemies';
import { updateEBolts } from './foes/enemyBolts';
import { type EnemyContext, isAlive } from './foes/enemyKinds';
import { separate } from './foes/movement';
import { updateSpawners } from './foes/spawners';
import { markSeen } from './fog';
import { handleDoors, updateOpening } from './gates';
import { crawlerPoint } from './geometry';
import { handlePedestals, handlePickups } from './pickups';
import type { ExoRun, RunOptions } from './state';

/** What the player holds. Punch, overcharge and mine are the key presses "shift", "e" and "q". */
export interface ExoControls {
  /** The direction to walk in; (0, 0) for none. */
  readonly move: Point;
  /** A mouse aims at a point of the level; a stick aims along an angle, wherever the crawler goes. */
  readonly aim: Point | number;
  readonly firing: boolean;
}

const STICK_AIM_DISTANCE = 6;
const VIGNETTE_FADE = 1.6;
const TIMERS = [
  'punchCd',
  'punchVisT',
  'purchLockT',
  'needKeyT',
  'hurtT',
  'shockT',
  'iframeT',
  'muzzleT',
  'treasureStepT',
] as const;

function runTimers(run: ExoRun, dt: number): void {
  run.clock += dt;
  run.floorTime += dt;
  for (const timer of TIMERS) run[timer] = Math.max(0, run[timer] - dt);
  run.vignette = Math.max(0, run.vignette - VIGNETTE_FADE * dt);
  for (const message of run.msgs) message.t -= dt;
  retain(run.msgs, ({ t }) => t > 0);
  updateOpening(run, dt);
  updateStreak(run, dt);
  decayShield(run, dt);
}

function aimPoint(run: ExoRun, aim: ExoControls['aim']): Point {
  if (typeof aim !== 'number') return aim;
  return { x: run.px + Math.cos(aim) * STICK_AIM_DISTANCE, y: run.py + Math.sin(aim) * STICK_AIM_DISTANCE };
}

function act(run: ExoRun, controls: ExoControls, pressed: ReadonlySet<string>, dt: number): void {
  walk(run, controls.move, dt);
  run.aim = aimPoint(run, controls.aim);
  drainHull(run, dt);
  updateHullAudio(run, dt);
  handlePunch(run, pressed);
  if (pressed.has('e')) fireOvercharge(run);
  if (pressed.has('q')) placeMine(run);
  handleFiring(run, dt, controls.firing);
  updateBolts(run, dt);
  retain(run.enemies, isAlive);
}

function die(run: ExoRun): void {
  run.dead = true;
  poof(run, crawlerPoint(run), run.cls.gloveColor, 14);
  cue(run, 'gameOver');
  run.events.push({ kind: 'gameOver', score: run.score });
}

/** One run, from jacking in to the crawler's death. */
export class ExoSim {
  readonly run: ExoRun;
  private readonly ectx: EnemyContext;
  private readonly bctx: BossContext;

  constructor(classId: CrawlerId, options: RunOptions) {
    this.run = startRun(classId, options);
    this.ectx = buildEnemyCtx(this.run);
    this.bctx = buildBossCtx(this.run);
  }

  /** Advances by `STEP_SECONDS`. */
  step(controls: ExoControls, pressed: ReadonlySet<string>): void {
    const { run } = this;
    if (run.dead) return;
    runTimers(run, STEP_SECONDS);
    act(run, controls, pressed, STEP_SECONDS);
    this.moveFoes(STEP_SECONDS);
    handlePickups(run);
    handleDoors(run);
    handlePedestals(run);
    checkFloorCleared(run);
    markSeen(run);
    openShaft(run);
    // A crawler that reaches the shaft with its last breath still gets the floor's points.
    if (isOnOpenShaft(run)) descend(run);
    else if (run.hull <= 0) die(run);
  }

  private moveFoes(dt: number): void {
    const { run } = this;
    updateSpawners(run, dt);
    updateEnemies(run, this.ectx, dt);
    separate(run);
    updateEBolts(run, dt);
    updateMines(run, dt);
    updateBoss(run, this.bctx, dt);
    updateDaemon(run, dt);
  }
}
