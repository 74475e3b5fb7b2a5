import { type RefObject, useLayoutEffect, useState } from 'react';

/** Far enough back for the end of a long fight, and quickly looked through. */
const LAST_LINES = 80;
/** Blocks that only add to what stands above them. */
const ADDITIONS = ['\n─', '\n🏆 Achievement'];
/** Closes what a block has told; lines behind it are about something else. */
const END = '   ✓ Auto-saved.';
/** What these say is seen on the screen above the log. */
const BEGINNINGS = ['\n⚡', '\n⚔'];

const beginsWith = (line: string, starts: readonly string[]) =>
  starts.some((start) => line.startsWith(start));

/** The place of the line that says what the last lines are about, or -1. */
export function headlinePlace(lines: readonly string[]): number {
  const last = lines.slice(-LAST_LINES);
  const place = last.findLastIndex((line) => line.startsWith('\n') && !beginsWith(line, ADDITIONS));
  const end = last.indexOf(END, place);
  const over = end >= 0 && end < last.length - 1;
  return place < 0 || over || beginsWith(last[place] ?? '', BEGINNINGS)
    ? -1
    : lines.length - last.length + place;
}

/** The headline of the last lines, when a folded log has no room left for it. */
export function useHeadline(
  box: RefObject<HTMLElement | null>,
  lines: readonly string[],
  folded: boolean,
): string | undefined {
  const place = folded ? headlinePlace(lines) : -1;
  const [hidden, setHidden] = useState(false);
  useLayoutEffect(() => {
    const log = place < 0 ? null : box.current;
    const line = [...(log?.querySelectorAll('.log-line') ?? [])].at(place - lines.length);
    setHidden(Boolean(log && line && heightFrom(line, log) > log.clientHeight + 1));
  }, [box, lines, place]);
  return hidden ? lines[place]?.trim() : undefined;
}

/** From the top of a line to the end of the log, which is about to be scrolled there. */
const heightFrom = (line: Element, log: Element) =>
  log.scrollHeight - log.scrollTop - (line.getBoundingClientRect().top - log.getBoundingClientRect().top);
