import { Quads } from '../../../frame/draw/quads';
import { WHITE } from './colors';
import type { HulkSheet, SpriteName } from './sprites';
import { PIXELS_PER_TILE } from './sprites/brush';

export const TILE_SIDE = 1.03;

interface Pose {
  /** Negative mirrors the sprite. */
  readonly scaleX?: number;
  readonly scaleY?: number;
  readonly rotation?: number;
  readonly alpha?: number;
}

/** A layer of quads that is drawn in tiles. Everything but `rect` and `tile` is placed by its centre. */
export class Pen extends Quads {
  constructor(private readonly sprites: HulkSheet) {
    super(sprites);
  }

  sprite(name: SpriteName, x: number, y: number, pose: Pose = {}): void {
    const { scaleX = 1, scaleY = 1, rotation = 0, alpha = 1 } = pose;
    const texture = this.sprites.of(name);
    const w = (scaleX * texture.width) / PIXELS_PER_TILE;
    const h = (scaleY * texture.height) / PIXELS_PER_TILE;
    this.spin(texture, x, y, w, h, WHITE, alpha, rotation);
  }

  /** Slightly oversized, so that no gap shows between neighbours. */
  tile(name: SpriteName, c: number, r: number, tint = WHITE): void {
    this.draw(this.sprites.of(name), c, r, TILE_SIDE, TILE_SIDE, tint);
  }

  disc(x: number, y: number, radius: number, color: number, alpha = 1): void {
    this.round('disc', x, y, radius, color, alpha);
  }

  /** An outline whose width grows with its radius. */
  circle(x: number, y: number, radius: number, color: number, alpha = 1): void {
    this.round('circle', x, y, radius, color, alpha);
  }

  glow(x: number, y: number, radius: number, color: number, alpha = 1): void {
    this.round('glow', x, y, radius, color, alpha);
  }

  /** A wedge from (x, y) that tapers to a point `dx`, `dy` away. */
  trail(x: number, y: number, dx: number, dy: number, width: number, color: number, alpha: number): void {
    this.spin(this.sprites.of('shard'), x, y, Math.hypot(dx, dy), width, color, alpha, Math.atan2(dy, dx), 0);
  }

  private round(name: SpriteName, x: number, y: number, radius: number, color: number, alpha: number): void {
    this.spin(this.sprites.of(name), x, y, 2 * radius, 2 * radius, color, alpha);
  }
}
