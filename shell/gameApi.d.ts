import type { installBrowserGameAPI } from './standins/engine';

declare global {
  /** The engine as the interface sees it. A host shell that brings its own engine sets it before the page starts. */
  var gameAPI: Awaited<ReturnType<typeof installBrowserGameAPI>> | undefined;
}
