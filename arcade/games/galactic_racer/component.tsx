/*
 * Connects the game to the arcade frame and gives it touch controls. The pedals stand for the same
 * keys as on a keyboard, and both ways of steering are given the one axis, so `RacerControls`
 * reads touch and keyboard alike.
 */
import { canvasGame, type GameControlsProps } from '../../frame/canvasGame';
import { type ClusterButton, HoldCluster } from '../../frame/touch/HoldCluster';
import { SteerPad } from '../../frame/touch/SteerPad';
import { TiltLevel, TiltSwitch } from '../../frame/touch/TiltControls';
import { type TiltTuning, tiltToggle } from '../../frame/touch/tilt';
import { STEER_AXIS } from './controls';
import { GalacticRacerGame } from './game';

export const RACER_TILT: TiltTuning = { dead: 6, full: 22, expo: 1.35 };

/**
 * The keys must match the names that `RacerControls.read` looks up, or a pedal does nothing.
 */
const PEDALS: readonly (readonly ClusterButton[])[] = [
  [{ label: 'BOOST', key: 'space', ariaLabel: 'Boost', size: 58 }],
  [
    { label: '▼', key: 'arrowdown', ariaLabel: 'Brake / drift', size: 66 },
    { label: '▲', key: 'arrowup', ariaLabel: 'Accelerate', size: 78 },
  ],
];

export function RacerTouchPad({ input, paused }: GameControlsProps) {
  const [tilt, toggleTilt] = tiltToggle('gr.tilt');
  // Shared by the tilt level and the steering pad, so that switching between them leaves the game
  // reading the same axis.
  const steering = { input, axisName: STEER_AXIS, className: 'arcade-steer-box' };
  return (
    <>
      <HoldCluster input={input} corner="left">
        <TiltSwitch on={tilt} onToggle={toggleTilt} />
        {tilt ? <TiltLevel {...steering} paused={paused} tuning={RACER_TILT} /> : <SteerPad {...steering} />}
      </HoldCluster>
      <HoldCluster input={input} corner="right" rows={PEDALS} />
    </>
  );
}

/** In portrait the ship would sit on the end of the steering box. */
export const GalacticRacerComponent = canvasGame({
  create: ({ touch }) => new GalacticRacerGame(touch),
  controls: RacerTouchPad,
  clearOfControls: 'portrait',
});
