import { Rectangle, Texture } from 'pixi.js';

/** A picture of `w` by `h` layout pixels, painted from its upper left corner. */
export interface Painting {
  readonly w: number;
  readonly h: number;
  paint(on: CanvasRenderingContext2D): void;
}

const SHEET_WIDTH = 1024;
/** Empty pixels between sprites: a neighbour must not shine through when one is drawn enlarged. */
const GAP = 2;

/** The sharpness that the screen has, within what phones draw easily. */
function screenScale(): number {
  return Math.min(3, Math.max(1, globalThis.devicePixelRatio || 1));
}

/**
 * Small sprites painted once on one sheet, so that `Quads` can draw thousands of them in one go. The sheet
 * goes with the renderer of its run.
 */
export class SpriteSheet<Name extends string = never> {
  /** A plain white area: the stuff of rectangles. */
  readonly white: Texture;
  private readonly textures = new Map<Name, Texture>();

  constructor(paintings: ReadonlyMap<Name, Painting>, scale = screenScale()) {
    const frames = new Map<Name, Rectangle>();
    const white = new Rectangle(GAP + 2, GAP + 2, 4, 4);
    let [x, y, shelf] = [3 * GAP + 8, GAP, 8];
    for (const [name, { w, h }] of paintings) {
      const [width, height] = [Math.ceil(w * scale), Math.ceil(h * scale)];
      if (x + width + GAP > SHEET_WIDTH) [x, y, shelf] = [GAP, y + shelf + GAP, 0];
      frames.set(name, new Rectangle(x, y, width, height));
      x += width + GAP;
      shelf = Math.max(shelf, height);
    }

    const sheet = document.createElement('canvas');
    sheet.width = SHEET_WIDTH;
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
}
