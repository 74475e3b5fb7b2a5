import { SecureStorage } from '@aparajita/capacitor-secure-storage';
import { App } from '@capacitor/app';
import { Capacitor, CapacitorHttp, registerPlugin } from '@capacitor/core';
import { Directory, Encoding, Filesystem } from '@capacitor/filesystem';
import { Haptics, ImpactStyle, NotificationType } from '@capacitor/haptics';
import { KeepAwake } from '@capacitor-community/keep-awake';
import type { NativeBridge } from './native';
import type { Updater } from './updater';

/** Our own plugins are in `native/plugins`. */
const WholeFile = registerPlugin<{ write(file: { path: string; text: string }): Promise<void> }>('WholeFile');

const IMPACTS = { light: ImpactStyle.Light, medium: ImpactStyle.Medium, heavy: ImpactStyle.Heavy };
const NOTICES = {
  success: NotificationType.Success,
  warning: NotificationType.Warning,
  error: NotificationType.Error,
};
/** The Filesystem plugin's error code for a missing file or folder. */
const DOES_NOT_EXIST = 'OS-PLUG-FILE-0008';
const DOWNLOAD_TIMEOUT_MS = 30_000;
const directory = Directory.Data;

/** A rejection handler that turns a missing file into a value and lets every other failure through. */
const whenMissing =
  <T>(instead: T) =>
  (failure: { code?: string }) => {
    if (failure.code === DOES_NOT_EXIST) return instead;
    throw failure;
  };

/** The services of the Android app. Only the app loads this module. */
export const capacitorBridge: NativeBridge = {
  files: {
    read: (path) =>
      Filesystem.readFile({ path, directory, encoding: Encoding.UTF8 }).then(
        ({ data }) => String(data),
        whenMissing(null),
      ),
    write: (path, text) => WholeFile.write({ path, text }),
    delete: (path) => Filesystem.deleteFile({ path, directory }).catch(whenMissing(undefined)),
    list: (path) =>
      Filesystem.readdir({ path, directory }).then(
        ({ files }) =>
          // A ".part" file is what a crash left of a write.
          files
            .filter(({ type, name }) => type === 'file' && !name.endsWith('.part'))
            .map(({ name }) => name),
        whenMissing([]),
      ),
  },
  credentials: {
    read: (name) => SecureStorage.getItem(name),
    write: (name, text) => SecureStorage.setItem(name, text),
    remove: (name) => SecureStorage.removeItem(name),
  },
  device: {
    isNative: true,
    platform: Capacitor.getPlatform(),
    version: async () => (await App.getInfo()).version,
    onBackButton: async (listener) => (await App.addListener('backButton', listener)).remove,
    exit: () => App.exitApp(),
    keepAwake: (on) => (on ? KeepAwake.keepAwake() : KeepAwake.allowSleep()),
    impact: (strength) => Haptics.impact({ style: IMPACTS[strength] }),
    notice: (kind) => Haptics.notification({ type: NOTICES[kind] }),
  },
  download: async (url, fileName, onProgress) => {
    const listener = await Filesystem.addListener('progress', onProgress);
    try {
      // Deprecated, but its successor demands the storage permission below Android 11.
      const { path = '' } = await Filesystem.downloadFile({
        url,
        path: fileName,
        directory: Directory.Cache,
        progress: true,
        connectTimeout: DOWNLOAD_TIMEOUT_MS,
        readTimeout: DOWNLOAD_TIMEOUT_MS,
      });
      return path;
    } finally {
      await listener.remove();
    }
  },
  getJson: async (url) => {
    const { status, data } = await CapacitorHttp.get({ url, headers: { 'Cache-Control': 'no-cache' } });
    if (status < 200 || status > 299) throw new Error(`The server responded with status ${status}.`);
    // Parsed already if the server declares it as JSON.
    return typeof data === 'string' ? JSON.parse(data) : data;
  },
  updater: registerPlugin<Updater>('Updater'),
};
