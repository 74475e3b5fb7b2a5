export { hasActiveStory, storyBarrier, storyChapter } from './chapters';
export {
  applyEffects,
  type EffectsOutcome,
  registerShipGrant,
  type ShipGrant,
} from './effects';
export {
  advanceScene,
  enqueueScene,
  hasPendingScene,
  resolvePendingScene,
  type SceneStep,
  type SceneView,
} from './queue';
export { hasItems, inventoryQty, meetsChoiceRequirement, turnInSets } from './requirements';
export { isSoughtByRunner, runnerZone } from './runner';
export { type SceneKind, sceneKind } from './sceneKind';
export { onStoryBossDefeated, onStoryBossFled, onStoryCombatVictory, onStoryWipe } from './scripts';
