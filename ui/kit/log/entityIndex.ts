import type { EntityEntry } from './entities';

/** One word of an ability's name; the path from the root spells the name up to here. */
export interface WordTrieNode {
  readonly children: Map<string, WordTrieNode>;
  /** The ability whose whole name ends here. */
  entry?: EntityEntry;
}

export interface EntityIndex {
  /** Lower-case ids. */
  readonly idMap: ReadonlyMap<string, EntityEntry>;
  readonly trie: WordTrieNode;
}

/** Indexes the names for lookup in lines. Of two entries with the same id or name, the first wins. */
export function buildEntityIndex(entries: readonly EntityEntry[] | null | undefined): EntityIndex {
  const idMap = new Map<string, EntityEntry>();
  const trie: WordTrieNode = { children: new Map() };
  for (const entry of entries ?? []) {
    const id = String(entry.id ?? '').toLowerCase();
    if (id && !idMap.has(id)) idMap.set(id, entry);
    if (entry.type === 'ability' && entry.name) addName(trie, entry);
  }
  return { idMap, trie };
}

function addName(root: WordTrieNode, entry: EntityEntry): void {
  const words = entry.name.split(/\s+/).map(normalizeAbilityWord).filter(Boolean);
  if (words.length === 0) return;
  let node = root;
  for (const word of words) {
    const next = node.children.get(word) ?? { children: new Map() };
    node.children.set(word, next);
    node = next;
  }
  node.entry ??= entry;
}

/** From the first to the last letter, digit, underscore or apostrophe of a word. */
export const WORD_CORE = /[a-z0-9_'](?:.*[a-z0-9_'])?/i;

/** A word without its case and without the punctuation at its edges. */
export function normalizeAbilityWord(word: string): string {
  return (WORD_CORE.exec(word)?.[0] ?? '').toLowerCase();
}
