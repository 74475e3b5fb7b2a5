import buildingsTable from '../../Data/buildings.json';
import classesTable from '../../Data/classes.json';
import gathering from '../../Data/gathering.json';
import mobsTable from '../../Data/mobs.json';
import racesTable from '../../Data/races.json';
import shipsTable from '../../Data/ships.json';
import skillsTable from '../../Data/skills.json';
import zonesTable from '../../Data/zones.json';
import { BATTLEFIELD_DEFS, BUILDING_DEFS } from '../../Engine/battlefields';
import { allTileKeys, isEdgeTile } from '../../Engine/battlefields/grid';
import { madeBy, rollsOf } from '../../Engine/battlefields/production';
import { GENERIC_GEAR } from '../../Engine/battlefields/recruits';
import { maxTierOf, tierMultiplier, upgradeCosts } from '../../Engine/battlefields/tiers';
import { SHIP_DEFS } from '../../Engine/ships';
import { SKILL_MAX_LEVEL } from '../../Engine/skills';
import type { BuildingDef } from '../../Engine/types';
import { gameIcons } from '../../ui/kit/icons/gameIcons';
import { buildings } from '../generate/battlefields/buildings';
import { ITEMS } from '../generate/items/files';
import { type ContentCheck, eachRecord } from './check';
import { reachOf } from './reach';

const reach = reachOf();

type Table = Readonly<Record<string, unknown>>;

/** The ids that are missing from a table. */
const strangers = (kind: string, ids: readonly string[], table: Table): string[] =>
  [...new Set(ids)].filter((id) => !Object.hasOwn(table, id)).map((id) => `no ${kind} ${id}`);

const itemIds = (lines: readonly { readonly itemId: string }[] = []) => lines.map(({ itemId }) => itemId);

/** The materials for every tier of the building. */
const materialsOf = (building: BuildingDef) =>
  Array.from({ length: maxTierOf(building) }, (_, tier) => itemIds(upgradeCosts(building, tier + 1))).flat();

