import type { Page } from 'playwright-core';
import { onTestFinished } from 'vitest';
import { startGameServer } from '../gameServer';

/** The address under which a page finds the test server. */
export const ONLINE = 'http://game.server';

/** The test server, which outlives the journey's pages. */
export async function startServer() {
  const server = await startGameServer();
  onTestFinished(async () => void (await server.close()));
  return server;
}

/** The page calls a cross-origin server; this lets the responses through. */
export async function reach(page: Page, address: string): Promise<void> {
  await page.route(`${ONLINE}/**`, (route) =>
    route
      .fetch({ url: route.request().url().replace(ONLINE, address) })
      .then((response) => route.fulfill({ response, headers: { 'access-control-allow-origin': '*' } }))
      // A request may still be under way when the journey closes its page.
      .catch(() => route.abort().catch(() => {})),
  );
}
