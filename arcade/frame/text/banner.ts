import { Text, type TextStyleOptions } from 'pixi.js';
import { ARCADE_FONT, ARCADE_PALETTE } from '../palette';
import { CHAR_WIDTH } from './glyphs';
import { wrapLines } from './wrap';

export interface BannerOptions {
  readonly size?: number;
  /** It shrinks to this size before it wraps: three quarters of its size, and at least 10, when absent. */
  readonly minSize?: number;
  readonly color?: number;
  readonly bold?: boolean;
  /** Outline, shadow or letter spacing. */
  readonly style?: TextStyleOptions;
}

/** A centred headline that always fits its width. Its colour is its `tint`; a new text is one upload. */
export class Banner extends Text {
  private readonly options: BannerOptions;
  private content = '';
  private maxWidth = 0;
  private wantedSize = 0;

  constructor(options: BannerOptions = {}) {
    const { color = ARCADE_PALETTE.gold, bold = false, style } = options;
    const fontWeight = bold ? 'bold' : 'normal';
    super({
      anchor: 0.5,
      tint: color,
      style: { fontFamily: ARCADE_FONT, fontWeight, fill: 0xffffff, align: 'center', ...style },
    });
    this.options = options;
  }

  /** Cheap when nothing has changed. An empty text hides the banner. */
  show(content: string, maxWidth: number, size = this.options.size ?? 14): this {
    this.visible = content !== '';
    const same = content === this.content && maxWidth === this.maxWidth && size === this.wantedSize;
    if (same || !this.visible) return this;
    [this.content, this.maxWidth, this.wantedSize] = [content, maxWidth, size];

    const { minSize = Math.max(10, Math.round(0.75 * size)) } = this.options;
    const spacing = this.style.letterSpacing;
    const fitting = (parts: readonly string[]) => {
      const longest = Math.max(...parts.map(({ length }) => length));
      return Math.floor((maxWidth / longest - spacing) / CHAR_WIDTH);
    };
    // A single word that is too long shrinks further, since it cannot wrap.
    const least = Math.min(minSize, fitting(content.split(/\s/)));
    const fontSize = Math.max(1, Math.min(size, Math.max(least, fitting(content.split('\n')))));
    this.style.fontSize = fontSize;
    this.text = wrapLines(content, Math.floor(maxWidth / (CHAR_WIDTH * fontSize + spacing) + 1e-6)).join(
      '\n',
    );
    return this;
  }
}
