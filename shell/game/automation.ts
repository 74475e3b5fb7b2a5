import { playsItself } from '../../ui/screens/combat/orders';
import type { Dispatch } from './dispatch';
import { type Navigation, rollsEncounters } from './navigation';
import type { Play } from './play';
import type { ShellState } from './state';
import { type Store, watch } from './store';

const EXPLORE_AFTER_MS = 1500;
const AUTO_CHOICE_MS = 1000;

/** The encounter bar's toggles that exist only in the shell, not in the engine. */
export function createSwitches(store: Store<ShellState>, navigation: Navigation) {
  return {
    onToggleAutoRun(): void {
      const state = store.get();
      if (state.autoRun || rollsEncounters(state)) store.set({ autoRun: !state.autoRun });
      else navigation.selectTab('zones');
    },
    onToggleAutoEngage(): void {
      const { autoEngage, autoFlee } = store.get();
      store.set({ autoEngage: !autoEngage, autoFlee: autoFlee && autoEngage });
    },
    onToggleAutoFlee(): void {
      const { autoEngage, autoFlee } = store.get();
      store.set({ autoFlee: !autoFlee, autoEngage: autoEngage && autoFlee });
    },
  };
}

/** Plays automatically, one action after each delay. The open tab stays open. Returns a cleanup function. */
export function automate(store: Store<ShellState>, { dispatchAction }: Dispatch, play: Play): () => void {
  /** At most one timer is pending: it restarts whenever a watched value changes. */
  const after = (
    watched: (state: ShellState) => readonly unknown[],
    due: (state: ShellState) => boolean,
    pause: (state: ShellState) => number,
    step: (state: ShellState) => void,
  ) =>
    watch(store, watched, (state) => {
      if (!due(state)) return undefined;
      const timer = setTimeout(() => step(store.get()), pause(state));
      return () => clearTimeout(timer);
    });

  const cleanups = [
    after(
      (s) => [s.gameState, s.autoRun, s.loading, s.pendingScene, rollsEncounters(s), s.screen],
      (s) =>
        s.autoRun &&
        !s.loading &&
        s.screen === 'game' &&
        s.gameState === 'home' &&
        rollsEncounters(s) &&
        !s.pendingScene,
      () => EXPLORE_AFTER_MS,
      () => dispatchAction('runEncounter'),
    ),
    after(
      (s) => [s.gameState, s.autoEngage, s.autoFlee, s.pendingScene],
      (s) => s.gameState === 'combat_pending' && (s.autoEngage || s.autoFlee) && !s.pendingScene,
      () => AUTO_CHOICE_MS,
      (s) => dispatchAction(s.autoEngage ? 'engageCombat' : 'tryFlee'),
    ),
    after(
      (s) => [s.gameState, s.autoRun, s.loading, s.pendingScene],
      (s) => s.gameState === 'event_pending' && s.autoRun && !s.loading && !s.pendingScene,
      () => AUTO_CHOICE_MS,
      () => dispatchAction('resolveEventAuto'),
    ),
    after(
      (s) => [
        s.gameState,
        s.combatMode,
        s.loading,
        s.pendingScene,
        s.screen,
        s.autoSpeed,
        s.manualCombat?.turn,
      ],
      (s) =>
        s.screen === 'game' &&
        s.gameState === 'in_combat' &&
        (s.combatMode === 'auto' || playsItself(s.manualCombat)) &&
        !s.loading &&
        !s.pendingScene,
      (s) => s.autoSpeed,
      () => play.onExecuteAction([]),
    ),
  ];
  return () => {
    for (const cleanup of cleanups) cleanup();
  };
}
