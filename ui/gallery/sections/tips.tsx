/*
 * Shows tooltips for items and for other things, both on pointing at a row and laid out
 * permanently below. `buildItemView` turns the templates in `ITEMS` into views, which feed the
 * rows and the `ItemFacts` boxes alike; `ENTRIES` goes to the rows and to `EntityTooltip` as it
 * is. `useTooltip` links the two halves of the pointing case: `over` gives a row its props and
 * `tooltip` is the element to render.
 */
import type { ItemTemplate } from '../../../Engine/types';
import { ListRow, Panel } from '../../kit/pieces';
import { buildItemView, EntityTooltip, type TooltipEntry, useTooltip } from '../../kit/tips';
import { ItemFacts } from '../../kit/tips/ItemTooltip';
import type { GallerySection } from '../section';

/**
 * Returns a pair for `Object.fromEntries`, so an id is written once and can't differ between the
 * key and the template.
 */
const item = (id: string, rest: Omit<ItemTemplate, 'id'>): [string, ItemTemplate] => [id, { id, ...rest }];

/**
 * The templates differ in what they lack: a bonus of 0, a value of 0 or no value, and a trinket
 * with no stats. The topaz has no row of its own and serves as a gem in the staff.
 */
const ITEMS = Object.fromEntries([
  item('tallymans_rule', {
    name: "The Tallyman's Rule",
    type: 'weapon',
    slot: 'mainhand',
    quality: 'epic',
    weaponType: 'staff',
    itemLevel: 14,
    reqLevel: 13,
    minDamage: 23,
    maxDamage: 48,
    weaponSpeed: 3,
    statBonuses: { spellPower: 4, int: 3, wis: 0 },
    description: 'Every notch is a person.',
    value: 24_000,
  }),
  item('due', { name: 'The Last Due', type: 'trinket', slot: 'trinket', quality: 'legendary', value: 0 }),
  item('buckler', {
    name: 'Dented Buckler',
    type: 'armor',
    slot: 'offhand',
    quality: 'uncommon',
    armorType: 'heavy',
    tags: ['shield'],
    reqLevel: 3,
  }),
  item('stew', {
    name: 'Drover’s Stew',
    type: 'consumable',
    slot: 'none',
    quality: 'common',
    onUse: { type: 'heal', percent: 0.25, target: 'party', outOfCombatOnly: true },
    value: 35,
  }),
  item('topaz', {
    name: 'Cut Topaz',
    type: 'socketable',
    slot: 'none',
    quality: 'rare',
    statBonuses: { wis: 2, armor: 4 },
  }),
]);

/**
 * The zone has no name, so its row and key fall back to the id. The last entry has no type and
 * brings its label and lines ready made.
 */
const ENTRIES: readonly TooltipEntry[] = [
  {
    type: 'ability',
    name: 'Phantasmal Force',
    data: {
      resourceCost: { mana: 25, combo_points: 0 },
      cooldown: 3,
      tags: ['magic', 'psychic'],
      description: 'A blow that never happened hurts all the same.',
    },
  },
  {
    type: 'character',
    name: 'Viza Dedade',
    data: { raceId: 'sephir', classId: 'illusionist', level: 10 },
  },
  {
    type: 'zone',
    id: 'east_rathian_grasslands',
    data: {
      zoneType: 'combat',
      regionId: 'rath',
      minLevel: 2,
      maxLevel: 5,
      lore: 'Thin herds, old barrows.',
    },
  },
  {
    name: 'Scrawny False Dragon',
    kindLabel: 'Creature',
    lines: ['Beast', 'Level 3'],
    desc: 'No wings, no fire, no patience.',
    rankNote: 'Ranked #12 globally',
  },
];

function Tips() {
  const { over, tooltip } = useTooltip();
  // `lost_gem` and `iron_ore` are not in `ITEMS`, so they show what an unknown id gives. The staff
  // has three sockets with a known gem, an unknown one and an empty place.
  const views = [
    buildItemView('tallymans_rule', ITEMS, { sockets: 3, gems: ['topaz', 'lost_gem', null] }),
    buildItemView('due', ITEMS),
    buildItemView('buckler', ITEMS, { note: 'Have: 3 / Need: 5' }),
    buildItemView('stew', ITEMS, { sellValue: 17 }),
    buildItemView('iron_ore', ITEMS),
  ];
  return (
    <Panel title="Hold or point at a row">
      {views.map((view) => (
        <ListRow
          key={view.name}
          name={view.name}
          quality={view.quality}
          {...over(() => ({ item: view, rankNote: 'Ranked #3 globally' }))}
        />
      ))}
      {ENTRIES.map((entry) => (
        <ListRow key={entry.name ?? entry.id} name={entry.name ?? entry.id} {...over(() => ({ entry }))} />
      ))}
      {tooltip}
      <div className="gallery-tips">
        {views.map((view) => (
          <div key={view.name} className="item-tooltip" data-quality={view.quality}>
            <ItemFacts item={view} />
          </div>
        ))}
        {ENTRIES.map((entry) => (
          <EntityTooltip key={entry.name ?? entry.id} entry={entry} x={0} y={0} />
        ))}
      </div>
    </Panel>
  );
}

export const section: GallerySection = { title: 'Tips', View: Tips };
