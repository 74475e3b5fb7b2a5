/*
 * Turns one step of a dungeon's queue into the encounter that is played. `build` starts from a
 * common base and adds the fields that the step's type calls for, filling in defaults where the
 * step is silent; fights get their enemies from `buildEnemyList`. A missing step or an unknown
 * type comes back as a failure with `ok: false` instead of an exception.
 */
import type { Loader } from '../datalayer';
import type { DungeonStep, Encounter, EncounterFailure, EnemyRecord } from '../types';

/**
 * Maps a step type to the folder of its records: a `climb_obstacle` with the node `ledge` loads
 * `templates/climbs/ledge`. The keys must match the event cases in `build`.
 */
const EVENT_FOLDERS = { terminal: 'terminals', climb_obstacle: 'climbs', swim_obstacle: 'swims' } as const;

/** Builds the encounter for a dungeon step. A trap or event is included even if its record is missing. */
export const DungeonEncounterBuilder = {
  build(
    step: DungeonStep | null | undefined,
    zoneId: string,
    loader: typeof Loader,
  ): Encounter | EncounterFailure {
    if (!step) return { ok: false, errors: ['No queue entry'] };
    const encounter: Encounter = {
      ok: true,
      zoneId,
      encounterType: step.type,
      enemies: [],
      gatheringNodes: [],
    };
    switch (step.type) {
      case 'combat':
      case 'boss':
        return {
          ...encounter,
          enemies: DungeonEncounterBuilder.buildEnemyList(step.enemyIds ?? [], loader),
          companionRecruit: null,
          introDialogue: step.introDialogue ?? [],
          midDialogue: step.midDialogue ?? null,
          outroDialogue: step.outroDialogue ?? [],
          guaranteedLoot: step.guaranteedLoot ?? [],
          questFlags: step.questFlags ?? [],
          isBoss: step.type === 'boss',
        };
      case 'text':
        return { ...encounter, lines: step.lines ?? [], speaker: step.speaker ?? null };
      case 'trap':
        return { ...encounter, trap: loader.load(`templates/traps/${step.trapId}`, 'trap').data };
      case 'terminal':
      case 'climb_obstacle':
      case 'swim_obstacle': {
        const key = `templates/${EVENT_FOLDERS[step.type]}/${step.nodeId}`;
        return {
          ...encounter,
          node: loader.load(key, 'eventNode').data,
          blocking: step.blocking ?? false,
        };
      }
      default:
        return { ok: false, errors: [`Unknown dungeon encounter type: "${step.type}"`] };
    }
  },

  buildEnemyList(entries: NonNullable<DungeonStep['enemyIds']>, loader: typeof Loader): EnemyRecord[] {
    // One time serves the whole list, so within it ids differ by kind and number alone.
    const now = Date.now();
    const enemies: EnemyRecord[] = [];
    for (const { enemyId, count = 1, level } of entries) {
      const enemy = loader.load(`templates/enemies/${enemyId}`, 'enemy').data;
      if (!enemy) {
        console.warn(`DungeonEncounterBuilder: unknown enemy "${enemyId}"`);
        // An unknown enemy is left out and the fight goes on with the others; if none is known,
        // the list is empty.
        continue;
      }
      // Numbering continues when a kind is listed twice, so no two enemies share an id.
      const listed = enemies.filter(({ id }) => id === enemyId).length;
      // Two roaches and then one more give the numbers 0 and 1, then 2. The count compares the
      // record's own `id` with `enemyId`, so the two must agree.
      for (let copy = listed; copy < listed + count; copy++) {
        const instanceId = `${enemyId}_${copy}_${now}`;
        // A level in the step overrides the one in the record; without it the record's own level
        // stays.
        enemies.push({ ...enemy, ...(level !== undefined && { level }), instanceId });
      }
    }
    return enemies;
  },
};
