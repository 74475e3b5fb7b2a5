import { useState } from 'react';
import { EntityTooltip, longPressTip, type PointerPoint, tooltipAnchor } from '../../kit/tips';

export interface Hints {
  /** The props of a button with a hint. */
  over(kind: 'Ability' | 'Item', name: string, hint: string | undefined): object;
}

/** A button's hint: the title for a mouse, a long-press tooltip for touch. */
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
