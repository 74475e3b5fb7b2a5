import classesTable from '../../Data/classes.json';
import companionsTable from '../../Data/companions.json';
import dialoguesTable from '../../Data/dialogues.json';
import factionsTable from '../../Data/factions.json';
import questsTable from '../../Data/quests.json';
import racesTable from '../../Data/races.json';
import zonesTable from '../../Data/zones.json';
import { buildCompanionInstance, COMPANIONS } from '../../Engine/companions';
import { Validator } from '../../Engine/datalayer';
import { ClassDB } from '../../Engine/equipment';
import { ItemsData } from '../../Engine/itemsdata';
import { canEquipWeaponType } from '../../Engine/skills';
import type { CompanionTemplate } from '../../Engine/types';
import { type ContentCheck, eachRecord } from './check';
import { lengthFault } from './counts';

const { companions } = companionsTable;

/** The two class masters wait on worlds that cannot be reached yet. */
const STILL_AWAY = ['grosk', 'fizk'];

const missing = (kind: string, table: object, ids: readonly (string | null | undefined)[]): string[] =>
  ids.flatMap((id) => (id && !Object.hasOwn(table, id) ? [`no ${kind} ${id}`] : []));

/** What is wrong with a worn item, if anything. */
function wornFault({ classId }: CompanionTemplate, slot: string, itemId: string): string[] {
  const item = ItemsData.resolve(itemId);
  if (!item) return [`no item ${itemId}`];
  return [
    item.slot === slot ? '' : `wears ${itemId} on ${slot}`,
    item.quality === 'common' ? '' : `starts with ${itemId}, which is ${item.quality}`,
    !item.armorType || ClassDB.canWearArmor(classId, item.armorType) ? '' : `cannot wear ${itemId}`,
  ].filter(Boolean);
}

export const checks: readonly ContentCheck[] = [
  {
    name: 'every companion passes its schema and its references exist',
    faults: () =>
      eachRecord(companions, (companion, key) => [
        ...Validator.validateNamed(companion, 'companion').errors,
        ...(companion.id === key ? [] : [`has the id ${companion.id}`]),
        ...missing('race', racesTable.races, [companion.raceId]),
        ...missing('class', classesTable.classes, [companion.classId]),
        ...missing('faction', factionsTable.factions, [companion.factionId]),
        ...missing('scene', dialoguesTable.dialogues, [
          companion.encounterDialogue,
          companion.benchDialogue,
          companion.walkoutDialogue,
        ]),
        ...(STILL_AWAY.includes(key)
          ? []
          : [
              ...missing('zone', zonesTable.zones, [companion.unlockZone]),
              ...missing('quest', questsTable.realQuests, [
                companion.unlockQuest,
                companion.hiddenDuringQuest,
              ]),
            ]),
      ]),
  },
  {
    name: 'every companion can wear and wield what it brings',
    faults: () =>
      eachRecord(COMPANIONS, (companion) => {
        const member = buildCompanionInstance(companion, companion.id);
        return Object.entries(companion.gear ?? {}).flatMap(([slot, worn]) => {
          if (typeof worn !== 'string') return [];
          const skilled = canEquipWeaponType(member, ItemsData.resolve(worn)?.weaponType);
          return [...wornFault(companion, slot, worn), ...(skilled ? [] : [`has no skill for ${worn}`])];
        });
      }),
  },
  {
    name: 'every companion has lore of a fitting length',
    faults: () => eachRecord(companions, ({ lore = '' }) => lengthFault(lore, 87, 477)),
  },
];
