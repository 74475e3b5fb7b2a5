/**
 * Uses every ability once in a fight set up for it, and prints those that had no effect:
 *
 *     node tools/run.mjs tools/balance/abilities.ts
 *
 * Chance effects get many tries, so whatever is printed here never happens.
 */
import abilitiesTable from '../../Data/abilities.json';
import { CombatBridge, flushCombatEvents } from '../../Engine/combat';
import { abilityById, buffById } from '../../Engine/combat/catalogue';
import { applyEffect } from '../../Engine/combat/effects';
import { ItemsData } from '../../Engine/itemsdata';
import { getStatsAtLevel, poolMaxima } from '../../Engine/leveltables';
import { Rng } from '../../Engine/rng';
import { SKILL_DEFS } from '../../Engine/skills';
import type { Ability, CombatUnit, EffectEntry, Gear, StepResult, WeaponType } from '../../Engine/types';

/**
 * Enough for fairly rare effects: one with a chance of 10% stays unseen in 60 tries with a
 * probability of 0.9 ** 60, about 0.2%. Passives get ten times as many.
 */
const TRIES = 60;
const HERO = 'hero';

/** Everybody who can be hit or helped: two hurt friends with something to be cured of, three buffed enemies. */
function field(ability: Ability, hero: CombatUnit): { party: CombatUnit[]; enemies: CombatUnit[] } {
  const { level } = hero;
  const stats = getStatsAtLevel(null, 'armsman', level);
  // The common build of friends and enemies. Their raw speed is 0, against the 99 that the hero
  // gets below.
  const idle = { classId: 'armsman', level, stats: { raw: { ...stats, spd: 0 } }, abilities: ['nothing'] };
  // Half health gives a heal something to restore, and the fever gives a cleanse something to
  // remove. Without them such effects would look idle.
  const friends = ['friend_1', 'friend_2'].map((id) => {
    const friend = CombatBridge.buildUnit({ ...idle, instanceId: id, name: id });
    return applyEffect({ ...friend, hp: Math.ceil(friend.maxHp / 2) }, 'filth_fever_dot', id, 20, friend);
  });
  // The share of health below which the ability may be used, or 1 if it has no such limit. Enemies
  // start at nine tenths of it: a limit of 0.2 and a normal maximum of 100 give 360 of 2000
  // health, or 18%.
  const executed = ability.requiresTargetHpBelow ?? 1;
  const enemies = ['enemy_1', 'enemy_2', 'enemy_3'].map((id) => {
    const enemy = CombatBridge.buildUnit({ ...idle, instanceId: id, name: id }, true);
    // Twenty times the usual health makes it unlikely that a single use kills the target before
    // its other effects can show.
    const tough = { ...enemy, maxHp: enemy.maxHp * 20, hp: Math.ceil(enemy.maxHp * 20 * executed * 0.9) };
    // The buff is there for abilities that dispel one.
    return applyEffect(tough, 'carapace_clench_buff', id, 20, tough);
  });
  // The hero is hurt and feverish as well, so that abilities that work only on their user can also
  // show an effect.
  const hurt = { ...hero, hp: Math.ceil(hero.maxHp / 2), spd: 99 };
  return { party: [applyEffect(hurt, 'filth_fever_dot', HERO, 20, hurt), ...friends], enemies };
}

const weapons = Object.values(ItemsData.items).filter(({ type }) => type === 'weapon');
const armedWith = (type: WeaponType | undefined, slot: 'mainhand' | 'ranged') =>
  weapons.find((item) => item.weaponType === type && item.slot === slot)?.id ?? null;

/** What the skill is practised with; a sword and a bow for the schools that need none in particular. */
function gearFor(skillId: string): Gear {
  // Only the skill's first weapon type counts. It is looked up in both slots, and a slot without a
  // match falls back to its default, so both hands and the ranged slot are filled.
  const [type] = SKILL_DEFS[skillId]?.weaponTypes ?? [];
  return {
    mainhand: armedWith(type as WeaponType, 'mainhand') ?? 'zinc_sword',
    offhand: 'brass_shield',
    ranged: armedWith(type as WeaponType, 'ranged') ?? 'softwood_bow',
    ammo: type === 'crossbow' ? 'zinc_bolt' : type === 'gun' ? 'zinc_bullet' : 'zinc_arrow',
  };
}

/**
 * Builds a hero whose one skill and character level both equal the given level. The extra 1000
 * mana keeps the cost of an ability from being the reason that it does nothing.
 */
