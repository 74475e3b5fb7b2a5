import type { RecordStore } from './datalayer';
import { type EventHandler, type TickHandler, TimeSystem } from './services/clock';
import { DeathHandler } from './services/death';
import { SyntheticGameData } from './services/newGame';
import { registerShipGrant, type ShipGrant } from './story';

/** The hooks that the battlefields and the fleet provide. */
export interface FieldRules {
  /** Runs production, garrisons, waves and building sites for the ticks that have passed. */
  readonly battlefieldTick: TickHandler;
  /** Completes the construction that a scheduled event names. */
  readonly onBuildDone: EventHandler;
  /** Receives the handler for a member's death. */
  initBattlefields(services: Pick<typeof DeathHandler, 'handleDeath'>): void;
  /** Writes the fields' zones and the templates of their recruits. */
  seedBattlefieldTemplates(store: RecordStore): void;
  readonly grantShip: ShipGrant;
}

/**
 * Connects the battlefields to the clock, the new game and the story, none of which may import them. Call
 * once, before the first new game is seeded.
 */
export function connectFields(rules: FieldRules): void {
  TimeSystem.register('battlefield_tick', rules.battlefieldTick);
  TimeSystem.registerEvent('bf_build_done', rules.onBuildDone);
  rules.initBattlefields({ handleDeath: DeathHandler.handleDeath });
  SyntheticGameData.registerTemplates('battlefields', rules.seedBattlefieldTemplates);
  registerShipGrant(rules.grantShip);
}
