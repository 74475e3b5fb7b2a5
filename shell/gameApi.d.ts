import type { GameAPI } from '../Engine/host/api';

declare global {
  /** The engine as the interface sees it. A host shell that brings its own engine sets it before the page starts. */
  var gameAPI: GameAPI | undefined;
}
