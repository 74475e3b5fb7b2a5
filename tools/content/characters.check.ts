import abilitiesTable from '../../Data/abilities.json';
import classesTable from '../../Data/classes.json';
import mountsTable from '../../Data/items/mounts.json';
import racesTable from '../../Data/races.json';
import skillsTable from '../../Data/skills.json';
import { UNIVERSAL_SKILLS } from '../../Engine/skills';
import { ARMOR_TIER_NAMES, type CharacterClass, STAT_KEYS, WEAPON_TYPES } from '../../Engine/types';
import { type ContentCheck, eachRecord } from './check';
import { countFaults, lengthFault, repeated } from './counts';

const { skills } = skillsTable;
const { classes } = classesTable;
const { races } = racesTable;
const { archon, ...callings } = classes;

const everySkill = Object.values(skills);
const everyClass = Object.values(classes);
const everyCalling = Object.values(callings);

const capitalised = (id: string) =>
  id.replace(/(^|[_-])(\w)/g, (_, gap, c) => (gap && ' ') + c.toUpperCase());
const sum = (numbers: readonly number[]) => numbers.reduce((total, n) => total + n, 0);

/** The levels at which a skill of each kind opens its abilities. */
const WEAPON_UNLOCKS = [1, 10, 25, 50, 75];
const SCHOOL_UNLOCKS = [1, ...Array.from({ length: 19 }, (_, i) => 5 * (i + 1))];
/** Schools whose abilities are pets, chosen from the pet tables. */
const PET_SCHOOLS = ['zoology', 'summoning', 'necromancy', 'robotics'];

/** Mounts that have no item yet: the id stays in the mount slot and has no effect. */
const MOUNTS_TO_COME = [
  'basaltback',
  'rendhound',
  'dunerunner',
  'saddle_drake',
  'canopy_loper',
  'mosshorn',
  'skitterling',
  'palewing',
  'riverglide',
  'gravescuttle',
  'palanquin_strider',
  'boghopper',
  'gnashjaw',
  'sporehog',
  'stonestride',
];

const skillChecks: readonly ContentCheck[] = [
  {
    name: 'every ability that a skill opens exists',
    faults: () =>
      eachRecord(skills, ({ abilities }) =>
        abilities
          .filter(({ id }) => !Object.hasOwn(abilitiesTable.abilities, id))
          .map(({ id }) => `no ability ${id}`),
      ),
  },
  {
    name: 'skills come in four kinds, and each kind opens abilities at its own levels',
    faults: () => [
      ...countFaults(
        everySkill.map(({ category, type }) => `${category} ${type}`),
        { 'combat weapon': 17, 'combat magic': 28, 'non_combat utility': 13, 'non_combat profession': 35 },
      ),
      ...eachRecord(skills, ({ type, weaponTypes, abilities }, id) => {
        const levels = abilities.map(({ skillLevel }) => skillLevel ?? 1);
        // Shapeshifting lists its six forms first, then what each form can do.
        if (id === 'shapeshifting') return levels.length !== 22 && `${levels.length} abilities`;
        const wanted =
          type === 'weapon'
            ? WEAPON_UNLOCKS
            : type === 'magic' && !PET_SCHOOLS.includes(id)
              ? SCHOOL_UNLOCKS
              : [];
        if (String(levels) !== String(wanted)) return `opens abilities at ${levels}`;
        return (weaponTypes?.length ?? 0) !== (type === 'weapon' ? 1 : 0) && 'governs the wrong weapons';
      }),
    ],
  },
  {
    name: 'a skill is called by its id, and no ability or weapon belongs to two skills',
    faults: () => [
      ...eachRecord(skills, ({ id, name }, key) => {
        const plain = name.replace(/^(One|Two)-Handed/, '$1 Handed');
        return (id !== key || plain !== capitalised(id)) && `is called ${name}`;
      }),
      ...repeated(everySkill.flatMap(({ abilities }) => abilities.map(({ id }) => id))),
      ...countFaults(
        everySkill.flatMap(({ weaponTypes }) => weaponTypes ?? []),
        Object.fromEntries(
          [...WEAPON_TYPES.filter((type) => type !== 'fist'), 'unarmed', 'artillery'].map((t) => [t, 1]),
        ),
      ),
    ],
  },
];

/** Gains in the order of the core stats. */
const gainsOf = ({ guaranteedLevelUp }: CharacterClass) => Object.values(guaranteedLevelUp).join(' ');

const ARRAYS = new Set(everyClass.map(({ startingBaseline }) => Object.values(startingBaseline).join(' ')));

const highest = ({ startingBaseline }: CharacterClass) => Math.max(...Object.values(startingBaseline));

