import { type ReactNode, type RefObject, useLayoutEffect, useRef } from 'react';
import { GameIcon } from '../icons';

/** The light that a screen works in. */
export type Domain = 'combat' | 'trade' | 'craft' | 'story' | 'arcade' | 'online';

export interface PanelProps {
  readonly title: ReactNode;
  readonly domain?: Domain | undefined;
  /** The key that leads back, at the left of the head. */
  readonly back?: ReactNode;
  /** What stands at the right of the head: a purse, a key. */
  readonly end?: ReactNode;
  /** Keeps how far down the pane was left, for when it comes back. */
  readonly place?: RefObject<number> | undefined;
  readonly children: ReactNode;
}

/** A `ref` for a screen without a pane: it too opens at its top, wherever the pane before it was left. */
export function openAtTop(screen: HTMLElement | null) {
  screen?.closest('.frame-main')?.scrollTo({ top: 0 });
}

/** The pane of a tab. It opens at its top, wherever the one before it was left. */
export function Panel({ title, domain, back, end, place, children }: PanelProps) {
  const pane = useRef<HTMLElement>(null);
  useLayoutEffect(() => {
    const screen = pane.current?.closest('.frame-main');
    screen?.scrollTo({ top: place?.current ?? 0 });
    return () => {
      if (place && screen) place.current = screen.scrollTop;
    };
  }, [place]);
  return (
    <section ref={pane} className="panel" data-domain={domain}>
      <header className="panel-head">
        {back}
        <h2 className="panel-title">{title}</h2>
        {end}
      </header>
      <div className="panel-body">{children}</div>
    </section>
  );
}

export interface FoldProps {
  readonly title: ReactNode;
  readonly icon?: string | undefined;
  /** What stands at the far end of the head: how many there are. */
  readonly count?: ReactNode;
  readonly open: boolean;
  readonly onToggle: () => void;
  readonly children: ReactNode;
}

/** A section that folds away under its head. */
export function Fold({ title, icon, count, open, onToggle, children }: FoldProps) {
  return (
    <section className="section">
      <button type="button" className="section-head" aria-expanded={open} onClick={onToggle}>
        <span aria-hidden="true">{open ? '▾' : '▸'}</span>
        {icon && <GameIcon name={icon} />}
        {title}
        {count !== undefined && <span className="count">{count}</span>}
      </button>
      {open && children}
    </section>
  );
}
