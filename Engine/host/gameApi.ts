import type { GameAPI } from './api';
import { arcadeCalls } from './arcadeCalls';
import { battlefieldCalls } from './battlefieldCalls';
import { catalogCalls } from './catalogs';
import type { GameHost } from './gameHost';
import { onlineCalls } from './onlineCalls';
import { playCalls } from './playCalls';
import { slotCalls } from './slotCalls';

/** Combines all groups of calls into the one object that the UI sees. */
export const gameApi = (host: GameHost): GameAPI => ({
  ...playCalls(host),
  ...catalogCalls,
  ...slotCalls(host),
  ...arcadeCalls(host),
  ...onlineCalls(host),
  ...battlefieldCalls(host),
});
