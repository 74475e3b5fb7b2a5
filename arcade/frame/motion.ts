import { matchesMedia } from '../../ui/kit/device';

let scale: number | undefined;

/** How strong shakes and jolts are: 0.3 for players who ask for less motion. Read once. */
export function motionScale(): number {
  scale ??= matchesMedia('(prefers-reduced-motion: reduce)') ? 0.3 : 1;
  return scale;
}
