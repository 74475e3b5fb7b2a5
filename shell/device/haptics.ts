import { type HapticKind, triggerHaptic } from '../../ui/kit/device';

/** The log lines that trigger haptics, the most important first. */
const NOTABLE: readonly (readonly [RegExp, HapticKind])[] = [
  [/\bwiped\b/i, 'error'],
  [/reached level|leveled|level ?up/i, 'success'],
  [/\bvictory\b/i, 'success'],
  [/\bcrit/i, 'light'],
];

/** At most one haptic for all the lines of one response. */
export function hapticOf(lines: readonly string[]): HapticKind | null {
  const text = lines.join('\n');
  return NOTABLE.find(([pattern]) => pattern.test(text))?.[1] ?? null;
}

export function hapticsForLog(lines: readonly string[]): void {
  const kind = hapticOf(lines);
  if (kind) triggerHaptic(kind);
}
