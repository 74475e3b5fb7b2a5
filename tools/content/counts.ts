export type Counts = Readonly<Record<string, number>>;

/** How often each value occurs. */
export function tally(values: Iterable<string | number>): Counts {
  const counts: Record<string, number> = {};
  for (const value of values) counts[value] = (counts[value] ?? 0) + 1;
  return counts;
}

/** The keys whose counts differ; a missing key counts as 0. */
export function differingCounts(found: Counts, expected: Counts) {
  return Object.keys({ ...found, ...expected })
    .map((key) => ({ key, found: found[key] ?? 0, expected: expected[key] ?? 0 }))
    .filter((count) => count.found !== count.expected);
}

/** Reports the values that occur more or less often than a rule requires. Plain tallies go in `inventory.ts`. */
export function countFaults(values: Iterable<string | number>, wanted: Counts): string[] {
  return differingCounts(tally(values), wanted).map(
    ({ key, found, expected }) => `${key}: ${found} instead of ${expected}`,
  );
}

/** Values that occur more than once. */
export function repeated(values: readonly string[]): string[] {
  return values.filter((value, i) => values.indexOf(value) !== i).map((value) => `${value} occurs twice`);
}

/** Texts shorter or longer than their place allows. */
export function lengthFault(text: string, least: number, most: number): string | false {
  return (
    (text.length < least || text.length > most) && `${text.length} characters instead of ${least} to ${most}`
  );
}
