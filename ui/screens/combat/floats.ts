import { useCallback, useEffect, useState } from 'react';
import type { CombatEvent } from '../../../Engine/types';
import { afterPainting } from '../../kit/device';

/** A number or word that rises from a card. */
export interface FloatRecord extends Pick<CombatEvent, 'unitId' | 'kind' | 'amount' | 'crit'> {
  /** Unique. */
  readonly uid: number;
  /** Horizontal offset in pixels, so that hits of one turn do not overlap. */
  readonly jitter: number;
  /** Above (-1), on (0) or below (1) the middle of the card. */
  readonly row: number;
  /** Milliseconds. */
  readonly delay: number;
}

/** A skipped fight reports many turns at once: only its last hits are worth showing. */
const FROM_ONE_RESPONSE = 24;
const MAX_FLOATS = 40;

/** The places of a unit's floats, in the order of use. Those in one row are far enough apart to be read. */
const PLACES = [
  { jitter: 0, row: 0 },
  { jitter: 30, row: -1 },
  { jitter: -15, row: -1 },
  { jitter: 15, row: 1 },
  { jitter: -30, row: 1 },
] as const;
const DELAY_STEP = 55;
/** A place is used again when the float before has begun to fade. */
const REUSE_DELAY = 800;

/** The floats for one response, those of the same unit fanned out. `firstUid` is the first free id. */
export function floatsFrom(events: readonly CombatEvent[], firstUid: number): FloatRecord[] {
  const seen = new Map<string, number>();
  return events.slice(-FROM_ONE_RESPONSE).map(({ unitId, kind, amount, crit }, index) => {
    const earlier = seen.get(unitId) ?? 0;
    seen.set(unitId, earlier + 1);
    const place = earlier % PLACES.length;
    return {
      uid: firstUid + index,
      unitId,
      kind,
      ...(amount !== undefined && { amount }),
      ...(crit !== undefined && { crit }),
      ...(PLACES[place] ?? PLACES[0]),
      delay: place * DELAY_STEP + Math.floor(earlier / PLACES.length) * REUSE_DELAY,
    };
  });
}

export const joinFloats = (old: readonly FloatRecord[], added: readonly FloatRecord[]) =>
  [...old, ...added].slice(-MAX_FLOATS);

interface Rising {
  readonly floats: readonly FloatRecord[];
  readonly nextUid: number;
}

/** Kept outside the view, which is unmounted while a tab covers it. */
let lastPlayed: readonly CombatEvent[] | null = null;

/** The floats currently shown. Each list of events plays once. */
export function useFloats(events: readonly CombatEvent[] | null, inCombat: boolean) {
  const [rising, setRising] = useState<Rising>({ floats: [], nextUid: 1 });
  useEffect(() => {
    // The last hits on a pet never played, because its card unmounted with the fight; they must not show in
    // the next one. This is deferred as they were, or it would miss those still pending.
    if (inCombat) afterPainting(() => setRising((now) => ({ ...now, floats: [] })));
  }, [inCombat]);
  useEffect(() => {
    if (!events || events.length === 0 || events === lastPlayed) return;
    lastPlayed = events;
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
