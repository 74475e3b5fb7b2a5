/*
 * Runs one game, from building a planet to paying for its fall and building the next. The caller
 * steers the paddle, launches, and calls `update` with the seconds passed; each update moves time,
 * paddle, rings, shots, balls and capsules in a fixed order over the state inherited from the
 * field. What happens is queued as events until the caller drains them. A fallen core is marked
 * during the step and dealt with at its end, so the planet is not swapped while the helpers work
 * on it.
 */
import type { ArcadeSize } from '../../../frame/contract';
import { retain } from '../../../frame/lists';
import { clamp, countDown, easeToward } from '../../../frame/maths';
import type { RandomSource } from '../../../frame/random';
import { BREAKER_POWERUPS } from '../tables/powerups';
import { stageSpec } from '../tables/stages';
import { BREAKER_TUNING as T } from '../tables/tuning';
import { launchBalls, updateBalls } from './balls';
import { type BreakerEvent, BreakerField } from './field';
import { planetLayout } from './layout';
import { paddleMult, updateCapsules } from './powerups';
import { buildRing, wrapAngle } from './rings';
import { type BeamHit, fireWeapons, scanBeam, updateProjectiles } from './weapons';

export interface BreakerSimOptions {
  readonly size: ArcadeSize;
  /** The touch variant. */
  readonly mobile: boolean;
  readonly lives?: number;
  readonly random?: RandomSource;
}

/** One run, from planet 1 to the last ball. */
export class PlanetBreakerSim extends BreakerField {
  /** The two lines of the banner, and the seconds that it has left. */
  flashText = '';
  flashSub = '';
  flashTimer = 0;

  constructor({ size, mobile, lives = 3, random = Math.random }: BreakerSimOptions) {
    // The size is copied, so a later change to the caller's object does not reach the run.
    super({ ...size }, mobile, lives, random);
    this.buildStage();
    this.announce('PLANET 1', '');
    this.events.push({ kind: 'stage_start', stage: 1 });
  }

  /** A new size moves the planet and the paddle's line; everything else stays where it is. */
  resize({ w, h }: ArcadeSize, mobile: boolean): void {
    // Must be read before the planet is placed anew, which moves the line.
    const oldLine = this.paddleY;
    this.size = { w, h };
    this.mobile = mobile;
    this.placeRings();
    // A line that stays or moves down cannot jump over a ball. Otherwise the loop lifts the balls
    // between the two lines; those already below the old one had been missed and stay lost.
    if (this.paddleY >= oldLine) return;
    for (const ball of this.balls) {
      // A ball that the paddle's line has jumped over would cost a life that the player could not save.
      if (ball.y <= this.rideY || ball.y > oldLine) continue;
      ball.y = this.rideY;
      // Sends it up whichever way it flew: 200 and -200 both become -200.
      ball.vy = -Math.abs(ball.vy);
    }
  }

  /** The next update clamps it to the screen. */
  setPaddleX(x: number): void {
    this.paddleX = x;
  }

  launch(): void {
    launchBalls(this);
  }

  beamScan(x: number): BeamHit {
    return scanBeam(this, x);
  }

  drainEvents(): readonly BreakerEvent[] {
    return this.events.drain();
  }

  update(dt: number): void {
    if (this.dead) return;
    this.t += dt;
    // Uses the width before this frame's easing: 90 wide on a screen of 800 keeps the middle
    // within 45 and 755.
    this.paddleX = clamp(this.paddleX, this.paddleW / 2, this.size.w - this.paddleW / 2);
    for (const powerup of this.active) powerup.remaining -= dt;
    this.paddleW = easeToward(this.paddleW, T.paddleBaseW * paddleMult(this), T.paddleResizeRate, dt);
    this.fade(dt);
    for (const ring of this.rings) ring.rot = wrapAngle(ring.rot + ring.spec.rotSpeed * dt);
    fireWeapons(this, dt);
    // Expired power-ups go after the weapons have fired, so a shot that falls due in a power-up's
    // last frame still leaves.
    retain(this.active, ({ remaining }) => remaining > 0);
    updateProjectiles(this, dt);
    updateBalls(this, dt);
    updateCapsules(this, dt);
    // If the last life went in the same frame, the run stays over: no bonus and no new planet.
    if (this.pendingClear && !this.dead) this.clearStage();
  }

  /** Counts down the banner, brick flashes and blasts. */
  private fade(dt: number): void {
    this.flashTimer = countDown(this.flashTimer, dt);
    for (const { bricks } of this.rings) {
      for (const brick of bricks) if (brick && brick.flash > 0) brick.flash = countDown(brick.flash, dt);
    }
    retain(this.explosions, (blast) => {
      blast.age += dt;
      return blast.age < T.explosionLifeSec;
    });
  }

  private announce(text: string, sub: string): void {
    this.flashText = text;
    this.flashSub = sub;
    this.flashTimer = T.flashTextSec;
  }

  /** The paddle and its power-ups carry over from the last planet. */
  private buildStage(): void {
    this.stageDef = stageSpec(this.stage);
    // The rings must exist before they are placed, since the layout depends on their number.
    this.rings = this.stageDef.rings.map((spec) => buildRing(spec, this.rand));
    this.placeRings();
    this.coreMax = this.stageDef.coreHp;
    this.coreHp = this.coreMax;
    this.pendingClear = false;
    this.speedRamp = 1;
    this.projectiles = [];
    this.explosions = [];
    this.capsules = [];
    this.rideNewBall();
    // Null on planets that introduce nothing, such as planet 7.
    this.pendingIntro = BREAKER_POWERUPS.find((def) => def.introducedAtStage === this.stage) ?? null;
  }

  private placeRings(): void {
    this.layout = planetLayout(this.size, this.mobile, this.rings.length);
    // Writes the measures into the existing rings, so a resize keeps their bricks.
    this.layout.bands.forEach((band, i) => {
      const ring = this.rings[i];
      if (ring) Object.assign(ring, band);
    });
  }

  private clearStage(): void {
    const cleared = this.stage;
    let survivors = 0;
    // Has to run before `buildStage` replaces the rings.
    for (const { bricks } of this.rings) for (const brick of bricks) survivors += brick?.type.points ?? 0;
    // Five rocks left on planet 1 give 250 + 50 + 0.5 × 100 = 350. Rounding keeps the score whole:
    // a single crust counts 17.5.
    const bonus = Math.round(
      T.shatterBonusBase + T.shatterBonusPerStage * cleared + T.shatterSurvivorFrac * survivors,
    );
    this.score += bonus;
    this.events.push({ kind: 'core_shatter', stage: cleared, bonus });

    this.stage = cleared + 1;
    this.buildStage();
    // Read after building, so it is the label of the planet to come.
    const { label } = this.stageDef;
    const next = `PLANET ${this.stage}`;
    this.announce(`PLANET ${cleared} SHATTERED  +${bonus}`, label ? `${next} — ${label}` : next);
    this.events.push({ kind: 'stage_start', stage: this.stage });
  }
}
