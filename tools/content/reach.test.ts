import { expect, test } from 'vitest';
import { CONTENT, reachOf } from './reach';

type Content = typeof CONTENT;

const { classes, shops, recipes, battlefields } = CONTENT;

/** The tables without a skill in the class's list. */
function unlearned(classId: string, skillId: string): Content['classes'] {
  const record = classes[classId];
  if (!record) throw new Error(`No class ${classId}`);
  return { ...classes, [classId]: { ...record, skills: record.skills.filter((id) => id !== skillId) } };
}

const struck = (itemIds: readonly string[]): Content['shops'] =>
  Object.fromEntries(
    Object.entries(shops).map(([zoneId, { shopkeepers, ...place }]) => {
      const keepers = Object.entries(shopkeepers).map(([name, keeper]) => {
        const inventory = keeper.inventory?.filter(({ itemId }) => !itemIds.includes(itemId));
        return [name, { ...keeper, inventory }] as const;
      });
      return [zoneId, { ...place, shopkeepers: Object.fromEntries(keepers) }];
    }),
  );

const fieldsWithoutBuilders = Object.fromEntries(
  Object.entries(battlefields).map(([id, field]) => [id, { ...field, startingGenerics: [] }]),
);
const beamsByCarpenters = Object.fromEntries(
  Object.entries(recipes).map(([id, recipe]) => [
    id,
    id.endsWith('_beam') ? { ...recipe, requiredProfession: 'carpentry' } : recipe,
  ]),
);
const titaniumFromOre = Object.fromEntries(
  Object.entries(recipes).map(([id, recipe]) => [
    id,
    id === 'titanium_ingot' ? { ...recipe, inputs: [{ itemId: 'titanium_ore', qty: 2 }] } : recipe,
  ]),
);

test.each<{ loss: string; change: Partial<Content>; lost: string[]; kept: string[] }>([
  { loss: 'nothing', change: {}, lost: [], kept: ['stake_line', 'stone_rampart', 'softwood_rod'] },
  {
    loss: 'softwood, when nobody fells trees',
    change: {
      shops: struck(['softwood_log', 'softwood_plank']),
      classes: unlearned('survivalist', 'woodcutting'),
    },
    lost: ['stake_line', 'sawmill', 'softwood_rod'],
    kept: ['zinc_dagger'],
  },
  {
    loss: 'the first builders',
    change: { battlefields: fieldsWithoutBuilders },
    lost: [],
    kept: ['sawmill', 'quarry', 'stake_line'],
  },
  {
    loss: 'the first builders, where nobody sells nails',
    change: { battlefields: fieldsWithoutBuilders, shops: struck(['zinc_nail']) },
    lost: ['sawmill', 'quarry', 'stake_line'],
    kept: ['softwood_log'],
  },
  {
    loss: 'the work that teaches builders',
    change: { recipes: beamsByCarpenters },
    lost: ['stone_rampart'],
    kept: ['timber_rampart'],
  },
  {
    loss: 'titanium, when it takes ore that no party can pay for',
    change: { recipes: titaniumFromOre },
    lost: ['citadel_wall', 'fortress_wall'],
    kept: ['curtain_wall'],
  },
])('without $loss', ({ change, lost, kept }) => {
  const { buildings, items } = reachOf({ ...CONTENT, ...change });
  const isWithin = (id: string) => buildings.has(id) || items.has(id);
  expect({ lost: lost.filter(isWithin), kept: kept.filter(isWithin) }).toEqual({ lost: [], kept });
});
