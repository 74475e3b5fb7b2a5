import { join } from 'node:path';
import {
  type Browser,
  type BrowserContext,
  type BrowserContextOptions,
  chromium,
  type Page,
} from 'playwright-core';
import { expect, inject, test } from 'vitest';
import { AT_THE_PACE_OF_A_HAND } from './pace';

const ACTION_TIMEOUT_MS = 90_000;

const TOUCH = { hasTouch: true, isMobile: true };
const SCREENS = {
  phone: { viewport: { width: 390, height: 844 }, ...TOUCH },
  small: { viewport: { width: 360, height: 640 }, ...TOUCH },
  landscape: { viewport: { width: 844, height: 390 }, ...TOUCH },
  tablet: { viewport: { width: 820, height: 1180 }, ...TOUCH },
  desktop: { viewport: { width: 1280, height: 800 } },
} satisfies Record<string, BrowserContextOptions>;

export type Screen = keyof typeof SCREENS;
export const screens: readonly Screen[] = ['phone', 'desktop'];

interface Journey {
  browser: Browser;
  /** What the pages reported as errors. Whatever is left in here at the end fails the journey. */
  errors: string[];
  newPage(screen: Screen): Promise<Page>;
  /** Opens the built game without its splash; `prepare` gets the page while it is still empty. */
  openGame(screen: Screen, prepare?: (page: Page) => Promise<unknown>): Promise<Page>;
  /**
   * Calls an exported function of one of the project's modules in a page of its own. The function may render
   * into the page's body; what it returns comes back as plain data.
   */
  runModule(path: string, name: string, screen?: Screen): Promise<{ page: Page; result: unknown }>;
  /** Saves a screenshot of the page under this name. */
  screenshot(page: Page, name: string): Promise<void>;
}

/** A test that plays in a browser. */
export const journey = test.extend<Journey>({
  browser: [
    // biome-ignore lint/correctness/noEmptyPattern: the runner reads the fixtures it needs from the pattern
    async ({}, use) => {
      const browser = await chromium.launch({ executablePath: inject('browser') });
      await use(browser);
      await browser.close();
    },
    { scope: 'file' },
  ],
  // biome-ignore lint/correctness/noEmptyPattern: as above
  errors: async ({}, use) => {
    const errors: string[] = [];
    await use(errors);
    expect(errors).toEqual([]);
  },
  newPage: async ({ browser, errors }, use) => {
    const contexts: BrowserContext[] = [];
    await use(async (screen) => {
      const context = await browser.newContext(SCREENS[screen]);
      contexts.push(context);
      context.setDefaultTimeout(ACTION_TIMEOUT_MS);
      await context.addInitScript(AT_THE_PACE_OF_A_HAND);
      // For all pages of the context: some journeys close theirs and come back.
      context.on('weberror', (failure) => errors.push(failure.error().message));
      context.on('console', (line) => {
        if (line.type() === 'error') errors.push(`${line.text()} ${line.location().url}`);
      });
      return context.newPage();
    });
    await Promise.all(contexts.map((context) => context.close()));
  },
  openGame: async ({ newPage }, use) => {
    await use(async (screen, prepare) => {
      const page = await newPage(screen);
      // about:blank has no storage.
      await page
        .context()
        .addInitScript(
          "if (location.protocol !== 'about:') localStorage.setItem('kestrune.bootsplash', 'off')",
        );
      await prepare?.(page);
      await page.goto(inject('game'));
      return page;
    });
  },
  runModule: async ({ newPage }, use) => {
    await use(async (path, name, screen = 'phone') => {
      const page = await newPage(screen);
      await page.goto(`${inject('modules')}tests/browser/empty.html`);
      const result = await page.evaluate(`import('/${path}').then((module) => module['${name}']())`);
      return { page, result };
    });
  },
  // biome-ignore lint/correctness/noEmptyPattern: as above
  screenshot: async ({}, use) => {
    await use(async (page, name) => {
      await page.screenshot({ path: join(inject('screenshots'), `${name}.png`) });
    });
  },
});
