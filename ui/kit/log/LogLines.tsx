import { memo, useEffect, useRef } from 'react';
import { afterPainting } from '../device';
import { LogLine, type LogLineProps } from './LogLine';

export interface LogLinesProps extends Pick<LogLineProps, 'tokenize' | 'onTip'> {
  readonly lines: readonly string[];
  /** The number of the first line. */
  readonly base: number;
  /** How many lines at the start are not shown. */
  readonly hidden: number;
}

const SECTION_SIZE = 20;

/**
 * The lines, in memoised sections that start at fixed numbers: appending to a long log re-renders only the
 * last section, and a tooltip or counter that changes re-renders none.
 */
export const LogLines = memo(function LogLines({ lines, base, hidden, ...line }: LogLinesProps) {
  const end = base + lines.length;
  const first = Math.floor((base + hidden) / SECTION_SIZE);
  return Array.from({ length: Math.ceil(end / SECTION_SIZE) - first }, (_, place) => {
    const section = first + place;
    const from = Math.max(base + hidden, section * SECTION_SIZE);
    return (
      <LogSection
        key={section}
        from={from}
        lines={lines.slice(from - base, (section + 1) * SECTION_SIZE - base)}
        isFull={(section + 1) * SECTION_SIZE <= end}
        {...line}
      />
    );
  });
});

interface LogSectionProps extends Pick<LogLineProps, 'tokenize' | 'onTip'> {
  /** The number of its first line. */
  readonly from: number;
  readonly lines: readonly string[];
  readonly isFull: boolean;
}

const LogSection = memo(function LogSection({ from, lines, isFull, tokenize, onTip }: LogSectionProps) {
  const section = useRef<HTMLDivElement>(null);
  useEffect(() => {
    if (isFull) afterPainting(() => pauseOffscreen(section.current));
  }, [isFull]);
  return (
    <div ref={section} className="log-section">
      {lines.map((line, place) => {
        const order = from + place;
        return <LogLine key={order} line={line} order={order} tokenize={tokenize} onTip={onTip} />;
      })}
    </div>
  );
}, isSameSection);

/** Every new line comes with a new list, in which the other lines are the same. */
function isSameSection(old: LogSectionProps, now: LogSectionProps): boolean {
  return (
    old.from === now.from &&
    old.isFull === now.isFull &&
    old.tokenize === now.tokenize &&
    old.onTip === now.onTip &&
    old.lines.length === now.lines.length &&
    old.lines.every((line, place) => line === now.lines[place])
  );
}

/** Off screen the section is skipped by layout; its last measured height holds its place. */
function pauseOffscreen(section: HTMLElement | null): void {
  if (section) section.style.contentVisibility = 'auto';
}

/** At another width the lines wrap differently, so the sections must be measured again. */
export function measureAgain(log: HTMLElement): void {
  for (const section of log.querySelectorAll<HTMLElement>('.log-section')) {
    if (section.style.contentVisibility !== 'auto') continue;
    section.style.contentVisibility = '';
    afterPainting(() => pauseOffscreen(section));
  }
}
