import type { EntityEntry } from './entities';
import { type EntityIndex, WORD_CORE, type WordTrieNode } from './entityIndex';

/** One token of a line. `raw` is what the line itself says where the entity's name is shown. */
export type LogToken =
  | { readonly kind: 'text'; readonly text: string }
  | { readonly kind: 'entity'; readonly entry: EntityEntry; readonly raw: string };

/** How the engine writes an entity into a line: ⟦item:iron_ore⟧. */
export const LOG_TAG_PATTERN = /\u27E6([a-z]+):([a-z0-9_]+)\u27E7/gi;

/** Splits a line into plain text and the entities that it names. */
export function tokenizeLogLine(line: string | null | undefined, index?: EntityIndex | null): LogToken[] {
  // The space keeps an empty line as high as the others.
  if (!line) return [{ kind: 'text', text: ' ' }];
  if (!index) return [{ kind: 'text', text: line }];

  const tokens: LogToken[] = [];
  let done = 0;
  for (const match of line.matchAll(LOG_TAG_PATTERN)) {
    const [tag, kind = '', id = ''] = match;
    linkAbilityWords(line.slice(done, match.index), index, tokens);
    tokens.push({ kind: 'entity', entry: resolveLogTag(kind, id, index), raw: id });
    done = match.index + tag.length;
  }
  linkAbilityWords(line.slice(done), index, tokens);
  return tokens;
}

/** The entity behind a tag, whatever kind the tag gives it; an unknown id is shown as it is. */
export function resolveLogTag(kind: string, id: string, index: EntityIndex): EntityEntry {
  return index.idMap.get(id.toLowerCase()) ?? { type: kind, id, name: id, data: {} };
}

interface Word {
  readonly core: string;
  readonly start: number;
  readonly end: number;
}

/** Links the abilities that plain words name; of several names that begin alike, the longest wins. */
export function linkAbilityWords(text: string, index: EntityIndex, tokens: LogToken[]): void {
  const words = wordsOf(text);
  let written = 0;
  let at = 0;
  while (at < words.length) {
    const match = longestName(words, at, index.trie) ?? namedById(words[at], index);
    const first = words[at];
    const last = words[at + (match?.length ?? 1) - 1];
    if (match && first && last) {
      if (first.start > written) tokens.push({ kind: 'text', text: text.slice(written, first.start) });
      tokens.push({ kind: 'entity', entry: match.entry, raw: text.slice(first.start, last.end) });
      written = last.end;
    }
    at += match?.length ?? 1;
  }
  if (written < text.length) tokens.push({ kind: 'text', text: text.slice(written) });
}

/** The words of a text without the punctuation at their edges, and their positions. */
function wordsOf(text: string): Word[] {
  return Array.from(text.matchAll(/\S+/g)).flatMap(({ 0: word, index }) => {
    const core = WORD_CORE.exec(word);
    if (!core) return [];
    const start = index + core.index;
    return { core: core[0].toLowerCase(), start, end: start + core[0].length };
  });
}

interface Match {
  readonly entry: EntityEntry;
  /** In words. */
  readonly length: number;
}

function longestName(words: readonly Word[], from: number, root: WordTrieNode): Match | undefined {
  let best: Match | undefined;
  let node: WordTrieNode | undefined = root;
  for (let at = from; node; at++) {
    node = node.children.get(words[at]?.core ?? '');
    if (node?.entry) best = { entry: node.entry, length: at - from + 1 };
  }
  return best;
}

function namedById(word: Word | undefined, { idMap }: EntityIndex): Match | undefined {
  const entry = idMap.get(word?.core ?? '');
  return entry?.type === 'ability' ? { entry, length: 1 } : undefined;
}
