import abilitiesTable from '../../Data/abilities.json';
import factionsTable from '../../Data/factions.json';
import mobsTable from '../../Data/mobs.json';
import questsTable from '../../Data/quests.json';
import { Validator } from '../../Engine/datalayer';
import type { MobTemplate } from '../../Engine/types';
import { ITEMS } from '../generate/items/files';
import { type ContentCheck, eachRecord } from './check';
import { lengthFault, repeated } from './counts';

const { mobs } = mobsTable;
const everyMob = Object.values(mobs);

/** How much the slavers mind each death; the people of Rath are glad by as much, Ceta'Canaashen by a fifth. */
const SLAVER_RANKS = [10, 25, 35, 50, 100, 250, 500];

function standingFault({ factionId, killReputation = [] }: MobTemplate): string | false {
  if (factionId !== 'darkmoon_slavers') return false;
  const of = (faction: string) => killReputation.find((change) => change.factionId === faction)?.amount ?? 0;
  const rank = of('rath_population');
  return (
    (!SLAVER_RANKS.includes(rank) ||
      of('darkmoon_slavers') !== -rank ||
      of('ceta_canaashen') !== Math.floor(rank / 5)) &&
    `its death moves the standings by ${killReputation.map(({ amount }) => amount).join(', ')}`
  );
}

/** A carcass gives its meat for certain, then up to three kinds of skin or plumage, then a bone. */
function carcassFault({ type, butcheryXp, butcheryLoot = [] }: MobTemplate): string | false {
  const parts = butcheryLoot.map((line) => line.type).join(' ');
  if (type !== 'beast') return !/^(bone)?$/.test(parts) && `gives ${parts}`;
  if (butcheryXp === undefined) return 'cannot be butchered';
  const sure = butcheryLoot[0]?.chance ?? 1;
  return (!/^(meat( (hide|feather|scale)){0,3} bone)?$/.test(parts) || sure !== 1) && `gives ${parts}`;
}

export const checks: readonly ContentCheck[] = [
  {
    name: 'every creature passes its schema and its references exist',
    faults: () => [
      ...repeated(everyMob.map(({ name }) => name)),
      ...eachRecord(mobs, (mob, key) => {
        const { loot = [], butcheryLoot = [], killReputation = [], factionId, currencyDrop } = mob;
        return [
          ...Validator.validateNamed(mob, 'enemy').errors,
          ...(mob.id === key ? [] : [`has the id ${mob.id}`]),
          ...[...loot, ...butcheryLoot].flatMap(({ itemId }) =>
            Object.hasOwn(ITEMS, itemId) ? [] : [`no item ${itemId}`],
          ),
          ...loot.flatMap(({ questId }) =>
            questId && !Object.hasOwn(questsTable.realQuests, questId) ? [`no quest ${questId}`] : [],
          ),
          ...[...killReputation.map((change) => change.factionId), factionId ?? 'rath_population'].flatMap(
            (id) => (Object.hasOwn(factionsTable.factions, id) ? [] : [`no faction ${id}`]),
          ),
          ...mob.abilities.flatMap((id) =>
            !Object.hasOwn(abilitiesTable.abilities, id) ? [`no ability ${id}`] : [],
          ),
          ...((currencyDrop?.min ?? 0) > (currencyDrop?.max ?? 0) ? ['carries less than its least'] : []),
        ];
      }),
    ],
  },
  {
    name: 'a creature has two to four abilities, the basic attack last, and a description',
    faults: () =>
      eachRecord(mobs, ({ abilities: strikes, description = '', type = '', tags = [] }) => {
        if (strikes.length < 2 || strikes.length > 4 || strikes.at(-1) !== 'basic_attack') {
          return `strikes with ${strikes}`;
        }
        if (!tags.includes(type)) return 'is not tagged by its type';
        return lengthFault(description, 50, 375);
      }),
  },
  {
    name: 'killing a slaver changes the standings by its rank',
    faults: () => eachRecord(mobs, standingFault),
  },
  {
    name: 'carcasses give meat, then skin or plumage, then bone',
    faults: () => eachRecord(mobs, carcassFault),
  },
  {
    name: 'quest items drop for certain, one at a time, and only for their quest',
    faults: () =>
      eachRecord(mobs, ({ loot = [] }) =>
        loot
          .filter(({ itemId, questId, chance, qty }) =>
            questId
              ? chance !== 1 || qty !== 1
              : ITEMS[itemId]?.type === 'quest' && !ITEMS[itemId]?.tags?.includes('trophy'),
          )
          .map(({ itemId }) => itemId),
      ),
  },
];
