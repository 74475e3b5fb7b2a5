import { currentDevice, type Device, onLeaving, onReturning } from '../../platform/device';
import { openFiles } from '../../platform/files';
import { SaveManager } from '../gameplayloop';
import { own } from '../own';
import type { GameAPI } from './api';
import { DeviceSaveStore } from './deviceSaveStore';
import { gameApi } from './gameApi';
import { GameHost } from './gameHost';
import { messageOf } from './saveFiles';

/**
 * Starts the engine on the device's saves. The returned API is the UI's only way in. Only the newest page
 * plays: when another one opens, this one can no longer write and `onOpenedElsewhere` is called. Rejects
 * with a `SavesUnreadableError` when the save folder cannot be read.
 */
export async function installBrowserGameAPI(onOpenedElsewhere?: () => void): Promise<GameAPI> {
  let isOpenElsewhere = false;
  const files = openFiles(() => {
    isOpenElsewhere = true;
    onOpenedElsewhere?.();
  });
  const host = new GameHost(new DeviceSaveStore(files), { deviceLabel: detectDeviceLabel(currentDevice()) });
  host.initEngine();
  await host.loadSaves();
  onLeaving(async () => {
    if (isOpenElsewhere) return;
    await host
      .saveBeforeLeaving()
      .catch((error) => console.error('[saveBeforeLeaving] failed:', messageOf(error)));
  });
  onReturning(SaveManager.skipPlaytime);
  return gameApi(host);
}

/** The device label sent to the server. */
function detectDeviceLabel({ isNative, platform }: Device): string {
  if (!isNative) return 'Web browser';
  return own({ android: 'Android', ios: 'iOS' }, platform) ?? 'Mobile';
}
