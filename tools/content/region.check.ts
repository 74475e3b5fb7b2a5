import abilitiesTable from '../../Data/abilities.json';
import climbing from '../../Data/climbing.json';
import companionsTable from '../../Data/companions.json';
import computing from '../../Data/computing.json';
import dialoguesTable from '../../Data/dialogues.json';
import dungeoneering from '../../Data/dungeoneering.json';
import encountersTable from '../../Data/encounters.json';
import factionsTable from '../../Data/factions.json';
import gamemodes from '../../Data/gamemodes.json';
import gathering from '../../Data/gathering.json';
import mobsTable from '../../Data/mobs.json';
import necromancy from '../../Data/necromancy.json';
import robotics from '../../Data/robotics.json';
import shopTable from '../../Data/shop.json';
import summoning from '../../Data/summoning.json';
import swimming from '../../Data/swimming.json';
import trapping from '../../Data/trapping.json';
import zonesTable from '../../Data/zones.json';
import zoology from '../../Data/zoology.json';
import { Validator } from '../../Engine/datalayer';
import { outgrownMult } from '../../Engine/progression';
import type { EncounterSlot, ZoneTemplate } from '../../Engine/types';
import { ITEMS } from '../generate/items/files';
import { type ContentCheck, eachRecord } from './check';
import { countFaults, lengthFault, repeated } from './counts';

const { mobs } = mobsTable;
const { zones } = zonesTable;
const { factions } = factionsTable;
const { encounterTables } = encountersTable;
const pets = [zoology, summoning, necromancy, robotics].flatMap((school) => school.pets);

function schemaFaults(records: Readonly<Record<string, { readonly id: string }>>, schema: string): string[] {
  return eachRecord(records, (record, key) => [
    ...(record.id === key ? [] : [`has the id ${record.id}`]),
    ...Validator.validateNamed(record, schema).errors,
  ]);
}

/** The table that each kind of encounter slot refers to. */
const OPENS: Readonly<Record<string, Readonly<Record<string, unknown>>>> = {
  gather_node: gathering.nodes,
  terminal: computing.terminals,
  climb_obstacle: climbing.obstacles,
  swim_obstacle: swimming.obstacles,
  trap: dungeoneering.traps,
};

/** The reroll condition that skips a slot which the party could not use. */
function conditionFor({ type, nodeId = '' }: EncounterSlot): string | undefined {
  switch (type) {
    case 'companion':
      return 'no_eligible_companions';
    case 'quest':
      return 'no_eligible_quests';
    case 'locked_chest':
      return 'no_party_skill:lockpicking';
    case 'terminal':
      return 'no_party_skill:computing';
    case 'gather_node': {
      const node = gathering.nodes[nodeId];
      if (node?.tags?.includes('class_quest')) return `quest_inactive:q_${nodeId.replace('_node', '')}`;
      const { requiredProfession: profession, minSkillLevel: level = 0 } = node ?? {};
      return level > 1 ? `no_party_skill_min:${profession}:${level}` : `no_party_profession:${profession}`;
    }
    default:
      return undefined;
  }
}

/** The share of a zone's fights that still teach a party of that level. */
function teachingShare({ encounterTableId = '' }: ZoneTemplate, level: number): number {
  const { combatPool = [], exclusiveGroups = [] } = encounterTables[encounterTableId] ?? {};
  const weigh = (pool: typeof combatPool) => pool.reduce((sum, { weight }) => sum + weight, 0);
  const teaching = combatPool.filter(({ enemyId }) => {
    const company = exclusiveGroups.find((group) => group.includes(enemyId)) ?? [enemyId];
    return company.some((id) => outgrownMult(level, mobs[id]?.level ?? 1, 'character') > 0);
  });
  return weigh(teaching) / weigh(combatPool);
}

const encounterChecks: readonly ContentCheck[] = [
  {
    name: 'encounter tables leave room for fights, name what exists and spare a party what it cannot use',
    faults: () => [
      ...schemaFaults(encounterTables, 'encounterTable'),
      ...eachRecord(encounterTables, ({ slots, combatPool, exclusiveGroups = [] }) => {
        const pool = combatPool.map(({ enemyId }) => enemyId);
        const grouped = exclusiveGroups.flat();
        return [
          ...(slots.reduce((sum, { chance }) => sum + chance, 0) < 1 ? [] : ['never comes to a fight']),
          ...slots.flatMap((slot) => {
            const target = slot.nodeId ?? slot.trapId ?? slot.type;
            const found = OPENS[slot.type];
            if (found && !Object.hasOwn(found, target)) return [`no ${target}`];
            return slot.rerollIf === conditionFor(slot) ? [] : [`${target} comes unless ${slot.rerollIf}`];
          }),
          ...combatPool
            .filter(({ enemyId, weight }) => !Object.hasOwn(mobs, enemyId) || weight < 1)
            .map(({ enemyId }) => `${enemyId} never comes`),
          ...repeated(grouped),
          ...grouped.filter((id) => !pool.includes(id)).map((id) => `${id} is not in the pool`),
        ];
      }),
    ],
  },
  {
    name: 'companions are met in the zone where they live, and in no other',
    faults: () =>
      eachRecord(zones, ({ encounterTableId = '' }, zoneId) => {
        const met = encounterTables[encounterTableId]?.recruitPool ?? [];
        const living = Object.values(companionsTable.companions).filter(
          (one) => one.unlockZone === zoneId && one.encounterDialogue,
        );
        return countFaults(met, Object.fromEntries(living.map(({ id }) => [id, 1])));
      }),
  },
  {
    name: 'half of the fights in a zone still teach a party that waits for the next one to open',
    faults: () => {
      const open = Object.values(zones)
        .filter(({ zoneType }) => zoneType === 'combat')
        .sort((a, b) => (a.minPartyLevel ?? 1) - (b.minPartyLevel ?? 1));
      return open.flatMap((zone, i) => {
        const lastLevel = (open[i + 1]?.minPartyLevel ?? 1) - 1;
        return teachingShare(zone, lastLevel) < 0.5
          ? [`${zone.id}: teaches little at level ${lastLevel}`]
          : [];
      });
    },
  },
];

