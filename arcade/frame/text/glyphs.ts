import { CanvasSource, Rectangle, Texture } from 'pixi.js';
import { paintResolution } from '../draw/spriteSheet';
import { ARCADE_FONT } from '../palette';

/** The width of a character as a part of the font size; the font is monospaced. */
export const CHAR_WIDTH = 0.6;
export const LINE_HEIGHT = 1.3;

/** A cell is wider than a character, for signs that reach over. */
const CELL = { w: 1.1, h: 1.4 } as const;
const COLUMNS = 16;
const ROWS = 9;
const PRINTABLE_ASCII = Array.from({ length: 94 }, (_, i) => String.fromCharCode(33 + i));
/** Smaller sizes are painted exactly; larger ones share the next of these. */
const LARGE_SIZES = [16, 20, 26, 32];
const OUTLINE_COLOR = 'rgb(4 4 10 / 0.85)';
const OUTLINE_WIDTH = 0.2;

export interface GlyphLook {
  readonly bold: boolean;
  /** A dark edge, for text over a busy scene. */
  readonly outline: boolean;
}

/** The characters of one size and look, in white. Those beyond ASCII are painted at their first use. */
export class GlyphSheet {
  private readonly canvas = document.createElement('canvas');
  private readonly source: CanvasSource;
  private readonly glyphs = new Map<string, Texture>();
  private readonly cellW: number;
  private readonly cellH: number;
  /** The font size in the sheet's own pixels. */
  readonly fontSize: number;

  constructor(
    size: number,
    private readonly look: GlyphLook,
  ) {
    this.fontSize = size * paintResolution();
    this.cellW = 2 * Math.ceil((this.fontSize * CELL.w) / 2);
    this.cellH = 2 * Math.ceil((this.fontSize * CELL.h) / 2);
    this.canvas.width = COLUMNS * this.cellW;
    this.canvas.height = ROWS * this.cellH;
    this.source = new CanvasSource({ resource: this.canvas });
    for (const char of PRINTABLE_ASCII) this.paint(char);
  }

  /** Its middle is the middle of the character. */
  of(char: string): Texture {
    const known = this.glyphs.get(char);
    if (known) return known;
    if (this.glyphs.size === COLUMNS * ROWS) return this.of('?');
    const painted = this.paint(char);
    this.source.update();
    return painted;
  }

  private paint(char: string): Texture {
    const { cellW, cellH, fontSize, glyphs } = this;
    const x = (glyphs.size % COLUMNS) * cellW;
    const y = Math.floor(glyphs.size / COLUMNS) * cellH;
    const on = this.canvas.getContext('2d');
    if (on) {
      on.font = `${this.look.bold ? 700 : 400} ${fontSize}px ${ARCADE_FONT}`;
      on.textAlign = 'center';
      on.fillStyle = '#fff';
      on.strokeStyle = OUTLINE_COLOR;
      on.lineJoin = 'round';
      on.lineWidth = OUTLINE_WIDTH * fontSize;
      const [centre, baseline] = [x + cellW / 2, y + Math.round(cellH / 2 + 0.36 * fontSize)];
      const widest = cellW - 2 - (this.look.outline ? on.lineWidth : 0);
      if (this.look.outline) on.strokeText(char, centre, baseline, widest);
      on.fillText(char, centre, baseline, widest);
    }
    const texture = new Texture({ source: this.source, frame: new Rectangle(x, y, cellW, cellH) });
    glyphs.set(char, texture);
    return texture;
  }
}

const sheets = new Map<string, GlyphSheet>();

export function glyphSheet(size: number, look: GlyphLook): GlyphSheet {
  const painted = size <= 16 ? Math.ceil(size) : (LARGE_SIZES.find((large) => large >= size) ?? 32);
  const key = `${painted} ${look.bold} ${look.outline}`;
  let sheet = sheets.get(key);
  if (!sheet) {
    sheet = new GlyphSheet(painted, look);
    sheets.set(key, sheet);
  }
  return sheet;
}

/** The sheets last as long as a run. */
export function forgetGlyphSheets(): void {
  sheets.clear();
}
