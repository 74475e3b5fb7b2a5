/*
 * Creates enemies and moves them on by one time step. `stepEnemies` looks up a behaviour by the
 * enemy's kind, runs it with the diver's centre as target, and then checks whether the two bodies
 * touch. The kinds that attack share one cycle, kept in `cd` and `warn`: cooldown, ready, wind-up,
 * strike. `tickAttack` runs the timers, while the behaviour decides when to wind up and must set
 * the next cooldown after a strike. Shots are only added here; they fly and hit elsewhere.
 */
import { clamp, distance, type Point, TAU } from '../../../frame/maths';
import type { RandomSource } from '../../../frame/random';
import {
  BARNACLE,
  ENEMY_BODIES,
  type EnemyKind,
  FAN,
  FLYER,
  GUARDIAN,
  HEAVY_DROP,
  HULK_ENEMY_COLORS,
  PLASMA_COLOR,
  SPITTER,
  TURRET,
} from '../tables/enemies';
import { blast } from './damage';
import { centerOf, type Enemy } from './entities';
import type { Attack } from './events';
import { hurtPlayer } from './outcome';
import { addShot, fireLob } from './shots';
import { type HulkRun, tickTimer } from './state';
import { EPSILON, lastTile } from './terrain';

/** One step of an enemy; `target` is the diver's centre. */
type Behaviour = (run: HulkRun, enemy: Enemy, dt: number, target: Point) => void;

export function mkEnemy(kind: EnemyKind, c: number, r: number, rng: RandomSource): Enemy {
  // A kind without its own `hover` gets 1 - h, which puts the bottom of its box at r + 1, on the
  // floor of its tile.
  const { w, h, speed, hp, hover = 1 - h } = ENEMY_BODIES[kind];
  return {
    kind,
    x: c + (1 - w) / 2,
    y: r + hover,
    w,
    h,
    vx: speed,
    baseY: r + hover,
    phase: rng() * TAU,
    hp,
    maxHp: hp,
    cd: kind === 'guardian' ? GUARDIAN.firstCooldown : 0,
    warn: 0,
    mode: 'fan',
    dir: 1,
    alive: true,
    hit: 0,
  };
}

/**
 * The limit itself counts as enraged: the guardian in the tests changes its pace at 10 hit points,
 * not at 11.
 */
export function isEnraged(guardian: Enemy): boolean {
  return guardian.hp <= GUARDIAN.enragedAt * guardian.maxHp;
}

function turnAround(enemy: Enemy): void {
  enemy.dir = enemy.dir === 1 ? -1 : 1;
}

function face(enemy: Enemy, target: Point): void {
  enemy.dir = target.x < enemy.x + enemy.w / 2 ? -1 : 1;
}

/** Moves the enemy there unless its box would hit something. */
function tryMove({ terrain }: HulkRun, enemy: Enemy, x: number, y: number): boolean {
  // A blocked move is dropped whole, not shortened, so the enemy may stop a little short of the
  // wall.
  if (terrain.boxHitsSolid(x, y, enemy.w, enemy.h)) return false;
  enemy.x = x;
  enemy.y = y;
  return true;
}

/** Runs the wind-up if there is one, else the cooldown. */
function tickAttack(enemy: Enemy, dt: number): 'waiting' | 'ready' | 'strike' {
  if (enemy.warn > 0) {
    enemy.warn = tickTimer(enemy.warn, dt);
    // 'strike' comes on the step in which the wind-up runs out. The cooldown stands still during
    // the wind-up, so the caller has to set `cd` on a strike or the enemy is ready again at once.
    return enemy.warn > 0 ? 'waiting' : 'strike';
  }
  enemy.cd = tickTimer(enemy.cd, dt);
  // 'ready' is returned again on later steps until the caller starts a wind-up, so an enemy can
  // wait here for the diver to come into range.
  return enemy.cd > 0 ? 'waiting' : 'ready';
}

function windUp(run: HulkRun, enemy: Enemy, attack: Attack, seconds: number): void {
  enemy.warn = seconds;
  run.events.push({ kind: 'windUp', attack });
}

const stepPatrol: Behaviour = ({ terrain }, enemy, dt) => {
  const nextX = enemy.x + enemy.vx * enemy.dir * dt;
  // The tile just beyond the leading edge. EPSILON makes the enemy turn before its box enters that
  // tile.
  const ahead = Math.floor(enemy.dir > 0 ? nextX + enemy.w + EPSILON : nextX - EPSILON);
  const feet = enemy.y + enemy.h;
  const wall = terrain.isSolid(ahead, lastTile(feet));
  // Half a tile below the feet lies in the floor row: feet at 19 give row 19, while the wall is
  // looked for in the row above it.
  const floor = terrain.isSolid(ahead, Math.floor(feet + 0.5));
  if (wall || !floor) turnAround(enemy);
  else enemy.x = nextX;
};

const stepFlyer: Behaviour = (run, flyer, dt) => {
  flyer.phase += FLYER.bobRate * dt;
  // The two axes are tried apart, so that a ceiling or floor that blocks the bob does not turn the
  // flyer around.
  if (!tryMove(run, flyer, flyer.x + flyer.vx * flyer.dir * dt, flyer.y)) turnAround(flyer);
  tryMove(run, flyer, flyer.x, flyer.baseY + FLYER.bob * Math.sin(flyer.phase));
};

