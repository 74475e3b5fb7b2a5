/*
 * Tests the whale against the belts and the hazards, and turns each contact into a death, points,
 * a longer or broken chain, or song. It reads positions that the world has already moved in this
 * frame, and writes the outcome to the world, to flags on the hazards and to the event queue.
 * Those flags matter because a hazard stays in the list for many frames after it has been dealt
 * with.
 */
import { clamp } from '../../../frame/maths';
import { CETA_PULSE, CETA_SCORE, CETA_TUNING, LANE_BOTTOM, LANE_HEIGHT, LANE_TOP } from '../tables';
import { advanceSector } from './course';
import type { CetaWorld } from './sim';
import type { Drifter, Mote, Pillar } from './types';

const MOTE_REACH = LANE_HEIGHT * 0.03;
/** A rock gives its warning within this many of its radii. */
const WARNING_RADII = 4;

export function collide(world: CetaWorld): void {
  // With a radius of 0.03 the whale's centre may go no higher than 0.085, so a whale at 0.06 is
  // put back there before it dies.
  const inLane = clamp(world.y, LANE_TOP + world.r, LANE_BOTTOM - world.r);
  if (inLane !== world.y) {
    world.y = inLane;
    world.die('belt');
  }
  for (const hazard of world.hazards) {
    // The first death ends the checks, so a later hazard can't score or fill the song in the same
    // frame.
    if (world.dead) return;
    if (hazard.type === 'pillar') hitPillar(world, hazard);
    else if (hazard.type === 'drifter') hitDrifter(world, hazard);
    else hitMote(world, hazard);
  }
}

/** The whale meets a pillar as its bounding square. */
function hitPillar(world: CetaWorld, pillar: Pillar): void {
  const { playerX, y, r } = world;
  if (pillar.x > playerX + r) return;
  if (pillar.x + world.pillarW < playerX - r) {
    if (!pillar.scored) pass(world, pillar);
    return;
  }
  const clearance = Math.min(y - r - pillar.gapY, pillar.gapY + pillar.gapH - (y + r));
  if (clearance < 0) world.die('pillar');
  else pillar.minClear = Math.min(pillar.minClear, clearance);
}

/**
 * With a gap of 0.3 the skim limit is 0.048: a clearance of 0.045 makes the chain 1 and pays 2,
 * while 0.05 resets it and pays 1.
 */
function pass(world: CetaWorld, pillar: Pillar): void {
  pillar.scored = true;
  world.pillars++;
  const skim = pillar.minClear < CETA_TUNING.skimFrac * pillar.gapH;
  world.chain = skim ? Math.min(CETA_SCORE.chainCap, world.chain + 1) : 0;
  const gain = CETA_SCORE.pillar + CETA_SCORE.skimBonus * world.chain;
  world.score += gain;
  world.events.push({ kind: 'pillar', x: pillar.x, y: world.y, skim, chain: world.chain, gain });
  advanceSector(world);
}

/** From the whale's skin to a point. */
function distanceTo(world: CetaWorld, { x, y }: Drifter | Mote): number {
  return Math.hypot(x - world.playerX, y - world.y) - world.r;
}

function hitDrifter(world: CetaWorld, rock: Drifter): void {
  const distance = distanceTo(world, rock);
  if (distance < rock.r) {
    world.die('drifter');
  } else if (!rock.warned && distance < WARNING_RADII * rock.r) {
    rock.warned = true;
    world.events.push({ kind: 'drifter_near', x: rock.x, y: rock.y });
  }
}

function hitMote(world: CetaWorld, mote: Mote): void {
  if (mote.taken || distanceTo(world, mote) >= MOTE_REACH) return;
  mote.taken = true;
  // Read before the meter rises, so the mote that fills it pays no point; only later ones do.
  const overflow = world.song >= 1;
  if (overflow) {
    world.score += CETA_SCORE.moteOverflow;
  } else {
    world.song = Math.min(1, world.song + CETA_PULSE.perMote);
    if (world.song >= 1) world.events.push({ kind: 'song_full' });
  }
  world.events.push({ kind: 'mote', x: mote.x, y: mote.y, overflow });
}
