import type { CSSProperties } from 'react';
import type { FloatRecord } from './floats';

export interface CombatFloatsProps {
  readonly unitId: string;
  readonly floats: readonly FloatRecord[];
  readonly onDrop: (uid: number) => void;
}

/** What befalls a unit rises from its card. */
export function CombatFloats({ unitId, floats, onDrop }: CombatFloatsProps) {
  return floats
    .filter((float) => float.unitId === unitId)
    .map(({ uid, kind, crit, amount, jitter, delay }) => {
      const path: CSSProperties & Record<'--jitter', string> = {
        '--jitter': `${jitter}px`,
        animationDelay: `${delay}ms`,
      };
      return (
        <span
          key={uid}
          className={crit ? `float float--${kind} float--crit` : `float float--${kind}`}
          style={path}
          // The letters of a critical blow widen and narrow too; only the rise is the float's life.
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
