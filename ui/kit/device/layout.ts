import { useEffect, useState } from 'react';
import { currentDevice } from '../../../platform/device';

/** False also where no page is drawn at all. */
export function matchesMedia(query: string): boolean {
  return globalThis.matchMedia?.(query).matches ?? false;
}

/** Whether fingers drive the interface. */
export function isTouchUi(): boolean {
  return currentDevice().isNative || matchesMedia('(pointer: coarse)');
}

/** Whether the interface stands in one column under a thumb. */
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
