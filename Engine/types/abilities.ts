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
  /** Keeps some of the ability's targets; "self" is the caster. All of them when absent. */
  readonly effectTargeting?: 'all_allies' | 'all_enemies' | 'self';

  // "damage" and "heal": the sum of the flat bonus, the scaling and a roll of the weapon.
  readonly flatBonus?: number;
  readonly scaling?: Scaling;
  /** The factor of a scaling with a single key, or of the `source` of "stat_mod". */
  readonly multiplier?: number;
  readonly usesWeapon?: 'melee' | 'ranged' | 'none';
  /** A weapon's own type goes first. */
  readonly damageType?: DamageType;
  /** More damage to an enemy at or below this share of its health. */
  readonly bonusIfHpBelow?: { readonly threshold: number; readonly extraMultiplier: number };
  /** A kill gives a soul shard. */
  readonly drainSoul?: boolean;

  /** Spends all combo points, for more damage or a longer buff. */
  readonly comboFinisher?: boolean;
  /** Spends combo points, or builds one when there are none. */
  readonly comboFlex?: boolean;
  readonly bonusPerComboPoint?: number;
  readonly durationPerComboPoint?: number;

  /** What "buff", "debuff", "self_buff", "shapeshift" and "proc" put on somebody. */
  readonly buffId?: string;
  /** Of a debuff or a proc, from 0 to 1; always when absent or 0. */
  readonly chance?: number;

  /** The tag of the debuffs that "cleanse" removes; all of them when absent. */
  readonly debuffType?: string;
  /** The debuff types that "purify" removes. */
  readonly removes?: readonly string[];

  /** Threat, health, rage, copper or a derived stat, by the effect's type. */
  readonly flat?: number;
  /** A share of health or mana, from 0 to 1. */
  readonly percent?: number;
  /** Rage, where `flat` is absent. */
  readonly amount?: number;
  /** Combo points. */
  readonly count?: number;
  /** The derived stat that "stat_mod" raises, and the one that it grows with. */
  readonly stat?: string;
  readonly source?: string;

  /** The kind of creature that "set_track" looks for. */
  readonly trackType?: string;
  /** The share of health that "revive" gives back. */
  readonly hpPct?: number;
  /** "revive" leaves no mana. */
  readonly clearMana?: boolean;
}

export interface Ability {
  readonly id: string;
  readonly name: string;
  readonly resourceCost?: ResourceCost;
  /** A fraction of the caster's mana maximum, taken besides `resourceCost`. */
  readonly manaCostPercent?: number;
  /** In turns; with 3, it can be used every third turn. */
  readonly cooldown?: number;
  /** Turns until the effects; at 0 they come at once. */
  readonly castTime?: number;
  readonly targeting: Targeting;
  /** In the order in which they act. */
  readonly effects: readonly EffectEntry[];
  /** "physical" needs a hand that is not disarmed, "ranged" a loaded weapon. All others only describe. */
  readonly tags?: readonly string[];
  readonly description?: string;
  /** Threat for each point of damage; 1 when absent. */
  readonly threatModifier?: number;
  /** Never used by itself: its effects act when the trigger fires. */
  readonly passive?: boolean;
  /** "on_being_hit" never fires. */
  readonly trigger?: 'always' | 'on_hit' | 'on_crit_heal' | 'on_being_hit';
  readonly outOfCombatOnly?: boolean;

  // When a fighter without an order may use it. The player's menu heeds only the form.
  readonly requiresOffhandType?: 'shield';
  /** A share of the main target's health, from 0 to 1. */
  readonly requiresTargetHpBelow?: number;
  readonly requiresCondition?:
    | 'in_stealth'
    | 'in_bear_form'
    | 'prior_encounter_victory'
    | 'enemy_no_damage_last_turn'
    | 'self_no_damage_last_turn';
  /** A `formId` of a buff. In a form, abilities without this or the next field are closed. */
  readonly requiresForm?: string;
  /** Usable in every form. */
  readonly isShapeshiftControl?: boolean;
  /** Only in the first turn. */
  readonly requiresOpener?: boolean;
  readonly requiresMinCombatTurn?: number;
  readonly requiresMaxCombatTurn?: number;
  /** Some enemy has one of these tags; it becomes the target. */
  readonly requiresTargetTag?: string | readonly string[];
  /** Needs at least one combo point. */
  readonly spendComboPoints?: boolean;

