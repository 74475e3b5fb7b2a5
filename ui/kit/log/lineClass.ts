const begins =
  (...words: string[]) =>
  (line: string) =>
    words.some((word) => line.startsWith(word));
const holds =
  (...words: string[]) =>
  (line: string) =>
    words.some((word) => line.includes(word));

/** The first match wins. Matching is case-sensitive. */
const LINE_CLASSES = [
  { test: begins('─'), name: 'log-divider' },
  { test: begins('HOME', 'Welcome'), name: 'log-header' },
  { test: begins('ERROR', '✗'), name: 'log-error' },
  { test: begins('✓'), name: 'log-success' },
  { test: holds('saved', 'Saved'), name: 'log-success' },
  { test: holds('VICTORY', 'joined the party'), name: 'log-victory' },
  { test: holds('DEFEAT', 'WIPE', 'DEAD', '💀'), name: 'log-defeat' },
  { test: begins('XP gained', 'Currency', 'Loot'), name: 'log-reward' },
  { test: holds('Level UP'), name: 'log-reward' },
  { test: holds('damage', 'hit', 'miss', 'crit'), name: 'log-combat' },
  { test: holds('🐾', '🏪', '⚡', '🤝'), name: 'log-event' },
] as const;

export type LogLineClass = (typeof LINE_CLASSES)[number]['name'] | 'log-empty' | 'log-default';

/** The style of a line, derived from its wording. */
export function logLineClass(line: string | null | undefined): LogLineClass {
  if (!line) return 'log-empty';
  const words = line.trim();
  return LINE_CLASSES.find(({ test }) => test(words))?.name ?? 'log-default';
}
