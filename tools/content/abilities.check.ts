/*
 * Checks the tables of abilities, buffs, skills, mobs and pets against each other and words every
 * breach as a fault. The helpers at the top lead from an ability to its buffs and to the skill
 * that teaches it, and the groups of checks build on them: names and schemas, creatures, what
 * would be useless or endless in a fight, and the texts. The tables are read when the module
 * loads, but a rule is worked out only when its `faults` is called. An empty list means that it
 * holds.
 */
import abilitiesTable from '../../Data/abilities.json';
import classesTable from '../../Data/classes.json';
import mobsTable from '../../Data/mobs.json';
import necromancy from '../../Data/necromancy.json';
import robotics from '../../Data/robotics.json';
import skillsTable from '../../Data/skills.json';
import summoning from '../../Data/summoning.json';
import zoology from '../../Data/zoology.json';
import { Validator } from '../../Engine/datalayer';
import {
  type Ability,
  type Buff,
  type EffectEntry,
  type EffectType,
  FIGHT_MODIFIERS,
  RESOURCE_KINDS,
  SHEET_MODIFIERS,
  STAT_KEYS,
} from '../../Engine/types';
import { catalogue } from '../generate/abilities/catalogue';
import { ITEMS } from '../generate/items/files';
import { type ContentCheck, eachRecord } from './check';
import { lengthFault, repeated } from './counts';

const { buffs } = abilitiesTable;
const { skills } = skillsTable;

/**
 * Entries that are plain strings are dropped, so that what remains can be treated as abilities.
 */
const abilities: Readonly<Record<string, Ability>> = Object.fromEntries(
  Object.entries(abilitiesTable.abilities).flatMap(([id, entry]) =>
    typeof entry === 'string' ? [] : [[id, entry]],
  ),
);

const isCreatures = ({ tags = [] }: Ability) => tags.includes('mob');
/**
 * Leads from an ability to the skill that teaches it. If two skills list the same ability, the
 * later one wins, and the ability has to scale with that one.
 */
const skillOf = new Map(
  Object.values(skills).flatMap((skill) => skill.abilities.map(({ id }) => [id, skill.id] as const)),
);
/**
 * The stricter rules on holds, wounds, preparation and texts run on these alone; abilities that no
 * skill teaches are exempt from them.
 */
const taught = Object.fromEntries(Object.entries(abilities).filter(([id]) => skillOf.has(id)));

/**
 * `Object.hasOwn` keeps inherited names such as `toString` from passing for a buff.
 */
const buffOf = ({ buffId = '' }: EffectEntry): Buff | undefined =>
  Object.hasOwn(buffs, buffId) ? buffs[buffId] : undefined;
/**
 * Effects without a known buff drop out, so the list can be shorter than `effects`.
 */
const buffsOf = ({ effects }: Ability): readonly Buff[] => effects.flatMap((effect) => buffOf(effect) ?? []);
const has = ({ effects }: Ability, ...types: readonly EffectType[]) =>
  effects.some(({ type }) => types.includes(type));

const missing = (ids: readonly string[], table: Readonly<Record<string, unknown>>, where: string) =>
  ids.filter((id) => !Object.hasOwn(table, id)).map((id) => `${where}: no ${id}`);

/** Given between fights by the camp and by performers. */
const GIVEN_AT_CAMP = [
  ...[1, 2, 3, 4, 5].map((tier) => `campfire_warmth_${tier}`),
  ...[1, 2, 3].map((tier) => `inspired_performance_${tier}`),
];
const GIVEN_BY_ITEMS = Object.values(ITEMS).flatMap(({ onUse }) => onUse?.buffId ?? []);

