import type { ApiResponse, GameAPI } from '../../Engine/host/api';
import { hapticsForLog } from '../device/haptics';
import type { ActionName, PublishedAPI } from './api';
import type { Reads } from './reads';
import { type GameResponse, stateAfter } from './response';
import type { ShellState } from './state';
import type { Store } from './store';

export const NOT_SAVED = '   ✗ The game could not be saved on this device.';

/** Every action of the player and of the timers ends here: one call of the game, one answer on the screen. */
export function createDispatch(store: Store<ShellState>, api: PublishedAPI, reads: Reads) {
  let toastsMade = 0;

  const applyApiResponse = (response: GameResponse): void => {
    store.set(stateAfter(store.get(), response, () => toastsMade++));
    if (response.messages) hapticsForLog(response.messages);
  };

  /**
   * A full device rejects a call after the game has moved on. The screen follows the game, and the log says
   * what is wrong.
   */
  const catchUp = async (error: unknown): Promise<never> => {
    const view = await api.getCurrentView?.().catch(() => null);
    if (view?.save) applyApiResponse({ ...view, messages: [NOT_SAVED] });
    throw error;
  };

  /** Resolves once the answer stands on the screen; a call that fails passes its failure on. */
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

  /** The same by the name of the call. */
  const runNamed = <Name extends ActionName>(
    name: Name,
    ...args: Parameters<GameAPI[Name]>
  ): Promise<ApiResponse> => runAction(async () => Reflect.apply(api[name], api, args));

  return {
    applyApiResponse,
    catchUp,
    runAction,
    runNamed,
    /** For controls that need nothing after the answer. */
    dispatchAction<Name extends ActionName>(name: Name, ...args: Parameters<GameAPI[Name]>): void {
      void runNamed(name, ...args);
    },
  };
}

export type Dispatch = ReturnType<typeof createDispatch>;
