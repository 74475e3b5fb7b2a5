import { retain } from '../../../../frame/lists';
import { distance, type Point } from '../../../../frame/maths';
import { ARCADE_PALETTE } from '../../../../frame/palette';
import { EXO_COLORS } from '../../tables/colors';
import { EXO_TUNING as T } from '../../tables/tuning';
import type { ExoBolt, ExoEnemy, ExoPickup, ExoSpawner } from '../bodies';
import { cue, cueAt, msg, poof, pop, shake, spray } from '../feedback';
import { cellKey, type GridCell } from '../floors/grid';
import { exposedBoss, hurtBoss } from '../foes/boss';
import { BOSS_KINDS } from '../foes/bossKinds';
import { ENEMY_KINDS, isAlive, isTarget } from '../foes/enemyKinds';
import { angleFromCrawler, blockedAt, crawlerPoint, pushBody } from '../geometry';
import type { ExoRun } from '../state';
import { HIT_FLASH, hurtSpawner, killEnemy } from './kills';

const SPREAD_ANGLE = 0.16;
/** Every bolt hits as if it had this radius, however large it is drawn. */
const BOLT_ALLOWANCE = 0.107;
const HIT_SWELL = 0.14;
const SLOW_SECONDS = 1.6;

type BoltTraits = Pick<
  ExoBolt,
  'dmg' | 'pierce' | 'maxDist' | 'radius' | 'color' | 'knock' | 'chain' | 'slow'
>;

export function launchBolt(
  run: ExoRun,
  { x, y }: Point,
  angle: number,
  speed: number,
  traits: BoltTraits,
): void {
  run.bolts.push({
    x,
    y,
    lx: x,
    ly: y,
    vx: Math.cos(angle) * speed,
    vy: Math.sin(angle) * speed,
    traveled: 0,
    hit: new Set(),
    bounces: run.glove.ricochet,
    ...traits,
  });
}

export function handleFiring(run: ExoRun, dt: number, firing: boolean): void {
  run.fireAcc = Math.max(-1, run.fireAcc - dt);
  if (!firing || run.fireAcc > 0) return;
  const { glove, cls } = run;
  run.fireAcc = glove.fireInterval;
  run.muzzleT = T.muzzleFlash;
  run.daemonNoise = Math.min(T.daemonNoiseMax, run.daemonNoise + T.daemonNoisePerShot);

  const muzzle = crawlerPoint(run);
  const angle = angleFromCrawler(run, run.aim);
  const color = cls.heavy ? EXO_COLORS.boltHeavy : cls.gloveColor;
  const { boltDmg: dmg, pierce, range: maxDist, boltRadius: radius, boltKnock: knock, chain, slow } = glove;
  for (let i = 0; i < glove.spread; i++) {
    const offset = (i - (glove.spread - 1) / 2) * SPREAD_ANGLE;
    launchBolt(run, muzzle, angle + offset, glove.boltSpeed, {
      dmg,
      pierce,
      maxDist,
      radius,
      color,
      knock,
      chain,
      slow,
    });
  }
  cue(run, cls.fireCue);
  spray(run, muzzle, color, angle + Math.PI, 2);
}

function heading(bolt: ExoBolt): number {
  return Math.atan2(bolt.vy, bolt.vx);
}

function isIn(bolt: ExoBolt, { cx, cy }: GridCell): boolean {
  return Math.floor(bolt.x) === cx && Math.floor(bolt.y) === cy;
}

/** Returns whether the bolt bounced. Doors never reflect. */
function hitWall(run: ExoRun, bolt: ExoBolt): boolean {
  const isDoor = run.doors.has(cellKey(Math.floor(bolt.x), Math.floor(bolt.y)));
  if (isDoor || bolt.bounces === 0) {
    spray(run, bolt, isDoor ? EXO_COLORS.door : EXO_COLORS.wallEdge, heading(bolt) + Math.PI, 3);
    return false;
  }
  const wallInX = blockedAt(run, bolt.x, bolt.ly);
  const wallInY = blockedAt(run, bolt.lx, bolt.y);
  // With neither, it has hit the tip of a corner and comes straight back.
  if (wallInX || !wallInY) bolt.vx = -bolt.vx;
  if (wallInY || !wallInX) bolt.vy = -bolt.vy;
  bolt.x = bolt.lx;
  bolt.y = bolt.ly;
  bolt.bounces--;
  return true;
}

