/*
 * Turns held controls into single menu steps. Throttle and brake choose a row, steering changes
 * its value, and a latch for each keeps a held control from repeating. The mode row switches
 * between the cup and the time trial, which also changes the list of rows.
 */
import { wrap } from '../../../frame/maths';
import { cupVenues } from '../tables/cup';
import { RACER_MACHINES } from '../tables/machines';
import { RACER_TUNING } from '../tables/tuning';
import type { RacerInput, RacerState } from './state';

export type SelectRow = 'mode' | 'venue' | 'machine';

const CUP_ROWS: readonly SelectRow[] = ['mode', 'machine'];
const TIME_TRIAL_ROWS: readonly SelectRow[] = ['mode', 'venue', 'machine'];

export function rowsOf(state: RacerState): readonly SelectRow[] {
  return state.timeTrial ? TIME_TRIAL_ROWS : CUP_ROWS;
}

export function currentRow(state: RacerState): SelectRow {
  // An index past the end reads as the machine, the last row of both lists.
  return rowsOf(state)[state.selectRow] ?? 'machine';
}

/** Throttle moves up and brake moves down, once per press. */
export function stepSelectRow(state: RacerState, { throttle, brake }: RacerInput): void {
  const count = rowsOf(state).length;
  const held = throttle || brake;
  state.selectRow = Math.min(state.selectRow, count - 1);
  if (held && !state.rowLatch) {
    // With three rows, brake on row 2 wraps to 0 and throttle on row 0 wraps to 2. Brake wins when
    // both are held.
    state.selectRow = wrap(state.selectRow + (brake ? 1 : -1), count);
    state.emit({ kind: 'menu_move' });
  }
  state.rowLatch = held;
}

/** Steering changes the value of the current row, and must return to the centre before the next change. */
export function stepSelectValue(state: RacerState, steer: number): void {
  const { press, release } = RACER_TUNING.select;
  // The latch opens below one threshold and a change needs more than the other, so a stick
  // wavering around a single value does not flicker.
  if (Math.abs(steer) < release) state.selectLatch = false;
  if (state.selectLatch || Math.abs(steer) <= press) return;
  const row = currentRow(state);
  if (row === 'mode') state.timeTrial = !state.timeTrial;
  else if (row === 'venue') state.selectVenue = wrap(state.selectVenue + Math.sign(steer), cupVenues.length);
  else state.selectIdx = wrap(state.selectIdx + Math.sign(steer), RACER_MACHINES.length);
  state.selectLatch = true;
  state.emit({ kind: 'menu_move' });
}
