import { isHeldDown, TYPED_FIELD } from './pageKeys';
import { controlOf, isControl, isSameSpot, needsRest, type Press, pageOf, pauseAfter } from './presses';
import { REST_MS, SETTLING_MS } from './settling';

/**
 * A press must not reach what the one before has brought under the finger. One that soon follows another on the same
 * spot therefore counts only if it hits the same control; what is too soon, the two controls decide (`PressKind`). The
 * same holds for a key that is pressed again, and a key that is held down is pressed once. Returns a cleanup function.
 */
export function ignoreStrayTaps(): () => void {
  // Only the last press: whoever has pressed something else since may well have come back for the new control. One that
  // did nothing is no press, or a steady rhythm would never get through.
  let last: Press | undefined;
  /** The time of the last press, even if it did nothing. */
  let pressedAt = 0;
  /** The last key; null after a tap. */
  let key: string | null = null;
  const judge = (event: MouseEvent) => {
    const { type, target, detail, x, y, timeStamp: at } = event;
    if (!(target instanceof Element)) return;
    if (detail > 0) key = null;
    // Neither a finger nor a key: a label passes its click on.
    else if (key === null) return;
    const control = key === null ? controlOf(target) : target;
    const press = { control, key, x, y, at };
    const pause = last ? pauseAfter(last, press) : 0;
    const since = pause === REST_MS && needsRest(control) ? pressedAt : last?.at;
    const isStray = since !== undefined && at - since < pause;
    if (isStray || type === 'click') pressedAt = at;
    if (isStray) {
      drop(event);
      if (type === 'click' && pause === REST_MS) showRest(control);
    } else if (type === 'click' && isControl(control)) {
      last = { ...press, control: pageOf(target) ?? control };
      if (key === null && !control.matches('canvas')) tap = press;
    }
  };
  /** When `key` was last pressed as a hotkey; null if it was typed into a text field. */
  let hotkeyAt: number | null = null;
  const judgeKey = (event: KeyboardEvent) => {
    const { target, repeat, timeStamp: at } = event;
    const isTyped = target instanceof Element && target.closest(TYPED_FIELD) !== null;
    const isAgain = hotkeyAt !== null && event.key === key && (repeat || at - hotkeyAt < REST_MS);
    // A field has come up under a hotkey that is held, or pressed again before the player has looked.
    const isStray = isTyped && isAgain && /^\S$/.test(event.key);
    // The hand has not rested since the press before, whatever that did.
    pressedAt = Math.max(pressedAt, hotkeyAt ?? 0);
    hotkeyAt = isTyped && !isStray ? null : at;
    // Another key, as Tab, shows that the player has looked.
    if (event.key !== key) last = undefined;
    key = event.key;
    if (isStray || isHeldDown(event) || (key === ' ' && isGameJustCovered())) drop(event);
  };
  // Whoever has scrolled, with a finger or a wheel, has looked.
  const lookAround = () => {
    last = undefined;
  };
  document.documentElement.style.setProperty('--settling', `${SETTLING_MS}ms`);
  const listening = new AbortController();
  const options = { capture: true, signal: listening.signal };
  // The focus moves and selectors open when the button goes down.
  window.addEventListener('mousedown', judge, options);
  window.addEventListener('click', judge, options);
  window.addEventListener('keydown', judgeKey, options);
  window.addEventListener('pointercancel', lookAround, options);
  window.addEventListener('wheel', lookAround, { ...options, passive: true });
  return () => listening.abort();
}

/** The last tap beside any canvas. */
let tap: Press | undefined;

/**
 * Whether a press follows a tap on the same spot before the hand has rested. For a canvas that has come up there: it
 * hears the pointer before `ignoreStrayTaps` can judge the click.
 */
export const isSecondTap = (press: MouseEvent): boolean =>
  tap !== undefined && press.timeStamp - tap.at < REST_MS && isSameSpot(press, tap);

function drop(event: Event): void {
  event.preventDefault();
  event.stopImmediatePropagation();
}

/** Otherwise the player would not know why the press did nothing. */
function showRest(control: Element): void {
  if (control.matches('button')) control.animate({ opacity: [0.4, 0.4, 1] }, REST_MS);
}

/** A card comes up over an arcade game while the player is pressing its keys. */
function isGameJustCovered(): boolean {
  const card = document.querySelector('.modal.settling');
  return !!card && getComputedStyle(card).pointerEvents === 'none';
}
