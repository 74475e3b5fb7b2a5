/*
 * Describes dungeon steps and the progress flag as schemas built from shared helpers. The step
 * types repeat the cases of `DungeonEncounterBuilder.build`, so a new type belongs in both places.
 * In a pending fork just `choices` is named as required, which fits `progressOf`: it uses the
 * choices as labels when there are none.
 */
import {
  boolean,
  closed,
  id,
  integerFrom,
  numberFrom,
  oneWordOf,
  open,
  orNull,
  type Schema,
  string,
  strings,
} from '../datalayer/schema';

/**
 * Sets no minimum length, so an empty list passes.
 */
const listOf = (items: Schema): Schema => ({ type: 'array', items });

/** Schemas of dungeon records, for authors and tests. The game does not validate against them. */
export const DUNGEON_SCHEMA_PATCHES = {
  zone_patch: open({ isDungeon: boolean }),

  dungeonQueueEntry: open(
    {
      type: oneWordOf(['combat', 'boss', 'text', 'trap', 'terminal', 'climb_obstacle', 'swim_obstacle']),
      enemyIds: listOf(open({ enemyId: id, count: integerFrom(1), level: integerFrom(1) }, ['enemyId'])),
      introDialogue: strings,
      midDialogue: open({ triggerHpPct: numberFrom(0, 1), lines: strings, fired: boolean }),
      outroDialogue: strings,
      guaranteedLoot: listOf(open({ itemId: id, qty: integerFrom(1) }, ['itemId', 'qty'])),
      questFlags: strings,
      lines: strings,
      speaker: string,
      trapId: id,
      nodeId: id,
      blocking: boolean,
      nextEncounters: strings,
      forkLabels: strings,
    },
    ['type'],
  ),

  dungeonProgress: closed(
    {
      zoneId: id,
      queueIndex: integerFrom(0),
      pendingFork: orNull(open({ choices: strings, labels: strings }, ['choices'])),
    },
    ['zoneId', 'queueIndex'],
  ),
} as const satisfies Record<string, Schema>;
