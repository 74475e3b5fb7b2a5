/*
 * Turns active weapon power-ups into damage. Each cooldown that runs out fires a volley: weapons
 * with a projectile speed put shots into the field, the beam strikes at once along the paddle's
 * column. Shots then climb in a separate pass, until they meet a brick, the core or the band at
 * the top. Both ways probe the planet in steps of the layout's `rayStep` and leave hp, score and
 * breaking to the field's damage methods.
 */
import { retain } from '../../../frame/lists';
import { BREAKER_WEAPONS, type BreakerWeapon, weaponCooldown } from '../tables/powerups';
import { BREAKER_TUNING } from '../tables/tuning';
import type { BreakerField, BreakerProjectile } from './field';
import { brickAtPoint, brickDistance, type RingSlot } from './rings';

const { hudH } = BREAKER_TUNING;

/** How far over the paddle's line shots and the beam begin. */
const MUZZLE = 14;
const BEAM_MUZZLE = 16;
/** The two barrels are near the ends of the paddle. */
const BARREL_FRAC = 0.45;

export interface BeamHit {
  /** The height at which the beam ends. */
  readonly y: number;
  readonly hit: RingSlot | 'core' | null;
}

export function fireWeapons(field: BreakerField, dt: number): void {
  for (const powerup of field.active) {
    const { effect } = powerup.def;
    if (effect.kind !== 'weapon') continue;
    const weapon = BREAKER_WEAPONS[effect.weapon];
    powerup.fireCd -= dt;
    // Adding the cooldown instead of resetting it carries the remainder over. A beam at 0 with a
    // step of 0.25 s fires at -0.25, -0.13 and -0.01 and is left with 0.11. The loop ends because
    // a cooldown is at least 0.02.
    while (powerup.fireCd <= 0) {
      powerup.fireCd += weaponCooldown(weapon);
      fire(field, weapon);
    }
  }
}

function fire(field: BreakerField, weapon: BreakerWeapon): void {
  if (weapon.projectileSpeed === undefined) {
    strikeWithBeam(field, weapon);
    return;
  }
  // One event for a volley, even with two barrels.
  field.events.push({ kind: 'weapon_fire', weapon: weapon.id });
  const y = field.paddleY - MUZZLE;
  // With a paddle of 90 the barrels stand 40.5 to either side; a single one fires from the middle.
  const side = weapon.barrels === 2 ? BARREL_FRAC * field.paddleW : 0;
  field.projectiles.push({ x: field.paddleX - side, y, def: weapon });
  if (weapon.barrels === 2) field.projectiles.push({ x: field.paddleX + side, y, def: weapon });
}

/** What the beam meets on its way up from the paddle at column `x`. */
export function scanBeam({ layout, rings }: BreakerField, x: number): BeamHit {
  const { cx, cy, coreR, paddleY, rayStep } = layout;
  // Bricks are tested before the core, and the first hit ends the scan. The height is that of the
  // probe, so it can lie up to a step past the edge. Nothing is damaged here, which lets a caller
  // ask where the beam ends without firing it.
  for (let y = paddleY - BEAM_MUZZLE; y > hudH; y -= rayStep) {
    const brick = brickAtPoint(rings, cx, cy, x, y);
    if (brick) return { y, hit: brick };
    if (Math.hypot(x - cx, y - cy) <= coreR) return { y, hit: 'core' };
  }
  return { y: hudH, hit: null };
}

function strikeWithBeam(field: BreakerField, { source, damage }: BreakerWeapon): void {
  const { hit } = scanBeam(field, field.paddleX);
  if (hit === 'core') field.damageCore(damage);
  else if (hit) field.damageBrick(hit.ring, hit.slot, source, damage);
}

export function updateProjectiles(field: BreakerField, dt: number): void {
  retain(field.projectiles, (shot) => fly(field, shot, dt));
}

/** Moves a shot up in steps so short that it sees every ring. False when it is spent. */
function fly(field: BreakerField, shot: BreakerProjectile, dt: number): boolean {
  const { cx, cy, coreR, rayStep } = field.layout;
  const { source, damage, aoeRadius, projectileSpeed = 0 } = shot.def;
  // At 620 px/s a laser covers about 10.3 px in 1/60 s: with a `rayStep` of 6 it probes after 6
  // and again after the remaining 4.3.
  for (let distance = projectileSpeed * dt; distance > 0; distance -= rayStep) {
    shot.y -= Math.min(distance, rayStep);
    const left = shot.y <= hudH;
    const brick = left ? null : brickAtPoint(field.rings, cx, cy, shot.x, shot.y);
    const core = !left && !brick && Math.hypot(shot.x - cx, shot.y - cy) <= coreR;
    if (!left && !brick && !core) continue;
    // A shot with a blast bursts at the top band too; a plain one just ends there, as neither
    // brick nor core is set.
    if (aoeRadius !== undefined) explode(field, shot.x, shot.y, aoeRadius, shot.def);
    else if (brick) field.damageBrick(brick.ring, brick.slot, source, damage);
    else if (core) field.damageCore(damage);
    return false;
  }
  return true;
}

/** Strikes every brick in reach, and the core. */
function explode(
  field: BreakerField,
  x: number,
  y: number,
  r: number,
  { source, damage }: BreakerWeapon,
): void {
  const { cx, cy, coreR } = field.layout;
  field.explosions.push({ x, y, r, age: 0 });
  field.events.push({ kind: 'explosion', x, y, r });
  for (const ring of field.rings) {
    for (let slot = 0; slot < ring.bricks.length; slot++) {
      // Distance is what counts, so bricks behind others are struck as well. Empty slots are
      // skipped.
      if (ring.bricks[slot] && brickDistance(ring, slot, cx, cy, x, y) < r) {
        field.damageBrick(ring, slot, source, damage);
      }
    }
  }
  // Bricks in between give the core no cover. With a core of 14 and a blast of 46, a burst 59 px
  // from the centre reaches it, one at 60 does not.
  if (Math.hypot(x - cx, y - cy) < coreR + r) field.damageCore(damage);
}
