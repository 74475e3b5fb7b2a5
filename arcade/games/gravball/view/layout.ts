import type { ArcadeSize } from '../../../frame/contract';
import type { Box } from '../../../frame/field';
import { limitHeight } from '../../../frame/maths';
import { MAX_HEIGHT_PER_WIDTH } from '../tables';

export interface GravballLayout {
  readonly screen: ArcadeSize;
  readonly court: Box;
  /** The tops of the score lines and of the hint. */
  readonly hudY: number;
  readonly hintY: number;
  /** The marked area for a thumb, where there is room for one. */
  readonly dragPad: Box | null;
}

const HUD_HEIGHT = 70;
const HINT_HEIGHT = 40;
/** The part of the court's height above its upper rail, into which the texts may reach. */
const HEADROOM = 0.1;
/** The room that the touch buttons take, when they are below the court and when they are beside it. */
const BUTTONS = { below: 112, left: 158, right: 116 } as const;
/** The part of the spare height that goes above the texts on a touch screen; the thumb gets the rest. */
const ROOM_ABOVE = 0.12;
const PAD_MARGIN = 16;
const LEAST_PAD_HEIGHT = 60;

/** On a low court the banner would cover the serve, so it moves up and the points of a goal move down. */
export function isLowCourt({ h }: ArcadeSize): boolean {
  return h < 520;
}

function courtIn(w: number, h: number): ArcadeSize {
  const court = limitHeight({ w, h: Math.min(h, (h - HUD_HEIGHT) / (1 - HEADROOM)) }, MAX_HEIGHT_PER_WIDTH);
  return { w: Math.max(1, w), h: Math.max(1, Math.floor(court.h)) };
}

/** The court keeps clear of the touch buttons: above or between them, whichever leaves it higher. */
export function gravballLayout(screen: ArcadeSize, touch: boolean): GravballLayout {
  const above = courtIn(screen.w, screen.h - (touch ? BUTTONS.below : 0));
  const between = courtIn(screen.w - BUTTONS.left - BUTTONS.right, screen.h);
  const isBetween = touch && between.h > above.h;
  const { w, h } = isBetween ? between : above;
  const floor = screen.h - (touch && !isBetween ? BUTTONS.below : 0);

  const highest = Math.max(0, HUD_HEIGHT - HEADROOM * h);
  const spare = floor - highest - h;
  const hintAbove = spare >= HINT_HEIGHT;
  const hudY = hintAbove ? Math.round((spare - HINT_HEIGHT) * (touch ? ROOM_ABOVE : 0.5)) : 0;
  const y = Math.floor(hudY + highest + (hintAbove ? HINT_HEIGHT : 0));

  const pad = isBetween
    ? { x: PAD_MARGIN, y: y + HEADROOM * h, w: BUTTONS.left - 2 * PAD_MARGIN, bottom: screen.h - 90 }
    : { x: PAD_MARGIN, y: y + h + 4, w: w - 2 * PAD_MARGIN, bottom: floor - 4 };
  const padHeight = pad.bottom - pad.y;
  return {
    screen,
    court: { x: isBetween ? BUTTONS.left : 0, y, w, h },
    hudY,
    hintY: hintAbove ? hudY + HUD_HEIGHT : y + 0.15 * h,
    dragPad: touch && padHeight >= LEAST_PAD_HEIGHT ? { x: pad.x, y: pad.y, w: pad.w, h: padHeight } : null,
  };
}
