import { Container } from 'pixi.js';
import { ARCADE_PALETTE } from '../palette';
import { CHAR_WIDTH, LINE_HEIGHT } from './glyphs';
import { Label } from './label';

export interface HudLineOptions {
  readonly size?: number;
  readonly color?: number;
  readonly bold?: boolean;
  /** For a backdrop that can be as light as the text. */
  readonly outline?: boolean;
  /** Between two items of a row, and left out where the line wraps. */
  readonly separator?: string;
  /** 0 starts each row at the left edge, 0.5 centres it, 1 ends it at the right edge. */
  readonly align?: number;
}

/** An item in the line's colour or in its own. An empty one takes no room. */
export type HudItem = string | { readonly text: string; readonly color: number };

/** Figures and words in a row that wraps between its items. Its position is its upper left corner. */
export class HudLine extends Container {
  /** The bottom of the last row, in the parent's coordinates. */
  bottom = 0;
  /** Where the last row ends, in the parent's coordinates. */
  end = 0;
  private readonly options: Required<HudLineOptions>;
  private readonly labels: Label[] = [];
  private used = 0;

  constructor(options: HudLineOptions = {}) {
    super();
    this.options = {
      size: 14,
      color: ARCADE_PALETTE.text,
      bold: false,
      outline: false,
      separator: '   ',
      align: 0,
      ...options,
    };
  }

  /** Call it every frame; it uploads nothing. */
  set(items: readonly HudItem[], maxWidth: number, size = this.options.size): this {
    const { color, separator } = this.options;
    const gap = separator.length * CHAR_WIDTH * size;
    let [x, y, rowStart, rowHeight] = [0, 0, 0, 0];
    this.used = 0;
    for (const item of items) {
      const text = typeof item === 'string' ? item : item.text;
      if (text === '') continue;
      if (x > 0 && x + gap + text.length * CHAR_WIDTH * size > maxWidth) {
        this.alignRow(rowStart, x, maxWidth);
        [x, y, rowStart] = [0, y + rowHeight, this.used];
      } else if (x > 0) {
        this.place(separator, color, x, y, Number.POSITIVE_INFINITY, size);
        x += gap;
      }
      const label = this.place(text, typeof item === 'string' ? color : item.color, x, y, maxWidth, size);
      x += label.textW;
      rowHeight = Math.max(label.textH, Math.round(LINE_HEIGHT * size));
    }
    this.end = this.x + this.alignRow(rowStart, x, maxWidth) + x;
    this.bottom = this.y + y + rowHeight;
    for (const [index, label] of this.labels.entries()) label.visible = index < this.used;
    return this;
  }

  private place(text: string, color: number, x: number, y: number, maxWidth: number, size: number): Label {
    const { bold, outline } = this.options;
    let label = this.labels[this.used++];
    if (!label) {
      label = this.addChild(new Label({ bold, outline }));
      this.labels.push(label);
    }
    label.set(text, maxWidth, size).position.set(x, y);
    label.tint = color;
    return label;
  }

  /** Returns by how much the row was moved. */
  private alignRow(firstLabel: number, width: number, maxWidth: number): number {
    const shift = (maxWidth - width) * this.options.align;
    if (shift !== 0) for (const label of this.labels.slice(firstLabel, this.used)) label.x += shift;
    return shift;
  }
}
