/*
 * Decides what happens when the Mudgin in play touches an enemy, a block or the ground. In flight
 * it smashes through weak blocks, and the first thing that holds turns the flight into hops. Each
 * landing uses up one hop and hurts what is near. The last one clears sim.proj and hands the
 * Mudgin over to its waddle, so callers must test sim.proj before they move it again.
 */
import { MUDGIN_KINDS } from '../tables/mudgins';
import { GROUND_Y, GULPER_BLAST, LAUNCH } from '../tables/world';
import { damageBlock, destroyBlock, explodeAt, hitEnemy } from './damage';
import { distanceToBlock, distanceToEnemy } from './geometry';
import type { Siege } from './state';
import type { Block, Mudgin } from './types';
import { startWaddle } from './waddle';

/** In flight a touch hurts above the first speed, and doubly above the second. */
const HURTING_SPEED = 240;
const HARD_HIT_SPEED = 500;
const HEAVY_WEIGHT = 1.4;
/** What a Mudgin of weight 1 deals to a block at the top launch speed. */
const FULL_IMPACT = 55;
const SMASH = { pause: 0.045, speedKept: 0.58 } as const;
const SIDE_BOUNCE = { damagePart: 0.6, speedKept: 0.55 } as const;
const LANDING_REACH = { blocks: 34, enemies: 38 } as const;
const HOP_RISE = 260;
const SLICK = { halfWidth: 45, launches: 2 } as const;

export function leavePlay(sim: Siege): void {
  sim.proj = null;
  // A path with fewer than two points cannot be drawn as a line, so the earlier lastArc is kept.
  if (sim.arc.length >= 2) sim.lastArc = sim.arc;
}

export function projContacts(sim: Siege, mudgin: Mudgin): void {
  // Measured before enemies slow the Mudgin, so the blocks met in this call feel the speed of
  // arrival.
  const speed = Math.hypot(mudgin.vx, mudgin.vy);
  strikeEnemies(sim, mudgin, speed);

  for (const block of sim.blocks) {
    if (block.dead || distanceToBlock(mudgin, block) >= mudgin.r) continue;
    sim.launchHitBlock = true;
    if (mudgin.phase === 'fly') flyInto(sim, mudgin, block, speed);
    else hopInto(sim, mudgin, block);
    // The last landing may have happened on this block. Going on would let a Mudgin that is out of
    // play strike and land again.
    if (!sim.proj) return;
  }

  if (mudgin.y + mudgin.r <= GROUND_Y) return;
  // Stays false if a block was hit earlier in the launch, even when the Mudgin reaches the ground
  // later.
  if (!sim.launchHitBlock) sim.launchTouchedGround = true;
  mudgin.y = GROUND_Y - mudgin.r;
  hopLand(sim, mudgin);
}

function strikeEnemies(sim: Siege, mudgin: Mudgin, speed: number): void {
  const { x, y, r, phase, struck } = mudgin;
  // The speed limit applies to flight alone; a hopping Mudgin hurts at any speed.
  if (phase === 'fly' && speed <= HURTING_SPEED) return;
  const damage = MUDGIN_KINDS[mudgin.kind].weight >= HEAVY_WEIGHT || speed > HARD_HIT_SPEED ? 2 : 1;
  for (const enemy of sim.enemies) {
    const touches = Math.abs(x - enemy.x) < enemy.w / 2 + r && y > enemy.y - enemy.h - r && y < enemy.y + r;
    if (!touches || enemy.dead || struck.has(enemy)) continue;
    // The set lasts for the whole launch, so passing through an enemy over many small moves hurts
    // it once. The blow of a landing is separate and does not use the set.
    struck.add(enemy);
    hitEnemy(sim, enemy, damage, phase === 'fly');
    mudgin.vx *= 0.88;
  }
}

