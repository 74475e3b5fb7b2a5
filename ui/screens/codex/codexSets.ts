import { localStore } from '../../../platform/storage';

/** Tutorial pages and encyclopedia entries that a slot's player has seen. */
export const CODEX_KINDS = ['tut', 'seen'] as const;
export type CodexKind = (typeof CODEX_KINDS)[number];

export function codexSetKey(kind: CodexKind, slotId: string | null | undefined): string {
  return `codex_${kind}_${slotId || 'default'}`;
}

/** The saved ids, in insertion order. Unreadable data counts as empty. */
export function readCodexSet(kind: CodexKind, slotId: string | null | undefined): Set<string> {
  const stored = parsed(localStore.read(codexSetKey(kind, slotId)));
  return new Set(Array.isArray(stored) ? stored.filter((id) => typeof id === 'string') : []);
}

function parsed(text: string | null): unknown {
  try {
    return text === null ? null : JSON.parse(text);
  } catch {
    return null;
  }
}

function writeCodexSet(kind: CodexKind, slotId: string | null | undefined, ids: ReadonlySet<string>): void {
  localStore.write(codexSetKey(kind, slotId), JSON.stringify([...ids]));
}

export function addToCodexSet(kind: CodexKind, slotId: string | null | undefined, id: string): Set<string> {
  const ids = readCodexSet(kind, slotId).add(id);
  writeCodexSet(kind, slotId, ids);
  return ids;
}

/** A game saved into another slot takes along what its player has seen; the old slot keeps its own. */
export function mergeCodexSets(oldSlotId: string | null | undefined, newSlotId: string | null | undefined) {
  if (oldSlotId === newSlotId) return;
  for (const kind of CODEX_KINDS) {
    const merged = new Set([...readCodexSet(kind, newSlotId), ...readCodexSet(kind, oldSlotId)]);
    writeCodexSet(kind, newSlotId, merged);
  }
}