const tableChecks: readonly ContentCheck[] = [
  {
    name: 'the ability table is what tools/generate/abilities.ts writes',
    // Compares the JSON text, so a different order of keys counts as out of date too.
    faults: () =>
      JSON.stringify(catalogue) === JSON.stringify(abilitiesTable)
        ? []
        : ['out of date: run npm run generate'],
  },
  {
    name: 'every ability has a unique name and a text that fits its tooltip',
    // Abilities without a description are skipped in the search for repeated texts, or they would
    // count as repeats of each other. A wrong id is reported before the length of the text is
    // looked at, and `heal` is exempt from the length.
    faults: () => [
      ...repeated(Object.values(abilities).map(({ name }) => name)),
      ...repeated(Object.values(abilities).flatMap(({ description }) => description ?? [])),
      ...eachRecord(
        abilities,
        ({ id, description }, key) =>
          (id !== key && `has the id ${id}`) || (id !== 'heal' && lengthFault(description ?? '', 10, 266)),
      ),
    ],
  },
  {
    name: 'abilities and buffs pass their schemas',
    faults: () => [
      ...eachRecord(abilities, (ability) => {
        // Two targeting types were added after the schema.
        const near = ability.targeting === 'cleave' || ability.targeting === 'front_2_enemies';
        // The copy borrows a targeting type that the schema knows, so the rest of the ability is
        // still validated.
        return Validator.validateNamed(near ? { ...ability, targeting: 'all_enemies' } : ability, 'ability')
          .errors;
      }),
      ...eachRecord(buffs, (buff, key) => {
        // The schema gets a plain copy of nine fields in which absent ones are filled in: without
        // `charges` it says 1, without `tags` an empty list.
        const { id, name, duration, modifiers = {}, ccFlags = {}, charges = 1, tags = [] } = buff;
        const { tickDamage = {}, tickHeal = {} } = buff;
        const plain = { id, name, duration, modifiers, ccFlags, tickDamage, tickHeal, charges, tags };
        return [
          ...Validator.validateNamed(plain, 'buff').errors,
          ...(id === key ? [] : [`has the id ${id}`]),
        ];
      }),
    ],
  },
  {
    name: 'whatever names an ability or a buff finds it, and no buff is left over',
    // Works in both directions: names without a record come first, then buffs that nobody names. A
    // buff that another buff lays on a hit counts as named, as do those from the camp and from
    // items.
    faults: () => {
      const pets = [zoology, summoning, necromancy, robotics].flatMap((school) => school.pets);
      const named = [
        ...Object.values(abilities).flatMap(({ effects }) => effects.flatMap(({ buffId }) => buffId ?? [])),
        ...Object.values(buffs).flatMap(({ debuffOnHit }) => debuffOnHit?.buffId ?? []),
        ...GIVEN_AT_CAMP,
        ...GIVEN_BY_ITEMS,
      ];
      return [
        ...missing([...skillOf.keys()], abilities, 'skills'),
        ...Object.values(mobsTable.mobs).flatMap((mob) => missing(mob.abilities, abilities, mob.id)),
        ...pets.flatMap((pet) =>
          missing(
            pet.abilities.map(({ id }) => id),
            abilities,
            pet.id,
          ),
        ),
        ...missing(named, buffs, 'buffs'),
        ...Object.keys(buffs)
          .filter((id) => !named.includes(id))
          .map((id) => `${id}: no ability, item or camp gives it to anybody`),
      ];
    },
  },
];

