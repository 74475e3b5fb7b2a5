import { type HapticKind, triggerHaptic } from '../../ui/kit/device';

/** What the phone answers to, the gravest first. */
const NOTABLE: readonly (readonly [RegExp, HapticKind])[] = [
  [/\bwiped\b/i, 'error'],
  [/reached level|leveled|level ?up/i, 'success'],
  [/\bvictory\b/i, 'success'],
  [/\bcrit/i, 'light'],
];

/** One answer of the phone at most, for all the lines that came together. */
export function hapticOf(lines: readonly string[]): HapticKind | null {
  const text = lines.join('\n');
  return NOTABLE.find(([pattern]) => pattern.test(text))?.[1] ?? null;
}

export function hapticsForLog(lines: readonly string[]): void {
  const kind = hapticOf(lines);
  if (kind) triggerHaptic(kind);
}
