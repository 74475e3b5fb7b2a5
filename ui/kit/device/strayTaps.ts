import { TYPED_FIELD } from './pageKeys';
import { REST_MS, SETTLING_MS } from './settling';

/** The thumb button's next action is expected: after this time a press is meant for it. */
const THUMB_MS = 300;
/** How far apart two presses on one spot may be, in pixels. */
const SAME_SPOT = 24;

/** What counts as one control, whichever of its inner elements is hit. */
const CONTROLS = 'button, a, input, select, canvas, [role="gridcell"], .unit, .toast';

/** What cannot be taken back. A card as a whole only lets the eye arrive, for which the style sheet is enough. */
const FINAL = '.settling:not(:has(> [role="dialog"]))';
/** What costs little: it holds back one press, and a steady rhythm gets through. */
const CHEAP = '.settling--once';
/** A story is only read on, and a list only opened. */
const HARMLESS = '.scene, [aria-expanded]';

interface Press {
  readonly control: Element;
  /** Null for a finger or a mouse. */
  readonly key: string | null;
  readonly x: number;
  readonly y: number;
  readonly at: number;
}

/**
 * A press must not reach what the one before has brought under the finger. One that soon follows another on the same
 * spot therefore counts only if it hits the same control. Where it could not be taken back (`settling`), the hand has
 * to rest first, and each tap starts the rest anew. The same holds for a key that is pressed again, and a key that is
 * held down is pressed once. Returns a cleanup function.
 */
export function ignoreStrayTaps(): () => void {
  // Only the last press: whoever has pressed something else since may well have come back for the new control. One that
  // did nothing is no press, or a steady rhythm would never get through.
  let last: Press | undefined;
  /** Also of a tap that did nothing. */
  let tappedAt = 0;
  let key: string | null = null;
  const judge = (event: MouseEvent) => {
    const { type, target, detail, clientX, clientY, timeStamp: at } = event;
    if (!(target instanceof Element)) return;
    const isByKey = detail === 0;
    if (!isByKey) key = null;
    // Neither a finger nor a key: a label passes its click on.
    else if (key === null) return;
    const press = isByKey
      ? { control: target, key, x: 0, y: 0, at }
      : { control: controlOf(target), key, x: clientX, y: clientY, at };
    const pause = last ? pauseAfter(last, press) : 0;
    const needsRest = pause === REST_MS && isFinal(press.control) && !press.control.matches(CHEAP);
    const since = needsRest ? tappedAt : last?.at;
    const isStray = since !== undefined && at - since < pause;
    if (isStray || type === 'click') tappedAt = at;
    if (isStray) {
      event.preventDefault();
      event.stopImmediatePropagation();
      if (type === 'click' && pause === REST_MS) showRest(press.control);
    } else if (type === 'click' && press.control.matches(`${CONTROLS}, .modal`)) {
      last = { ...press, control: target.closest('.scene') ?? press.control };
      if (!isByKey && !press.control.matches('canvas')) tap = press;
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
    tappedAt = Math.max(tappedAt, hotkeyAt ?? 0);
    hotkeyAt = isTyped && !isStray ? null : at;
    // Another key, as Tab, shows that the player has looked.
    if (event.key !== key) last = undefined;
    key = event.key;
    if (!isStray && !isHeldDown(event) && !(key === ' ' && isGameJustCovered())) return;
    event.preventDefault();
    event.stopImmediatePropagation();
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
export const isSecondTap = ({ clientX, clientY, timeStamp }: MouseEvent): boolean =>
  tap !== undefined &&
  timeStamp - tap.at < REST_MS &&
  Math.hypot(clientX - tap.x, clientY - tap.y) < SAME_SPOT;

/** How long after the last press this one does not count, in milliseconds. */
function pauseAfter(last: Press, press: Press): number {
  const { control, key } = press;
  if (control === last.control || key !== last.key) return 0;
  if (key !== null) {
    const isAnswered = isFinal(last.control) && !last.control.isConnected;
    return isFinal(control) || isAnswered ? REST_MS : 0;
  }
  if (Math.hypot(press.x - last.x, press.y - last.y) >= SAME_SPOT || isStillThere(last)) return 0;
  // Whoever presses such a button again and again, as to flee, has not seen either what took its place. Nor has whoever
  // taps a tile of the menu twice.
  const isUnseen = isFinal(last.control) || last.control.matches('.rail-tab');
  if (isFinal(control) || (isUnseen && !control.matches(HARMLESS))) return REST_MS;
  return last.control.matches('.thumb') ? THUMB_MS : SETTLING_MS;
}

const isFinal = (control: Element): boolean => control.closest(FINAL) !== null;

/** Then the next press was aimed at a neighbour. */
function isStillThere({ control, x, y }: Press): boolean {
  const found = document.elementFromPoint(x, y);
  return !!found && controlOf(found) === control;
}

function controlOf(target: Element): Element {
  const button = target.closest('button');
  if (button && isFinal(button)) return button;
  // A press anywhere on a scene turns its page, and the button moves with the length of the text.
  const whole = target.closest('.scene');
  // A press on a label clicks its field too.
  return whole ?? target.closest('label')?.control ?? target.closest(CONTROLS) ?? target;
}

/** Otherwise the player would not know why the press did nothing. */
function showRest(control: Element): void {
  if (control.matches('button')) control.animate({ opacity: [0.4, 0.4, 1] }, REST_MS);
}

/** Typing and playing go on while a key is held, and so does whatever an arrow key scrolls. */
function isHeldDown({ repeat, key, target }: KeyboardEvent): boolean {
  if (!repeat || !(target instanceof Element)) return false;
  if (key === 'Escape') return true;
  if (key === 'Enter') return target.closest('textarea, .arcade-surface') === null;
  return key.length === 1 && target.closest(`${TYPED_FIELD}, .arcade-surface`) === null;
}

/** A card comes up over an arcade game while the player is pressing its keys. */
function isGameJustCovered(): boolean {
  const card = document.querySelector('.modal.settling');
  return !!card && getComputedStyle(card).pointerEvents === 'none';
}
