import type { Locator } from 'playwright-core';

/** How long the button is held. Timing starts on release, which is what sends the click. */
const PRESS_MS = 80;

/** The ms from a tap on `button` until the first change inside the element `watched` has been painted. */
export async function tapLatency(button: Locator, watched: string): Promise<number> {
  const latency = button.page().evaluate(
    (selector) =>
      new Promise<number>((done) => {
        const element = document.querySelector(selector);
        // A timer would also queue behind the music's timers.
        const painted = new MessageChannel();
        painted.port1.onmessage = () => done(performance.now() - tapped);
        let tapped = 0;
        const changes = new MutationObserver(() => {
          if (tapped === 0) return;
          changes.disconnect();
          requestAnimationFrame(() => painted.port2.postMessage(null));
        });
        if (element) changes.observe(element, { subtree: true, childList: true, characterData: true });
        const note = (tap: Event) => {
          tapped = tap.timeStamp;
        };
        window.addEventListener('pointerup', note, { capture: true, once: true });
      }),
    watched,
  );
  await button.click({ delay: PRESS_MS });
  return latency;
}
