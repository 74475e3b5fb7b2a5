import { type PointerEvent, useEffect, useRef, useState } from 'react';
import type { ArcadeInput } from '../input';
import { capturePointer } from './HoldButton';
import { type ResponseShape, responseCurve, STEER_SHAPE, slewToward } from './steering';

/** The key that every new touch of the pad taps. */
export const TAP_KEY = 'touch';

const LONGEST_FRAME_S = 0.05;

export interface SteerPadProps {
  readonly input: ArcadeInput;
  readonly axisName?: string;
  readonly className?: string;
  readonly ariaLabel?: string;
  readonly shape?: ResponseShape;
  /** The most that the axis moves in a second. */
  readonly slew?: number;
}

/** A slider under the thumb that sets an axis from -1 to 1 and springs back when released. */
export function SteerPad(props: SteerPadProps) {
  const { input, axisName = 'steer', className = '', ariaLabel = 'Steer' } = props;
  const { shape = STEER_SHAPE, slew = 7 } = props;
  const pad = useRef<HTMLDivElement>(null);
  const knob = useRef<HTMLDivElement>(null);
  const pointer = useRef<number | null>(null);
  const thumbX = useRef(0);
  const wake = useRef<() => void>(() => {});
  const [pressed, setPressed] = useState(false);

  useEffect(() => {
    let value = 0;
    let frame = 0;
    let last: number | null = null;

    function target(): number {
      const box = pad.current?.getBoundingClientRect();
      if (pointer.current === null || !box?.width) return 0;
      return responseCurve(((thumbX.current - box.left) / box.width) * 2 - 1, shape);
    }

    function move(now: number): void {
      const dt = last === null ? 0 : Math.min(LONGEST_FRAME_S, (now - last) / 1000);
      last = now;
      value = slewToward(value, target(), slew, dt);
      if (knob.current) knob.current.style.left = `${50 + 44 * value}%`;
      pad.current?.setAttribute('aria-valuenow', value.toFixed(2));
      const busy = pointer.current !== null || value !== 0;
      input.setAxis(axisName, busy ? value : null);
      frame = busy ? requestAnimationFrame(move) : 0;
    }

    /** Turning the phone moves the pad away from the thumb. */
    function letGo(): void {
      pointer.current = null;
      value = 0;
      setPressed(false);
    }

    wake.current = () => {
      if (frame) return;
      last = null;
      frame = requestAnimationFrame(move);
    };
    if (pointer.current !== null) wake.current();
    const orientation = matchMedia('(orientation: portrait)');
    orientation.addEventListener('change', letGo);
    return () => {
      orientation.removeEventListener('change', letGo);
      cancelAnimationFrame(frame);
      input.setAxis(axisName, null);
    };
  }, [input, axisName, shape, slew]);

  function press(event: PointerEvent<HTMLDivElement>): void {
    if (pointer.current !== null) return;
    event.preventDefault();
    pointer.current = event.pointerId;
    capturePointer(event);
    thumbX.current = event.clientX;
    setPressed(true);
    input.tap(TAP_KEY);
    wake.current();
  }

  function release(event: PointerEvent): void {
    if (event.pointerId !== pointer.current) return;
    pointer.current = null;
    setPressed(false);
    wake.current();
  }

  return (
    <div
      ref={pad}
      role="slider"
      tabIndex={-1}
      className={`arc-steerpad${pressed ? ' is-pressed' : ''} ${className}`.trimEnd()}
      aria-label={ariaLabel}
      aria-valuemin={-1}
      aria-valuemax={1}
      aria-valuenow={0}
      onPointerDown={press}
      onPointerMove={(event) => {
        if (event.pointerId === pointer.current) thumbX.current = event.clientX;
      }}
      onPointerUp={release}
      onPointerCancel={release}
      onContextMenu={(event) => event.preventDefault()}
    >
      <div className="arc-steerpad-track">
        <div ref={knob} className="arc-steerpad-knob" />
      </div>
    </div>
  );
}
