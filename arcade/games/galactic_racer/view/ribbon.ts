/*
 * Builds the road surface, rails, start chequers and centre dashes as coloured quads, afresh at
 * each update. `update` first moves the camera to the car, then lets the sampler project
 * cross-sections of the lap through that camera, and turns each visible segment into quads before
 * one flush. Depth is settled by order alone: segments come far first, and within a segment later
 * quads cover earlier ones. The palette and gust strength are kept between updates and take effect
 * at the next one.
 */
import { at } from '../../../frame/lists';
import { clamp, lerp } from '../../../frame/maths';
import { mixColor } from '../../../frame/palette';
import type { CarState } from '../rules/car';
import type { RacerCircuit } from '../rules/circuit';
import { gustSide, magnetSide, stripSide } from '../rules/driving';
import { SURFACE_FLAGS } from '../tables/circuitSpec';
import { ChaseCamera } from './camera';
import { scaleColor } from './colors';
import { QuadMesh } from './quadMesh';
import { type RoadSample, RoadSampler } from './roadSamples';
import { CHEQUER, RIBBON, RIBBON_EDGES, RIBBON_SHADE } from './tuning';

export type RoadPalette = Readonly<Record<'roadA' | 'roadB' | 'railA' | 'railB' | 'accent' | 'fog', number>>;

const DEFAULT_PALETTE: RoadPalette = {
  roadA: 0x2a2a3e,
  roadB: 0x33334a,
  railA: 0xff4444,
  railB: 0xffffff,
  accent: 0xffa040,
  fog: 0x0a0a14,
};

const TINTS = {
  start: 0xebf0ff,
  ramp: 0x40c7d9,
  slick: 0xa8c7ff,
  strip: 0x1fff00,
  magnet: 0x9c59b5,
  gust: 0xdbe09e,
  dash: 0xccd1e6,
};

/** Eight columns, two walls, two caps and the centre dash. */
const QUADS_PER_SEGMENT = 13;
const LAST_EDGE = RIBBON_EDGES.length - 1;
/**
 * A whole number only while the count of columns is even; with eight columns it is edge 4.
 */
const CENTRE_EDGE = LAST_EDGE / 2;

/** The road and its rails, as one mesh. It is also the camera through which all else is placed. */
export class RoadRibbon extends ChaseCamera {
  private readonly quads = new QuadMesh(RIBBON.maxSamples * QUADS_PER_SEGMENT);
  private readonly sampler = new RoadSampler();
  /**
   * Fields are initialised in order, so this must stay below `quads`.
   */
  readonly mesh = this.quads.mesh;
  private pal = DEFAULT_PALETTE;
  private gustEnv = 0;

  palette(colors: RoadPalette): void {
    this.pal = colors;
  }

  gust(envelope: number): void {
    this.gustEnv = envelope;
  }

  /** `s` is the car's lap distance and `t` the race time. */
  update(circuit: RacerCircuit, car: CarState, s: number, t: number): void {
    // Must come before the walk, which projects through this same object; otherwise the road would
    // be seen from the car's previous place.
    this.follow(car);
    for (const sample of this.sampler.walk(this, circuit, s)) this.emitSegment(sample, circuit.stripeLen, t);
    this.quads.flush();
  }

  destroy(): void {
    this.quads.destroy();
  }

  private emitSegment(near: RoadSample, stripeLen: number, t: number): void {
    const { arc, flags, next: far } = near;
    const stripe = Math.floor(arc / stripeLen);
    // With stripes of 50, arc 130 lies in stripe 2, so parity 0 selects the A colours.
    const parity = stripe % 2;
    // Swings between 0.3 and 0.8; the `arc` term makes the pulse travel along the road.
    const pulse = 0.55 + 0.25 * Math.sin(6 * t + 0.06 * arc);
    for (let k = 0; k < LAST_EDGE; k++) {
      // The column's middle decides its colour, so one column never mixes two surfaces across its
      // width.
      const middle = (at(RIBBON_EDGES, k) + at(RIBBON_EDGES, k + 1)) / 2;
      const color = this.columnColor(middle, flags, parity, stripe === 0, pulse);
      // The corners go round the quad. They share a colour, but each takes the crown, sheen and
      // fog of its own edge, so the shading runs smoothly into the neighbouring quads.
      this.roadCorner(near, k, color);
      this.roadCorner(near, k + 1, color);
      this.roadCorner(far, k + 1, color);
      this.roadCorner(far, k, color);
    }
    // The sampler also cuts the first stripe at row boundaries, so one row number holds for the
    // whole segment. This follows the road columns in order to cover them.
    if (stripe === 0) this.emitChequers(near, Math.floor((CHEQUER.rows * arc) / stripeLen));

    const rail = this.railBase(parity);
    // The eighth power narrows each crest to a short light. Negative halves are cut first, since
    // an even power would turn them into a second light between the crests.
    const runningLight = Math.max(0, Math.sin(0.014 * arc - 2.2 * t)) ** 8;
    const cap = mixColor(scaleColor(rail, 1.35), this.pal.accent, RIBBON_SHADE.capGlow * runningLight);
    this.emitWall(near, 0, rail, cap);
    this.emitWall(near, LAST_EDGE, rail, cap);
    // Dashes appear on odd stripes only, which leaves the gaps. The depth test drops segments that
    // start behind the camera.
    if (parity === 1 && near.depth > 0 && near.depth < RIBBON.centreDashTo) this.emitDash(near);
  }

