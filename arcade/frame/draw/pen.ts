import { WHITE } from '../palette';
import { Quads, type QuadsOptions } from './quads';
import { drawDisc, drawGlow, type Speck } from './specks';
import type { SpriteSheet } from './spriteSheet';

export interface Pose {
  /** Negative mirrors the sprite. */
  readonly scaleX?: number;
  readonly scaleY?: number;
  readonly rotation?: number;
  readonly tint?: number;
  readonly alpha?: number;
}

export interface PenOptions extends QuadsOptions {
  /** The pixels of a painting that make one unit of this layer, as given to `figure`. */
  readonly unit?: number;
}

const PLAIN_POSE: Pose = {};

/** `Quads` that know their sheet, which includes `SPECKS`, and draw its sprites by name around a point. */
export class Pen<Name extends string = never> extends Quads {
  private readonly unit: number;

  constructor(
    protected sprites: SpriteSheet<Name | Speck>,
    { unit = 1, ...options }: PenOptions = {},
  ) {
    super(sprites, options);
    this.unit = unit;
  }

  override drawFrom(sprites: SpriteSheet<Name | Speck>): void {
    super.drawFrom(sprites);
    this.sprites = sprites;
  }

  /** At the size at which it was painted, times the pose's scale. */
  sprite(name: Name | Speck, x: number, y: number, pose = PLAIN_POSE): void {
    const { scaleX = 1, scaleY = Math.abs(scaleX), rotation = 0, tint = WHITE, alpha = 1 } = pose;
    const texture = this.sprites.of(name);
    const pixels = this.sprites.scale * this.unit;
    this.spin(
      texture,
      x,
      y,
      (scaleX * texture.width) / pixels,
      (scaleY * texture.height) / pixels,
      tint,
      alpha,
      rotation,
    );
  }

  /** Stretched to `w` by `h`. */
  stamp(
    name: Name | Speck,
    x: number,
    y: number,
    w: number,
    h: number,
    tint = WHITE,
    alpha = 1,
    rotation = 0,
  ): void {
    this.spin(this.sprites.of(name), x, y, w, h, tint, alpha, rotation);
  }

  disc(x: number, y: number, r: number, color: number, alpha = 1): void {
    drawDisc(this, this.sprites, x, y, r, color, alpha);
  }

  glow(x: number, y: number, r: number, color: number, alpha = 1): void {
    drawGlow(this, this.sprites, x, y, r, color, alpha);
  }
}
