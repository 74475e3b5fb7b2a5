/*
 * Shows rising texts in screen pixels for events given in world units. `add` converts the
 * position, keeps the text on the screen and claims a free spot for it. Popups and spots then rise
 * together in `update`.
 */
import { Container } from 'pixi.js';
import type { ArcadeSize } from '../../../frame/contract';
import { PopupSpots } from '../../../frame/effects/popupSpots';
import { ScorePopups } from '../../../frame/effects/popups';
import type { Field } from '../../../frame/field';
import { clamp } from '../../../frame/maths';
import { textWidth } from '../../../frame/text/label';
import { textScale } from './layout';

const RISE = 28;
const SECONDS = 1;
const GAP = 4;

/** Points and praise. One blast makes a dozen at once, so each moves up until it covers no other. */
export class FloatingTexts {
  readonly view = new Container();
  private readonly popups = new ScorePopups(this.view, RISE);
  private readonly spots = new PopupSpots();
  private screenW = 0;

  constructor(private readonly field: Field) {}

  /**
   * Must run before the first `add`, as the width starts at 0. Texts placed for the old screen are
   * dropped, and their spots with them.
   */
  layout(screen: ArcadeSize): void {
    this.screenW = screen.w;
    this.popups.keepInside(screen);
    this.popups.clear();
    this.spots.clear();
  }

  add(text: string, color: number, worldX: number, worldY: number, size = 13): void {
    const { field } = this;
    const fontSize = Math.round(size * textScale(field));
    const w = textWidth(text, fontSize) + GAP;
    const x = clamp(field.toScreenX(worldX), w / 2 + GAP, this.screenW - w / 2 - GAP);
    const spot = { x, y: field.toScreenY(worldY), w, h: fontSize, life: SECONDS };
    // The popup reads `spot.y` only after this call, so that a shift made here reaches the text.
    this.spots.take(spot, -GAP);
    this.popups.add(text, color, x, spot.y, { fontSize, ttl: SECONDS });
  }

  update(dt: number): void {
    this.popups.update(dt);
    // Spots need the same rise as the popups, or they would no longer match the texts they stand
    // for.
    this.spots.update(dt, RISE);
  }

  destroy(): void {
    this.popups.destroy();
  }
}