function hitSpawner(run: ExoRun, bolt: ExoBolt, spawner: ExoSpawner): void {
  cueAt(run, run.cls.hitCue, bolt);
  hurtSpawner(run, spawner, bolt.dmg);
  if (spawner.hp <= 0 || spawner.provokeCd > 0) return;
  spawner.provokeCd = T.spawnerRetaliateCd;
  spawner.timer = Math.min(spawner.timer, T.spawnerRetaliate);
  cueAt(run, 'spawnerHurt', bolt);
}

function shootFood(run: ExoRun, bolt: ExoBolt, food: ExoPickup): void {
  retain(run.pickups, (pickup) => pickup !== food);
  msg(run, 'YOU SHOT THE FOOD!');
  cue(run, 'shotFood');
  pop(run, bolt, 'YOU SHOT THE FOOD', ARCADE_PALETTE.red, 12);
  poof(run, bolt, EXO_COLORS.food, 10);
  shake(run, 3);
}

function hitEnemy(run: ExoRun, bolt: ExoBolt, enemy: ExoEnemy): void {
  const { r, color } = ENEMY_KINDS[enemy.kind];
  bolt.hit.add(enemy);
  enemy.hp -= bolt.dmg;
  enemy.hitT = HIT_FLASH;
  enemy.popT = HIT_SWELL;
  if (bolt.slow > 0) {
    enemy.slowT = SLOW_SECONDS;
    enemy.slowAmt = bolt.slow;
  }
  cueAt(run, run.cls.hitCue, enemy);
  pushBody(run, enemy, heading(bolt), bolt.knock, r);
  if (isAlive(enemy)) {
    spray(run, enemy, color, heading(bolt), 3);
    return;
  }
  killEnemy(run, enemy, heading(bolt), bolt.chain > 0);
  // Only a bolt's first kill throws an arc.
  bolt.chain = 0;
}

/** Returns whether the bolt flies on. */
function hitBodies(run: ExoRun, bolt: ExoBolt): boolean {
  const boss = exposedBoss(run);
  if (boss && !bolt.hit.has(boss) && distance(bolt, boss) < BOSS_KINDS[boss.id].hitRadius) {
    bolt.hit.add(boss);
    hurtBoss(boss, bolt.dmg);
    cueAt(run, run.cls.hitCue, boss);
    return --bolt.pierce >= 0;
  }
  for (const enemy of run.enemies) {
    if (distance(bolt, enemy) >= ENEMY_KINDS[enemy.kind].r + BOLT_ALLOWANCE) continue;
    if (!isTarget(enemy) || bolt.hit.has(enemy)) continue;
    hitEnemy(run, bolt, enemy);
    if (--bolt.pierce < 0) return false;
  }
  return true;
}

/** Returns whether the bolt flies on. */
function advanceBolt(run: ExoRun, bolt: ExoBolt, dt: number): boolean {
  bolt.lx = bolt.x;
  bolt.ly = bolt.y;
  bolt.x += bolt.vx * dt;
  bolt.y += bolt.vy * dt;
  bolt.traveled += Math.hypot(bolt.vx, bolt.vy) * dt;
  if (bolt.traveled > bolt.maxDist) {
    poof(run, bolt, bolt.color, 2);
    return false;
  }
  if (blockedAt(run, bolt.x, bolt.y)) return hitWall(run, bolt);
  const spawner = run.spawners.find((cell) => isIn(bolt, cell));
  if (spawner) {
    hitSpawner(run, bolt, spawner);
    return false;
  }
  const food = run.pickups.find((pickup) => pickup.kind === 'food' && isIn(bolt, pickup));
  if (food) {
    shootFood(run, bolt, food);
    return false;
  }
  return hitBodies(run, bolt);
}

export function updateBolts(run: ExoRun, dt: number): void {
  retain(run.bolts, (bolt) => advanceBolt(run, bolt, dt));
}
