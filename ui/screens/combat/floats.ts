import { useCallback, useEffect, useState } from 'react';
import type { CombatEvent } from '../../../Engine/types';
import { afterPainting } from '../../kit/device';

/** A number or word that rises from a card. */
export interface FloatRecord extends Pick<CombatEvent, 'unitId' | 'kind' | 'amount' | 'crit'> {
  /** Unique. */
  readonly uid: number;
  /** Horizontal offset in pixels, so that hits of one turn do not overlap. */
  readonly jitter: number;
  /** Milliseconds. */
  readonly delay: number;
}

/** A skipped fight reports many turns at once: only its last hits are worth showing. */
const FROM_ONE_RESPONSE = 24;
const MAX_FLOATS = 40;

const JITTER_STEP = 15;
const DELAY_STEP = 55;
const MOST_DELAYS = 6;

/** The floats for one response, those of the same unit fanned out. `firstUid` is the first free id. */
export function floatsFrom(events: readonly CombatEvent[], firstUid: number): FloatRecord[] {
  const seen = new Map<string, number>();
  return events.slice(-FROM_ONE_RESPONSE).map(({ unitId, kind, amount, crit }, place) => {
    const nth = (seen.get(unitId) ?? 0) + 1;
    seen.set(unitId, nth);
    return {
      uid: firstUid + place,
      unitId,
      kind,
      ...(amount !== undefined && { amount }),
      ...(crit !== undefined && { crit }),
      jitter: (((nth * 37) % 5) - 2) * JITTER_STEP,
      delay: Math.min(nth - 1, MOST_DELAYS) * DELAY_STEP,
    };
  });
}

export const joinFloats = (old: readonly FloatRecord[], added: readonly FloatRecord[]) =>
  [...old, ...added].slice(-MAX_FLOATS);

interface Rising {
  readonly floats: readonly FloatRecord[];
  readonly nextUid: number;
}

/** The floats currently shown. Each list of events plays once while the view is mounted. */
export function useFloats(events: readonly CombatEvent[] | null, inCombat: boolean) {
  const [rising, setRising] = useState<Rising>({ floats: [], nextUid: 1 });
  useEffect(() => {
    // The last hits on a pet never played, because its card unmounted with the fight; they must not show in
    // the next one. This is deferred as they were, or it would miss those still pending.
    if (inCombat) afterPainting(() => setRising((now) => ({ ...now, floats: [] })));
  }, [inCombat]);
  useEffect(() => {
    if (!events || events.length === 0) return;
    // They start invisible, so the turn itself can be painted first.
    afterPainting(() =>
      setRising(({ floats, nextUid }) => ({
        floats: joinFloats(floats, floatsFrom(events, nextUid)),
        nextUid: nextUid + events.length,
      })),
    );
  }, [events]);
  const drop = useCallback((uid: number) => {
    setRising((now) => ({ ...now, floats: now.floats.filter((float) => float.uid !== uid) }));
  }, []);
  return { floats: rising.floats, drop };
}
