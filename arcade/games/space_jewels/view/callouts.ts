import { Container } from 'pixi.js';
import { ScorePopups } from '../../../frame/effects/popups';
import { retain } from '../../../frame/lists';
import { clamp } from '../../../frame/maths';
import { BLACK } from '../../../frame/palette';
import { textWidth } from '../../../frame/text/label';
import { JEWEL_BOARD_PIXELS } from '../tables/looks';
import type { Point } from './layout';
import type { JewelsPen } from './sprites';

/** A line of text. `size` and `dy`, its distance below the first line, are in board units. */
export interface CalloutLine {
  readonly text: string;
  readonly color: number;
  readonly size: number;
  readonly ttl: number;
  readonly dy?: number;
}

/** The room that a line takes, around its centre. */
interface Box {
  readonly x: number;
  y: number;
  readonly w: number;
  readonly h: number;
  ttl: number;
}

/** In screen pixels per second. */
const RISE = 22;
const SMALLEST_TEXT = 13;
/** Tried in turn, in board units, until a text is clear of the others. */
const SHIFTS = Array.from({ length: 25 }, (_, i) => 12 * Math.ceil(i / 2) * (i % 2 === 0 ? -1 : 1));

function overlap(a: Box, b: Box, shift: number): boolean {
  return Math.abs(a.x - b.x) < (a.w + b.w) / 2 && Math.abs(a.y + shift - b.y) < (a.h + b.h) / 2;
}

/** Points and banners over the board. A new one makes way for those that are still there. */
export class Callouts {
  readonly view = new Container();
  private readonly popups = new ScorePopups(this.view, RISE);
  private readonly boxes: Box[] = [];
  private scale = 1;

  layout(scale: number): void {
    this.scale = scale;
    this.popups.clear();
    this.boxes.length = 0;
  }

  pop(at: Point, ...lines: readonly CalloutLine[]): void {
    const placed = lines.map((line) => this.measure(line, at));
    const isFree = (shift: number) => placed.every(({ box }) => this.hasRoom(box, shift));
    const shift = SHIFTS.find(isFree) ?? 0;
    for (const { line, box, fontSize } of placed) {
      box.y += shift;
      this.boxes.push(box);
      this.popups.add(line.text, line.color, box.x, box.y, { fontSize, ttl: line.ttl });
    }
  }

  update(dt: number): void {
    this.popups.update(dt);
    retain(this.boxes, (box) => {
      box.y -= (RISE * dt) / this.scale;
      box.ttl -= dt;
      return box.ttl > 0;
    });
  }

  /** Darkens the gems behind each text. */
  drawShadows(pen: JewelsPen): void {
    for (const { x, y, w, h, ttl } of this.boxes) {
      pen.stamp('shadow', x, y, 1.35 * w + h, 2 * h, BLACK, Math.min(1, 2 * ttl));
    }
  }

  destroy(): void {
    this.popups.destroy();
  }

  private measure(line: CalloutLine, { x, y }: Point) {
    const fontSize = Math.max(SMALLEST_TEXT, Math.round(line.size * this.scale));
    const h = (1.1 * fontSize) / this.scale;
    const w = (textWidth(line.text, fontSize) + fontSize / 2) / this.scale;
    const box = {
      x: clamp(x, w / 2, JEWEL_BOARD_PIXELS - w / 2),
      y: y + (line.dy ?? 0),
      w,
      h,
      ttl: line.ttl,
    };
    return { line, box, fontSize };
  }

  /** It also has to stay on the board while it rises. */
  private hasRoom(box: Box, shift: number): boolean {
    const y = box.y + shift;
    const onBoard = y - (RISE * box.ttl) / this.scale > 0 && y + box.h / 2 < JEWEL_BOARD_PIXELS;
    return onBoard && !this.boxes.some((other) => overlap(box, other, shift));
  }
}
