import type { ArcadeInput } from '../../frame/input';
import { axisOrKeys } from '../../frame/touch/steering';
import type { RacerInput } from './rules/state';

export const STEER_AXIS = 'steer';

/** Tilt steering presses the arrow keys too, and a lean of the phone must not dismiss a card. */
function countsAsAnyKey(key: string, input: ArcadeInput): boolean {
  if (key === 'arrowleft' || key === 'arrowright') return input.axis(STEER_AXIS) === null;
  return key !== 'm';
}

/** Reads the keys and the steering axis for one step, into one record that it reuses. */
export class RacerControls {
  private readonly current = { steer: 0, throttle: false, brake: false, boost: false, anyKey: false };

  read(input: ArcadeInput, pressed: ReadonlySet<string>): RacerInput {
    const { current } = this;
    current.steer = axisOrKeys(input, STEER_AXIS, 'arrowleft', 'arrowright');
    current.throttle = input.isHeld('arrowup');
    current.brake = input.isHeld('arrowdown');
    current.boost = pressed.has('space');
    current.anyKey = false;
    for (const key of pressed) current.anyKey ||= countsAsAnyKey(key, input);
    return current;
  }
}
