/*
 * Merges the looks of the species modules into one table and finds the layers to draw for a
 * species name. A name missing from the table still yields a drawing.
 */
import { own } from '../own';
import type { Look } from './marks';
import { beasts } from './species/beasts';
import { court } from './species/court';
import { craft } from './species/craft';
import { dead } from './species/dead';
import { growths } from './species/growths';
import { machines } from './species/machines';
import { people, sephir } from './species/people';
import { godMedallion, spirits } from './species/powers';
import { fiends, riftMasses } from './species/rifts';
import { singular } from './species/singular';
import { spectres, wisps } from './species/spectres';

const looks: Readonly<Record<string, Look>> = {
  ...people,
  ...spirits,
  ...beasts,
  ...machines,
  ...craft,
  ...growths,
  ...spectres,
  ...wisps,
  ...riftMasses,
  ...fiends,
  ...dead,
  ...court,
  ...singular,
};

/** Every species that has a look of its own, the gods aside. */
export const drawnSpecies = Object.keys(looks);

/**
 * Never fails: `god_nobody` gets a medallion made from its name, while `GOD_TRAEL` gets the common
 * bust, as the prefix is case-sensitive.
 */
export function lookOf(species: string): Look {
  const found = own(looks, species);
  if (found) return found;
  return species.startsWith('god_') ? godMedallion(species) : sephir;
}
