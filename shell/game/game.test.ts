import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { ApiResponse, GameAPI, SaveSlotInfo } from '../../Engine/host/api';
import { AUTO_SAVED, block, detail, PARTY_WIPE } from '../../Engine/lines';
import { addCloser } from '../../ui/kit/device/closing';
import { forgetRecoveryCodes, holdRecoveryCodes } from '../../ui/screens/account/recoveryCodes';
import { readSeenStandings, writeSeenStandings } from '../../ui/screens/reputation/seenStandings';
import { isFightWaiting } from '../frame/derived';
import { createShell, type Shell } from './index';
import { LOG_CAP } from './log';

// The browser journeys use the real engine; here its responses are stubbed.
type Call = readonly [name: string, ...args: unknown[]];

let calls: Call[];
/** What the next calls of these names return or throw. */
let responses: Partial<Record<keyof GameAPI, () => unknown>>;
let shell: Shell;
let stop: () => void;

const SAVE = { currentZone: 'colonial_sewers', inventory: [], flags: {}, collections: {} };

function response(changes: Record<string, unknown> = {}): Partial<ApiResponse> {
  return JSON.parse(
    JSON.stringify({ state: 'home', save: SAVE, messages: [], combatMode: 'full_manual', ...changes }),
  );
}

function fakeApi(): GameAPI {
  const call =
    (name: string) =>
    (...args: unknown[]) => {
      calls.push([name, ...args]);
      const say = Object.entries(responses).find(([key]) => key === name)?.[1];
      if (say) return Promise.resolve().then(say);
      if (/^(get|list)/.test(name)) return Promise.resolve(name === 'getCurrentView' ? response() : null);
      return Promise.resolve(response());
    };
  return new Proxy(Object.create(null), { get: (_, name) => call(String(name)) });
}

