import { useEffect, useId, useRef, useState } from 'react';
import type { ItemQuality } from '../../../Engine/types';
import { innerHtml, useDrawnExtent } from './extent';
import { iconRecord } from './gameIcons';
import './icons.css';
import { pauseOffscreen } from './offscreen';
import { METAL_BOTTOM, METAL_TOP } from './palette';
import { withoutGlow } from './sheen';

export interface GameIconProps {
  /** A name from the icon set; unknown names render the crate. */
  readonly name: string;
  /** Defaults to the size of the surrounding text. */
  readonly size?: number | string | undefined;
  readonly accent?: string | undefined;
  /** The accessible name and hover tooltip. Without one the icon is decorative. */
  readonly title?: string | undefined;
  readonly className?: string | undefined;
  /** Epic and legendary things carry a sheen. */
  readonly quality?: ItemQuality | undefined;
  /** Every change to a new value flashes the icon. */
  readonly flashSignal?: unknown;
}

export function GameIcon({
  name,
  size = '1em',
  accent,
  title,
  className,
  quality,
  flashSignal,
}: GameIconProps) {
  // Every icon defines its own gradient and glow, so that unmounting one does not break the others.
  const id = useId().replaceAll(':', '');
  const icon = useRef<SVGSVGElement>(null);
  const drawing = useRef<SVGGElement>(null);
  const viewBox = useDrawnExtent(name, drawing);
  const flashing = useFlash(flashSignal);
  useEffect(() => (icon.current ? pauseOffscreen(icon.current) : undefined), []);

  const record = iconRecord(name);
  const markup = record
    .draw(accent ?? record.accent)
    .replaceAll('g-metal', `gm${id}`)
    .replaceAll('f-glow', `fg${id}`);
  const rare = quality === 'epic' || quality === 'legendary';
  const classes = [
    'game-icon',
    `gi-name-${name}`,
    rare && `gi-rare gi-rare-${quality}`,
    flashing && 'gi-flashing',
    className,
  ];

  return (
    <svg
      ref={icon}
      className={classes.filter(Boolean).join(' ')}
      viewBox={viewBox}
      width={size}
      height={size}
      role={title ? 'img' : undefined}
      aria-label={title || undefined}
      aria-hidden={title ? undefined : true}
    >
      <defs>
        <linearGradient id={`gm${id}`} x1="0" y1="0" x2="0" y2="1">
          <stop offset="0" stopColor={METAL_TOP} />
          <stop offset="1" stopColor={METAL_BOTTOM} />
        </linearGradient>
        <filter id={`fg${id}`} x="-60%" y="-60%" width="220%" height="220%">
          <feGaussianBlur stdDeviation="2.6" />
        </filter>
        {rare && (
          <>
            <linearGradient id={`sheen${id}`}>
              <stop offset="0" stopColor="#fff" stopOpacity="0" />
              <stop offset="0.5" stopColor="#fff" stopOpacity="0.55" />
              <stop offset="1" stopColor="#fff" stopOpacity="0" />
            </linearGradient>
            <mask
              id={`sheenm${id}`}
              maskUnits="userSpaceOnUse"
              maskContentUnits="userSpaceOnUse"
              x="-5"
              y="-5"
              width="110"
              height="110"
              style={{ maskType: 'alpha' }}
              {...innerHtml(withoutGlow(markup))}
            />
          </>
        )}
      </defs>
      {title ? <title>{title}</title> : null}
      <g ref={drawing} className="gi-fit" {...innerHtml(markup)} />
      {rare && (
        <g mask={`url(#sheenm${id})`}>
          <g transform="rotate(-18 50 50)">
            <rect className="gi-sweep" x="-30" y="-40" width="26" height="180" fill={`url(#sheen${id})`} />
          </g>
        </g>
      )}
    </svg>
  );
}

const FLASH_MS = 620;

/** True for a moment after each change of the signal to a value; the value at mount does not count. */
function useFlash(signal: unknown): boolean {
  const [flashing, setFlashing] = useState(false);
  const lastSeen = useRef(signal);
  const end = useRef<ReturnType<typeof setTimeout>>(undefined);

  useEffect(() => {
    if (Object.is(signal, lastSeen.current)) return;
    lastSeen.current = signal;
    if (signal === undefined || signal === null) return;
    setFlashing(true);
    clearTimeout(end.current);
    end.current = setTimeout(() => setFlashing(false), FLASH_MS);
  }, [signal]);
  useEffect(() => () => clearTimeout(end.current), []);

  return flashing;
}
