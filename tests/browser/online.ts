import type { Page } from 'playwright-core';

/** The address under which a page finds the test server. */
export const ONLINE = 'http://game.server';

/** The page calls a cross-origin server; this lets the responses through. */
export async function reach(page: Page, address: string): Promise<void> {
  await page.route(`${ONLINE}/**`, async (route) => {
    const response = await route.fetch({ url: route.request().url().replace(ONLINE, address) });
    await route.fulfill({ response, headers: { 'access-control-allow-origin': '*' } });
  });
}
