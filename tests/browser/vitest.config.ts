import { availableParallelism } from 'node:os';
import { defineConfig } from 'vitest/config';

const processors = availableParallelism();

export default defineConfig({
  test: {
    include: ['tests/browser/*.journey.ts'],
    globalSetup: 'tests/browser/site.ts',
    // Every file launches its own browser, and each browser uses several threads.
    maxWorkers: Math.min(4, processors),
    // Games that are drawn at once share the processors; too many would all reach the timeout.
    maxConcurrency: Math.min(5, processors),
    // Only a hang should reach these: without a graphics card, on a busy machine, drawing takes its time.
    testTimeout: 300_000,
    hookTimeout: 300_000,
    expect: { poll: { timeout: 30_000 } },
  },
});
