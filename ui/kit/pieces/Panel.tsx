import { type ReactNode, type RefObject, useLayoutEffect, useRef } from 'react';
import { GameIcon } from '../icons';

/** Selects a screen's accent colour. */
export type Domain = 'combat' | 'trade' | 'craft' | 'story' | 'arcade' | 'online';

export interface PanelProps {
  readonly title: ReactNode;
  readonly domain?: Domain | undefined;
  /** The back button, at the left of the header. */
  readonly back?: ReactNode;
  /** Shown at the right of the header, such as money or a button. */
  readonly end?: ReactNode;
  /** Stores the scroll position, to restore it when the pane comes back. */
  readonly place?: RefObject<number> | undefined;
  readonly children: ReactNode;
}

/** A `ref` for a screen without a pane, so that it too opens scrolled to the top. */
export function openAtTop(screen: HTMLElement | null) {
  screen?.closest('.frame-main')?.scrollTo({ top: 0 });
}

/** The pane of a tab. It opens scrolled to the top, wherever the previous one was left. */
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
  /** Shown at the end of the header, such as a count. */
  readonly count?: ReactNode;
  readonly open: boolean;
  readonly disabled?: boolean | undefined;
  readonly onToggle: () => void;
  readonly children: ReactNode;
}

/** A collapsible section. */
export function Fold({ title, icon, count, open, disabled, onToggle, children }: FoldProps) {
  return (
    <section className="section">
      <button
        type="button"
        className="section-head"
        aria-expanded={open}
        disabled={disabled}
        onClick={onToggle}
      >
        <span aria-hidden="true">{open ? '▾' : '▸'}</span>
        {icon && <GameIcon name={icon} />}
        {title}
        {count !== undefined && <span className="count">{count}</span>}
      </button>
      {open && children}
    </section>
  );
}
