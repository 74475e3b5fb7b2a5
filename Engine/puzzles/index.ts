/** The sequence puzzles that terminals lock themselves with. */
export { runPuzzleTests } from './selfTest';
export * from './sequences';
