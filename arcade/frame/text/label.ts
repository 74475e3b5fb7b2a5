import { Container, Sprite } from 'pixi.js';
import { ARCADE_PALETTE } from '../palette';
import { CHAR_WIDTH, type GlyphLook, glyphSheet, LINE_HEIGHT } from './glyphs';
import { wrapLines } from './wrap';

export interface LabelOptions extends Partial<GlyphLook> {
  readonly size?: number;
  readonly color?: number;
  /** Which point of the text is at the label's position: 0 left or top, 1 right or bottom. */
  readonly anchorX?: number;
  readonly anchorY?: number;
}

/** The width of one line of text. */
export function textWidth(text: string, size: number): number {
  return text.length * CHAR_WIDTH * size;
}

/**
 * A text made of one sprite per character, so that changing it uploads nothing: for scores, timers and all
 * else that changes often. Its colour is its `tint`.
 */
export class Label extends Container {
  /** The size of the text as it is laid out now. */
  textW = 0;
  textH = 0;
  private readonly sprites: Sprite[] = [];
  private readonly options: Required<Omit<LabelOptions, 'color' | 'size'>>;
  private content = '';
  private size: number;
  private maxWidth = Number.POSITIVE_INFINITY;

  constructor({ size = 14, color = ARCADE_PALETTE.text, ...options }: LabelOptions = {}) {
    super();
    this.options = { bold: false, outline: false, anchorX: 0, anchorY: 0, ...options };
    this.size = size;
    this.tint = color;
  }

  get text(): string {
    return this.content;
  }

  /** Cheap when nothing has changed. A text wider than `maxWidth` wraps. */
  set(text: string, maxWidth = Number.POSITIVE_INFINITY, size = this.size): this {
    if (text === this.content && maxWidth === this.maxWidth && size === this.size) return this;
    this.content = text;
    this.maxWidth = maxWidth;
    this.size = size;
    this.layOut();
    return this;
  }

  private layOut(): void {
    const { size, sprites } = this;
    const { anchorX, anchorY } = this.options;
    const sheet = glyphSheet(size, this.options);
    const advance = CHAR_WIDTH * size;
    const pitch = Math.round(LINE_HEIGHT * size);
    const lines = wrapLines(this.content, Math.floor(this.maxWidth / advance + 1e-6)).map((line) => [
      ...line,
    ]);
    this.textW = advance * Math.max(...lines.map(({ length }) => length));
    this.textH = pitch * lines.length;
    let used = 0;
    for (const [row, line] of lines.entries()) {
      for (const [column, char] of line.entries()) {
        if (char === ' ') continue;
        const sprite = sprites[used++] ?? this.addSprite();
        sprite.texture = sheet.of(char);
        sprite.scale.set(size / sheet.fontSize);
        sprite.x = (column + 0.5 - anchorX * line.length) * advance;
        sprite.y = (row + 0.5) * pitch - anchorY * this.textH;
        sprite.visible = true;
      }
    }
    for (const spare of sprites.slice(used)) spare.visible = false;
  }

  private addSprite(): Sprite {
    const sprite = this.addChild(new Sprite({ anchor: 0.5, roundPixels: true }));
    this.sprites.push(sprite);
    return sprite;
  }
}
