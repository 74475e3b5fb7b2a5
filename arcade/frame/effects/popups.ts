import { type Container, Text } from 'pixi.js';
import { retain } from '../lists';
import { ARCADE_FONT } from '../palette';

export interface PopupOptions {
  readonly fontSize?: number;
  /** Seconds until the text is gone; it fades over the last half of one. */
  readonly ttl?: number;
}

interface Popup {
  readonly label: Text;
  left: number;
}

/** Short texts that rise and fade: points, praise, warnings. */
export class ScorePopups {
  private readonly live: Popup[] = [];

  /** `rise` is in pixels per second. */
  constructor(
    private readonly container: Container,
    private readonly rise = 16,
  ) {}

  add(text: string, color: number, x: number, y: number, options: PopupOptions = {}): void {
    const { fontSize = 13, ttl = 1 } = options;
    const label = new Text({
      text,
      anchor: 0.5,
      position: { x, y },
      style: { fontFamily: ARCADE_FONT, fontWeight: 'bold', fontSize, fill: color },
    });
    this.container.addChild(label);
    this.live.push({ label, left: ttl });
  }

  update(dt: number): void {
    retain(this.live, (popup) => {
      popup.left -= dt;
      if (popup.left <= 0) {
        popup.label.destroy();
        return false;
      }
      popup.label.y -= this.rise * dt;
      popup.label.alpha = Math.min(1, 2 * popup.left);
      return true;
    });
  }

  destroy(): void {
    for (const { label } of this.live) label.destroy();
    this.live.length = 0;
  }
}
