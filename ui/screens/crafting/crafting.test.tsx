import { renderToStaticMarkup } from 'react-dom/server';
import { expect, test } from 'vitest';
import type { CrafterView, InventoryRowView, ProfessionView, RecipeView } from '../../../Engine/host/api';
import type { ItemTemplate } from '../../../Engine/types';
import { CrafterCard } from './CrafterCard';
import { ProfessionXpBar, type ProfessionXpBarProps } from './ProfessionXpBar';
import { RecipeRow } from './RecipeRow';
import { craftsPossible, recipeBook, recipeCategoryOf } from './recipes';
import { findCrafters, jewelersAmong } from './roster';
import { findAgain, socketGear } from './socketGear';

const item = (change: Partial<ItemTemplate>): ItemTemplate => ({
  id: 'made',
  name: 'Made',
  type: 'material',
  slot: 'none',
  ...change,
});
const recipe = (change: Partial<RecipeView> = {}): RecipeView => ({
  id: 'r',
  name: 'Recipe',
  requiredProfession: 'smithing',
  minSkillLevel: 0,
  inputs: [],
  output: { itemId: 'made', qty: 1 },
  rewards: null,
  matsOk: true,
  ...change,
});

test.each<[Partial<ItemTemplate>, string]>([
  [{ type: 'weapon', weaponType: 'sword_2h' }, 'Two-Handed Swords'],
  [{ type: 'weapon', weaponType: 'fist' }, 'Weapons'],
  [{ type: 'armor', slot: 'offhand' }, 'Shields'],
  [{ type: 'armor', slot: 'ring' }, 'Armor'],
  [{ type: 'trinket', slot: 'neck' }, 'Pendants'],
  [{ type: 'consumable', tags: ['food', 'alchemy'] }, 'Alchemy'],
  [{ type: 'consumable', tags: ['drink'] }, 'Food'],
  [{ type: 'material', tags: ['material', 'gem_dust'] }, 'Gem Dust'],
  [{ type: 'material', tags: ['material'] }, 'Materials'],
  [{ type: 'held' }, 'Other'],
])('a recipe for %o is listed under %s', (made, category) => {
  expect(recipeCategoryOf(recipe(), { made: item(made) })).toBe(category);
});

test('a recipe that makes no item is listed under works, one for an unknown item separately', () => {
  const works = { ...recipe(), output: undefined, rewards: { currency: 5 } };
  expect([recipeCategoryOf(works, {}), recipeCategoryOf(recipe(), {})]).toEqual(['Works', 'Other']);
});

test('a book goes from head to feet, then by name; each category begins with the easiest', () => {
  const catalog = {
    helm: item({ type: 'armor', slot: 'head' }),
    pads: item({ type: 'armor', slot: 'shoulders' }),
    arrow: item({ type: 'ammo' }),
    brew: item({ type: 'consumable', tags: ['alchemy'] }),
  };
  const of = (itemId: string, name: string, minSkillLevel = 1) =>
    recipe({ name, minSkillLevel, output: { itemId, qty: 1 } });
  const recipes = [
    of('arrow', 'Arrow'),
    of('brew', 'Brew'),
    of('pads', 'Pads'),
    of('helm', 'Zinc Helm', 5),
    of('helm', 'Brass Helm', 5),
    of('helm', 'Tin Helm', 2),
    recipe({ requiredProfession: 'cooking' }),
  ];
  const book = recipeBook(recipes, 'smithing', catalog);
  expect(book.map(({ name, recipes: held }) => [name, ...held.map((one) => one.name)])).toEqual([
    ['Head', 'Tin Helm', 'Brass Helm', 'Zinc Helm'],
    ['Shoulders', 'Pads'],
    ['Alchemy', 'Brew'],
    ['Ammo', 'Arrow'],
  ]);
});

test('the scarcest material says how often a recipe can be made', () => {
  const inputs = (have: number) => [
    { itemId: 'a', qty: 4, have: 9 },
    { itemId: 'b', qty: 2, have },
  ];
  expect([3, 5, 1].map((have) => craftsPossible({ inputs: inputs(have) }))).toEqual([1, 2, 0]);
  expect(craftsPossible({ inputs: [] })).toBe(1);
});

test.each([
  { when: 'the crafter is down', change: { locked: true, crafterDown: true }, hint: 'Crafter is down' },
  { when: 'the skill is too low', change: { locked: true }, hint: 'Requires skill 9' },
  { when: 'something is missing', change: {}, have: 1, hint: 'Missing materials' },
  { when: 'there is enough for two', change: {}, have: 5, hint: 'Craft 2× Recipe (all the materials allow)' },
])('when $when, the 5× button says "$hint"', ({ change, have = 5, hint }) => {
  const row = (
    <RecipeRow
      recipe={recipe({ minSkillLevel: 9, inputs: [{ itemId: 'ore', qty: 2, have }], matsOk: have >= 2 })}
      itemCatalog={{}}
      locked={false}
      crafterDown={false}
      loading={false}
      onCraft={() => {}}
      {...change}
    />
  );
  expect(renderToStaticMarkup(row)).toMatch(new RegExp(`title="${hint.replace(/[()]/g, '\\$&')}"[^>]*>5×<`));
});

