/**
 * The browser takes the focus from a button that is disabled while its action runs. Whoever plays by keyboard gets it
 * back afterwards, unless they have gone on to something else meanwhile. Returns a cleanup function.
 */
export function returnFocus(): () => void {
  let focused: HTMLElement | null = null;
  const isLost = () => document.activeElement === document.body;
  const note = () => {
    focused = document.querySelector<HTMLElement>('button:focus-visible');
  };
  const leave = () => {
    if (!focused?.matches(':disabled')) focused = null;
  };
  const goOn = (press: Event) => {
    // Pressing the button again is nothing else.
    const isAgain = press instanceof KeyboardEvent && ['Enter', ' '].includes(press.key);
    if (isLost() && !isAgain) focused = null;
  };
  const observer = new MutationObserver(() => {
    if (!focused?.isConnected || focused.matches(':disabled') || !isLost()) return;
    const button = focused;
    // Under a card it does not get the focus, and not later either.
    focused = null;
    button.focus({ preventScroll: true });
  });
  const listening = new AbortController();
  const options = { capture: true, signal: listening.signal };
  document.addEventListener('focusin', note, options);
  document.addEventListener('focusout', leave, options);
  document.addEventListener('pointerdown', goOn, options);
  document.addEventListener('keydown', goOn, options);
  observer.observe(document.body, { subtree: true, attributeFilter: ['disabled'] });
  return () => {
    listening.abort();
    observer.disconnect();
  };
}
