import type { EncyclopediaCatalog, HelpCatalog } from '../../../Engine/host/api';
import type { CodexCategory } from '../../../Engine/types';
import { own } from '../../kit/own';

/** A category of the reader with what can be read in it. */
export interface ReaderSection extends CodexCategory {
  readonly items: readonly ReaderItem[];
  /** The total including undiscovered entries, where some may be hidden. */
  readonly total?: number;
}

export interface ReaderItem {
  readonly id: string;
  readonly title: string;
  readonly body: string;
  readonly isNew?: boolean;
}

type Flags = Readonly<Record<string, unknown>>;

/** An entry shows from the start, or once the game has set its flag. */
export function isUnlocked({ unlock }: { readonly unlock?: string | undefined }, flags: Flags): boolean {
  return !unlock || Boolean(own(flags, unlock));
}

/** The encyclopedia entries unlocked in this game. They count as new until opened. */
export function encyclopediaSections(
  { categories, entries }: EncyclopediaCatalog,
  flags: Flags,
  seen: ReadonlySet<string>,
): readonly ReaderSection[] {
  return categories.map((category) => {
    const all = pagesOf(entries, category);
    const items = all
      .filter((entry) => isUnlocked(entry, flags))
      .map((entry) => ({ ...entry, isNew: !seen.has(entry.id) }));
    return { ...category, items, total: all.length };
  });
}

export function helpSections({ categories, pages }: HelpCatalog): readonly ReaderSection[] {
  return categories
    .map((category) => ({ ...category, items: pagesOf(pages, category) }))
    .filter(({ items }) => items.length > 0);
}

interface Page {
  readonly category: string;
  readonly order?: number;
  readonly title: string;
}

/** The category's pages in their order; those without one come last. */
function pagesOf<P extends Page>(pages: Readonly<Record<string, P>>, { id }: CodexCategory) {
  return Object.entries(pages)
    .filter(([, page]) => page.category === id)
    .map(([pageId, page]) => ({ ...page, id: pageId }))
    .toSorted((a, b) => (a.order ?? 999) - (b.order ?? 999) || a.title.localeCompare(b.title));
}
