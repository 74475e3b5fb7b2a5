/*
 * Shows one announcement at a time, as two labels placed around the centre of the board. `draw`
 * takes what to show on each call, and null hides both labels without touching their text.
 */
import { Container } from 'pixi.js';
import { Label } from '../../../frame/text/label';
import type { BoardLayout } from './layout';
import type { Announcement } from './texts';

const GAP = 4;

/** A headline and its subtitle in the middle of the board. */
export class BoardBanner {
  readonly view = new Container();
  private readonly title = new Label({ size: 24, bold: true, outline: true, anchorX: 0.5, anchorY: 1 });
  private readonly subtitle = new Label({ size: 13, outline: true, anchorX: 0.5 });

  constructor() {
    // The title is anchored at its bottom edge, so a taller one grows upwards, away from the
    // subtitle.
    this.title.y = -GAP;
    this.subtitle.y = GAP;
    this.view.addChild(this.title, this.subtitle);
  }

  draw(shown: Announcement | null, { ox, oy, width, height, hudWidth }: BoardLayout): void {
    this.view.visible = shown !== null;
    if (!shown) return;
    this.view.position.set(ox + width / 2, oy + height / 2);
    this.view.alpha = shown.alpha;
    this.title.set(shown.title, hudWidth).tint = shown.titleColor;
    this.subtitle.set(shown.subtitle, hudWidth).tint = shown.subtitleColor;
  }
}
