/** The entry point to the rules: combat, the services around it, and the session. */
import * as battlefields from '../battlefields';
import { connectFields } from '../setup';
import { grantShip } from '../ships';

export { CombatBridge, flushCombatEvents, persistentBuffsFrom, pushCombatEvent } from '../combat';
export { TimeSystem } from '../services/clock';
export { DeathHandler } from '../services/death';
export { RidingSystem } from '../services/escape';
export { Currency } from '../services/money';
export { SyntheticGameData } from '../services/newGame';
export { RewardEngine } from '../services/rewards';
export { SaveManager } from '../services/saves';
export { ShopSystem } from '../services/shop';
export { grantPartySkillXp } from '../services/skillGains';
export { TrapSystem } from '../services/traps';
export { type GameSession, HomeScreen } from '../session';

// Must run before anything is seeded or any time passes.
connectFields({ ...battlefields, grantShip });
