import { applyUiPrefs } from '../ui/kit/device/preferences';
import { showFirstCard } from './splash/firstCard';
import { isBootSplashOn } from './splash/preference';

applyUiPrefs();

const place = document.getElementById('root');
if (place) {
  // Nothing else is loaded before the first paint.
  if (isBootSplashOn()) await showFirstCard(place);
  // Before the modules that take the device's services when they load.
  if ('androidBridge' in globalThis) {
    globalThis.kestruneNative = (await import('../platform/capacitor')).capacitorBridge;
  }
  const { start } = await import('./start');
  start(place);
}
