/** The engine's rules in play: the fight, the services around it, and the session that plays them. */
export { CombatBridge } from '../combat';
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
