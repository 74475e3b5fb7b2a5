/*
 * Turns each tactic of an AI profile into a concrete choice, an ability id with a target id, or
 * null when the tactic has nothing to do. The rules read the situation and the prepared option
 * lists and change neither, so a caller can try one after another until one answers. Rules that
 * know their target call `aimed`; the others go through `pick`, which derives a target from the
 * ability's targeting. Where no score is involved, the first match in a list wins, so the order of
 * the option lists matters.
 */
import { own } from '../own';
import type { Ability, Buff, CombatUnit } from '../types';
import { isCleansed, isPurified } from './abilityeffects';
import { buffById } from './catalogue';
import { estimateDamage, estimateHealing } from './estimates';
import { type AbilityChoice, hasEffect, isHarmful, type Options } from './options';
import type { AiProfile, Tactic } from './profiles';
import { taggedEnemy } from './requirements';
import { first, healthShare, highest, type Situation } from './situation';
import { isBanished } from './ticks';

type Choice = AbilityChoice | null;
type TacticRule = (situation: Situation, options: Options, profile: AiProfile) => Choice;

/**
 * The highest number wins; a form missing from this table ranks 0 and is taken when nothing better
 * is usable.
 */
const FORM_PREFERENCE: Readonly<Record<string, number>> = {
  draconic: 4,
  feline: 3,
  ursine: 2,
  avian: 1,
};

/** Tags that mark a creature as a boss for the AI. */
const BOSS_TAGS = ['boss', 'banishimmune'];

/** How each tactic of a profile picks its action. */
export const TACTICS: Readonly<Record<Tactic, TacticRule>> = {
  shift({ unit, form }, { usable }) {
    // A fighter already in a form stays in it.
    if (form) return null;
    const forms = usable.filter((ability) => hasEffect(ability, 'shapeshift'));
    return aimed(highest(forms, formRank), unit);
  },

  heal: (situation, options, { healThreshold }) => healBelow(healThreshold, situation, options),
  // With a threshold of 1, anybody below full health qualifies.
  fallback_heal: (situation, options) => healBelow(1, situation, options),

  // An empty list gives undefined, which `pick` turns into null; the next two rules rely on this
  // as well.
  setup: (situation, { missing }) => pick(missing[0], situation),
  buff: (situation, { buffing }) => pick(buffing[0], situation),
  any: (situation, { usable }) => pick(usable[0], situation),

  defensive_buff: (situation, { missing }) =>
    pick(
      missing.find((ability) => givesBuff(ability, 'buff', isDefensive)),
      situation,
    ),

  taunt(situation, { usable }) {
    const { unit, allies, primary } = situation;
    if (unit.isEnemy || !primary) return null;
    const threatOf = (ally: CombatUnit) => ally.threatTable[primary.id] ?? 0;
    // The 0 covers a fighter without other living allies. Its own threat is then never lower, so
    // it doesn't taunt.
    const highestOther = Math.max(0, ...allies.filter(({ id }) => id !== unit.id).map(threatOf));
    // A tie is enough to hold the target: with 40 threat against another's 55 the fighter taunts,
    // with 55 against 55 it does not.
    if (threatOf(unit) >= highestOther) return null;
    return pick(
      usable.find((ability) => hasEffect(ability, 'threat')),
      situation,
      primary,
    );
  },

  cleanse({ allies }, { usable }) {
    const suffering = allies.filter(({ debuffs }) => debuffs.length > 0);
    for (const ability of usable) {
      // Abilities with other targeting, such as `self`, are passed over because the target found
      // below may be any ally.
      if (!['single_ally', 'all_allies', 'single_any'].includes(ability.targeting)) continue;
      // The order of abilities decides first, then the order of allies: a later ability is tried
      // only if the earlier ones can clean nobody.
      const ally = suffering.find((candidate) => canClean(ability, candidate));
      if (ally) return aimed(ability, ally);
    }
    return null;
  },

  control({ enemies }, { offensive }) {
    // Enemies already under control are left out so that control isn't spent on them twice. If
    // none is left, there is no target and the result is null.
    const free = enemies.filter((enemy) => !isControlled(enemy));
    return aimed(
      offensive.find((ability) => givesBuff(ability, 'debuff', isControl)),
      highest(free, ({ maxHp }) => maxHp),
    );
  },

  purge({ enemies }, { usable }) {
    return aimed(
      usable.find((ability) => hasEffect(ability, 'dispel', 'dispel_buff')),
      enemies.find(({ buffs }) => buffs.length > 0),
    );
  },

  interrupt({ enemies }, { usable }) {
    return aimed(
      usable.find((ability) => hasEffect(ability, 'interrupt')),
      enemies.find(({ castQueue }) => castQueue.length > 0),
    );
  },

  debuff(situation, { offensive }) {
    const { primary } = situation;
    if (!primary) return null;
    // Control effects are left to the `control` tactic, and a debuff whose id is already on the
    // main target is not applied again.
    const weakens = (buff: Buff) => !isControl(buff) && !hasEffectId(primary, buff.id);
    return pick(
      offensive.find((ability) => givesBuff(ability, 'debuff', weakens)),
      situation,
      primary,
    );
  },

  damage: (situation, { damaging }, profile) => strongest(damaging, situation, profile),

  cheap_damage(situation, { damaging }, profile) {
    // One visible boss is enough to turn this tactic off, even when other enemies stand beside it.
    if (situation.enemies.some(({ tags }) => BOSS_TAGS.some((tag) => tags.includes(tag)))) return null;
    return strongest(damaging.filter(isFree), situation, profile);
  },
};

