import type { ReactNode } from 'react';
import { GameIcon } from '../icons';

/** The light that a screen works in. */
export type Domain = 'combat' | 'trade' | 'craft' | 'story' | 'arcade' | 'online';

export interface PanelProps {
  readonly title: ReactNode;
  readonly domain?: Domain | undefined;
  /** What stands at the right of the head: a purse, a key. */
  readonly end?: ReactNode;
  readonly children: ReactNode;
}

/** The pane of a tab. */
export function Panel({ title, domain, end, children }: PanelProps) {
  return (
    <section className="panel" data-domain={domain}>
      <header className="panel-head">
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