const told = (...names: string[]) => calls.filter(([name]) => names.includes(name));

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('document', { documentElement: { dataset: {} }, addEventListener: () => {} });
  calls = [];
  responses = {};
  shell = createShell(fakeApi());
  stop = shell.start();
});
afterEach(() => {
  stop();
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

const settle = () => vi.advanceTimersByTimeAsync(0);

async function play(changes: Record<string, unknown> = {}) {
  responses.init = () => response(changes);
  await shell.onNewGame({});
  calls = [];
}

test('a new game replaces the log, closes the tab and is shown', async () => {
  shell.selectTab('bag');
  await play({ messages: ['Welcome'] });
  expect(shell.store.get()).toMatchObject({
    screen: 'game',
    openTab: null,
    loading: false,
    log: { lines: ['Welcome'], dropped: 0, newest: 1 },
  });
});

test('unchanged parts of a response keep their identity', async () => {
  const zoneData = { id: 'a', turnIns: [{ itemId: 'rock', have: 1 }] };
  await play({ zoneData, combatEvents: [{ unitId: 'x', kind: 'dodge' }] });
  const before = shell.store.get();
  responses.rezMember = () =>
    response({ zoneData, save: { ...SAVE, currency: 5 }, combatEvents: [{ unitId: 'x', kind: 'dodge' }] });
  shell.onRez('viza');
  await settle();
  const after = shell.store.get();
  expect(after.save?.currency).toBe(5);
  expect(after.zoneData).toBe(before.zoneData);
  expect(after.save?.inventory).toBe(before.save?.inventory);
  // Two equal hits both show a floating number.
  expect(after.floatEvents).not.toBe(before.floatEvents);
});

test('recovery codes that no panel shows are announced where the player is', async () => {
  holdRecoveryCodes(['AAAA']);
  expect(shell.store.get().notice).toContain('recovery codes');
  shell.onDismissNotice();
  await play();
  holdRecoveryCodes(['BBBB']);
  forgetRecoveryCodes();
  expect(shell.store.get()).toMatchObject({
    notice: null,
    log: { lines: [expect.stringContaining('recovery codes')] },
  });
  // Nobody sees the log after the end of a run.
  shell.store.set({ screen: 'gameover' });
  holdRecoveryCodes(['CCCC']);
  forgetRecoveryCodes();
  expect(shell.store.get().notice).toContain('recovery codes');
});

test('a full log drops its oldest lines and goes on counting', async () => {
  await play({ messages: Array.from({ length: LOG_CAP }, (_, i) => `${i}`) });
  responses.runEncounter = () => response({ messages: Array.from({ length: 25 }, () => 'new') });
  shell.onRunEncounter();
  await settle();
  const { lines, dropped } = shell.store.get().log;
  expect([lines.length, lines[0], dropped]).toEqual([LOG_CAP, '25', 25]);
});

test('a response without a combat mode or slots keeps the current ones', async () => {
  await play({ combatMode: 'streamlined', activeSlotId: 'slot_7' });
  responses.engageCombat = () => ({ state: 'in_combat', messages: [], activeSlotId: '' });
  shell.onEngage();
  await settle();
  expect(shell.store.get()).toMatchObject({ combatMode: 'streamlined', activeSlotId: 'slot_7' });
});

test('after a failed write the screen catches up with the game, and the log says so', async () => {
  await play();
  responses.craftItem = () => {
    throw new Error('The device is full.');
  };
  responses.getCurrentView = () => response({ state: 'in_combat', messages: ['A zinc dagger.'] });
  await expect(shell.onCraft('zinc_dagger')).rejects.toThrow('full');
  expect(shell.store.get()).toMatchObject({
    gameState: 'in_combat',
    loading: false,
    log: { lines: ['A zinc dagger.', '   ✗ The game could not be saved on this device.'] },
  });
});

test.each([
  { why: 'was refused', says: { error: 'Gone.' }, notice: 'Gone.' },
  {
    why: 'cannot be read',
    says: { messages: ['   ✗ Load failed: no zone'] },
    notice: '✗ Load failed: no zone',
  },
])('a save that $why leaves the player on the menu with the reason', async ({ says, notice }) => {
  responses.loadFromSlot = () => response({ slots: [], ...says });
  await shell.onLoadSlot('slot_1');
  expect(shell.store.get()).toMatchObject({ screen: 'menu', save: null, notice, loading: false });
});

test('a game can still be entered when storage is full', async () => {
  responses.loadFromSlot = () => {
    throw new Error('The device is full.');
  };
  responses.getCurrentView = () => response({ activeSlotId: 'slot_1' });
  await shell.onLoadSlot('slot_1');
  expect(shell.store.get()).toMatchObject({ screen: 'game', activeSlotId: 'slot_1' });

  shell.exitToMenu();
  vi.spyOn(console, 'error').mockImplementationOnce(() => {});
  expect(await shell.onLoadSlot('slot_2')).toBe(false);
  expect(shell.store.get()).toMatchObject({ screen: 'menu', notice: expect.stringContaining('Load failed') });
});

test('a run continues from the game that replaced it; on the menu nothing is entered', async () => {
  await play({ activeSlotId: 'slot_1' });
  expect(await shell.onSlotReplaced('slot_2')).toBe(false);
  expect(await shell.onSlotReplaced('slot_1')).toBe(true);
  expect(told('loadFromSlot')).toEqual([['loadFromSlot', 'slot_1']]);
  shell.onToggleAutoEngage();
  shell.exitToMenu();
  expect(await shell.onSlotReplaced('slot_1')).toBe(false);
  expect(shell.store.get()).toMatchObject({ screen: 'menu', autoEngage: false });
});

test('what was open or switched on in a run stays so after a visit to the menu, but does not reach another run', async () => {
  await play();
  shell.onToggleAutoEngage();
  shell.exitToMenu();
  await shell.onLoadSlot('slot_start');
  expect(shell.store.get().autoEngage).toBe(true);
  const { runKey } = shell.store.get();
  shell.onOpenBattlefield('bf_far');
  shell.onOpenEnchant({ uid: 'a' });
  shell.askToExit();
  responses.runEncounter = () => response({ state: 'game_over', achievementsUnlocked: ['first_blood'] });
  shell.dispatchAction('runEncounter');
  await settle();
  shell.onReturnToMenu();
  await shell.onLoadSlot('slot_2');
  expect(shell.store.get()).toMatchObject({
    screen: 'game',
    runKey: runKey + 1,
    autoEngage: false,
    toasts: [],
    bfOpen: false,
    battlefieldId: '',
    enchantTarget: null,
    exitConfirm: false,
  });
});

test('what was given up on the way to the menu cannot be saved from there', async () => {
  await play({ activeSlotId: 'slot_1' });
  shell.exitToMenu();
  // The next game starts after that.
  expect(shell.store.get()).toMatchObject({ screen: 'menu', loading: true });
  await settle();
  expect(shell.store.get().loading).toBe(false);
  expect(told('loadFromSlot')).toEqual([['loadFromSlot', 'slot_1']]);

  await play({ state: 'game_over' });
  shell.onReturnToMenu();
  await settle();
  expect(told('loadFromSlot')).toEqual([]);
});

test('an unplayed game is not listed as a save', async () => {
  const slot = (slotId: string, playerName: string | null, playtime = 0): Partial<SaveSlotInfo> => ({
    slotId,
    playerName,
    playtime,
  });
  responses.listSaveSlots = () => [slot('slot_start', null), slot('slot_2', null)];
  await shell.reads.fetchSaveSlots();
  expect(shell.store.get().saveSlots.map(({ slotId }) => slotId)).toEqual(['slot_2']);
});

test('the game-over screen is shown whichever action ended the run', async () => {
  await play({ state: 'in_combat', combatMode: 'auto' });
  responses.executePlayerAction = () => response({ state: 'game_over' });
  await vi.advanceTimersByTimeAsync(500);
  expect(shell.store.get().screen).toBe('gameover');
});

test.each([
  { type: 'shop', save: SAVE, openTab: 'vendors', read: ['getShopData'] },
  { type: 'shop', save: { ...SAVE, ironman: true }, openTab: null, read: [] },
  { type: 'battlefield', save: SAVE, openTab: 'zones', read: ['getBattlefieldData'] },
])('arriving in a $type opens $openTab', async ({ type, save, openTab, read }) => {
  await play();
  shell.selectTab('zones');
  calls = [];
  responses.selectZone = () => response({ save: { ...save, currentZone: 'there' }, zoneData: { type } });
  shell.onSelectZone('there');
  expect(shell.store.get().openTab).toBe(null);
  await settle();
  expect(shell.store.get().openTab).toBe(openTab);
  expect(told('getShopData', 'getBattlefieldData').map(([name]) => name)).toEqual(read);

  // Resuming a game does not count as arriving.
  shell.selectTab('bag');
  shell.exitToMenu();
  responses.loadFromSlot = responses.selectZone;
  await shell.onLoadSlot('slot_1');
  expect(shell.store.get().openTab).toBe('bag');
});

test.each([
  { tab: 'vendors', read: 'getShopData' },
  { tab: 'crafting', read: 'getCraftingData' },
  // The name of the save goes with each score.
  { tab: 'arcade', read: 'listSaveSlots' },
] as const)('$tab that stayed open over a visit to the menu shows the game loaded there', async (open) => {
  await play();
  shell.selectTab(open.tab);
  shell.exitToMenu();
  await settle();
  calls = [];
  await shell.onLoadSlot('slot_1');
  expect(told(open.read)).toHaveLength(1);
});

const ON_FIELD = { save: { ...SAVE, currentZone: 'bf_chainworks' }, zoneData: { type: 'battlefield' } };

test('the combat tab opens the field where the party is, not the one viewed last', async () => {
  await play(ON_FIELD);
  shell.onOpenBattlefield('bf_undersprawl');
  shell.selectTab('combat');
  expect(told('getBattlefieldData')).toEqual([
    ['getBattlefieldData', 'bf_undersprawl'],
    ['getBattlefieldData'],
  ]);
});

test('setting out again after a rout reopens the map, although the zone stays the same', async () => {
  await play(ON_FIELD);
  responses.selectZone = () => response(ON_FIELD);
  shell.onSelectZone('bf_chainworks');
  await settle();
  expect(shell.store.get()).toMatchObject({ openTab: 'zones', bfOpen: true });
});

test.each([
  {
    call: 'bfCollect',
    act: () => shell.onBfAction('bfCollect', 'bf_chainworks'),
    read: 'getBattlefieldData',
  },
  {
    call: 'resolveSpaceBattle',
    act: () => shell.onSpaceBattleDone('victory', {}),
    read: 'getBattlefieldData',
  },
  { call: 'buyShip', act: () => shell.onBuyShip('skiff', 'glaag'), read: 'getFleetData' },
  { call: 'sellItem', act: () => shell.onSell('rock', 1), read: 'getShopData' },
  { call: 'removeFromParty', act: () => shell.onBench('biggs'), read: 'getRosterData' },
  { call: 'craftItem', act: () => shell.onCraft('zinc_dagger'), read: 'getCraftingData' },
] as const)('when $call cannot be saved, $read is still called again', async ({ call, act, read }) => {
  await play();
  responses[call] = () => {
    throw new Error('The device is full.');
  };
  await expect(act()).rejects.toThrow('full');
  expect(told(read)).toHaveLength(1);
});

test('a zone where nothing happens sends explorers to the zone list', async () => {
  await play({ zoneData: { type: 'lore', rollsEncounters: false } });
  shell.onRunEncounter();
  expect(shell.store.get().openTab).toBe('zones');
  shell.selectTab('combat');
  shell.onToggleAutoRun();
  expect(shell.store.get()).toMatchObject({ openTab: 'zones', autoRun: false });
  // The party may get here while exploring by itself.
  shell.selectTab('combat');
  shell.store.set({ autoRun: true });
  shell.onToggleAutoRun();
  expect(shell.store.get()).toMatchObject({ openTab: null, autoRun: false });
  expect(told('runEncounter')).toEqual([]);
});

test('recipes are read again when an action ends with their tab open', async () => {
  await play();
  let finish = (_: unknown) => {};
  responses.useItem = () =>
    new Promise((resolve) => {
      finish = resolve;
    });
  shell.onUse('bread');
  await settle();
  shell.selectTab('crafting');
  calls = [];
  finish(response());
  await settle();
  expect(told('getCraftingData')).toHaveLength(1);
});

test('the guildhall is read again whenever somebody joins or leaves, whatever the reason', async () => {
  await play({ save: { ...SAVE, party: [{ instanceId: 'viza' }, { instanceId: 'ratch' }], roster: [] } });
  await settle();
  calls = [];
  const news = { party: [{ instanceId: 'viza' }], roster: [] };
  responses.runEncounter = () => response({ save: { ...SAVE, ...news } });
  for (const _ of ['walks out', 'nothing new']) {
    shell.onRunEncounter();
    await settle();
  }
  expect(told('getRosterData')).toHaveLength(1);
});

test('standings are compared with those last seen in the same run', async () => {
  writeSeenStandings('slot_start', { darkmoon: 900 });
  await play();
  expect(readSeenStandings('slot_start')).toEqual({});

  writeSeenStandings('slot_start', { darkmoon: 5 });
  writeSeenStandings('slot_2', { darkmoon: 900 });
  responses.saveToSlot = () => response({ activeSlotId: 'slot_2' });
  await shell.onSaveToSlot('slot_2', 'Copy');
  expect(readSeenStandings('slot_2')).toEqual({ darkmoon: 5 });

  await shell.onSlotReplaced('slot_2');
  expect(readSeenStandings('slot_2')).toEqual({});
});

test('an item with a suffix is requested once, and one in the catalog never', async () => {
  responses.getItemCatalog = () => ({ rock: { name: 'Rock' } });
  stop();
  stop = shell.start();
  await settle();
  const holding = (...ids: string[]) =>
    response({ save: { ...SAVE, inventory: ids.map((itemId) => ({ itemId, qty: 1 })) } });
  responses.init = () => holding('rock', 'sword_of_ash');
  await shell.onNewGame({});
  // Collections still name what was sold.
  const collections = { items: { rock: 1, sword_of_ash: 1, cap_of_owls: 1 } };
  responses.useItem = () => response({ save: { ...SAVE, collections } });
  shell.onUse('rock');
  await settle();
  expect(told('getItemTemplate')).toEqual([
    ['getItemTemplate', 'sword_of_ash'],
    ['getItemTemplate', 'cap_of_owls'],
  ]);
});

test.each([
  { what: 'a defeat', news: { messages: [block(`${PARTY_WIPE} Lost 2s on wipe`)] } },
  { what: 'the end of a hardcore run', news: { state: 'game_over' } },
  { what: 'the loss of an expedition', news: { messages: [detail('☠ The camp has fallen.'), AUTO_SAVED] } },
])('$what ends the automatic search', async ({ news }) => {
  await play();
  shell.onToggleAutoRun();
  responses.runEncounter = () => response(news);
  await vi.advanceTimersByTimeAsync(1500);
  await settle();
  expect(shell.store.get().autoRun).toBe(false);
});

test('the party explores and fights on its own, one action after each delay', async () => {
  await play();
  shell.onToggleAutoRun();
  await vi.advanceTimersByTimeAsync(1499);
  expect(told('runEncounter')).toEqual([]);
  responses.runEncounter = () => response({ state: 'combat_pending' });
  shell.selectTab('bag');
  await vi.advanceTimersByTimeAsync(1);
  expect(told('runEncounter')).toHaveLength(1);

  shell.onToggleAutoFlee();
  shell.onToggleAutoEngage();
  expect(shell.store.get()).toMatchObject({ autoEngage: true, autoFlee: false });
  responses.engageCombat = () => response({ state: 'in_combat', combatMode: 'auto' });
  await vi.advanceTimersByTimeAsync(1000);
  expect(told('engageCombat', 'tryFlee')).toEqual([['engageCombat']]);

  let turn = 0;
  responses.executePlayerAction = () =>
    response({ state: 'in_combat', combatMode: 'auto', manualCombat: { turn: ++turn } });
  await vi.advanceTimersByTimeAsync(1000);
  expect(told('executePlayerAction')).toEqual([
    ['executePlayerAction', []],
    ['executePlayerAction', []],
  ]);
  // The player may look into the bag meanwhile.
  expect(shell.store.get().openTab).toBe('bag');

  responses.executePlayerAction = () => response({ pendingScene: { text: 'Wait.' } });
  await vi.advanceTimersByTimeAsync(500);
  calls = [];
  await vi.advanceTimersByTimeAsync(5000);
  expect(calls).toEqual([]);
});

test('a fight in which nobody is left to command goes on by itself in every mode', async () => {
  const guard = { alive: true, aiControlled: true };
  const fightOf = (alive: boolean) =>
    response({ state: 'in_combat', manualCombat: { turn: 1, partyUnits: [{ alive }, guard] } });
  await play();
  responses.engageCombat = () => fightOf(true);
  shell.onEngage();
  await vi.advanceTimersByTimeAsync(5000);
  expect([told('executePlayerAction'), isFightWaiting(shell.store.get())]).toEqual([[], true]);

  responses.executePlayerAction = () => fightOf(false);
  shell.onExecuteAction([]);
  await vi.advanceTimersByTimeAsync(5000);
  expect(told('executePlayerAction').length).toBeGreaterThan(2);
  expect(isFightWaiting(shell.store.get())).toBe(false);
});

test.each([
  ['home', 'full_manual', false],
  ['negotiation_pending', 'full_manual', true],
  ['in_combat', 'streamlined', true],
  ['in_combat', 'auto', false],
  ['combat_pending', 'auto', true],
])('in the state %s with %s fights the party waits for the player: %s', async (state, combatMode, waits) => {
  await play({ state, combatMode });
  expect(isFightWaiting(shell.store.get())).toBe(waits);
});

test('the back button closes the topmost layer, and leaves the app when there is none', async () => {
  expect(shell.goBack()).toBe(false);
  await play();
  shell.selectTab('bag');
  shell.toggleMenu();
  shell.askToExit();
  shell.toggleLog();
  const seen = [];
  for (let i = 0; i < 4; i++) {
    const used = shell.goBack();
    const { exitConfirm, rail, openTab } = shell.store.get();
    seen.push([used, exitConfirm, rail, openTab]);
  }
  expect(seen).toEqual([
    [true, false, 'bottom', 'bag'],
    [true, false, 'collapsed', 'bag'],
    [true, false, 'collapsed', null],
    [false, false, 'collapsed', null],
  ]);
});

test('the back button closes the card that opened last before anything under it', async () => {
  await play();
  shell.selectTab('bag');
  const closed: string[] = [];
  const remove = ['sockets', 'report'].map((card) => addCloser(() => closed.push(card)));
  const press = () => [shell.goBack(), shell.store.get().openTab];
  expect(press()).toEqual([true, 'bag']);
  remove.pop()?.();
  expect(press()).toEqual([true, 'bag']);
  remove.pop()?.();
  expect(press()).toEqual([true, null]);
  expect(closed).toEqual(['report', 'sockets']);
});

test.each([
  { waiting: 'negotiation', covers: false },
  // Its card waits behind the open tab.
  { waiting: 'pendingEvent', covers: false },
  { waiting: 'pendingFork', covers: true },
])('while $waiting waits, the back button never leaves the app', async ({ waiting, covers }) => {
  await play({ [waiting]: {} });
  shell.selectTab('bag');
  shell.toggleMenu();
  const presses = [1, 2, 3].map(() => {
    const used = shell.goBack();
    const { rail, openTab } = shell.store.get();
    return [used, rail, openTab];
  });
  expect(presses).toEqual(
    covers
      ? Array(3).fill([true, 'top', 'bag'])
      : [
          [true, 'collapsed', 'bag'],
          [true, 'collapsed', null],
          [true, 'collapsed', null],
        ],
  );
});
