import { localStore } from '../../platform/storage';

/** Milliseconds between two turns of an automatic fight. */
export const AUTO_SPEED_MIN = 50;
export const AUTO_SPEED_MAX = 2000;
export const AUTO_SPEED_DEFAULT = 500;

const KEY = 'kestrune.autospeed';

export function clampAutoSpeed(value: number): number {
  if (!Number.isFinite(value)) return AUTO_SPEED_DEFAULT;
  return Math.min(AUTO_SPEED_MAX, Math.max(AUTO_SPEED_MIN, Math.round(value)));
}

export function loadAutoSpeed(): number {
  const stored = localStore.read(KEY);
  return stored === null ? AUTO_SPEED_DEFAULT : clampAutoSpeed(Number(stored));
}

/** Returns the value as it was saved. */
export function saveAutoSpeed(value: number): number {
  const clamped = clampAutoSpeed(value);
  localStore.write(KEY, String(clamped));
  return clamped;
}
