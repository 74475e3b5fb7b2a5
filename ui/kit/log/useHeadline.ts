import { type RefObject, useLayoutEffect, useState } from 'react';

/** Blocks that only continue the one above them. */
const ADDITIONS = ['\n─', '\n🏆 Achievement'];
/** The screen above the log already shows what these say. */
const BEGINNINGS = ['\n⚡', '\n⚔'];
/** Losses on a battlefield: the player may be far away, and has ordered something else. */
const LOSS = '   ☠';

const beginsWith = (line: string, starts: readonly string[]) =>
  starts.some((start) => line.startsWith(start));

export const tellsLoss = (line: string): boolean => line.startsWith(LOSS);

/** The index of the headline of the newest lines, or -1. */
export function headlinePlace(lines: readonly string[], newest: number): number {
  const last = lines.slice(lines.length - newest);
  const loss = last.findLastIndex(tellsLoss);
  if (loss >= 0) return lines.length - newest + loss;
  const block = last.findLastIndex((line) => line.startsWith('\n') && !beginsWith(line, ADDITIONS));
  const place = Math.max(0, block);
  const headline = last[place];
  const tells = block < 0 ? !headline?.startsWith('\n') : !beginsWith(headline ?? '', BEGINNINGS);
  return headline !== undefined && tells ? lines.length - newest + place : -1;
}

/** The headline of the newest lines, when it no longer fits in the collapsed log. */
export function useHeadline(
  box: RefObject<HTMLElement | null>,
  lines: readonly string[],
  newest: number,
  folded: boolean,
): string | undefined {
  const place = folded ? headlinePlace(lines, newest) : -1;
  const [hidden, setHidden] = useState(-1);
  useLayoutEffect(() => {
    const log = box.current;
    if (place < 0 || !log) return;
    // It reports the present size at once, and again when the phone is turned or a pane takes the height.
    const observer = new ResizeObserver(() => {
      const line = [...log.querySelectorAll('.log-line')].at(place - lines.length);
      setHidden(line && heightFrom(line, log) > log.clientHeight + 1 ? place : -1);
    });
    observer.observe(log);
    return () => observer.disconnect();
  }, [box, lines, place]);
  return place >= 0 && hidden === place ? lines[place]?.trim() : undefined;
}

/** From the top of a line to the end of the log, which is about to be scrolled there. */
const heightFrom = (line: Element, log: Element) =>
  log.scrollHeight - log.scrollTop - (line.getBoundingClientRect().top - log.getBoundingClientRect().top);
