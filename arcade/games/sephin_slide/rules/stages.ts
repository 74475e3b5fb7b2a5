/*
 * Carries a run through its seas: starting one, putting the body back, taking gems and leaving by
 * the plunge. Each frame `collectGems` comes before `tryPlunge`, so a gem taken at the goal still
 * counts. A successful plunge pays out in `clearStage`, which goes on to `startStage` and from
 * there to `respawn`.
 */
import { at } from '../../../frame/lists';
import { SEAS } from '../tables/seas';
import { GEM, LIVES, POINTS, STRESS } from '../tables/tuning';
import { snapCamera } from './camera';
import { compileSea } from './level';
import type { SlideRun } from './state';

const Y_WITHOUT_GROUND = 0.5;
/** Gems are taken by a point this many body radii above the feet. */
const GEM_PROBE = 1.05;

export function startStage(run: SlideRun, idx: number, lap: number): void {
  run.stageIdx = idx;
  run.lap = lap;
  // `diff` is worked out from `lap`, so the depth must be set before compiling.
  run.lvl = compileSea(at(SEAS, idx), run.diff);
  run.deathsThisStage = 0;
  run.gateOpen = false;
  run.dead = false;
  run.moved = false;
  run.wake.length = 0;
  respawn(run, true);
}

/** At the start of a fresh level, or at the checkpoint with the gems kept. Floes are whole again. */
export function respawn(run: SlideRun, fresh: boolean): void {
  if (fresh) run.checkX = run.lvl.spawnX;
  for (const seg of run.lvl.segs) {
    seg.broken = false;
    seg.crack = 0;
  }
  run.x = run.checkX;
  run.y = run.groundAt(run.x)?.y ?? Y_WITHOUT_GROUND;
  run.vx = 0;
  run.vy = 0;
  run.onGround = true;
  run.sliding = false;
  run.diving = false;
  run.tilt = 0;
  run.over = 0;
  run.coyote = 0;
  run.jumpBuf = 0;
  // Below 0, so this much time passes before the stand penalty starts to fill.
  run.stress = -(fresh ? STRESS.startGrace : STRESS.respawnGrace);
  run.invuln = fresh ? 0 : LIVES.invulnerable;
  snapCamera(run);
}

export function collectGems(run: SlideRun): void {
  const { bodyR, lvl } = run;
  for (const gem of lvl.gems) {
    const reach = bodyR + (gem.big ? GEM.bigRadius : GEM.radius);
    if (gem.got || Math.hypot(gem.x - run.x, gem.y - run.y + GEM_PROBE * bodyR) >= reach) continue;
    // Pays at the streak before this gem raises it: the first gem counts once, the second twice.
    const points = POINTS.gem * run.lap * run.streak * (gem.big ? POINTS.bigGemFactor : 1);
    gem.got = true;
    run.score += points;
    run.streak = Math.min(GEM.maxStreak, run.streak + 1);
    run.events.push({ kind: 'gem', big: gem.big, points, streak: run.streak });
  }
  if (run.gateOpen || run.gemsGot < lvl.need) return;
  run.gateOpen = true;
  run.showBanner('the way down opens', 1);
  run.events.push({ kind: 'gateOpen' });
}

/** Returns whether the Sephin took the plunge. */
export function tryPlunge(run: SlideRun): boolean {
  if (run.x < run.lvl.goalX) return false;
  // Goes by the gem count, not by `gateOpen`.
  const missing = run.lvl.need - run.gemsGot;
  if (missing <= 0) clearStage(run, run.gemsGot);
  else if (run.banner === '') run.showBanner(`${missing} more gem${missing > 1 ? 's' : ''}!`, 0.8);
  return missing <= 0;
}

export function clearStage(run: SlideRun, got: number): void {
  // Read before `startStage` replaces the level; the points below likewise use the old depth.
  const { gems, need } = run.lvl;
  const perfect = got === gems.length && run.deathsThisStage === 0;
  const gainsLife = perfect && run.lives < LIVES.max;
  run.score += POINTS.sea * run.lap + POINTS.surplusGem * Math.max(0, got - need);
  if (perfect) {
    run.perfectSeas++;
    run.score += POINTS.perfect * run.lap;
  }
  if (gainsLife) run.lives++;

  const next = (run.stageIdx + 1) % SEAS.length;
  // Only the wrap from the last sea to the first adds a depth: (4 + 1) % 5 = 0.
  startStage(run, next, next === 0 ? run.lap + 1 : run.lap);
  const praise = gainsLife ? 'perfect sea!  +♥' : 'perfect sea!';
  // `run.lap` is already the new depth here, so finishing depth 1 shows "depth 2!".
  const plain = next === 0 ? `depth ${run.lap}!` : 'sea cleared!';
  run.showBanner(perfect ? praise : plain, 1.3);
  run.events.push({ kind: 'seaCleared', perfect });
}
