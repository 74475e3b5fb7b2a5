import { writeFileSync } from 'node:fs';
import { catalogue } from './abilities/catalogue';
import { layout } from './items/layout';

/**
 * Writes all abilities and buffs from the short rows beside this file.
 *
 *     node tools/run.mjs tools/generate/abilities.ts
 */
writeFileSync('Data/abilities.json', layout(catalogue));
