import { GHOST_RATE } from '../tables/tuning';
import type { RacerState } from './state';

/** Ten minutes of lap. */
const MAX_SAMPLES = GHOST_RATE * 600;
/** Keeps the gap finite for a car that has stopped. */
const MIN_GAP_SPEED = 20;

/** Records the current lap, and measures it against the best one. */
export function stepGhost(state: RacerState): void {
  const { car, ghost, ghostRec } = state;
  const s = state.progress - (state.lap - 1) * state.trackLen;
  const slot = Math.floor((state.raceT - state.lapStartT) * GHOST_RATE);
  while (ghostRec.length <= slot && ghostRec.length < MAX_SAMPLES) {
    ghostRec.push({ x: car.x, y: car.y, heading: car.heading, s });
  }
  state.ghostAt = state.hasGhost ? Math.min(slot, ghost.length - 1) : 0;
  state.ghostDelta = ((ghost[state.ghostAt]?.s ?? s) - s) / Math.max(MIN_GAP_SPEED, car.speed);
}
