import { type Container, Particle, ParticleContainer, type Texture } from 'pixi.js';

export interface QuadsOptions {
  /** Adds its light to what lies below. */
  readonly glow?: boolean;
}

const ALL_MOVE = { vertex: true, position: true, rotation: true, uvs: true, color: true };

/**
 * Draws sprites of one sheet afresh in every frame, in the order of the calls: a single draw call, and no
 * allocation once the busiest frame is over.
 */
export class Quads {
  private readonly layer: ParticleContainer;
  private readonly pool: Particle[] = [];
  private used = 0;

  constructor(
    private sheet: { readonly white: Texture },
    { glow = false }: QuadsOptions = {},
  ) {
    this.layer = new ParticleContainer({
      texture: sheet.white,
      dynamicProperties: ALL_MOVE,
      blendMode: glow ? 'add' : 'normal',
    });
  }

  /** The game adds it to its scene. */
  get view(): Container {
    return this.layer;
  }

  /** Draws from another sheet, after a change of size. */
  drawFrom(sheet: { readonly white: Texture }): void {
    this.sheet = sheet;
    this.layer.texture = sheet.white;
  }

  begin(): void {
    this.used = 0;
  }

  /** A picture stretched over a rectangle. */
  draw(texture: Texture, x: number, y: number, w: number, h: number, color = 0xffffff, alpha = 1): void {
    this.put(texture, x, y, w, h, color, alpha, 0, 0, 0);
  }

  rect(x: number, y: number, w: number, h: number, color: number, alpha = 1): void {
    this.put(this.sheet.white, x, y, w, h, color, alpha, 0, 0, 0);
  }

  /** A picture around a point, turned by `rotation`; `anchorX` is where the point lies in its width. */
  spin(
    texture: Texture,
    x: number,
    y: number,
    w: number,
    h: number,
    color: number,
    alpha: number,
    rotation = 0,
    anchorX = 0.5,
  ): void {
    this.put(texture, x, y, w, h, color, alpha, rotation, anchorX, 0.5);
  }

  private put(
    texture: Texture,
    x: number,
    y: number,
    w: number,
    h: number,
    color: number,
    alpha: number,
    rotation: number,
    anchorX: number,
    anchorY: number,
  ): void {
    let quad = this.pool[this.used];
    if (!quad) {
      quad = new Particle(texture);
      this.pool.push(quad);
    }
    this.layer.particleChildren[this.used++] = quad;
    quad.texture = texture;
    quad.x = x;
    quad.y = y;
    quad.scaleX = w / texture.width;
    quad.scaleY = h / texture.height;
    quad.rotation = rotation;
    quad.anchorX = anchorX;
    quad.anchorY = anchorY;
    quad.tint = color;
    quad.alpha = alpha;
  }

  end(): void {
    this.layer.particleChildren.length = this.used;
  }

  destroy(): void {
    this.layer.destroy();
  }
}
