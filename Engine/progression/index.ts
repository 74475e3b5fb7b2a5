export * from './fade';
export { progressionAsserts } from './selfTest';
