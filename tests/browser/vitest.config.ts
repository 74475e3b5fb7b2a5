import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    include: ['tests/browser/*.journey.ts'],
    globalSetup: 'tests/browser/site.ts',
    // Every file has a browser of its own, and each of them draws with several threads.
    maxWorkers: 4,
    testTimeout: 60_000,
    hookTimeout: 60_000,
  },
});
