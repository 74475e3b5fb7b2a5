import { CONTENT, type Content } from './content';
import { cast, dealCards, meetCompanions, takeQuests, train } from './people';
import { explore, loot, travel, wageWar } from './places';
import { Reach } from './state';
import { build, buy, craft } from './works';

export { CONTENT } from './content';

/** Every way to come by something. A new kind of source is a new rule. */
const RULES = [
  travel,
  explore,
  wageWar,
  loot,
  meetCompanions,
  takeQuests,
  train,
  cast,
  dealCards,
  buy,
  craft,
  build,
] as const;

/**
 * What one ordinary game can bring: each rule adds what the others have opened, until nothing new comes. Skills,
 * levels, materials and prices beyond any purse set limits; more play brings more of the rest.
 */
export function reachOf(content: Content = CONTENT): Reach {
  const reach = new Reach(content);
  for (let size = -1; size < reach.size; ) {
    size = reach.size;
    for (const rule of RULES) rule(reach);
  }
  return reach;
}
