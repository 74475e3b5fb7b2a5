import type { Save } from '../types';
import { storyBarrier } from './chapters';

/** Where the Darkmoon's runner comes for the party on its arrival. */
const SEARCHED_ZONES = ['east_rathian_grasslands', 'east_rathian_desert'];

/** Where he waits for whoever has sent him away; the scene belongs to the zone. */
const MEETING_PLACE = 'old_stones';

/**
 * Whether the runner comes for the party. He can take it out of the slavers' book, which is the way back into the
 * story for a party whose standings have closed it.
 */
export function isSoughtByRunner(save: Save): boolean {
  const { flags, reputation = {}, currentZone = '' } = save;
  if (flags?.darkmoon_betrayed || flags?.rath_arc_complete) return false;
  const { darkmoon_slavers: slavers = 0, ceta_canaashen: god = 0 } = reputation;
  const isFriend = slavers >= 0 && god <= -3000;
  return SEARCHED_ZONES.includes(currentZone) && (isFriend || storyBarrier(save) !== null);
}

/** The zone where the party can meet him. */
export const runnerZone = ({ flags }: Save): string =>
  flags?.darkmoon_betrayed ? MEETING_PLACE : (SEARCHED_ZONES[0] ?? '');
