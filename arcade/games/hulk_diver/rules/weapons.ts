/*
 * Fires the beam, and drops bombs and sets them off. `fire` and `dropBomb` start a cooldown but do
 * not test it, so the caller must. A bomb waits in the run's list until `stepBombs` has used up
 * its fuse.
 */
import { retain } from '../../../frame/lists';
import { distance, type Point } from '../../../frame/maths';
import { BEAM, BOMB } from '../tables/tuning';
import { blast } from './damage';
import type { Bomb } from './entities';
import { addShot } from './shots';
import type { HulkRun } from './state';

export function fire(run: HulkRun, aim: Point): void {
  const { diver } = run;
  const { x, y } = diver.shoulder;
  diver.beamCd = BEAM.cooldown;
  diver.muzzle = BEAM.flash;
  addShot(
    run,
    { x: x + BEAM.barrel * aim.x, y: y + BEAM.barrel * aim.y },
    { vx: BEAM.speed * aim.x, vy: BEAM.speed * aim.y, life: BEAM.life, col: BEAM.color, enemy: false },
  );
  run.events.push({ kind: 'beam' });
}

export function dropBomb(run: HulkRun): void {
  run.diver.bombCd = BOMB.cooldown;
  // The spread copies the position, so the bomb stays where it was dropped.
  run.bombs.push({ ...run.diver.center, t: BOMB.fuse });
  run.events.push({ kind: 'bombDropped' });
}

export function stepBombs(run: HulkRun, dt: number): void {
  for (const bomb of run.bombs) {
    bomb.t -= dt;
    if (bomb.t <= 0) explode(run, bomb);
  }
  // Removal waits until the loop is done, so that no bomb is skipped.
  retain(run.bombs, (bomb) => bomb.t > 0);
}

/** The diver's own blast lifts him instead of hurting him. */
function explode(run: HulkRun, bomb: Bomb): void {
  const { diver } = run;
  blast(run, bomb, BOMB.radius, BOMB.damage, BOMB.color, { bomb: true });
  if (distance(bomb, diver.center) > BOMB.radius) return;
  // Up is negative: a fall at 10 becomes -9, but a rise at -18 is kept.
  diver.vy = Math.min(diver.vy, -BOMB.lift);
  diver.onGround = false;
}
