/** The colours of the icon set: dark slate metal, thin gold edges and one glow per icon. */

export const METAL_TOP = '#33384a';
export const METAL_BOTTOM = '#1a1d28';
export const TRIM_GOLD = '#c8a951';
export const TRIM_DARK = '#8a7438';
export const IVORY = '#e8e4d0';
export const GLINT = '#eaf4ff';
export const COIN_INK = '#191d2a';
/** Dark holes show the page behind the icon. */
export const HOLE = '#0e0e1a';

export const ICON_ACCENTS = {
  weapon: '#d05555',
  armor: '#4a90d9',
  consumable: '#e0a15a',
  alchemy: '#9b59b6',
  enchant: TRIM_GOLD,
  gem: '#7ad0c0',
  ship: '#9fe8ff',
  material: TRIM_DARK,
  gold: TRIM_GOLD,
  nature: '#7bd88f',
  beast: '#d8b070',
  arcade: '#c75fd6',
  cream: '#e8d9b0',
} as const;

export const COIN_COLORS = {
  platinum: '#d8eeff',
  gold: '#e0b845',
  silver: '#aebbcc',
  copper: '#c47a44',
} as const;
