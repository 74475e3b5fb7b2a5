/** Numbers and dates as the player's locale writes them, for the records and the online screens. */

/** Shown in place of a value that the server left out. */
export const MISSING = '—';

const NUMBERS = new Intl.NumberFormat();
const DATES = new Intl.DateTimeFormat(undefined, { month: 'short', day: 'numeric', year: 'numeric' });

export function localeNumber(value: number | null | undefined): string {
  return typeof value === 'number' ? NUMBERS.format(value) : MISSING;
}

/** Null for a time that is missing or invalid. */
export function localeDate(time: string | null | undefined): string | null {
  const date = new Date(time ?? Number.NaN);
  return Number.isNaN(date.getTime()) ? null : DATES.format(date);
}

/** "1 player", "1,200 players". */
export function counted(count: number, noun: string): string {
  return `${localeNumber(count)} ${noun}${count === 1 ? '' : 's'}`;
}