const stepTurret: Behaviour = (run, turret, dt, target) => {
  const state = tickAttack(turret, dt);
  if (state === 'waiting') return;
  const muzzle = { x: turret.x + turret.w / 2, y: turret.y + TURRET.muzzle * turret.h };
  if (state === 'strike') {
    turret.cd = TURRET.cooldown;
    // The turret is not turned again at the strike. The bolt flies level in the direction chosen
    // at the wind-up, even if the diver has since left the range or passed behind it.
    const vx = TURRET.shotSpeed * turret.dir;
    addShot(run, muzzle, { vx, vy: 0, life: TURRET.shotLife, col: HULK_ENEMY_COLORS.turret });
    run.events.push({ kind: 'attack', attack: 'bolt' });
    return;
  }
  const inRange =
    Math.abs(target.x - muzzle.x) < TURRET.rangeX && Math.abs(target.y - muzzle.y) < TURRET.rangeY;
  // Range and sight are checked only here, before the wind-up, so hiding later does not cancel the
  // bolt.
  if (!inRange || !run.terrain.hasSightLine(muzzle.x, muzzle.y, target.x)) return;
  face(turret, target);
  windUp(run, turret, 'bolt', TURRET.windUp);
};

const stepSpitter: Behaviour = (run, spitter, dt, target) => {
  const state = tickAttack(spitter, dt);
  const mouth = { x: spitter.x + spitter.w / 2, y: spitter.y + SPITTER.mouth * spitter.h };
  if (state === 'strike') {
    spitter.cd = SPITTER.cooldown;
    // The lob is aimed at the diver's place now, not at the place he had when the wind-up began.
    // `fireLob` reports the attack itself.
    fireLob(run, mouth, target);
  } else if (state === 'ready' && distance(mouth, target) < SPITTER.range) {
    face(spitter, target);
    windUp(run, spitter, 'lob', SPITTER.windUp);
  }
};

/** Its own explosion is no kill and gives no points. */
const stepBarnacle: Behaviour = (run, barnacle, dt, target) => {
  const state = tickAttack(barnacle, dt);
  const center = centerOf(barnacle);
  if (state === 'strike') {
    // The dead barnacle is skipped from the next step on. A lit fuse burns down even if the diver
    // moves away, since the range matters only in the 'ready' state.
    barnacle.alive = false;
    const options = { hurtsPlayer: true, source: barnacle };
    blast(run, center, BARNACLE.radius, BARNACLE.damage, HULK_ENEMY_COLORS.barnacle, options);
  } else if (state === 'ready' && distance(center, target) < BARNACLE.range) {
    windUp(run, barnacle, 'fuse', BARNACLE.fuse);
  }
};

/** It acts whatever the distance or sight; only the walls keep it in its chamber. */
export const stepGuardian: Behaviour = (run, guardian, dt, target) => {
  const enraged = isEnraged(guardian);
  const reach = guardian.vx * (enraged ? GUARDIAN.enragedSpeedup : 1) * dt;
  guardian.phase += GUARDIAN.bobRate * dt;
  tryMove(
    run,
    guardian,
    guardian.x + clamp(target.x - guardian.w / 2 - guardian.x, -reach, reach),
    guardian.y,
  );
  tryMove(run, guardian, guardian.x, guardian.baseY + GUARDIAN.bob * Math.sin(guardian.phase));
  face(guardian, target);

  const state = tickAttack(guardian, dt);
  if (state === 'ready') windUp(run, guardian, guardian.mode, GUARDIAN.windUp);
  if (state !== 'strike') return;
  if (guardian.mode === 'fan') fireFan(run, centerOf(guardian), target);
  else dropHeavyShot(run, guardian);
  // The event needs the mode that was just used, so it is pushed before the mode changes over.
  run.events.push({ kind: 'attack', attack: guardian.mode });
  guardian.cd = enraged ? GUARDIAN.enragedCooldown : GUARDIAN.cooldown;
  guardian.mode = guardian.mode === 'fan' ? 'drop' : 'fan';
};

function fireFan(run: HulkRun, from: Point, target: Point): void {
  // The fan is centred on the line to the diver at the moment of the strike. Adding the offsets to
  // the angle keeps the speed of the shots equal.
  const heading = Math.atan2(target.y - from.y, target.x - from.x);
  for (const offset of FAN.angles) {
    const vx = FAN.speed * Math.cos(heading + offset);
    const vy = FAN.speed * Math.sin(heading + offset);
    addShot(run, from, { vx, vy, life: FAN.life, col: PLASMA_COLOR });
  }
}

function dropHeavyShot(run: HulkRun, { x, y, w, h }: Enemy): void {
  const { speed, life } = HEAVY_DROP;
  const belly = { x: x + w / 2, y: y + h };
  // `heavy` makes the shot send out ground waves when it strikes a tile.
  addShot(run, belly, { vx: 0, vy: speed, life, col: HULK_ENEMY_COLORS.guardian, heavy: true });
}

const BEHAVIOURS: Readonly<Record<EnemyKind, Behaviour>> = {
  crawler: stepPatrol,
  shielded: stepPatrol,
  flyer: stepFlyer,
  turret: stepTurret,
  spitter: stepSpitter,
  barnacle: stepBarnacle,
  guardian: stepGuardian,
};

export function stepEnemies(run: HulkRun, dt: number): void {
  // One reading serves the whole loop, because `hurtPlayer` changes the diver's speed but not his
  // position.
  const target = run.diver.center;
  for (const enemy of run.enemies) {
    // Dead enemies can still be in the list, including one that was killed earlier in this same
    // loop.
    if (!enemy.alive) continue;
    enemy.hit = tickTimer(enemy.hit, dt);
    BEHAVIOURS[enemy.kind](run, enemy, dt, target);
    // Touch is checked after the move. Staying in contact does not drain energy step by step,
    // since `hurtPlayer` ignores hits while the diver is invulnerable.
    if (run.diver.overlap(enemy.x, enemy.y, enemy.w, enemy.h)) hurtPlayer(run, enemy.x + enemy.w / 2);
  }
}
