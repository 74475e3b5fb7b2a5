import { type CSSProperties, type ReactNode, useEffect, useRef, useState } from 'react';
import { afterPainting } from '../device';

/** What a bar measures; without a kind it shines in the screen's own light. */
export type BarKind = 'hp' | 'mana' | 'rage' | 'stamina' | 'combo' | 'xp' | 'paragon';

/** The filled share of a bar, from 0 to 100. */
export function barPercent(current: number, max: number): number {
  return max > 0 ? Math.min(100, Math.max(0, (current / max) * 100)) : 0;
}

export interface BarProps {
  readonly kind?: BarKind | undefined;
  /** From 0 to 100. */
  readonly percent: number;
  /** Turns the bar red. */
  readonly low?: boolean | undefined;
  readonly title?: string | undefined;
  /** What a reader hears; without it the bar only repeats a figure beside it. */
  readonly label?: string | undefined;
}

export function Bar({ kind, percent, low, title, label }: BarProps) {
  const { bar, filled } = useFilling(percent);
  const classes = ['bar', kind && `bar--${kind}`, low && 'bar--low'];
  return (
    <span
      ref={bar}
      className={classes.filter(Boolean).join(' ')}
      style={filled}
      title={title}
      {...(label ? { role: 'img', 'aria-label': label } : {})}
    >
      <i />
    </span>
  );
}

/** The figures change at once. The filling starts to slide with the next picture, so that it delays none of them. */
function useFilling(percent: number) {
  const bar = useRef<HTMLSpanElement>(null);
  const shown = useRef(percent);
  const [filled] = useState<CSSProperties & Record<'--v', string>>({ '--v': `${percent}%` });
  useEffect(() => {
    if (percent === shown.current) return;
    shown.current = percent;
    afterPainting(() => bar.current?.style.setProperty('--v', `${shown.current}%`));
  }, [percent]);
  return { bar, filled };
}

export interface GaugeProps {
  readonly kind: BarKind;
  readonly current: number;
  readonly max: number;
  /** The word before the bar. */
  readonly children: ReactNode;
}

/** A pool with its word and its figure: HP ▬▬▬ 172/190. */
export function Gauge({ kind, current, max, children }: GaugeProps) {
  return (
    <div className="gauge">
      <span>{children}</span>
      <Bar kind={kind} percent={barPercent(current, max)} />
      <b>
        {current}/{max}
      </b>
    </div>
  );
}
