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

/** The page turns when the phone is halfway around. By then it is at rest in the player's hands. */
const TURN_MS = 1000;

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
  // Beyond the vertical, as in the hands of a player who lies down, the browser gives both angles mirrored.
  if (Math.abs(beta) > 90) return rollOf(Math.sign(beta) * 180 - beta, -gamma, screenAngle);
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
    let lastAngle = screenAngle();
    let turnedAt = Number.NEGATIVE_INFINITY;
    let heldKey: string | null = null;

    function hold(key: string | null): void {
      if (key === heldKey) return;
      if (heldKey) input.keyUp(heldKey);
      if (key) input.keyDown(key);
      heldKey = key;
    }

    function steer({ beta, gamma, timeStamp }: DeviceOrientationEvent): void {
      const angle = screenAngle();
      const roll = rollOf(beta, gamma, angle);
      if (roll === null) return;
      // A turned phone rolls around another axis, on which the old zero means nothing.
      if (angle !== lastAngle) [lastAngle, turnedAt] = [angle, timeStamp];
      if (timeStamp < turnedAt + TURN_MS) zero = roll;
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

/** The sensor is there for pages that were loaded securely. */
export const canTilt = typeof DeviceOrientationEvent !== 'undefined';

/** Some phones ask the player first: after each load of the page, and only in response to a tap. */
const ask: unknown = canTilt && Reflect.get(DeviceOrientationEvent, 'requestPermission');
let allowed = canTilt && typeof ask !== 'function';

async function askForMotion(): Promise<void> {
  if (allowed || typeof ask !== 'function') return;
  try {
    allowed = (await ask.call(DeviceOrientationEvent)) === 'granted';
  } catch {
    // Asked at another moment, it may be granted.
  }
}

/**
 * Chromium has the request too, but has granted the sensors already. Looking that up shows no question on any phone; the
 * request itself would, during any tap.
 */
async function lookForMotion(): Promise<void> {
  try {
    const permissions: { query(sensor: object): Promise<{ state: string }> } = Reflect.get(
      navigator,
      'permissions',
    );
    const { state } = await permissions.query({ name: 'gyroscope' });
    allowed ||= canTilt && state === 'granted';
  } catch {
    // Not known here, so the player is asked after a tap.
  }
}

const isStoredOn = (storageKey: string) => localStore.read(storageKey) === '1';

function useTiltToggle(storageKey: string): readonly [on: boolean, toggle: () => void] {
  const [on, setOn] = useState(() => allowed && isStoredOn(storageKey));
  useEffect(() => {
    if (!allowed) void lookForMotion().then(() => setOn(allowed && isStoredOn(storageKey)));
  }, [storageKey]);
  async function toggle(): Promise<void> {
    await askForMotion();
    if (!allowed) return;
    setOn(!on);
    localStore.write(storageKey, on ? '0' : '1');
  }
  return [on, () => void toggle()];
}

/** The remembered tilt switch of one game, for its component: whether it is on, and what flips it. */
export const tiltToggle = useTiltToggle;