const creatureChecks: readonly ContentCheck[] = [
  {
    name: 'creature abilities are free, scale on stats and never both hit and buff',
    faults: () =>
      eachRecord(abilities, (ability) => {
        if (!isCreatures(ability)) return;
        const { resourceCost = {}, castTime, effects, tags = [], targeting } = ability;
        // The rules cover the first two effects: damage or a buff to begin with, then at most a
        // debuff.
        const [first, second] = effects;
        // A scaling given as a string has the keys "0", "1" and so on. None of them is a stat, so
        // it is reported as well.
        const stats = Object.keys(first?.scaling ?? {});
        const wide = targeting === 'all_enemies' || targeting === 'all_allies';
        // Each line gives a fault or an empty text, and the filter drops the empty ones, so one
        // ability can have several faults. The first tag of an attack must be its damage type, and
        // `aoe` must be there exactly when a whole side is targeted.
        return [
          Object.keys(resourceCost).length > 0 || castTime ? 'costs something' : '',
          first?.type !== 'damage' && first?.type !== 'buff' ? `begins with ${first?.type}` : '',
          first?.type === 'damage' && first.damageType !== tags[0] ? `is tagged ${tags[0]}` : '',
          stats.some((stat) => !STAT_KEYS.some((key) => key === stat)) ? `grows with ${stats}` : '',
          second && second.type !== 'debuff' ? `goes on with ${second.type}` : '',
          tags.includes('aoe') !== wide ? 'is tagged for the wrong reach' : '',
        ].filter(Boolean);
      }),
  },
];

/** Creatures scale on their stats, so only these parts of a debuff affect them. */
function actsOnCreatures({ ccFlags = {}, tickDamage, modifiers = {}, banished }: Buff): boolean {
  // A multiplier of 1.2 counts, 0.9 does not, and an absent one is taken as 1, which changes
  // nothing.
  const hurtMore = Number(modifiers.damageTakenMultiplier ?? 1) > 1;
  return Boolean(ccFlags.stunned || ccFlags.disarmed || tickDamage || banished || hurtMore);
}

/**
 * Returns the first fault it finds, or false. The order matters at the end, where the last rules
 * apply only to buffs that outlast a fight.
 */
function idleBuff(buff: Buff): string | false {
  const {
    modifiers = {},
    ccFlags = {},
    duration,
    banished,
    isDebuff,
    persistsOutOfCombat,
    isPolymorph,
  } = buff;
  // Modifiers of the character sheet count only for buffs that persist outside combat; on any
  // other buff they are reported as idle.
  const acting: readonly string[] = persistsOutOfCombat
    ? [...FIGHT_MODIFIERS, ...SHEET_MODIFIERS]
    : FIGHT_MODIFIERS;
  const idle = Object.keys(modifiers).filter((key) => !acting.includes(key));
  if (idle.length > 0)
    return `promises ${idle}, which does nothing (see the lists of modifiers in Engine/types/abilities.ts)`;
  if ((ccFlags.feared || ccFlags.rooted || isPolymorph) && !ccFlags.stunned)
    return 'holds nobody without a stun';
  // An absent modifier becomes NaN here, and comparisons with NaN are false, so it raises no
  // fault.
  if (isDebuff && (Number(modifiers.armor) > 0 || Number(modifiers.damageTakenMultiplier) < 1))
    return 'protects the enemy that it is put on';
  if (banished && !isDebuff && !Object.values(ccFlags).includes(true)) return 'banishes nobody as a buff';
  if (buff.absorbShield && (buff.onHitRetaliation || buff.debuffOnHit))
    return 'blocks the hits that would trigger it';
  if (!persistsOutOfCombat) return false;
  if (typeof duration !== 'number') return 'lasts for ever between fights';
  // The sheet and the fight would both add it.
  return Object.keys(modifiers).some((key) => /dodge|Resistance/.test(key)) && 'would count twice in a fight';
}

const ON_THE_CASTER: readonly EffectType[] = ['threat', 'health_cost', 'rage_gain', 'gain_combo_point'];

