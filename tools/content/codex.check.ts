import companionsTable from '../../Data/companions.json';
import encyclopedia from '../../Data/encyclopedia.json';
import help from '../../Data/help.json';
import mobsTable from '../../Data/mobs.json';
import planetsTable from '../../Data/planets.json';
import zoneItems from '../../Data/zoneitems.json';
import zonesTable from '../../Data/zones.json';
import type { CodexCategory, Planet } from '../../Engine/types';
import { ITEMS } from '../generate/items/files';
import { findsOf, zones as generated } from '../generate/zoneitems/lists';
import { type ContentCheck, eachRecord } from './check';
import { countFaults, lengthFault, repeated } from './counts';

const planets = Object.fromEntries(
  Object.entries(planetsTable.planets).filter(
    (entry): entry is [string, Planet] => typeof entry[1] === 'object',
  ),
);

/** The flags that the game itself sets the first time something happens. */
const FIRST_TIMES = [
  'first_combat',
  'first_recruit',
  'first_skill_xp',
  'first_gather',
  'first_craft',
  'first_shop',
  'first_travel',
  'first_reputation',
  'first_battlefield',
  'first_ship',
];

/** The flags that people, creatures and places set when they are met. */
const meetings = [companionsTable.companions, mobsTable.mobs, zonesTable.zones].flatMap((table) =>
  Object.values<{ readonly codexUnlock?: string | readonly string[] | null }>(table).flatMap(
    ({ codexUnlock }) => codexUnlock ?? [],
  ),
);

interface Page {
  readonly category: string;
  readonly order: number;
  readonly title: string;
  readonly body: string;
}

/** Format violations common to help pages and encyclopedia entries. */
function pageFaults(
  pages: Readonly<Record<string, Page>>,
  categories: readonly CodexCategory[],
  prefix: string,
  [shortest, longest]: readonly [number, number],
): string[] {
  return [
    ...repeated(Object.values(pages).map(({ category, order }) => `place ${order} of ${category}`)),
    ...repeated(Object.values(pages).map(({ title }) => title)),
    ...eachRecord(pages, ({ category, order, body }, id) => {
      const paragraphs = body.split('\n\n');
      return [
        id.startsWith(prefix) ? '' : `does not begin with ${prefix}`,
        categories.some((known) => known.id === category) ? '' : `no category ${category}`,
        Number.isInteger(order) && order >= 1 ? '' : `has the order ${order}`,
        paragraphs.length >= 2 && paragraphs.length <= 4 ? '' : `${paragraphs.length} paragraphs`,
        paragraphs.every((paragraph) => /^\S.*[.]$/.test(paragraph)) ? '' : 'has a ragged paragraph',
        lengthFault(body, shortest, longest) || '',
      ].filter(Boolean);
    }),
  ];
}

export const checks: readonly ContentCheck[] = [
  {
    name: 'every planet has a landing for the first trip and another for later ones',
    faults: () =>
      eachRecord(planets, (planet, key) => {
        const { id, firstArrivalZoneId, arrivalZoneId, requiresFlag, lockText, minPartyLevel = 20 } = planet;
        return [
          id === key ? '' : `has the id ${id}`,
          firstArrivalZoneId && firstArrivalZoneId !== arrivalZoneId ? '' : 'has a single landing zone',
          Boolean(requiresFlag) === Boolean(lockText) ? '' : 'locks without a word',
          Boolean(requiresFlag) === (id !== 'rath') ? '' : 'is open too early',
          minPartyLevel >= 20 && minPartyLevel <= 84 ? '' : `is offered from level ${minPartyLevel}`,
        ].filter(Boolean);
      }),
  },
  {
    name: 'what a zone can give is listed as tools/generate/zoneitems.ts writes it',
    faults: () => [
      ...(JSON.stringify(zoneItems.zones) === JSON.stringify(generated) ? [] : ['the lists are out of date']),
      ...eachRecord(zoneItems.zones, (itemIds, zoneId) => [
        ...repeated(itemIds),
        // A list that can be completed must name nothing that does not exist.
        ...(findsOf(zoneId) ? itemIds : [])
          .filter((itemId) => !Object.hasOwn(ITEMS, itemId))
          .map((itemId) => `no item ${itemId}`),
      ]),
    ],
  },
  {
    name: 'help has a page for every first time, each in its place and readable in one go',
    faults: () => [
      ...pageFaults(help.pages, help.categories, 'help_', [309, 1088]),
      ...countFaults(
        new Set(Object.values(help.pages).flatMap(({ trigger }) => trigger ?? [])),
        Object.fromEntries(FIRST_TIMES.map((flag) => [flag, 1])),
      ),
    ],
  },
  {
    name: 'the encyclopedia opens entries that somebody or something can unlock',
    faults: () => [
      ...pageFaults(encyclopedia.entries, encyclopedia.categories, 'enc_', [222, 424]),
      ...eachRecord(
        encyclopedia.entries,
        ({ unlock }) => unlock !== undefined && !meetings.includes(unlock) && `waits for ${unlock}`,
      ),
    ],
  },
];