  /** Ends the effects of this `totemGroup` on everybody. */
  readonly removesTotemGroup?: string;
  /** Part of the record, but no rule reads them. */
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

/**
 * Modifiers that the character sheet has words for, but that no rule reads yet. To give one its rule, call `multiplied`
 * or `bonusFrom` (`combat/scaling.ts`) with its name where `combat/healing.ts` works out healing, or `combat/damage.ts`
 * damage, and move it to the first list above.
 */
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

/** An effect on a fighter, good or bad. `combat/effects.ts` applies it, `combat/ticks.ts` runs it down. */
export interface Buff {
  readonly id: string;
  readonly name: string;
  /** In turns; between fights in world ticks. "infinite" lasts until the fight ends. */
  readonly duration: number | 'infinite';
  readonly description?: string;
  /** "cleanse" removes a debuff by a tag. Of an "elixir", a "flask" and a "draught", one each can last. */
  readonly tags?: readonly string[];
  /** Stays on a party member after the fight. */
  readonly persistsOutOfCombat?: boolean;

  /** Bad for its bearer. Crowd control and damage over time are debuffs without this. */
  readonly isDebuff?: boolean;
  /** "purify" removes a debuff by its type: "poison" or "disease". */
  readonly debuffType?: string;
  readonly ccFlags?: Readonly<Partial<Record<CcFlag, boolean>>>;

  readonly modifiers?: BuffModifiers;
  /** Added to the health maximum, and to health, while it lasts. */
  readonly maxHpBonus?: number;
  readonly maxHpMultiplier?: number;
  /** Damage that it absorbs before it breaks. */
  readonly absorbShield?: number;
  /** Above 0, a fraction added to what abilities heal on its bearer. All healing is in `combat/healing.ts`. */
  readonly healingTakenBonus?: number;
  /** Resource pools that its bearer has only for now. */
  readonly grantsResources?: readonly ResourceKind[];
  /** Added to the chance to flee, when used before the fight. */
  readonly fleeBonus?: number;

  // At the end of every turn.
  readonly tickDamage?: TickSpec;
  readonly tickHeal?: TickSpec;
  readonly tickRage?: number;
  /** Its caster is healed by the damage. */
  readonly tickDrain?: boolean;
  /** The damage grows from half to one and a half. */
  readonly rampingTickDamage?: boolean;

  /** Damage to whoever hits its bearer. */
  readonly onHitRetaliation?: TickSpec;
  /** The verb in the log: "strikes back at". */
  readonly retaliationLabel?: string;
  /** How often it retaliates. */
  readonly charges?: number;
  /** Put on whoever lands a physical hit on its bearer. */
  readonly debuffOnHit?: { readonly buffId: string };
  /** Extra damage with each physical hit of its bearer. */
  readonly procOnHit?: TickSpec;

  /** No hit reaches its bearer. */
  readonly invulnerable?: boolean;
  /** Its bearer takes no action without an order. */
  readonly preventsActions?: boolean;
  /** A debuff: its bearer is out of reach, does nothing, and its effects do not tick. */
  readonly banished?: boolean;
  readonly immuneToBanish?: boolean;
  readonly isPolymorph?: boolean;
  readonly immuneToPolymorph?: boolean;
  readonly negatesNextFear?: boolean;
  /** A debuff that any hit ends. */
  readonly removedOnDamage?: boolean;
  /** The AI does not target its bearer. Ends when the bearer acts. */
  readonly isStealth?: boolean;
  readonly blocksStealth?: boolean;
  /** As hidden as in stealth, and its bearer builds no threat. */
  readonly isFaded?: boolean;
  /** A second action each turn. */
  readonly doubleAction?: boolean;

  readonly isShapeshift?: boolean;
  /** What `requiresForm` of an ability names. */
  readonly formId?: string;
  readonly isBearForm?: boolean;
  /** A debuff that ends with its bearer's form. */
  readonly removedOnShapeshift?: boolean;

  // Families: a new one replaces the old one.
  readonly isWeaponBuff?: boolean;
  readonly isElementalShield?: boolean;
  readonly isAspect?: boolean;
  readonly isBlessing?: boolean;
  readonly isArmorSpell?: boolean;
  /** Replaces only curses of the same caster. */
  readonly isCurse?: boolean;

  /** What "consume_seal" uses up. */
  readonly isSeal?: boolean;
  /** What `removesTotemGroup` of an ability names. */
  readonly totemGroup?: string;

  /** Part of the record, but no rule reads them: an effect never stacks. */
  readonly stacks?: boolean;
  readonly maxStacks?: number;
  readonly isAura?: boolean;
  readonly _version?: number;
}

/** Banner lines separate the groups of abilities: keys beginning "abheader" with text values. */
export interface AbilityCatalogue {
  readonly abilities: Readonly<Record<string, Ability | string>>;
  readonly buffs: Readonly<Record<string, Buff>>;
}