/** What would make an ability useless, or automatic play foolish. */
function idleAbility(ability: Ability): string | false {
  const { effects, targeting, cooldown = 0, isShapeshiftControl, requiresForm } = ability;
  if (has(ability, 'shapeshift', 'end_shapeshift') && !isShapeshiftControl) return 'cannot be used in a form';
  // A shapeshift has to be the first effect; the same effect in second place is reported.
  if (effects[0]?.type !== 'shapeshift' && has(ability, 'shapeshift'))
    return 'changes form too late to be ranked';
  if (requiresForm && !Object.values(buffs).some(({ formId }) => formId === requiresForm))
    return 'needs no form';
  // A heal whose scaling is a string needs a multiplier as well; one that scales by an object of
  // keys is not affected.
  if (effects.some((one) => one.type === 'heal' && typeof one.scaling === 'string' && !one.multiplier)) {
    return 'heals nothing beyond its flat part';
  }
  // A missing cooldown counts as 0, so a buff for one ally needs a cooldown of at least 2.
  if (targeting === 'single_ally' && has(ability, 'buff') && cooldown < 2) return 'would be cast every turn';
  const debuffs = effects.flatMap((effect) => (effect.type === 'debuff' ? (buffOf(effect) ?? []) : []));
  // One debuff that does nothing to creatures is enough for a fault, even beside others that work.
  // An ability without debuffs passes, because `every` holds for an empty list.
  if (!isCreatures(ability) && !debuffs.every(actsOnCreatures)) return 'weakens what creatures do not have';
  // Effects of these types must say `effectTargeting: 'self'`, or they are repeated for each
  // target. Only abilities that a skill teaches are held to it.
  const many = ON_THE_CASTER.some((type) =>
    effects.some((one) => one.type === type && one.effectTargeting !== 'self'),
  );
  return many && skillOf.has(ability.id) && 'counts its own side once for every enemy';
}

/** A stun that damage does not break, reapplied before it ends, would lock down even a boss forever. */
function endlessHold({ cooldown = 0, effects }: Ability): string | false {
  const holds = effects.some((effect) => {
    const { ccFlags, removedOnDamage, duration } = buffOf(effect) ?? {};
    // The stun must end before the ability is ready again: 2 turns with a cooldown of 2 are a
    // fault, with a cooldown of 3 they pass. Without a cooldown any lasting stun of this kind
    // fails.
    return ccFlags?.stunned && !removedOnDamage && Number(duration) >= cooldown;
  });
  return holds && 'can hold an enemy for ever';
}

/** The AI counts the poison of every hit, even while the previous dose is still active. */
function wastefulBlow({ id, cooldown = 0, effects }: Ability): string | false {
  // Effects that leave no ticking damage count as 0. The longest of the others sets the limit: a
  // blow with a wound of 3 turns needs a cooldown of at least 3.
  const lingering = effects.map((effect) =>
    buffOf(effect)?.tickDamage ? Number(buffOf(effect)?.duration) : 0,
  );
  const strikes = effects.some(({ type }) => type === 'damage');
  return (
    strikes &&
    id !== 'phantasmal_force' &&
    Math.max(...lingering) > cooldown &&
    'strikes before its last wound closed'
  );
}

/** Unlocked early in manipulation, and quick enough to be worth repeating. */
const REPEATED = ['blur', 'mirror_image'];

/** The AI casts every missing buff before it attacks, so buffs are restricted to single turns. */
function endlessPreparation(ability: Ability): string | false {
  // The window must be a single turn out of 1, 4, 7 and so on. From 4 to 4 passes, 3 to 3 does
  // not, and without a window `from` is 0 and `to` undefined, which differ and make a fault.
  const { id, targeting, requiresMinCombatTurn: from = 0, requiresMaxCombatTurn: to } = ability;
  const prepares = ['self', 'single_ally', 'all_allies'].includes(targeting) && has(ability, 'buff');
  return (
    prepares &&
    !REPEATED.includes(id) &&
    (from !== to || from % 3 !== 1) &&
    'keeps automatic play from striking'
  );
}

