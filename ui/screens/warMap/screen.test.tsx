import type { ReactElement } from 'react';
import { renderToStaticMarkup } from 'react-dom/server';
import { expect, test } from 'vitest';
import type { ActiveFieldView } from '../../../Engine/host/api';
import type { BattlefieldScreenProps } from '../zones';
import { BattlefieldScreen, TileInspector, useMoveDrag } from '.';
import { fieldView, gnawers, HELD } from './field.fixture';
import { visibleTile } from './view';

const nothing = () => {};
const plain = (html = '') => html.replace(/<[^>]+>/g, '');

/** The text, and the buttons by name; disabled ones in brackets. */
function render(element: ReactElement) {
  const markup = renderToStaticMarkup(element);
  const buttons = [...markup.matchAll(/<button([^>]*)>(.*?)<\/button>/g)].map(
    ([, attributes = '', content]) => {
      const name = attributes.match(/aria-label="([^"]*)"/)?.[1] ?? plain(content).trim();
      return attributes.includes('disabled') ? `[${name}]` : name;
    },
  );
  return { text: plain(markup), buttons };
}

function Inspector(props: {
  view: ActiveFieldView;
  tileKey: string;
  atField?: boolean;
  hasHangar?: boolean;
}) {
  const drag = useMoveDrag(nothing);
  const rest = {
    partyInstances: [],
    rosterData: [],
    inventory: [],
    hasHangar: false,
    onBfAction: nothing,
    drag,
  };
  return <TileInspector atField {...rest} {...props} />;
}

test.each([
  { when: 'against 40', count: 40, buttons: ['Fight', 'Resolve'] },
  { when: 'against 41', count: 41, buttons: ['Resolve'] },
  { when: 'in a charnelhoard', def: { manualCombat: false }, buttons: ['Resolve'] },
  { when: 'from afar', atField: false, buttons: ['[Fight]', '[Resolve]'] },
  { when: 'without a garrison', standing: {}, buttons: [] },
])(
  'an assault $when offers $buttons',
  ({ count = 3, def, atField = true, standing = { ann: '0,0' }, buttons }) => {
    const view = fieldView({ '0,1': gnawers(count) }, standing, def);
    expect(render(<Inspector view={view} tileKey="0,1" atField={atField} />).buttons).toEqual(buttons);
  },
);

test('the odds are those of "Resolve", and a recruit names the whole price', () => {
  const doomed = fieldView({ '0,1': { ...gnawers(3), fortBonus: 1 } }, { ann: '0,0' });
  expect(render(<Inspector view={doomed} tileKey="0,1" />).text).toContain('Resolve: Doomed · 0%');
  const hall = fieldView({ '1,1': { ...HELD, buildingId: 'blades_hall' } });
  expect(render(<Inspector view={hall} tileKey="1,1" />).text).toContain('1gold65silverSign on');
});

test.each([
  { when: 'the smith lacks practice', metallurgy: 12, report: 'Makes nothing: it takes Metallurgy 13' },
  { when: 'ore is short', metallurgy: 13, report: 'Makes nothing: the stockpile lacks 1× Tin Ore' },
  { when: 'all is there', metallurgy: 13, tin_ore: 1, report: 'At work: 32× Bronze Nail a day' },
])('a foundry says what it does when $when', ({ metallurgy, tin_ore = 0, report }) => {
  const site = { '1,1': { ...HELD, buildingId: 'bronze_foundry' } };
  const stockpile = { copper_ore: 3, tin_ore };
  const view = fieldView(site, { ann: '1,1' }, {}, { stockpile, skills: { metallurgy } });
  const { text } = render(<Inspector view={view} tileKey="1,1" />);
  expect(text).toContain(report);
  expect(text).toContain('Makes Bronze Nail (Metallurgy 13) from 3× Copper Ore, 1× Tin Ore in the stockpile');
  expect(text).toContain(`Metallurgy ann ${metallurgy}`);
});

test('a work that nobody knows names those who sign on for it', () => {
  const view = fieldView({ '1,1': { ...HELD, buildingId: 'nail_forge' } });
  const { text } = render(<Inspector view={view} tileKey="1,1" />);
  expect(text).toContain('none of yours. Sign on: Builder (Quarry), Locksmith');
});

test.each([
  { after: 'the enemy holds', tile: gnawers(3) },
  { after: 'no enemy outlived', tile: {} },
])('the fallen can be recalled from a hex that $after', ({ tile }) => {
  const view = fieldView({ '2,2': tile }, { ann: '2,2' });
  expect(render(<Inspector view={view} tileKey="2,2" />).buttons).toContain('Recall to guildhall');
});

