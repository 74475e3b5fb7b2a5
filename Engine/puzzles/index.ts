/** The sequence puzzles that lock terminals. */
export { runPuzzleTests } from './selfTest';
export * from './sequences';