const classChecks: readonly ContentCheck[] = [
  {
    name: 'every class is whole: name, stats, pools and skills that exist',
    faults: () =>
      eachRecord(classes, (calling, key) => {
        const { id, coreStats, guaranteedLevelUp, resources, primaryResource, startingBaseline } = calling;
        const plain = id === 'energetecist' ? 'Energeticist' : capitalised(id);
        const skillTypes = calling.skills.map((skill) => skills[skill]?.type);
        return [
          id !== key || calling.name !== plain ? `is called ${calling.name}` : '',
          String(Object.keys(guaranteedLevelUp)) !== String(coreStats)
            ? 'gains other stats than its own'
            : '',
          String(Object.keys(startingBaseline)) !== String(STAT_KEYS) ? 'lacks a stat' : '',
          resources.includes(primaryResource) ? '' : `has no ${primaryResource}`,
          skillTypes.includes(undefined) ? 'lists a skill that does not exist' : '',
          skillTypes.includes('weapon') && skillTypes.includes('magic') ? '' : 'lacks a weapon or a school',
          lengthFault(calling.description, 35, 187) || '',
          ...repeated(calling.skills),
        ].filter(Boolean);
      }),
  },
  {
    name: 'armor tiers, pools and gains keep their shares of the 114 classes',
    faults: () => [
      ...countFaults(
        everyClass.map(({ armorTier }) => armorTier),
        Object.fromEntries(ARMOR_TIER_NAMES.map((tier, i) => [tier, [21, 37, 42, 14][i] ?? 0])),
      ),
      ...countFaults(
        everyClass.map(({ resources, primaryResource }) => `${resources.join('+')}: ${primaryResource}`),
        {
          'mana: mana': 37,
          'stamina: stamina': 26,
          'stamina+mana: stamina': 10,
          'stamina+mana: mana': 3,
          'stamina+combo_points: stamina': 8,
          'stamina+rage: stamina': 8,
          'stamina+rage: rage': 3,
          'stamina+mana+rage: stamina': 5,
          'stamina+mana+rage: rage': 3,
          'stamina+rage+combo_points: stamina': 4,
          'stamina+mana+combo_points: stamina': 4,
          'rage: rage': 1,
          'mana+rage: rage': 1,
          'mana+stamina+rage+combo_points: mana': 1,
        },
      ),
      ...countFaults(everyCalling.map(gainsOf), {
        '2': 2,
        '3': 2,
        '1 1': 61,
        '2 1': 26,
        '1 2': 3,
        '1 1 1': 19,
      }),
      ...countFaults(
        everyCalling.flatMap(({ coreStats }) => coreStats),
        { int: 48, dex: 45, str: 34, wis: 32, spi: 30, con: 26, cha: 19, spd: 7 },
      ),
    ],
  },
  {
    name: 'classes start from 47 stat arrays of 83 to 97 points, highest in their first stat but for eleven',
    faults: () => [
      ...(ARRAYS.size === 47 ? [] : [`${ARRAYS.size} arrays`]),
      ...countFaults(
        everyCalling.map(({ startingBaseline }) => Math.min(...Object.values(startingBaseline))),
        { 8: 74, 9: 36, 10: 3 },
      ),
      ...eachRecord(callings, ({ startingBaseline }) => {
        const points = sum(Object.values(startingBaseline));
        return (points < 83 || points > 97) && `starts with ${points} points`;
      }),
      ...countFaults(
        everyCalling
          .filter((one) => one.coreStats[0] && one.startingBaseline[one.coreStats[0]] < highest(one))
          .map(({ id }) => id),
        Object.fromEntries(
          [
            'abolisher',
            'bard',
            'engineer',
            'fabricator',
            'jeweler',
            'leatherworker',
            'metallurgist',
            'miner',
            'tailor',
            'technician',
            'trickster',
          ].map((id) => [id, 1]),
        ),
      ),
    ],
  },
  {
    name: 'class skills: two to fourteen each, every trade taught somewhere, shields for the heavy',
    faults: () => {
      const taught = everyCalling.flatMap((one) => one.skills);
      return [
        ...countFaults(
          everyCalling.map((one) => one.skills.length),
          { 2: 1, 3: 4, 4: 23, 5: 24, 6: 24, 7: 13, 8: 12, 9: 6, 10: 3, 11: 1, 13: 1, 14: 1 },
        ),
        ...countFaults(
          taught.filter((skill) => ['wands', 'staves', 'daggers', 'shields'].includes(skill)),
          { wands: 37, staves: 36, daggers: 33, shields: 12 },
        ),
        ...countFaults(
          everyClass.map((one) => String(one.skills.some((skill) => skills[skill]?.type === 'profession'))),
          { true: 81, false: 33 },
        ),
        ...Object.keys(skills)
          .filter((skill) => taught.includes(skill) === UNIVERSAL_SKILLS.includes(skill))
          .map((skill) => `${skill}: taught by the wrong classes`),
        ...eachRecord(
          callings,
          ({ resources, skills: own }) =>
            String(resources) === 'mana' &&
            !own.includes('staves') &&
            !own.includes('wands') &&
            'casts with neither staff nor wand',
        ),
        ...(archon?.skills.length === everySkill.length ? [] : ['archon: does not know every skill']),
      ];
    },
  },
];

const raceChecks: readonly ContentCheck[] = [
  {
    name: 'what a people gains in some stats it lacks in others',
    faults: () =>
      eachRecord(races, ({ id, statMod, lore }, key) => {
        const changes = Object.values(statMod);
        if (id !== key || changes.length < 3 || changes.includes(0)) return 'has the wrong stat changes';
        return sum(changes) !== 0 ? `changes add up to ${sum(changes)}` : lengthFault(lore, 55, 193);
      }),
  },
  {
    name: 'every people rides a mount that exists or is to come',
    faults: () =>
      eachRecord(
        races,
        ({ startingMountId }) =>
          !Object.hasOwn(mountsTable.items, startingMountId) &&
          !MOUNTS_TO_COME.includes(startingMountId) &&
          `rides ${startingMountId}`,
      ),
  },
];

export const checks: readonly ContentCheck[] = [...skillChecks, ...classChecks, ...raceChecks];
