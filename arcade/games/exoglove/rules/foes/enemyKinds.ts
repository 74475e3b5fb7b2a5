import type { Point } from '../../../../frame/maths';
import { between, drawWeighted, type RandomSource } from '../../../../frame/random';
import type { PickupKind } from '../../tables/shop';
import { EXO_TUNING as T } from '../../tables/tuning';
import { BURROW, type EnemyKindId, type ExoEnemy, type ExoPickup } from '../bodies';
import type { PlacedCue } from '../events';
import { cellCenter, distanceToCell, least } from '../floors/grid';
import { drift } from '../geometry';

/** What the behaviour of an enemy can see and do. */
export interface EnemyContext {
  dt: number;
  px: number;
  py: number;
  /** From this enemy to the crawler, before it moves. */
  dist: number;
  pickups: readonly ExoPickup[];
  readonly rand: RandomSource;
  /** `factor` scales the speed. */
  seek(enemy: ExoEnemy, x: number, y: number, factor?: number): void;
  seekPlayer(enemy: ExoEnemy, factor?: number): void;
  flee(enemy: ExoEnemy, factor?: number): void;
  contact(enemy: ExoEnemy, dps: number): void;
  spawnEBolt(from: Point, angle: number): void;
  takePickup(pickup: ExoPickup): void;
  /** Moves an enemy that has come up inside a wall to a free cell nearby. */
  leaveWall(enemy: ExoEnemy): void;
  msg(text: string): void;
  poof(enemy: ExoEnemy): void;
  boom(enemy: ExoEnemy): void;
  sfxAt(enemy: ExoEnemy, cue: PlacedCue): void;
}

export interface EnemyKind {
  readonly hp: number;
  readonly speed: number;
  /** Damage per second of its touch. */
  readonly dps: number;
  readonly points: number;
  readonly color: number;
  readonly r: number;
  /** The colour of its spawners. */
  readonly portal: number;
  behave(enemy: ExoEnemy, ctx: EnemyContext): void;
  shootable?(enemy: ExoEnemy): boolean;
}

const SENTRY = { near: 3.5, far: 5.5, fireMin: 1.5, fireMax: 8.5, reloadMin: 2.4, reloadMax: 3.2 } as const;
const ARMED_TICK_PACE = 0.4;
const SNATCH_REACH = 0.45;
const NEVER_SNATCHED: readonly PickupKind[] = ['key', 'mod'];
const SUBMERGED_PACE = 1.5;
const BORER_RISE_RANGE = 0.7;

function angleToCrawler(enemy: ExoEnemy, ctx: EnemyContext): number {
  return Math.atan2(ctx.py - enemy.y, ctx.px - enemy.x);
}

export function meleeBehaviour(enemy: ExoEnemy, ctx: EnemyContext): void {
  const { r, dps } = ENEMY_KINDS[enemy.kind];
  if (ctx.dist < r + T.playerRadius) ctx.contact(enemy, dps);
  else ctx.seekPlayer(enemy);
}

function sentryBehaviour(enemy: ExoEnemy, ctx: EnemyContext): void {
  if (ctx.dist > SENTRY.far) ctx.seekPlayer(enemy);
  else if (ctx.dist < SENTRY.near) ctx.flee(enemy);
  enemy.fireT -= ctx.dt;
  if (enemy.fireT > 0 || ctx.dist <= SENTRY.fireMin || ctx.dist >= SENTRY.fireMax) return;
  enemy.fireT = between(SENTRY.reloadMin, SENTRY.reloadMax, ctx.rand);
  ctx.spawnEBolt(enemy, angleToCrawler(enemy, ctx));
  ctx.sfxAt(enemy, 'sentryFire');
}

function tickBehaviour(enemy: ExoEnemy, ctx: EnemyContext): void {
  if (enemy.fuse < 0 && ctx.dist < T.tickArmRange) {
    enemy.fuse = T.tickFuse;
    ctx.sfxAt(enemy, 'tickArm');
  }
  if (enemy.fuse < 0) {
    ctx.seekPlayer(enemy);
    return;
  }
  enemy.fuse -= ctx.dt;
  ctx.seekPlayer(enemy, ARMED_TICK_PACE);
  if (enemy.fuse <= 0) ctx.boom(enemy);
}

function seekLoot(enemy: ExoEnemy, ctx: EnemyContext): void {
  const candidates = ctx.pickups.filter(({ kind }) => !NEVER_SNATCHED.includes(kind));
  const loot = least(candidates, (pickup) => distanceToCell(enemy.x, enemy.y, pickup));
  if (!loot) {
    enemy.fleeT += 2 * ctx.dt;
    return;
  }
  const inReach = distanceToCell(enemy.x, enemy.y, loot) < SNATCH_REACH;
  const { x, y } = cellCenter(loot.cx, loot.cy);
  ctx.seek(enemy, x, y);
  if (!inReach) return;
  enemy.carrying = loot.kind;
  ctx.takePickup(loot);
  ctx.msg('THE SNATCHER GRABBED YOUR LOOT');
  ctx.sfxAt(enemy, 'snatch');
}

