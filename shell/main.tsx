import { createRoot } from 'react-dom/client';
import { MusicDirector } from '../audio/director';
import { AppRoot } from './AppRoot';
import { isBootSplashOn } from './splash/BootSplash';
import { applyUiPrefs } from './standins/preferences';

applyUiPrefs();

if (isBootSplashOn()) MusicDirector.startTitleFromIntro();
else MusicDirector.setScene('title');

const root = document.getElementById('root');
if (root) createRoot(root).render(<AppRoot />);
