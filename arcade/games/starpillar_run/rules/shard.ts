/*
 * Moves the shard by one time step and settles what it touches. A step reads the input, starts or
 * cuts a leap, applies gravity, then resolves rails, spikes and slabs, and last the gates.
 * Formulas are written for both directions of gravity by way of `gravSign` and heights measured
 * from a rail. The features are shared with the course, and passing a gate marks it as used. What
 * happens is told through `emit`; after a death the caller has to stop stepping.
 */
import { countDown } from '../../../frame/maths';
import { RULES } from '../tables';
import { isGate, railSolid } from './features';
import type { Metrics } from './metrics';
import type { Feature, LeapInput, Slab, Spike, StarpillarEvent } from './types';

const QUARTER_TURN = Math.PI / 2;

/** The runner: its motion, and its contact with the rails and the course. */
export class Shard {
  /** Its centre: `px` along the course, `py` in the field. */
  px = 0;
  py: number;
  /**
   * Its height before the current step, which tells a landing on a slab from a crash into its
   * side.
   */
  prevPy: number;
  vy = 0;
  /** 1 while gravity pulls towards the floor, -1 towards the ceiling. */
  gravSign = 1;
  grounded = true;
  /**
   * A step has ended in the air since the last landing. Running touches the rail again in each
   * step, and this keeps that from counting as a landing.
   */
  wasAir = false;
  rot = 0;
  /**
   * Seconds for which a press is remembered, so that one made just before landing still leaps.
   */
  jumpBuf = 0;
  /**
   * Seconds left in which a leap is allowed after the ground is gone.
   */
  coyote = 0;
  /** It is rising from a leap that a release can still cut short. */
  jumping = false;
  dead = false;

  constructor(
    readonly metrics: Metrics,
    readonly feats: readonly Feature[],
    private readonly emit: (event: StarpillarEvent) => void,
  ) {
    this.py = metrics.floorY - metrics.r;
    this.prevPy = this.py;
  }

  get flipped(): boolean {
    return this.gravSign < 0;
  }

  step(dt: number, { pressed, held }: LeapInput): void {
    this.jumpBuf = Math.max(0, (pressed ? RULES.leapBuffer : this.jumpBuf) - dt);
    this.px += this.metrics.speed(this.px) * dt;
    this.coyote = this.grounded ? RULES.coyoteTime : countDown(this.coyote, dt);
    // Holding is enough, without a new press, so a held button leaps again on landing. `takeOff`
    // empties the coyote time, which rules out a second leap in the air.
    if (this.coyote > 0 && (this.jumpBuf > 0 || held)) this.leap();
    // Runs in the step of the leap itself, so a press that is not held is cut at once.
    if (this.jumping) this.cutLeap(held);

    this.prevPy = this.py;
    this.vy += this.gravSign * this.metrics.gravity * dt;
    this.py += this.vy * dt;
    if (!this.grounded) this.rot += RULES.spin * dt;

    this.resolve();
    // A dead shard must not pass gates, or it would still flip or launch after its crack.
    if (this.dead) return;
    this.crossGates();
    if (!this.grounded) this.wasAir = true;
  }

  /** The distance from a rail to the shard's edge that faces it. */
  clearance(ceil: boolean, py = this.py): number {
    return this.metrics.heightOf(ceil, py) - this.metrics.r;
  }

  private leap(): void {
    this.takeOff();
    this.vy = -this.gravSign * this.metrics.jumpVel;
    this.jumpBuf = 0;
    this.jumping = true;
    this.emit({ kind: 'leap' });
  }

  private cutLeap(held: boolean): void {
    const rise = -this.gravSign * this.vy;
    if (rise > 0 && held) return;
    // A slower rise, or a fall, stays as it is. With a cut speed of 692, a rise of 800 becomes 692
    // and one of 300 stays 300.
    this.vy = -this.gravSign * Math.min(rise, this.metrics.jumpCutVel);
    this.jumping = false;
  }

  private takeOff(): void {
    this.grounded = false;
    this.coyote = 0;
    this.jumping = false;
  }

  private resolve(): void {
    const { h, r } = this.metrics;
    // Contact has to be proved anew in each step; this is how running off an edge is noticed.
    this.grounded = false;
    this.meetRail(false);
    this.meetRail(true);
    const margin = RULES.offScreenDeath * r;
    if (this.py > h + margin || this.py < -margin) this.die();
    for (const feature of this.feats) {
      if (this.dead) return;
      if (feature.type === 'spike') this.meetSpike(feature);
      else if (feature.type === 'slab') this.meetSlab(feature);
    }
  }

