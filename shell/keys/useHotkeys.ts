import { useEffect, useEffectEvent } from 'react';
import { isForPage, TYPED_FIELD } from '../../ui/kit/device';
import { dueTutorials } from '../frame/derived';
import { TABS, type TabId } from '../frame/tabs';
import type { Shell } from '../game';
import type { ShellState } from '../game/state';
import type { KeyBindings } from './bindings';
import { type HotkeyAction, keyComboOf } from './hotkeys';

/** The hotkeys of the game screen. Modal cards that handle keys receive them first. */
export function useHotkeys(shell: Shell, { keyMap }: KeyBindings): void {
  const hear = useEffectEvent((press: KeyboardEvent) => {
    const state = shell.store.get();
    const held = isHeld(state);
    if (press.key === 'Escape' && !held) leaveField(press.target);
    if (state.screen !== 'game' || held || !isForPage(press)) return;
    const combo = keyComboOf(press);
    const action = combo === null ? undefined : keyMap.get(combo);
    if (action && act(action, shell, state)) press.preventDefault();
  });
  useEffect(() => {
    const listen = (press: KeyboardEvent) => hear(press);
    document.addEventListener('keydown', listen);
    return () => document.removeEventListener('keydown', listen);
  }, []);
}

/** The next press is a hotkey again. */
function leaveField(target: EventTarget | null): void {
  if (target instanceof HTMLElement && target.matches(TYPED_FIELD)) target.blur();
}

/** Something is waiting for a choice, or is capturing the keyboard. */
function isHeld(state: ShellState): boolean {
  const { loading, pendingScene, pendingEvent, pendingFork, pendingSpaceBattle, exitConfirm } = state;
  const waiting = pendingScene ?? pendingEvent ?? pendingFork ?? pendingSpaceBattle;
  return loading || waiting !== null || exitConfirm || dueTutorials(state).pages.length > 0;
}

/** Returns whether the action was handled. */
function act(action: HotkeyAction, shell: Shell, { gameState }: ShellState): boolean {
  switch (action) {
    case 'tab_log':
      shell.toggleLog();
      return true;
    case 'run_encounter': {
      // The key presses the button, so whoever presses it on to search does not flee from what was found.
      const button = document.querySelector<HTMLButtonElement>('[data-hotkey="run_encounter"]');
      if (button) button.click();
      else shell.onRunEncounter();
      return true;
    }
    case 'engage_combat':
      shell.onEngage();
      return true;
    case 'try_flee':
      shell.onFlee();
      return true;
    case 'confirm_turn':
      return gameState === 'in_combat' && shell.confirmTurn();
    default: {
      // Whatever opens no tab needs a case above.
      const opening: `tab_${TabId}` = action;
      const tab = TABS.find(({ id }) => opening === `tab_${id}`);
      if (tab) shell.selectTab(tab.id);
      return tab !== undefined;
    }
  }
}
