import type { ApiResponse, GameAPI } from '../../Engine/host/api';
import { hapticsForLog } from '../device/haptics';
import type { ActionName, PublishedAPI } from './api';
import type { Reads } from './reads';
import { type GameResponse, stateAfter } from './response';
import type { ShellState } from './state';
import type { Store } from './store';

export const NOT_SAVED = '   ✗ The game could not be saved on this device.';

/** Every action of the player and of the timers goes through here: one API call, one state update. */
export function createDispatch(store: Store<ShellState>, api: PublishedAPI, reads: Reads) {
  let toastsMade = 0;

  const applyApiResponse = (response: GameResponse): void => {
    store.set(stateAfter(store.get(), response, () => toastsMade++));
    if (response.messages) hapticsForLog(response.messages);
  };

  /**
   * When storage is full, a call rejects after the game has already advanced. The screen catches up with the
   * game, and the log says what is wrong.
   */
  const catchUp = async (error: unknown): Promise<never> => {
    const view = await api.getCurrentView?.().catch(() => null);
    if (view?.save) applyApiResponse({ ...view, messages: [...view.messages, NOT_SAVED] });
    throw error;
  };

  /** Resolves once the response is applied to the store; rejects if the call fails. */
  const runAction = async <Response extends ApiResponse>(
    call: () => Promise<Response>,
  ): Promise<Response> => {
    store.set({ loading: true });
    try {
      const response = await call().catch(catchUp);
      applyApiResponse(response);
      // The tab that is open now, not the one that was open when the action began.
      if (store.get().openTab === 'crafting') void reads.fetchCraftingData();
      return response;
    } finally {
      store.set({ loading: false });
    }
  };

  /** `runAction` by the name of the API call. */
  const runNamed = <Name extends ActionName>(
    name: Name,
    ...args: Parameters<GameAPI[Name]>
  ): Promise<ApiResponse> => runAction(async () => Reflect.apply(api[name], api, args));

  return {
    applyApiResponse,
    catchUp,
    runAction,
    runNamed,
    /** For controls that do not need the response. */
    dispatchAction<Name extends ActionName>(name: Name, ...args: Parameters<GameAPI[Name]>): void {
      void runNamed(name, ...args);
    },
  };
}

export type Dispatch = ReturnType<typeof createDispatch>;
