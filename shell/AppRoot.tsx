import { type ComponentType, useEffect, useState } from 'react';
import { MusicDirector } from '../audio/director';
import { GameCursor } from './cursor/GameCursor';
import { Failure } from './Failure';
import { BootSplash } from './splash/BootSplash';
import { isBootSplashOn } from './splash/preference';

/** A hidden window draws no splash, and loads the game all the same. */
const LONGEST_WAIT_MS = 1000;

/** The interface takes the game API once, when its module runs, so the engine has to be published before. */
async function loadInterface(): Promise<ComponentType> {
  if (!globalThis.gameAPI) {
    const { installBrowserGameAPI } = await import('../Engine/host');
    globalThis.gameAPI = await installBrowserGameAPI();
  }
  const { default: AppShell } = await import('./AppShell');
  return AppShell;
}

/** Lives as long as the page: brings up the engine, then the interface, under the splash. */
export function AppRoot() {
  const [Interface, setInterface] = useState<ComponentType>();
  const [splashDone, setSplashDone] = useState(() => !isBootSplashOn());
  const [failed, setFailed] = useState(false);
  // The engine keeps the page busy for a while: the splash is under way before.
  const [mayLoad, setMayLoad] = useState(splashDone);

  useEffect(() => {
    const timer = setTimeout(() => setMayLoad(true), LONGEST_WAIT_MS);
    return () => clearTimeout(timer);
  }, []);

  useEffect(() => {
    if (!mayLoad) return;
    let mounted = true;
    loadInterface().then(
      (loaded) => {
        performance.mark('interface-ready');
        if (mounted) setInterface(() => loaded);
      },
      (error: unknown) => {
        console.error('[start]', error);
        if (mounted) setFailed(true);
      },
    );
    return () => {
      mounted = false;
    };
  }, [mayLoad]);

  const hasPicture = Interface !== undefined || (mayLoad && !splashDone);
  useEffect(() => {
    // The menu is painted by then; a splash has been for longer.
    const timer = hasPicture ? setTimeout(MusicDirector.release, 100) : undefined;
    return () => clearTimeout(timer);
  }, [hasPicture]);

  const leaveSplash = () => {
    MusicDirector.toLoop();
    setSplashDone(true);
  };

  return (
    <>
      {Interface && <Interface />}
      {failed && <Failure message="The game could not start." />}
      {!splashDone && !failed && (
        <BootSplash ready={Interface !== undefined} onShown={() => setMayLoad(true)} onDone={leaveSplash} />
      )}
      <GameCursor />
    </>
  );
}
