/*
 * Places the fixed things of a circuit and draws them through the chase camera. `adopt` turns
 * positions along the lap into points in the world once per circuit, and each frame only projects
 * them. Props are sorted by depth and drawn in two passes, with the ships between them:
 * `drawFeatures` goes first and measures the depths, and `drawNearGantries` relies on them.
 */
import type { Point } from '../../../frame/maths';
import { WHITE } from '../../../frame/palette';
import { besideNode, type RacerCircuit } from '../rules/circuit';
import type { RacerState } from '../rules/state';
import type { PropKind } from '../tables/circuitSpec';
import { type ChaseCamera, vis } from './camera';
import { RACER_COLORS, scaleColor } from './colors';
import { drawGantry, PROP_PAINTERS, PROP_SIZES, type PropBox } from './props';
import type { Shapes } from './shapes';
import { RIBBON, VIEW_LAYOUT } from './tuning';

/**
 * A prop with its place in the world; all but `depth` stays fixed until the next circuit.
 */
interface PlacedProp {
  readonly kind: PropKind;
  /**
   * The place in the circuit's own list, kept because sorting changes the order of the array.
   */
  readonly index: number;
  readonly foot: Point;
  /** The other leg of a gantry. */
  readonly far: Point;
  /**
   * Measured from the camera to `foot`, anew in each `drawFeatures`.
   */
  depth: number;
}

const PROP_LAT = 1.35;
/**
 * One leg stands at minus this offset and the other at plus, so the gantry spans the road.
 */
const GANTRY_LAT = 1.16;
const MIN_PROP_DEPTH = 2;
const MIN_PROP_PX = 2;
const MINE = { lit: 0xff4444, unlit: 0xffa8a8 };

/**
 * `f` is a share of the lap: 0.25 on a circuit of length 2000 is the point at 500.
 */
export function pointOnCircuit(circuit: RacerCircuit, f: number, lat: number): Point {
  return besideNode(circuit.nodeAtS(f * circuit.length), lat);
}

/** A gantry between the camera and the car hangs over the ships. */
const isOverhead = ({ kind, depth }: PlacedProp) => kind === 'gantry' && depth < RIBBON.zNear;

/** What is fixed on and beside the road: boost pads, mines and props. */
export class Trackside {
  private padPts: readonly Point[] = [];
  private minePts: readonly Point[] = [];
  private propPts: PlacedProp[] = [];

  constructor(
    private readonly on: Shapes,
    private readonly camera: ChaseCamera,
  ) {}

  /**
   * Replaces all three lists, so nothing of the previous circuit remains.
   */
  adopt(circuit: RacerCircuit): void {
    this.padPts = circuit.pads.map(({ at, lat }) => pointOnCircuit(circuit, at, lat));
    this.minePts = circuit.mines.map(({ at, lat }) => pointOnCircuit(circuit, at, lat));
    this.propPts = circuit.props.map(({ at, side, kind }, index) => ({
      kind,
      index,
      foot: pointOnCircuit(circuit, at, kind === 'gantry' ? -GANTRY_LAT : side * PROP_LAT),
      far: pointOnCircuit(circuit, at, GANTRY_LAT),
      depth: 0,
    }));
  }

  /** All that is drawn under the ships. */
  drawFeatures(sim: RacerState): void {
    for (const pad of this.padPts) this.drawPad(pad, sim.raceT);
    // A mine blinks three times a second, and neighbours in the list are in opposite states: at
    // time 0 the first is lit and the second is not.
    for (const [index, mine] of this.minePts.entries()) this.drawMine(mine, (6 * sim.raceT + index) % 2 < 1);
    for (const prop of this.propPts) prop.depth = this.camera.depthOf(prop.foot.x, prop.foot.y);
    // Farthest first, so that nearer props cover those behind them. All depths must be fresh
    // before this.
    this.propPts.sort((a, b) => b.depth - a.depth);
    for (const prop of this.propPts) if (!isOverhead(prop)) this.drawProp(prop, sim);
  }

