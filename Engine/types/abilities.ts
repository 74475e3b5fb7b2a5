import { type CcFlag, type DamageType, ELEMENTS, type ResourceKind, STAT_KEYS } from './vocabulary';

export type Targeting =
  | 'self'
  | 'single_enemy'
  | 'single_ally'
  | 'all_enemies'
  | 'all_allies'
  | 'cleave'
  | 'front_2_enemies'
  | 'aoe_both'
  | 'single_ally_dead'
  | 'single_any'
  | 'random_enemy'
  | 'random_ally'
  | 'lowest_hp_enemy'
  | 'lowest_hp_ally';

/** One scaling key ("ap", "sp", a stat or a skill id), or a map from key to factor. */
export type Scaling = string | Readonly<Record<string, number>>;

export type ResourceCost = Readonly<Partial<Record<ResourceKind, number>>>;

/** Effects that apply once, to the caster. Their rules are in `combat/abilityeffects.ts`. */
export type CasterEffectType = 'self_buff' | 'shapeshift' | 'end_shapeshift';

/** Effects that apply to each target. Their rules are in `combat/abilityeffects.ts`. */
export type TargetEffectType =
  | 'damage'
  | 'heal'
  | 'buff'
  | 'debuff'
  | 'dispel'
  | 'dispel_buff'
  | 'cleanse'
  | 'purify'
  | 'interrupt'
  | 'threat'
  | 'health_cost'
  | 'rage_gain'
  | 'consume_seal'
  | 'gain_combo_point'
  | 'pick_pocket';

/** Effects of passive abilities. Their rules are in `combat/passives.ts`. */
type PassiveEffectType = 'stat_mod' | 'proc';

/** Effects between fights, besides buffs and debuffs. Their rules are in `session/fieldAbilities.ts`. */
type FieldEffectType =
  'set_track' | 'pick_lock' | 'revive' | 'restore_party_mana' | 'restore_party_hp' | 'create_healthstone';

export type EffectType = CasterEffectType | TargetEffectType | PassiveEffectType | FieldEffectType;

export interface EffectEntry {
  readonly type: EffectType;
  readonly effectTargeting?: 'all_allies' | 'all_enemies' | 'self';
  readonly damageType?: DamageType;
  readonly scaling?: Scaling;
  readonly multiplier?: number;
  readonly flatBonus?: number;
  readonly usesWeapon?: 'melee' | 'ranged' | 'none';
  readonly buffId?: string;
  readonly chance?: number;
  readonly comboFinisher?: boolean;
  readonly comboFlex?: boolean;
  readonly bonusPerComboPoint?: number;
  readonly durationPerComboPoint?: number;
  readonly bonusIfHpBelow?: { readonly threshold: number; readonly extraMultiplier: number };
  readonly drainSoul?: boolean;
  readonly debuffType?: string;
  readonly removes?: readonly string[];
  readonly flat?: number;
  readonly percent?: number;
  readonly amount?: number;
  readonly count?: number;
  readonly stat?: string;
  readonly source?: string;
  readonly trackType?: string;
  readonly hpPct?: number;
  readonly clearMana?: boolean;
}

export interface Ability {
  readonly id: string;
  readonly name: string;
  readonly resourceCost?: ResourceCost;
  /** A fraction of the caster's mana maximum, taken besides `resourceCost`. */
  readonly manaCostPercent?: number;
  readonly cooldown?: number;
  readonly castTime?: number;
  readonly targeting: Targeting;
  readonly effects: readonly EffectEntry[];
  readonly tags?: readonly string[];
  readonly description?: string;
  readonly threatModifier?: number;
  readonly passive?: boolean;
  readonly trigger?: 'always' | 'on_hit' | 'on_crit_heal' | 'on_being_hit';
  readonly outOfCombatOnly?: boolean;
  readonly requiresOffhandType?: 'shield';
  readonly requiresTargetHpBelow?: number;
  readonly requiresCondition?:
    | 'in_stealth'
    | 'in_bear_form'
    | 'prior_encounter_victory'
    | 'enemy_no_damage_last_turn'
    | 'self_no_damage_last_turn';
  readonly requiresForm?: string;
  readonly isShapeshiftControl?: boolean;
  readonly requiresOpener?: boolean;
  readonly requiresMinCombatTurn?: number;
  readonly requiresMaxCombatTurn?: number;
  readonly requiresTargetTag?: string | readonly string[];
  readonly removesTotemGroup?: string;
  readonly spendComboPoints?: boolean;
  readonly requiresComboPoints?: boolean;
  readonly executeRageBurn?: boolean;
}