/** An ability without a target is not a valid choice. */
function aimed(ability: Ability | undefined, target: CombatUnit | undefined): Choice {
  return ability && target ? { abilityId: ability.id, targetId: target.id } : null;
}

/**
 * `preferred` is a wish: targeting that points at the caster or at allies ignores it.
 */
function pick(ability: Ability | undefined, situation: Situation, preferred?: CombatUnit): Choice {
  return ability ? aimed(ability, pickTarget(ability, situation, preferred)) : null;
}

function pickTarget(
  ability: Ability,
  { unit, allies, enemies, primary, mostHurt }: Situation,
  preferred?: CombatUnit,
): CombatUnit | undefined {
  switch (ability.targeting) {
    case 'self':
      return unit;
    case 'single_ally':
    case 'all_allies':
      // Abilities for the whole side also get a single target here, since a choice needs a target
      // id.
      return mostHurt ?? unit;
    case 'front_2_enemies':
      return preferred ?? primary;
    // An enemy with buffs comes first, then an ally with debuffs. The preferred target counts only
    // when neither exists.
    case 'single_any':
      return (
        enemies.find(({ buffs }) => buffs.length > 0) ??
        allies.find(({ debuffs }) => debuffs.length > 0) ??
        preferred ??
        primary ??
        mostHurt
      );
    default:
      // A required tag overrides the preferred target, which might lack that tag.
      return ability.requiresTargetTag ? taggedEnemy(ability, enemies) : (preferred ?? primary);
  }
}

/**
 * Only the first effect is looked up, so a form ability must list the effect with its form's buff
 * first.
 */
function formRank({ effects }: Ability): number {
  const formId = buffById(effects[0]?.buffId)?.formId;
  return own(FORM_PREFERENCE, formId) ?? 0;
}

/** The heal that best fits the missing health; overhealing counts against it. */
function healBelow(threshold: number, { unit, mostHurt }: Situation, { healing }: Options): Choice {
  const pairs = healing.flatMap((ability) => {
    const target = ability.targeting === 'self' ? unit : mostHurt;
    // Each heal is tested against its own target, so a self-heal can drop out while a heal for the
    // most hurt ally stays.
    if (!target || healthShare(target) >= threshold) return [];
    const estimate = estimateHealing(ability, unit);
    const missing = target.maxHp - target.hp;
    // Each point of overhealing costs a quarter point. With 100 health missing, a heal of 140
    // scores 100 - 0.25 * 40 = 90 and loses to one of 95, which scores 95.
    return [{ ability, target, fit: Math.min(estimate, missing) - 0.25 * Math.max(0, estimate - missing) }];
  });
  const best = highest(pairs, ({ fit }) => fit);
  return aimed(best?.ability, best?.target);
}

