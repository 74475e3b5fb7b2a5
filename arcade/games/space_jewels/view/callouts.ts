import { Container } from 'pixi.js';
import { type PopupSpot, PopupSpots } from '../../../frame/effects/popupSpots';
import { ScorePopups } from '../../../frame/effects/popups';
import { clamp, type Point } from '../../../frame/maths';
import { BLACK } from '../../../frame/palette';
import { textWidth } from '../../../frame/text/label';
import { JEWEL_BOARD_PIXELS } from '../tables/looks';
import type { JewelsPen } from './sprites';

/** A line of text. `size` and `dy`, its distance below the first line, are in board units. */
export interface CalloutLine {
  readonly text: string;
  readonly color: number;
  readonly size: number;
  readonly ttl: number;
  readonly dy?: number;
}

/** In screen pixels per second. */
const RISE = 22;
const SMALLEST_TEXT = 13;
/** Tried in turn, in board units, until a text is clear of the others. */
const SHIFTS = Array.from({ length: 25 }, (_, i) => 12 * Math.ceil(i / 2) * (i % 2 === 0 ? -1 : 1));

/** Points and banners over the board. A new one makes way for those that are still there. */
export class Callouts {
  readonly view = new Container();
  private readonly popups = new ScorePopups(this.view, RISE);
  private readonly spots = new PopupSpots();
  private scale = 1;

  layout(scale: number): void {
    this.scale = scale;
    this.popups.clear();
    this.spots.clear();
  }

  pop(at: Point, ...lines: readonly CalloutLine[]): void {
    const placed = lines.map((line) => this.measure(line, at));
    const isFree = (shift: number) => placed.every(({ spot }) => this.hasRoom(spot, shift));
    const shift = SHIFTS.find(isFree) ?? 0;
    for (const { line, spot, fontSize } of placed) {
      spot.y += shift;
      this.spots.taken.push(spot);
      this.popups.add(line.text, line.color, spot.x, spot.y, { fontSize, ttl: line.ttl });
    }
  }

  update(dt: number): void {
    this.popups.update(dt);
    this.spots.update(dt, RISE / this.scale);
  }

  /** Darkens the gems behind each text. */
  drawShadows(pen: JewelsPen): void {
    for (const { x, y, w, h, life } of this.spots.taken) {
      pen.stamp('shadow', x, y, 1.35 * w + h, 2 * h, BLACK, Math.min(1, 2 * life));
    }
  }

  destroy(): void {
    this.popups.destroy();
  }

  private measure(line: CalloutLine, { x, y }: Point) {
    const fontSize = Math.max(SMALLEST_TEXT, Math.round(line.size * this.scale));
    const h = (1.1 * fontSize) / this.scale;
    const w = (textWidth(line.text, fontSize) + fontSize / 2) / this.scale;
    const spot = {
      x: clamp(x, w / 2, JEWEL_BOARD_PIXELS - w / 2),
      y: y + (line.dy ?? 0),
      w,
      h,
      life: line.ttl,
    };
    return { line, spot, fontSize };
  }

  /** It also has to stay on the board while it rises. */
  private hasRoom(spot: PopupSpot, shift: number): boolean {
    const y = spot.y + shift;
    const top = y - spot.h / 2 - (RISE * spot.life) / this.scale;
    const onBoard = top > 0 && y + spot.h / 2 < JEWEL_BOARD_PIXELS;
    return onBoard && this.spots.isFree(spot, shift);
  }
}
