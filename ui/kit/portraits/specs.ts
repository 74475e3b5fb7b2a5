import { own } from '../own';
import { mobAccent, speciesPalettes, spiritAccents } from './palettes';

/** Whom a portrait shows, and the eye colour. */
export interface PortraitSpec {
  readonly species: string;
  readonly accent: string;
}

const RACES: Readonly<Record<string, PortraitSpec>> = {
  sephir: { species: 'sephir', accent: '#6aa9e0' },
  trob: { species: 'trob', accent: '#7bd88f' },
  gob: { species: 'gob', accent: '#e0c05a' },
  dizozuv: { species: 'dizozuv_warrior', accent: '#e0a15a' },
  korribak: { species: 'korribak', accent: '#ff7a4d' },
  surok: { species: 'surok', accent: '#d8b070' },
  sylvari: { species: 'sylvari', accent: '#7ad0c0' },
  primok: { species: 'primok', accent: '#c99a4a' },
  ursi: { species: 'ursi', accent: '#8fb8d8' },
  phiffin: { species: 'phiffin', accent: '#8fd86a' },
  saun: { species: 'saun', accent: '#9fd0ff' },
  hronga: { species: 'hronga', accent: '#e0b060' },
  nythox: { species: 'nythox', accent: '#a060ff' },
  orc: { species: 'orc', accent: '#d05555' },
  grekin: { species: 'grekin', accent: '#d05555' },
  disciple_alaaga: { species: 'disciple_alaaga', accent: '#e0c060' },
  glut: { species: 'glut', accent: '#e8b44a' },
  mudgin: { species: 'mudgin', accent: '#b8cc50' },
};

const column = <K extends keyof PortraitSpec>(key: K): Readonly<Record<string, string>> =>
  Object.fromEntries(Object.entries(RACES).map(([race, spec]) => [race, spec[key]]));

export const raceSpecies = column('species');
export const raceAccents = column('accent');

const DIZOZUV_FORMS = ['warrior', 'craftsman', 'matron'];

/** The portrait of a person. Only the dizozuv come in forms. */
export function racePortrait(
  raceId: string | null | undefined,
  raceForm?: string | null,
  accent?: string | null,
): PortraitSpec | undefined {
  const race = own(RACES, raceId);
  if (!race) return undefined;
  const inForm = raceId === 'dizozuv' && raceForm && DIZOZUV_FORMS.includes(raceForm);
  return { species: inForm ? `dizozuv_${raceForm}` : race.species, accent: accent || race.accent };
}

/** The portrait of a creature. The gods have no skin and show none. */
export function mobPortrait(silhouette: string | null | undefined): PortraitSpec | undefined {
  if (!silhouette || !(own(speciesPalettes, silhouette) ?? own(spiritAccents, silhouette))) return undefined;
  return { species: silhouette, accent: mobAccent(silhouette) };
}
