import type {
  Ability,
  Buff,
  BuffModifiers,
  CcFlag,
  DamageType,
  DerivedNumber,
  EffectEntry,
  ResourceKind,
  Targeting,
} from '../../../Engine/types';
import {
  type Amount,
  absorbed,
  type Growth,
  healing,
  manaPrice,
  might,
  plating,
  spellHit,
  warding,
  weaponHit,
} from './numbers';

/** An ability's context: its id, its unlock level and its school's style. */
export interface Place extends Growth {
  readonly id: string;
  readonly name: string;
  readonly level: number;
  readonly deals: DamageType;
  readonly weapon?: 'melee' | 'ranged';
}

/** What one part adds to an ability. */
export interface Addition {
  readonly fields?: Partial<Ability>;
  readonly effect?: EffectEntry;
  readonly buff?: Buff;
  readonly growth?: Partial<Pick<Place, 'power' | 'stat' | 'deals'>> & {
    readonly weapon?: Place['weapon'] | null;
  };
}

export type Part = (place: Place) => Addition;

const fields =
  (given: Partial<Ability>): Part =>
  () => ({ fields: given });
const effect =
  (entry: EffectEntry): Part =>
  () => ({ effect: entry });

/** Fields that only single abilities have. */
export const rule = fields;
export const named = (name: string) => fields({ name });

export const pays = (kind: ResourceKind, amount: number) => fields({ resourceCost: { [kind]: amount } });
export const mana =
  (share: number): Part =>
  ({ level }) => ({ fields: { resourceCost: { mana: manaPrice(level, share) } } });
export const tiring = (stamina: number) => pays('stamina', stamina);
export const angry = (amount: number) => pays('rage', amount);
export const points = (count: number) => pays('combo_points', count);
export const free = fields({ resourceCost: {} });
export const every = (cooldown: number) => fields({ cooldown });
export const casts = (castTime: number) => fields({ castTime });
export const on = (targeting: Targeting) => fields({ targeting });

/**
 * The AI uses this buff in this turn only. Such turns are three apart, or a fighter with ten buffs would
 * never attack.
 */
export const at = (turn: number) => fields({ requiresMinCombatTurn: turn, requiresMaxCombatTurn: turn });

/** The ability strikes in another way than the rest of its school. */
export const by =
  (growth: NonNullable<Addition['growth']>): Part =>
  () => ({ growth });

export const hit =
  (blows: number, more: Partial<EffectEntry> = {}): Part =>
  (place) => {
    const { weapon, deals } = place;
    const { flat, scaling } = weapon
      ? weaponHit(place, place.level, blows)
      : spellHit(place, place.level, blows);
    const use = weapon ? { usesWeapon: weapon } : {};
    return { effect: { type: 'damage', damageType: deals, scaling, flatBonus: flat, ...use, ...more } };
  };

export const heal =
  (blows: number, more: Partial<EffectEntry> = {}): Part =>
  (place) => {
    const { flat, scaling } = healing(place, place.level, blows);
    return { effect: { type: 'heal', scaling, flatBonus: flat, ...more } };
  };

export const healsSelf = (blows: number) => heal(blows, { effectTargeting: 'self' });

/** The effect on the caster applies once, whoever is hit and whether they live. */
const once = { effectTargeting: 'self' } as const;
export const rage = (flat: number) => effect({ type: 'rage_gain', flat, ...once });
export const combo = (count = 1) => effect({ type: 'gain_combo_point', count, ...once });
export const bleeds = (percent: number) => effect({ type: 'health_cost', percent, ...once });
export const robs = (flat: number) => effect({ type: 'pick_pocket', flat });
export const strips = effect({ type: 'dispel_buff' });
export const cleans = effect({ type: 'cleanse' });
export const purifies = (...removes: string[]) => effect({ type: 'purify', removes });

/** Makes everybody reached turn on the caster, whatever its allies do. */
export const taunts = effect({ type: 'threat', ...once });

/** What a buff or debuff does, in the same blows as everything else. */
export interface Does {
  /** Damage at the end of every turn. */
  readonly tick?: number;
  readonly mend?: number;
  /** Attack and spell power; 1 makes hits a fifth harder. */
  readonly power?: number;
  readonly armor?: number;
  /** Resistance to all eight elements. */
  readonly ward?: number;
  readonly taken?: number;
  readonly dodge?: number;
  readonly shield?: number;
  readonly health?: number;
  /** Strikes back at whoever hits the bearer. */
  readonly back?: number;
  readonly flags?: readonly CcFlag[];
  /** Any other field. `modifiers` given here replace all that the fields above would make. */
  readonly is?: Partial<Buff>;
  /** What the buff's id ends with, where an ability has several. */
  readonly as?: string;
}

const resistances = (points: number): BuffModifiers => ({
  pyroResistance: points,
  cryoResistance: points,
  hydroResistance: points,
  chaosResistance: points,
  orderResistance: points,
  bioResistance: points,
  energyResistance: points,
  psychicResistance: points,
});

/** Puts together what a record has. The compiler checks the names in a list of parts, but not in spread ones. */
function joined<Fields>(...parts: readonly (Partial<Fields> | 0 | false | undefined)[]): Partial<Fields> {
  return Object.assign({}, ...parts);
}

