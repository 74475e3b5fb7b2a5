import type { Plugin } from 'vite';
import { defineConfig } from 'vitest/config';

/** The first picture is the splash's card, not the empty page that would cost a frame before it. */
const firstPictureWaits: Plugin = {
  name: 'first-picture-waits',
  apply: 'build',
  transformIndexHtml: {
    order: 'post',
    handler: (html) => html.replace('<script type="module"', '<script type="module" blocking="render"'),
  },
};

/** What the first card needs comes in one file: on a slow phone each request counts. */
const FIRST_CARD =
  /shell\/main\.ts|splash\/(firstCard|preference|studioMarkup)|platform\/storage|device\/preferences|preload-helper/;

export default defineConfig({
  plugins: [firstPictureWaits],
  // Relative addresses: the native shells open the page from a folder, not from a server's root.
  base: './',
  // These keep their names and stand beside the page.
  publicDir: 'assets/page',
  json: { stringify: true },
  build: {
    target: 'es2022',
    rolldownOptions: { output: { codeSplitting: { groups: [{ name: 'first', test: FIRST_CARD }] } } },
  },
  preview: { port: 4180, host: 'localhost' },
  test: { include: ['**/*.test.{ts,tsx}'], exclude: ['node_modules/**', 'dist/**'], pool: 'threads' },
});
