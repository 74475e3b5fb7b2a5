import { applyUiPrefs } from '../ui/kit/device/preferences';
import { showFirstCard } from './splash/firstCard';
import { isBootSplashOn } from './splash/preference';

applyUiPrefs();

const place = document.getElementById('root');
if (place) {
  // Nothing else is loaded before the first paint.
  if (isBootSplashOn()) await showFirstCard(place);
  try {
    // Before the modules that take the device's services when they load.
    if ('androidBridge' in globalThis) {
      globalThis.kestruneNative = (await import('../platform/capacitor')).capacitorBridge;
    }
    const { start } = await import('./start');
    start(place);
  } catch (error) {
    console.error('[start]', error);
    // The message is in index.html, which also shows it when this module does not load.
    dispatchEvent(new Event('startfailed'));
  }
}
