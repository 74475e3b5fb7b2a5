import { localStore } from '../../../platform/storage';

const CURSOR_SIZE_KEY = 'kestrune.cursorsize';
const TEXT_SELECT_KEY = 'kestrune.textselect';

export const CURSOR_SIZE_MIN = 14;
export const CURSOR_SIZE_MAX = 34;
export const CURSOR_SIZE_DEFAULT = 24;

export function clampCursorSize(value: unknown): number {
  if (typeof value !== 'number' || !Number.isFinite(value)) return CURSOR_SIZE_DEFAULT;
  return Math.min(CURSOR_SIZE_MAX, Math.max(CURSOR_SIZE_MIN, Math.round(value)));
}

/** The size of the custom cursor in pixels. */
export function readCursorSize(): number {
  const stored = localStore.read(CURSOR_SIZE_KEY);
  return clampCursorSize(stored === null ? undefined : Number(stored));
}

/** Applies and saves the size; returns the value as it was saved. */
export function setCursorSize(size: number): number {
  const clamped = clampCursorSize(size);
  document.documentElement.style.setProperty('--cursor-size', `${clamped}px`);
  localStore.write(CURSOR_SIZE_KEY, String(clamped));
  return clamped;
}

/** Whether the texts of the page can be selected and copied. */
export function readTextSelect(): boolean {
  return localStore.read(TEXT_SELECT_KEY) === 'on';
}

export function setTextSelect(on: boolean): void {
  if (on) document.documentElement.dataset.textselect = 'on';
  else delete document.documentElement.dataset.textselect;
  localStore.write(TEXT_SELECT_KEY, on ? 'on' : 'off');
}

/** Runs before the first render. Writing the values back repairs a saved size that is out of range. */
export function applyUiPrefs(): void {
  setCursorSize(readCursorSize());
  setTextSelect(readTextSelect());
}
