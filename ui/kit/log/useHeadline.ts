import { type RefObject, useLayoutEffect, useState } from 'react';

/** Far enough back for the end of a long fight, and quickly looked through. */
const LAST_LINES = 80;
/** Blocks that only add to what stands above them. */
const ADDITIONS = ['\n─', '\n🏆 Achievement'];
/** What these say is seen on the screen above the log. */
const BEGINNINGS = ['\n⚡', '\n⚔'];

const beginsWith = (line: string, starts: readonly string[]) =>
  starts.some((start) => line.startsWith(start));

/** The place of the line that says what the last lines are about, or -1. */
export function headlinePlace(lines: readonly string[]): number {
  const first = Math.max(0, lines.length - LAST_LINES);
  const place = lines
    .slice(first)
    .findLastIndex((line) => line.startsWith('\n') && !beginsWith(line, ADDITIONS));
  return place < 0 || beginsWith(lines[first + place] ?? '', BEGINNINGS) ? -1 : first + place;
}

/** The headline of the last lines, when a folded log has no room left for it. */
export function useHeadline(
  box: RefObject<HTMLElement | null>,
  lines: readonly string[],
  base: number,
  folded: boolean,
): string | undefined {
  const place = folded ? headlinePlace(lines) : -1;
  const [hidden, setHidden] = useState(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: every new line moves the headline
  useLayoutEffect(() => {
    const log = box.current;
    const order = String(base + place);
    const line = place < 0 ? undefined : [...(log?.children ?? [])].find((child) => orderOf(child) === order);
    setHidden(Boolean(log && line && line.getBoundingClientRect().top < log.getBoundingClientRect().top - 1));
  }, [box, lines, base, place]);
  return hidden ? lines[place]?.trim() : undefined;
}

const orderOf = (line: Element) => (line instanceof HTMLElement ? line.style.order : '');
