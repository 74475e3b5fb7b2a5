import { useCallback, useLayoutEffect, useRef, useState } from 'react';
import { measureAgain } from './LogLines';

/** A scroll counts as the reader's own for this long after a wheel turn or a touch … */
const SCROLL_INTENT_MS = 1500;
/** … and after a press on the scroll bar, which may be held. */
const SCROLL_BAR_INTENT_MS = 10_000;
/** Pixels from the bottom. */
const FREEZE_DISTANCE = 12;
const RESUME_DISTANCE = 2;

/** The log as it was when the reader scrolled back. */
interface LogFreeze {
  readonly lines: readonly string[];
  readonly dropped: number;
  /** Pages of older lines that were revealed since. */
  readonly extra: number;
}

/** Follows the newest line, and stops when the reader scrolls back. */
export function useReading(messages: readonly string[], firstLineNo: number, folded: boolean) {
  const box = useRef<HTMLDivElement>(null);
  const [freeze, setFreeze] = useState<LogFreeze>();
  const [wasFolded, setWasFolded] = useState(folded);
  /** Until when a scroll is taken for the reader's own. */
  const intentUntil = useRef(0);
  /** The scroll position before lines were inserted above. */
  const anchor = useRef<{ top: number; height: number }>(undefined);
  /** The log's height when it last scrolled to the bottom. */
  const followed = useRef(0);
  const width = useRef(0);

  const arrived = freeze ? firstLineNo + messages.length - (freeze.dropped + freeze.lines.length) : 0;
  // Another game has begun: what was being read is gone.
  if (arrived < 0) setFreeze(undefined);
  // Collapsing the log ends the reading.
  if (folded !== wasFolded) {
    setWasFolded(folded);
    if (folded) setFreeze(undefined);
  }

  const toBottom = useCallback(() => {
    if (!box.current) return;
    followed.current = box.current.scrollHeight;
    box.current.scrollTop = followed.current;
  }, []);

  // biome-ignore lint/correctness/useExhaustiveDependencies: every change of the lines moves the bottom
  useLayoutEffect(() => {
    if (freeze) return;
    // In the next frame, when the browser has to compute the layout anyway.
    const frame = requestAnimationFrame(toBottom);
    return () => cancelAnimationFrame(frame);
  }, [messages, freeze, toBottom]);

  const following = !freeze;
  useLayoutEffect(() => {
    const log = box.current;
    if (!log) return;
    const observer = new ResizeObserver(() => {
      // A log that is not shown has no width.
      if (log.clientWidth !== width.current && log.clientWidth > 0) {
        width.current = log.clientWidth;
        measureAgain(log);
      }
      if (following) toBottom();
    });
    observer.observe(log);
    return () => observer.disconnect();
  }, [following, toBottom]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: only a new freeze or page puts lines above
  useLayoutEffect(() => {
    if (box.current && anchor.current) {
      box.current.scrollTop = anchor.current.top + box.current.scrollHeight - anchor.current.height;
    }
    anchor.current = undefined;
  }, [freeze]);

  const keepPlace = () => {
    if (box.current) anchor.current = { top: box.current.scrollTop, height: box.current.scrollHeight };
  };
  const expectScroll = (ms: number) => {
    intentUntil.current = Math.max(intentUntil.current, performance.now() + ms);
  };
  const readerMoves = () => expectScroll(SCROLL_INTENT_MS);

  return {
    box,
    freeze,
    arrived,
    showOlder: () => {
      keepPlace();
      setFreeze((frozen) => frozen && { ...frozen, extra: frozen.extra + 1 });
    },
    resume: () => setFreeze(undefined),
    handlers: {
      onWheel: readerMoves,
      onTouchStart: readerMoves,
      onTouchMove: readerMoves,
      onPointerDown: ({ target, currentTarget }: { target: EventTarget; currentTarget: EventTarget }) => {
        if (target === currentTarget) expectScroll(SCROLL_BAR_INTENT_MS);
      },
      onScroll: () => {
        const distance = distanceFromBottom(box.current);
        // New lines that the log has not scrolled to yet do not count as the reader scrolling.
        const unseen = Math.max(0, (box.current?.scrollHeight ?? 0) - followed.current);
        if (!freeze && distance - unseen > FREEZE_DISTANCE && intentUntil.current > performance.now()) {
          keepPlace();
          setFreeze({ lines: messages, dropped: firstLineNo, extra: 0 });
        } else if (freeze && distance < RESUME_DISTANCE && arrived === 0) {
          setFreeze(undefined);
        }
      },
    },
  };
}

function distanceFromBottom(log: HTMLElement | null): number {
  return log ? log.scrollHeight - log.scrollTop - log.clientHeight : 0;
}