function modifiers({ level }: Place, { power, armor, ward, taken, dodge }: Does): BuffModifiers {
  return joined<BuffModifiers>(
    power && { attackPower: might(level, power), spellPower: might(level, power) },
    armor && { armor: plating(level, armor) },
    taken && { damageTakenMultiplier: taken },
    dodge && { dodgeChance: dodge },
    ward && resistances(warding(level, ward)),
  );
}

const ticking = ({ flat, scaling }: Amount) => ({ flat, scaling });

/** Ticks scale like spells, even in weapon schools. */
function buffOf(place: Place, kind: string, duration: Buff['duration'], does: Does): Buff {
  const { id, name, level, deals } = place;
  const { tick, mend, shield, health, back, flags, is, as = kind } = does;
  const changes = modifiers(place, does);
  const given = joined<Buff>(
    Object.keys(changes).length > 0 && { modifiers: changes },
    flags && { ccFlags: Object.fromEntries(flags.map((flag) => [flag, true])) },
    tick && { tickDamage: { damageType: deals, ...ticking(spellHit(place, level, tick)) } },
    mend && { tickHeal: ticking(healing(place, level, mend)) },
    shield && { absorbShield: absorbed(level, shield) },
    health && { maxHpBonus: absorbed(level, health) },
    back && { onHitRetaliation: { damageType: deals, ...ticking(spellHit(place, level, back)) } },
    is,
  );
  return { id: `${id}_${as}`, name, duration, ...given };
}

const lays =
  (type: 'buff' | 'debuff' | 'self_buff', kind: string) =>
  (turns: Buff['duration'], does: Does, chance?: number): Part =>
  (place) => {
    const made = buffOf(place, kind, turns, does);
    const harmful = type === 'debuff' && !does.tick && !does.flags ? { isDebuff: true } : {};
    const buff = { ...made, ...harmful };
    return { buff, effect: { type, buffId: buff.id, ...(chance && { chance }) } };
  };

/** A debuff on every target. */
export const bane = lays('debuff', 'debuff');
/** A buff on every target. */
export const boon = lays('buff', 'buff');
/** A buff on the caster alone, beside whatever else the ability does. */
export const self = lays('self_buff', 'buff');

export const stun = (turns: number, chance?: number, is: Partial<Buff> = {}) =>
  bane(turns, { flags: ['stunned'], is, as: 'stun' }, chance);

/** A fright costs turns like a stun, and a ward against fear stops it. */
export const fear = (turns: number, chance?: number, is: Partial<Buff> = {}) =>
  bane(turns, { flags: ['stunned', 'feared'], is, as: 'fear' }, chance);

/** The log's names for damage-over-time effects. */
const WOUNDS: Readonly<Record<DamageType, string>> = {
  physical: 'bleed',
  pyro: 'burn',
  cryo: 'frostbite',
  hydro: 'soaking',
  chaos: 'decay',
  order: 'brand',
  bio: 'sickness',
  energy: 'static',
  psychic: 'nightmare',
};
const WOUNDS_OF_SKILLS: Readonly<Record<string, string>> = { poisons: 'venom', sangromancy: 'bleed' };

/** Damage over time: bleeding, venom, fire. */
export const lingers =
  (turns: number, tick: number, is: Partial<Buff> = {}): Part =>
  (place) =>
    bane(turns, { tick, is, as: WOUNDS_OF_SKILLS[place.skill] ?? WOUNDS[place.deals] })(place);

/** The same, at half strength first and at one and a half last. */
export const grows = (turns: number, tick: number, is: Partial<Buff> = {}) =>
  lingers(turns, tick, { rampingTickDamage: true, ...is });

/** An always-on passive that changes one derived stat. */
export const always =
  (stat: DerivedNumber, flat: number, source?: DerivedNumber, multiplier?: number): Part =>
  () => ({
    fields: { passive: true, trigger: 'always', targeting: 'self', resourceCost: {} },
    effect: { type: 'stat_mod', stat, ...(source && { source, multiplier }), flat },
  });

/** A passive that may put a buff on the fighter when something goes well. */
export const procs =
  (trigger: 'on_hit' | 'on_crit_heal', chance: number, turns: number, does: Does): Part =>
  (place) => {
    const buff = buffOf(place, 'buff', turns, does);
    return {
      fields: { passive: true, trigger, targeting: 'self', resourceCost: {} },
      effect: { type: 'proc', buffId: buff.id, chance },
      buff,
    };
  };

/** Bonus damage against an enemy at low health. */
export const finishes = (threshold: number, extraMultiplier: number): Partial<EffectEntry> => ({
  bonusIfHpBelow: { threshold, extraMultiplier },
});

/** Applied to any attacker who lands a physical hit on the bearer. */
export const catching = (turns: number, does: Does, buffTurns: number, buffDoes: Does = {}): Part[] => [
  (place) => ({ buff: buffOf(place, 'caught', turns, does) }),
  (place) =>
    boon(buffTurns, { ...buffDoes, is: { ...buffDoes.is, debuffOnHit: { buffId: `${place.id}_caught` } } })(
      place,
    ),
];
