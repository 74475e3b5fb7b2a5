import type { ReactNode } from 'react';

const COUNTS = [5, 10, 100] as const;

export type Count = 1 | (typeof COUNTS)[number] | 'all';

export interface CountButtonsProps {
  /** How often the action is possible now; Infinity when nothing limits it. */
  readonly most: number;
  readonly disabled?: boolean | undefined;
  readonly hint?: ((count: Count) => string | undefined) | undefined;
  readonly onPick: (count: Count) => void;
  /** The label of the single action. */
  readonly children: ReactNode;
}

/** One action, five amounts. An amount above what is possible stays enabled and does as much as it can. */
export function CountButtons({ most, disabled = false, hint, onPick, children }: CountButtonsProps) {
  const button = (count: Count, label: ReactNode, possible: boolean) => (
    <button
      key={count}
      type="button"
      className="btn btn--sm"
      disabled={disabled || !possible}
      title={hint?.(count)}
      onClick={() => onPick(count)}
    >
      {label}
    </button>
  );
  const several = most > 1;
  const counted = several && Number.isFinite(most);
  return (
    <div className="counts">
      {button(1, children, true)}
      {COUNTS.map((count) => button(count, `${count}×`, several))}
      {button('all', counted ? `All (${most})` : 'All', counted)}
    </div>
  );
}
