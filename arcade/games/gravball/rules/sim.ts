import type { ArcadeSize } from '../../../frame/contract';
import { countDown, lerp } from '../../../frame/maths';
import type { RandomSource } from '../../../frame/random';
import { Court } from './court';
import { advance } from './flight';
import { movePaddles } from './paddles';
import { concede, goal } from './scoring';
import { startServe, stepServe } from './serve';
import { deflect, grab, stepHeld, trackSlingshot } from './shots';
import type { GravballInput, Point } from './types';
import { buildWells, fadeAt, snapshotWells } from './wells';

/** One run of Gravball: sets against the house until the house wins one. */
export class GravballSim extends Court {
  constructor(size: ArcadeSize, random: RandomSource = Math.random) {
    super(size, random);
    buildWells(this);
    startServe(this, -1);
  }

  /** The paddle heads for this height until a key moves it. */
  pointAt(y: number): void {
    this.pointerTarget = y;
    this.started = true;
  }

  update(dt: number, input: GravballInput): void {
    this.t += dt;
    snapshotWells(this);
    this.banner.ttl = countDown(this.banner.ttl, dt);
    movePaddles(this, dt, input);
    if (this.state === 'serve') stepServe(this, dt);
    else if (this.state === 'play') this.step(dt, input.catching);
    else if (this.state === 'held') stepHeld(this, dt, input.catching);
  }

  resize({ w, h }: ArcadeSize): void {
    const { shard } = this;
    const [fx, fy] = [w / this.w, h / this.h];
    this.w = w;
    this.h = h;
    this.ppY *= fy;
    this.aiY *= fy;
    this.houseAim *= fy;
    this.holdOff *= fy;
    if (this.pointerTarget !== null) this.pointerTarget *= fy;
    shard.x *= fx;
    shard.y *= fy;
    shard.vx *= Math.sqrt(fx * fy);
    shard.vy *= Math.sqrt(fx * fy);
    snapshotWells(this);
  }

  private step(dt: number, catching: boolean): void {
    const { shard } = this;
    const from = { x: shard.x, y: shard.y };
    this.sinceHit += dt;
    this.whipCool = countDown(this.whipCool, dt);
    if (advance(this, shard, dt, this.t, fadeAt(this.sinceHit), this.targetSpeed)) {
      this.events.push({ kind: 'wall', x: shard.x, heat: this.heat });
    }
    this.rot += (3 + (4 * this.speed) / this.w + 3 * shard.spin) * dt;
    if (this.lastHitMine) trackSlingshot(this);

    if (this.meetPaddle(from, -1, this.myContactX, this.ppY, this.padHYou)) {
      if (catching && !this.caught) grab(this);
      else deflect(this, 'you');
    } else if (this.meetPaddle(from, 1, this.houseContactX, this.aiY, this.padH)) {
      deflect(this, 'house');
    }

    if (shard.x < -2 * this.r) concede(this);
    else if (shard.x > this.w + 2 * this.r) goal(this);
  }

  /**
   * Puts the shard on a paddle if its last step, in direction `dir`, went through it. The whole step is
   * tested, since a fast shard covers several paddle widths in one frame.
   */
  private meetPaddle(from: Point, dir: -1 | 1, contactX: number, paddleY: number, length: number): boolean {
    const { shard } = this;
    const before = (contactX - from.x) * dir;
    const beyond = (shard.x - contactX) * dir;
    if (shard.vx * dir <= 0 || before < 0 || beyond <= 0) return false;
    const y = lerp(from.y, shard.y, before / (before + beyond));
    if (Math.abs(y - paddleY) > length / 2 + this.r) return false;
    shard.x = contactX;
    shard.y = y;
    return true;
  }
}