const fightChecks: readonly ContentCheck[] = [
  { name: 'every buff does what it promises', faults: () => eachRecord(buffs, idleBuff) },
  {
    name: 'every ability has an effect',
    faults: () => eachRecord(abilities, idleAbility),
  },
  { name: 'no stun can be chained forever', faults: () => eachRecord(taught, endlessHold) },
  { name: 'no blow is wasted on a fresh wound', faults: () => eachRecord(taught, wastefulBlow) },
  { name: 'the AI cannot keep buffing forever', faults: () => eachRecord(taught, endlessPreparation) },
  {
    name: 'what camps, performers and elixirs give lasts between fights',
    // An id without a record in `buffs` is reported here too, since the lookup gives undefined.
    faults: () =>
      [...GIVEN_AT_CAMP, ...GIVEN_BY_ITEMS]
        .filter((id) => !buffs[id]?.persistsOutOfCombat)
        .map((id) => `${id}: ends with the fight`),
  },
  {
    name: 'every class can pay for part of what its schools teach',
    faults: () =>
      eachRecord(classesTable.classes, ({ resources, skills: known }) =>
        known.flatMap((skill) => {
          // A skill that is not in the table has no lessons and raises no fault.
          const lessons = skills[skill]?.abilities.flatMap(({ id }) => abilities[id] ?? []) ?? [];
          // A lesson can be paid for when the class has every kind of resource that it costs; free
          // lessons count as paid.
          const paid = lessons.filter(({ resourceCost = {} }) =>
            RESOURCE_KINDS.every((kind) => !resourceCost[kind] || resources.includes(kind)),
          );
          // At least a tenth must be affordable: of 20 lessons, 1 is too few and 2 are enough.
          return lessons.length > 0 && paid.length < lessons.length / 10 ? [`cannot pay for ${skill}`] : [];
        }),
      ),
  },
];

/** Every number that a record holds, also as a percentage of more or less. */
function numbersIn(value: unknown): number[] {
  if (typeof value === 'number') return [value, value * 100, Math.abs(1 - value) * 100, value * 50];
  return typeof value === 'object' && value !== null ? Object.values(value).flatMap(numbersIn) : [];
}

function wrongNumbers(ability: Ability): string[] {
  const laid = buffsOf(ability);
  // Follows `debuffOnHit` one step, so a text may also quote the debuff that a laid buff passes
  // on.
  const caught = laid.flatMap(({ debuffOnHit }) => buffs[debuffOnHit?.buffId ?? ''] ?? []);
  const turns = [...laid, ...caught].map(({ duration }) => duration).concat(ability.castTime ?? 0);
  // Rounding clears the remainders of floating point: the 30 from 1.3 is really slightly more than
  // 30.
  const known = new Set([ability, ...laid, ...caught].flatMap(numbersIn).map(Math.round));
  // A number followed by "turn" or "turns" must be a duration or the cast time; others may match
  // any known number. With a multiplier of 1.3 and a duration of 2, "30% more damage for 2 turns"
  // passes, but "for 3 turns" is reported.
  return [...(ability.description ?? '').matchAll(/(\d+)( (?:more )?turns?)?/g)]
    .filter(([, number, ofTurns]) => !(ofTurns ? turns.includes(Number(number)) : known.has(Number(number))))
    .map(([words]) => `says ${words}`);
}

const textChecks: readonly ContentCheck[] = [
  {
    name: 'numbers in the text of an ability are the numbers of its record',
    faults: () => eachRecord(taught, wrongNumbers),
  },
  {
    name: 'an ability grows with power, a stat and the skill that teaches it',
    // The order of the keys counts: `ap` or `sp` first, then a stat, then the skill from
    // `skillOf`. Scalings given as strings are left out by the first filter.
    faults: () =>
      eachRecord(taught, ({ id, effects }) =>
        effects
          .filter(({ scaling }) => typeof scaling === 'object')
          .map(({ scaling }) => Object.keys(scaling ?? {}))
          .filter(
            ([power = '', stat = '', skill]) =>
              !/^[as]p$/.test(power) || !STAT_KEYS.some((key) => key === stat) || skill !== skillOf.get(id),
          )
          .map((keys) => `grows with ${keys}`),
      ),
  },
];

export const checks: readonly ContentCheck[] = [
  ...tableChecks,
  ...creatureChecks,
  ...fightChecks,
  ...textChecks,
];
