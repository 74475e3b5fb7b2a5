/** What scrolls towards the whale: how it spawns, moves and leaves. */

import { retain } from '../../../frame/lists';
import { clamp } from '../../../frame/maths';
import { between, pick } from '../../../frame/random';
import {
  CETA_PATTERNS,
  CETA_TUNING,
  DRIFT_MAX_DY,
  LANE_BOTTOM,
  LANE_HEIGHT,
  LANE_TOP,
  MAX_GAP,
  type PatternStep,
  PILLARS_PER_SECTOR,
  sectorSpec,
} from '../tables';
import type { CetaWorld } from './sim';
import type { CetaHazard } from './types';

const DRIFT_LENGTHS = [2, 3, 4];
const REVERSED_PATTERN_CHANCE = 0.25;
const SEED_RANGE = 1000;
/**
 * This is -0.18, where even the right edge of a pillar is a full pillar width off the screen.
 */
const CULL_X = -2 * CETA_TUNING.pillarW;
/** `behind` is a part of the spacing after the pillar; the other lengths are of the lane. */
const MOTE = { behind: 0.5, scatter: 0.22, phaseRange: 6.28 } as const;
const DRIFTER = { r: [0.035, 0.065], behind: [0.42, 0.67], scatter: 0.2, speed: [0.05, 0.14] } as const;

/** A new pillar: its left edge, and the centre of its gap with the range that the centre may have. */
interface Opening {
  readonly x: number;
  readonly centre: number;
  readonly lo: number;
  readonly hi: number;
}

/**
 * Counts down the distance to the next pillar and places at most one per call. The mote and the
 * drifter are placed in relation to that pillar, so it has to come first. The order of the random
 * draws is part of the result: changing it changes the course that a given seed produces.
 */
export function spawnAhead(world: CetaWorld, dt: number): void {
  world.distToNext -= world.speed * dt;
  if (world.distToNext > 0) return;
  world.distToNext = world.spacing;
  const opening = spawnPillar(world, nextStep(world));
  if (world.random() < world.sec.moteRate) spawnMote(world, opening);
  if (world.random() < world.sec.drifterRate) spawnDrifter(world, opening);
}

/**
 * Drift has no table and draws each step afresh, so patLeft alone tells when it ends. The other
 * patterns read their table through stepI.
 */
function nextStep(world: CetaWorld): PatternStep {
  if (world.patLeft <= 0) pickPattern(world);
  world.patLeft--;
  if (world.patName === 'drift') return { dy: between(-DRIFT_MAX_DY, DRIFT_MAX_DY, world.random) };
  return world.steps[world.stepI++] ?? { dy: 0 };
}

/** Most patterns head for the middle of the lane. */
function pickPattern(world: CetaWorld): void {
  world.patName = pick(world.sec.patterns, world.random);
  world.steps = CETA_PATTERNS[world.patName];
  world.stepI = 0;
  world.patLeft = world.patName === 'drift' ? pick(DRIFT_LENGTHS, world.random) : world.steps.length;
  // A gap below the middle sends the pattern up, otherwise down; one time in four this is
  // reversed.
  world.sign = world.lastCentre > 0.5 ? -1 : 1;
  if (world.random() < REVERSED_PATTERN_CHANCE) world.sign *= -1;
}

/**
 * Moves the gap's centre by one step and keeps it inside the lane. From 0.4555 with a sign of -1
 * and a dy of -0.26, the centre wanted is 0.4555 + 0.26 * 0.89 = 0.6869. The first sector's gap of
 * about 0.333 allows up to 0.707, so nothing is clamped and the sign stays.
 */
function spawnPillar(world: CetaWorld, { dy, gapMul = 1 }: PatternStep): Opening {
  // At MAX_GAP the limits lo and hi meet at 0.5; a larger gap would turn the range inside out.
  const gapH = Math.min(MAX_GAP, world.baseGap * gapMul);
  const margin = LANE_HEIGHT * CETA_TUNING.gapMargin + gapH / 2;
  const [lo, hi] = [LANE_TOP + margin, LANE_BOTTOM - margin];
  const wanted = world.lastCentre + world.sign * dy * LANE_HEIGHT;
  const centre = clamp(wanted, lo, hi);
  // A pattern that runs into a belt goes on the other way.
  if (centre !== wanted) world.sign *= -1;
  // The clamped centre is stored, so the next step starts from where the gap really is.
  world.lastCentre = centre;

  // The left edge starts one pillar width beyond the right side of the screen, so the pillar
  // slides into view.
  const x = world.aspect + world.pillarW;
  world.hazards.push({
    type: 'pillar',
    x,
    gapY: centre - gapH / 2,
    gapH,
    scored: false,
    minClear: Number.POSITIVE_INFINITY,
    seed: SEED_RANGE * world.random(),
    hull: world.sec.hull ?? false,
  });
  return { x, centre, lo, hi };
}

/**
 * The scatter is around the gap's centre, but within the range allowed for such centres, which
 * keeps the result off the belts.
 */
function scatteredY(world: CetaWorld, { centre, lo, hi }: Opening, scatter: number): number {
  return clamp(centre + between(-1, 1, world.random) * LANE_HEIGHT * scatter, lo, hi);
}

function spawnMote(world: CetaWorld, opening: Opening): void {
  world.hazards.push({
    type: 'mote',
    x: opening.x + MOTE.behind * world.spacing,
    y: scatteredY(world, opening, MOTE.scatter),
    taken: false,
    phase: MOTE.phaseRange * world.random(),
  });
}

function spawnDrifter(world: CetaWorld, opening: Opening): void {
  const { random } = world;
  // The radius comes out between about 0.031 and 0.058, so the largest rocks exceed shatterMaxR
  // and can only be shoved.
  world.hazards.push({
    type: 'drifter',
    r: LANE_HEIGHT * between(...DRIFTER.r, random),
    x: opening.x + world.spacing * between(...DRIFTER.behind, random),
    y: scatteredY(world, opening, DRIFTER.scatter),
    vy: (random() < 0.5 ? -1 : 1) * LANE_HEIGHT * between(...DRIFTER.speed, random),
    seed: SEED_RANGE * random(),
    warned: false,
  });
}

export function moveHazards(world: CetaWorld, dt: number): void {
  const distance = world.speed * dt;
  for (const hazard of world.hazards) {
    hazard.x -= distance;
    if (hazard.type !== 'drifter') continue;
    const y = hazard.y + hazard.vy * dt;
    hazard.y = clamp(y, LANE_TOP + hazard.r, LANE_BOTTOM - hazard.r);
    // The clamp changes y only when the rock has run past a belt, and then its vertical speed
    // turns round.
    if (hazard.y !== y) hazard.vy *= -1;
  }
}

/**
 * A taken mote goes at once, wherever it is; the rest go by their x.
 */
const isLive = (hazard: CetaHazard) => hazard.x > CULL_X && !(hazard.type === 'mote' && hazard.taken);

export function cull(world: CetaWorld): void {
  retain(world.hazards, isLive);
}

export function advanceSector(world: CetaWorld): void {
  // Passing the eighth pillar gives index 1; the seven before it leave the index at 0 and return
  // early.
  const index = Math.floor(world.pillars / PILLARS_PER_SECTOR);
  if (index === world.sectorIndex) return;
  world.sectorIndex = index;
  world.sec = sectorSpec(index);
  // Drops the rest of the running pattern, so that the next pillar picks from the new sector's
  // list. Pillars already on their way keep their gaps.
  world.patLeft = 0;
  world.events.push({ kind: 'sector', index, cycle: world.sec.cycle, name: world.sec.name });
}
