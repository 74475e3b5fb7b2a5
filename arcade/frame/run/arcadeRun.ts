import { Application } from 'pixi.js';
import { isSecondTap } from '../../../ui/kit/device';
import type { ArcadeGame } from '../contract';
import type { ArcadeInput } from '../input';
import { forgetGlyphSheets } from '../text/glyphs';
import { cancelPointer, dropFingers } from '../touch/fingers';
import { initRenderer } from './renderer';

declare global {
  /** The running game and its renderer, for the console and for demos. */
  var __arcadeGame: ArcadeGame | undefined;
  var __arcadeApp: Application | undefined;
}

export interface RunHost {
  /** The canvas fills it and follows its size. */
  readonly element: HTMLElement;
  createGame(): ArcadeGame;
  readonly input: ArcadeInput;
  /** Draws without smoothed edges and at no more than twice the resolution, for phones. */
  readonly lowDetail: boolean;
  isPaused(): boolean;
  onGameOver(score: number): void;
  onRequestPause(): void;
  onFailure(): void;
}

/** A frame never counts for more, so that nothing jumps after a stall. */
const LONGEST_FRAME_MS = 50;
/** After a pause or a turn the game waits until the player is back at the controls, but no longer than this. */
const LONGEST_WAIT_MS = 1500;
const TAG = '[ArcadeSurface]';

/**
 * The life of a run:
 *
 *     loading ─▶ opened ─▶ playing ◀─ waking ◀─ waiting ◀─ paused
 *
 * A pause leads to "paused", a turn of the phone to "waiting", the final score or an error in a frame to "over".
 */
type Phase =
  | 'loading'
  /** The game plays, but nobody has tapped it yet. */
  | 'opened'
  | 'playing'
  /** There are no frames. */
  | 'paused'
  /** The game waits until the player is back at the controls. */
  | 'waiting'
  /** The player is back: the game plays from the next frame on, without the keys that should only wake it. */
  | 'waking'
  /** The game gets no more frames, not even after a pause. */
  | 'over'
  /** Nothing is left; a renderer that was still being made goes as soon as it is there. */
  | 'ended';

