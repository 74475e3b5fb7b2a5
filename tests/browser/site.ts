import { mkdirSync } from 'node:fs';
import { join } from 'node:path';
import { createServer } from 'vite';
import type { TestProject } from 'vitest/node';
import { serveGame } from '../../tools/game';
import { ensureBrowser, projectFolder } from '../../tools/setup.mjs';

declare module 'vitest' {
  interface ProvidedContext {
    /** The path of the browser executable. */
    browser: string;
    /** The URL of the built game. */
    game: string;
    /** The URL of the project's unbundled modules, for what only a browser can run. */
    modules: string;
    /** The folder that screenshots go to. */
    screenshots: string;
  }
}

/** Serves the built game and the project's modules to all journeys of one run. */
export default async function serveProject(project: TestProject) {
  const game = await serveGame();
  const modules = await createServer({
    logLevel: 'warn',
    server: { port: 0, host: 'localhost', hmr: false },
    // Listed here, or the server discovers them late and reloads the page during a journey.
    optimizeDeps: {
      include: ['react', 'react/jsx-dev-runtime', 'react-dom', 'react-dom/client', 'pixi.js', 'idb-keyval'],
    },
  });
  await modules.listen();

  const screenshots = join(projectFolder, 'test-results');
  mkdirSync(screenshots, { recursive: true });
  console.log(`Screenshots of the journeys: ${screenshots}`);

  project.provide('browser', ensureBrowser());
  project.provide('game', game.address);
  project.provide('modules', modules.resolvedUrls?.local[0] ?? '');
  project.provide('screenshots', screenshots);

  return () => Promise.all([game.close(), modules.close()]);
}
