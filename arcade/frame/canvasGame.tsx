import { type ComponentType, useEffect, useRef, useState } from 'react';
import { ArcadeSurface, arcadeOnTouch } from './ArcadeSurface';
import type { ArcadeGame, ArcadeGameProps, GameServices } from './contract';
import type { ArcadeInput } from './input';

export interface RunFacts extends GameServices {
  /** The best local score at the moment of the call, or null while there is none. */
  bestScore(): number | null;
  /** Whether this is a touch interface. It never changes. */
  readonly touch: boolean;
}

export interface GameControlsProps {
  readonly input: ArcadeInput;
  readonly paused: boolean;
  onRequestPause(): void;
}

export interface CanvasGame {
  /** Makes the game object of one run. */
  create(facts: RunFacts): ArcadeGame;
  readonly hidesCursor?: boolean;
  /** Touch controls of the page, laid over the canvas. They stay in a pause, or the game would be resized. */
  readonly controls?: ComponentType<GameControlsProps>;
  /** The game is drawn in the room that the controls leave free, instead of under them: always, or in portrait. */
  readonly clearOfControls?: boolean | 'portrait';
}

/** The component of a canvas game. */
export function canvasGame(game: CanvasGame): ComponentType<ArcadeGameProps> {
  return (props) => <CanvasGameView game={game} {...props} />;
}

function CanvasGameView({ game, ...props }: ArcadeGameProps & { readonly game: CanvasGame }) {
  const { input, paused, bestScore, services, onGameOver, onRequestPause } = props;
  const { controls: Controls, clearOfControls, hidesCursor } = game;
  const best = useRef(bestScore);
  useEffect(() => {
    best.current = bestScore;
  }, [bestScore]);
  // One factory for the life of the component: the surface rebuilds the run when it changes.
  const [createGame] = useState(
    () => () => game.create({ ...services, bestScore: () => best.current, touch: arcadeOnTouch }),
  );
  const withControls = arcadeOnTouch && Controls !== undefined;

  return (
    <div
      className={withControls && clearOfControls ? 'arcade-game arcade-game--clear' : 'arcade-game'}
      data-clear={clearOfControls}
    >
      <div className="arcade-game-canvas">
        <ArcadeSurface
          createGame={createGame}
          paused={paused}
          input={input}
          onGameOver={onGameOver}
          onRequestPause={onRequestPause}
          hidesCursor={hidesCursor}
        />
      </div>
      {withControls && <Controls input={input} paused={paused} onRequestPause={onRequestPause} />}
    </div>
  );
}
