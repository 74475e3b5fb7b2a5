import type { Craft } from './craft';
import { METALS, type Metal } from './metals';

export function ingot(metal: Metal): Craft {
  const { level, from } = METALS[metal];
  return {
    id: `${metal}_ingot`,
    profession: 'metallurgy',
    kind: 'metal',
    level,
    from,
    how: 'Melt it, skim it, pour it, and keep your sleeves rolled up.',
  };
}

/** What a fabricator makes of ingots: how many go in, how many pieces come out. */
const FORMS = {
  plate: { ingots: 2, makes: 1, how: 'Hammer two ingots into one plate.' },
  sheet: { ingots: 1, makes: 1, how: 'Roll an ingot flat and file the edges.' },
  wire: { ingots: 1, makes: 2, how: 'Draw the metal through smaller and smaller holes.' },
  tube: { ingots: 1, makes: 1, how: 'Bend it round a rod and close the seam.' },
  fastener: { ingots: 1, makes: 4, how: 'Four clasps to the ingot, if none flies off.' },
  nail: { ingots: 1, makes: 8, how: 'Eight nails to the ingot, so count them.' },
  mechanism: { ingots: 3, makes: 1, how: 'File the teeth by eye, then by hand, then again.' },
};

export function fabricated(metal: Metal, forms: readonly (keyof typeof FORMS)[]): Craft[] {
  return forms.map((form) => ({
    id: `${metal}_${form}`,
    profession: 'fabrication',
    kind: 'material',
    level: METALS[metal].level,
    from: `${FORMS[form].ingots} ${metal}_ingot`,
    makes: FORMS[form].makes,
    how: FORMS[form].how,
  }));
}

/** Handle and leather follow the metal of a weapon. */
const HAFTS = {
  zinc: ['softwood', 'thin_leather'],
  copper: ['softwood', 'thin_leather'],
  brass: ['softwood', 'thin_leather'],
  white_bronze: ['hardwood', 'light_leather'],
  electro_titanium: ['elderwood', 'iron_leather'],
} as const;

const WEAPON_FORMS = {
  dagger: { ingots: 2, handle: 'short', leather: 1 },
  shuriken: { ingots: 2, handle: 'short', leather: 1 },
  sword: { ingots: 4, handle: 'short', leather: 1 },
  hand_axe: { ingots: 4, handle: 'short', leather: 1 },
  mace: { ingots: 4, handle: 'short', leather: 1 },
  greatsword: { ingots: 12, handle: 'long', leather: 2 },
  battleaxe: { ingots: 12, handle: 'long', leather: 2 },
  warhammer: { ingots: 12, handle: 'long', leather: 2 },
  halberd: { ingots: 9, handle: 'long', leather: 2 },
} as const;

export function weapon(metal: keyof typeof HAFTS, form: keyof typeof WEAPON_FORMS): Craft {
  const { ingots, handle, leather } = WEAPON_FORMS[form];
  const [wood, grip] = HAFTS[metal];
  return {
    id: `${metal}_${form}`,
    profession: 'weaponsmithing',
    kind: 'weapon',
    level: METALS[metal].level,
    hard: true,
    from: `${ingots} ${metal}_ingot + 1 ${handle}_${wood}_handle + ${leather} ${grip}`,
    how: 'Forge the head, fit the handle, bind the grip.',
  };
}

export const weapons: Craft[] = [
  weapon('zinc', 'dagger'),
  weapon('copper', 'dagger'),
  weapon('brass', 'dagger'),
  weapon('white_bronze', 'dagger'),
  weapon('brass', 'shuriken'),
  weapon('zinc', 'sword'),
  weapon('copper', 'sword'),
  weapon('brass', 'sword'),
  weapon('zinc', 'hand_axe'),
  weapon('brass', 'hand_axe'),
  weapon('electro_titanium', 'hand_axe'),
  weapon('copper', 'mace'),
  weapon('brass', 'mace'),
  weapon('zinc', 'greatsword'),
  weapon('brass', 'greatsword'),
  weapon('zinc', 'battleaxe'),
  weapon('brass', 'battleaxe'),
  weapon('zinc', 'warhammer'),
  weapon('copper', 'warhammer'),
  weapon('brass', 'warhammer'),
  weapon('zinc', 'halberd'),
  weapon('copper', 'halberd'),
];

