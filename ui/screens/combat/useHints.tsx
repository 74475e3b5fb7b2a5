import { useState } from 'react';
import { EntityTooltip, longPressTip, type PointerPoint, tooltipAnchor } from '../../kit/tips';

export interface Hints {
  /** The properties of a key that says more than its name. */
  over(kind: 'Ability' | 'Item', name: string, hint: string | undefined): object;
}

/** What a mouse reads as the title of a key, a finger reads by resting on it. */
export function useHints() {
  const [tip, setTip] = useState<{ kind: string; name: string; hint: string; at: PointerPoint }>();
  const hints: Hints = {
    over: (kind, name, hint) =>
      hint
        ? {
            title: hint,
            ...longPressTip(
              (at) => setTip({ kind, name, hint, at }),
              () => setTip(undefined),
            ),
          }
        : {},
  };
  const tooltip = tip && (
    <EntityTooltip
      entry={{ name: tip.name, kindLabel: tip.kind, lines: [tip.hint] }}
      {...tooltipAnchor(tip.at)}
    />
  );
  return { hints, tooltip };
}