test.each([
  { hull: 640, shield: 320, repairs: false },
  { hull: 639, shield: 320, repairs: true },
  { hull: 640, shield: 0, repairs: true },
])('a hangar repairs a ship with hull $hull and shields $shield: $repairs', ({ hull, shield, repairs }) => {
  const view = fieldView({}, {}, { domain: 'space' });
  const ship = {
    instanceId: 'ship_1',
    tileKey: '0,0',
    name: 'Suulen',
    line: 'ceta',
    shipClass: 'frigate',
    disabled: false,
    currentHullHp: hull,
    maxHullHp: 640,
    currentShieldHp: shield,
    maxShieldHp: 320,
    power: 1,
  };
  const camp = visibleTile(view, '0,0');
  if (!camp) throw new Error('The camp is hidden.');
  const tiles = { '0,0': { ...camp, ships: [ship] } };
  const { buttons } = render(<Inspector view={{ ...view, tiles }} tileKey="0,0" hasHangar />);
  expect(buttons.includes('Repair at the Hangar Ring')).toBe(repairs);
});

test.each([
  { queued: 1, heading: 'Upgrade — Tier 2/5 (→ T4 committed)', button: '[Queue upgrade → Tier 5]' },
  { queued: 2, heading: 'Upgrade — Tier 2/5 (→ T5 committed)', button: '[Max committed (T5)]' },
])('an upgrade under way and $queued in the queue count as committed', ({ queued, heading, button }) => {
  const underConstruction = {
    buildingId: 'blades_hall',
    builderInstanceId: 'ann',
    toTier: 3,
    completesAtTick: 150,
  };
  const view = fieldView({
    '1,1': { ...HELD, buildingId: 'blades_hall', buildingTier: 2, underConstruction },
  });
  const order = {
    id: '',
    tileKey: '1,1',
    kind: 'upgrade',
    name: '',
    builderName: '',
    status: 'inline',
  } as const;
  const buildQueue = [...Array.from({ length: queued }, () => order), { ...order, tileKey: '0,0' }];
  const { text, buttons } = render(<Inspector view={{ ...view, buildQueue }} tileKey="1,1" />);
  expect(text).toContain('Upgrading Blades Hall → Tier 3 — done day 1.50');
  expect(text).toContain(heading);
  expect(buttons).toContain(button);
});

test.each([
  { hall: 'blades_hall', tier: 1, brings: 'recruits → Lv 15, unlocks Tier 2 classes' },
  { hall: 'blades_hall', tier: 4, brings: 'unlocks Tier 5 classes' },
  { hall: 'arms_yard', tier: 2, brings: 'recruits → Lv 20' },
  { hall: 'arms_yard', tier: 3, brings: '' },
])('the upgrade of the $hall from tier $tier promises "$brings"', ({ hall, tier, brings }) => {
  const hex = { ...HELD, buildingId: hall, buildingTier: tier };
  const view = fieldView({ '1,1': hex }, {}, { levelBand: { min: 10, max: 20 } });
  const { text } = render(<Inspector view={view} tileKey="1,1" />);
  expect(text).toContain(`paid at start of each tier-up${brings && ` ${brings}`}▲`);
});

test('a hex says what is queued for it', () => {
  const view = fieldView({ '1,1': HELD });
  const order = {
    id: 'q0',
    tileKey: '1,1',
    kind: 'build',
    name: 'Stake Line',
    builderName: 'ann',
    status: 'materials',
  } as const;
  const { text, buttons } = render(<Inspector view={{ ...view, buildQueue: [order] }} tileKey="1,1" />);
  expect(text).toContain('Stake LineQueued · annneeds materials');
  expect(buttons).toContain('[Queued]');
});

function screen(current: NonNullable<BattlefieldScreenProps['data']>['current'], more = {}) {
  return render(
    <BattlefieldScreen
      data={{ battlefields: [], currentZoneBattlefieldId: null, current }}
      fleetData={null}
      loading={false}
      currentZone="elsewhere"
      partyInstances={[]}
      rosterData={[]}
      inventory={[]}
      itemCatalog={{}}
      combatMode="auto"
      turtle={false}
      onSelectZone={nothing}
      onOpenBattlefield={nothing}
      onBfAction={nothing}
      {...more}
    />,
  );
}

test('the screen follows how far the expedition has come', () => {
  const view = fieldView({ '0,1': gnawers(1) });
  expect(screen(null, { data: null, loading: true }).text).toBe('Surveying the front…');
  expect(screen(null).text).toBe('Theaters of WarNo battlefields on this planet.');
  expect(screen({ def: view.def, initialized: false }).buttons).toEqual([
    '← Theaters',
    'Mount the expedition (travel)',
  ]);
  expect(screen(view).buttons).toContain('Travel here');
  expect(screen(view, { inCombat: true }).buttons).toContain('[Travel here]');
  const there = screen(view, { currentZone: 'meadow' });
  expect(there.buttons).not.toContain('Travel here');
  expect(there.text).toContain('1 exposed tile — garrison it before the next wave.');
  const bob = { instanceId: 'bob', name: 'Bob', level: 7, deathState: 'downed', inParty: false };
  expect(screen(view, { rosterData: [bob] }).text).toContain('BobLv 7 · guildhall · down');
  const inSpace = fieldView({ '0,1': gnawers(1) }, {}, { domain: 'space' });
  expect(screen(inSpace, { currentZone: 'meadow' }).text).toContain(
    'send a ship to it before the next wave.',
  );
});
