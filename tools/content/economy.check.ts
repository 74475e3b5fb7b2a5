import crafting from '../../Data/crafting.json';
import encounters from '../../Data/encounters.json';
import gathering from '../../Data/gathering.json';
import races from '../../Data/races.json';
import shop from '../../Data/shop.json';
import skills from '../../Data/skills.json';
import zones from '../../Data/zones.json';
import { Validator } from '../../Engine/datalayer';
import type { GatheringNode, ItemQty, Recipe } from '../../Engine/types';
import { ITEMS } from '../generate/items/files';
import { METALS } from '../generate/items/metals';
import { nodes } from '../generate/items/nodes';
import { recipes } from '../generate/items/recipes';
import { type ContentCheck, eachRecord } from './check';

/** What nobody buys: the things of a quest are handed over, and a ship keeps its parts. */
const UNSOLD = ['quest', 'ship_part'];

/** How many recipes each profession's book holds at the least. */
const BOOKS: Readonly<Record<string, number>> = {
  cooking: 2,
  metallurgy: 6,
  jewelcrafting: 2,
  fabrication: 23,
  carpentry: 8,
  tanning: 5,
  spinning: 2,
  tailoring: 12,
  weaponsmithing: 22,
  armorsmithing: 12,
  leatherworking: 16,
  fletching: 8,
  enchanting: 2,
  engineering: 5,
  alchemy: 7,
};

const unknownItems = (lines: readonly { readonly itemId: string }[]) =>
  lines.filter(({ itemId }) => !Object.hasOwn(ITEMS, itemId)).map(({ itemId }) => `no item ${itemId}`);

const noProfession = (skillId: string | null | undefined) =>
  skills.skills[skillId ?? '']?.type === 'profession' ? [] : [`no profession ${skillId}`];

/** Where a committed record differs from the generator's output. */
const stale = <T>(records: Readonly<Record<string, T>>, rule: Readonly<Record<string, T>>) => [
  ...(Object.keys(records).join() === Object.keys(rule).join() ? [] : ['records or their order differ']),
  ...eachRecord(records, (record, id) => JSON.stringify(record) !== JSON.stringify(rule[id]) && 'differs'),
];

/** The condition under which exploring skips a node: no gatherer, or none skilled enough. */
function passedOver({ requiredProfession, minSkillLevel = 0, tags = [] }: GatheringNode): string {
  if (tags[0] === 'class_quest') return 'quest_inactive:';
  return minSkillLevel > 1
    ? `no_party_skill_min:${requiredProfession}:${minSkillLevel}`
    : `no_party_profession:${requiredProfession}`;
}

export const checks: readonly ContentCheck[] = [
  {
    name: 'recipes and nodes are what tools/generate/items.ts writes',
    faults: () => [...stale(crafting.recipes, recipes), ...stale(gathering.nodes, nodes)],
  },
  {
    name: 'every recipe passes its schema and names items and professions that exist',
    faults: () => [
      ...eachRecord(crafting.recipes, (recipe: Recipe, id) => [
        ...(recipe.id === id && recipe.output?.itemId === id ? [] : ['is named after another item']),
        ...Validator.validateNamed(recipe, 'recipe').errors,
        ...unknownItems([...recipe.inputs, ...(recipe.output ? [recipe.output] : [])]),
        ...noProfession(recipe.requiredProfession),
      ]),
      ...Object.entries(BOOKS)
        .filter(([book, least]) => {
          const held = Object.values(crafting.recipes).filter((recipe) => recipe.requiredProfession === book);
          return held.length < least;
        })
        .map(([book]) => `${book}: recipes are missing`),
    ],
  },
  {
    name: 'every node passes its schema, gives items that exist, and is found by those who can work it',
    faults: () => {
      const slots = Object.values(encounters.encounterTables).flatMap((table) => table.slots);
      return eachRecord(gathering.nodes, (node, id) => {
        const places = slots.filter((slot) => slot.nodeId === id && slot.type === 'gather_node');
        return [
          ...Validator.validateNamed(node, 'node').errors,
          ...unknownItems(node.drops),
          ...noProfession(node.requiredProfession),
          ...(places.length > 0 ? [] : ['no zone has it']),
          ...places
            .filter((slot) => !slot.rerollIf?.startsWith(passedOver(node)))
            .map((slot) => `is passed over on ${slot.rerollIf}`),
        ];
      });
    },
  },
  {
    name: 'every shop zone has its shop, whose keepers sell what they also buy',
    faults: () => {
      const places = Object.values(zones.zones).filter((zone) => zone.zoneType === 'shop');
      return [
        ...places.filter((zone) => !Object.hasOwn(shop.shops, zone.id)).map((zone) => `${zone.id}: no shop`),
        ...eachRecord(shop.shops, ({ minLevel, maxLevel, shopkeepers }, id) => {
          const zone = places.find((place) => place.id === id);
          return [
            ...(zone?.minPartyLevel === minLevel && zone.maxPartyLevel === maxLevel
              ? []
              : ['its zone has other levels']),
            ...Object.values(shopkeepers).flatMap(({ raceId = '', greeting, buyTypes, inventory = [] }) => [
              ...(Object.hasOwn(races.races, raceId) ? [] : [`no race ${raceId}`]),
              ...(greeting ? [] : ['a keeper says nothing']),
              ...unknownItems(inventory),
              ...inventory
                .filter(({ itemId }) => ITEMS[itemId] && !buyTypes?.includes(ITEMS[itemId].type))
                .map(({ itemId }) => `sells ${itemId} and would not buy it`),
            ]),
          ];
        }),
      ];
    },
  },
  {
    name: 'somebody buys every kind of item whose tooltip names a price',
    faults: () => {
      const keepers = Object.values(shop.shops).flatMap(({ shopkeepers }) => Object.values(shopkeepers));
      const bought = new Set<string>([...UNSOLD, ...keepers.flatMap(({ buyTypes = [] }) => buyTypes)]);
      return eachRecord(ITEMS, ({ type }) => !bought.has(type) && `nobody buys a ${type}`);
    },
  },
  {
    name: 'nobody earns money with the metals of the last walls, whose materials are worth a fortune',
    faults: () =>
      eachRecord(crafting.recipes, ({ id, minSkillLevel, requiredProfession, inputs, output }: Recipe) => {
        const isWallMetal =
          ['metallurgy', 'fabrication'].includes(requiredProfession ?? '') &&
          (minSkillLevel ?? 0) >= METALS.titanium.level;
        if (!isWallMetal || !output || id === 'electro_titanium_ingot') return false;
        const worth = (lines: readonly ItemQty[]) =>
          lines.reduce((sum, { itemId, qty }) => sum + (ITEMS[itemId]?.value ?? 0) * qty, 0);
        return worth([output]) >= worth(inputs) && 'sells for more than what went into it';
      }),
  },
  {
    name: 'crafted weapons and armor can carry a suffix, and nothing else can',
    faults: () =>
      eachRecord(ITEMS, ({ type, tags = [] }) => {
        const eligible = tags.includes('crafted') && (type === 'weapon' || type === 'armor');
        return (
          eligible !== tags.includes('randomEnchant') && 'randomEnchant belongs on crafted weapons and armor'
        );
      }),
  },
];