/** The per-turn or on-hit amount of a buff. */
export interface TickSpec {
  readonly damageType?: DamageType;
  readonly flat?: number;
  readonly scaling?: Scaling;
  readonly multiplier?: number;
}

/** Modifiers that a fight reads from everything on a fighter. */
export const FIGHT_MODIFIERS = [
  'attackPower',
  'spellPower',
  'flatDamage',
  'armor',
  'damageTakenMultiplier',
  'dodgeChance',
  ...ELEMENTS.map((element) => `${element}Resistance` as const),
  'intervene',
] as const;

/** Modifiers that only the character sheet reads, so they need a buff that lasts between fights. */
export const SHEET_MODIFIERS = [
  ...STAT_KEYS,
  'critRating',
  'defenseRating',
  'penetrationRating',
  'maxHpBonus',
  'critChanceMelee',
  'critChanceSpell',
] as const;

/** Modifiers that have a text in the tooltip, but no rule yet. With its rule, a name moves to a list above. */
type ShownModifier =
  | 'bonusRageOnHit'
  | 'hitChancePenalty'
  | 'damageDoneMultiplier'
  | 'healingMultiplier'
  | 'guaranteedMeleeCrit'
  | 'retaliation'
  | 'reflectNextSpell'
  | 'reducedFleeChance';

export type BuffModifier = (typeof FIGHT_MODIFIERS | typeof SHEET_MODIFIERS)[number] | ShownModifier;

/** Points are added, a "Multiplier" multiplies, and a flag is true. */
export type BuffModifiers = Readonly<Partial<Record<BuffModifier, number | boolean>>>;

export interface Buff {
  readonly id: string;
  readonly name: string;
  readonly duration: number | 'infinite';
  readonly modifiers?: BuffModifiers;
  readonly ccFlags?: Readonly<Partial<Record<CcFlag, boolean>>>;
  readonly tickDamage?: TickSpec;
  readonly tickHeal?: TickSpec;
  readonly stacks?: boolean;
  readonly maxStacks?: number;
  readonly charges?: number;
  readonly persistsOutOfCombat?: boolean;
  readonly tags?: readonly string[];
  readonly description?: string;
  readonly _version?: number;
  readonly isDebuff?: boolean;
  readonly debuffType?: string;
  readonly absorbShield?: number;
  readonly maxHpBonus?: number;
  readonly maxHpMultiplier?: number;
  readonly grantsResources?: readonly ResourceKind[];
  readonly tickDrain?: boolean;
  readonly tickRage?: number;
  readonly rampingTickDamage?: boolean;
  readonly onHitRetaliation?: TickSpec;
  readonly retaliationLabel?: string;
  readonly debuffOnHit?: { readonly buffId: string };
  readonly procOnHit?: TickSpec;
  readonly healingTakenBonus?: number;
  readonly invulnerable?: boolean;
  readonly preventsActions?: boolean;
  readonly banished?: boolean;
  readonly immuneToBanish?: boolean;
  readonly isPolymorph?: boolean;
  readonly immuneToPolymorph?: boolean;
  readonly negatesNextFear?: boolean;
  readonly removedOnDamage?: boolean;
  readonly isStealth?: boolean;
  readonly blocksStealth?: boolean;
  readonly isFaded?: boolean;
  readonly doubleAction?: boolean;
  readonly isShapeshift?: boolean;
  readonly formId?: string;
  readonly isBearForm?: boolean;
  readonly removedOnShapeshift?: boolean;
  readonly totemGroup?: string;
  readonly isWeaponBuff?: boolean;
  readonly isElementalShield?: boolean;
  readonly isAspect?: boolean;
  readonly isBlessing?: boolean;
  readonly isArmorSpell?: boolean;
  readonly isCurse?: boolean;
  readonly isSeal?: boolean;
  readonly isAura?: boolean;
  readonly fleeBonus?: number;
}

/** Banner lines separate the groups of abilities: keys beginning "abheader" with text values. */
export interface AbilityCatalogue {
  readonly abilities: Readonly<Record<string, Ability | string>>;
  readonly buffs: Readonly<Record<string, Buff>>;
}
