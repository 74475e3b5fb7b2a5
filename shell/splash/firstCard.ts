import { STUDIO_NAME, studioGround, studioMarkup } from './studioMarkup';
import './splash.css';

let shownAt: number | undefined;

/**
 * Renders the splash's first card without React, so that it fades in while React loads. The splash then
 * renders the same card over it. Resolves when the card is on screen.
 */
export async function showFirstCard(place: HTMLElement): Promise<void> {
  const { innerWidth: W, innerHeight: H } = window;
  place.innerHTML = `<div class="splash"><svg class="splash-card" data-phase="in" viewBox="0 0 ${W} ${H}" role="img" aria-label="${STUDIO_NAME}">${studioMarkup(W, H, '')}</svg></div>`;
  shownAt = performance.now();
  await Promise.race([begun(place), hidden()]);
  // Its background can be added later, while the card is still almost transparent.
  place.querySelector('.splash-card > rect')?.insertAdjacentHTML('afterend', studioGround(W, H));
}

/** Milliseconds since the first card began to fade in; 0 when nothing was there before. */
export function firstCardAge(): number {
  return shownAt === undefined ? 0 : performance.now() - shownAt;
}

/** Let the frame with the card be painted before doing anything else. */
function begun(place: HTMLElement): Promise<unknown> {
  return new Promise((resolve) => {
    place.addEventListener('animationstart', () => setTimeout(resolve), { once: true });
  });
}

/** A hidden window gets no frames, but the game must still load. */
function hidden(): Promise<unknown> {
  return new Promise((resolve) => setTimeout(resolve, 1000));
}
