import { useMemo } from 'react';
import type { EntityCatalog } from '../../../Engine/host/catalogViews';
import type { ItemCatalog } from '../tips';
import { collectLogEntities, type NamedMember } from './entities';
import { buildEntityIndex, type EntityIndex } from './entityIndex';
import { type LogToken, tokenizeLogLine } from './tokens';

const CACHED_LINES = 4000;

/** Splits lines into text and links. The name index is rebuilt only when the names may have changed. */
export function useLineTokens(
  items: ItemCatalog,
  catalog: EntityCatalog | null,
  party: readonly NamedMember[],
): (line: string) => readonly LogToken[] {
  const partyKey = party.map(({ instanceId, name }) => `${instanceId}:${name}`).join('|');
  // biome-ignore lint/correctness/useExhaustiveDependencies: every response brings new records of the same members
  return useMemo(
    () => cachedTokens(buildEntityIndex(collectLogEntities(items, catalog, party))),
    [items, catalog, partyKey],
  );
}

function cachedTokens(index: EntityIndex) {
  const cache = new Map<string, readonly LogToken[]>();
  return (line: string) => {
    const known = cache.get(line);
    if (known) return known;
    if (cache.size > CACHED_LINES) cache.clear();
    const tokens = tokenizeLogLine(line, index);
    cache.set(line, tokens);
    return tokens;
  };
}
