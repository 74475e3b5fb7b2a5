/** Talking instead of fighting: how a group takes the party's arrival, and who can talk it round. */
export type { ParleyOutcome } from './narration';
export * from './parley';
export { reportNegotiationTests, runNegotiationTests } from './selfTest';
