import abilities from '../../Data/abilities.json';
import trapping from '../../Data/trapping.json';
import { Validator } from '../../Engine/datalayer';
import type { ItemTemplate } from '../../Engine/types';
import { settled } from '../generate/items/crafted';
import { ITEM_FILES, ITEMS } from '../generate/items/files';
import { type ContentCheck, eachRecord } from './check';

/** How many items each file holds at the least. */
const LEAST: Readonly<Record<string, number>> = {
  ammo: 9,
  armor: 71,
  artifacts: 8,
  consumables: 16,
  materials: 148,
  mounts: 3,
  pets: 10,
  quest: 28,
  shark_card: 31,
  ship_part: 6,
  socketables: 2,
  trinkets: 23,
  weapons: 60,
};

/** The words by which the bag and the recipe books choose a material's icon and group. */
const MATERIAL_KINDS =
  'ore rock gravel sand shard block dust gem_dust salt gem ingot plate sheet rod tube wire fastener nail ' +
  'mechanism glass wood herb plant fiber cloth padding hide leather scales scalemail fat bone feather fish crustacean';
const CONSUMABLE_KINDS = 'food drink medical first_aid alchemy enchant cybernetic trapping';
/** What using an item can do. The rules are in `Engine/session/bag.ts`, for a fight in `Engine/combat/orders.ts`. */
const USES = 'heal mana currency buff weapon_buff set_trap';

const has = (item: ItemTemplate, tag: string) => item.tags?.includes(tag) ?? false;

/** What is wrong with the levels and quality of an item, given where it comes from. */
function misjudged(item: ItemTemplate): string | undefined {
  const { itemLevel, reqLevel, quality } = item;
  const level = itemLevel ?? 0;
  if (!['weapon', 'armor', 'trinket', 'ammo'].includes(item.type)) {
    return itemLevel || reqLevel ? 'only gear has levels' : undefined;
  }
  if (!level) return 'gear needs an item level';
  if (has(item, 'crafted')) {
    return reqLevel !== level || quality !== 'common'
      ? 'crafted gear is common and asks its own level'
      : undefined;
  }
  if (has(item, 'boss_drop')) {
    return reqLevel !== level - 1 || (quality !== 'rare' && quality !== 'epic')
      ? 'a boss drops rare gear that asks one level less'
      : undefined;
  }
  if (has(item, 'quest_reward') && item.id !== 'roachshell_bracer') {
    return (reqLevel !== level && reqLevel !== level - 1) || quality !== 'uncommon'
      ? 'a quest pays uncommon gear that asks its level or one less'
      : undefined;
  }
  return reqLevel ? 'plain gear asks no level' : undefined;
}

export const checks: readonly ContentCheck[] = [
  {
    name: 'every item passes its schema, under its own id, in the file of its type',
    faults: () => [
      ...ITEM_FILES.flatMap(({ type, items }) =>
        eachRecord(items, (item, id) => [
          ...(item.id === id ? [] : [`has the id ${item.id}`]),
          ...(item.type === type ? [] : [`is no ${type}`]),
          ...Validator.validateNamed(item, 'item').errors,
        ]),
      ),
      ...ITEM_FILES.filter(({ file, items }) => Object.keys(items).length < (LEAST[file] ?? 0)).map(
        ({ file }) => `${file}: items are missing`,
      ),
      ...(ITEM_FILES.reduce((sum, { items }) => sum + Object.keys(items).length, 0) ===
      Object.keys(ITEMS).length
        ? []
        : ['an id is in two files']),
    ],
  },
  {
    name: 'crafted goods are worth and protect what their recipes say',
    faults: () =>
      eachRecord(ITEMS, (item) => {
        const rule = settled(item);
        if (rule.value !== item.value) return `is worth ${rule.value}`;
        return rule.statBonuses?.armor !== item.statBonuses?.armor && `has ${rule.statBonuses?.armor} armor`;
      }),
  },
  {
    name: 'levels and quality follow where gear comes from',
    faults: () => eachRecord(ITEMS, misjudged),
  },
  {
    name: 'every item has its own line, of one or two sentences',
    faults: () => {
      const lines = new Map<string, string>();
      return eachRecord(ITEMS, (item, id) => {
        const line = item.description ?? '';
        const twin = lines.get(line);
        lines.set(line, id);
        if (twin) return `shares its line with ${twin}`;
        const sentences = line.split(/[.!?](?: |$)/).length - 1;
        return (
          (sentences < 1 || sentences > (item.type === 'material' ? 1 : 2)) && `has ${sentences} sentences`
        );
      });
    },
  },
  {
    name: 'the bag knows the kind of every material and consumable',
    faults: () =>
      eachRecord(ITEMS, ({ type, tags = [] }) => {
        const [kind, kinds] =
          type === 'material'
            ? [tags[1], MATERIAL_KINDS]
            : type === 'consumable'
              ? [tags[0], CONSUMABLE_KINDS]
              : [];
        return (
          kinds !== undefined && !kinds.split(' ').includes(kind ?? '') && `${kind} is none of: ${kinds}`
        );
      }),
  },
  {
    name: 'every use, buff and snare that an item names exists',
    faults: () =>
      eachRecord(ITEMS, ({ onUse }) => {
        if (onUse && !USES.split(' ').includes(onUse.type)) return `${onUse.type} is none of: ${USES}`;
        if (onUse?.trapId && !Object.hasOwn(trapping.traps, onUse.trapId)) return `no snare ${onUse.trapId}`;
        return onUse?.buffId && !Object.hasOwn(abilities.buffs, onUse.buffId) && `no buff ${onUse.buffId}`;
      }),
  },
  {
    name: 'jewelers find the dust and the wire that sockets of every level ask for',
    faults: () => {
      const ids = Object.keys(ITEMS);
      return [
        ...['flawed', 'common', 'fine', 'superior', 'masterwork', 'perfect']
          .map((grade) => `crushed_${grade}_`)
          .filter((dust) => !ids.some((id) => id.startsWith(dust))),
        ...[
          'copper',
          'bronze',
          'bloomery_iron',
          'carbonized_steel',
          'industrial_steel',
          'alpha_beta_titanium',
        ]
          .concat('electro_metametal')
          .map((metal) => `${metal}_wire`)
          .filter((wire) => !ids.includes(wire)),
      ];
    },
  },
  {
    name: 'the card game has its starters, plain cards and Evo-Sharks of every cost',
    faults: () => {
      const cards = Object.values(ITEMS).filter((item) => item.type === 'shark_card');
      const starters = cards.filter((card) => has(card, 'starter')).map((card) => card.id);
      const others = cards.filter((card) => !has(card, 'starter'));
      return [
        ...(starters.join(' ') ===
        'puddle_pup drizzlefin tidenip emberpup sparkfin cindersnap sproutfin mosspup bramblebite tallyfin warp_pup'
          ? []
          : [`starters: ${starters.join(' ')}`]),
        // A rival's late deck takes its six strongest plain cards, and three copies of a card at most.
        ...[6, 1, 1, 1].flatMap((least, cost) =>
          others.filter((card) => (card.sharkCard?.evoCost ?? 0) === cost).length < least
            ? `cost ${cost}: too few`
            : [],
        ),
      ];
    },
  },
];
