import { REST_MS, SETTLING_MS } from './settling';

/**
 * How a control takes part when presses follow each other quickly. Its markup says so, as `data-press`. Most controls
 * need none of these: having come up under the finger, they wait for `SETTLING_MS` before they can be pressed.
 */
export type PressKind =
  /**
   * Cannot be taken back, as buying or fleeing: it waits until the hand has rested for `REST_MS`. At first it takes no
   * press from elsewhere either (`assets/kit.css`). A list can say this for all its buttons.
   */
  | 'final'
  /** The same, but ready at once for a press from elsewhere, as a confirmation that the player has just opened. */
  | 'final-here'
  /** Costs little: as `final`, but it holds back one press only, and a steady rhythm gets through. */
  | 'cheap'
  /** Is often tapped twice, as a tile of the menu: what comes up there waits for `REST_MS`. */
  | 'twice'
  /** Is pressed again and again, as the thumb button: what comes up there is expected, and waits for `SERIES_MS`. */
  | 'series'
  /** Turns its page wherever it is pressed. */
  | 'page'
  /** Is one control wherever it is pressed, except on a button in it. */
  | 'whole';

declare module 'react' {
  interface HTMLAttributes<T> {
    'data-press'?: PressKind | undefined;
  }
}

const marked = (...kinds: readonly PressKind[]): string =>
  kinds.map((kind) => `[data-press="${kind}"]`).join();

const FINAL = marked('final', 'final-here', 'cheap');
const PAGE = marked('page');
const CONTROLS = `button, a, input, select, canvas, [role="gridcell"], ${marked('whole')}`;
const SERIES_MS = 300;
/** How far apart two presses on one spot may be, in pixels. */
const SAME_SPOT = 24;

export interface Press {
  readonly control: Element;
  /** Null for a finger or a mouse. */
  readonly key: string | null;
  readonly x: number;
  readonly y: number;
  readonly at: number;
}

/** How long after the last press this one does not count, in milliseconds. */
export function pauseAfter(last: Press, press: Press): number {
  const { control, key } = press;
  if (control === last.control || key !== last.key) return 0;
  if (key !== null) {
    const isAnswered = isFinal(last.control) && !last.control.isConnected;
    return isFinal(control) || isAnswered ? REST_MS : 0;
  }
  if (!isSameSpot(press, last) || isStillThere(last)) return 0;
  if (isFinal(control)) return REST_MS;
  // Whoever presses on, as to flee, has not seen either what took its place.
  const isUnseen = isFinal(last.control) || last.control.matches(marked('twice'));
  // A story is only read on, and a list only opened.
  const isHarmless = control.matches(`${PAGE}, [aria-expanded]`);
  if (isUnseen && !isHarmless) return REST_MS;
  return last.control.matches(marked('series')) ? SERIES_MS : SETTLING_MS;
}

/** Whether every press begins the pause anew, even one that does nothing. */
export const needsRest = (control: Element): boolean =>
  control.closest(FINAL)?.matches(marked('final', 'final-here')) ?? false;

const isFinal = (control: Element): boolean => control.closest(FINAL) !== null;

export const isSameSpot = (a: Pick<Press, 'x' | 'y'>, b: Pick<Press, 'x' | 'y'>): boolean =>
  Math.hypot(a.x - b.x, a.y - b.y) < SAME_SPOT;

/** Then the next press was aimed at a neighbour. */
function isStillThere({ control, x, y }: Press): boolean {
  const found = document.elementFromPoint(x, y);
  return !!found && controlOf(found) === control;
}

/** What is pressed by a press on this element. */
export function controlOf(target: Element): Element {
  const button = target.closest('button');
  if (button && isFinal(button)) return button;
  // A press on a label clicks its field too.
  return pageOf(target) ?? target.closest('label')?.control ?? target.closest(CONTROLS) ?? target;
}

/** Its own button moves with the length of the text. */
export const pageOf = (target: Element): Element | null => target.closest(PAGE);

/** Whether a press on it does anything. Beside a card, it closes the card. */
export const isControl = (control: Element): boolean => control.matches(`${CONTROLS}, .modal`);
