import { Container, Graphics, Text } from 'pixi.js';
import { ARCADE_FONT, ARCADE_PALETTE } from './palette';

export interface UiTextOptions {
  readonly size?: number;
  readonly fill?: number;
  readonly anchorX?: number;
  readonly anchorY?: number;
}

export interface UiButtonOptions {
  readonly label?: string;
  readonly onClick?: () => void;
  readonly enabled?: boolean;
  readonly fill?: number;
  readonly accent?: number;
}

/** Draws an icon of radius `r` around its middle. */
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

/** A rectangle from its upper left corner, or with a radius a circle around its middle. */
interface Hit {
  x: number;
  y: number;
  w: number;
  h: number;
  r: number | null;
  enabled: boolean;
  onClick: (() => void) | undefined;
}

const { panel, panel2, border, gold, goldDim, text: plain, textBright, textDim } = ARCADE_PALETTE;

/**
 * Controls that a game describes afresh in every frame, back to front, between `begin` and `end`. A press
 * is offered to `dispatch` first; what it does not take is the game's own.
 */
export class ImmediateUi {
  /** The game adds it to its scene. */
  readonly view = new Container();
  private readonly layer = new Graphics();
  private readonly texts: Text[] = [];
  private used = 0;
  private readonly hits: Hit[] = [];
  private controls = 0;

  constructor() {
    this.view.addChild(this.layer);
  }

  begin(): void {
    this.layer.clear();
    this.controls = 0;
    this.used = 0;
  }

  /** The n-th text of a frame is the n-th text object of the frames before. */
  text(x: number, y: number, content: string, options: UiTextOptions = {}): Text {
    const { size = 12, fill = plain, anchorX = 0, anchorY = 0 } = options;
    let label = this.texts[this.used];
    if (!label) {
      label = new Text({ style: { fontFamily: ARCADE_FONT } });
      this.texts.push(label);
      this.view.addChild(label);
    }
    this.used++;
    // Setting a style, even to what it was, draws the text anew.
    if (label.text !== content) label.text = content;
    if (label.style.fontSize !== size) label.style.fontSize = size;
    if (label.style.fill !== fill) label.style.fill = fill;
    label.anchor.set(anchorX, anchorY);
    label.position.set(x, y);
    label.visible = true;
    return label;
  }

  button(x: number, y: number, w: number, h: number, options: UiButtonOptions = {}): void {
    const { label, onClick, enabled = true, fill = panel, accent = goldDim } = options;
    this.layer
      .roundRect(x, y, w, h, 6)
      .fill(enabled ? fill : panel)
      .stroke({ width: 1.5, color: enabled ? accent : border });
    if (label !== undefined) {
      this.text(x + w / 2, y + h / 2, label, {
        size: h >= 34 ? 13 : 12,
        fill: enabled ? textBright : textDim,
        anchorX: 0.5,
        anchorY: 0.5,
      });
    }
    this.addHit(x, y, w, h, null, enabled, onClick);
  }

  disc(x: number, y: number, r: number, options: UiDiscOptions = {}): void {
    const { icon, label, labelSize = 11, accent = gold, enabled = true, onClick } = options;
    this.layer
      .circle(x, y, r)
      .fill({ color: panel2, alpha: 0.96 })
      .stroke({ width: 2, color: enabled ? accent : border });
    icon?.(this.layer, x, y, r * 0.5, accent, enabled ? 1 : 0.4);
    if (label !== undefined) {
      const fill = enabled ? textBright : textDim;
      this.text(x, y + r + 2, label, { size: labelSize, fill, anchorX: 0.5 });
    }
    this.addHit(x, y, 0, 0, r, enabled, onClick);
  }

  end(): void {
    for (let i = this.used; i < this.texts.length; i++) {
      const label = this.texts[i];
      if (label) label.visible = false;
    }
  }

  /** The records are used again in every frame, as the texts are. */
  private addHit(
    x: number,
    y: number,
    w: number,
    h: number,
    r: number | null,
    enabled: boolean,
    onClick: (() => void) | undefined,
  ): void {
    const known = this.hits[this.controls++];
    if (!known) {
      this.hits.push({ x, y, w, h, r, enabled, onClick });
      return;
    }
    known.x = x;
    known.y = y;
    known.w = w;
    known.h = h;
    known.r = r;
    known.enabled = enabled;
    known.onClick = onClick;
  }

  /** Whether a control of the last frame took the press; one that is off takes it and does nothing. */
  dispatch(x: number, y: number): boolean {
    const hit = this.hits.slice(0, this.controls).findLast((control) => covers(control, x, y));
    if (hit?.enabled) hit.onClick?.();
    return hit !== undefined;
  }
}

function covers({ x, y, w, h, r }: Hit, px: number, py: number): boolean {
  if (r !== null) return Math.hypot(px - x, py - y) <= r;
  return px >= x && px <= x + w && py >= y && py <= y + h;
}
