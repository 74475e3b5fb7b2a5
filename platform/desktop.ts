export type WindowMode = 'windowed' | 'borderless' | 'fullscreen';

export interface DesktopUpdateEvent {
  /** "progress" or "downloaded"; any other says that the download failed. */
  readonly type: string;
  /** From 0 to 100, with "progress". */
  readonly percent?: number;
}

/** What a desktop app exposes as `desktopWindow`. None is part of this project. */
export interface DesktopWindow {
  getVersion(): Promise<string>;
  getMode(): Promise<WindowMode>;
  setMode(mode: WindowMode, inRun: boolean): Promise<void>;
  quit(): Promise<void>;
  memoryKB?(): Promise<number>;
  /** The next page load is to resume the running game. */
  armResume?(): Promise<void>;
  /** Whether a resume was armed before this page load; reading clears it. */
  consumeResume(): Promise<boolean>;
  updateCheck(): Promise<{ readonly status: string; readonly version: string }>;
  updateDownload(): Promise<void>;
  updateInstall(): Promise<void>;
  /** Returns the unsubscribe function. */
  onUpdateEvent?(listener: (event: DesktopUpdateEvent) => void): () => void;
}

declare global {
  var desktopWindow: DesktopWindow | undefined;
}

/**
 * A fake desktop window that offers this version. It records its calls, and the test drives its downloads.
 */
export function memoryDesktop(offered = '') {
  const told: string[] = [];
  const listeners = new Set<(event: DesktopUpdateEvent) => void>();
  const tell = (what: string) => async () => {
    told.push(what);
  };
  return {
    getVersion: async () => '1.0.0',
    getMode: async () => 'windowed',
    setMode: (mode, inRun) => tell(`${mode}${inRun ? ' in a run' : ''}`)(),
    quit: tell('quit'),
    consumeResume: async () => false,
    updateCheck: async () => ({ status: offered ? 'available' : 'current', version: offered }),
    updateDownload: tell('download'),
    updateInstall: tell('install'),
    onUpdateEvent: (listener) => {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
    told,
    report: (event: DesktopUpdateEvent) => {
      for (const listener of listeners) listener(event);
    },
  } satisfies DesktopWindow & { told: readonly string[]; report(event: DesktopUpdateEvent): void };
}
