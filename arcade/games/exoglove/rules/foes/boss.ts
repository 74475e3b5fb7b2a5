import { ARCADE_PALETTE } from '../../../../frame/palette';
import { shuffleBag } from '../../../../frame/random';
import { bossTier } from '../../tables/depth';
import { pickMod } from '../../tables/mods';
import type { PickupKind } from '../../tables/shop';
import { EXO_TUNING as T } from '../../tables/tuning';
import type { ExoBoss } from '../bodies';
import { contactPlayer, damagePlayer } from '../crawler';
import { addDecal, cue, msg, poof, pop, shake } from '../feedback';
import { cellCenter, distanceToCell, type GridCell } from '../floors/grid';
import { distanceToCrawler, nearOpen, pushBody } from '../geometry';
import type { ExoRun } from '../state';
import { BOSS_KINDS, type BossContext, bossForFloor } from './bossKinds';
import { spawnEBolt } from './enemyBolts';
import { leaveWall } from './movement';
import { hasRoomForEnemy, spawnEnemy } from './spawners';

const LOOT: readonly PickupKind[] = ['food', 'food', 'cell', 'treasure', 'treasure', 'treasure'];
const LOOT_RANGE = 4;

export function buildBossCtx(run: ExoRun): BossContext {
  const ctx: BossContext = {
    dt: 0,
    dist: 0,
    toCrawler: 0,
    floor: run.floor,
    rand: run.random,
    walk(boss, angle, speed) {
      const { x, y } = boss;
      pushBody(run, boss, angle, speed * ctx.dt, BOSS_KINDS[boss.id].radius);
      return Math.hypot(boss.x - x, boss.y - y) > 1e-6;
    },
    leaveWall: (boss) => leaveWall(run, boss),
    nearOpen: (boss, range) => nearOpen(run, boss.x, boss.y, range),
    spawnEBolt: (from, angle) => spawnEBolt(run, from, angle),
    spawnAdd(kind, at) {
      if (hasRoomForEnemy(run)) spawnEnemy(run, kind, at);
    },
    contact: (boss, dps) => contactPlayer(run, boss, dps),
    damagePlayer: (boss, amount) => damagePlayer(run, amount, boss),
    shake: (magnitude) => shake(run, magnitude),
    poof: (boss, count) => poof(run, boss, BOSS_KINDS[boss.id].color, count, 4),
    msg: (text) => msg(run, text),
    cue: (name) => cue(run, name),
  };
  return ctx;
}

export function syncBossCtx(run: ExoRun, ctx: BossContext, boss: ExoBoss, dt: number): void {
  ctx.dt = dt;
  ctx.dist = distanceToCrawler(run, boss);
  ctx.toCrawler = Math.atan2(run.py - boss.y, run.px - boss.x);
  ctx.floor = run.floor;
}

export function enterBoss(run: ExoRun, { cx, cy }: GridCell): void {
  const spec = bossForFloor(run.floor);
  const hp = Math.round((T.bossHpBase + T.bossHpPerTier * (bossTier(run.floor) - 1)) * spec.hpMult);
  run.boss = {
    id: spec.id,
    ...cellCenter(cx, cy),
    hp,
    maxHp: hp,
    hitT: 0,
    state: 'roam',
    stateT: 0,
    dirX: 0,
    dirY: 0,
    addT: T.bossAddInterval,
    fireT: 0,
    angle: 0,
  };
  spec.enter(run.boss, run.random);
  msg(run, `WARNING: ${spec.name}`);
  cue(run, 'bossRoar');
}

/** The boss, while it can be hurt. */
export function exposedBoss({ boss }: ExoRun): ExoBoss | null {
  return boss && BOSS_KINDS[boss.id].vulnerable(boss) ? boss : null;
}

export function hurtBoss(boss: ExoBoss, damage: number, flash = 0.1): void {
  boss.hp -= damage;
  boss.hitT = flash;
}

function dropLoot(run: ExoRun, boss: ExoBoss): void {
  const near = run.level.open.filter((cell) => distanceToCell(boss.x, boss.y, cell) < LOOT_RANGE);
  const cells = shuffleBag(near, run.random);
  LOOT.forEach((kind, i) => {
    const cell = cells[i];
    if (cell) run.pickups.push({ ...cell, kind });
  });
  const modCell = cells[LOOT.length] ?? cells[0];
  if (modCell) run.pickups.push({ ...modCell, kind: 'mod', modId: pickMod(run.mods, run.random).id });
}

function defeatBoss(run: ExoRun, boss: ExoBoss): void {
  const { name, color } = BOSS_KINDS[boss.id];
  const points = T.bossPtsPerTier * bossTier(run.floor);
  run.boss = null;
  run.score += points;
  shake(run, 14);
  poof(run, boss, color, 60, 6);
  addDecal(run, boss, color, 1.8);
  cue(run, 'bossDie');
  msg(run, `${name} DOWN +${points}`);
  pop(run, boss, `+${points}`, ARCADE_PALETTE.gold, 20);
  dropLoot(run, boss);
}

export function updateBoss(run: ExoRun, ctx: BossContext, dt: number): void {
  const { boss } = run;
  if (!boss) return;
  boss.hitT -= dt;
  boss.stateT -= dt;
  boss.addT -= dt;
  syncBossCtx(run, ctx, boss, dt);
  BOSS_KINDS[boss.id].behave(boss, ctx);
  if (boss.hp <= 0) defeatBoss(run, boss);
}
