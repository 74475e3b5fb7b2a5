/** Talking instead of fighting: how a group reacts to the party, and who negotiates. */
export type { ParleyOutcome } from './narration';
export * from './parley';
export { reportNegotiationTests, runNegotiationTests } from './selfTest';
