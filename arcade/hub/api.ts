import type { GameAPI } from '../../Engine/host/api';
import type { RecordCalls } from '../frame/contract';

type OnlineCalls = Pick<GameAPI, 'netBoards' | 'netStartPlay' | 'netSubmitScore' | 'netBoard'>;

/** The game API calls that the arcade uses. A host shell may provide an engine without the online service. */
export type ArcadeApi = Pick<GameAPI, 'listArcadeScores' | 'submitArcadeScore' | 'getRosterData'> &
  RecordCalls &
  (OnlineCalls | { readonly netBoards?: undefined });

/** The engine is published before the interface is loaded. */
export function publishedApi(): ArcadeApi {
  if (!globalThis.gameAPI) throw new Error('The arcade was loaded before the engine.');
  return globalThis.gameAPI;
}
