import { useEffect, useEffectEvent } from 'react';

/** Closes one open card, list or page each, the topmost last. */
const closers: (() => void)[] = [];

/** Until the returned cleanup function is called, `closeTopmost` may call `close`. */
export function addCloser(close: () => void): () => void {
  closers.push(close);
  return () => {
    closers.splice(closers.lastIndexOf(close), 1);
  };
}

/** Returns whether anything was open. */
export function closeTopmost(): boolean {
  const close = closers.at(-1);
  close?.();
  return close !== undefined;
}

/** The phone's back button calls `onClose` while this is the topmost. Without `onClose` it is passed over. */
export function useCloser(onClose: (() => void) | undefined): void {
  const close = useEffectEvent(() => onClose?.());
  const closable = onClose !== undefined;
  useEffect(() => (closable ? addCloser(() => close()) : undefined), [closable]);
}
