import { at } from '../../../frame/lists';
import { wrap } from '../../../frame/maths';

/** The member at an index that may run past either end of a list that closes on itself. */
export function cyclic<T extends NonNullable<unknown>>(list: readonly T[], index: number): T {
  return at(list, index >= 0 && index < list.length ? index : wrap(index, list.length));
}
