/*
 * Holds the whole state of one climb and advances it a tick at a time. A tick moves the drone, by
 * flight or by a magnet's hold, then lets the contact functions act on the same sim through
 * `bounce` and `die`, and last updates camera, score and shaft. What happened is queued as events,
 * which the caller takes with `drain`. Death is final: later ticks do nothing.
 */
import { clamp, easeToward } from '../../../frame/maths';
import { between, type RandomSource } from '../../../frame/random';
import { EventQueue } from '../../../frame/run/events';
import {
  BAND_POINTS,
  BOUNCE_SPEED,
  CAMERA_LEAD,
  DEEP_POINTS,
  DIFF_POINTS,
  DRAFT,
  DRONE_RADIUS,
  GRAVITY,
  GUST,
  H,
  HEIGHT_UNIT,
  isDarkBand,
  MAGNET,
  START_CAMERA_Y,
  STEER_RATE,
  STEER_SPEED,
  W,
} from '../tables';
import { stepGnats, stepLive, stepPlats, stepScraps, stepSeams } from './contacts';
import { randomSide, topOf, wrapX, xDelta, xGap } from './geometry';
import { buildStart, cull, ensurePlatforms } from './shaft';
import type {
  DeathCause,
  Gnat,
  Gust,
  MagnetHold,
  Platform,
  Ramp,
  Scrap,
  Seam,
  Updraft,
  VentwayEvent,
} from './types';

/** One climb: the drone bounces by itself, and the player only steers. */
export class VentwaySim {
  /** The centre of the drone. */
  dx = W / 2;
  dy = 0;
  vx = 0;
  /**
   * Negative is upward, so the climb opens with a bounce already under way.
   */
  vy = -BOUNCE_SPEED;
  /** Where the feet were after the last tick, so that no fall is fast enough to pass through a plate. */
  prevFeet = DRONE_RADIUS;
  /** The top of the window; it never moves down. */
  camY = START_CAMERA_Y;

  readonly climbBaseY = 0;
  maxClimb = 0;
  heightScore = 0;
  bonus = 0;
  band = 0;
  /** Gnats stomped since the last landing. */
  chain = 0;
  clock = 0;
  dead = false;
  cause: DeathCause | null = null;

  /** Each list holds its oldest member first. */
  readonly plats: Platform[] = [];
  readonly gnats: Gnat[] = [];
  readonly scraps: Scrap[] = [];
  readonly drafts: Updraft[] = [];
  readonly seams: Seam[] = [];
  /** The level of the newest plate, and whether it is special. */
  highestY = 0;
  lastSpecial = false;

  hold: MagnetHold | null = null;
  gust: Gust = { phase: 'calm', dir: 1, t: GUST.first };
  readonly events = new EventQueue<VentwayEvent>();

  /**
   * A seeded source makes a climb repeatable. The field initialisers have run before this body, so
   * `buildStart` finds the lists in place.
   */
  constructor(readonly rng: RandomSource = Math.random) {
    buildStart(this);
  }

  get score(): number {
    return this.heightScore + this.bonus;
  }

  /**
   * Reaches 0.5 at a score of 100 and stays at 1 from 200 on.
   */
  get diff(): number {
    return Math.min(1, this.score / DIFF_POINTS);
  }

  /**
   * Still 0 at a score of exactly 200, then 0.5 at 450 and 1 from 700.
   */
  get deep(): number {
    return clamp((this.score - DIFF_POINTS) / DEEP_POINTS, 0, 1);
  }

  get ramp(): Ramp {
    return { diff: this.diff, deep: this.deep };
  }

  /** `steer` runs from -1 (left) to 1. */
  tick(dt: number, steer: number): void {
    if (this.dead) return;
    // `stepLive` gets the time before the tick and can read the time after it from the sim, so it
    // knows both ends of the step.
    const oldClock = this.clock;
    this.clock += dt;
    this.stepGust(dt);
    // A held drone gets neither gravity nor the push of a gust, though the gust's own clock runs
    // on.
    if (this.hold) this.stepHold(this.hold, dt, steer);
    else this.stepFlight(dt, steer);
    this.stepContacts(dt, oldClock);
    // A fatal contact ends the tick here, so height gained in that tick is not scored.
    if (this.dead) return;

    // Upward is smaller, so the minimum lets the window rise but not sink. From the start at -352
    // it first moves once the drone is above -83.2.
    this.camY = Math.min(this.camY, this.dy - CAMERA_LEAD);
    this.scoreHeight();
    cull(this);
    ensurePlatforms(this);
    // The centre must be a full radius below the lower edge, so the drone is out of sight before
    // it counts as fallen.
    if (this.dy - this.camY > H + DRONE_RADIUS) this.die('fell');
  }

  drain(): readonly VentwayEvent[] {
    return this.events.drain();
  }

