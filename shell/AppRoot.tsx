import { type ComponentType, useEffect, useState } from 'react';
import { MusicDirector } from '../audio/director';
import { GameCursor } from './cursor/GameCursor';
import { Failure } from './Failure';
import { BootSplash } from './splash/BootSplash';
import { isBootSplashOn } from './splash/preference';

/** Creating the audio context blocks the page briefly, so let the latest render be painted first. */
const MUSIC_AFTER_MS = 100;

const FAILURES = {
  start: 'The game could not start.',
  saves: 'Your saves could not be read. Nothing has been changed.',
  elsewhere: 'The game is open elsewhere.',
} as const;

/** The interface reads the game API once, when its module runs, so the engine must be published first. */
async function loadInterface(onOpenedElsewhere: () => void): Promise<ComponentType> {
  if (!globalThis.gameAPI) {
    const { installBrowserGameAPI } = await import('../Engine/host');
    globalThis.gameAPI = await installBrowserGameAPI(onOpenedElsewhere);
  }
  const { default: AppShell } = await import('./AppShell');
  return AppShell;
}

/** Mounted for the life of the page: loads the engine, then the interface, behind the splash. */
export function AppRoot() {
  const [Interface, setInterface] = useState<ComponentType>();
  const [splashDone, setSplashDone] = useState(() => !isBootSplashOn());
  const [failure, setFailure] = useState<keyof typeof FAILURES>();

  useEffect(() => {
    let mounted = true;
    const stepBack = () => {
      MusicDirector.setScene('none');
      setFailure('elsewhere');
    };
    loadInterface(stepBack).then(
      (loaded) => {
        performance.mark('interface-ready');
        if (mounted) setInterface(() => loaded);
      },
      (error: unknown) => {
        console.error('[start]', error);
        // By name, since the engine must not be imported statically.
        const isUnreadable = error instanceof Error && error.name === 'SavesUnreadableError';
        if (mounted) setFailure(isUnreadable ? 'saves' : 'start');
      },
    );
    return () => {
      mounted = false;
    };
  }, []);

  const isShowing = Interface !== undefined || !splashDone;
  useEffect(() => {
    const timer = isShowing ? setTimeout(MusicDirector.release, MUSIC_AFTER_MS) : undefined;
    return () => clearTimeout(timer);
  }, [isShowing]);

  const leaveSplash = () => {
    MusicDirector.toLoop();
    setSplashDone(true);
  };

  return (
    <>
      {failure ? <Failure message={FAILURES[failure]} /> : Interface && <Interface />}
      {!splashDone && !failure && <BootSplash ready={Interface !== undefined} onDone={leaveSplash} />}
      <GameCursor />
    </>
  );
}
