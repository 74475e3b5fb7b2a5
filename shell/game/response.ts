import type { ApiResponse, SaveSlotInfo, Snapshot } from '../../Engine/host/api';
import { tellsLoss } from '../../ui/kit/log/useHeadline';
import { keepEqual } from './keepEqual';
import { appendToLog } from './log';
import type { ShellState } from './state';

/** A response of the game API. A missing field counts as empty. */
export type GameResponse = Partial<ApiResponse> & { readonly slots?: readonly SaveSlotInfo[] };

/** The state update for a response. Unchanged parts keep their identity. */
export function stateAfter(
  state: ShellState,
  response: GameResponse,
  toastKey: () => number,
): Partial<ShellState> {
  const { messages = [], combatEvents = [], achievementsUnlocked = [], activeSlotId, slots } = response;
  const current = {
    gameState: response.state ?? null,
    save: response.save ?? null,
    partyInstances: response.partyInstances ?? [],
    zoneData: response.zoneData ?? null,
    travelZones: response.travelZones ?? [],
    travelPlanets: response.travelPlanets ?? [],
    storyDirective: response.storyDirective ?? null,
    autoEat: response.autoEat ?? false,
    autoDrink: response.autoDrink ?? false,
    combatMode: response.combatMode ?? state.combatMode,
    manualCombat: response.manualCombat ?? null,
    pendingScene: response.pendingScene ?? null,
    negotiation: response.negotiation ?? null,
    pendingEvent: response.pendingEvent ?? null,
    pendingFork: response.pendingFork ?? null,
    pendingSpaceBattle: response.pendingSpaceBattle ?? null,
    activeSlotId: activeSlotId || state.activeSlotId,
  } satisfies Pick<ShellState, 'gameState' | Exclude<keyof Snapshot, 'state'>>;
  const tellsDefeat = (line: string) => line.includes('Party wipe!') || tellsLoss(line);
  const isBeaten = response.state === 'game_over' || messages.some(tellsDefeat);
  const toasts = achievementsUnlocked.map((id) => ({ id, key: toastKey() }));
  return {
    ...reuseUnchanged(state, current),
    log: appendToLog(state.log, messages),
    // Searching on by itself, a beaten party would soon have lost all its money, and the loss of an expedition would
    // be out of sight within two seconds.
    autoRun: state.autoRun && !isBeaten,
    // Never shared with the previous events: two equal hits both show a floating number.
    floatEvents: combatEvents.length > 0 ? combatEvents : state.floatEvents,
    toasts: toasts.length > 0 ? [...state.toasts, ...toasts] : state.toasts,
    saveSlots: slots ? playedSlots(slots) : state.saveSlots,
    screen: response.state === 'game_over' ? 'gameover' : state.screen,
  };
}

function reuseUnchanged<Part extends Partial<ShellState>>(state: ShellState, part: Part): Part {
  const before = Object.assign({}, part);
  for (const key of Object.keys(part)) Reflect.set(before, key, Reflect.get(state, key));
  return keepEqual(before, part);
}

/** The engine keeps a fresh game ready in the first slot; it is not listed as a save until it has been played. */
export function playedSlots(slots: readonly SaveSlotInfo[]): readonly SaveSlotInfo[] {
  return slots.filter(
    ({ slotId, playerName, playtime, isDamaged }) =>
      slotId !== 'slot_start' || playerName || playtime > 0 || isDamaged,
  );
}
