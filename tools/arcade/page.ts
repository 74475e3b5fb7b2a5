// The page that shows one arcade game alone, for journeys, benchmarks and screenshots.
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Browser, BrowserContextOptions, Page } from 'playwright-core';
import { build, type Plugin, preview } from 'vite';
import { ARCADE_MODULES } from '../../arcade/hub/registry';
import { browse, type Site } from '../game';

const TOUCH = { hasTouch: true, isMobile: true, deviceScaleFactor: 2 };

export const GAME_SCREENS = {
  /** What the header and the log leave of a phone of 390 x 844. */
  phone: { viewport: { width: 390, height: 720 }, ...TOUCH },
  small: { viewport: { width: 360, height: 640 }, ...TOUCH },
  landscape: { viewport: { width: 844, height: 390 }, ...TOUCH },
  desktop: { viewport: { width: 1280, height: 800 } },
} satisfies Record<string, BrowserContextOptions>;

/** The game with this id, or all of them. */
export function modulesNamed(gameId: string | undefined) {
  const modules = ARCADE_MODULES.filter(({ id }) => !gameId || id === gameId);
  if (modules.length === 0) throw new Error(`No game has the id "${gameId}".`);
  return modules;
}

/** Leaves the other games out of the build, which is then quicker and survives a half-written one. */
function only(gameId: string): Plugin {
  return {
    name: 'one-game',
    enforce: 'pre',
    load(path) {
      const folder = /arcade\/games\/(\w+)\/(component\.tsx|demo\.ts)$/.exec(path)?.[1];
      return folder && !gameId.startsWith(folder) ? 'export {};' : null;
    },
  };
}

/** Builds the page, which the game itself does not contain, and serves it. */
export async function serveArcade(gameId?: string): Promise<Site> {
  const outDir = mkdtempSync(join(tmpdir(), 'kestrune-arcade-'));
  await build({
    logLevel: 'error',
    plugins: gameId ? [only(gameId)] : [],
    build: { outDir, emptyOutDir: true, minify: false, rolldownOptions: { input: 'arcade.html' } },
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

/** Serves the page and starts a browser for as long as `use` runs. */
export async function withArcade<T>(
  gameId: string | undefined,
  use: (browser: Browser, address: string) => Promise<T>,
): Promise<T> {
  // Tools measure what players get. The journeys keep React's development build, for its warnings.
  process.env.NODE_ENV = 'production';
  return browse(await serveArcade(gameId), use);
}

/** A page that prints its errors and warnings. */
export async function newGamePage(browser: Browser, screen: BrowserContextOptions): Promise<Page> {
  const page = await browser.newPage(screen);
  page.setDefaultTimeout(120_000);
  page.on('pageerror', (error) => console.error(error));
  page.on('console', (line) => {
    const isProblem = line.type() === 'error' || line.type() === 'warning';
    if (isProblem && !line.text().includes('GL Driver Message')) console.error(line.text());
  });
  return page;
}

/** Opens one game alone and waits until it runs. */
export async function openAlone(page: Page, address: string, gameId: string): Promise<void> {
  await page.goto(`${address}arcade.html?game=${gameId}`);
  await untilRunning(page);
}

export async function untilRunning(page: Page): Promise<void> {
  await page.waitForFunction(() => {
    const surface = document.querySelector('.arcade-surface');
    const isCanvasGame = Boolean(surface?.querySelector('.arcade-canvas'));
    // A boolean, since a handle to the game would keep it from being collected.
    return Boolean(isCanvasGame ? globalThis.__arcadeGame : surface?.querySelector('button'));
  });
}

export const describeDemo = (page: Page) => page.evaluate(() => demoDriver.describe());
export const showMoment = (page: Page, moment: string) =>
  page.evaluate((name) => demoDriver.show(name), moment);
export const playFrames = (page: Page, frames: number) => page.evaluate((n) => demoDriver.play(n), frames);
