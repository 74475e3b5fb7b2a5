import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    include: ['tests/browser/*.journey.ts'],
    globalSetup: 'tests/browser/site.ts',
    // Every file launches its own browser, and each browser uses several threads.
    maxWorkers: 4,
    testTimeout: 60_000,
    hookTimeout: 60_000,
  },
});
