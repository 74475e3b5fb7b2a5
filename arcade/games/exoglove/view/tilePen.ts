import { figure } from '../../../frame/draw/brush';
import { Pen } from '../../../frame/draw/pen';
import { SPECKS } from '../../../frame/draw/specks';
import { type Painting, SpriteSheet } from '../../../frame/draw/spriteSheet';
import { WHITE } from '../../../frame/palette';
import { BOSS_ART } from './sprites/bosses';
import { CRAWLER_ART } from './sprites/crawlers';
import { ENEMY_ART } from './sprites/enemies';
import { PICKUP_ICONS, PROP_ART } from './sprites/props';
import { SHAPE_ART } from './sprites/shapes';
import type { Art } from './sprites/sprite';

const ART = { ...SHAPE_ART, ...CRAWLER_ART, ...ENEMY_ART, ...BOSS_ART, ...PICKUP_ICONS, ...PROP_ART };
export type SpriteName = keyof typeof ART;

function painting({ radius, reach, paint }: Art, tile: number): Painting {
  const wholePixels = Math.ceil(2 * reach * radius * tile);
  return figure(2 * reach, 2 * reach, wholePixels / (2 * reach), paint);
}

/** Every sprite, painted for one size of tile. */
export class Sprites extends SpriteSheet<string> {
  constructor(readonly tile: number) {
    super(
      new Map<string, Painting>([
        ...SPECKS,
        ...Object.entries(ART).map(([name, art]) => [name, painting(art, tile)] as const),
      ]),
    );
  }
}

/** A `Pen` that sizes sprites by their radius. Positions and sizes are in units of `scale` pixels. */
export class TilePen {
  readonly quads: Pen<string>;
  scale = 1;

  constructor(private sprites: Sprites) {
    this.quads = new Pen(sprites);
  }

  use(sprites: Sprites, scale: number): void {
    this.sprites = sprites;
    this.scale = scale;
    this.quads.drawFrom(sprites);
  }

  /** `stretch` lengthens the sprite along its own x axis and thins it across. */
  sprite(
    name: SpriteName,
    x: number,
    y: number,
    r: number,
    color = WHITE,
    alpha = 1,
    rotation = 0,
    stretch = 1,
  ): void {
    const { scale } = this;
    const side = 2 * ART[name].reach * r * scale;
    this.quads.stamp(name, x * scale, y * scale, side * stretch, side / stretch, color, alpha, rotation);
  }

  disc(x: number, y: number, r: number, color: number, alpha = 1): void {
    const tiles = this.inTiles(r);
    const large = tiles > 0.8 ? 'plate' : 'coin';
    this.sprite(tiles > 0.2 ? large : 'dot', x, y, r, color, alpha);
  }

  /** Its line gets thicker with its radius. */
  ring(x: number, y: number, r: number, color: number, alpha = 1): void {
    this.sprite(this.inTiles(r) > 0.9 ? 'hoop' : 'ring', x, y, r, color, alpha);
  }

  /** For rings so large that a sprite would mostly draw their empty middle. */
  wideRing(x: number, y: number, r: number, width: number, color: number, alpha = 1): void {
    const { scale } = this;
    this.quads.ring(x * scale, y * scale, r * scale, width * scale, color, alpha);
  }

  glow(x: number, y: number, r: number, color: number, alpha: number): void {
    const { scale } = this;
    this.quads.glow(x * scale, y * scale, r * scale, color, alpha);
  }

  line(x0: number, y0: number, x1: number, y1: number, width: number, color: number, alpha = 1): void {
    const { scale } = this;
    this.quads.line(x0 * scale, y0 * scale, x1 * scale, y1 * scale, width * scale, color, alpha);
  }

  rect(x: number, y: number, w: number, h: number, color: number, alpha = 1): void {
    const { scale } = this;
    if (w > 0 && h > 0) this.quads.rect(x * scale, y * scale, w * scale, h * scale, color, alpha);
  }

  /** A length in pixels, in this pen's units. */
  pixels(length: number): number {
    return length / this.scale;
  }

  private inTiles(length: number): number {
    return (length * this.scale) / this.sprites.tile;
  }
}