/** The ability with the highest expected damage, skipping debuffs that the main target already has. */
function strongest(abilities: readonly Ability[], situation: Situation, profile: AiProfile): Choice {
  const { unit, enemies, primary } = situation;
  if (enemies.length === 0) return null;
  const fresh = primary ? abilities.filter((ability) => !isSpent(ability, primary)) : [];
  // If there is no main target, or every ability is spent on it, all abilities compete again, so
  // the fighter still attacks.
  const best = highest(fresh.length > 0 ? fresh : abilities, (ability) =>
    estimateDamage(ability, unit, enemies.length),
  );
  // Hunting party members go for the lowest health in points, not in share: 50 of 1000 is chosen
  // before 60 of 60.
  const hunts = profile.damageTargeting === 'execute' && !unit.isEnemy;
  return pick(best, situation, hunts ? first(enemies, (a, b) => a.hp - b.hp) : primary);
}

function isSpent({ effects }: Ability, primary: CombatUnit): boolean {
  // A single harmful effect other than a debuff keeps the ability in use, as does a debuff that
  // the target lacks. With no harmful effects at all, `every` is true and the ability counts as
  // spent.
  return effects
    .filter(isHarmful)
    .every(({ type, buffId }) => type === 'debuff' && buffId !== undefined && hasEffectId(primary, buffId));
}

function hasEffectId({ debuffs }: CombatUnit, buffId: string): boolean {
  return debuffs.some(({ id }) => id === buffId);
}

function isFree({ cooldown = 0, resourceCost = {} }: Ability): boolean {
  // A cost listed as 0 is as free as no cost.
  return cooldown <= 0 && Object.values(resourceCost).every((cost) => !cost);
}

function givesBuff({ effects }: Ability, type: 'buff' | 'debuff', fits: (buff: Buff) => boolean): boolean {
  return effects.some((effect) => {
    const buff = effect.type === type ? buffById(effect.buffId) : undefined;
    return buff !== undefined && fits(buff);
  });
}

function isDefensive({ absorbShield, maxHpBonus, onHitRetaliation, modifiers = {} }: Buff): boolean {
  // The defaults are neutral values, so a modifier that is absent never makes a buff defensive. A
  // damage multiplier of 0.8 does, one of 1.2 does not.
  const { intervene, armor = 0, damageTakenMultiplier = 1, dodgeChance = 0, defenseRating = 0 } = modifiers;
  return (
    Boolean(absorbShield || maxHpBonus || onHitRetaliation || intervene) ||
    Number(armor) > 0 ||
    Number(damageTakenMultiplier) < 1 ||
    Number(dodgeChance) > 0 ||
    Number(defenseRating) > 0
  );
}

function isControl({ preventsActions, isPolymorph, banished, ccFlags = {} }: Buff): boolean {
  return Boolean(preventsActions || isPolymorph || banished) || Object.values(ccFlags).includes(true);
}

function isControlled(unit: CombatUnit): boolean {
  // Control can show in three places: a banishing debuff, the unit's control flags, or an effect
  // that prevents actions. Any one of them is enough.
  return (
    isBanished(unit) ||
    Object.values(unit.ccState).includes(true) ||
    [...unit.buffs, ...unit.debuffs].some(({ preventsActions }) => preventsActions)
  );
}

function canClean({ effects }: Ability, { debuffs }: CombatUnit): boolean {
  return effects.some(({ type, debuffType, removes = [] }) => {
    // A dispel is accepted without looking at the debuffs; the `cleanse` tactic passes only allies
    // that have at least one.
    if (type === 'dispel') return true;
    if (type === 'cleanse') return debuffs.some(({ id }) => isCleansed(id, debuffType));
    return type === 'purify' && debuffs.some(({ id }) => isPurified(id, removes));
  });
}
