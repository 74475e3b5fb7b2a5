import { readFileSync } from 'node:fs';
import { defineConfig } from 'vitest/config';
import { namedMedia } from './tools/namedMedia.ts';

const { version } = JSON.parse(readFileSync(new URL('package.json', import.meta.url), 'utf8'));

export default defineConfig({
  define: { 'import.meta.env.APP_VERSION': JSON.stringify(version) },
  // Relative addresses: the native shells open the page from a folder, not from a server's root.
  base: './',
  // These keep their names and are served beside the page.
  publicDir: 'assets/page',
  css: { postcss: { plugins: [namedMedia] } },
  json: { stringify: true },
  build: { target: 'es2022' },
  preview: { port: 4180, host: 'localhost' },
  test: {
    include: ['**/*.test.{ts,tsx}'],
    exclude: ['node_modules/**', 'dist/**', 'android/**'],
    pool: 'threads',
    // Only a hang should reach it: on a busy machine a test can take twenty times as long as alone.
    testTimeout: 120_000,
  },
});
