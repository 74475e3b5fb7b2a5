/**
 * The types of the content tables. The compiler trusts them; `npm run content` verifies them record by
 * record.
 */

declare module '*/Data/skills.json' {
  const table: import('./index').SkillsTable;
  export default table;
}

declare module '*/Data/classes.json' {
  const table: import('./index').ClassesTable;
  export default table;
}

declare module '*/Data/races.json' {
  const table: Readonly<Record<'races', Readonly<Record<string, import('./index').Race>>>>;
  export default table;
}

declare module '*/Data/abilities.json' {
  const table: import('./index').AbilityCatalogue;
  export default table;
}

declare module '*/Data/item_suffixes.json' {
  const table: import('./index').SuffixRules;
  export default table;
}

declare module '*/Data/crafting.json' {
  const table: Readonly<Record<'recipes', Readonly<Record<string, import('./index').Recipe>>>>;
  export default table;
}

declare module '*/Data/gathering.json' {
  const table: Readonly<Record<'nodes', Readonly<Record<string, import('./index').GatheringNode>>>>;
  export default table;
}

declare module '*/Data/shop.json' {
  const table: Readonly<Record<'shops', Readonly<Record<string, import('./index').Shop>>>>;
  export default table;
}

declare module '*/Data/mobs.json' {
  const table: Readonly<Record<'mobs', Readonly<Record<string, import('./index').MobTemplate>>>>;
  export default table;
}

declare module '*/Data/encounters.json' {
  const table: Readonly<
    Record<'encounterTables', Readonly<Record<string, import('./index').EncounterTable>>>
  >;
  export default table;
}

declare module '*/Data/dungeoneering.json' {
  const table: Readonly<Record<'traps', Readonly<Record<string, import('./index').DungeonTrap>>>>;
  export default table;
}

declare module '*/Data/trapping.json' {
  const table: Readonly<Record<'traps', Readonly<Record<string, import('./index').PlayerTrap>>>>;
  export default table;
}

declare module '*/Data/computing.json' {
  const table: Readonly<Record<'terminals', Readonly<Record<string, import('./index').EventNode>>>>;
  export default table;
}

declare module '*/Data/climbing.json' {
  const table: Readonly<Record<'obstacles', Readonly<Record<string, import('./index').EventNode>>>>;
  export default table;
}

declare module '*/Data/swimming.json' {
  const table: Readonly<Record<'obstacles', Readonly<Record<string, import('./index').EventNode>>>>;
  export default table;
}

declare module '*/Data/factions.json' {
  const table: Readonly<Record<'factions', Readonly<Record<string, import('./index').Faction>>>>;
  export default table;
}

declare module '*/Data/speakers.json' {
  const table: Readonly<Record<'speakers', Readonly<Record<string, import('./index').Speaker>>>>;
  export default table;
}

declare module '*/Data/dialogues.json' {
  const table: Readonly<Record<'dialogues', Readonly<Record<string, import('./index').Dialogue>>>>;
  export default table;
}

declare module '*/Data/quests.json' {
  const table: Readonly<
    Record<'realQuests' | 'testQuests', Readonly<Record<string, import('./index').Quest>>>
  >;
  export default table;
}

declare module '*/Data/companions.json' {
  const table: Readonly<Record<'companions', Readonly<Record<string, import('./index').CompanionTemplate>>>>;
  export default table;
}

declare module '*/Data/planets.json' {
  const table: Readonly<Record<'planets', Readonly<Record<string, import('./index').Planet | string>>>>;
  export default table;
}

declare module '*/Data/zones.json' {
  const table: Readonly<Record<'zones', Readonly<Record<string, import('./index').ZoneTemplate>>>>;
  export default table;
}

declare module '*/Data/dungeons.json' {
  const table: Readonly<Record<'zones', Readonly<Record<string, import('./index').DungeonRecord>>>>;
  export default table;
}

declare module '*/Data/gamemodes.json' {
  const table: {
    readonly modes: Readonly<Record<'normal' | 'hardcore', import('./index').GameMode>>;
    readonly flagOverrides: Readonly<Record<import('./index').RunFlag, import('./index').GameMode>>;
  };
  export default table;
}

