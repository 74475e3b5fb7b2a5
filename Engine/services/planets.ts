import table from '../../Data/planets.json';
import type { Planet, ZoneTemplate } from '../types';

const LOWEST_FARE = 100;
const FARE_PER_LEVEL = 10;

/** The table also has comment entries. */
export const PLANETS: readonly Planet[] = Object.values(table.planets).flatMap((planet) =>
  typeof planet === 'object' && planet.id ? [planet] : [],
);

export const planetOf = (regionId: string | undefined): Planet | undefined =>
  PLANETS.find(({ id }) => id === regionId);

/** The price of travelling from another planet to this zone. */
export function fareTo({ regionId, minPartyLevel = 1 }: ZoneTemplate): number {
  return Math.max(LOWEST_FARE, FARE_PER_LEVEL * (planetOf(regionId)?.minPartyLevel ?? minPartyLevel));
}
