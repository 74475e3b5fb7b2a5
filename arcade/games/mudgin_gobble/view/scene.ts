import type { GobbleState } from '../rules/state';
import type { MazeLayout } from './layout';
import type { MazePen } from './sprites';

/** What the parts of the view draw from, and with. */
export interface MazeScene {
  readonly state: GobbleState;
  readonly geometry: MazeLayout;
  readonly pen: MazePen;
  /** Seconds since the run began. */
  readonly clock: number;
}

/** True in the pale half of the blinking with which a fright ends. */
export function frightBlinks({ state, clock }: MazeScene): boolean {
  return state.frightEnding && Math.sin(12 * clock) > 0;
}
