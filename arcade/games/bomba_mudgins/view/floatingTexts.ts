import { Container } from 'pixi.js';
import type { ArcadeSize } from '../../../frame/contract';
import { ScorePopups } from '../../../frame/effects/popups';
import type { Field } from '../../../frame/field';
import { retain } from '../../../frame/lists';
import { clamp } from '../../../frame/maths';
import { textWidth } from '../../../frame/text/label';
import { textScale } from './layout';

const RISE = 28;
const SECONDS = 1;
const GAP = 4;

/** The place of a text on the screen, around its centre. */
interface Place {
  readonly x: number;
  y: number;
  readonly w: number;
  readonly h: number;
  left: number;
}

/** Points and praise. One blast makes a dozen at once, so each moves up until it covers no other. */
export class FloatingTexts {
  readonly view = new Container();
  private readonly popups = new ScorePopups(this.view, RISE);
  private readonly taken: Place[] = [];
  private screenW = 0;

  constructor(private readonly field: Field) {}

  resize(screen: ArcadeSize): void {
    this.screenW = screen.w;
    this.popups.keepInside(screen);
    this.popups.clear();
    this.taken.length = 0;
  }

  add(text: string, color: number, worldX: number, worldY: number, size = 13): void {
    const { field } = this;
    const fontSize = Math.round(size * textScale(field));
    const w = textWidth(text, fontSize) + GAP;
    const x = clamp(field.toScreenX(worldX), w / 2 + GAP, this.screenW - w / 2 - GAP);
    const place = { x, y: field.toScreenY(worldY), w, h: fontSize, left: SECONDS };
    while (this.taken.some((other) => overlap(place, other))) place.y -= GAP;
    this.taken.push(place);
    this.popups.add(text, color, x, place.y, { fontSize, ttl: SECONDS });
  }

  update(dt: number): void {
    this.popups.update(dt);
    retain(this.taken, (place) => {
      place.y -= RISE * dt;
      place.left -= dt;
      return place.left > 0;
    });
  }

  destroy(): void {
    this.popups.destroy();
  }
}

function overlap(a: Place, b: Place): boolean {
  return Math.abs(a.x - b.x) < (a.w + b.w) / 2 && Math.abs(a.y - b.y) < (a.h + b.h) / 2;
}
