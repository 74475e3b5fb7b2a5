import { writeFileSync } from 'node:fs';
import { buildings } from './battlefields/buildings';
import { layout } from './items/layout';

/**
 * Writes the buildings of the battlefields, whose numbers follow from families and cost groups.
 *
 *     node tools/run.mjs tools/generate/buildings.ts
 */
writeFileSync('Data/buildings.json', layout({ buildings }));
