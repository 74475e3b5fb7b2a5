import { lerp } from '../../../frame/maths';
import { BAND_HEIGHT, isDarkBand } from '../tables';

/** The part of a band, at either end, over which the light changes. */
const FADE = 0.1;

/**
 * From 0 to 1, by the drone's height above the start. The light changes evenly across a band line, where it
 * is at half.
 */
export function darkness(height: number): number {
  const bands = height / BAND_HEIGHT;
  const line = Math.round(bands);
  const [below, above] = [Number(isDarkBand(line - 1)), Number(isDarkBand(line))];
  if (Math.abs(bands - line) >= FADE) return bands < line ? below : above;
  return lerp(below, above, (bands - line + FADE) / (2 * FADE));
}
