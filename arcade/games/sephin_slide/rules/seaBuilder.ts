import { type Bar, type Gem, groundUnder, type Segment, type Spike, type Vent } from './terrain';

/** In world units. Lengths, backs and spans of a build script are in builder units; heights are not. */
export const BUILDER_UNIT = 0.62;
const BAR_LENGTH = 0.9;
const GAP_GROWTH = 0.3;
const VENT_CYCLE = { period: 2.5, lostAtHardest: 0.6, phasePerUnit: 0.37 } as const;
/** The height of an arc's ends, as a part of its top. */
const ARC_FOOT = 0.35;

/** Lays a sea from left to right. Items are placed `back` from the end of the last piece. */
export class SeaBuilder {
  x = 0;
  readonly segs: Segment[] = [];
  readonly gems: Gem[] = [];
  readonly spikes: Spike[] = [];
  readonly bars: Bar[] = [];
  readonly vents: Vent[] = [];

  /** `d` is the difficulty, from 0 to 1. */
  constructor(
    public y: number,
    readonly d: number,
  ) {}

  flat(len: number): this {
    return this.lay(len, 0, false);
  }

  ramp(len: number, dy: number): this {
    return this.lay(len, dy, false);
  }

  frail(len: number): this {
    return this.lay(len, 0, true);
  }

  gap(len: number): this {
    this.x += BUILDER_UNIT * len * (1 + GAP_GROWTH * this.d);
    return this;
  }

  surfaceY(x: number): number {
    return groundUnder(this.segs, x)?.y ?? this.y;
  }

  gem(back: number, lift: number): this {
    return this.floatGem(back, lift, false);
  }

  bigGem(back: number, lift: number): this {
    return this.floatGem(back, lift, true);
  }

  gemArc(n: number, back: number, span: number, lift: number): this {
    for (let k = 0; k < n; k++) {
      const along = n === 1 ? 0.5 : k / (n - 1);
      this.gem(back - span * along, lift * (ARC_FOOT + (1 - ARC_FOOT) * Math.sin(along * Math.PI)));
    }
    return this;
  }

  /** A gem down in the gap that was just laid. */
  sunkGem(back: number, depth: number): this {
    this.gems.push({ x: this.spot(back).x, y: this.y + depth, big: false, got: false });
    return this;
  }

  spike(back = 0.5, minD = 0): this {
    if (this.d >= minD) this.spikes.push({ ...this.spot(back), near: false });
    return this;
  }

  bar(back: number): this {
    const { x, y } = this.spot(back);
    this.bars.push({ x0: x, x1: x + BUILDER_UNIT * BAR_LENGTH, y });
    return this;
  }

  barRun(back: number, n: number): this {
    for (let k = 0; k < n; k++) this.bar(back - k * BAR_LENGTH);
    return this;
  }

  vent(back: number, lethal: boolean, minD = 0): this {
    if (this.d < minD) return this;
    const { x, y } = this.spot(back);
    const period = VENT_CYCLE.period - VENT_CYCLE.lostAtHardest * this.d;
    this.vents.push({ x, y, phase: (VENT_CYCLE.phasePerUnit * x) % 1, period, lethal });
    return this;
  }

  private lay(len: number, dy: number, frail: boolean): this {
    const { x: x0, y: y0 } = this;
    this.x += BUILDER_UNIT * len;
    this.y += dy;
    this.segs.push({ x0, y0, x1: this.x, y1: this.y, frail, crack: 0, broken: false });
    return this;
  }

  private spot(back: number): { x: number; y: number } {
    const x = this.x - BUILDER_UNIT * back;
    return { x, y: this.surfaceY(x) };
  }

  private floatGem(back: number, lift: number, big: boolean): this {
    const { x, y } = this.spot(back);
    this.gems.push({ x, y: y - lift, big, got: false });
    return this;
  }
}
