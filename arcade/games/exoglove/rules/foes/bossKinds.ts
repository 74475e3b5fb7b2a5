import { at } from '../../../../frame/lists';
import { type Point, TAU } from '../../../../frame/maths';
import { between, type RandomSource } from '../../../../frame/random';
import { EXO_COLORS } from '../../tables/colors';
import { bossTier } from '../../tables/depth';
import { EXO_TUNING as T } from '../../tables/tuning';
import type { BossId, BossState, EnemyKindId, ExoBoss } from '../bodies';
import type { PlainCue } from '../events';
import { drift } from '../geometry';

/** What the behaviour of a boss can see and do. */
export interface BossContext {
  dt: number;
  /** From the boss to the crawler, before it moves. */
  dist: number;
  toCrawler: number;
  floor: number;
  readonly rand: RandomSource;
  /** Walks along an angle at a speed; false when walls held the boss where it was. */
  walk(boss: ExoBoss, angle: number, speed: number): boolean;
  leaveWall(boss: ExoBoss): void;
  nearOpen(boss: ExoBoss, range: number): Point | null;
  spawnEBolt(from: Point, angle: number): void;
  spawnAdd(kind: EnemyKindId, at: Point): void;
  contact(boss: ExoBoss, dps: number): void;
  damagePlayer(boss: ExoBoss, amount: number): void;
  shake(magnitude: number): void;
  poof(boss: ExoBoss, count: number): void;
  msg(text: string): void;
  cue(cue: PlainCue): void;
}

export interface BossSpec {
  readonly id: BossId;
  readonly name: string;
  readonly hpMult: number;
  readonly color: number;
  /** Its body against walls, and against bolts. */
  readonly radius: number;
  readonly hitRadius: number;
  vulnerable(boss: ExoBoss): boolean;
  /** How far the wind-up of a charge has come, 0 to 1; null outside one. */
  telegraph?(boss: ExoBoss): number | null;
  /** Sets its first state. */
  enter(boss: ExoBoss, rand: RandomSource): void;
  behave(boss: ExoBoss, ctx: BossContext): void;
}

const TICK_ADDS = { fromFloor: 10, chance: 0.4 } as const;
export const OVERSEER = {
  speed: 1.5,
  distance: 5.5,
  volleyChance: 0.68,
  volleyTime: 2.4,
  ringBolts: 7,
  ringGap: 0.3,
  ringTurn: 1.5,
  shieldTime: 3,
  sentryGap: 1,
} as const;
export const DRILLHEAD = {
  underSpeed: 3.6,
  underTime: 2.2,
  riseRange: 0.8,
  riseTime: 0.45,
  surfaceRange: 1.6,
  surfaceDmg: 14,
  upSpeed: 1.25,
  upTime: 3.4,
  contactRange: 1.35,
  contactDps: 26,
} as const;

function setState(boss: ExoBoss, state: BossState, seconds: number): void {
  boss.state = state;
  boss.stateT = seconds;
}

function summon(boss: ExoBoss, ctx: BossContext, kind: EnemyKindId, range: number): void {
  const place = ctx.nearOpen(boss, range);
  if (place) ctx.spawnAdd(kind, place);
}

function summonBrood(boss: ExoBoss, ctx: BossContext): void {
  boss.addT = T.bossAddInterval;
  for (let i = 0; i < T.bossAddCount; i++) {
    const place = ctx.nearOpen(boss, T.bossAddRange);
    if (!place) return;
    const isTick = ctx.floor >= TICK_ADDS.fromFloor && ctx.rand() < TICK_ADDS.chance;
    ctx.spawnAdd(isTick ? 'tick' : 'rat', place);
  }
}

function windUp(boss: ExoBoss, ctx: BossContext): void {
  setState(boss, 'tele', T.bossTelegraph);
  boss.dirX = Math.cos(ctx.toCrawler);
  boss.dirY = Math.sin(ctx.toCrawler);
  ctx.cue('windup');
}

function charge(boss: ExoBoss, ctx: BossContext): void {
  const hitWall = !ctx.walk(boss, Math.atan2(boss.dirY, boss.dirX), T.bossSpeed * T.bossChargeMult);
  if (hitWall) {
    ctx.shake(7);
    ctx.cue('slam');
    ctx.poof(boss, 12);
  }
  if (!hitWall && boss.stateT > 0) return;
  setState(boss, 'roam', T.bossRoamMin + ctx.rand() * T.bossRoamJitter);
  boss.dirX = 0;
  boss.dirY = 0;
}

function hulkPrimeBehaviour(boss: ExoBoss, ctx: BossContext): void {
  if (boss.addT <= 0) summonBrood(boss, ctx);
  if (boss.state === 'roam') {
    ctx.walk(boss, ctx.toCrawler, T.bossSpeed);
    if (boss.stateT <= 0) windUp(boss, ctx);
  } else if (boss.state === 'charge') {
    charge(boss, ctx);
  } else if (boss.stateT <= 0) {
    setState(boss, 'charge', T.bossChargeTime);
    ctx.cue('bossRoar');
  }
  if (ctx.dist < T.bossContactRange) ctx.contact(boss, T.bossContactDps);
}

