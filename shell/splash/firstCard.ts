import { STUDIO_NAME, studioGround, studioMarkup } from './studioMarkup';
import './splash.css';

let shownAt: number | undefined;

/**
 * Draws the splash's first card by itself, so that it fades in while the interface's library loads. The
 * splash then draws the same card over it. Resolves when the card is on the screen.
 */
export async function showFirstCard(place: HTMLElement): Promise<void> {
  const { innerWidth: W, innerHeight: H } = window;
  place.innerHTML = `<div class="splash"><svg class="splash-card" data-phase="in" viewBox="0 0 ${W} ${H}" role="img" aria-label="${STUDIO_NAME}">${studioMarkup(W, H, '')}</svg></div>`;
  shownAt = performance.now();
  await Promise.race([begun(place), hidden()]);
  // Its ground can follow while the card is still all but transparent.
  place.querySelector('.splash-card > rect')?.insertAdjacentHTML('afterend', studioGround(W, H));
}

/** Milliseconds since the first card began to fade in; 0 when nothing was there before. */
export function firstCardAge(): number {
  return shownAt === undefined ? 0 : performance.now() - shownAt;
}

/** The frame in which the card appears is drawn before anything else is done. */
function begun(place: HTMLElement): Promise<unknown> {
  return new Promise((resolve) => {
    place.addEventListener('animationstart', () => setTimeout(resolve), { once: true });
  });
}

/** A hidden window draws nothing, and the game loads all the same. */
function hidden(): Promise<unknown> {
  return new Promise((resolve) => setTimeout(resolve, 1000));
}
