import type { Container } from 'pixi.js';
import type { ComponentType } from 'react';
import type { GameAPI } from '../../Engine/host/api';
import type { KeyValueStore } from '../../platform/storage';
import type { ArcadeInput } from './input';

/**
 * What a game must bring, from the outside in:
 * 1. an `ArcadeModule`, the record in its `index.ts`, listed in `hub/registry.ts`. The game is loaded when
 *    it is opened: `component: lazyPart(async () => (await import('./component')).Game)`, and no other part
 *    of it is imported there;
 * 2. a component that takes `ArcadeGameProps`: `canvasGame` makes it from a factory;
 * 3. an `ArcadeGame`, the object that the factory returns: a subclass of `GameScene`.
 */

/** Width and height of the drawing area in layout pixels. */
export interface ArcadeSize {
  readonly w: number;
  readonly h: number;
}

/** The record of one game: its card, its place in the boards and its component. */
export interface ArcadeModule {
  /** Key of its scores, boards, thumbnail and music track. */
  readonly id: string;
  readonly title: string;
  /** One or two sentences on the card. */
  readonly description: string;
  /** One line above the game and on its pause card. */
  readonly controlsHint: string;
  /** Loaded when the player opens the game. */
  readonly component: ComponentType<ArcadeGameProps>;
  /** More points are better; scores are stored and posted. */
  readonly scoring: 'high';
}

export type RecordCalls = Pick<
  GameAPI,
  'getArcadeStats' | 'submitArcadeStat' | 'getSharksState' | 'saveSharksDeck'
>;

/** What outlasts a run: the player's arcade record, and small settings of the device. */
export interface GameServices {
  readonly record: RecordCalls;
  readonly storage: KeyValueStore;
}

/** What the runner gives the component of a game. A new run is a new component. */
export interface ArcadeGameProps {
  readonly paused: boolean;
  /** Takes the final score, a whole number, once per run. */
  onGameOver(score: number): void;
  /** Leaves for the list of games. */
  onExit(): void;
  /** Pauses as the Escape key does; it never resumes. */
  onRequestPause(): void;
  /** The best local score, or null while there is none. */
  readonly bestScore: number | null;
  /** Keys, taps and axes of this run. */
  readonly input: ArcadeInput;
  readonly services: GameServices;
}

/** What a game object gets for its run. */
export interface ArcadeGameContext {
  /** The root of the scene; everything the game draws is added to it and destroyed with it. */
  readonly stage: Container;
  /** The drawing area at the start; later sizes come through `resize`. */
  readonly size: ArcadeSize;
  readonly input: ArcadeInput;
  /** Ends the run. Only the first call counts, and after it there is no `update`. */
  gameOver(score: number): void;
  requestPause(): void;
  /** The colour that each frame is cleared to. Unlike a rectangle behind the scene, it costs no overdraw. */
  setBackground(color: number): void;
}

/** One run of a game. The operations are listed in the order in which they are called. */
export interface ArcadeGame {
  /** Builds the display objects and the state. */
  init(context: ArcadeGameContext): void;
  /** One frame: `dt` is in seconds and never above 0.05. The first one after `pause` is the resume. */
  update(dt: number): void;
  /** Takes the place of `update` after `pause`, until the player is back at the controls. */
  standStill?(): void;
  /**
   * Whether a press that ends this wait does nothing else, because it would spend something: a key by its name, or
   * "pointer" for one on the canvas. Every other press counts, since a leap may be due at once. A second tap on what has
   * opened the game is judged by it, too.
   */
  onlyWakes?(press: string): boolean;
  resize?(size: ArcadeSize): void;
  /** Silences every continuous sound: no frame follows until the run goes on. Turning the phone calls it too. */
  pause?(): void;
  /** Releases voices, listeners and whatever is not on the stage. */
  destroy(): void;
}
