/*
 * Scales a circuit to fit a small panel and marks the cars on it. `adopt` measures the circuit,
 * stores scale and midpoint, and builds the fixed outline; `drawMinimap` then puts the dots into
 * the caller's `Shapes` through the same `toMap`, so dots and outline agree. `adopt` has to run
 * first for each circuit.
 */
import { Graphics } from 'pixi.js';
import type { Point } from '../../../frame/maths';
import { ARCADE_PALETTE, WHITE } from '../../../frame/palette';
import type { RacerCircuit } from '../rules/circuit';
import type { RacerState } from '../rules/state';
import type { Shapes } from './shapes';
import { VIEW_LAYOUT } from './tuning';

export const MINIMAP_BOX = { w: 100, h: 70 } as const;
/** The outline uses every nth node. */
const NODE_STRIDE = 4;

/** The circuit from above. Its position is its centre; the outline is built once per race. */
export class Minimap extends Graphics {
  private mapScale = 1;
  private mapCx = 0;
  private mapCy = 0;

  adopt(circuit: RacerCircuit): void {
    const xs = circuit.nodes.map(({ x }) => x);
    const ys = circuit.nodes.map(({ y }) => y);
    const [left, right, top, bottom] = [Math.min(...xs), Math.max(...xs), Math.min(...ys), Math.max(...ys)];
    // The smaller ratio serves both axes, so the circuit fits without distortion: of 0.02 and
    // 0.03, 0.02 is used.
    this.mapScale = Math.min(VIEW_LAYOUT.mapW / (right - left), VIEW_LAYOUT.mapH / (bottom - top));
    this.mapCx = (left + right) / 2;
    this.mapCy = (top + bottom) / 2;

    const { w, h } = MINIMAP_BOX;
    // `toMap` reads the scale and midpoint, so they must be set before this.
    const start = this.toMap(circuit.nodeAtS(0));
    this.clear()
      .rect(-w / 2, -h / 2, w, h)
      .fill({ color: ARCADE_PALETTE.panel, alpha: 0.55 })
      .stroke({ color: ARCADE_PALETTE.border, width: 1 })
      .poly(circuit.nodes.filter((_, i) => i % NODE_STRIDE === 0).map((node) => this.toMap(node)))
      .stroke({ color: ARCADE_PALETTE.textDim, alpha: 0.9, width: 1.5 })
      .circle(start.x, start.y, 1.6)
      .fill(ARCADE_PALETTE.textBright);
  }

  /** Only the cars move, so they are all that a frame draws. */
  drawMinimap(on: Shapes, sim: RacerState): void {
    for (const rival of sim.rivals) if (!rival.out) this.drawDot(on, rival.car, 1.8, rival.def.color);
    // The player comes last, over the rivals; the larger white disc leaves a rim one pixel wide.
    this.drawDot(on, sim.car, 3.5, WHITE);
    this.drawDot(on, sim.car, 2.5, sim.machine.def.color);
  }

  private drawDot(on: Shapes, car: Point, r: number, color: number): void {
    const { x, y } = this.toMap(car);
    // `on` does not share this object's position, so it is added by hand.
    on.disc(this.x + x, this.y + y, r, color);
  }

  private toMap({ x, y }: Point): Point {
    return { x: (x - this.mapCx) * this.mapScale, y: (y - this.mapCy) * this.mapScale };
  }
}
