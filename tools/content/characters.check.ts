import abilitiesTable from '../../Data/abilities.json';
import classesTable from '../../Data/classes.json';
import mountsTable from '../../Data/items/mounts.json';
import racesTable from '../../Data/races.json';
import skillsTable from '../../Data/skills.json';
import { UNIVERSAL_SKILLS } from '../../Engine/skills';
import { STAT_KEYS, WEAPON_TYPES } from '../../Engine/types';
import { type ContentCheck, eachRecord } from './check';
import { countFaults, lengthFault, repeated } from './counts';

const { skills } = skillsTable;
const { classes } = classesTable;
const { races } = racesTable;
const { archon, ...regularClassesById } = classes;

const everySkill = Object.values(skills);
const regularClasses = Object.values(regularClassesById);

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
    name: 'every ability that a skill unlocks exists',
    faults: () =>
      eachRecord(skills, ({ abilities }) =>
        abilities
          .filter(({ id }) => !Object.hasOwn(abilitiesTable.abilities, id))
          .map(({ id }) => `no ability ${id}`),
      ),
  },
  {
    name: 'each kind of skill unlocks abilities at its own levels',
    faults: () =>
      eachRecord(skills, ({ type, weaponTypes, abilities }, id) => {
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
  },
  {
    name: 'a skill is named after its id, and no ability or weapon belongs to two skills',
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

const classChecks: readonly ContentCheck[] = [
  {
    name: 'every class is complete: name, stats, pools and skills that exist',
    faults: () =>
      eachRecord(classes, (record, key) => {
        const { id, coreStats, guaranteedLevelUp, resources, primaryResource, startingBaseline } = record;
        const plain = id === 'energetecist' ? 'Energeticist' : capitalised(id);
        const skillTypes = record.skills.map((skill) => skills[skill]?.type);
        return [
          id !== key || record.name !== plain ? `is called ${record.name}` : '',
          String(Object.keys(guaranteedLevelUp)) !== String(coreStats)
            ? 'gains other stats than its own'
            : '',
          String(Object.keys(startingBaseline)) !== String(STAT_KEYS) ? 'lacks a stat' : '',
          resources.includes(primaryResource) ? '' : `has no ${primaryResource}`,
          skillTypes.includes(undefined) ? 'lists a skill that does not exist' : '',
          skillTypes.includes('weapon') && skillTypes.includes('magic') ? '' : 'lacks a weapon or a school',
          lengthFault(record.description, 35, 187) || '',
          ...repeated(record.skills),
        ].filter(Boolean);
      }),
  },
  {
    name: 'every class but the archon starts with 83 to 97 stat points',
    faults: () =>
      eachRecord(regularClassesById, ({ startingBaseline }) => {
        const points = sum(Object.values(startingBaseline));
        return (points < 83 || points > 97) && `starts with ${points} points`;
      }),
  },
  {
    name: 'every skill is taught by a class or universal, and casters have a staff or a wand',
    faults: () => {
      const taught = regularClasses.flatMap((one) => one.skills);
      return [
        ...Object.keys(skills)
          .filter((skill) => taught.includes(skill) === UNIVERSAL_SKILLS.includes(skill))
          .map((skill) => `${skill}: taught by the wrong classes`),
        ...eachRecord(
          regularClassesById,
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
    name: 'the stat modifiers of every race add up to zero',
    faults: () =>
      eachRecord(races, ({ id, statMod, lore }, key) => {
        const changes = Object.values(statMod);
        if (id !== key || changes.length < 3 || changes.includes(0)) return 'has the wrong stat changes';
        return sum(changes) !== 0 ? `changes add up to ${sum(changes)}` : lengthFault(lore, 55, 193);
      }),
  },
  {
    name: 'every race has a mount that exists or is to come',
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
