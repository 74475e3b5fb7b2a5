import { useCallback, useEffect, useState, useSyncExternalStore } from 'react';
import { currentDevice } from '../../../platform/device';
import { MEDIA } from './media';

/** Also false where there is no DOM. */
export function matchesMedia(query: string): boolean {
  return globalThis.matchMedia?.(query).matches ?? false;
}

/** Whether a media query matches, followed live. */
export function useMedia(query: string): boolean {
  const subscribe = useCallback(
    (changed: () => void) => {
      const list = globalThis.matchMedia?.(query);
      list?.addEventListener('change', changed);
      return () => list?.removeEventListener('change', changed);
    },
    [query],
  );
  return useSyncExternalStore(
    subscribe,
    () => matchesMedia(query),
    () => false,
  );
}

/** Whether the interface is driven by touch. */
export function isTouchUi(): boolean {
  return currentDevice().isNative || matchesMedia('(pointer: coarse)');
}

/** Whether this is a phone, in portrait or in landscape. */
export function isPhoneLayout(): boolean {
  return currentDevice().isNative || (matchesMedia('(pointer: coarse)') && matchesMedia(MEDIA.narrow));
}

/** The value of a check that may change with the size of the window. */
export function useResizeFlag(check: () => boolean = isPhoneLayout): boolean {
  const [flag, setFlag] = useState(check);
  useEffect(() => {
    const checkAgain = () => setFlag(check());
    window.addEventListener('resize', checkAgain);
    return () => window.removeEventListener('resize', checkAgain);
  }, [check]);
  return flag;
}
