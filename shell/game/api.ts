import type { ApiResponse, GameAPI } from '../../Engine/host/api';

/** The calls that a host shell's own engine may lack. */
type OptionalCalls =
  | 'getFactionCatalog'
  | 'getHelpCatalog'
  | 'getEncyclopediaCatalog'
  | 'getEntityCatalog'
  | 'getFleetData'
  | 'getItemTemplate'
  | 'getCurrentView';

/** The game API as the interface finds it. */
export type PublishedAPI = Omit<GameAPI, OptionalCalls> & Partial<Pick<GameAPI, OptionalCalls>>;

/** The actions: each responds with what happened and the resulting state. */
export type ActionName = {
  [Name in keyof GameAPI]: GameAPI[Name] extends (...args: never[]) => Promise<ApiResponse> ? Name : never;
}[keyof GameAPI];
