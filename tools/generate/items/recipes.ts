import type { Recipe } from '../../../Engine/types';
import { type Craft, recipe } from './craft';
import { ammunition, fabricated, ingot, metalArmor, rifles, shield, weapons } from './metalwork';
import { carpentry, clothing, leatherArmor, paddings, spinning, tanning } from './woodAndCloth';
import { workshop } from './workshop';

const cooking: Craft[] = [
  {
    id: 'grilled_roach_meat',
    from: '1 stringy_roach_meat',
    xp: 40,
    how: 'Hold it over the flame until it stops smelling of drains.',
  },
  {
    id: 'grilled_rat_meat',
    from: '1 raw_rat_meat',
    xp: 60,
    how: 'Turn it once, since nobody needs to see the other side twice.',
  },
].map((dish) => ({ ...dish, profession: 'cooking', kind: 'food', level: 1 }));

function cutGem(stone: string): Craft {
  return {
    id: `cut_flawed_${stone}`,
    profession: 'jewelcrafting',
    kind: 'gem',
    level: 1,
    from: `1 uncut_flawed_${stone}`,
    how: 'Cut around the flaw, not through it.',
  };
}

const bowyery: Craft[] = [
  {
    id: 'softwood_bow',
    profession: 'fletching',
    hard: true,
    from: '2 softwood_rod + 2 rough_fibers',
    how: 'Steam the rods, bend them, and string them before they remember.',
  },
  {
    id: 'softwood_crossbow',
    profession: 'fletching',
    hard: true,
    from: '2 softwood_plank + 2 rough_fibers + 1 copper_mechanism',
    how: 'Seat the lock in the stock and keep your fingers behind it.',
  },
  {
    id: 'softwood_staff',
    profession: 'enchanting',
    hard: true,
    from: '1 long_softwood_handle + 1 softwood_rod + 1 cut_flawed_amethyst',
    how: 'Set the stone where the hand will not cover it.',
  },
  {
    id: 'softwood_wand',
    profession: 'enchanting',
    from: '1 softwood_rod + 1 cut_flawed_topaz',
    how: 'Point it at the wall while the stone settles.',
  },
].map((piece) => ({ ...piece, kind: 'weapon', level: 1 }));

const alchemy: Craft[] = [
  ...Object.entries({
    str: '',
    dex: ' + 1 sturdy_branches',
    con: '',
    int: ' + 1 crushed_flawed_ruby',
    spi: '',
  }).map(([stat, extra]) => ({
    id: `elixir_${stat}_weak`,
    kind: 'elixir',
    hard: true,
    from: `3 shineleaf + 1 weak_volatile_salts${extra}`,
    how: "Steep the leaves cold and add the salts at arm's length.",
  })),
  {
    id: 'healing_potion_weak',
    kind: 'potion',
    from: '2 shineleaf + 1 weak_volatile_salts + 1 crushed_flawed_ruby',
    how: 'Stir until the dust stops glittering.',
  },
  {
    id: 'mana_potion_weak',
    kind: 'potion',
    from: '2 shineleaf + 1 weak_volatile_salts',
    how: 'Stir until the spoon hums.',
  },
].map((brew) => ({ ...brew, profession: 'alchemy', level: 1 }));

/** Every recipe, in the order of the recipe book. */
export const recipes: Readonly<Record<string, Recipe>> = Object.fromEntries(
  [
    ...cooking,
    ...(['zinc', 'copper', 'brass', 'bronze', 'white_bronze', 'electro_titanium'] as const).map(ingot),
    ...['amethyst', 'topaz'].map(cutGem),
    ...fabricated('zinc', ['plate', 'sheet', 'wire', 'fastener', 'nail', 'mechanism']),
    ...fabricated('copper', ['plate', 'sheet', 'wire', 'tube', 'fastener', 'nail', 'mechanism']),
    ...fabricated('brass', ['plate', 'sheet', 'wire', 'fastener', 'nail', 'mechanism']),
    ...fabricated('bronze', ['tube', 'mechanism']),
    ...fabricated('white_bronze', ['wire', 'mechanism']),
    ...carpentry,
    ...tanning,
    ...spinning,
    ...paddings,
    ...weapons,
    ...metalArmor,
    ...leatherArmor,
    ...clothing,
    ...bowyery,
    ...rifles,
    ...alchemy,
    ...(['zinc', 'copper', 'brass'] as const).flatMap(ammunition),
    shield,
    ...workshop,
  ].map((craft) => [craft.id, recipe(craft)]),
);
