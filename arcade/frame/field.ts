import { Container } from 'pixi.js';
import type { ArcadeSize } from './contract';

/** A rectangle of the drawing area. */
export interface Box extends ArcadeSize {
  readonly x: number;
  readonly y: number;
}

/**
 * The part of the drawing area in which a game is played. What is added to `view` is drawn in the field's
 * own coordinates, from (0, 0) to its size.
 */
export class Field {
  readonly view = new Container();
  /** Where the field is in the drawing area. */
  box: Box = { x: 0, y: 0, w: 0, h: 0 };
  scale = 1;

  /** Scales a field of `size` to fit `room`, centred across; `alignY` is 0 for the top, 1 for the bottom. */
  fit(size: ArcadeSize, room: Box, alignY = 0.5): void {
    this.scale = Math.max(Number.EPSILON, Math.min(room.w / size.w, room.h / size.h) || 0);
    const w = size.w * this.scale;
    const h = size.h * this.scale;
    const x = Math.round(room.x + (room.w - w) / 2);
    const y = Math.round(room.y + (room.h - h) * alignY);
    this.box = { x, y, w, h };
    this.view.position.set(x, y);
    this.view.scale.set(this.scale);
  }

  /** From the drawing area, where pointers are, into the field. */
  toFieldX(x: number): number {
    return (x - this.box.x) / this.scale;
  }

  toFieldY(y: number): number {
    return (y - this.box.y) / this.scale;
  }

  /** From the field into the drawing area, for texts that keep their size. */
  toScreenX(x: number): number {
    return this.box.x + x * this.scale;
  }

  toScreenY(y: number): number {
    return this.box.y + y * this.scale;
  }
}
