import { INVADER_DEMONS } from '../tables/kinds';
import { type InvaderDemon, isAlive, NO_CORPSE } from './pieces';
import type { InvadersState } from './state';

const REVIVALS_PER_WAVE = 6;
/** To a possessor, a row is half as far as a column. */
const ROW_DISTANCE = 0.5;

export function stepPossessors(state: InvadersState, dt: number): void {
  for (const demon of state.demons) {
    const { reviveSec } = INVADER_DEMONS[demon.kind];
    if (reviveSec === undefined || !isAlive(demon)) continue;
    if (state.reviveCount >= REVIVALS_PER_WAVE) {
      // It lets go, so that no tether points at a corpse that will never rise.
      demon.dragging = NO_CORPSE;
    } else if (demon.dragging === NO_CORPSE) {
      demon.dragging = pickCorpse(state.demons, demon);
      if (demon.dragging !== NO_CORPSE) demon.dragT = reviveSec;
    } else {
      drag(state, demon, dt);
    }
  }
}

/** The nearest corpse that nobody is raising. Possessors themselves never rise again. */
function pickCorpse(demons: readonly InvaderDemon[], possessor: InvaderDemon): number {
  let nearest = NO_CORPSE;
  let least = Number.POSITIVE_INFINITY;
  demons.forEach((demon, index) => {
    if (isAlive(demon) || INVADER_DEMONS[demon.kind].reviveSec !== undefined) return;
    const distance = Math.abs(demon.col - possessor.col) + ROW_DISTANCE * Math.abs(demon.row - possessor.row);
    if (distance >= least || demons.some(({ dragging }) => dragging === index)) return;
    nearest = index;
    least = distance;
  });
  return nearest;
}

function drag(state: InvadersState, possessor: InvaderDemon, dt: number): void {
  possessor.dragT -= dt;
  if (possessor.dragT > 0) return;
  const corpse = state.demons[possessor.dragging];
  possessor.dragging = NO_CORPSE;
  if (!corpse) return;
  const { hp, color } = INVADER_DEMONS[corpse.kind];
  corpse.hp = hp + state.mutHp;
  state.aliveCount++;
  state.reviveCount++;
  state.fx.push({ t: 'ring', ...state.demonCentre(corpse), color });
  state.cue('revive', state.pan(state.demonPos(corpse).x));
}
