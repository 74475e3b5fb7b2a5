import type { HelpPage } from '../../Engine/types';
import { isTrainedAlone } from '../../ui/kit/skills';
import { readCodexSet } from '../../ui/screens/codex/codexSets';
import { playsItself } from '../../ui/screens/combat/orders';
import type { ShellState } from '../game/state';

interface DueTutorials {
  /** The help pages that have not been read yet, the first to show first. */
  readonly pages: readonly { readonly id: string; readonly page: HelpPage }[];
  readonly seen: readonly string[];
}

/** Help pages that the game has triggered and this save's player has not seen. */
export function dueTutorials({ helpCatalog, save, activeSlotId }: ShellState): DueTutorials {
  if (!helpCatalog || !save) return { pages: [], seen: [] };
  const seen = save.seenTutorials ?? [...readCodexSet('tut', activeSlotId)];
  const known = new Set(seen);
  const pages = Object.entries(helpCatalog.pages)
    .filter(([id, { trigger }]) => trigger && isSet(save, trigger) && !known.has(id))
    .map(([id, page]) => ({ id, page }))
    .toSorted((a, b) => (a.page.order ?? 999) - (b.page.order ?? 999));
  return { pages, seen };
}

export function isSet(save: NonNullable<ShellState['save']>, flag: string): boolean {
  return Object.hasOwn(save.flags, flag) && Boolean(save.flags[flag]);
}

/** In a solo run companions wait until the hero has mastered everything he can learn alone. */
export function isSoloLocked({ save, partyInstances }: ShellState): boolean {
  if (!save?.solo) return false;
  const hero = partyInstances.find(({ instanceId }) => instanceId === 'player_main');
  const skills = Object.entries(hero?.sheet.skills ?? {});
  const isLearning = ([skillId, { atMax }]: (typeof skills)[number]) =>
    !atMax && isTrainedAlone(skillId, save.ironman);
  return skills.length === 0 || skills.some(isLearning);
}

/** An event waits behind an open tab, and automatic exploring resolves it by itself. */
export function isEventShown({ pendingEvent, pendingScene, autoRun, openTab }: ShellState): boolean {
  return pendingEvent !== null && !autoRun && !pendingScene && openTab === null;
}

/** Whether the fight is waiting for the player to engage, give orders or choose a negotiator. */
export function isFightWaiting(state: ShellState): boolean {
  const { gameState, combatMode, manualCombat, autoEngage, autoFlee } = state;
  if (gameState === 'combat_pending') return !autoEngage && !autoFlee;
  if (gameState === 'in_combat') return combatMode !== 'auto' && !playsItself(manualCombat);
  return gameState === 'negotiation_pending';
}
