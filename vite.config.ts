import { defineConfig } from 'vitest/config';

export default defineConfig({
  base: './',
  json: { stringify: true },
  build: { target: 'es2022' },
  test: { include: ['**/*.test.{ts,tsx}'], exclude: ['node_modules/**', 'dist/**', 'tests/browser/**'] },
});
