/** Progress past a cap: endless levels on one curve, shared by characters, skills and standings. */

export * from './curve';
export { paragonAsserts } from './selfTest';