  /**
   * Replaces the vertical speed, however fast the fall was, but adds the kick to the sideways
   * speed. `speed` is positive for upward.
   */
  bounce(speed: number, sideKick = 0): void {
    this.vy = -speed;
    this.vx += sideKick;
  }

  die(cause: DeathCause): void {
    // The first cause stands, and a single `dead` event is sent.
    if (this.dead) return;
    this.dead = true;
    this.cause = cause;
    this.hold = null;
    this.events.push({ type: 'dead', cause });
  }

  private stepGust(dt: number): void {
    // Phases run calm, warn, blow and back to calm. The direction is drawn at the warning and kept
    // for the blow. While `deep` is 0 a calm that runs out is extended by a second, so gusts can
    // begin soon after the score passes 200.
    this.gust.t -= dt;
    if (this.gust.t > 0) return;
    const { phase, dir } = this.gust;
    if (phase === 'blow') {
      this.gust = { phase: 'calm', dir, t: between(...GUST.calm, this.rng) };
    } else if (phase === 'warn') {
      this.gust = { phase: 'blow', dir, t: GUST.blow };
      this.events.push({ type: 'gust', dir, warn: false });
    } else if (this.deep > 0) {
      this.gust = { phase: 'warn', dir: randomSide(this.rng), t: GUST.warn };
      this.events.push({ type: 'gust', dir: this.gust.dir, warn: true });
    } else {
      this.gust.t = GUST.retry;
    }
  }

  private stepFlight(dt: number, steer: number): void {
    this.vx = easeToward(this.vx, steer * STEER_SPEED, STEER_RATE, dt);
    // Comes after the easing, so steering pulls against a gust but does not cancel it: each frame
    // of 1/60 s adds about 21.3.
    if (this.gust.phase === 'blow') this.vx += this.gust.dir * GUST.push * dt;
    this.moveSideways(this.vx * dt);
    // The speed changes before the position uses it, so a fall at 600 moves by 625.6 * dt in this
    // tick.
    this.vy += (this.inDraft() ? DRAFT.gravity : GRAVITY) * dt;
    this.dy += this.vy * dt;
  }

  /** While a magnet holds the drone, steering aims the launch. */
  private stepHold(hold: MagnetHold, dt: number, steer: number): void {
    hold.t += dt;
    // Full steer for the whole hold moves the aim by 1, from the middle to one side.
    hold.aim = clamp(hold.aim + (steer * dt) / MAGNET.seconds, -1, 1);
    this.moveSideways(easeToward(0, xDelta(this.dx, hold.plat.x), MAGNET.pullRate, dt));
    // Set afresh on each tick, so the drone rides along if the plate moves.
    this.dy = topOf(hold.plat) - DRONE_RADIUS;
    if (hold.t < MAGNET.seconds) return;
    this.hold = null;
    this.bounce(MAGNET.launchSpeed, hold.aim * MAGNET.sideSpeed);
    this.events.push({ type: 'launch', x: this.dx, y: this.dy, aim: hold.aim });
  }

  private moveSideways(distance: number): void {
    // `wrapX` changes x just when it left the field: 404 becomes 4 and sends `dir` 1.
    const x = this.dx + distance;
    this.dx = wrapX(x);
    if (this.dx !== x) this.events.push({ type: 'wrap', dir: x < 0 ? -1 : 1, y: this.dy });
  }

  private inDraft(): boolean {
    // Half the radius is added to each side of the draft's half width. Overlapping drafts do not
    // add up, since one is enough.
    const { dx, dy } = this;
    return this.drafts.some(
      ({ x, y, w, h }) => y <= dy && dy <= y + h && xGap(dx, x) < (w + DRONE_RADIUS) / 2,
    );
  }

  private stepContacts(dt: number, oldClock: number): void {
    // Measured once, before a plate can move the drone, so plates and gnats judge the same fall.
    // It becomes `prevFeet` for the next tick.
    const feet = this.dy + DRONE_RADIUS;
    stepPlats(this, dt, feet);
    if (!this.dead) stepGnats(this, dt, feet);
    if (!this.dead) stepScraps(this);
    if (!this.dead) stepSeams(this);
    stepLive(this, oldClock);
    this.prevFeet = feet;
  }

  private scoreHeight(): void {
    // The highest point counts, so falling back costs nothing. A climb of 100 is worth 3 points,
    // at 25.6 each.
    this.maxClimb = Math.max(this.maxClimb, this.climbBaseY - this.dy);
    this.heightScore = Math.floor(this.maxClimb / HEIGHT_UNIT);
    // By the height alone, as the light: a bonus brings nobody nearer to the dark.
    while (this.band < Math.floor(this.heightScore / BAND_POINTS)) {
      this.band++;
      this.events.push({ type: 'band', band: this.band, dark: isDarkBand(this.band) });
    }
  }
}
