import type { CSSProperties } from 'react';
import type { FloatRecord } from './floats';

export interface CombatFloatsProps {
  readonly unitId: string;
  readonly floats: readonly FloatRecord[];
  readonly onDrop: (uid: number) => void;
}

/** The floating numbers and words on a unit's card. */
export function CombatFloats({ unitId, floats, onDrop }: CombatFloatsProps) {
  return floats
    .filter((float) => float.unitId === unitId)
    .map(({ uid, kind, crit, amount, jitter, row, delay }) => {
      const path: CSSProperties & Record<'--jitter' | '--row', string | number> = {
        '--jitter': `${jitter}px`,
        '--row': row,
        animationDelay: `${delay}ms`,
      };
      return (
        <span
          key={uid}
          className={crit ? `float float--${kind} float--crit` : `float float--${kind}`}
          style={path}
          // A critical hit has a second animation; only the end of the rise removes the float.
          onAnimationEnd={({ animationName }) => animationName === 'float-rise' && onDrop(uid)}
        >
          {floatText(kind, amount)}
          {crit && '!'}
        </span>
      );
    });
}

function floatText(kind: FloatRecord['kind'], amount: number | undefined): string {
  if (kind === 'dodge') return 'Dodge';
  return kind === 'heal' ? `+${amount}` : `${amount}`;
}
