import type { MouseEvent, ReactNode } from 'react';
import { CombatFloats, type CombatFloatsProps } from './CombatFloats';

export interface UnitCardProps extends CombatFloatsProps {
  readonly className: string;
  readonly title?: string | undefined;
  readonly selected?: boolean | undefined;
  /** A press anywhere on the card except on its buttons. Absent when the card cannot be picked. */
  readonly onPick?: (() => void) | undefined;
  readonly children: ReactNode;
}

/** The card that all combatants share. Where it can be picked, `UnitName` is its keyboard-focusable button. */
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
    // biome-ignore lint/a11y: the name inside is the button; the card only enlarges the touch target
    <div
      className={`card unit ${className}`}
      title={title}
      data-press="whole"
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

/** Its click bubbles to the card, which handles it. */
export function UnitName({ pressed, children }: UnitNameProps) {
  if (pressed === undefined) return <b className="unit-name">{children}</b>;
  return (
    <button type="button" className="unit-name" aria-pressed={pressed}>
      {children}
    </button>
  );
}
