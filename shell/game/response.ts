import type { ApiResponse, SaveSlotInfo } from '../../Engine/host/api';
import { keepEqual } from './keepEqual';
import { appendToLog } from './log';
import type { ShellState } from './state';

/** An answer of the game. One without a key counts as one that has nothing there. */
export type GameResponse = Partial<ApiResponse> & { readonly slots?: readonly SaveSlotInfo[] };

/** What an answer changes, all at once. Parts that stayed as they were keep their identity. */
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
  } satisfies Partial<ShellState>;
  const toasts = achievementsUnlocked.map((id) => ({ id, key: toastKey() }));
  return {
    ...reuseUnchanged(state, current),
    log: appendToLog(state.log, messages),
    // Never merged with the ones before: two equal hits both rise.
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

/** The engine keeps a fresh game ready in the first slot; until somebody has played it, it is no save. */
export function playedSlots(slots: readonly SaveSlotInfo[]): readonly SaveSlotInfo[] {
  return slots.filter((slot) => slot.slotId !== 'slot_start' || slot.playerName || slot.playtime > 0);
}
