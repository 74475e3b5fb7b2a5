import type { Ability, AbilityCatalogue, Buff } from '../../../Engine/types';
import { sharedBuffs } from './buffs';
import firstSeriesA from './creatures/first-series-a.txt?raw';
import firstSeriesB from './creatures/first-series-b.txt?raw';
import firstSeriesC from './creatures/first-series-c.txt?raw';
import namedByCreatures from './creatures/named-by-creatures.txt?raw';
import secondSeries from './creatures/second-series.txt?raw';
import { plainSeries, statedSeries } from './creatures/series';
import { pets } from './pets';
import type { Made } from './school';
import { acrobatics } from './schools/acrobatics';
import { astromancy } from './schools/astromancy';
import { berserking } from './schools/berserking';
import { biomancy } from './schools/biomancy';
import { cryomancy } from './schools/cryomancy';
import { divination } from './schools/divination';
import { dueling } from './schools/dueling';
import { energetics } from './schools/energetics';
import { entropy } from './schools/entropy';
import { geomancy } from './schools/geomancy';
import { hydromancy } from './schools/hydromancy';
import { justice } from './schools/justice';
import { madness } from './schools/madness';
import { manipulation } from './schools/manipulation';
import { marksmanship } from './schools/marksmanship';
import { meleeWeapons } from './schools/meleeWeapons';
import { morale } from './schools/morale';
import { poisons } from './schools/poisons';
import { protection } from './schools/protection';
import { pyromancy } from './schools/pyromancy';
import { rangedWeapons } from './schools/rangedWeapons';
import { restoration } from './schools/restoration';
import { sangromancy } from './schools/sangromancy';
import { shapeshifting } from './schools/shapeshifting';
import { spiritcalling } from './schools/spiritcalling';
import { subtlety } from './schools/subtlety';
import { utility } from './utility';
import { basicAttack, weaponBasics } from './weaponBasics';

const SLASHES = '/'.repeat(79);

/** Three lines that say what follows. */
const banner = (keys: readonly [string, string, string], title: string) =>
  Object.fromEntries(keys.map((key, line) => [key, line === 1 ? title : SLASHES]));

const byId = <T extends { readonly id: string }>(records: readonly T[]): Record<string, T> =>
  Object.fromEntries(records.map((record) => [record.id, record]));

/** Manipulation opens the section; the others follow as the skills do. */
const SCHOOLS: readonly Made[] = [
  manipulation,
  ...meleeWeapons,
  ...rangedWeapons,
  dueling,
  berserking,
  protection,
  acrobatics,
  madness,
  entropy,
  morale,
  justice,
  subtlety,
  poisons,
  pyromancy,
  cryomancy,
  geomancy,
  energetics,
  hydromancy,
  biomancy,
  astromancy,
  sangromancy,
  restoration,
  divination,
  shapeshifting,
  spiritcalling,
  marksmanship,
];

const taught: Readonly<Record<string, Ability>> = Object.assign(
  {},
  ...SCHOOLS.map((school) => school.abilities),
);
const taughtBuffs: Readonly<Record<string, Buff>> = Object.assign(
  {},
  ...SCHOOLS.map((school) => school.buffs),
);

/** The whole of `Data/abilities.json`, in its order. */
export const catalogue: AbilityCatalogue = {
  abilities: {
    ...byId([
      ...statedSeries(firstSeriesA, { flat: 'word' }),
      ...statedSeries(firstSeriesB, { flat: 'number' }),
      ...statedSeries(firstSeriesC, { flat: 'number', precise: true }),
    ]),
    ...banner(
      ['abheader0', 'abheader1', 'abheader2'],
      '///GENERIC/MULTISKILL ABILITIES///GENERIC/MULTISKILL ABILITIES/////////////////',
    ),
    ...banner(
      ['abheader_mob0', 'abheader_mob1', 'abheader_mob2'],
      '///WEAPON BASIC ATTACKS///WEAPON BASIC ATTACKS///WEAPON BASIC ATTACKS//////////////////',
    ),
    ...byId(weaponBasics),
    ...banner(
      ['abheaderM0', 'abheaderM1', 'abheaderM2'],
      '///MANIPULATION ///MANIPULATION ///MANIPULATION///MANIPULATION///////////////',
    ),
    ...taught,
    ...byId([basicAttack, ...plainSeries(namedByCreatures), ...plainSeries(secondSeries)]),
    ...banner(
      ['abheaderx', 'abheadery', 'abheaderz'],
      '///OLD ABILITIES OLD FORMAT///OLD ABILITIES OLD FORMAT/////////////////////////////////////////',
    ),
    ...byId([...utility, ...pets]),
  },
  buffs: { ...byId(sharedBuffs), ...taughtBuffs },
};
