import { type PointerEvent, type ReactNode, useEffect, useRef, useState } from 'react';
import { type HapticKind, triggerHaptic } from '../../../ui/kit/device';
import type { ArcadeInput } from '../input';

export interface HoldButtonProps {
  readonly input: ArcadeInput;
  readonly keyName: string;
  readonly className?: string;
  readonly label: ReactNode;
  readonly ariaLabel: string;
  /** The haptic of each press. */
  readonly buzz?: HapticKind;
}

/** A button of the page that holds a key while one finger presses it. */
export function HoldButton({ input, keyName, className = '', label, ariaLabel, buzz }: HoldButtonProps) {
  const pointer = useRef<number | null>(null);
  const [pressed, setPressed] = useState(false);

  useEffect(
    () => () => {
      if (pointer.current === null) return;
      pointer.current = null;
      input.keyUp(keyName);
      setPressed(false);
    },
    [input, keyName],
  );

  function press(event: PointerEvent<HTMLButtonElement>): void {
    if (pointer.current !== null) return;
    event.preventDefault();
    pointer.current = event.pointerId;
    capturePointer(event);
    input.keyDown(keyName);
    setPressed(true);
    if (buzz) triggerHaptic(buzz);
  }

  function release(event: PointerEvent): void {
    if (event.pointerId !== pointer.current) return;
    pointer.current = null;
    input.keyUp(keyName);
    setPressed(false);
  }

  return (
    <button
      type="button"
      tabIndex={-1}
      className={pressed ? `${className} is-pressed` : className}
      aria-label={ariaLabel}
      onPointerDown={press}
      onPointerUp={release}
      onPointerCancel={release}
      onContextMenu={(event) => event.preventDefault()}
    >
      {label}
    </button>
  );
}

/** Keeps a finger with the control on which it came down. A pointer that is already gone can't be kept. */
export function capturePointer({ currentTarget, pointerId }: PointerEvent): void {
  try {
    currentTarget.setPointerCapture(pointerId);
  } catch {}
}