/** One game on one renderer, from the first frame until `end`. Nothing of it survives. */
export function startRun({ element, createGame, input, lowDetail, isPaused, ...host }: RunHost) {
  const app = new Application();
  const orientation = matchMedia('(orientation: portrait)');
  let game: ArcadeGame | undefined;
  let phase: Phase = 'loading';
  let waitMs = 0;
  let contextLost = false;

  const followSize = new ResizeObserver(() => {
    const { clientWidth: w, clientHeight: h } = element;
    // A tab in the background has no size; the game keeps its layout until it is shown again.
    if (w === 0 || h === 0 || (w === app.screen.width && h === app.screen.height)) return;
    app.renderer.resize(w, h);
    game?.resize?.({ w, h });
    if (!app.ticker.started) app.render();
  });

  function enter(next: Phase): void {
    // Only `end` leads out of it.
    if (phase === 'over') return;
    phase = next;
    const isWaiting = phase === 'waiting';
    element.toggleAttribute('data-waiting', isWaiting);
    // The renderer hears a press before `listenTo` does, so the one that ends the wait never reaches the game.
    app.renderer.events.features.click = !(isWaiting && game?.onlyWakes?.('pointer'));
  }

  function frame(): void {
    if (phase === 'over' || !game) return;
    if (contextLost) {
      host.onRequestPause();
      return;
    }
    if (phase === 'waiting') {
      waitMs -= app.ticker.elapsedMS;
      if (waitMs <= 0 || input.isUsed) enter('waking');
    }
    try {
      if (phase === 'waiting') {
        game.standStill?.();
      } else {
        if (phase === 'waking') wake(game);
        game.update(Math.min(app.ticker.elapsedMS, LONGEST_FRAME_MS) / 1000);
      }
    } catch (error) {
      enter('over');
      console.error(`${TAG} update failed:`, error);
      // Continuous sounds would go on until the player leaves.
      game.pause?.();
      host.onFailure();
    }
  }

  function wake(game: ArcadeGame): void {
    for (const key of [...input.held, ...input.pressed]) if (game.onlyWakes?.(key)) input.drop(key);
    enter('playing');
  }

  /** The player has let go of the controls. */
  function letGo(next: 'paused' | 'waiting'): void {
    enter(next);
    waitMs = LONGEST_WAIT_MS;
    dropFingers(app.stage);
    input.clear();
    game?.pause?.();
  }

  /** Turning the phone takes both thumbs off the controls. The game hears of it before it gets its new size. */
  function followTurn(): void {
    if (phase !== 'paused' && phase !== 'over') letGo('waiting');
  }

  /** A second tap on what has opened the run spends nothing in it. The renderer hears only what this lets through. */
  function judgeTap(press: PointerEvent): void {
    if (phase !== 'opened') return;
    if (game?.onlyWakes?.('pointer') && isSecondTap(press)) press.stopPropagation();
    else enter('playing');
  }

  function listenTo(canvas: HTMLCanvasElement): void {
    element.addEventListener('pointerdown', judgeTap, true);
    canvas.addEventListener('pointerdown', () => {
      if (phase === 'waiting') enter('waking');
    });
    canvas.addEventListener('pointercancel', ({ pointerId }) => {
      if (phase !== 'ended') cancelPointer(app.stage, pointerId);
    });
    // Without its context the canvas is blank, so the game waits in a pause until it is back.
    canvas.addEventListener('webglcontextlost', () => {
      contextLost = true;
    });
    canvas.addEventListener('webglcontextrestored', () => {
      contextLost = false;
      if (phase !== 'ended') app.render();
    });
  }

  async function start(): Promise<void> {
    await initRenderer(app, element, lowDetail);
    if (phase === 'ended') {
      destroyRenderer();
      return;
    }
    enter('opened');
    element.append(app.canvas);
    listenTo(app.canvas);
    game = createGame();
    game.init({
      stage: app.stage,
      size: { w: app.screen.width, h: app.screen.height },
      input,
      gameOver(score) {
        if (phase === 'over' || phase === 'ended') return;
        enter('over');
        host.onGameOver(score);
      },
      requestPause: host.onRequestPause,
      setBackground(color) {
        app.renderer.background.color = color;
      },
    });
    app.ticker.add(frame);
    followSize.observe(element);
    orientation.addEventListener('change', followTurn);
    // A run that begins in a pause shows its first frame all the same.
    app.render();
    setPaused(isPaused());
    globalThis.__arcadeGame = game;
    globalThis.__arcadeApp = app;
  }

  function setPaused(paused: boolean): void {
    if (!game) return;
    app.renderer.events.features.globalMove = !paused;
    if (paused) {
      app.stop();
      letGo('paused');
      return;
    }
    // Keys pressed during the pause are not meant for the game.
    input.consumePressed();
    if (phase === 'paused') enter('waiting');
    app.start();
  }

  function destroyRenderer(): void {
    followSize.disconnect();
    element.removeEventListener('pointerdown', judgeTap, true);
    orientation.removeEventListener('change', followTurn);
    app.destroy({ removeView: true }, { children: true });
    forgetGlyphSheets();
  }

  start().catch((error) => {
    console.error(`${TAG} init failed:`, error);
    if (phase !== 'ended') host.onFailure();
  });

  return {
    setPaused,
    end(): void {
      if (globalThis.__arcadeGame === game) globalThis.__arcadeGame = undefined;
      if (globalThis.__arcadeApp === app) globalThis.__arcadeApp = undefined;
      try {
        game?.destroy();
      } catch (error) {
        console.error(`${TAG} game destroy failed:`, error);
      }
      game = undefined;
      if (phase !== 'loading') destroyRenderer();
      phase = 'ended';
      input.clear();
    },
  };
}
