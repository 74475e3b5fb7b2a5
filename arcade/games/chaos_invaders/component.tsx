/*
 * Puts the touch controls together and wraps them with the game in a canvas component. One tilt
 * flag picks between two layouts: held buttons for moving and firing, or a tilt level with a tap
 * area. Both layouts write to the same input object that they are handed, so the game itself need
 * not know which one is in use.
 */
import { triggerHaptic } from '../../../ui/kit/device';
import { canvasGame, type GameControlsProps } from '../../frame/canvasGame';
import { ARCADE_PALETTE, cssColor } from '../../frame/palette';
import { type ClusterButton, HoldCluster } from '../../frame/touch/HoldCluster';
import { TiltLevel, TiltSwitch } from '../../frame/touch/TiltControls';
import { type TiltTuning, tiltToggle } from '../../frame/touch/tilt';
import { ChaosInvadersGame } from './game';

const TILT_KEY = 'ci.tilt';
const TILT: TiltTuning = { dead: 5, full: 20 };

const MOVE: readonly ClusterButton[] = [
  { label: '◀', key: 'arrowleft', ariaLabel: 'Move left', buzz: 'light', size: 70 },
  { label: '▶', key: 'arrowright', ariaLabel: 'Move right', buzz: 'light', size: 70 },
];
const FIRE: ClusterButton = {
  label: 'FIRE',
  key: 'space',
  ariaLabel: 'Fire',
  buzz: 'medium',
  size: 86,
  rim: cssColor(ARCADE_PALETTE.blue),
};
/** With tilt on the buttons' room stays taken, so that the switch never resizes the field. */
const MOVE_ROOM = { width: 150, height: 70 };
/**
 * Taken from the button itself, so that the reserved width follows any change of its size.
 */
const FIRE_ROOM = { width: FIRE.size };

function TapToFire({ input }: Pick<GameControlsProps, 'input'>) {
  return (
    <button
      type="button"
      tabIndex={-1}
      className="arcade-tap-area"
      aria-label="Tap to fire"
      onPointerDown={(event) => {
        // Cancelling pointerdown suppresses the compatibility mouse events that a browser would
        // send after the touch.
        event.preventDefault();
        // Uses the same key as the fire button, because the game fires on a press of 'space'.
        input.tap('space');
        triggerHaptic('medium');
      }}
      onContextMenu={(event) => event.preventDefault()}
    />
  );
}

export function InvadersTouchControls({ input, paused }: Pick<GameControlsProps, 'input' | 'paused'>) {
  // The tap area, the rows of both clusters and their placeholders must all follow this one flag,
  // or the two layouts would mix.
  const [tilt, toggleTilt] = tiltToggle(TILT_KEY);
  return (
    <>
      {tilt && <TapToFire input={input} />}
      <HoldCluster input={input} corner="left" rows={tilt ? [] : [MOVE]}>
        <TiltSwitch on={tilt} onToggle={toggleTilt} ariaLabel="Toggle tilt controls" />
        {tilt && (
          <div className="arcade-cluster-row" style={MOVE_ROOM}>
            <TiltLevel input={input} paused={paused} tuning={TILT} />
          </div>
        )}
      </HoldCluster>
      <HoldCluster input={input} corner="right" rows={tilt ? [] : [[FIRE]]}>
        {tilt && <div style={FIRE_ROOM} />}
      </HoldCluster>
    </>
  );
}

/** Buttons over the field would cover the cannon and the bunkers, so the game keeps clear of them. */
export const ChaosInvadersComponent = canvasGame({
  create: ({ storage }) => new ChaosInvadersGame(storage),
  controls: InvadersTouchControls,
  clearOfControls: true,
});