export const checks: readonly ContentCheck[] = [
  {
    name: 'the buildings are what tools/generate/buildings.ts writes',
    faults: () =>
      JSON.stringify(buildingsTable.buildings) === JSON.stringify(buildings) ? [] : ['the table differs'],
  },
  {
    name: 'every building names materials, skills and classes that exist, at every tier',
    faults: () =>
      eachRecord(BUILDING_DEFS, (building, id) => {
        const { requires = {}, grantsXp = {}, production, recruits = [], description } = building;
        const skills = [...Object.keys(requires), ...Object.keys(grantsXp), production?.skillId ?? []].flat();
        const goods = [...itemIds(production?.inputs), ...itemIds(production?.outputs)];
        return [
          ...(building.id === id && description ? [] : ['has another id, or nothing to say']),
          ...strangers('item', [...materialsOf(building), ...goods], ITEMS),
          ...strangers('icon', [building.icon], gameIcons),
          ...strangers('skill', skills, skillsTable.skills),
          ...strangers(
            'class',
            recruits.map(({ classId }) => classId),
            classesTable.classes,
          ),
        ];
      }),
  },
  {
    name: 'every building can be raised to its highest tier',
    faults: () =>
      eachRecord(BUILDING_DEFS, (building, id) => {
        const tier = reach.buildings.level(id);
        return tier < maxTierOf(building) && `stops at tier ${tier}`;
      }),
  },
  {
    name: 'some of those who sign on at a work can work there',
    faults: () =>
      eachRecord(BUILDING_DEFS, ({ production, recruits = [] }) => {
        const { skillId = '' } = production ?? {};
        const skilled = recruits.filter(({ classId }) =>
          classesTable.classes[classId]?.skills.includes(skillId),
        );
        return recruits.length > 0 && skilled.length === 0 && `nobody knows ${skillId}`;
      }),
  },
  {
    name: 'a worker makes each product from the very skill level that the war map names',
    faults: () =>
      eachRecord(BUILDING_DEFS, ({ production }) =>
        (production?.outputs ?? []).flatMap(({ itemId, minSkill = 1 }) => {
          const made = production ? madeBy({ production, mult: 1 }, minSkill) : [];
          return itemIds(made).includes(itemId) ? [] : [`no ${itemId} at level ${minSkill}`];
        }),
      ),
  },
  {
    name: 'every tier of a work brings in more, whatever the skill of the worker',
    faults: () =>
      eachRecord(BUILDING_DEFS, (building) => {
        const { production } = building;
        if (!production?.outputs && !production?.asteroidFed) return false;
        const madeAt = (tier: number, level: number) => {
          const shift = { production, mult: tierMultiplier(tier) };
          if (production.asteroidFed) return rollsOf(shift);
          return madeBy(shift, level).reduce((sum, { qty }) => sum + qty, 0);
        };
        return Array.from({ length: SKILL_MAX_LEVEL }, (_, index) => index + 1).flatMap((level) => {
          const yields = Array.from({ length: maxTierOf(building) }, (_, tier) => madeAt(tier + 1, level));
          const rises = yields.every((made, tier) => made === 0 || made > (yields[tier - 1] ?? 0));
          return rises ? [] : [`makes ${yields} at level ${level}`];
        });
      }),
  },
  {
    name: 'every battlefield fits its grid and names creatures, buildings, classes and races that exist',
    faults: () =>
      eachRecord(BATTLEFIELD_DEFS, (def, id) => {
        const { enemyPools, prebuiltTiles, startingTiles, fillRule, startingGenerics = [] } = def;
        const tiles = Object.values(prebuiltTiles);
        const pools = [...(enemyPools.wave ?? []), ...(enemyPools.elite ?? [])].map(({ mobId }) => mobId);
        const held = [...tiles.map(({ pop }) => pop), fillRule?.pop].flatMap((pop) => Object.keys(pop ?? {}));
        const peoples = Object.values(def.recruitRaceTables ?? {}).flat();
        const grid = Object.fromEntries(allTileKeys(def).map((key) => [key, true]));
        const post = prebuiltTiles[startingTiles[0] ?? ''];
        return [
          ...(def.id === id && def.lore ? [] : ['has another id, or no lore']),
          ...(post?.control === 'player' && post.buildingId === 'command_post' ? [] : ['has no camp']),
          ...(Object.hasOwn(zonesTable.zones, def.zoneId) ? ['its zone is taken'] : []),
          ...strangers('tile', [...Object.keys(prebuiltTiles), ...startingTiles], grid),
          ...strangers('creature', [...pools, ...held], mobsTable.mobs),
          ...strangers(
            'building',
            tiles.flatMap(({ buildingId }) => buildingId ?? []),
            BUILDING_DEFS,
          ),
          ...strangers('people', [...peoples, ...startingGenerics.map((g) => g.raceId)], racesTable.races),
          ...strangers(
            'class',
            startingGenerics.map((g) => g.classId),
            classesTable.classes,
          ),
        ];
      }),
  },
  {
    name: 'a battlefield in space starts with a hangar that no wave strikes, and its asteroids exist',
    faults: () =>
      eachRecord(BATTLEFIELD_DEFS, (def) => {
        if (def.domain !== 'space') return [];
        const { startingTiles, prebuiltTiles, asteroidRule } = def;
        const hasHangar = startingTiles.some(
          (key) => BUILDING_DEFS[prebuiltTiles[key]?.buildingId ?? '']?.repairsShips && !isEdgeTile(key, def),
        );
        const asteroids = [
          ...Object.values(prebuiltTiles).flatMap(({ asteroidNodeId }) => asteroidNodeId ?? []),
          ...(asteroidRule?.nodes ?? []).map(({ nodeId }) => nodeId),
        ];
        return [
          ...(hasHangar ? [] : ['has no safe hangar']),
          ...strangers('node', asteroids, gathering.nodes),
        ];
      }),
  },
  {
    name: 'recruits bring things that exist, each in its slot',
    faults: () =>
      eachRecord(GENERIC_GEAR, (gear, classId) => [
        ...strangers('class', [classId], classesTable.classes),
        ...Object.entries(gear)
          .filter(([slot, itemId]) => typeof itemId !== 'string' || ITEMS[itemId]?.slot !== slot)
          .map(([slot, itemId]) => `${itemId} does not go into the ${slot} slot`),
      ]),
  },
  {
    name: 'every ship has a class, a line and parts that fit it',
    faults: () => [
      ...eachRecord(shipsTable.shipLines, ({ races }) => strangers('people', races, racesTable.races)),
      ...eachRecord(SHIP_DEFS, (ship, id) => [
        ...(ship.id === id && ship.lore ? [] : ['has another id, or no lore']),
        ...strangers('class', [ship.shipClass], shipsTable.shipClasses),
        ...strangers('line', [ship.line ?? ''], shipsTable.shipLines),
        ...(Object.keys(ship.defaultParts).join() === shipsTable.shipSlots.join() ? [] : ['lacks slots']),
        ...Object.entries(ship.defaultParts)
          .filter(([slot, partId]) => {
            const part = partId === null ? null : ITEMS[partId];
            return part !== null && (part?.shipSlot !== slot || part.shipClass !== ship.shipClass);
          })
          .map(([slot, partId]) => `${partId} does not fit the ${slot} slot`),
      ]),
    ],
  },
];
