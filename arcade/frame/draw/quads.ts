import { type Container, Particle, ParticleContainer, type Texture } from 'pixi.js';
import { clamp, TAU } from '../maths';

export interface QuadsOptions {
  /** Adds its light to what is below. */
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

  /** A sprite stretched over a rectangle. */
  draw(texture: Texture, x: number, y: number, w: number, h: number, color = 0xffffff, alpha = 1): void {
    this.put(texture, x, y, w, h, color, alpha, 0, 0, 0);
  }

  rect(x: number, y: number, w: number, h: number, color: number, alpha = 1): void {
    this.put(this.sheet.white, x, y, w, h, color, alpha, 0, 0, 0);
  }

  /** A sprite around a point, turned by `rotation`; `anchorX` is where the point is in its width. */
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

  line(x0: number, y0: number, x1: number, y1: number, width: number, color: number, alpha = 1): void {
    const [dx, dy] = [x1 - x0, y1 - y0];
    this.put(this.sheet.white, x0, y0, Math.hypot(dx, dy), width, color, alpha, Math.atan2(dy, dx), 0, 0.5);
  }

  /** From one angle to another, in pieces short enough to look round. */
  arc(
    x: number,
    y: number,
    r: number,
    from: number,
    to: number,
    width: number,
    color: number,
    alpha = 1,
  ): void {
    const pieces = Math.ceil((clamp(12 + r / 2, 16, 96) * Math.abs(to - from)) / TAU);
    const step = (to - from) / pieces;
    const length = 2 * r * Math.tan(Math.abs(step) / 2);
    for (let i = 0; i < pieces; i++) {
      const angle = from + (i + 0.5) * step;
      const [px, py] = [x + Math.cos(angle) * r, y + Math.sin(angle) * r];
      this.put(this.sheet.white, px, py, length, width, color, alpha, angle + Math.PI / 2, 0.5, 0.5);
    }
  }

  ring(x: number, y: number, r: number, width: number, color: number, alpha = 1): void {
    this.arc(x, y, r, 0, TAU, width, color, alpha);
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
    // Packed as the GPU takes it: the setters of tint and alpha would parse the colour for every quad.
    const bgr = ((color & 0xff) << 16) | (color & 0xff00) | ((color >> 16) & 0xff);
    quad.color = bgr + ((clamp(alpha, 0, 1) * 255) << 24);
  }

  end(): void {
    this.layer.particleChildren.length = this.used;
  }

  destroy(): void {
    this.layer.destroy();
  }
}