  private meetRail(ceil: boolean): void {
    const { metrics } = this;
    const rest = metrics.offRail(ceil, metrics.r);
    // Depth does not matter here: a shard that sank into a gap is lifted back when the rail is
    // solid again, unless it has left the field first.
    if ((ceil ? this.py > rest : this.py < rest) || !railSolid(this.feats, this.px, ceil)) return;
    const impact = Math.abs(this.vy);
    this.py = rest;
    this.vy = ceil ? Math.max(0, this.vy) : Math.min(0, this.vy);
    // The rail that gravity pulls away from stops the shard but does not give it ground.
    if (ceil === this.flipped) this.land(impact);
  }

  private meetSpike({ x, ceil }: Spike): void {
    const { spikeW, spikeH } = this.metrics;
    const half = (RULES.spikeHitWidth * spikeW) / 2;
    if (this.overlaps(x - half, x + half, ceil, RULES.spikeHitHeight * spikeH)) this.die();
  }

  private meetSlab({ x, w, h, ceil }: Slab): void {
    const { metrics } = this;
    if (!this.overlaps(x, x + w, ceil, h)) return;
    // The slab must stand on the rail that gravity pulls towards, and the shard must not be moving
    // away from it. Touching it in another way is fatal.
    const fallsOnIt = ceil === this.flipped && this.vy * this.gravSign >= 0;
    const wasAbove = this.clearance(ceil, this.prevPy) >= h - RULES.slabTolerance * metrics.h;
    if (!fallsOnIt || !wasAbove) {
      this.die();
      return;
    }
    const impact = Math.abs(this.vy);
    this.py = metrics.offRail(ceil, h + metrics.r);
    this.vy = 0;
    this.land(impact);
  }

  /** With a box of `height` on a rail. */
  private overlaps(left: number, right: number, ceil: boolean, height: number): boolean {
    const { r } = this.metrics;
    if (this.px + r <= left || this.px - r >= right) return false;
    const clearance = this.clearance(ceil);
    // The far edge lies 2r beyond the near one, so both edges must be on the wrong side for a
    // miss.
    return clearance < height && clearance > -2 * r;
  }

  private land(impact: number): void {
    this.grounded = true;
    if (!this.wasAir) return;
    this.wasAir = false;
    // Snaps to the nearest quarter turn, so the square lies flat: 2.0 rad is 1.27 quarters and
    // becomes one, 1.57 rad.
    this.rot = Math.round(this.rot / QUARTER_TURN) * QUARTER_TURN;
    const strength = Math.min(1, impact / (1.15 * this.metrics.jumpVel));
    this.emit({ kind: 'land', strength, ceil: this.flipped });
  }

  private die(): void {
    this.dead = true;
    this.emit({ kind: 'crack' });
  }

  private crossGates(): void {
    for (const feature of this.feats) {
      // Height plays no part: a gate works as soon as the centre reaches its `x`, and `used` keeps
      // it from working twice.
      if (!isGate(feature) || feature.used || feature.x > this.px) continue;
      feature.used = true;
      this.takeOff();
      if (feature.type === 'portal') this.flip();
      else this.launch();
    }
  }

  private flip(): void {
    this.gravSign = -this.gravSign;
    // Speed away from the new ground side is dropped, speed towards it is kept.
    if (this.vy * this.gravSign < 0) this.vy = 0;
    this.emit({ kind: 'flip', up: this.flipped });
  }

  /** The flight peaks at the same height wherever the shard meets the pad. */
  private launch(): void {
    const { maxRise, floorY, ceilY, r } = this.metrics;
    // The cap leaves 0.4r between the shard's far edge and the opposite rail, as the shard itself
    // takes up 2r.
    const peak = Math.min(RULES.launchHeight * maxRise, floorY - ceilY - 2.4 * r);
    const needed = this.metrics.speedToRise(peak - Math.abs(this.clearance(this.flipped)));
    // A shard that already rises faster keeps its speed, so a pad does not slow it.
    this.vy = -this.gravSign * Math.max(needed, -this.gravSign * this.vy);
    this.emit({ kind: 'launch', ceil: this.flipped });
  }
}
