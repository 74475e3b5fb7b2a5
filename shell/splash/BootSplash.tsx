import { useEffect, useRef } from 'react';
import { localStore } from '../../platform/storage';
import { TitleScene } from '../title/TitleScene';
import './splash.css';

const BOOT_EXIT_MS = 800;

export function isBootSplashOn(): boolean {
  return localStore.read('kestrune.bootsplash') !== 'off';
}

interface BootSplashProps {
  /** The interface stands beneath the splash. */
  readonly ready: boolean;
  readonly onDone: () => void;
}

/** Shows the title until the interface is there, then fades. */
export function BootSplash({ ready, onDone }: BootSplashProps) {
  const latestOnDone = useRef(onDone);
  useEffect(() => {
    latestOnDone.current = onDone;
  });

  useEffect(() => {
    if (!ready) return;
    const exit = setTimeout(() => latestOnDone.current(), BOOT_EXIT_MS);
    return () => clearTimeout(exit);
  }, [ready]);

  return (
    <div className="splash" data-leaving={ready || undefined}>
      <TitleScene />
    </div>
  );
}
