import type { HelpCatalog } from '../../../Engine/host/api';
import { CodexReader } from './CodexReader';
import { helpSections } from './readerSections';

/** How the game is played. */
export function HelpView({ catalog }: { readonly catalog: HelpCatalog | null }) {
  return <CodexReader sections={catalog ? helpSections(catalog) : []} empty="No help pages are available." />;
}
