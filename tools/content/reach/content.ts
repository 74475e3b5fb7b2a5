import abilitiesTable from '../../../Data/abilities.json';
import classesTable from '../../../Data/classes.json';
import climbing from '../../../Data/climbing.json';
import companionsTable from '../../../Data/companions.json';
import computing from '../../../Data/computing.json';
import crafting from '../../../Data/crafting.json';
import dialoguesTable from '../../../Data/dialogues.json';
import dungeoneering from '../../../Data/dungeoneering.json';
import dungeonsTable from '../../../Data/dungeons.json';
import encountersTable from '../../../Data/encounters.json';
import gathering from '../../../Data/gathering.json';
import mobsTable from '../../../Data/mobs.json';
import questsTable from '../../../Data/quests.json';
import shopTable from '../../../Data/shop.json';
import skillsTable from '../../../Data/skills.json';
import swimming from '../../../Data/swimming.json';
import zonesTable from '../../../Data/zones.json';
import { BATTLEFIELD_DEFS, BUILDING_DEFS } from '../../../Engine/battlefields';
import { ITEMS } from '../../generate/items/files';

const { template_dungeon: _, ...dungeons } = dungeonsTable.zones;

/** The tables that decide what a game can bring. */
export const CONTENT = {
  abilities: abilitiesTable.abilities,
  battlefields: BATTLEFIELD_DEFS,
  buildings: BUILDING_DEFS,
  classes: classesTable.classes,
  companions: companionsTable.companions,
  creatures: mobsTable.mobs,
  encounters: encountersTable.encounterTables,
  events: { ...computing.terminals, ...climbing.obstacles, ...swimming.obstacles },
  items: ITEMS,
  nodes: gathering.nodes,
  quests: questsTable.realQuests,
  recipes: crafting.recipes,
  scenes: dialoguesTable.dialogues,
  shops: shopTable.shops,
  skills: skillsTable.skills,
  traps: dungeoneering.traps,
  zones: { ...zonesTable.zones, ...dungeons },
} as const;

export type Content = typeof CONTENT;
