import { type CSSProperties, type ReactNode, useEffect, useRef, useState } from 'react';
import { afterPainting } from '../device';

/** What a bar measures; without a kind it uses the screen's accent colour. */
export type BarKind = 'hp' | 'mana' | 'rage' | 'stamina' | 'combo' | 'xp' | 'paragon';

/** The filled percentage of a bar, from 0 to 100. */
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
  /** The accessible label; without it the bar is decorative and only repeats a number beside it. */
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

/** The numbers change at once. The fill starts to slide in the next frame, so that it does not delay them. */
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
  /** The label before the bar. */
  readonly children: ReactNode;
}

/** A pool with its label and value: HP ▬▬▬ 172/190. */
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
