import { useRef } from 'react';
import type { ArcadeInput } from '../input';
import { canTilt, TiltSteering, type TiltTuning } from './tilt';

export interface TiltSwitchProps {
  readonly on: boolean;
  onToggle(): void;
  readonly ariaLabel?: string;
}

/**
 * The button of `tiltToggle`. It acts when the finger lifts: only then may a phone ask the player, and a second finger
 * on the screen gets no click.
 */
export function TiltSwitch({ on, onToggle, ariaLabel = 'Toggle tilt steering' }: TiltSwitchProps) {
  if (!canTilt) return null;
  return (
    <button
      type="button"
      tabIndex={-1}
      className="arcade-switch"
      aria-label={ariaLabel}
      aria-pressed={on}
      onPointerDown={(event) => event.preventDefault()}
      onPointerUp={onToggle}
      onContextMenu={(event) => event.preventDefault()}
    >
      TILT
    </button>
  );
}

export interface TiltLevelProps {
  readonly input: ArcadeInput;
  readonly paused: boolean;
  readonly className?: string;
  readonly tuning?: TiltTuning;
  readonly axisName?: string;
}

/** Steers by tilt and shows the roll as a bubble. After a pause, how the phone is held is straight again. */
export function TiltLevel({ paused, className = '', ...steering }: TiltLevelProps) {
  const bubble = useRef<HTMLDivElement>(null);
  return (
    <div className={`arcade-level ${className}`.trimEnd()} aria-hidden="true">
      <div ref={bubble} className="arcade-level-bubble" />
      {!paused && <TiltSteering {...steering} levelRef={bubble} />}
    </div>
  );
}
