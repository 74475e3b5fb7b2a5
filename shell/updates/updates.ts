import type { DesktopUpdateEvent, DesktopWindow } from '../../platform/desktop';
import { localStore, sessionStore } from '../../platform/storage';
import type { ShellState } from '../game/state';
import type { Store } from '../game/store';
import { checkForUpdate, downloadUpdate, installUpdate } from './androidUpdate';
import type { UpdateAction, UpdateUx } from './UpdateBanner';

const SKIP_KEY = 'kestrune.update.skip';
const LATER_KEY = 'kestrune.update.later';

/** What is known about the available update. */
interface UpdateOffer {
  /** Saved when the player skips this version. */
  readonly skipValue: string;
  readonly apkUrl?: string;
  readonly apkPath?: string;
}

/**
 * Offers updates on the main menu and installs them. On the desktop the window does the work; the native app
 * downloads its package itself.
 */
export function createUpdates(store: Store<ShellState>, desktop: DesktopWindow | undefined) {
  let checked = false;
  let offer: UpdateOffer | null = null;

  /** Events for an offer that the player has dismissed are ignored. */
  const change = (news: Partial<UpdateUx>): void => {
    const { updateUx } = store.get();
    if (updateUx) store.set({ updateUx: { ...updateUx, ...news } });
  };

  const propose = (version: string, found: UpdateOffer): void => {
    if (found.skipValue === localStore.read(SKIP_KEY)) return;
    offer = found;
    store.set({ updateUx: { phase: 'available', version } });
  };

  const check = async (): Promise<void> => {
    if (checked) return;
    checked = true;
    if (sessionStore.read(LATER_KEY) !== null) return;
    if (desktop) {
      const { status, version } = await desktop.updateCheck();
      if (status === 'available' && version) propose(version, { skipValue: version });
      return;
    }
    const found = await checkForUpdate();
    if (!found.available) return;
    const skipValue = String(found.versionCode);
    propose(found.versionName || skipValue, { skipValue, apkUrl: found.apkUrl });
  };

  const fetchPackage = async (): Promise<void> => {
    if (desktop) return desktop.updateDownload();
    if (!offer?.apkUrl) return;
    const apkPath = await downloadUpdate(offer.apkUrl, (done) =>
      change({ phase: 'downloading', percent: Math.round(done * 100) }),
    );
    offer = { ...offer, apkPath };
    change({ phase: 'ready' });
  };

  const install = async (): Promise<void> => {
    if (desktop) await desktop.updateInstall();
    else if (offer?.apkPath) await installUpdate(offer.apkPath);
  };

  const handleEvent = ({ type, percent }: DesktopUpdateEvent): void => {
    if (type === 'progress') change({ phase: 'downloading', percent: percent ?? 0 });
    else change({ phase: type === 'downloaded' ? 'ready' : 'error' });
  };

  return {
    /** Checks for an update once per page load. Returns an unsubscribe function. */
    followUpdates(): () => void {
      check().catch(() => {});
      return desktop?.onUpdateEvent?.(handleEvent) ?? (() => {});
    },

    onUpdateAction(action: UpdateAction): void {
      switch (action) {
        case 'download':
          change({ phase: 'downloading', percent: 0 });
          fetchPackage().catch(() => change({ phase: 'error' }));
          return;
        case 'install':
          // A refused package may be tried again.
          install().catch(() => {});
          return;
        case 'later':
          sessionStore.write(LATER_KEY, '1');
          break;
        case 'skip':
          if (offer) localStore.write(SKIP_KEY, offer.skipValue);
          break;
        case 'dismiss':
      }
      store.set({ updateUx: null });
    },
  };
}
