import type { Page } from 'playwright-core';

/**
 * Scripts press faster than a hand, and the game would take some of their presses for ones that were not meant. By the
 * event's own time, two presses are therefore two seconds apart, or as far as `tapEvery` says. To be run before the page.
 */
export const AT_THE_PACE_OF_A_HAND = `{
  let now = 0;
  const press = ({ repeat }) => {
    if (!repeat) now += globalThis.msBetweenPresses ?? 2000;
  };
  addEventListener('pointerdown', press, true);
  addEventListener('keydown', press, true);
  const { get } = Object.getOwnPropertyDescriptor(Event.prototype, 'timeStamp');
  const isJudged = ({ type, target }) =>
    type === 'mousedown' || type === 'click' || type === 'keydown' || (type === 'pointerdown' && target instanceof HTMLCanvasElement);
  for (const { prototype } of [MouseEvent, KeyboardEvent]) Object.defineProperty(prototype, 'timeStamp', {
    configurable: true,
    get() {
      return isJudged(this) ? now : get.call(this);
    },
  });
}`;

/** From now on the page is pressed in this rhythm, however long the machine takes. */
export const tapEvery = (page: Page, ms: number) => page.evaluate(`msBetweenPresses = ${ms}`);
