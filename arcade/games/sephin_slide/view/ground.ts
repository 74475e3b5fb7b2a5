import { Container, Graphics } from 'pixi.js';
import { hashNoise, lerp } from '../../../frame/maths';
import { BLACK, darken, mixColor } from '../../../frame/palette';
import type { Segment } from '../rules/terrain';
import type { Sea } from '../tables/seas';
import type { Projection } from './projection';
import type { SlidePen } from './sprites';

/** The depth of the bright top layer, in world units. */
const CRUST = 0.06;
/** Where each darker layer under the crust ends. The last is deeper than any screen shows. */
const STRATA = [0.15, 0.27, 0.42, 0.6, 4] as const;
const FLECKS_PER_UNIT = 22;
/** The ground goes on beyond both ends of a sea, as the camera may lag or shake past them. */
const OVERHANG = 1;
const MARGIN_PX = 20;
/** A pit darkens over its first `fade` world units, as the ridges behind it have the colour of the ground. */
const PIT = { fade: 0.16, alpha: 0.7, edgeDepth: 0.5 } as const;

/** One shape per segment, built once in pixels at zoom 1; pits, lips and cracks are drawn over them every frame. */
export class GroundView {
  readonly layer = new Container();
  private pieces: { seg: Segment; shape: Graphics }[] = [];

  constructor(private readonly view: Projection) {}

  /** For a new sea or a new size. */
  rebuild(): void {
    const { lvl, field } = this.view.run;
    for (const { shape } of this.pieces) shape.destroy();
    this.pieces = lvl.segs.map((seg) => ({
      seg,
      shape: this.layer.addChild(buildShape(this.extended(seg), lvl.sea, field.h)),
    }));
  }

  draw(pen: SlidePen): void {
    const { view } = this;
    this.layer.position.set(view.sxOf(0), view.syOf(0));
    this.layer.scale.set(1 / view.run.zoom);
    this.drawPits(pen);
    for (const { seg, shape } of this.pieces) {
      shape.visible = !seg.broken && view.shows(seg.x0, seg.x1, MARGIN_PX);
      if (!shape.visible) continue;
      this.drawLip(pen, this.extended(seg));
      if (seg.frail) this.drawCracks(pen, seg);
    }
  }

  private drawPits(pen: SlidePen): void {
    let before: Segment | undefined;
    for (const { seg } of this.pieces) {
      if (seg.broken) continue;
      if (before && before.x1 < seg.x0 && this.view.shows(before.x1, seg.x0, MARGIN_PX)) {
        this.drawPit(pen, before.x1, seg.x0, seg.y0);
      }
      before = seg;
    }
  }

  private drawPit(pen: SlidePen, x0: number, x1: number, y: number): void {
    const { view } = this;
    const { S, lvl } = view.run;
    const [left, right, top] = [view.sxOf(x0), view.sxOf(x1), view.syOf(y)];
    const [fade, edge] = [PIT.fade * S, PIT.edgeDepth * S];
    pen.stamp('veil', (left + right) / 2, top + fade / 2, right - left, fade, BLACK, PIT.alpha);
    pen.rect(left, top + fade, right - left, view.area.h, BLACK, PIT.alpha);
    for (const x of [left, right]) pen.stamp('veil', x, top + edge / 2, 2, edge, lvl.sea.sheen, 0.7, Math.PI);
  }

  private extended(seg: Segment): Segment {
    if (seg.x0 === 0) return { ...seg, x0: -OVERHANG };
    return seg.x1 === this.view.run.lvl.worldW ? { ...seg, x1: seg.x1 + OVERHANG } : seg;
  }

  private drawLip(pen: SlidePen, { x0, y0, x1, y1 }: Segment): void {
    const { view } = this;
    const { lvl, t, field } = view.run;
    const { lipPulse, sheen } = lvl.sea;
    const alpha = lipPulse > 0 ? 0.75 + Math.sin(6 * t + 3 * x0) * lipPulse : 0.85;
    const width = Math.max(3, 0.008 * field.h);
    pen.line(view.sxOf(x0), view.syOf(y0), view.sxOf(x1), view.syOf(y1), width, sheen, alpha);
  }

  private drawCracks(pen: SlidePen, { x0, x1, y0, crack }: Segment): void {
    const { view } = this;
    const { lvl, S, field } = view.run;
    const { groundDark } = lvl.sea;
    const [left, right, top] = [view.sxOf(x0), view.sxOf(x1), view.syOf(y0)];
    const length = (0.02 + 0.045 * crack) * S;
    for (let quarter = 1; quarter < 4; quarter++) {
      const x = lerp(left, right, quarter / 4);
      pen.line(x, top, x - 0.4 * length, top + length, 1.5, groundDark, 0.35 + 0.55 * crack);
    }
    pen.line(left, top, right, top, Math.max(2, 0.005 * field.h), groundDark, 0.25 + 0.5 * crack);
  }
}

function buildShape({ x0, y0, x1, y1 }: Segment, sea: Sea, unit: number): Graphics {
  const shape = new Graphics();
  const layer = (from: number, to: number, color: number) => {
    const corners = [x0, y0 + from, x1, y1 + from, x1, y1 + to, x0, y0 + to];
    shape.poly(corners.map((length) => length * unit)).fill(color);
  };
  const body = mixColor(sea.ground, sea.groundDark, 0.55);
  layer(0, CRUST, sea.ground);
  for (const [i, to] of STRATA.entries()) {
    layer(STRATA[i - 1] ?? CRUST, to, mixColor(body, darken(sea.groundDark, 0.35), i / STRATA.length));
  }
  layer(CRUST, CRUST + 1 / unit, mixColor(body, sea.groundDark, 0.5));

  // Flecks give the eye something to measure the speed by.
  const slope = (y1 - y0) / (x1 - x0);
  for (let i = 0; i < FLECKS_PER_UNIT * (x1 - x0); i++) {
    const length = 0.015 + 0.04 * hashNoise(i, x1);
    const x = lerp(x0, x1 - length, hashNoise(x0, i));
    const y = y0 + slope * (x - x0) + 0.02 + 0.6 * hashNoise(i + x0, y1) ** 2;
    shape.moveTo(x * unit, y * unit).lineTo((x + length) * unit, (y + slope * length) * unit);
  }
  return shape.stroke({ color: sea.sheen, alpha: 0.2, width: Math.max(1, 0.004 * unit) });
}
