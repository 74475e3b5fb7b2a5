export type WindowMode = 'windowed' | 'borderless' | 'fullscreen';

export type DesktopUpdateEvent =
  | { readonly type: 'progress'; readonly percent: number }
  | { readonly type: 'downloaded' }
  /** Any other type: the download failed. */
  | { readonly type: string };

/** What the desktop app lays on the page as `desktopWindow`. Older ones lack the optional calls. */
export interface DesktopWindow {
  getVersion(): Promise<string>;
  getMode(): Promise<WindowMode>;
  setMode(mode: WindowMode, inRun: boolean): Promise<void>;
  quit(): Promise<void>;
  memoryKB?(): Promise<number>;
  /** The next page load is to resume the running game. */
  armResume?(): Promise<void>;
  /** Whether a resume was armed before this page load; asking clears it. */
  consumeResume(): Promise<boolean>;
  updateCheck(): Promise<{ readonly status: string; readonly version: string }>;
  updateDownload(): Promise<void>;
  updateInstall(): Promise<void>;
  /** Returns what removes the listener. */
  onUpdateEvent?(listener: (event: DesktopUpdateEvent) => void): () => void;
}

declare global {
  var desktopWindow: DesktopWindow | undefined;
}
