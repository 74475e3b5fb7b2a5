import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    include: ['tests/browser/*.journey.ts'],
    globalSetup: 'tests/browser/site.ts',
    // Every file launches its own browser, and each browser uses several threads.
    maxWorkers: 4,
    // Only a hang should reach these: without a graphics card, on a busy machine, drawing takes its time.
    testTimeout: 300_000,
    hookTimeout: 300_000,
    expect: { poll: { timeout: 30_000 } },
  },
});
