import { useState } from 'react';

type Row = { readonly instanceId: string };

interface KeptRow<Entry> {
  readonly entry: Entry;
  /** It has left the list, and is shown as it last was. */
  readonly gone: boolean;
}

/**
 * The rows of a list, including those that have left it since it was opened. They keep their place, so that the next tap
 * does not hit whoever stood below.
 */
export function useKeptRows<Entry extends Row>(entries: readonly Entry[]): readonly KeptRow<Entry>[] {
  const [seen, setSeen] = useState({ entries, rows: keepRows([], entries) });
  if (seen.entries === entries) return seen.rows;
  const rows = keepRows(seen.rows, entries);
  setSeen({ entries, rows });
  return rows;
}

function keepRows<Entry extends Row>(
  rows: readonly KeptRow<Entry>[],
  entries: readonly Entry[],
): readonly KeptRow<Entry>[] {
  const present = new Map(entries.map((entry) => [entry.instanceId, entry]));
  const kept = rows.map(({ entry: old }) => {
    const entry = present.get(old.instanceId);
    present.delete(old.instanceId);
    return { entry: entry ?? old, gone: !entry };
  });
  return [...kept, ...[...present.values()].map((entry) => ({ entry, gone: false }))];
}
