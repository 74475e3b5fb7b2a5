import dungeonsTable from '../../../Data/dungeons.json';
import encountersTable from '../../../Data/encounters.json';
import gathering from '../../../Data/gathering.json';
import mobsTable from '../../../Data/mobs.json';
import zonesTable from '../../../Data/zones.json';
import type { GatheringNode, MobTemplate } from '../../../Engine/types';
import { ITEMS } from '../items/files';
import { FORETOLD, GRAFTMARKET, SAME_FINDS, ZONE_ORDER } from './zones';

const { mobs } = mobsTable;
const { nodes } = gathering;

const givenBy = ({ drops }: GatheringNode) => drops.map(({ itemId }) => itemId);
const carriedBy = ({ loot = [] }: MobTemplate) => loot.map(({ itemId }) => itemId);
const carvedFrom = ({ butcheryLoot = [] }: MobTemplate) => butcheryLoot.map(({ itemId }) => itemId);

/** Quest items are not collectable: they stop dropping when the quest is done. */
const isCollectable = (itemId: string) => ITEMS[itemId]?.type !== 'quest';

/** Sorted by character code, so that no locale can change the table. */
const listed = (itemIds: Iterable<string>) => [...new Set(itemIds)].sort();

/** Everything that a zone's own nodes and fights can give, or nothing for a zone without encounters. */
export function findsOf(zoneId: string): readonly string[] | undefined {
  const zone = zonesTable.zones[zoneId] ?? dungeonsTable.zones[zoneId];
  const table = encountersTable.encounterTables[zone?.encounterTableId ?? ''];
  if (!table) return undefined;
  const gathered = table.slots.flatMap(({ type, nodeId = '' }) => {
    const node = type === 'gather_node' ? nodes[nodeId] : undefined;
    return node ? givenBy(node) : [];
  });
  const fought = table.combatPool.flatMap(({ enemyId }) => {
    const mob = mobs[enemyId];
    return mob ? [...carriedBy(mob), ...carvedFrom(mob)] : [];
  });
  return listed([...gathered, ...fought].filter(isCollectable));
}

/** Each vein, patch, pool and carcass of Rath, with all that it gives. */
const FINDS = [...Object.values(nodes).map(givenBy), ...Object.values(mobs).map(carvedFrom)]
  .map((itemIds) => itemIds.filter(isCollectable))
  .filter((itemIds) => itemIds.length > 0);

/** A prime step: zones that follow each other differ, and a walk meets every find once. */
const STRIDE = 37;

/**
 * Zones of unreachable worlds have no encounters yet. Until they do, each list is filled from Rath's finds up
 * to its planned length.
 */
function foretold(place: number, length: number): readonly string[] {
  const itemIds = new Set<string>();
  for (let step = 0; step < FINDS.length && itemIds.size < length; step++) {
    const find = FINDS[(place + step * STRIDE) % FINDS.length] ?? [];
    for (const itemId of find) if (itemIds.size < length) itemIds.add(itemId);
  }
  return listed(itemIds);
}

function listOf(zoneId: string): readonly string[] {
  const twin = SAME_FINDS[zoneId];
  if (twin) return listOf(twin);
  if (zoneId === 'the_graftmarket') return GRAFTMARKET;
  return findsOf(zoneId) ?? foretold(ZONE_ORDER.indexOf(zoneId), FORETOLD[zoneId] ?? 0);
}

export const zones = Object.fromEntries(ZONE_ORDER.map((zoneId) => [zoneId, listOf(zoneId)]));
