import { useState } from 'react';
import type { EncyclopediaCatalog } from '../../../Engine/host/api';
import { CodexReader } from './CodexReader';
import { addToCodexSet, readCodexSet } from './codexSets';
import { encyclopediaSections } from './readerSections';

export interface EncyclopediaViewProps {
  readonly catalog: EncyclopediaCatalog | null;
  readonly flags: Readonly<Record<string, unknown>>;
  readonly slotId: string;
}

/** What the party has learned about the Kestrune. */
export function EncyclopediaView({ catalog, flags, slotId }: EncyclopediaViewProps) {
  const [seen, setSeen] = useState<ReadonlySet<string>>(() => readCodexSet('seen', slotId));
  return (
    <CodexReader
      sections={catalog ? encyclopediaSections(catalog, flags, seen) : []}
      empty="Nothing discovered yet. Explore the Kestrune to fill these pages."
      onOpen={(entryId) => setSeen(addToCodexSet('seen', slotId, entryId))}
    />
  );
}