function hover(boss: ExoBoss, ctx: BossContext): void {
  ctx.walk(boss, ctx.toCrawler + (ctx.dist > OVERSEER.distance ? 0 : Math.PI), OVERSEER.speed);
  if (boss.stateT > 0) return;
  boss.fireT = 0;
  if (ctx.rand() < OVERSEER.volleyChance) {
    setState(boss, 'volley', OVERSEER.volleyTime);
    ctx.cue('volleyCharge');
  } else {
    setState(boss, 'shield', OVERSEER.shieldTime);
    ctx.cue('shieldRaise');
    ctx.msg('OVERSEER SHIELDED');
  }
}

function volley(boss: ExoBoss, ctx: BossContext): void {
  boss.angle += OVERSEER.ringTurn * ctx.dt;
  boss.fireT -= ctx.dt;
  if (boss.fireT <= 0) {
    boss.fireT = OVERSEER.ringGap;
    for (let k = 0; k < OVERSEER.ringBolts; k++)
      ctx.spawnEBolt(boss, boss.angle + (k * TAU) / OVERSEER.ringBolts);
  }
  if (boss.stateT <= 0) setState(boss, 'hover', between(2, 3.5, ctx.rand));
}

function holdShield(boss: ExoBoss, ctx: BossContext): void {
  boss.fireT -= ctx.dt;
  if (boss.fireT <= 0) {
    boss.fireT = OVERSEER.sentryGap;
    summon(boss, ctx, 'sentry', 4);
  }
  if (boss.stateT <= 0) setState(boss, 'hover', between(1.6, 2.8, ctx.rand));
}

function overseerBehaviour(boss: ExoBoss, ctx: BossContext): void {
  if (boss.state === 'hover') hover(boss, ctx);
  else if (boss.state === 'volley') volley(boss, ctx);
  else holdShield(boss, ctx);
}

function surface(boss: ExoBoss, ctx: BossContext): void {
  ctx.leaveWall(boss);
  setState(boss, 'up', DRILLHEAD.upTime);
  ctx.cue('surface');
  ctx.shake(9);
  ctx.poof(boss, 24);
  if (ctx.dist < DRILLHEAD.surfaceRange) {
    ctx.damagePlayer(boss, DRILLHEAD.surfaceDmg);
    ctx.contact(boss, 0);
  }
  for (let i = 0; i < T.bossAddCount; i++) summon(boss, ctx, 'borer', 3);
}

function drillheadBehaviour(boss: ExoBoss, ctx: BossContext): void {
  const timeUp = boss.stateT <= 0;
  if (boss.state === 'under') {
    drift(boss, ctx.toCrawler, DRILLHEAD.underSpeed * ctx.dt);
    if (!timeUp && ctx.dist >= DRILLHEAD.riseRange) return;
    setState(boss, 'rise', DRILLHEAD.riseTime);
    ctx.cue('burrow');
  } else if (boss.state === 'rise') {
    if (timeUp) surface(boss, ctx);
  } else {
    ctx.walk(boss, ctx.toCrawler, DRILLHEAD.upSpeed);
    if (ctx.dist < DRILLHEAD.contactRange) ctx.contact(boss, DRILLHEAD.contactDps);
    if (!timeUp) return;
    setState(boss, 'under', DRILLHEAD.underTime);
    ctx.cue('burrow');
    ctx.poof(boss, 12);
  }
}

export const BOSS_KINDS: Readonly<Record<BossId, BossSpec>> = {
  hulk_prime: {
    id: 'hulk_prime',
    name: 'HULK PRIME',
    hpMult: 1,
    color: EXO_COLORS.boss,
    radius: T.bossRadius,
    hitRadius: T.bossHitRadius,
    vulnerable: () => true,
    telegraph: (boss) => (boss.state === 'tele' ? 1 - boss.stateT / T.bossTelegraph : null),
    enter: (boss, rand) => setState(boss, 'roam', between(4, 6, rand)),
    behave: hulkPrimeBehaviour,
  },
  overseer: {
    id: 'overseer',
    name: 'OVERSEER',
    hpMult: 0.72,
    color: 0x35c5ff,
    radius: 0.75,
    hitRadius: 0.95,
    vulnerable: (boss) => boss.state !== 'shield',
    enter: (boss) => setState(boss, 'hover', 2.2),
    behave: overseerBehaviour,
  },
  drillhead: {
    id: 'drillhead',
    name: 'DRILLHEAD',
    hpMult: 0.85,
    color: 0xc08a4a,
    radius: 0.8,
    hitRadius: 1,
    vulnerable: (boss) => boss.state === 'up',
    enter: (boss) => setState(boss, 'under', 1.6),
    behave: drillheadBehaviour,
  },
};

export const BOSS_ORDER: readonly BossId[] = ['hulk_prime', 'overseer', 'drillhead'];

export function bossForFloor(floor: number): BossSpec {
  return BOSS_KINDS[at(BOSS_ORDER, (bossTier(floor) - 1) % BOSS_ORDER.length)];
}
