/*
 * Connects dungeons to the general encounter and reward code by replacing one method on each of
 * two shared objects with a wrapper. The generator's wrapper answers for dungeon zones itself and
 * passes other zones on; the reward wrapper runs the previous method first and adds to its result.
 * Only calls made through these objects after the installation reach the wrappers.
 */
import { type Loader, Modifiers } from '../datalayer';
import { EncounterGenerator } from '../encounters';
import { type EndedFight, RewardEngine } from '../services/rewards';
import { Sockets } from '../sockets';
import type { Encounter, EncounterFailure, Save } from '../types';
import { DungeonEncounterBuilder } from './encounterBuilder';
import { DungeonManager, progressOf } from './run';

/**
 * Without this flag a second installation would wrap the wrapper.
 */
let generatesSteps = false;
let paysSteps = false;

/** Wraps the encounter generator so that exploring a dungeon plays its steps in order. */
export function patchEncounterGenerator(): void {
  if (generatesSteps) return;
  generatesSteps = true;
  // The previous method has to be taken before the assignment, or the wrapper would call itself
  // without end.
  const generate = EncounterGenerator.generate;
  EncounterGenerator.generate = (zoneId, save, loader, depth) => {
    const zone = loader.load(`templates/zones/${zoneId}`, 'zone').data;
    return zone?.isDungeon ? nextStep(zoneId, save, loader) : generate(zoneId, save, loader, depth);
  };
}

function nextStep(zoneId: string, save: Save, loader: typeof Loader): Encounter | EncounterFailure {
  const run = progressOf(save);
  // A run in another dungeon counts as no run here, as its index belongs to a different queue.
  if (run?.zoneId !== zoneId) {
    console.warn(
      `patchEncounterGenerator: no dungeonProgress for "${zoneId}". Call DungeonManager.enter() on travel.`,
    );
    const error = `dungeonProgress missing for zone "${zoneId}" — call DungeonManager.enter() on travel`;
    return { ok: false, errors: [error] };
  }
  const empty = { ok: true, zoneId, enemies: [], gatheringNodes: [] } as const;
  // The fork comes before the step: while a choice is pending the index still points at the step
  // just played, which would otherwise be played again.
  if (run.pendingFork) return { ...empty, encounterType: 'fork', fork: run.pendingFork };
  const step = DungeonManager.getCurrentEncounter(save, loader);
  if (step) return DungeonEncounterBuilder.build(step, zoneId, loader);
  return { ...empty, encounterType: 'dungeon_complete' };
}

/** Wraps the reward engine to add a won step's rewards. Installed twice, it would pay twice. */
export function patchRewardEngine(): void {
  if (paysSteps) return;
  paysSteps = true;
  const apply = RewardEngine.apply;
  RewardEngine.apply = (result: EndedFight, encounter: Encounter, save: Save) => {
    const reward = apply(result, encounter, save);
    // Any other outcome keeps the ordinary reward and grants nothing from the step.
    if (result.outcome !== 'victory') return reward;
    const { guaranteedLoot = [], questFlags = [] } = encounter;
    // Each grant returns the save for the next one, so the result has to be carried along.
    let now = reward.save;
    for (const { itemId, qty } of guaranteedLoot) now = Sockets.grantItem(now, itemId, qty);
    for (const flag of questFlags) now = Modifiers.setFlag(now, flag);
    const promised = guaranteedLoot.map((item) => ({ ...item, source: 'guaranteed' as const }));
    return { save: now, summary: { ...reward.summary, loot: [...reward.summary.loot, ...promised] } };
  };
}
