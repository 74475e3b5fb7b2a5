import { createRoot } from 'react-dom/client';
import { MusicDirector } from '../audio/director';
import { AppRoot } from './AppRoot';
import { Failure } from './Failure';
import { isBootSplashOn } from './splash/preference';

/** Starts the music and mounts the interface in this element. */
export function start(place: HTMLElement): void {
  // Paint first, then start the music.
  MusicDirector.hold();
  for (const gesture of ['pointerdown', 'keydown']) {
    window.addEventListener(gesture, MusicDirector.release, { capture: true, once: true });
  }
  if (isBootSplashOn()) MusicDirector.startTitleFromIntro();
  else MusicDirector.setScene('title');

  const root = createRoot(place, {
    // A screen that breaks outside every error boundary takes the whole page with it.
    onUncaughtError: (error) => {
      console.error(error);
      root.render(<Failure message="The game has stopped." />);
    },
  });
  root.render(<AppRoot />);
}
