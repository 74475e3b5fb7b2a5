import { Circle, Container, type FederatedPointerEvent, Graphics, Text } from 'pixi.js';
import { triggerHaptic } from '../../../ui/kit/device';
import type { ArcadeInput } from '../input';
import { ARCADE_FONT, ARCADE_PALETTE } from '../palette';

export interface TouchButtonSpec {
  /** The name that `place` takes. */
  readonly id: string;
  /** The key it presses. */
  readonly key: string;
  /** Keeps the key down while pressed; otherwise every press is a tap. */
  readonly hold: boolean;
  readonly color: number;
  readonly glyph?: 'left' | 'right' | 'up' | 'jump' | 'down' | 'ring';
  /** Shown when there is no glyph. */
  readonly label?: string;
  /** False keeps the phone still. */
  readonly buzz?: boolean;
}

interface Button extends TouchButtonSpec {
  readonly disc: Graphics;
  readonly text: Text | null;
  cx: number;
  cy: number;
  r: number;
  pointer: number | null;
}

/** Round buttons drawn in the scene, for fingers and pens; a mouse passes through them. */
export class TouchButtons {
  /** The game adds it to its stage. */
  readonly view = new Container();
  private readonly buttons: readonly Button[];

  constructor(
    private readonly input: ArcadeInput,
    specs: readonly TouchButtonSpec[],
  ) {
    this.buttons = specs.map((spec) => this.make(spec));
  }

  private make(spec: TouchButtonSpec): Button {
    const disc = new Graphics();
    disc.eventMode = 'static';
    this.view.addChild(disc);
    const text =
      spec.label === undefined || spec.glyph
        ? null
        : new Text({
            text: spec.label,
            anchor: 0.5,
            style: { fontFamily: ARCADE_FONT, fontWeight: 'bold', fill: ARCADE_PALETTE.textBright },
          });
    if (text) this.view.addChild(text);
    const button: Button = { ...spec, disc, text, cx: 0, cy: 0, r: 0, pointer: null };
    disc.on('pointerdown', (event) => this.press(button, event));
    const release = (event: FederatedPointerEvent) => this.release(button, event);
    disc.on('pointerup', release);
    disc.on('pointerupoutside', release);
    disc.on('pointercancel', release);
    return button;
  }

  place(id: string, cx: number, cy: number, r: number): void {
    const button = this.buttons.find((one) => one.id === id);
    if (!button) return;
    // Turning the phone moves the button away from its finger.
    if (Math.hypot(cx - button.cx, cy - button.cy) > r) this.release(button, {});
    Object.assign(button, { cx, cy, r });
    button.disc.hitArea = new Circle(cx, cy, r);
    if (button.text) {
      button.text.position.set(cx, cy);
      button.text.style.fontSize = Math.round(0.52 * r);
    }
    paint(button);
  }

  /** Call it every frame: a pause empties the input while thumbs may stay where they are. */
  tick(): void {
    for (const { hold, pointer, key } of this.buttons) {
      if (hold && pointer !== null) this.input.held.add(key);
    }
  }

  private press(button: Button, event: FederatedPointerEvent): void {
    if (event.pointerType === 'mouse' || button.pointer !== null) return;
    button.pointer = event.pointerId;
    this.input.keyDown(button.key);
    if (!button.hold) this.input.keyUp(button.key);
    if (button.buzz !== false) triggerHaptic('light');
    paint(button);
  }

  private release(button: Button, { pointerId }: { pointerId?: number }): void {
    if (button.pointer === null) return;
    if (pointerId !== undefined && pointerId !== button.pointer) return;
    button.pointer = null;
    if (button.hold) this.input.keyUp(button.key);
    paint(button);
  }

  destroy(): void {
    for (const button of this.buttons) {
      if (button.hold && button.pointer !== null) this.input.keyUp(button.key);
      button.pointer = null;
    }
    this.view.destroy({ children: true });
  }
}

/** Corners as x, y pairs around the middle of the button. */
const TRIANGLES: Readonly<Record<'left' | 'right' | 'up' | 'jump' | 'down', readonly number[]>> = {
  left: [0.5, -1, -0.6, 0, 0.5, 1],
  right: [-0.5, -1, 0.6, 0, -0.5, 1],
  up: [0, -1, 1, 0.7, -1, 0.7],
  jump: [0, -1, 1, 0.7, -1, 0.7],
  down: [0, 1, 1, -0.7, -1, -0.7],
};

function paint({ disc, cx, cy, r, color, glyph, pointer }: Button): void {
  disc.clear();
  if (r <= 0) return;
  const pressed = pointer !== null;
  disc
    .circle(cx, cy, r)
    .fill({ color, alpha: pressed ? 0.55 : 0.18 })
    .stroke({ color, width: 2, alpha: pressed ? 0.95 : 0.5 });

  const n = 0.42 * r;
  const bright = ARCADE_PALETTE.textBright;
  if (glyph === 'ring') {
    disc.circle(cx, cy, 0.9 * n).stroke({ color: bright, width: 2.5 });
    disc.circle(cx, cy, 0.35 * n).fill(bright);
  } else if (glyph) {
    disc.poly(TRIANGLES[glyph].map((p, i) => (i % 2 === 0 ? cx : cy) + p * n)).fill(bright);
  }
}
