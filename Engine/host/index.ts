import { currentDevice, type Device } from '../../platform/device';
import { own } from '../own';
import type { GameAPI } from './api';
import { arcadeCalls } from './arcadeCalls';
import { catalogCalls } from './catalogs';
import { DeviceSaveStore } from './deviceSaveStore';
import { fieldCalls } from './fieldCalls';
import { GameHost } from './gameHost';
import { onlineCalls } from './onlineCalls';
import { playCalls } from './playCalls';
import { slotCalls } from './slotCalls';

/** Starts the engine over the device's saves. The interface reaches it through the answer alone. */
export async function installBrowserGameAPI(): Promise<GameAPI> {
  const host = new GameHost(new DeviceSaveStore(), { deviceLabel: detectDeviceLabel(currentDevice()) });
  host.initEngine();
  await host.saves.loadSavesFromDisk();
  return {
    ...playCalls(host),
    ...catalogCalls,
    ...slotCalls(host),
    ...arcadeCalls(host),
    ...onlineCalls(host),
    ...fieldCalls(host),
  };
}

/** How the device is named to the server. */
function detectDeviceLabel({ isNative, platform }: Device): string {
  if (!isNative) return 'Web browser';
  return own({ android: 'Android', ios: 'iOS' }, platform) ?? 'Mobile';
}