  private emitChequers(near: RoadSample, row: number): void {
    const cornerAt = ({ edges, fog }: RoadSample, square: number) => {
      // The outermost column on each side is left out, so the chequers stay between the rails.
      const [left, right, t] = [at(edges, 1), at(edges, LAST_EDGE - 1), square / CHEQUER.across];
      this.corner(lerp(left.x, right.x, t), lerp(left.y, right.y, t), CHEQUER.color, 1, fog);
    };
    // Starting at 0 on even rows and 1 on odd rows offsets the squares; the gaps show the plain
    // start colour.
    for (let square = row % 2; square < CHEQUER.across; square += 2) {
      cornerAt(near, square);
      cornerAt(near, square + 1);
      cornerAt(near.next, square + 1);
      cornerAt(near.next, square);
    }
  }

  private emitWall(near: RoadSample, edge: number, rail: number, cap: number): void {
    const far = near.next;
    const a = at(near.edges, edge);
    const b = at(far.edges, edge);
    // The wall blends from the `wallFoot` shade at the road to the `wall` shade at its top, and
    // each end has its own fog.
    this.corner(a.x, a.y, rail, RIBBON_SHADE.wallFoot, near.fog);
    this.corner(a.x, a.wallY, rail, RIBBON_SHADE.wall, near.fog);
    this.corner(b.x, b.wallY, rail, RIBBON_SHADE.wall, far.fog);
    this.corner(b.x, b.y, rail, RIBBON_SHADE.wallFoot, far.fog);

    // The cap overlaps the upper part of the wall, so it has to be written after it.
    this.corner(a.x, a.capY, cap, 1, near.fog);
    this.corner(a.x, a.wallY, cap, 1, near.fog);
    this.corner(b.x, b.wallY, cap, 1, far.fog);
    this.corner(b.x, b.capY, cap, 1, far.fog);
  }

  private emitDash(near: RoadSample): void {
    const far = near.next;
    const a = at(near.edges, CENTRE_EDGE);
    const b = at(far.edges, CENTRE_EDGE);
    const nearHalf = dashHalfWidth(near);
    const farHalf = dashHalfWidth(far);
    const color = mixColor(this.pal.roadB, TINTS.dash, 0.5);
    this.corner(a.x - nearHalf, a.y, color, 1, near.fog);
    this.corner(a.x + nearHalf, a.y, color, 1, near.fog);
    this.corner(b.x + farHalf, b.y, color, 1, far.fog);
    this.corner(b.x - farHalf, b.y, color, 1, far.fog);
  }

  private roadBase(parity: number): number {
    return parity === 0 ? this.pal.roadA : this.pal.roadB;
  }

  private railBase(parity: number): number {
    return parity === 0 ? this.pal.railA : this.pal.railB;
  }

  private columnColor(
    middle: number,
    flags: number,
    parity: number,
    isStart: boolean,
    pulse: number,
  ): number {
    // Columns beyond the road's edge take the rail's colour, a little darker than the wall's foot.
    if (Math.abs(middle) > 1) return scaleColor(this.railBase(parity), 0.9 * RIBBON_SHADE.wallFoot);
    if (isStart) return TINTS.start;
    let color = this.roadBase(parity);
    if (flags === 0) return color;
    // Surfaces can combine, and each tint is mixed over the result so far, so the order of these
    // steps affects the colour.
    if (flags & SURFACE_FLAGS.ramp) color = mixColor(color, TINTS.ramp, 0.45);
    if (flags & SURFACE_FLAGS.slick) color = mixColor(color, TINTS.slick, 0.22);
    // The product is positive only on the side that the flag names: side -1 and middle -0.75 give
    // 0.75. A side of 0 never passes.
    if (stripSide(flags) * middle > 0.5) color = mixColor(color, TINTS.strip, pulse);
    if (magnetSide(flags) * middle > 0.6) color = mixColor(color, TINTS.magnet, 0.8 * pulse);
    const windFrom = gustSide(flags);
    if (windFrom === 0) return color;
    // A gust shows most on the side that it pushes toward.
    const leeward = clamp(0.45 - 0.9 * windFrom * middle, 0, 1);
    // With wind from side 1, middle -0.5 and a full envelope, `leeward` is 0.9 and the mix 0.12 +
    // 0.306 = 0.426. At envelope 0 a faint 0.12 still marks the zone.
    return mixColor(color, TINTS.gust, 0.12 + 0.34 * this.gustEnv * leeward);
  }

  private roadCorner(sample: RoadSample, edge: number, color: number): void {
    const { x, y, crown } = at(sample.edges, edge);
    this.corner(x, y, color, crown * sample.sheen, sample.fog);
  }

  /** Shades a colour and fogs it. This runs for every vertex, so it does both in one pass over the channels. */
  private corner(x: number, y: number, color: number, shade: number, fog: number): void {
    const fogColor = this.pal.fog;
    let lit = 0;
    for (let shift = 0; shift <= 16; shift += 8) {
      // Shades can exceed 1, and a channel above 255 would spill into the next one.
      const channel = Math.min(255, ((color >> shift) & 0xff) * shade);
      // The shift drops the fraction. Channel 64 at shade 1.5 becomes 96; fog 0.5 toward 10 makes
      // it 53.
      lit |= (channel + (((fogColor >> shift) & 0xff) - channel) * fog) << shift;
    }
    this.quads.vertex(x, y, lit, 1);
  }
}

function dashHalfWidth({ edges }: RoadSample): number {
  // A twenty-fifth of the column beside the centre: 100 pixels give 4, while 10 would give 0.4 and
  // are held at 0.7 to stay visible.
  return Math.max(0.7, 0.04 * Math.abs(at(edges, CENTRE_EDGE + 1).x - at(edges, CENTRE_EDGE).x));
}
