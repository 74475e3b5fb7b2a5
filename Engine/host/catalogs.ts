import content from '../../Data/abilities.json';
import encyclopedia from '../../Data/encyclopedia.json';
import factions from '../../Data/factions.json';
import help from '../../Data/help.json';
import mobs from '../../Data/mobs.json';
import quests from '../../Data/quests.json';
import { Loader } from '../datalayer';
import { isFields } from '../datalayer/fields';
import { ItemsData } from '../itemsdata';
import type { EncyclopediaCatalog, EntityCatalog, HelpCatalog } from './catalogViews';
import { promised } from './promised';

/** Content lookups for the UI. The returned records are shared and must not be mutated. */
export const catalogCalls = {
  /** Includes the suffix variants resolved so far. */
  getItemCatalog: promised(() =>
    Object.fromEntries(
      Object.entries(ItemsData.items).filter(([id, item]) => !id.startsWith('_comment') && isFields(item)),
    ),
  ),
  getItemTemplate: promised((itemId: string) => ItemsData.resolve(itemId)),
  getBuffCatalog: promised(() => content.buffs),
  getQuestCatalog: promised(() => quests.realQuests),
  getFactionCatalog: promised(() => factions.factions),
  getHelpCatalog: promised((): HelpCatalog => ({ categories: help.categories, pages: help.pages })),
  getEncyclopediaCatalog: promised((): EncyclopediaCatalog => {
    const { categories, entries } = encyclopedia;
    return { categories, entries };
  }),
  getEntityCatalog: promised((): EntityCatalog => ({ ...abilityNames(), ...zoneNames(), ...mobNames() })),
};

function abilityNames(): Pick<EntityCatalog, 'abilities'> {
  const named = Object.entries(content.abilities).flatMap(([id, ability]) => {
    if (typeof ability === 'string' || id.startsWith('_') || !ability.name) return [];
    const { name, resourceCost = null, cooldown = 0, tags = [], description = '', passive = false } = ability;
    return [[id, { name, resourceCost, cooldown, tags, description, passive }] as const];
  });
  return { abilities: Object.fromEntries(named) };
}

function zoneNames(): Pick<EntityCatalog, 'zones' | 'regions'> {
  const zones = Loader.loadAll('templates/zones/', 'zone').items;
  return {
    zones: Object.fromEntries(
      zones.map((zone) => [
        zone.id,
        {
          name: zone.name,
          regionId: zone.regionId ?? null,
          zoneType: zone.zoneType ?? null,
          minLevel: zone.minPartyLevel,
          maxLevel: zone.maxPartyLevel,
          lore: zone.lore ?? '',
        },
      ]),
    ),
    regions: Object.fromEntries(
      zones.flatMap(({ regionId }) => (regionId ? [[regionId, { name: regionName(regionId) }]] : [])),
    ),
  };
}

const regionName = (id: string): string =>
  id.replaceAll('_', ' ').replace(/\b\w/g, (letter) => letter.toUpperCase());

function mobNames(): Pick<EntityCatalog, 'mobs'> {
  const named = Object.entries(mobs.mobs).filter(([id, { name }]) => /^[a-z0-9_]+$/.test(id) && name);
  return {
    mobs: Object.fromEntries(named.map(([id, { name, type }]) => [id, { name, type: type ?? null }])),
  };
}
