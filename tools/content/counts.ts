/** How often each word occurs. */
export function tally(words: Iterable<string | number>): Readonly<Record<string, number>> {
  const counts: Record<string, number> = {};
  for (const word of words) counts[word] = (counts[word] ?? 0) + 1;
  return counts;
}

/** Reports where the counts differ from the expected ones. */
export function countFaults(
  found: Iterable<string | number>,
  wanted: Readonly<Record<string, number>>,
): string[] {
  const counts = tally(found);
  return [...new Set([...Object.keys(counts), ...Object.keys(wanted)])]
    .filter((word) => (counts[word] ?? 0) !== (wanted[word] ?? 0))
    .map((word) => `${word}: ${counts[word] ?? 0} in place of ${wanted[word] ?? 0}`);
}

/** Values that occur more than once. */
export function repeated(values: readonly string[]): string[] {
  return values.filter((value, i) => values.indexOf(value) !== i).map((value) => `${value} stands twice`);
}

/** Texts shorter or longer than their place allows. */
export function lengthFault(text: string, least: number, most: number): string | false {
  return (text.length < least || text.length > most) && `${text.length} characters of text`;
}
