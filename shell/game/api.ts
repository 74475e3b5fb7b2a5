import type { ApiResponse, GameAPI } from '../../Engine/host/api';

/** What an engine that a host shell brings along may lack. */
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

/** The calls that play: each answers with what happened and how things stand. */
export type ActionName = {
  [Name in keyof GameAPI]: GameAPI[Name] extends (...args: never[]) => Promise<ApiResponse> ? Name : never;
}[keyof GameAPI];
