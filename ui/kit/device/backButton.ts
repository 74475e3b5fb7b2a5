import { currentDevice } from '../../../platform/device';

/**
 * Hands every press of the phone's back button to `handler`, which returns whether it had a use for it;
 * a press that has none leaves the app. Returns what ends that.
 */
export function onBackButton(handler: () => boolean): () => void {
  const device = currentDevice();
  if (!device.isNative) return () => {};

  let removed = false;
  const listen = async () => {
    const remove = await device.onBackButton(() => {
      if (!removed && handler() === false) device.exit().catch(() => {});
    });
    // The phone may answer only after the listener was taken back.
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
