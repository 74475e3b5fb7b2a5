import type { RecordStore } from './datalayer';
import { type EventHandler, type TickHandler, TimeSystem } from './services/clock';
import { DeathHandler } from './services/death';
import { SyntheticGameData } from './services/newGame';
import { registerShipGrant, type ShipGrant } from './story';

/** What the battlefields and the fleet bring to the rules around them. */
export interface FieldRules {
  /** Runs production, garrisons, waves and building sites for the ticks that have passed. */
  readonly battlefieldTick: TickHandler;
  /** Completes the construction that a scheduled event names. */
  readonly onBuildDone: EventHandler;
  /** Takes over how a member falls. */
  initBattlefields(services: Pick<typeof DeathHandler, 'handleDeath'>): void;
  /** Writes the fields' zones and the templates of their recruits. */
  seedBattlefieldTemplates(store: RecordStore): void;
  readonly grantShip: ShipGrant;
}

/**
 * Joins the battlefields to the clock, the new game and the story, none of which may import them.
 * To be called once, before the first new game is seeded.
 */
export function connectFields(rules: FieldRules): void {
  TimeSystem.register('battlefield_tick', rules.battlefieldTick);
  TimeSystem.registerEvent('bf_build_done', rules.onBuildDone);
  rules.initBattlefields({ handleDeath: DeathHandler.handleDeath });
  SyntheticGameData.registerTemplates('battlefields', rules.seedBattlefieldTemplates);
  registerShipGrant(rules.grantShip);
}