function snatcherBehaviour(enemy: ExoEnemy, ctx: EnemyContext): void {
  if (!enemy.carrying) seekLoot(enemy, ctx);
  if (!enemy.carrying && enemy.fleeT === 0) return;
  enemy.fleeT += ctx.dt;
  ctx.flee(enemy);
  if (enemy.fleeT <= T.snatcherFlee) return;
  enemy.hp = 0;
  ctx.poof(enemy);
  ctx.msg('SNATCHER ESCAPED');
}

function borerBehaviour(enemy: ExoEnemy, ctx: EnemyContext): void {
  enemy.stateT -= ctx.dt;
  const timeUp = enemy.stateT <= 0;
  if (enemy.state === BURROW.submerged) {
    drift(enemy, angleToCrawler(enemy, ctx), ENEMY_KINDS.borer.speed * SUBMERGED_PACE * ctx.dt);
    if (!timeUp && ctx.dist >= BORER_RISE_RANGE) return;
    ctx.leaveWall(enemy);
    enemy.state = BURROW.emerging;
    enemy.stateT = T.borerEmerge;
    ctx.sfxAt(enemy, 'borerRise');
  } else if (enemy.state === BURROW.emerging) {
    if (!timeUp) return;
    enemy.state = BURROW.surfaced;
    enemy.stateT = T.borerSurfaced;
    ctx.poof(enemy);
  } else {
    meleeBehaviour(enemy, ctx);
    if (!timeUp) return;
    enemy.state = BURROW.submerged;
    enemy.stateT = T.borerSubmerged;
    ctx.poof(enemy);
    ctx.sfxAt(enemy, 'borerDive');
  }
}

export const ENEMY_KINDS: Readonly<Record<EnemyKindId, EnemyKind>> = {
  rat: {
    hp: 2,
    speed: 3.39,
    dps: 8,
    points: 5,
    color: 0x8a8fa0,
    r: 0.26,
    portal: 0xd645b8,
    behave: meleeBehaviour,
  },
  crawler: {
    hp: 2,
    speed: 2.21,
    dps: 5,
    points: 8,
    color: 0x7a6238,
    r: 0.22,
    portal: 0xff8a3c,
    behave: meleeBehaviour,
  },
  hulk: {
    hp: 6,
    speed: 1.43,
    dps: 15,
    points: 15,
    color: 0x6f7f52,
    r: 0.34,
    portal: 0x8aa050,
    behave: meleeBehaviour,
  },
  sentry: {
    hp: 3,
    speed: 1.96,
    dps: 0,
    points: 12,
    color: 0x35c5ff,
    r: 0.24,
    portal: 0x35c5ff,
    behave: sentryBehaviour,
  },
  tick: {
    hp: 2,
    speed: 4,
    dps: 0,
    points: 10,
    color: 0xbfff3a,
    r: 0.18,
    portal: 0xbfff3a,
    behave: tickBehaviour,
  },
  snatcher: {
    hp: 3,
    speed: 4.64,
    dps: 0,
    points: 20,
    color: 0xb06ae0,
    r: 0.24,
    portal: 0xb06ae0,
    behave: snatcherBehaviour,
  },
  borer: {
    hp: 4,
    speed: 2.6,
    dps: 12,
    points: 18,
    color: 0xc08a4a,
    r: 0.24,
    portal: 0xc08a4a,
    behave: borerBehaviour,
    shootable: (enemy) => enemy.state === BURROW.surfaced,
  },
};

export function makeEnemy(
  kind: EnemyKindId,
  x: number,
  y: number,
  veteran: boolean,
  random: RandomSource,
): ExoEnemy {
  const hp = Math.ceil(ENEMY_KINDS[kind].hp * (veteran ? T.vetHpMult : 1));
  const burrows = kind === 'borer';
  return {
    kind,
    x,
    y,
    veteran,
    hp,
    maxHp: hp,
    hitT: 0,
    popT: 0,
    slowT: 0,
    slowAmt: 0,
    fireT: between(1, 3, random),
    fuse: -1,
    carrying: null,
    fleeT: 0,
    state: burrows ? BURROW.submerged : BURROW.surfaced,
    stateT: burrows ? T.borerSubmerged : 0,
    vx: 0,
    vy: 0,
    born: between(0, 10, random),
  };
}

export function isShootable(enemy: ExoEnemy): boolean {
  return ENEMY_KINDS[enemy.kind].shootable?.(enemy) ?? true;
}

export function isAlive(enemy: ExoEnemy): boolean {
  return enemy.hp > 0;
}

/** A killed enemy stays in the list until the end of the step's phase, and must not be killed twice. */
export function isTarget(enemy: ExoEnemy): boolean {
  return isAlive(enemy) && isShootable(enemy);
}

export function killPoints(enemy: ExoEnemy): number {
  return ENEMY_KINDS[enemy.kind].points * (enemy.veteran ? T.vetPointsMult : 1);
}

export function pickSpawnerKind(floor: number, random: RandomSource): EnemyKindId {
  const weights: readonly (readonly [kind: EnemyKindId, fromFloor: number, weight: number])[] = [
    ['rat', 1, 3],
    ['crawler', 1, 2.2],
    ['hulk', 2, Math.min(2, 0.4 + 0.2 * floor)],
    ['sentry', 3, 1.2],
    ['tick', 4, 1.1],
    ['borer', T.borerFromFloor, 1],
  ];
  return (
    drawWeighted(weights, ([, fromFloor, weight]) => (floor >= fromFloor ? weight : 0), random)?.[0] ?? 'rat'
  );
}
