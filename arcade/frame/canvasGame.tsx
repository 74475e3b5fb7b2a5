import { type ComponentType, useEffect, useRef, useState } from 'react';
import { useResizeFlag } from '../../ui/kit/device';
import { ArcadeSurface, arcadeOnTouch } from './ArcadeSurface';
import type { ArcadeGame, ArcadeGameProps } from './contract';
import type { ArcadeInput } from './input';

export interface RunFacts {
  /** The best local score at the moment of the call, or null while there is none. */
  bestScore(): number | null;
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
  /** Page controls for fingers, laid over the canvas. */
  readonly controls?: ComponentType<GameControlsProps>;
  /** When the controls show, asked again as the window changes: on every touch interface if absent. */
  controlsShown?(): boolean;
  /** The game is drawn in the room that the controls leave free, instead of under them. */
  readonly clearOfControls?: boolean;
}

const onTouch = () => arcadeOnTouch;

/** The component of a canvas game. */
export function canvasGame(game: CanvasGame): ComponentType<ArcadeGameProps> {
  return (props) => <CanvasGameView game={game} {...props} />;
}

function CanvasGameView({ game, ...props }: ArcadeGameProps & { readonly game: CanvasGame }) {
  const { input, paused, bestScore, onGameOver, onRequestPause } = props;
  const { controls: Controls, controlsShown = onTouch, clearOfControls, hidesCursor } = game;
  const best = useRef(bestScore);
  useEffect(() => {
    best.current = bestScore;
  }, [bestScore]);
  // One factory for the life of the component: the surface rebuilds the run when it changes.
  const [createGame] = useState(() => () => game.create({ bestScore: () => best.current }));
  const withControls = useResizeFlag(controlsShown) && Controls !== undefined;

  return (
    <div className={withControls && clearOfControls ? 'arcade-game arcade-game--clear' : 'arcade-game'}>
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
