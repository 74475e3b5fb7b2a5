/** The day's number, year, month and day in a row: the seed of the daily feed. */
export function utcDaySeed(now = new Date()): number {
  return now.getUTCFullYear() * 10000 + (now.getUTCMonth() + 1) * 100 + now.getUTCDate();
}

/** Month and day, "08-03". */
export function utcDayLabel(now = new Date()): string {
  return now.toISOString().slice(5, 10);
}