function master(skillId: string, level: number): CombatUnit {
  const raw = getStatsAtLevel(null, 'archon', level);
  const { maxHp, maxMp } = poolMaxima(raw, level);
  const hero = CombatBridge.buildUnit({
    instanceId: HERO,
    name: HERO,
    classId: 'archon',
    level,
    stats: { raw },
    skills: { [skillId]: level },
    gear: gearFor(skillId),
    maxHp,
    maxMp: maxMp + 1000,
  });
  // Laid over the resources from buildUnit, so that abilities which spend combo points or rage can
  // be paid for; other resources stay as built.
  const full = { combo_points: { current: 5, max: 5 }, rage: { current: 60, max: 100 } };
  return { ...hero, resources: { ...hero.resources, ...full } };
}

const find = (units: readonly CombatUnit[], id: string) => units.find((unit) => unit.id === id);
/**
 * Looks through buffs and debuffs alike; a missing unit has neither.
 */
const hasEffectId = (unit: CombatUnit | undefined, buffId = '') =>
  [...(unit?.buffs ?? []), ...(unit?.debuffs ?? [])].some(({ id }) => id === buffId);

/** Whether the effect changed any unit. */
function felt(
  effect: EffectEntry,
  before: ReturnType<typeof field>,
  { party, enemies, stepLogs }: StepResult,
): boolean {
  const [old, hero] = [find(before.party, HERO), find(party, HERO)];
  // Many checks below search the log of the step for words. If the engine's messages are reworded,
  // these words must change too, or working effects are reported as idle.
  const said = (words: string) => stepLogs.some((line) => line.includes(words));
  switch (effect.type) {
    case 'damage':
      return enemies.some((enemy) => enemy.damageReceivedLastTurn > 0);
    case 'heal':
      // A heal counts only if no line of the step contains "+0", so healing for nothing is not
      // taken for an effect.
      return said('heals') && !said('+0');
    case 'threat':
      return Object.values(hero?.threatTable ?? {}).some((threat) => threat > 0);
    case 'rage_gain':
      return (hero?.resources.rage?.current ?? 0) > 0;
    case 'health_cost':
      // A heal in the same turn can hide the cost: 50 health less 5 plus 20 ends at 65, which is
      // not below 50. A logged heal is therefore accepted as well.
      return (hero?.hp ?? 0) < (old?.hp ?? 0) || said('heals');
    case 'pick_pocket':
      return enemies.some(({ pickpocketGold = 0 }) => pickpocketGold > 0);
    case 'gain_combo_point':
      return said('combo point');
    case 'dispel_buff':
      return said('buff removed');
    case 'cleanse':
    case 'purify':
      return said('cleansed') || said('purified');
    case 'interrupt':
      return said('interrupted');
    case 'end_shapeshift':
      return said('returns to humanoid form');
    default:
      // Every type without a case of its own needs both a buffId known to the catalogue and a log
      // line that contains this id.
      return buffById(effect.buffId) !== undefined && said(`${effect.buffId}`);
  }
}

/** Orders one use, after shifting to any required form, and plays until the cast completes. */
function use(ability: Ability, hero: CombatUnit): readonly EffectEntry[] {
  // Each use gets a new field, so nothing carries over from earlier attempts. This state, from
  // before any shift of form, is also what felt compares with.
  const start = field(ability, hero);
  // Buffs for forms are found by their naming pattern: a form called bear needs the buff
  // bear_form_buff.
  const form = ability.requiresForm ? `${ability.requiresForm}_form_buff` : '';
  const ready = start.party.map((unit) =>
    unit.id === HERO ? applyEffect(unit, form, HERO, undefined, unit) : unit,
  );
  // Comes after the form buff, so that the turn starts with 60 rage whatever the shift did to it.
  // A hero without rage is left alone.
  const full = ready.map((unit) =>
    unit.id === HERO && unit.resources.rage
      ? { ...unit, resources: { ...unit.resources, rage: { current: 60, max: 100 } } }
      : unit,
  );
  const order = { actorId: HERO, abilityId: ability.id };
  let state: StepResult = CombatBridge.stepTurn({ ...start, party: full, turn: 0 }, [order], {
    mode: 'full_manual',
  });
  // A castTime of 2 means two more turns without orders, three in all. Only the last step is kept,
  // so felt sees the units and the log of the turn in which the cast ends.
  for (let turn = 0; turn < (ability.castTime ?? 0); turn++) {
    state = CombatBridge.stepTurn(state, [], { mode: 'full_manual' });
  }
  flushCombatEvents();
  // Returns the very objects of ability.effects, which lets unfelt compare them by identity.
  return ability.effects.filter((effect) => !felt(effect, start, state));
}

function unfelt(ability: Ability, hero: CombatUnit): readonly EffectEntry[] {
  let left = ability.effects;
  for (let attempt = 0; attempt < TRIES && left.length > 0; attempt++) {
    const missed = use(ability, hero);
    // The list can only shrink, so an effect needs to be felt once in any attempt. If the first
    // attempt misses only B and the second only A, nothing is left and the loop ends early.
    left = left.filter((effect) => missed.includes(effect));
  }
  return left;
}

