/*
 * Turns the ordered list of venue names into the venues themselves, once, when the module loads.
 */
import type { RacerVenue } from './circuitSpec';
import { RACER_VENUES } from './venues';

export const CUP_ORDER: readonly string[] = [
  'GRASSLANDS CIRCUIT',
  'CHAINWORKS SPEEDWAY',
  'THE GLASS WASTE',
  'THE MISTFENS',
  'THE CALVING SHALLOWS',
  'THE WESTERN VERGE',
  'UNDERSPRAWL GAUNTLET',
  'THE PETRIFIED FOREST',
  'FOUNDRY TANGLE',
  'RATH GRAND FINAL',
];

export const cupVenues: readonly RacerVenue[] = CUP_ORDER.map((name) => {
  const venue = RACER_VENUES.find((candidate) => candidate.name === name);
  // A name without a match stops the module from loading, so no entry is undefined.
  if (!venue) throw new Error(`CUP_ORDER names a venue that does not exist: ${name}`);
  return venue;
});
