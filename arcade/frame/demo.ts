import type { ArcadeGame } from './contract';

/** The length of every frame of a demo. */
export const DEMO_FRAME = 1 / 60;

/** Runs frames at once, without drawing them, for `seconds` or until `until` holds. */
type FastForward = (seconds: number, until?: () => boolean) => void;

export interface DemoRun {
  /** The scripted player plays. */
  readonly play: FastForward;
  /** Nobody plays; keys that are down stay down. */
  readonly wait: FastForward;
}

/** What of the screen a thumbnail shows, as parts of its width and height. The aspect is always 16:10. */
export type Crop = readonly [left: number, top: number, width: number];

export interface DemoScript<Game> {
  /** One frame of the scripted player, before the game's own. It gets through menus by itself. */
  play(game: Game): void;
  /** Each brings a fresh run to a moment worth a screenshot, by any means. */
  readonly moments: Readonly<
    Record<'heaviest' | 'thumbnail' | (string & {}), (game: Game, run: DemoRun) => void>
  >;
  /** Runs before every frame that the benchmark measures, to keep the heaviest scene heavy. */
  sustain?(game: Game, frame: number): void;
  readonly crop?: Crop;
}

/** How a game shows itself to the screenshot tool, the benchmark and the common journey. */
export interface Demo {
  readonly moments: readonly string[];
  readonly crop: Crop;
  /**
   * For a game of page elements, which has no frames to measure: the name of the button whose tap the
   * benchmark times in the moment "heaviest".
   */
  readonly timedTap?: string;
  show(moment: string): void | Promise<void>;
  play(): void;
  sustain(frame: number): void;
}

/** The demo of a canvas game, for whichever run of that class is on the page. */
export function defineDemo<Game extends ArcadeGame>(
  gameClass: abstract new (...args: never[]) => Game,
  script: DemoScript<Game>,
): Demo {
  function running(): Game {
    const game = globalThis.__arcadeGame;
    if (!(game instanceof gameClass)) throw new Error('The game is not running.');
    return game;
  }

  const fastForward =
    (beforeFrame?: (game: Game) => void): FastForward =>
    (seconds, until) => {
      const game = running();
      for (let t = 0; t < seconds && !until?.(); t += DEMO_FRAME) {
        beforeFrame?.(game);
        game.update(DEMO_FRAME);
      }
    };

  return {
    moments: Object.keys(script.moments),
    crop: script.crop ?? [0, 0, 1],
    show: (moment) =>
      script.moments[moment]?.(running(), { play: fastForward(script.play), wait: fastForward() }),
    play: () => script.play(running()),
    sustain: (frame) => script.sustain?.(running(), frame),
  };
}
