import { type PointerEvent, useRef } from 'react';
import type { ArcadeInput } from '../../../arcade/frame/input';
import { capturePointer } from '../../../arcade/frame/touch/HoldButton';

/** Fractions of the pad's radius. */
const DEAD_ZONE = 0.2;
const KNOB_TRAVEL = 0.6;
/** An axis counts from 22.5 degrees on, which makes eight equal sectors. */
const AXIS_SHARE = Math.sin(Math.PI / 8);

/** A round pad on which the thumb slides; it holds the arrow keys of eight directions. */
export function DirectionPad({ input }: { readonly input: ArcadeInput }) {
  const pointer = useRef<number | null>(null);
  const knob = useRef<HTMLDivElement>(null);

  /** The thumb's offset from the centre, in pixels. */
  function steer(x: number, y: number, radius: number): void {
    const distance = Math.hypot(x, y);
    const threshold = distance > DEAD_ZONE * radius ? AXIS_SHARE * distance : Number.POSITIVE_INFINITY;
    input.hold('arrowleft', -x > threshold);
    input.hold('arrowright', x > threshold);
    input.hold('arrowup', -y > threshold);
    input.hold('arrowdown', y > threshold);
    const reach = Math.min(1, (KNOB_TRAVEL * radius) / (distance || 1));
    if (knob.current) knob.current.style.translate = `${x * reach}px ${y * reach}px`;
  }

  function move({ pointerId, currentTarget, clientX, clientY }: PointerEvent): void {
    if (pointerId !== pointer.current) return;
    const { left, top, width } = currentTarget.getBoundingClientRect();
    const radius = width / 2;
    steer(clientX - left - radius, clientY - top - radius, radius);
  }

  function press(event: PointerEvent): void {
    if (pointer.current !== null) return;
    event.preventDefault();
    pointer.current = event.pointerId;
    capturePointer(event);
    move(event);
  }

  function release({ pointerId }: PointerEvent): void {
    if (pointerId !== pointer.current) return;
    pointer.current = null;
    steer(0, 0, 0);
  }

  return (
    <div
      className="space-pad"
      role="application"
      aria-label="Steer"
      onPointerDown={press}
      onPointerMove={move}
      onPointerUp={release}
      onPointerCancel={release}
      onContextMenu={(event) => event.preventDefault()}
    >
      <div ref={knob} className="space-pad-knob" />
    </div>
  );
}
