import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type Browser, chromium, type Page } from 'playwright-core';
import { build, preview } from 'vite';
import { AT_THE_PACE_OF_A_HAND } from '../tests/browser/pace';
import { ensureBrowser } from './setup.mjs';

export interface Site {
  readonly address: string;
  close(): Promise<void>;
}

/** Builds the game into a temporary folder, leaving `dist` untouched, and serves it. */
export async function serveGame(): Promise<Site> {
  const outDir = mkdtempSync(join(tmpdir(), 'kestrune-build-'));
  // The tool runner has set another NODE_ENV, which would bundle React's slow development build.
  process.env.NODE_ENV = 'production';
  await build({ logLevel: 'warn', build: { outDir, emptyOutDir: true } });
  const server = await preview({ logLevel: 'warn', build: { outDir }, preview: { port: 0 } });
  return {
    address: server.resolvedUrls?.local[0] ?? '',
    close: async () => {
      await server.close();
      rmSync(outDir, { recursive: true, force: true });
    },
  };
}

/** Starts a browser for as long as `use` runs, and closes the site with it. */
export async function browse<T>(
  site: Site,
  use: (browser: Browser, address: string) => Promise<T>,
): Promise<T> {
  const browser = await chromium.launch({ executablePath: ensureBrowser() });
  try {
    return await use(browser, site.address);
  } finally {
    await browser.close();
    await site.close();
  }
}

export async function openWithoutSplash(page: Page, address: string): Promise<void> {
  await page.addInitScript("localStorage.setItem('kestrune.bootsplash', 'off')");
  await page.goto(address);
}

/** Opens the built game's main menu on a phone, for as long as `use` runs. */
export async function onPhone<T>(use: (page: Page) => Promise<T>): Promise<T> {
  return browse(await serveGame(), async (browser, address) => {
    const page = await browser.newPage({
      viewport: { width: 390, height: 844 },
      hasTouch: true,
      isMobile: true,
    });
    await page.addInitScript(AT_THE_PACE_OF_A_HAND);
    await openWithoutSplash(page, address);
    return use(page);
  });
}