/** Wire for chain, plate and sheet for plate armor; a strip of leather keeps every piece off the skin. */
const METAL_ARMOR = {
  chain_coif: { parts: { wire: 6 } },
  chain_hauberk: { parts: { wire: 12 }, hard: true },
  chain_leggings: { parts: { wire: 10 }, hard: true },
  plate_helm: { parts: { plate: 2, sheet: 1 } },
  plate_cuirass: { parts: { plate: 4, sheet: 2 }, hard: true },
  plate_greaves: { parts: { plate: 3, sheet: 2 }, hard: true },
  plate_sabatons: { parts: { plate: 1, sheet: 1 } },
} as const;

function armorPiece(metal: Metal, piece: keyof typeof METAL_ARMOR): Craft {
  const { parts } = METAL_ARMOR[piece];
  const metalwork = Object.entries(parts).map(([part, count]) => `${count} ${metal}_${part}`);
  return {
    id: `${metal}_${piece}`,
    profession: 'armorsmithing',
    kind: 'armor',
    level: METALS[metal].level,
    hard: 'hard' in METAL_ARMOR[piece],
    from: [...metalwork, '1 thin_leather'].join(' + '),
    how: 'Rivet, bend, try it on, and bend it back.',
  };
}

export const metalArmor: Craft[] = [
  armorPiece('zinc', 'chain_coif'),
  armorPiece('zinc', 'plate_helm'),
  armorPiece('zinc', 'chain_hauberk'),
  armorPiece('zinc', 'plate_cuirass'),
  armorPiece('zinc', 'chain_leggings'),
  armorPiece('zinc', 'plate_greaves'),
  armorPiece('copper', 'chain_hauberk'),
  armorPiece('copper', 'plate_cuirass'),
  armorPiece('brass', 'plate_cuirass'),
  armorPiece('brass', 'plate_greaves'),
  armorPiece('brass', 'plate_sabatons'),
];

export const shield: Craft = {
  id: 'brass_shield',
  profession: 'armorsmithing',
  kind: 'armor',
  level: METALS.brass.level,
  from: '3 brass_plate + 1 brass_fastener + 1 thin_leather',
  how: 'Three plates, one clasp, and a strap for the arm that holds it.',
};

export const rifles: Craft[] = (
  [
    ['copper', 'softwood'],
    ['bronze', 'hardwood'],
  ] as const
).map(([metal, wood]) => ({
  id: `${metal}_rifle`,
  profession: 'engineering',
  kind: 'weapon',
  level: METALS[metal].level,
  hard: true,
  from: `2 ${metal}_tube + 1 ${metal}_mechanism + 1 ${wood}_plank`,
  how: 'Bore it straight, because whoever fires it will check.',
}));

export function ammunition(metal: 'zinc' | 'copper' | 'brass'): Craft[] {
  const { level } = METALS[metal];
  return [
    {
      id: `${metal}_arrow`,
      profession: 'fletching',
      makes: 12,
      from: `2 ${metal}_nail + 1 softwood_rod + 1 down_feather`,
      how: 'Split the rod twelve ways and fletch what stays straight.',
    },
    {
      id: `${metal}_bolt`,
      profession: 'fletching',
      makes: 12,
      from: `3 ${metal}_nail + 1 softwood_rod`,
      how: 'Short, heavy, and no feathers to lose.',
    },
    {
      id: `${metal}_bullet`,
      profession: 'engineering',
      makes: 24,
      from: `1 ${metal}_ingot`,
      how: 'Cast two dozen and weigh the odd one out.',
    },
  ].map((round) => ({ ...round, kind: 'ammo', level }));
}
