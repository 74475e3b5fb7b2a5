import type { ReactNode } from 'react';

export interface PagerProps {
  /** Counted from 0. */
  readonly page: number;
  readonly pages: number;
  readonly onPage: (page: number) => void;
  /** The symbols on the two buttons. */
  readonly arrows?: readonly [string, string];
  readonly className?: string | undefined;
  /** Shown between the buttons. */
  readonly children: ReactNode;
}

/** Turns pages one by one and stops at both ends. */
export function Pager({
  page,
  pages,
  onPage,
  arrows = ['◄', '►'],
  className = 'pager',
  children,
}: PagerProps) {
  const button = (label: string, sign: string, target: number) => (
    <button
      type="button"
      className="btn btn--quiet btn--icon"
      aria-label={label}
      disabled={target < 0 || target >= pages}
      onClick={() => onPage(target)}
    >
      {sign}
    </button>
  );
  return (
    <div className={className}>
      {button('Previous', arrows[0], page - 1)}
      {children}
      {button('Next', arrows[1], page + 1)}
    </div>
  );
}
