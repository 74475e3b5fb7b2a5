import type { InvadersState } from '../rules/state';
import type { InvaderPalette } from './colors';
import type { InvadersPen } from './sprites';

/** What the drawing functions of a frame share. */
export interface Scene {
  readonly sim: InvadersState;
  readonly palette: InvaderPalette;
  /** Solid things, and above them the light that they give off. */
  readonly solid: InvadersPen;
  readonly light: InvadersPen;
  /** Seconds shown so far. */
  readonly t: number;
}
