export { progressionAsserts } from './asserts';
export * from './fade';
