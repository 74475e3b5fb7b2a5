import { beforeEach, expect, test, vi } from 'vitest';
import { memoryDevice } from '../../../platform/device';
import { localStore } from '../../../platform/storage';
import { formatKeyLabel } from './keyLabel';
import { isPhoneLayout, isTouchUi } from './layout';
import { MEDIA } from './media';
import { afterPainting } from './painting';
import { readCursorSize, readTextSelect } from './preferences';

test.each([
  ['13.6', 14],
  ['24.4', 24],
  ['24.5', 25],
  ['99', 34],
  ['', 14],
  ['abc', 24],
])('a saved cursor size of "%s" reads %i', (stored, size) => {
  localStore.write('kestrune.cursorsize', stored);
  expect(readCursorSize()).toBe(size);
});

test('unsaved preferences have their defaults', () => {
  localStore.remove('kestrune.cursorsize');
  expect(readCursorSize()).toBe(24);
  localStore.write('kestrune.textselect', 'ON');
  expect(readTextSelect()).toBe(false);
});

test.each([
  ['ctrl+shift+k', 'Ctrl+Shift+K'],
  ['alt+arrowup', 'Alt+↑'],
  [' ', 'Space'],
  ['f12', 'F12'],
  ['f', 'F'],
  ['escape', 'Esc'],
  ['pageup', 'pageup'],
  ['', '—'],
])('the combo "%s" is labelled %s', (combo, label) => {
  expect(formatKeyLabel(combo)).toBe(label);
});

/** The interface checks once, at load time, whether it runs on a phone. */
async function onPhone(device = memoryDevice()) {
  vi.stubGlobal('kestruneNative', { device });
  return { device, ...(await import('./index')) };
}

beforeEach(() => {
  vi.unstubAllGlobals();
  vi.resetModules();
});

test.each([
  { pointer: 'fine', width: 1280, expected: [false, false] },
  { pointer: 'coarse', width: 390, expected: [true, true] },
  { pointer: 'coarse', width: 1024, expected: [true, false] },
])('a browser with a $pointer pointer at $width px', ({ pointer, width, expected }) => {
  vi.stubGlobal('matchMedia', (query: string) => ({
    matches: query === MEDIA.narrow ? width <= 720 : query === `(pointer: ${pointer})`,
  }));
  expect([isTouchUi(), isPhoneLayout()]).toEqual(expected);
});

test('a native phone has touch input and the phone layout at any size', async () => {
  await onPhone();
  expect([isTouchUi(), isPhoneLayout()]).toEqual([true, true]);
});

test('haptics use impacts and notifications, and a failure is silent', async () => {
  const { device, triggerHaptic } = await onPhone();
  triggerHaptic('medium');
  triggerHaptic('warning');
  device.impact = () => Promise.reject(new Error('no motor'));
  triggerHaptic('heavy');
  await Promise.resolve();
  expect(device.told).toEqual(['medium', 'warning']);
});

test('an unhandled press of the back button saves and exits the app', async () => {
  const { device, onBackButton } = await onPhone();
  const { onLeaving } = await import('../../../platform/device');
  let save = async () => void device.told.push('save');
  onLeaving(() => save());
  const overlays = ['map'];
  const remove = onBackButton(() => overlays.pop() !== undefined);
  await Promise.resolve();
  device.pressBack();
  device.pressBack();
  await vi.waitFor(() => expect(device.told).toEqual(['save', 'exit']));

  // A device that cannot save must not keep the player in the app.
  vi.useFakeTimers();
  save = () => new Promise(() => {});
  device.pressBack();
  await vi.advanceTimersByTimeAsync(2000);
  expect(device.told).toEqual(['save', 'exit', 'exit']);
  remove();
  device.pressBack();
  await vi.advanceTimersByTimeAsync(2000);
  expect(device.told).toHaveLength(3);
  vi.useRealTimers();
});

test('unsubscribing from the back button before registration resolves leaves no listener', async () => {
  const { device, onBackButton } = await onPhone();
  let listening = 0;
  device.onBackButton = async () => {
    listening += 1;
    return () => {
      listening -= 1;
      return true;
    };
  };
  onBackButton(() => false)();
  await new Promise((done) => setTimeout(done));
  expect(listening).toBe(0);
});

test('work deferred until after painting does not pile up in a hidden page', async () => {
  vi.stubGlobal('document', { hidden: true });
  vi.stubGlobal('requestAnimationFrame', () => 0);
  await expect(new Promise<void>((done) => afterPainting(done))).resolves.toBeUndefined();
  vi.unstubAllGlobals();
});