declare module '*/Data/zoology.json' {
  const table: { readonly pets: readonly import('./index').PetTemplate[] };
  export default table;
}

declare module '*/Data/summoning.json' {
  const table: { readonly pets: readonly import('./index').PetTemplate[] };
  export default table;
}

declare module '*/Data/necromancy.json' {
  const table: { readonly pets: readonly import('./index').PetTemplate[] };
  export default table;
}

declare module '*/Data/robotics.json' {
  const table: { readonly pets: readonly import('./index').PetTemplate[] };
  export default table;
}

declare module '*/Data/achievements.json' {
  const table: Readonly<Record<'achievements', Readonly<Record<string, import('./index').AchievementDef>>>>;
  export default table;
}

declare module '*/Data/zoneitems.json' {
  import type {} from './index';

  const table: Readonly<Record<'zones', Readonly<Record<string, readonly string[]>>>>;
  export default table;
}

declare module '*/Data/help.json' {
  const table: {
    readonly '//'?: string;
    readonly categories: readonly import('./index').CodexCategory[];
    readonly pages: Readonly<Record<string, import('./index').HelpPage>>;
  };
  export default table;
}

declare module '*/Data/encyclopedia.json' {
  const table: {
    readonly categories: readonly import('./index').CodexCategory[];
    readonly entries: Readonly<Record<string, import('./index').EncyclopediaEntry>>;
  };
  export default table;
}

declare module '*/Data/battlefields.json' {
  const table: Readonly<
    Record<'battlefields', Readonly<Record<string, import('./index').BattlefieldDef | string>>>
  >;
  export default table;
}

declare module '*/Data/buildings.json' {
  const table: Readonly<
    Record<'buildings', Readonly<Record<string, import('./index').BuildingDef | string>>>
  >;
  export default table;
}

declare module '*/Data/ships.json' {
  const table: import('./index').ShipsTable;
  export default table;
}

declare module '*/Data/items/ammo.json' {
  const table: { readonly items: Readonly<Record<string, import('./index').ItemTemplate>> };
  export default table;
}

declare module '*/Data/items/armor.json' {
  const table: { readonly items: Readonly<Record<string, import('./index').ItemTemplate>> };
  export default table;
}

declare module '*/Data/items/artifacts.json' {
  const table: { readonly items: Readonly<Record<string, import('./index').ItemTemplate>> };
  export default table;
}

declare module '*/Data/items/consumables.json' {
  const table: { readonly items: Readonly<Record<string, import('./index').ItemTemplate>> };
  export default table;
}

declare module '*/Data/items/materials.json' {
  const table: { readonly items: Readonly<Record<string, import('./index').ItemTemplate>> };
  export default table;
}

declare module '*/Data/items/mounts.json' {
  const table: { readonly items: Readonly<Record<string, import('./index').ItemTemplate>> };
  export default table;
}

declare module '*/Data/items/pets.json' {
  const table: { readonly items: Readonly<Record<string, import('./index').ItemTemplate>> };
  export default table;
}

declare module '*/Data/items/quest.json' {
  const table: { readonly items: Readonly<Record<string, import('./index').ItemTemplate>> };
  export default table;
}

declare module '*/Data/items/shark_card.json' {
  const table: { readonly items: Readonly<Record<string, import('./index').ItemTemplate>> };
  export default table;
}

declare module '*/Data/items/ship_part.json' {
  const table: { readonly items: Readonly<Record<string, import('./index').ItemTemplate>> };
  export default table;
}

declare module '*/Data/items/socketables.json' {
  const table: { readonly items: Readonly<Record<string, import('./index').ItemTemplate>> };
  export default table;
}

declare module '*/Data/items/trinkets.json' {
  const table: { readonly items: Readonly<Record<string, import('./index').ItemTemplate>> };
  export default table;
}

declare module '*/Data/items/weapons.json' {
  const table: { readonly items: Readonly<Record<string, import('./index').ItemTemplate>> };
  export default table;
}
