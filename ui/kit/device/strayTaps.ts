/** A second press this soon after the first was meant for the same control. */
const DOUBLE_TAP_MS = 600;
/** The thumb button's next action is expected: after this time a press is meant for it. */
const THUMB_MS = 300;
/** How far apart two presses on one spot may be, in pixels. */
const SAME_SPOT = 24;

/** What counts as one control, whichever of its inner elements is hit. */
const CONTROLS = 'button, a, input, select, canvas, [role="gridcell"], .unit, .toast';

interface Press {
  readonly control: Element;
  readonly x: number;
  readonly y: number;
  readonly at: number;
}

/**
 * A double tap must not press what the first tap has brought under the finger. A press that soon follows another on
 * the same spot therefore counts only if it hits the same control. Returns a cleanup function.
 */
export function ignoreStrayTaps(): () => void {
  // Only the last press: whoever has pressed something else since may well have come back for the new control.
  let last: Press | undefined;
  const judge = (event: MouseEvent) => {
    const { type, target, detail, clientX: x, clientY: y, timeStamp: at } = event;
    // A click by key has no place.
    if (detail === 0 || !(target instanceof Element)) return;
    const press = { control: controlOf(target), x, y, at };
    if (last && isStray(press, last)) {
      event.preventDefault();
      event.stopImmediatePropagation();
    } else if (type === 'click' && press.control.matches(`${CONTROLS}, .modal`)) {
      // Presses that did nothing do not count, or a steady rhythm would never get through.
      last = press;
    }
  };
  const judgeKey = (event: KeyboardEvent) => {
    if (event.key !== ' ' || !isForCoveredGame(event)) return;
    event.preventDefault();
    event.stopImmediatePropagation();
  };
  // The focus moves and selectors open when the button goes down.
  window.addEventListener('mousedown', judge, true);
  window.addEventListener('click', judge, true);
  window.addEventListener('keydown', judgeKey, true);
  return () => {
    window.removeEventListener('keydown', judgeKey, true);
    window.removeEventListener('mousedown', judge, true);
    window.removeEventListener('click', judge, true);
  };
}

/** Over an arcade game, a card comes up while the player is pressing or holding a key. */
function isForCoveredGame({ repeat }: KeyboardEvent): boolean {
  const card = document.querySelector('.modal.settling');
  return !!card && (repeat || getComputedStyle(card).pointerEvents === 'none');
}

function isStray(press: Press, last: Press): boolean {
  return (
    press.control !== last.control &&
    press.at - last.at < (last.control.matches('.thumb') ? THUMB_MS : DOUBLE_TAP_MS) &&
    Math.hypot(press.x - last.x, press.y - last.y) < SAME_SPOT &&
    !isStillThere(last)
  );
}

/** Then the next press was aimed at a neighbour. */
function isStillThere({ control, x, y }: Press): boolean {
  const found = document.elementFromPoint(x, y);
  return !!found && controlOf(found) === control;
}

function controlOf(target: Element): Element {
  // A press anywhere on a scene turns its page, and the button moves with the length of the text.
  const whole = target.closest('.scene');
  // A press on a label clicks its field too.
  return whole ?? target.closest('label')?.control ?? target.closest(CONTROLS) ?? target;
}
