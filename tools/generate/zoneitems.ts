import { writeFileSync } from 'node:fs';
import { layout } from './items/layout';
import { zones } from './zoneitems/lists';

/**
 * Writes what can be collected in each zone. Run it when encounters, nodes or the drops of creatures change.
 *
 *     node tools/run.mjs tools/generate/zoneitems.ts
 */
writeFileSync('Data/zoneitems.json', layout({ zones }, 2));
