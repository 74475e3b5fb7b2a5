import { own } from '../own';

/** One kind of useful action that a fighter looks for. */
export type Tactic =
  | 'shift'
  | 'heal'
  | 'fallback_heal'
  | 'setup'
  | 'defensive_buff'
  | 'buff'
  | 'taunt'
  | 'cleanse'
  | 'control'
  | 'purge'
  | 'interrupt'
  | 'debuff'
  | 'damage'
  | 'cheap_damage'
  | 'any';

export interface AiProfile {
  readonly name: string;
  /** Allies below this share of their health are healed; at 0 nobody is. */
  readonly healThreshold: number;
  readonly description: string;
  /** Tried in order; the first tactic that yields an action wins. */
  readonly ladder: readonly Tactic[];
  /** Set on profiles that target the most wounded enemy, ignoring threat. */
  readonly damageTargeting?: 'execute';
}

/** How fighters without orders behave, in menu order. */
export const AI_PROFILES = {
  aggressor: {
    name: 'Aggressor',
    healThreshold: 0,
    description:
      'All-out damage. Hunts the most wounded enemy to finish kills; never stops to heal or shield.',
    ladder: ['shift', 'damage', 'setup', 'any'],
    damageTargeting: 'execute',
  },
  balanced: {
    name: 'Balanced',
    healThreshold: 0.5,
    description:
      'Reads the fight: patches up badly hurt allies, keeps buffs running, otherwise deals damage.',
    ladder: ['shift', 'heal', 'setup', 'damage', 'fallback_heal', 'buff', 'any'],
  },
  protector: {
    name: 'Protector',
    healThreshold: 0.35,
    description:
      'Holds enemy attention: taunts back runaway aggro, keeps defensive buffs up, guards the badly hurt.',
    ladder: ['shift', 'taunt', 'heal', 'defensive_buff', 'setup', 'damage', 'any'],
  },
  support: {
    name: 'Support',
    healThreshold: 0.75,
    description: 'Keeps the party standing: heals early, cleanses debuffs, buffs allies. Damage comes last.',
    ladder: ['shift', 'heal', 'cleanse', 'setup', 'buff', 'damage', 'any'],
  },
  controller: {
    name: 'Controller',
    healThreshold: 0.4,
    description:
      'Shuts enemies down: interrupts casts, chains crowd control, strips enemy buffs, stacks debuffs.',
    ladder: ['shift', 'interrupt', 'control', 'purge', 'debuff', 'damage', 'heal', 'any'],
  },
  conserver: {
    name: 'Conserver',
    healThreshold: 0.35,
    description:
      'Fights frugally: free attacks first, cooldowns and resources saved for emergencies and bosses.',
    ladder: ['shift', 'heal', 'cheap_damage', 'setup', 'damage', 'any'],
  },
} as const satisfies Readonly<Record<string, AiProfile>>;

export type AiProfileId = keyof typeof AI_PROFILES;

/** Names that older records use for two of the profiles. */
const ALIASES: Readonly<Record<string, AiProfileId>> = {
  aggressive: 'aggressor',
  neutral: 'balanced',
};

export function isAiProfile(id: string): id is AiProfileId {
  return Object.hasOwn(AI_PROFILES, id);
}

export function normalizeAiProfile(id: string | null | undefined): AiProfileId {
  return id && isAiProfile(id) ? id : (own(ALIASES, id) ?? 'balanced');
}
