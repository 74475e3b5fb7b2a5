/** Progress past a cap: endless levels on one curve, shared by characters, skills and standings. */
export { paragonAsserts } from './asserts';
export * from './curve';
