import type { DesktopWindow } from '../../platform/desktop';
import { sessionStore } from '../../platform/storage';
import type { PublishedAPI } from '../game/api';
import type { GameResponse } from '../game/response';
import type { ShellState } from '../game/state';
import type { Store } from '../game/store';

const CHECK_EVERY_MS = 180_000;
const LEFT_ALONE_MS = 300_000;
const FULL_KB = 500 * 1024;
const KEY = 'kestrune.valve.autos';
const INPUTS = ['pointerdown', 'pointermove', 'keydown', 'wheel'] as const;

/**
 * A night of automatic play fills the desktop window's memory. When the player has been idle for a while, the
 * page is reloaded between two encounters and the auto toggles are restored. Returns a cleanup function.
 */
export function watchMemory(
  store: Store<ShellState>,
  desktop: DesktopWindow | undefined,
  reload: () => void,
): () => void {
  const { memoryKB, armResume } = desktop ?? {};
  if (!memoryKB || !armResume) return () => {};

  let lastInput = performance.now();
  const note = () => {
    lastInput = performance.now();
  };
  for (const input of INPUTS) window.addEventListener(input, note, { passive: true, capture: true });

  const check = async () => {
    const state = store.get();
    if (!isIdle(state) || performance.now() - lastInput < LEFT_ALONE_MS) return;
    if ((await memoryKB.call(desktop)) < FULL_KB) return;
    const { autoRun, autoEngage, autoFlee } = store.get();
    const switches = JSON.stringify({ autoRun, autoEngage, autoFlee });
    sessionStore.write(KEY, switches);
    // Without the toggles, automatic play would stop after the reload.
    if (sessionStore.read(KEY) !== switches) return;
    await armResume.call(desktop);
    reload();
  };
  const timer = setInterval(() => void check().catch(() => {}), CHECK_EVERY_MS);
  return () => {
    clearInterval(timer);
    for (const input of INPUTS) window.removeEventListener(input, note, { capture: true });
  };
}

/** Between two encounters, with nothing waiting for the player. */
function isIdle(state: ShellState): boolean {
  const { pendingScene, pendingEvent, pendingFork, negotiation, manualCombat } = state;
  const waiting = pendingScene ?? pendingEvent ?? pendingFork ?? negotiation ?? manualCombat;
  return state.screen === 'game' && state.gameState === 'home' && state.autoRun && !state.loading && !waiting;
}

/** Resumes the game that an out-of-page engine kept running during the reload. */
export async function resumeGame(
  store: Store<ShellState>,
  api: PublishedAPI,
  desktop: DesktopWindow | undefined,
  applyApiResponse: (response: GameResponse) => void,
): Promise<void> {
  if (!(await desktop?.consumeResume())) return;
  const view = await api.getCurrentView?.();
  if (!view?.state) return;
  applyApiResponse(view);
  if (view.state !== 'game_over') store.set({ screen: 'game' });

  const stored = sessionStore.read(KEY);
  if (stored === null) return;
  sessionStore.remove(KEY);
  const autos: unknown = JSON.parse(stored);
  const isOn = (name: string) =>
    typeof autos === 'object' && autos !== null && Reflect.get(autos, name) === true;
  for (const name of ['autoRun', 'autoEngage', 'autoFlee'] as const) {
    if (isOn(name)) store.set({ [name]: true });
  }
}
