import { currentDevice, type Device, onLeaving } from '../../platform/device';
import { own } from '../own';
import type { GameAPI } from './api';
import { DeviceSaveStore } from './deviceSaveStore';
import { gameApi } from './gameApi';
import { GameHost } from './gameHost';
import { messageOf } from './saveFiles';

/** Starts the engine on the device's saves. The returned API is the UI's only way in. */
export async function installBrowserGameAPI(): Promise<GameAPI> {
  const host = new GameHost(new DeviceSaveStore(), { deviceLabel: detectDeviceLabel(currentDevice()) });
  host.initEngine();
  await host.saves.loadSavesFromDisk();
  onLeaving(() =>
    host.saveBeforeLeaving().catch((error) => console.error('[saveBeforeLeaving] failed:', messageOf(error))),
  );
  return gameApi(host);
}

/** The device label sent to the server. */
function detectDeviceLabel({ isNative, platform }: Device): string {
  if (!isNative) return 'Web browser';
  return own({ android: 'Android', ios: 'iOS' }, platform) ?? 'Mobile';
}
