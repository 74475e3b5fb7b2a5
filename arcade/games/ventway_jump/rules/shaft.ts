/** Builds the shaft above the window and drops what is below it. The order of the draws is part of the rules. */

import { retain } from '../../../frame/lists';
import { between, type RandomSource } from '../../../frame/random';
import { DRAFT, GNAT, H, PLATE, SCRAP, SEAM, W } from '../tables';
import { randomSide, wrapX } from './geometry';
import { SPECIAL_KINDS, VENTWAY_PLATFORM_KINDS } from './platforms';
import type { VentwaySim } from './sim';
import type { Platform, PlatformKind, Ramp } from './types';

function randX(rng: RandomSource): number {
  return between(PLATE.margin, W - PLATE.margin, rng);
}

/** Plain plates up to the top of the window, the first of them straight under the drone. */
export function buildStart(sim: VentwaySim): void {
  for (let i = 0; i < PLATE.startCount; i++) {
    // The last value is left in `highestY`, from where ensurePlatforms goes on.
    sim.highestY = PLATE.firstY - i * PLATE.spacing;
    sim.plats.push({ x: i === 0 ? sim.dx : randX(sim.rng), y: sim.highestY, kind: 'normal', vx: 0 });
  }
  ensurePlatforms(sim);
}

export function ensurePlatforms(sim: VentwaySim): void {
  // Heights grow downwards, so this keeps one window height built above the visible top. Each new
  // level has to be higher than the last, or the loop would not end.
  while (sim.highestY > sim.camY - H) {
    const { ramp, rng } = sim;
    sim.highestY = nextLevel(sim, ramp);
    const kind = pickKind(sim, ramp);
    const plat: Platform = { x: randX(rng), y: sim.highestY, kind, vx: 0 };
    // After the draw for x and before those for the hazards; moving it would change what follows
    // from the same random numbers.
    VENTWAY_PLATFORM_KINDS[kind].spawn?.(plat, rng, ramp);
    sim.plats.push(plat);
    spawnHazards(sim, plat, ramp);
  }
}

function nextLevel({ plats, highestY }: VentwaySim, { diff }: Ramp): number {
  const level = highestY - (PLATE.spacing + PLATE.spacingPerDiff * diff);
  // A loose plate gives no bounce, so the next one has to be reachable from the plate below the
  // loose one.
  const beforeLoose = plats.at(-1)?.kind === 'loose' ? plats.at(-2) : undefined;
  // The larger y is the lower level. If the plain step gave -500 and the span allowed -480, the
  // plate would go to -480.
  return beforeLoose ? Math.max(level, beforeLoose.y - PLATE.spanOverLoose) : level;
}

/** Two special plates never follow each other. */
function pickKind(sim: VentwaySim, ramp: Ramp): PlatformKind {
  if (sim.lastSpecial) {
    // This way out takes no random number, so the draws that follow depend on it.
    sim.lastSpecial = false;
    return 'normal';
  }
  let roll = sim.rng();
  for (const kind of SPECIAL_KINDS) {
    // Each kind takes its share off the roll, and the one that brings it below 0 is chosen. At a
    // `diff` of 0, a roll of 0.12 goes to 0.07, 0.02 and -0.04, which is a coil.
    roll -= VENTWAY_PLATFORM_KINDS[kind].chance?.(ramp) ?? 0;
    if (roll >= 0) continue;
    sim.lastSpecial = true;
    return kind;
  }
  return 'normal';
}

function spawnHazards(sim: VentwaySim, plat: Platform, { diff, deep }: Ramp): void {
  const { rng, gnats, drafts, seams } = sim;
  // The draw comes last in the condition: below the score or at the limit no number is used up.
  // The same holds for drafts and seams.
  if (sim.score > GNAT.afterScore && gnats.length < GNAT.limit && rng() < 0.08 + 0.14 * diff) {
    gnats.push({
      x: rng() * W,
      y: plat.y - between(32, 96, rng),
      vx: randomSide(rng) * W * (0.22 + 0.2 * diff),
      armored: rng() < 0.12 + 0.38 * deep,
    });
  }
  if (drafts.length < DRAFT.limit && rng() < 0.05 + 0.06 * diff) {
    // Drawn first because y needs it: the draft stands on the plate's level and reaches 288 to 544
    // upwards.
    const h = between(288, 544, rng);
    drafts.push({ x: randX(rng), y: plat.y - h, w: between(72, 120, rng), h });
  }
  if (deep > 0 && seams.length < SEAM.limit && rng() < 0.03 + 0.05 * deep) {
    // `y0` is the upper end, and the seam rises 352 to 832 from the plate.
    seams.push({ y0: plat.y - between(352, 832, rng), y1: plat.y });
  }
  if (rng() < SCRAP.chance) spawnScrapArc(sim, plat);
}

function spawnScrapArc({ rng, scraps }: VentwaySim, plat: Platform): void {
  // Gives 3, 4 or 5 scraps.
  const count = Math.floor(between(3, 6, rng));
  const side = randomSide(rng);
  for (let k = 1; k <= count; k++) {
    // Leaves out both ends of the arc: three scraps stand at 0.25, 0.5 and 0.75, the middle one
    // highest.
    const along = k / (count + 1);
    scraps.push({
      x: wrapX(plat.x + side * SCRAP.arcW * along),
      y: plat.y - SCRAP.lift - SCRAP.arcH * Math.sin(Math.PI * along),
      taken: false,
    });
  }
}

export function cull(sim: VentwaySim): void {
  const bottom = sim.camY + H;
  retain(sim.plats, ({ y }) => y < bottom + 2 * PLATE.h);
  retain(sim.gnats, ({ y }) => y < bottom + 2 * GNAT.radius);
  retain(sim.scraps, ({ y, taken }) => !taken && y < bottom + 2 * SCRAP.radius);
  // `y` is the upper end of a draft, as `y0` is of a seam, so both stay until the whole of them is
  // below the window.
  retain(sim.drafts, ({ y }) => y < bottom);
  retain(sim.seams, ({ y0 }) => y0 < bottom);
}
