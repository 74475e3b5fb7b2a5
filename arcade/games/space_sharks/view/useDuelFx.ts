import { useEffect, useState } from 'react';
import type { DuelEvent, Who } from '../rules/state';

export const DUEL_FX_MS = 420;

export type FxMark = 'hit' | 'lunge' | 'hurt' | 'healed';
/** The flash marks that are showing, by `fxKey`. */
export type DuelFx = Readonly<Record<string, FxMark | undefined>>;

const MARKS: Partial<Record<DuelEvent['kind'], FxMark>> = {
  destroy: 'hit',
  attack: 'lunge',
  lp: 'hurt',
  heal: 'healed',
};

/** A field slot, or without one the side's LP panel. */
export const fxKey = (who: Who, slot?: number) => `${who}:${slot ?? 'lp'}`;

export function useDuelFx(): { readonly fx: DuelFx; flash(event: DuelEvent): void } {
  const [fx, setFx] = useState<DuelFx>({});
  const [removals] = useState(() => new Map<string, ReturnType<typeof setTimeout>>());
  useEffect(() => () => removals.forEach(clearTimeout), [removals]);

  function flash(event: DuelEvent): void {
    const mark = MARKS[event.kind];
    if (!mark || !('who' in event)) return;
    const key = fxKey(event.who, 'slot' in event ? event.slot : undefined);
    const show = (shown?: FxMark) => setFx((marks) => ({ ...marks, [key]: shown }));
    show(mark);
    clearTimeout(removals.get(key));
    removals.set(
      key,
      setTimeout(() => show(), DUEL_FX_MS),
    );
  }

  return { fx, flash };
}
