import type { Container } from 'pixi.js';
import type { ArcadeSize } from '../contract';
import { retain } from '../lists';
import { clamp } from '../maths';
import { Label } from '../text/label';
import { PopupSpots } from './popupSpots';

export interface PopupOptions {
  readonly fontSize?: number;
  /** Seconds until the text is gone; it fades over the last half second. */
  readonly ttl?: number;
}

interface Popup {
  readonly label: Label;
  left: number;
}

/** The least distance from the edges of the screen. */
const MARGIN = 4;

/** Short texts that rise and fade: points, praise, warnings. They keep their size in a scaled container. */
export class ScorePopups {
  private readonly live: Popup[] = [];
  private readonly spare: Label[] = [];
  private screen: ArcadeSize | null = null;
  private spots: PopupSpots | null = null;

  /** `rise` is in pixels of the screen per second. */
  constructor(
    private readonly container: Container,
    private readonly rise = 16,
  ) {}

  /** From now on every text starts and stays inside a drawing area of this size. */
  keepInside(screen: ArcadeSize): void {
    this.screen = screen;
  }

  /** From now on no text starts over another. */
  keepApart(): void {
    this.spots = new PopupSpots();
  }

  add(text: string, color: number, x: number, y: number, options: PopupOptions = {}): void {
    const { fontSize = 13, ttl = 1 } = options;
    const { container, screen } = this;
    const label = this.spare.pop() ?? new Label({ bold: true, outline: true, anchorX: 0.5, anchorY: 0.5 });
    label.set(text, screen ? screen.w - 2 * MARGIN : undefined, fontSize);
    label.tint = color;
    label.alpha = 1;

    const point = container.toGlobal({ x, y });
    label.scale.set(1 / Math.abs(container.toGlobal({ x: x + 1, y }).x - point.x));
    if (screen) {
      const [halfW, halfH] = [label.textW / 2 + MARGIN, label.textH / 2 + MARGIN];
      point.x = clamp(point.x, halfW, screen.w - halfW);
      point.y = clamp(point.y, halfH + this.rise * ttl, screen.h - halfH);
    }
    container.toLocal(point, undefined, label.position);
    if (this.spots) this.moveApart(label, ttl, screen && point.y < screen.h / 2 ? 1 : -1);
    container.addChild(label);
    this.live.push({ label, left: ttl });
  }

  /** Toward the middle of the screen there is always room. The spots are in pixels, wherever the container is. */
  private moveApart({ position, scale, textW, textH }: Label, life: number, step: 1 | -1): void {
    const spot = { x: position.x / scale.x, y: position.y / scale.y, w: textW + MARGIN, h: textH, life };
    this.spots?.take(spot, step);
    position.y = spot.y * scale.y;
  }

  update(dt: number): void {
    this.spots?.update(dt, this.rise);
    retain(this.live, (popup) => {
      const { label } = popup;
      popup.left -= dt;
      if (popup.left <= 0) {
        label.removeFromParent();
        this.spare.push(label);
        return false;
      }
      label.y -= this.rise * dt * label.scale.y;
      label.alpha = Math.min(1, 2 * popup.left);
      return true;
    });
  }

  clear(): void {
    this.update(Number.POSITIVE_INFINITY);
  }

  destroy(): void {
    this.clear();
    for (const label of this.spare.splice(0)) label.destroy({ children: true });
  }
}