function flyInto(sim: Siege, mudgin: Mudgin, block: Block, speed: number): void {
  // Impact grows with the square of the speed: weight 1 deals 55 at top speed and 13.75 at half of
  // it.
  const impact = MUDGIN_KINDS[mudgin.kind].weight * FULL_IMPACT * (speed / LAUNCH.topSpeed) ** 2;
  if (impact >= block.hp) {
    destroyBlock(sim, block);
    sim.hitPause(SMASH.pause);
    sim.events.push({ kind: 'smash' });
    mudgin.vx *= SMASH.speedKept;
    mudgin.vy *= SMASH.speedKept;
    return;
  }
  damageBlock(sim, block, impact);
  // Comes before the landing, so that its reach is measured from outside the block and the next
  // move does not start inside it.
  pushOut(mudgin, block);
  hopLand(sim, mudgin);
}

function hopInto(sim: Siege, mudgin: Mudgin, block: Block): void {
  const onTop = mudgin.vy > 0 && mudgin.y < block.y + Math.max(8, 0.3 * block.h);
  damageBlock(sim, block, MUDGIN_KINDS[mudgin.kind].hopDamage * (onTop ? 1 : SIDE_BOUNCE.damagePart));
  pushOut(mudgin, block);
  if (onTop) {
    hopLand(sim, mudgin);
  } else {
    mudgin.vx *= -SIDE_BOUNCE.speedKept;
    // A landing later in the same step takes its direction from dir, so it must turn together with
    // vx. A side bounce uses up no hop.
    mudgin.dir = mudgin.dir === 1 ? -1 : 1;
  }
}

/** Moves the Mudgin out through the side that it has entered least. */
function pushOut(mudgin: Mudgin, block: Block): void {
  const { x, y, r } = mudgin;
  const top = y + r - block.y;
  const bottom = block.y + block.h - (y - r);
  const left = x + r - block.x;
  const right = block.x + block.w - (x - r);
  // With depths of 5 at the top and 12 at the left, the Mudgin moves up by 5. The top wins a tie,
  // since it is tested first.
  const least = Math.min(top, bottom, left, right);
  if (least === top) mudgin.y = block.y - r;
  else if (least === bottom) mudgin.y = block.y + block.h + r;
  else if (least === left) mudgin.x = block.x - r;
  else mudgin.x = block.x + block.w + r;
}

function hopLand(sim: Siege, mudgin: Mudgin): void {
  const { hopDamage, hopEnemyDamage, hopSpeed } = MUDGIN_KINDS[mudgin.kind];
  mudgin.phase = 'hop';
  // The landing that ends the flight counts too: with 3 hops, two landings bounce and the third is
  // the last.
  mudgin.hopsLeft--;
  mudgin.trail.length = 0;
  sim.events.push({ kind: 'landing', x: mudgin.x, y: mudgin.y + mudgin.r, last: mudgin.hopsLeft === 0 });
  for (const block of sim.blocks) {
    if (!block.dead && distanceToBlock(mudgin, block) <= LANDING_REACH.blocks)
      damageBlock(sim, block, hopDamage);
  }
  for (const enemy of sim.enemies) {
    if (distanceToEnemy(mudgin, enemy) < LANDING_REACH.enemies) hitEnemy(sim, enemy, hopEnemyDamage);
  }

  if (mudgin.hopsLeft > 0) {
    mudgin.vy = -HOP_RISE;
    mudgin.vx = hopSpeed * mudgin.dir;
    return;
  }
  // Must run before the waddle starts, so that a gulper is already singed when it is handed over.
  lastLanding(sim, mudgin);
  leavePlay(sim);
  startWaddle(sim, mudgin);
}

function lastLanding(sim: Siege, mudgin: Mudgin): void {
  const { kind, x, y, r } = mudgin;
  // A bog leaves a slick when its underside is within 6 units of the ground, so a stop on a roof
  // leaves none.
  if (kind === 'bog' && y + r > GROUND_Y - 6) {
    sim.slicks.push({ x0: x - SLICK.halfWidth, x1: x + SLICK.halfWidth, launchesLeft: SLICK.launches });
    sim.events.push({ kind: 'slick', x });
  } else if (kind === 'gulper') {
    mudgin.singed = true;
    explodeAt(sim, x, y, GULPER_BLAST.radius, GULPER_BLAST.damage);
  }
}