  /**
   * Call this after `drawFeatures` in the same frame, once the ships are drawn; it uses the depths
   * and the order left there.
   */
  drawNearGantries(sim: RacerState): void {
    for (const prop of this.propPts) if (isOverhead(prop)) this.drawProp(prop, sim);
  }

  private drawPad(pad: Point, t: number): void {
    const { on, camera } = this;
    const { x, y, scale, depth, visible } = camera.projectPoint(pad.x, pad.y);
    if (!visible) return;
    // The lower limit keeps a distant pad readable: at a height of 400 and a scale of 0.1 it would
    // be 2.2 px, and is drawn at 7.
    const size = Math.max(VIEW_LAYOUT.minHazardPx, 0.055 * camera.h * scale);
    // Pulses between 0.25 and 0.85 before `vis` is applied for the depth.
    const alpha = (0.55 + 0.3 * Math.sin(8 * t)) * vis(depth);
    // Offsets are in units of the pad's size, with positive `down` toward the bottom of the
    // screen.
    const point = (across: number, down: number) => ({ x: x + across * size, y: y + down * size });
    on.glow(x, y, 1.7 * size, 1.2 * size, RACER_COLORS.boost, 0.4 * vis(depth));
    on.triangle(point(0, -1), point(0.8, 0.45), point(-0.8, 0.45), RACER_COLORS.boost, alpha);
    on.quad(point(0, -0.6), point(0.45, 0.25), point(0, -0.05), point(-0.45, 0.25), WHITE, alpha);
  }

  private drawMine(mine: Point, lit: boolean): void {
    const { on, camera } = this;
    const { x, y, scale, depth, visible } = camera.projectPoint(mine.x, mine.y);
    if (!visible) return;
    const size = Math.max(VIEW_LAYOUT.minHazardPx, 0.032 * camera.h * scale);
    const alpha = vis(depth);
    const color = lit ? MINE.lit : MINE.unlit;
    const [top, bottom] = [
      { x, y: y - size },
      { x, y: y + size },
    ];
    // The glow is red in both states and only weaker when unlit, so the mine does not vanish
    // between blinks.
    on.glow(x, y, 2.4 * size, 2.4 * size, MINE.lit, (lit ? 0.6 : 0.28) * alpha);
    on.triangle(top, { x: x - size, y }, bottom, color, alpha);
    // The right half is darker, which gives the flat diamond a ridge down the middle.
    on.triangle(top, { x: x + size, y }, bottom, scaleColor(color, 0.7), alpha);
    on.disc(x, y, 0.22 * size, lit ? WHITE : RACER_COLORS.void, alpha);
  }

  private drawProp({ kind, index, foot, far, depth }: PlacedProp, { venue, raceT }: RacerState): void {
    // The depth is tested first, so props out of range are not projected at all.
    const box = depth >= MIN_PROP_DEPTH && depth < RIBBON.drawDist ? this.boxAt(foot, kind) : null;
    if (!box || box.h < MIN_PROP_PX) return;
    const light = { alpha: vis(depth), accent: venue.accent, t: raceT, index };
    if (kind === 'gantry') {
      // A gantry needs both legs on the camera's side; if the far one cannot be projected, the
      // whole gantry is left out. It skips the test against the screen's sides, because its span
      // can cross the screen while a leg is outside.
      const farBox = this.boxAt(far, kind);
      if (farBox) drawGantry(this.on, box, farBox, light);
    } else if (box.x + 2 * box.w > 0 && box.x - 2 * box.w < this.camera.w) {
      // Reached only when the prop, with a margin of two widths on either side, touches the
      // screen.
      PROP_PAINTERS[kind](this.on, box, light);
    }
  }

  private boxAt(foot: Point, kind: PropKind): PropBox | null {
    const { x, y, depth, visible } = this.camera.projectPoint(foot.x, foot.y);
    if (!visible) return null;
    const { w, h } = PROP_SIZES[kind];
    // Width and height use separate scales of the camera, so a prop's proportions can change with
    // its depth.
    return { x, y, w: w * this.camera.groundScale(depth).kx, h: h * this.camera.heightScale(depth) };
  }
}