/** A passive must change its owner's stats, or proc after enough hits. */
function idlePassive(ability: Ability, hero: CombatUnit): boolean {
  // The same hero without the skill. Level, raw stats and gear are equal, so a difference in
  // derived stats comes from the skill.
  const without = CombatBridge.buildUnit({
    instanceId: HERO,
    name: HERO,
    classId: 'archon',
    level: hero.level,
    stats: { raw: hero.stats.raw },
    gear: hero.gear,
  });
  const proc = buffById(ability.effects[0]?.buffId);
  // Without a known buff as its first effect the passive is judged by stats alone, and equal stats
  // mean that it is idle.
  if (!proc) return JSON.stringify(hero.stats.derived) === JSON.stringify(without.stats.derived);
  // Searches from the last ability in the list to the first. The copy matters, because reverse
  // works in place and would reorder the hero's own list.
  const striking = [...hero.abilities].reverse().map((id) => abilityById(id));
  // An on_hit passive needs an ability that starts with damage; any other trigger is tried with
  // one that starts with a heal.
  const trigger = striking.find(
    (other) => other?.effects[0]?.type === (ability.trigger === 'on_hit' ? 'damage' : 'heal'),
  );
  // With nothing to set it off, the passive is reported as idle without a fight.
  if (!trigger) return true;
  // Up to 600 single turns, each on a new field, ending at the first proc. A chance of 1% is
  // missed altogether about once in 400 runs.
  return !Array.from({ length: TRIES * 10 }).some(() => {
    const start = field(trigger, hero);
    const order = { actorId: HERO, abilityId: trigger.id };
    return hasEffectId(
      find(CombatBridge.stepTurn({ ...start, turn: 0 }, [order], { mode: 'full_manual' }).party, HERO),
      proc.id,
    );
  });
}

/** Creatures are AI-controlled, so an ability that they never choose has no effect either. */
function idleForCreatures(ability: Ability): readonly EffectEntry[] {
  let left = ability.effects;
  for (let attempt = 0; attempt < TRIES && left.length > 0; attempt++) {
    const before = field(ability, master('unarmed', 20));
    // The first enemy has this ability and no other, and a speed above the hero's 99. The rest get
    // no abilities, so that what happens can be put down to the first.
    const [first, ...others] = before.enemies.map((enemy) => ({
      ...enemy,
      abilities: [ability.id],
      spd: 100,
    }));
    const enemies = first ? [first, ...others.map((other) => ({ ...other, abilities: [] }))] : [];
    // No orders are given: the point is whether the creature picks the ability by itself.
    const turn = CombatBridge.stepTurn({ ...before, enemies, turn: 0 }, [], { mode: 'full_manual' });
    const hurt = turn.party.some(({ damageReceivedLastTurn }) => damageReceivedLastTurn > 0);
    // felt looks for damage among the enemies, but a creature's blows land on the party, so damage
    // is checked separately here.
    left = left.filter((effect) => !(effect.type === 'damage' ? hurt : felt(effect, before, turn)));
  }
  return left;
}

// A fixed seed, so that chance effects fall the same way in each run and two lists can be
// compared.
Rng.setSeed('every ability once');
/**
 * Pairs each taught ability with a hero at just the skill level that unlocks it, or level 1 if
 * none is stated.
 */
const unlocks = Object.values(SKILL_DEFS).flatMap((skill) =>
  skill.abilities.map(({ id, skillLevel = 1 }) => [id, master(skill.id, skillLevel)] as const),
);
/**
 * If several skills teach the same ability, the last one's hero is used.
 */
const masters = new Map(unlocks);
/**
 * Stands in for abilities that no skill teaches.
 */
const untaught = master('unarmed', 20);

let used = 0;
const idle: string[] = [];
for (const ability of Object.values(abilitiesTable.abilities)) {
  // The table also holds plain strings, which are no abilities. Neither these nor abilities for
  // use outside combat enter the count.
  if (typeof ability === 'string' || ability.outOfCombatOnly) continue;
  const hero = masters.get(ability.id) ?? untaught;
  used += 1;
  if (ability.passive) {
    if (idlePassive(ability, hero)) idle.push(`${ability.id}: changes nothing`);
    continue;
  }
  const unnoticed = ability.tags?.includes('mob') ? idleForCreatures(ability) : unfelt(ability, hero);
  // One line for each effect, so a single ability can add several, while a passive adds one at
  // most.
  idle.push(...unnoticed.map(({ type, buffId = '' }) => `${ability.id}: no effect from ${type} ${buffId}`));
}
console.log(`${used} abilities used, ${idle.length} effects that did nothing.`);
for (const line of idle) console.log(`  ${line}`);
