import type { MouseEvent, ReactNode } from 'react';
import { CombatFloats, type CombatFloatsProps } from './CombatFloats';

export interface UnitCardProps extends CombatFloatsProps {
  readonly className: string;
  readonly title?: string | undefined;
  readonly selected?: boolean | undefined;
  /** A press anywhere on the card, its own keys aside. A card that cannot be picked has none. */
  readonly onPick?: (() => void) | undefined;
  readonly children: ReactNode;
}

/** The frame that all fighters share. Where it can be picked, `UnitName` is its key for the keyboard. */
export function UnitCard({
  className,
  title,
  selected,
  onPick,
  children,
  unitId,
  floats,
  onDrop,
}: UnitCardProps) {
  const pick = ({ target }: MouseEvent) => {
    const button = target instanceof Element && target.closest('button, .effects-all');
    if (!button || button.classList.contains('unit-name')) onPick?.();
  };
  return (
    // biome-ignore lint/a11y: the name inside is the button; the card only makes it larger for a finger
    <div
      className={`card unit ${className}`}
      title={title}
      data-selected={selected || undefined}
      onClick={pick}
    >
      <CombatFloats unitId={unitId} floats={floats} onDrop={onDrop} />
      {children}
    </div>
  );
}

interface UnitNameProps {
  /** Whether the card is the chosen one; undefined where it cannot be picked. */
  readonly pressed?: boolean | undefined;
  readonly children: ReactNode;
}

/** A press on it reaches the card, which knows what to do. */
export function UnitName({ pressed, children }: UnitNameProps) {
  if (pressed === undefined) return <b className="unit-name">{children}</b>;
  return (
    <button type="button" className="unit-name" aria-pressed={pressed}>
      {children}
    </button>
  );
}
