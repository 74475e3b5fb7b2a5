import { nativeBridge } from './native';

export type HapticImpact = 'light' | 'medium' | 'heavy';
export type HapticNotice = 'success' | 'warning' | 'error';

/** The device that the game runs on. Outside the native app these calls do nothing. */
export interface Device {
  readonly isNative: boolean;
  /** "android", "ios" or another system's name; "web" in a browser. */
  readonly platform: string;
  /** The installed app's version, or null when none is installed. */
  version(): Promise<string | null>;
  /** Calls the listener on every press of the hardware back button; resolves to the unsubscribe function. */
  onBackButton(listener: () => void): Promise<() => void>;
  exit(): Promise<void>;
  keepAwake(on: boolean): Promise<void>;
  impact(strength: HapticImpact): Promise<void>;
  notice(kind: HapticNotice): Promise<void>;
}

const browserDevice: Device = {
  isNative: false,
  platform: 'web',
  version: async () => null,
  onBackButton: async () => () => {},
  exit: async () => {},
  keepAwake: async () => {},
  impact: async () => {},
  notice: async () => {},
};

export function currentDevice(): Device {
  return nativeBridge()?.device ?? browserDevice;
}

const leavingListeners = new Set<() => Promise<void>>();
/** How long an exit waits for its listeners. */
const EXIT_TIMEOUT_MS = 2000;

/**
 * Calls the listener whenever the app goes to the background, where the system may kill it, when the player turns to
 * another window, and before the page closes or the app exits. It may be called twice in a row.
 */
export function onLeaving(listener: () => Promise<void>): void {
  leavingListeners.add(listener);
  globalThis.document?.addEventListener('visibilitychange', () => {
    if (document.hidden) void listener();
  });
  // A page that is reloaded is only hidden once it is too late to write.
  globalThis.window?.addEventListener('beforeunload', () => void listener());
  // Of two windows side by side neither is hidden, and once the game is opened in the other, this one cannot save.
  globalThis.window?.addEventListener('blur', () => void listener());
}

/** Calls the listener whenever the app is visible again, with the time at which it was hidden. */
export function onReturning(listener: (hiddenAt: number) => void): void {
  // A page may also be opened in the background.
  let hiddenAt = Date.now();
  globalThis.document?.addEventListener('visibilitychange', () => {
    if (document.hidden) hiddenAt = Date.now();
    else listener(hiddenAt);
  });
}

/** Exits the app after the `onLeaving` listeners, even if one of them fails or hangs. */
export async function exitApp(): Promise<void> {
  const left = Promise.allSettled([...leavingListeners].map((listener) => listener()));
  await Promise.race([left, new Promise((resolve) => setTimeout(resolve, EXIT_TIMEOUT_MS))]);
  await currentDevice().exit();
}

/** A fake phone: it records its calls, and its back button can be pressed. */
export function memoryDevice(platform = 'android') {
  const told: string[] = [];
  const backListeners = new Set<() => void>();
  const record = (what: string) => async () => {
    told.push(what);
  };
  return {
    isNative: true,
    platform,
    version: async () => '1.0.0',
    onBackButton: async (listener) => {
      backListeners.add(listener);
      return () => backListeners.delete(listener);
    },
    exit: record('exit'),
    keepAwake: (on) => record(on ? 'stay awake' : 'may sleep')(),
    impact: (strength) => record(strength)(),
    notice: (kind) => record(kind)(),
    told,
    pressBack: () => {
      for (const listener of backListeners) listener();
    },
  } satisfies Device & { told: readonly string[]; pressBack(): void };
}