const events = { ...computing.terminals, ...climbing.obstacles, ...swimming.obstacles };

const eventChecks: readonly ContentCheck[] = [
  {
    name: 'traps, snares, terminals, climbs and swims pass their schemas and give items that exist',
    faults: () => [
      ...schemaFaults(dungeoneering.traps, 'trap'),
      ...schemaFaults(trapping.traps, 'trap'),
      ...schemaFaults(events, 'eventNode'),
      ...eachRecord({ ...events, ...dungeoneering.traps }, (place) =>
        (('disarm' in place ? place.disarm?.drops : 'drops' in place && place.drops) || [])
          .filter(({ itemId }) => !Object.hasOwn(ITEMS, itemId))
          .map(({ itemId }) => `no item ${itemId}`),
      ),
      ...eachRecord(
        trapping.traps,
        ({ catchChance, encounterChance }) => catchChance + encounterChance >= 1 && 'is never empty',
      ),
    ],
  },
  {
    name: 'every terminal, climb and swim has a text for each way it can go',
    faults: () =>
      eachRecord(
        events,
        ({ approachText, successText, failText, standBackText }) =>
          !(approachText && successText && failText && standBackText) && 'falls silent',
      ),
  },
];

const zoneChecks: readonly ContentCheck[] = [
  {
    name: 'every scene that plays on arrival exists',
    faults: () =>
      eachRecord(zones, ({ loreScenes = [] }) =>
        loreScenes
          .filter(({ dialogueId }) => !Object.hasOwn(dialoguesTable.dialogues, dialogueId))
          .map(({ dialogueId }) => `no scene ${dialogueId}`),
      ),
  },
  {
    name: 'every zone passes its schema and is what its type says',
    faults: () => [
      ...schemaFaults(zones, 'zone'),
      ...eachRecord(zones, ({ zoneType, encounterTableId, factionId, sellMultiplier, lore = '' }, id) => {
        const sells = Object.hasOwn(shopTable.shops, id);
        const table = zoneType === 'combat' ? `enc_${id}` : undefined;
        if (encounterTableId !== table || (table && !Object.hasOwn(encounterTables, table))) {
          return `rolls ${encounterTableId}`;
        }
        if (sells !== (zoneType === 'shop') || sells !== (factionId === 'rath_population')) {
          return 'is half a shop';
        }
        return sellMultiplier !== (sells ? 0.5 : 0.25)
          ? `pays ${sellMultiplier}`
          : lengthFault(lore, 85, 375);
      }),
    ],
  },
  {
    name: 'every faction passes its schema and says what it is',
    faults: () => [
      ...schemaFaults(factions, 'faction'),
      ...eachRecord(factions, ({ description = '', tags = [] }) =>
        tags.includes('god') && !/\. Standing reflects .+\.$/.test(description)
          ? 'does not say what its favor reflects'
          : lengthFault(description, 112, 825),
      ),
    ],
  },
  {
    name: 'new games start with things that exist',
    faults: () =>
      Object.values({ ...gamemodes.modes, ...gamemodes.flagOverrides })
        .flatMap(({ startingInventory }) => startingInventory ?? [])
        .filter(({ itemId }) => !Object.hasOwn(ITEMS, itemId))
        .map(({ itemId }) => `no item ${itemId}`),
  },
  {
    name: 'every pet has an id of its own and abilities that exist from the first level',
    faults: () => [
      ...repeated(pets.map(({ id }) => id)),
      ...pets.flatMap(({ id, abilities: tricks, unlockLevel }) =>
        tricks
          .filter((trick) => !Object.hasOwn(abilitiesTable.abilities, trick.id))
          .map((trick) => `${id}: no ability ${trick.id}`)
          .concat(tricks.some(({ level = 1 }) => level <= unlockLevel) ? [] : [`${id}: knows nothing yet`]),
      ),
    ],
  },
];

export const checks: readonly ContentCheck[] = [...encounterChecks, ...eventChecks, ...zoneChecks];
