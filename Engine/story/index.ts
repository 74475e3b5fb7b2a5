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
export { type SceneKind, sceneKind } from './sceneKind';
export { onStoryBossDefeated, onStoryBossFled, onStoryCombatVictory, onStoryWipe } from './scripts';
