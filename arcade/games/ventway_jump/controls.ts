import { clamp } from '../../frame/maths';
import type { Finger } from '../../frame/touch/fingers';

/** The finger that came down last steers to its half of the screen, and adds to the keys. */
export function steering(
  keys: number,
  fingers: readonly Pick<Finger, 'startX'>[],
  screenWidth: number,
): number {
  const finger = fingers.at(-1);
  if (!finger) return keys;
  return clamp(keys + (finger.startX < screenWidth / 2 ? -1 : 1), -1, 1);
}
