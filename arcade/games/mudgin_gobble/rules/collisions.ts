import { MUDGIN_TUNING, PHASE_TIMES } from '../tables/tuning';
import { positionOf, tileOf } from './mover';
import type { GobbleState } from './state';
import type { Glut } from './types';

export function checkCollisions(state: GobbleState): void {
  const mudgin = positionOf(state.pl);
  for (const glut of state.gluts) {
    if (glut.state !== 'active' && glut.state !== 'exit') continue;
    const { x, y } = positionOf(glut);
    if (state.board.dist2(x, y, mudgin.x, mudgin.y) >= MUDGIN_TUNING.collideR2) continue;
    if (!glut.fright) {
      squash(state);
      return;
    }
    gobble(state, glut);
  }
}

function squash(state: GobbleState): void {
  state.setPhase('dying', PHASE_TIMES.dying, 'SQUASHED!');
  state.events.push({ kind: 'squashed', at: tileOf(state.pl) });
}

function gobble(state: GobbleState, glut: Glut): void {
  const doublings = Math.min(state.chain++, MUDGIN_TUNING.gobbleChainCap);
  const points = MUDGIN_TUNING.gobbleBase * 2 ** doublings;
  state.addScore(points);
  state.events.push({ kind: 'gobble', at: tileOf(glut), points, doublings });
  glut.state = 'reel';
  glut.fright = false;
  glut.moving = true;
  glut.alertT = 0;
  state.freezeT = MUDGIN_TUNING.gobbleFreeze;
  if (state.capTargets > 0 && state.chain >= state.capTargets) cleanSweep(state);
}

/** Every Glut that the last sporecap frightened has been gobbled. */
function cleanSweep(state: GobbleState): void {
  const points = MUDGIN_TUNING.sweepBonus;
  state.capTargets = 0;
  state.addScore(points);
  state.freezeT = 2 * MUDGIN_TUNING.gobbleFreeze;
  state.events.push({ kind: 'sweep', at: tileOf(state.pl), points });
}
