/*
 * Creates shots, moves them and settles what they hit. Enemies and the diver's weapon share one
 * list, and the `enemy` flag decides whether a shot is tested against the diver or against the
 * enemies. `stepShots` moves a shot, then checks its lifetime, the terrain and the bodies in that
 * order. A hit sets `life` to 0, and spent shots are taken out together at the end.
 */
import { retain } from '../../../frame/lists';
import { clamp, distance, type Point } from '../../../frame/maths';
import {
  GROUND_WAVE,
  HULK_ENEMY_COLORS,
  LOB,
  PLASMA_COLOR,
  SHOT_SIZE,
  STEEP_SHOT_SPEED,
} from '../tables/enemies';
import { BEAM } from '../tables/tuning';
import { damageEnemy, hitBreakable } from './damage';
import type { Enemy, Shot } from './entities';
import { hurtPlayer } from './outcome';
import type { HulkRun } from './state';

type ShotSpec = Pick<Shot, 'vx' | 'vy' | 'life' | 'col'> & Partial<Pick<Shot, 'g' | 'enemy' | 'heavy'>>;

/** A shot is straight and hostile by default. */
export function addShot(run: HulkRun, { x, y }: Point, spec: ShotSpec): void {
  const { vx, vy, life, col, g = 0, enemy = true, heavy = false } = spec;
  run.shots.push({ x, y, px: x, py: y, vx, vy, g, life, enemy, heavy, col });
}

/** An arc that passes through `target`. */
export function fireLob(run: HulkRun, from: Point, target: Point): void {
  const flight = clamp(distance(from, target) / LOB.pace, LOB.minFlight, LOB.maxFlight);
  // Solves the arc for a chosen flight time: `vx` covers the distance evenly, and `vy` makes up
  // for the fall of g/2 × t². For a target on the same level `vy` is -g/2 × t, so the lob starts
  // upwards. The extra life keeps it from expiring before it arrives.
  addShot(run, from, {
    vx: (target.x - from.x) / flight,
    vy: (target.y - from.y - (LOB.gravity / 2) * flight ** 2) / flight,
    g: LOB.gravity,
    life: flight + LOB.overrun,
    col: HULK_ENEMY_COLORS.spitter,
  });
  run.events.push({ kind: 'attack', attack: 'lob' });
}

/** Two shots that run outward along the top of the tile at (x, y). */
export function groundWave(run: HulkRun, x: number, y: number): void {
  const { offset, speed, life } = GROUND_WAVE;
  for (const side of [-1, 1]) {
    // The impact point lies inside the tile, so `Math.floor(y)` is the tile's top edge. With an
    // offset of 0.35, an impact at 14.2 starts the waves at 13.65.
    const from = { x: x + side * offset, y: Math.floor(y) - offset };
    addShot(run, from, { vx: side * speed, vy: 0, life, col: PLASMA_COLOR });
  }
  run.events.push({ kind: 'groundWave', at: { x, y } });
}

function impactOf({ x, y, vx, vy }: Shot): { at: Point; angle: number } {
  // Both parts are negated, so a shot flying right gives an angle that points left.
  return { at: { x, y }, angle: Math.atan2(-vy, -vx) };
}

/** Spends the shot and returns true when it has struck a tile or a block. */
export function terrainHit(run: HulkRun, shot: Shot): boolean {
  const { terrain } = run;
  const c = Math.floor(shot.x);
  const r = Math.floor(shot.y);
  // The shot counts as a point here; its size matters only against the diver.
  if (!terrain.isSolid(c, r)) return false;
  const block = terrain.breakableAt(c, r);
  // Hostile shots stop at a block without damaging it.
  if (block && !shot.enemy) hitBreakable(run, block, c, r, false);
  shot.life = 0;
  if (shot.heavy) groundWave(run, shot.x, shot.y);
  else if (terrain.contains(c, r)) run.events.push({ kind: 'sparks', ...impactOf(shot), color: shot.col });
  return true;
}

/** No sweep is needed: the fastest shot covers less than a quarter of a tile in a step. */
export function stepShots(run: HulkRun, dt: number): void {
  // Waves that a heavy shot adds during the loop are reached by it too, so they already move in
  // the step in which they appear.
  for (const shot of run.shots) {
    shot.px = shot.x;
    shot.py = shot.y;
    shot.vy += shot.g * dt;
    shot.x += shot.vx * dt;
    shot.y += shot.vy * dt;
    shot.life -= dt;
    // Terrain comes before bodies, so a shot inside a wall cannot hit someone there.
    if (shot.life <= 0 || terrainHit(run, shot)) continue;
    if (shot.enemy) strikeDiver(run, shot);
    else strikeEnemy(run, shot);
  }
  retain(run.shots, (shot) => shot.life > 0);
}

function strikeDiver(run: HulkRun, shot: Shot): void {
  if (!run.diver.overlap(shot.x - SHOT_SIZE / 2, shot.y - SHOT_SIZE / 2, SHOT_SIZE, SHOT_SIZE)) return;
  // The shot is spent even when the diver is invulnerable and `hurtPlayer` does nothing.
  shot.life = 0;
  hurtPlayer(run, shot.x);
}

function holds({ x, y, w, h }: Enemy, point: Point): boolean {
  return point.x >= x && point.x <= x + w && point.y >= y && point.y <= y + h;
}

function strikeEnemy(run: HulkRun, shot: Shot): void {
  // If bodies overlap, the first living enemy in the list takes the hit alone.
  const enemy = run.enemies.find((candidate) => candidate.alive && holds(candidate, shot));
  if (!enemy) return;
  shot.life = 0;
  // The product is the shot's speed against the enemy's facing. Facing right (1), a `vx` of -28
  // gives 28 and glances off, while 28 from behind gives -28 and does damage. A steep shot with
  // -0.9 gives 0.9, which the tests expect to hit.
  const meetsShield = enemy.kind === 'shielded' && -enemy.dir * shot.vx > STEEP_SHOT_SPEED;
  if (meetsShield) {
    run.events.push({ kind: 'glance', ...impactOf(shot) });
    return;
  }
  damageEnemy(run, enemy, BEAM.damage);
  run.events.push({ kind: 'beamHit', at: { x: shot.x, y: shot.y }, enemy: enemy.kind });
}
