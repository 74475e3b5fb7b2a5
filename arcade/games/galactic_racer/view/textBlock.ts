import { Container } from 'pixi.js';
import type { ArcadeSize } from '../../../frame/contract';
import { ARCADE_PALETTE } from '../../../frame/palette';
import { Label, textWidth } from '../../../frame/text/label';
import type { TextLine } from './texts';

const LARGEST = 13;
const SMALLEST = 10;

const COLORS: Readonly<Record<TextLine['style'], number>> = {
  body: ARCADE_PALETTE.text,
  table: ARCADE_PALETTE.text,
  heading: ARCADE_PALETTE.textBright,
  highlight: ARCADE_PALETTE.gold,
  hint: 0x9c9cb8,
};

/** A text that is too wide breaks first at its last wide gap, or else after a sentence. */
export function breakAtGap(text: string, size: number, maxWidth: number): string {
  if (textWidth(text, size) <= maxWidth) return text;
  return text.replace(/^(.*\S) {2,}|^(.*\.) /, '$1$2\n');
}

/** Centred lines in the largest size that fits. Its position is the middle of its upper edge. */
export class TextBlock extends Container {
  /** The size of the text as it is laid out now. */
  textW = 0;
  textH = 0;
  private readonly labels: Label[] = [];

  constructor(private readonly bold = false) {
    super();
  }

  fit(lines: readonly TextLine[], room: ArcadeSize): void {
    for (let size = LARGEST; size >= SMALLEST; size--) {
      const tablesFit = lines.every(
        ({ text, style }) => style !== 'table' || textWidth(text, size) <= room.w,
      );
      this.layOut(lines, room.w, size);
      if (tablesFit && this.textH <= room.h) return;
    }
  }

  private layOut(lines: readonly TextLine[], maxWidth: number, size: number): void {
    this.textW = this.textH = 0;
    for (const [i, { text, style }] of lines.entries()) {
      const label = this.labels[i] ?? this.addLabel();
      label.set(breakAtGap(text, size, maxWidth), maxWidth, size).tint = COLORS[style];
      label.y = this.textH;
      this.textW = Math.max(this.textW, label.textW);
      this.textH += text === '' ? Math.round(label.textH / 2) : label.textH;
    }
    for (const [i, label] of this.labels.entries()) label.visible = i < lines.length;
  }

  private addLabel(): Label {
    const label = this.addChild(new Label({ anchorX: 0.5, bold: this.bold }));
    this.labels.push(label);
    return label;
  }
}