const craft = (id: string, level = 1): ProfessionView => ({
  id,
  level,
  xpPct: 0,
  xp: 0,
  xpToNext: 100,
  paragon: 0,
  paragonInto: 0,
  paragonCycle: 0,
});
const crafter = (name: string, change: Partial<CrafterView>): CrafterView => ({
  instanceId: name,
  name,
  raceId: 'trob',
  classId: 'miner',
  level: 3,
  deathState: 'alive',
  inParty: false,
  professions: [],
  ...change,
});
const COMPANY = [
  crafter('Wedge', { inParty: true, professions: [craft('mining'), craft('first_aid')] }),
  crafter('Biggs', { inParty: true }),
  crafter('Vess', { professions: [craft('jewelcrafting', 4), craft('fishing')], raceId: 'gob' }),
  crafter('Karg', { professions: [craft('jewelcrafting', 9)], deathState: 'downed' }),
  crafter('Dolm', { professions: [craft('jewelcrafting', 4)] }),
];

test.each([
  { query: '', party: ['Wedge: mining first_aid'], bench: ['Dolm', 'Karg', 'Vess'] },
  { query: ' First AID ', party: ['Wedge: first_aid'], bench: [] },
  { query: 'fish', party: [], bench: ['Vess: fishing'] },
  { query: 'vess gob', party: [], bench: ['Vess'] },
])('"$query" finds $party and $bench', ({ query, party, bench }) => {
  const found = findCrafters(COMPANY, query);
  const told = ({ name, professions }: CrafterView) =>
    `${name}: ${professions.map(({ id }) => id).join(' ')}`;
  expect(found.party.map(told)).toEqual(party);
  expect(found.bench.map(told)).toEqual(bench.map((name) => expect.stringContaining(name)));
  expect(found.idle).toEqual(['Biggs']);
});

test('only professions with recipes have a book to open', () => {
  const smith = crafter('Karg', { professions: [craft('smithing'), craft('aeronautics'), craft('mining')] });
  const card = <CrafterCard crafter={smith} recipes={[recipe()]} maxSkillLevel={99} onPick={() => {}} />;
  const markup = renderToStaticMarkup(card);
  expect(markup.match(/\w+(?= recipes")/g)).toEqual(['Smithing']);
  expect(markup).toMatch(/aeronautics.*mining/);
});

test('jewelers who are not down are offered, the best first', () => {
  expect(jewelersAmong(COMPANY).map(({ name }) => name)).toEqual(['Dolm', 'Vess']);
});

test('worn gear and gear in the bag can take sockets until there are six', () => {
  const catalog = {
    axe: item({ name: 'Axe', type: 'weapon', slot: 'mainhand' }),
    arrow: item({ name: 'Arrow', type: 'weapon', slot: 'ammo' }),
    ore: item({}),
  };
  const six = { itemId: 'axe', uid: 'six', sockets: 6, gems: [] };
  const worn = {
    mainhand: { itemId: 'axe', uid: 'w', sockets: 5, gems: ['ruby'] },
    offhand: six,
    ranged: 'axe',
  };
  const party = [{ instanceId: 'wedge', name: 'Wedge', gear: worn }];
  const gear = socketGear(
    party,
    [
      { itemId: 'axe', qty: 3 },
      { itemId: 'arrow', qty: 9 },
      { itemId: 'ore', qty: 9 },
      { itemId: 'axe', qty: 1, uid: 'u', sockets: 1, gems: [null] },
    ],
    catalog,
  );
  expect(gear.map(({ key, name, owner, sockets }) => [key, name, owner, sockets])).toEqual([
    ['eq:wedge:mainhand', 'Axe', 'Wedge · Mainhand', 5],
    ['eq:wedge:ranged', 'Axe', 'Wedge · Ranged', 0],
    ['stack:axe', 'Axe ×3', 'In bag', 0],
    ['uid:u', 'Axe', 'In bag', 1],
  ]);
});

test('a piece that gets its first socket is found outside its stack', () => {
  const catalog = { axe: item({ name: 'Axe', type: 'weapon', slot: 'mainhand' }) };
  const bag = (...rows: InventoryRowView[]) => socketGear([], rows, catalog);
  const drilled = (uid: string): InventoryRowView => ({ itemId: 'axe', qty: 1, uid, sockets: 1, gems: [] });
  const before = bag({ itemId: 'axe', qty: 2 }, drilled('old'));
  const [stack] = before;
  if (!stack) throw new Error('The bag is empty.');
  const found = (...rows: InventoryRowView[]) => findAgain(bag(...rows), stack, before)?.key;
  expect(found({ itemId: 'axe', qty: 2 }, drilled('old'))).toBe('stack:axe');
  expect(found({ itemId: 'axe', qty: 1 }, drilled('old'), drilled('new'))).toBe('uid:new');
  expect(found(drilled('old'), drilled('new'))).toBe('uid:new');
  expect(found(drilled('old'))).toBeUndefined();
});

test.each<{ bar: ProfessionXpBarProps; percent: string; title: string | undefined }>([
  {
    bar: { level: 4, maxLevel: 99, pct: 30, xp: 1230, xpToNext: 4100 },
    percent: '30%',
    title: '1,230 / 4,100 XP to level 5',
  },
  { bar: { level: 99, maxLevel: 99, pct: 100, xp: 0, xpToNext: null }, percent: '100%', title: undefined },
  { bar: { level: 50, maxLevel: 100 }, percent: '50%', title: undefined },
  {
    bar: { level: 99, maxLevel: 99, pct: 100, paragon: 2, paragonInto: 250_000, paragonCycle: 1_000_000 },
    percent: '25%',
    title: 'Paragon 2 — 250,000 / 1,000,000 XP into the next (cosmetic)',
  },
])('the bar of $bar is filled to $percent', ({ bar, percent, title }) => {
  const markup = renderToStaticMarkup(<ProfessionXpBar {...bar} />);
  expect(markup).toContain(`--v:${percent}`);
  expect(/title="([^"]*)"/.exec(markup)?.[1]).toBe(title);
});
