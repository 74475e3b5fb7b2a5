import { writeFileSync } from 'node:fs';
import { achievements } from './achievements/table';
import { layout } from './items/layout';

/**
 * Writes all achievements from their goals and texts.
 *
 *     node tools/run.mjs tools/generate/achievements.ts
 */
writeFileSync('Data/achievements.json', layout({ achievements }));
