import type { ApiResponse, SaveSlotInfo } from '../../Engine/host/api';
import { keepEqual } from './keepEqual';
import { appendToLog } from './log';
import type { ShellState } from './state';

/** An answer of the game. One without a key counts as one that has nothing there. */
export type Answer = Partial<ApiResponse> & { readonly slots?: readonly SaveSlotInfo[] };

/** What an answer changes, all at once. Parts that stayed as they were keep their identity. */
export function stateAfter(state: ShellState, answer: Answer, toastKey: () => number): Partial<ShellState> {
  const { messages = [], combatEvents = [], achievementsUnlocked = [], activeSlotId, slots } = answer;
  const standing = {
    gameState: answer.state ?? null,
    save: answer.save ?? null,
    partyInstances: answer.partyInstances ?? [],
    zoneData: answer.zoneData ?? null,
    travelZones: answer.travelZones ?? [],
    travelPlanets: answer.travelPlanets ?? [],
    storyDirective: answer.storyDirective ?? null,
    autoEat: answer.autoEat ?? false,
    autoDrink: answer.autoDrink ?? false,
    combatMode: answer.combatMode ?? state.combatMode,
    manualCombat: answer.manualCombat ?? null,
    pendingScene: answer.pendingScene ?? null,
    negotiation: answer.negotiation ?? null,
    pendingEvent: answer.pendingEvent ?? null,
    pendingFork: answer.pendingFork ?? null,
    pendingSpaceBattle: answer.pendingSpaceBattle ?? null,
    activeSlotId: activeSlotId || state.activeSlotId,
  } satisfies Partial<ShellState>;
  const toasts = achievementsUnlocked.map((id) => ({ id, key: toastKey() }));
  return {
    ...standingAsBefore(state, standing),
    log: appendToLog(state.log, messages),
    // Never merged with the ones before: two equal hits both rise.
    floatEvents: combatEvents.length > 0 ? combatEvents : state.floatEvents,
    toasts: toasts.length > 0 ? [...state.toasts, ...toasts] : state.toasts,
    saveSlots: slots ? playedSlots(slots) : state.saveSlots,
    screen: answer.state === 'game_over' ? 'gameover' : state.screen,
  };
}

function standingAsBefore<Part extends Partial<ShellState>>(state: ShellState, part: Part): Part {
  const before = Object.assign({}, part);
  for (const key of Object.keys(part)) Reflect.set(before, key, Reflect.get(state, key));
  return keepEqual(before, part);
}

/** The engine keeps a fresh game ready in the first slot; until somebody has played it, it is no save. */
export function playedSlots(slots: readonly SaveSlotInfo[]): readonly SaveSlotInfo[] {
  return slots.filter((slot) => slot.slotId !== 'slot_start' || slot.playerName || slot.playtime > 0);
}
