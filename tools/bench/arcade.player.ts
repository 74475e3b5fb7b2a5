// Plays any arcade game of the development page with keys and pointer, for measures, checks and pictures.
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { build, preview } from 'vite';

/** Held for a moment each, one after another. Enter starts the next run when one has ended. */
const KEYS = [
  'ArrowLeft',
  ' ',
  'ArrowRight',
  'ArrowUp',
  'x',
  ' ',
  'ArrowDown',
  'a',
  'f',
  'w',
  'c',
  ' ',
  'd',
  'q',
  'v',
  's',
  'e',
  'r',
  'Enter',
];
const HOLD_MS = 45;

/** Builds the page that shows one game alone, which the game itself does not contain, and serves it. */
export async function serveArcade(): Promise<{ address: string; close(): Promise<void> }> {
  const outDir = mkdtempSync(join(tmpdir(), 'kestrune-arcade-'));
  await build({
    logLevel: 'error',
    build: { outDir, emptyOutDir: true, rolldownOptions: { input: 'arcade.html' } },
  });
  const server = await preview({ logLevel: 'warn', build: { outDir }, preview: { port: 0 } });
  return {
    address: server.resolvedUrls?.local[0] ?? '',
    async close() {
      await server.close();
      rmSync(outDir, { recursive: true, force: true });
    },
  };
}

/** Opens one game alone and waits for its first frame. */
export async function openAlone(page: Page, address: string, gameId: string): Promise<void> {
  await page.goto(`${address}arcade.html?game=${gameId}`);
  await page.locator('.arcade-surface canvas, .arcade-surface button').first().waitFor();
}

export async function playFor(page: Page, seconds: number): Promise<void> {
  const box = await page.locator('.arcade-surface').boundingBox();
  if (!box) throw new Error('There is no game to play.');
  const end = Date.now() + seconds * 1000;
  for (let i = 0; Date.now() < end; i++) {
    const key = KEYS[i % KEYS.length] ?? ' ';
    await page.keyboard.down(key);
    if (i % 7 === 0) {
      const x = box.x + box.width * ((i * 0.37) % 1);
      const y = box.y + box.height * (0.3 + ((i * 0.11) % 0.4));
      await page.mouse.move(x, y);
      // The cards over a game that has ended are not the game.
      if (await page.evaluate(`document.elementFromPoint(${x}, ${y})?.tagName === 'CANVAS'`)) {
        await page.mouse.down();
        await page.mouse.up();
      }
    }
    await page.waitForTimeout(HOLD_MS);
    await page.keyboard.up(key);
  }
}
