import { type RefObject, useEffect, useState } from 'react';
import { localStore } from '../../../platform/storage';
import type { ArcadeInput } from '../input';
import { clamp } from '../maths';
import { responseCurve, STEER_SHAPE } from './steering';

export interface TiltTuning {
  /** Degrees of roll that count as straight, and that give full deflection. */
  readonly dead: number;
  readonly full: number;
  readonly expo?: number;
}

export const TILT_TUNING: TiltTuning = { dead: 6, full: 22 };

export interface TiltSteeringProps {
  readonly input: ArcadeInput;
  /** The bubble of a level: it is moved from side to side. */
  readonly levelRef?: RefObject<HTMLElement | null>;
  readonly tuning?: TiltTuning;
  readonly axisName?: string;
}

/** The angle around which the phone turns like a steering wheel, however the page is turned on it. */
export function rollOf(beta: number | null, gamma: number | null, screenAngle: number): number | null {
  if (beta === null || gamma === null) return null;
  if (screenAngle === 90) return beta;
  if (screenAngle === 180) return -gamma;
  if (screenAngle === 270 || screenAngle === -90) return -beta;
  return gamma;
}

/** The change from `zero` to `roll` by the shorter way around. */
export function rollChange(roll: number, zero: number): number {
  const delta = roll - zero;
  if (delta > 180) return delta - 360;
  return delta < -180 ? delta + 360 : delta;
}

function screenAngle(): number {
  if (screen.orientation) return screen.orientation.angle;
  // Older web views know the angle only here.
  const angle: unknown = Reflect.get(window, 'orientation');
  return typeof angle === 'number' ? angle : 0;
}

/** Steers by rolling the phone while it is shown. How the phone is held at the start is straight ahead. */
export function TiltSteering({ input, levelRef, tuning = TILT_TUNING, axisName }: TiltSteeringProps): null {
  useEffect(() => {
    const { dead, full, expo = STEER_SHAPE.expo } = tuning;
    let zero: number | null = null;
    let zeroAngle = screenAngle();
    let heldKey: string | null = null;

    function hold(key: string | null): void {
      if (key === heldKey) return;
      if (heldKey) input.keyUp(heldKey);
      if (key) input.keyDown(key);
      heldKey = key;
    }

    function steer({ beta, gamma }: DeviceOrientationEvent): void {
      const angle = screenAngle();
      const roll = rollOf(beta, gamma, angle);
      if (roll === null) return;
      // A turned phone rolls around another axis, on which the old zero means nothing.
      if (angle !== zeroAngle) [zero, zeroAngle] = [null, angle];
      zero ??= roll;
      const delta = rollChange(roll, zero);
      const y = clamp(delta / full, -1, 1);
      if (levelRef?.current) levelRef.current.style.left = `${50 + 42 * y}%`;
      if (axisName) input.setAxis(axisName, responseCurve(y, { dead: dead / full, expo }));
      hold(delta < -dead ? 'arrowleft' : delta > dead ? 'arrowright' : null);
    }

    window.addEventListener('deviceorientation', steer);
    return () => {
      window.removeEventListener('deviceorientation', steer);
      hold(null);
      if (axisName) input.setAxis(axisName, null);
    };
  }, [input, levelRef, tuning, axisName]);
  return null;
}

/** Some phones ask the player first, and only in response to a tap. */
async function motionAllowed(): Promise<boolean> {
  const ask: unknown =
    typeof DeviceOrientationEvent === 'undefined'
      ? undefined
      : Reflect.get(DeviceOrientationEvent, 'requestPermission');
  if (typeof ask !== 'function') return true;
  try {
    return (await ask.call(DeviceOrientationEvent)) === 'granted';
  } catch {
    return false;
  }
}

function useTiltToggle(storageKey: string): readonly [on: boolean, toggle: () => void] {
  const [on, setOn] = useState(() => localStore.read(storageKey) === '1');
  async function toggle(): Promise<void> {
    if (!on && !(await motionAllowed())) return;
    setOn(!on);
    localStore.write(storageKey, on ? '0' : '1');
  }
  return [on, () => void toggle()];
}

/** The remembered tilt switch of one game, for its component: whether it is on, and what flips it. */
export const tiltToggle = useTiltToggle;
