/** How the engine prints what is told or said, one paragraph to a line. */
const PARAGRAPH = '  "';

/** The newest lines from the start of a story on: its title and all that follows. Empty when they tell none. */
export function storyOf(lines: readonly string[], newest: number): readonly string[] {
  const last = lines.slice(lines.length - newest);
  const first = last.findIndex((line) => line.startsWith(PARAGRAPH));
  if (first < 0) return [];
  return last.slice(last[first - 1]?.startsWith('\n') ? first - 1 : first);
}
