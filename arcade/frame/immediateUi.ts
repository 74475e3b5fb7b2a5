import { Container, Graphics } from 'pixi.js';
import { ARCADE_PALETTE } from './palette';
import { Label } from './text/label';

export interface UiTextOptions {
  readonly size?: number;
  readonly fill?: number;
  readonly anchorX?: number;
  readonly anchorY?: number;
  /** A longer text wraps. Its lines are centred on each other. */
  readonly maxWidth?: number;
}

export interface UiPanelOptions {
  readonly corner?: number;
  readonly fill?: number;
  readonly alpha?: number;
  /** The colour of its outline; it has none when absent. */
  readonly accent?: number;
}

export interface UiButtonOptions {
  readonly label?: string;
  readonly onClick?: () => void;
  readonly enabled?: boolean;
  readonly fill?: number;
  readonly accent?: number;
}

/**
 * Draws an icon of radius `r` around a point. It is called only when the disc's look changes, so it must
 * depend on nothing but its arguments, and be the same function from frame to frame.
 */
export type UiIcon = (
  layer: Graphics,
  x: number,
  y: number,
  r: number,
  accent: number,
  alpha: number,
) => void;

export interface UiDiscOptions {
  readonly icon?: UiIcon;
  readonly label?: string;
  readonly labelSize?: number;
  readonly accent?: number;
  readonly enabled?: boolean;
  readonly onClick?: () => void;
}

interface Shape {
  readonly graphics: Graphics;
  /** Everything that its geometry was built from. */
  look: readonly unknown[];
}

interface Control {
  covers(x: number, y: number): boolean;
  /** Absent while the control is disabled. */
  readonly onClick: (() => void) | undefined;
}

const BUTTON_CORNER = 6;
const { panel, panel2, border, gold, goldDim, text: plain, textBright, textDim } = ARCADE_PALETTE;

/** Display objects that are handed out in the same order in every frame. */
class Pool<Item> {
  private readonly items: Item[] = [];
  private used = 0;

  constructor(private readonly create: () => Item) {}

  rewind(): void {
    this.used = 0;
  }

  next(): Item {
    const item = this.items[this.used] ?? this.create();
    this.items[this.used++] = item;
    return item;
  }

  unused(): readonly Item[] {
    return this.items.slice(this.used);
  }
}

/**
 * Controls that a game describes afresh in every frame, back to front, between `begin` and `end`. Shapes and
 * texts are pooled and rebuilt only when their look changes; moving one costs nothing. A press is offered to
 * `dispatch` first, and what it does not take is the game's own.
 */
export class ImmediateUi {
  /** The game adds it to its scene. */
  readonly view = new Container({ sortableChildren: true });
  private readonly texts = new Pool(() => this.view.addChild(new Label({ anchorX: 0.5 })));
  private readonly shapes = new Pool<Shape>(() => {
    const graphics = this.view.addChild(new Graphics());
    // Outlined circles have too many vertices to be batched by default, and would cost a draw call each.
    graphics.context.batchMode = 'batch';
    return { graphics, look: [] };
  });
  private readonly controls: Control[] = [];
  private depth = 0;

  begin(): void {
    this.texts.rewind();
    this.shapes.rewind();
    this.controls.length = 0;
    this.depth = 0;
  }

  text(x: number, y: number, content: string, options: UiTextOptions = {}): Label {
    const { size = 12, fill = plain, anchorX = 0, anchorY = 0, maxWidth } = options;
    const label = this.texts.next().set(content, maxWidth, size);
    if (label.tint !== fill) label.tint = fill;
    this.show(label, x + (0.5 - anchorX) * label.textW, y - anchorY * label.textH);
    return label;
  }

  /** A rounded box that takes no presses. */
  panel(x: number, y: number, w: number, h: number, options: UiPanelOptions = {}): void {
    const { corner = BUTTON_CORNER, fill = panel, alpha = 1, accent } = options;
    const graphics = this.staleShape(x, y, ['box', w, h, corner, fill, alpha, accent]);
    graphics?.roundRect(0, 0, w, h, corner).fill({ color: fill, alpha });
    if (accent !== undefined) graphics?.stroke({ width: 1.5, color: accent });
  }

  button(x: number, y: number, w: number, h: number, options: UiButtonOptions = {}): void {
    const { label, onClick, enabled = true, fill = panel, accent = goldDim } = options;
    this.panel(x, y, w, h, enabled ? { fill, accent } : { accent: border });
    if (label !== undefined) {
      this.text(x + w / 2, y + h / 2, label, {
        size: h >= 34 ? 13 : 12,
        fill: enabled ? textBright : textDim,
        anchorX: 0.5,
        anchorY: 0.5,
      });
    }
    this.controls.push({
      covers: (px, py) => px >= x && px <= x + w && py >= y && py <= y + h,
      onClick: enabled ? onClick : undefined,
    });
  }

  disc(x: number, y: number, r: number, options: UiDiscOptions = {}): void {
    const { icon, label, labelSize = 11, accent = gold, enabled = true, onClick } = options;
    const graphics = this.staleShape(x, y, ['disc', r, accent, enabled, icon]);
    if (graphics) {
      graphics
        .circle(0, 0, r)
        .fill({ color: panel2, alpha: 0.96 })
        .stroke({ width: 2, color: enabled ? accent : border });
      icon?.(graphics, 0, 0, r * 0.5, accent, enabled ? 1 : 0.4);
    }
    if (label !== undefined) {
      this.text(x, y + r + 2, label, { size: labelSize, fill: enabled ? textBright : textDim, anchorX: 0.5 });
    }
    this.controls.push({
      covers: (px, py) => Math.hypot(px - x, py - y) <= r,
      onClick: enabled ? onClick : undefined,
    });
  }

  end(): void {
    for (const label of this.texts.unused()) label.visible = false;
    for (const { graphics } of this.shapes.unused()) graphics.visible = false;
  }

  /** Whether a control of the last frame took the press; a disabled one takes it and does nothing. */
  dispatch(x: number, y: number): boolean {
    const hit = this.controls.findLast((control) => control.covers(x, y));
    hit?.onClick?.();
    return hit !== undefined;
  }

  /** Shows the next pooled shape. Returns it, cleared, only when it has to be built for a new look. */
  private staleShape(x: number, y: number, look: readonly unknown[]): Graphics | undefined {
    const shape = this.shapes.next();
    this.show(shape.graphics, x, y);
    if (look.every((value, i) => value === shape.look[i])) return undefined;
    shape.look = look;
    return shape.graphics.clear();
  }

  private show(item: Container, x: number, y: number): void {
    item.position.set(x, y);
    item.zIndex = this.depth++;
    item.visible = true;
  }
}
