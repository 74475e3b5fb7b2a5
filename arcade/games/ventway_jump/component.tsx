/*
 * Wraps the game in a canvas component and gives it touch controls. While tilt is switched on, a
 * level that shares the game's input is shown beside the switch; the pause button is there only
 * while the game runs.
 */
import { canvasGame, type GameControlsProps } from '../../frame/canvasGame';
import { TiltLevel, TiltSwitch } from '../../frame/touch/TiltControls';
import { type TiltTuning, tiltToggle } from '../../frame/touch/tilt';
import { VentwayJumpGame } from './game';

const VENTWAY_TILT: TiltTuning = { dead: 5, full: 20 };

export function VentwayTouchPad({ input, paused, onRequestPause }: GameControlsProps) {
  const [tilt, toggleTilt] = tiltToggle('vj.tilt');
  return (
    <div className="arcade-switch-row">
      {tilt && <TiltLevel input={input} paused={paused} tuning={VENTWAY_TILT} />}
      <TiltSwitch on={tilt} onToggle={toggleTilt} />
      {!paused && (
        <button
          type="button"
          tabIndex={-1}
          className="arcade-switch"
          aria-label="Pause the climb"
          // On the press, because a second finger gets no click while the first one steers.
          onPointerDown={(event) => {
            event.preventDefault();
            onRequestPause();
          }}
        >
          ❚❚
        </button>
      )}
    </div>
  );
}

export const VentwayJumpComponent = canvasGame({
  // `bestScore` is handed on as a function, so the game asks for the value at each check and keeps
  // no copy.
  create: ({ bestScore, touch }) => new VentwayJumpGame(bestScore, touch),
  controls: VentwayTouchPad,
});
