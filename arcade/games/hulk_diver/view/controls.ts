import type { Container } from 'pixi.js';
import { clamp, type Point } from '../../../frame/maths';
import { ARCADE_PALETTE } from '../../../frame/palette';
import { Fingers } from '../../../frame/touch/fingers';
import type { TouchButtonSpec } from '../../../frame/touch/touchButtons';
import type { HulkLayout, PadButton } from './layout';

const { blue, purple } = ARCADE_PALETTE;

export const HULK_TOUCH_BUTTONS: readonly (TouchButtonSpec & { readonly id: PadButton })[] = [
  { id: 'left', key: 'a', hold: true, glyph: 'left', color: blue },
  { id: 'right', key: 'd', hold: true, glyph: 'right', color: blue },
  { id: 'jump', key: 'space', hold: true, glyph: 'jump', color: blue },
  { id: 'morph', key: 'arrowdown', hold: false, glyph: 'ring', color: purple },
];

/** The mouse, or the latest finger that came down outside the buttons: it aims, and fires while it is down. */
export class AimPointer {
  /** In pixels. */
  position: Point = { x: 0, y: 0 };
  private readonly fingers: Fingers;
  private tapped = false;
  private placed: HulkLayout | null = null;

  constructor(stage: Container) {
    this.fingers = new Fingers(stage, {
      down: (finger) => this.tap(finger),
      move: (finger) => {
        if (finger === this.fingers.down.at(-1)) this.position = { x: finger.x, y: finger.y };
      },
      hover: (x, y) => {
        this.position = { x, y };
      },
    });
  }

  tap({ x, y }: Point): void {
    this.position = { x, y };
    this.tapped = true;
  }

  /** Call it once a frame. A tap that came and went between two frames counts too. */
  consumeDown(): boolean {
    const down = this.tapped || this.fingers.down.length > 0;
    this.tapped = false;
    return down;
  }

  /** The pointer keeps its place in the field, so that turning the phone does not leave it off screen. */
  layout(layout: HulkLayout): void {
    const before = this.placed;
    const across = before ? this.position.x / before.w : 0.5;
    const down = before ? (this.position.y - before.fieldTop) / before.fieldHeight : 0.4;
    const y = layout.fieldTop + down * layout.fieldHeight;
    this.position = { x: across * layout.w, y: clamp(y, 0, layout.h) };
    this.placed = layout;
  }
}
