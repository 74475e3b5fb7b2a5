/*
 * Two linked zones that serve as a model for authors and as data for the dungeon self-test. The
 * last fight of the first zone forks: one branch names the second zone by its id, the other is
 * `continue`. The self-test relies on the number and order of the steps.
 */
import type { ZoneTemplate } from '../types';

/** Demonstrates every field of a dungeon step. The game never visits these zones. */
export const EXAMPLE_DUNGEON_ZONE: ZoneTemplate = {
  id: 'example_dungeon',
  name: 'The Example Drain',
  isDungeon: true,
  forcedOnly: true,
  forcedEncounterQueue: [
    { type: 'text', speaker: 'A painted sign', lines: ['Two ways down.', 'One way back.'] },
    { type: 'combat', enemyIds: [{ enemyId: 'colonial_sewer_rat', count: 2 }] },
    {
      type: 'combat',
      enemyIds: [{ enemyId: 'tunnel_roach' }],
      nextEncounters: ['example_wing_a', 'continue'],
      forkLabels: ['Left', 'Right'],
    },
  ],
};

/**
 * Listing the roach twice gives one kind two levels: two copies at level 3 and one at level 5,
 * three enemies in all.
 */
export const EXAMPLE_WING_A: ZoneTemplate = {
  id: 'example_wing_a',
  name: 'The Left Pipe',
  isDungeon: true,
  forcedOnly: true,
  forcedEncounterQueue: [
    {
      type: 'combat',
      enemyIds: [
        { enemyId: 'tunnel_roach', count: 2, level: 3 },
        { enemyId: 'tunnel_roach', level: 5 },
      ],
    },
    {
      type: 'boss',
      enemyIds: [{ enemyId: 'sewer_mutant' }],
      introDialogue: ['Something large turns over in the water.'],
      midDialogue: { triggerHpPct: 0.5, lines: ['It looks at the exit.'], fired: false },
      outroDialogue: ['The water is still.'],
      guaranteedLoot: [{ itemId: 'copper_ore', qty: 1 }],
      questFlags: ['example_wing_cleared'],
    },
  ],
};
