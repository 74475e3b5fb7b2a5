import { memo, type ReactNode, useLayoutEffect, useRef } from 'react';
import { LogLine, type LogLineProps } from './LogLine';

export interface LogLinesProps extends Pick<LogLineProps, 'tokenize' | 'onTip'> {
  readonly lines: readonly string[];
  /** The number of the first line. */
  readonly base: number;
  /** From here on the lines share the ring. */
  readonly ringStart: number;
  /** How many lines at the start are not shown. */
  readonly hidden: number;
  readonly pageSize: number;
}

/**
 * The last lines share a ring of elements, in which a new line takes the place of the one that leaves;
 * older ones come in pages. A tip or a counter that changes beside the lines does not touch them.
 */
export const LogLines = memo(function LogLines(props: LogLinesProps) {
  const { lines, base, ringStart, hidden, pageSize, tokenize, onTip } = props;
  const ringSize = lines.length - ringStart;
  const draw = (from: number, end: number, keyOf: (order: number) => number) =>
    lines.slice(from, end).map((line, place) => {
      const order = base + from + place;
      return <LogLine key={keyOf(order)} line={line} order={order} tokenize={tokenize} onTip={onTip} />;
    });

  const pages: ReactNode[] = [];
  for (let end = ringStart; end > hidden; end -= pageSize) {
    const from = Math.max(hidden, end - pageSize);
    pages.unshift(
      <LogPage key={`page-${base + end}`} order={base + from}>
        {draw(from, end, (order) => order)}
      </LogPage>,
    );
  }
  return (
    <>
      {pages}
      {draw(ringStart, lines.length, (order) => order % ringSize)}
    </>
  );
});

/** Lines that cost nothing while they are out of sight; their height, once measured, holds their place. */
function LogPage({ order, children }: { readonly order: number; readonly children: ReactNode }) {
  const page = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    if (!page.current) return;
    page.current.style.containIntrinsicHeight = `auto ${getComputedStyle(page.current).height}`;
    page.current.style.contentVisibility = 'auto';
  }, []);
  return (
    <div ref={page} className="log-page" style={{ order }}>
      {children}
    </div>
  );
}
