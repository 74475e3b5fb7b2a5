import { currentDevice, exitApp } from '../../../platform/device';

/**
 * Passes every press of the phone's back button to `handler`, which returns whether it handled it; an
 * unhandled press exits the app. Returns an unsubscribe function.
 */
export function onBackButton(handler: () => boolean): () => void {
  const device = currentDevice();
  if (!device.isNative) return () => {};

  let removed = false;
  const listen = async () => {
    const remove = await device.onBackButton(() => {
      if (!removed && handler() === false) exitApp().catch(() => {});
    });
    // The native registration may resolve after we have already unsubscribed.
    if (removed) remove();
    else stop = remove;
  };
  let stop = () => {};
  listen().catch(() => {});
  return () => {
    removed = true;
    stop();
  };
}
