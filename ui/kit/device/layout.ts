import { useEffect, useState } from 'react';
import { currentDevice } from '../../../platform/device';

/** Also false where there is no DOM. */
export function matchesMedia(query: string): boolean {
  return globalThis.matchMedia?.(query).matches ?? false;
}

/** Whether the interface is driven by touch. */
export function isTouchUi(): boolean {
  return currentDevice().isNative || matchesMedia('(pointer: coarse)');
}

/** Whether the interface uses the one-column phone layout. */
export function isPhoneLayout(): boolean {
  return (
    currentDevice().isNative || (matchesMedia('(pointer: coarse)') && matchesMedia('(max-width: 720px)'))
  );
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
