import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { sessionStore } from '../../platform/storage';
import { INITIAL_STATE, type ShellState } from '../game/state';
import { createStore } from '../game/store';
import { hapticOf } from './haptics';
import { resumeGame, watchMemory } from './memory';

test.each([
  ['🏆 VICTORY\n The party was wiped out.', 'error'],
  ["Viza's dueling reached level 4", 'success'],
  ['   ↳ Sewer Rat: 41 [CRIT] psychic', 'light'],
  ['a hypocritical rat', null],
])('the log lines "%s" trigger the haptic %s', (lines, haptic) => {
  expect(hapticOf(lines.split('\n'))).toBe(haptic);
});

let touch: () => void;
beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('window', {
    addEventListener: (_: string, listener: () => void) => {
      touch = listener;
    },
    removeEventListener: () => {},
  });
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

const exploring = (): ShellState => ({
  ...INITIAL_STATE,
  autoSpeed: 500,
  textScale: 'normal',
  screen: 'game',
  gameState: 'home',
  autoRun: true,
  autoEngage: true,
});

const desktop = (memoryKB: number, armed = true) => ({
  getVersion: async () => '1',
  getMode: async () => 'windowed' as const,
  setMode: async () => {},
  quit: async () => {},
  memoryKB: async () => memoryKB,
  armResume: async () => {},
  consumeResume: async () => armed,
  updateCheck: async () => ({ status: '', version: '' }),
  updateDownload: async () => {},
  updateInstall: async () => {},
});

const FULL = 500 * 1024;
const MINUTE = 60_000;

test.each([
  { when: 'is full and nobody has touched it', memory: FULL, touchedAt: 0, state: {}, reloads: 1 },
  { when: 'has a kilobyte left', memory: FULL - 1, touchedAt: 0, state: {}, reloads: 0 },
  { when: 'was touched four minutes ago', memory: FULL, touchedAt: 2, state: {}, reloads: 0 },
  { when: 'is in a fight', memory: FULL, touchedAt: 0, state: { gameState: 'in_combat' }, reloads: 0 },
] as const)('a window that $when reloads $reloads times', async ({ memory, touchedAt, state, reloads }) => {
  const reload = vi.fn();
  const stop = watchMemory(createStore({ ...exploring(), ...state }), desktop(memory), reload);
  await vi.advanceTimersByTimeAsync(touchedAt * MINUTE);
  touch();
  await vi.advanceTimersByTimeAsync((6 - touchedAt) * MINUTE);
  expect(reload).toHaveBeenCalledTimes(reloads);
  stop();
});

test('a window that cannot save the toggles is not reloaded', async () => {
  vi.stubGlobal('sessionStorage', {
    getItem: () => null,
    setItem: () => {
      throw new Error('The storage is full.');
    },
  });
  const reload = vi.fn();
  const stop = watchMemory(createStore(exploring()), desktop(FULL), reload);
  await vi.advanceTimersByTimeAsync(9 * MINUTE);
  expect(reload).not.toHaveBeenCalled();
  stop();
});

test('after the reload the toggles are restored once the game has resumed', async () => {
  sessionStore.write('kestrune.valve.autos', '{"autoRun":true,"autoEngage":false,"autoFlee":true}');
  const store = createStore<ShellState>({
    ...exploring(),
    screen: 'menu',
    autoRun: false,
    autoEngage: false,
  });
  const resume = (state: 'home' | null) => resumeGame(store, fakeApi(state), desktop(0), () => {});
  await resume(null);
  expect(store.get()).toMatchObject({ screen: 'menu', autoRun: false });
  await resume('home');
  expect(store.get()).toMatchObject({ screen: 'game', autoRun: true, autoEngage: false, autoFlee: true });
  expect(sessionStore.read('kestrune.valve.autos')).toBe(null);
});

function fakeApi(state: 'home' | null): Parameters<typeof resumeGame>[1] {
  return new Proxy(Object.create(null), { get: () => async () => ({ state }) });
}
