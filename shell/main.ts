import { applyUiPrefs } from '../ui/kit/device/preferences';
import { showFirstCard } from './splash/firstCard';
import { isBootSplashOn } from './splash/preference';

applyUiPrefs();

const place = document.getElementById('root');
if (place) {
  // Nothing else is loaded before the first paint.
  if (isBootSplashOn()) await showFirstCard(place);
  const { start } = await import('./start');
  start(place);
}
