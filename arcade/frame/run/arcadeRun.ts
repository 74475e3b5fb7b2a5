import { Application } from 'pixi.js';
import { isSecondTap } from '../../../ui/kit/device';
import type { ArcadeGame } from '../contract';
import type { ArcadeInput } from '../input';
import { ARCADE_FONT, ARCADE_PALETTE } from '../palette';
import { forgetGlyphSheets } from '../text/glyphs';
import { cancelPointer, dropFingers } from '../touch/fingers';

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
/** One character of each font file, so that all of them are loaded. */
const FONT_SAMPLE = 'A█◆🛡';
const TAG = '[ArcadeSurface]';

/** One game on one renderer, from the first frame until `end`. Nothing of it survives. */
export function startRun({ element, createGame, input, lowDetail, isPaused, ...host }: RunHost) {
  const app = new Application();
  const orientation = matchMedia('(orientation: portrait)');
  let game: ArcadeGame | undefined;
  let ready = false;
  let running = false;
  let cancelled = false;
  let over = false;
  let contextLost = false;
  /** No press has reached the run yet, and it was not paused. */
  let untouched = true;
  let waitMs = 0;
  /** From the start of a wait until the first frame after it. */
  let waking = false;

  const followSize = new ResizeObserver(() => {
    const { clientWidth: w, clientHeight: h } = element;
    // A tab in the background has no size; the game keeps its layout until it is shown again.
    if (w === 0 || h === 0 || (w === app.screen.width && h === app.screen.height)) return;
    app.renderer.resize(w, h);
    game?.resize?.({ w, h });
    if (!running) app.render();
  });

  function frame(): void {
    if (over || !game) return;
    if (contextLost) {
      host.onRequestPause();
      return;
    }
    if (waitMs > 0) wait(input.isUsed ? 0 : waitMs - app.ticker.elapsedMS);
    try {
      if (waitMs > 0) {
        game.standStill?.();
      } else {
        if (waking) wake(game);
        game.update(Math.min(app.ticker.elapsedMS, LONGEST_FRAME_MS) / 1000);
      }
    } catch (error) {
      over = true;
      console.error(`${TAG} update failed:`, error);
      // Continuous sounds would go on until the player leaves.
      game.pause?.();
      host.onFailure();
    }
  }

  function wait(ms: number): void {
    waitMs = Math.max(0, ms);
    const isWaiting = running && waitMs > 0;
    waking ||= isWaiting;
    element.toggleAttribute('data-waiting', isWaiting);
    // The renderer hears a press before `listenTo` does, so the one that ends the wait never reaches the game.
    app.renderer.events.features.click = !(isWaiting && game?.onlyWakes?.('pointer'));
  }

  function wake(game: ArcadeGame): void {
    waking = false;
    for (const key of [...input.held, ...input.pressed]) if (game.onlyWakes?.(key)) input.drop(key);
  }

  /** The player has let go of the controls: the game waits until they are back. */
  function letGo(): void {
    untouched = false;
    wait(LONGEST_WAIT_MS);
    dropFingers(app.stage);
    input.clear();
    game?.pause?.();
  }

  /** Turning the phone takes both thumbs off the controls. The game hears of it before it gets its new size. */
  function followTurn(): void {
    if (running && !over) letGo();
  }

  /** A second tap on what has opened the run spends nothing in it. The renderer hears only what this lets through. */
  function judgeTap(press: PointerEvent): void {
    if (untouched && game?.onlyWakes?.('pointer') && isSecondTap(press)) press.stopPropagation();
    else untouched = false;
  }

  function listenTo(canvas: HTMLCanvasElement): void {
    element.addEventListener('pointerdown', judgeTap, true);
    canvas.addEventListener('pointerdown', () => {
      // A press on the game's own pause button has just stopped it.
      if (running) wait(0);
    });
    canvas.addEventListener('pointercancel', ({ pointerId }) => {
      if (!cancelled) cancelPointer(app.stage, pointerId);
    });
    // Without its context the canvas is blank, so the game waits in a pause until it is back.
    canvas.addEventListener('webglcontextlost', () => {
      contextLost = true;
    });
    canvas.addEventListener('webglcontextrestored', () => {
      contextLost = false;
      if (!cancelled) app.render();
    });
  }

  async function start(): Promise<void> {
    const pixels = globalThis.devicePixelRatio || 1;
    // A text drawn before its font has arrived would keep the fallback font.
    const [family = ''] = ARCADE_FONT.split(',');
    const fonts = [400, 700].map((weight) => document.fonts.load(`${weight} 14px "${family}"`, FONT_SAMPLE));
    await Promise.all([
      app.init({
        width: element.clientWidth || 1,
        height: element.clientHeight || 1,
        backgroundColor: ARCADE_PALETTE.bg,
        antialias: !lowDetail,
        resolution: lowDetail ? Math.min(2, pixels) : pixels,
        autoDensity: true,
        autoStart: false,
        preference: 'webgl',
      }),
      Promise.allSettled(fonts),
    ]);
    ready = true;
    if (cancelled) {
      destroyRenderer();
      return;
    }
    element.append(app.canvas);
    listenTo(app.canvas);
    game = createGame();
    game.init({
      stage: app.stage,
      size: { w: app.screen.width, h: app.screen.height },
      input,
      gameOver(score) {
        if (over) return;
        over = true;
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
    running = !paused;
    app.renderer.events.features.globalMove = running;
    if (running) {
      // Keys pressed during the pause are not meant for the game.
      input.consumePressed();
      wait(waitMs);
      app.start();
      return;
    }
    app.stop();
    letGo();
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
    if (!cancelled) host.onFailure();
  });

  return {
    setPaused,
    /** Ends the run in any state; a renderer that is still being made goes as soon as it is there. */
    end(): void {
      cancelled = true;
      if (globalThis.__arcadeGame === game) globalThis.__arcadeGame = undefined;
      if (globalThis.__arcadeApp === app) globalThis.__arcadeApp = undefined;
      try {
        game?.destroy();
      } catch (error) {
        console.error(`${TAG} game destroy failed:`, error);
      }
      game = undefined;
      if (ready) destroyRenderer();
      input.clear();
    },
  };
}
