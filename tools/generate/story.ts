import { writeFileSync } from 'node:fs';
import { layout } from './items/layout';
import { dialogues } from './story/dialogues';

/**
 * Writes every scene of the game from the lines under `story/scenes`.
 *
 *     node tools/run.mjs tools/generate/story.ts
 */
writeFileSync('Data/dialogues.json', layout({ dialogues }));
