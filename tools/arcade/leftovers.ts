import type { Page } from 'playwright-core';

/** What a run may leave behind: sounds that still play, and contexts of the GPU that are not given back. */
interface Leftovers {
  readonly sounds: number;
  readonly contexts: number;
}

/** Runs in the page before anything else: counts what is started and what has ended. */
export function countLeftovers(): void {
  let sounds = 0;
  const start = AudioScheduledSourceNode.prototype.start;
  AudioScheduledSourceNode.prototype.start = function (...when) {
    sounds++;
    this.addEventListener('ended', () => sounds--);
    start.apply(this, when);
  };
  // Held weakly, or the count itself would keep every run in memory.
  const contexts: WeakRef<WebGL2RenderingContext>[] = [];
  const getContext = HTMLCanvasElement.prototype.getContext;
  Object.assign(HTMLCanvasElement.prototype, {
    getContext(this: HTMLCanvasElement, ...options: Parameters<typeof getContext>) {
      const context = getContext.apply(this, options);
      if (context instanceof WebGL2RenderingContext) contexts.push(new WeakRef(context));
      return context;
    },
  });
  Object.assign(globalThis, {
    leftovers: () => ({
      sounds,
      contexts: contexts.filter((one) => one.deref()?.isContextLost() === false).length,
    }),
  });
}

export const leftovers = (page: Page) => page.evaluate<Leftovers>('leftovers()');
