import { Rectangle, Texture } from 'pixi.js';

/** A sprite of `w` by `h` layout pixels, painted from its upper left corner. */
export interface Painting {
  readonly w: number;
  readonly h: number;
  paint(on: CanvasRenderingContext2D): void;
}

const SHEET_WIDTH = 1024;
/** Empty pixels between sprites: a neighbour must not bleed in when one is drawn enlarged. */
const GAP = 2;

/** Canvas pixels per layout pixel: the screen's own, up to what the renderer uses on a phone. */
export function paintResolution(): number {
  return Math.min(2, Math.max(1, globalThis.devicePixelRatio || 1));
}

/**
 * Sprites painted once on one sheet, so that `Quads` can draw thousands of them in one go. The sheet
 * goes with the renderer of its run.
 */
export class SpriteSheet<Name extends string = never> {
  /** A plain white area: for rectangles and lines. */
  readonly white: Texture;
  private readonly textures = new Map<Name, Texture>();

  constructor(
    paintings: ReadonlyMap<Name, Painting>,
    readonly scale = paintResolution(),
  ) {
    const frames = new Map<Name, Rectangle>();
    const white = new Rectangle(GAP + 2, GAP + 2, 4, 4);
    const widest = Math.max(0, ...[...paintings.values()].map(({ w }) => Math.ceil(w * scale)));
    const sheetWidth = Math.max(SHEET_WIDTH, widest + 2 * GAP);
    let [x, y, shelf] = [3 * GAP + 8, GAP, 8];
    for (const [name, { w, h }] of paintings) {
      const [width, height] = [Math.ceil(w * scale), Math.ceil(h * scale)];
      if (x + width + GAP > sheetWidth) [x, y, shelf] = [GAP, y + shelf + GAP, 0];
      frames.set(name, new Rectangle(x, y, width, height));
      x += width + GAP;
      shelf = Math.max(shelf, height);
    }

    const sheet = document.createElement('canvas');
    sheet.width = sheetWidth;
    sheet.height = y + shelf + GAP;
    const on = sheet.getContext('2d');
    if (on) {
      on.fillStyle = '#fff';
      on.fillRect(GAP, GAP, 8, 8);
      for (const [name, { x, y }] of frames) {
        on.save();
        on.translate(x, y);
        on.scale(scale, scale);
        paintings.get(name)?.paint(on);
        on.restore();
      }
    }
    const { source } = Texture.from(sheet, true);
    this.white = new Texture({ source, frame: white });
    for (const [name, frame] of frames) {
      this.textures.set(name, new Texture({ source, frame }));
    }
  }

  of(name: Name): Texture {
    return this.textures.get(name) ?? this.white;
  }

  /** After a change of size: gives way to `next` in all `layers`, and returns it. */
  replaceWith<Next>(next: Next, layers: readonly { drawFrom(sheet: NoInfer<Next>): void }[]): Next {
    for (const layer of layers) layer.drawFrom(next);
    this.destroy();
    return next;
  }

  /** For a sheet that another one replaces during the run. */
  destroy(): void {
    // Unloading frees the GPU's copy. Destroying would warn, as the last frame's shader still refers to it.
    this.white.source.unload();
  }
}
