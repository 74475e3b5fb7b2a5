import type { ArcadeSize } from '../../../frame/contract';
import type { Point } from '../../../frame/maths';
import { drawWeighted, type RandomSource } from '../../../frame/random';
import { EventQueue } from '../../../frame/run/events';
import type { BrickTypeId, DamageSource } from '../tables/bricks';
import {
  BREAKER_POWERUPS,
  type BreakerPowerup,
  type BreakerWeapon,
  type PowerupId,
  type WeaponId,
} from '../tables/powerups';
import { type BreakerStageDef, stageSpec } from '../tables/stages';
import { BREAKER_TUNING } from '../tables/tuning';
import { type BreakerLayout, planetLayout } from './layout';
import { type BreakerRing, slotCenterPoint } from './rings';

export interface BreakerBall {
  x: number;
  y: number;
  vx: number;
  vy: number;
  /** Rides the paddle until the player launches it. */
  stuck: boolean;
  /** An extra ball: it costs no life, and it goes when its time is up. */
  temp: boolean;
  /** Seconds that an extra ball has left. */
  life: number;
  /** Side walls touched since the ball last met paddle, brick or core. */
  walls: number;
}

export interface BreakerProjectile {
  readonly x: number;
  /** The height of its tip. */
  y: number;
  readonly def: BreakerWeapon;
}

export interface BreakerCapsule {
  readonly def: BreakerPowerup;
  readonly x: number;
  y: number;
}

export interface ActivePowerup {
  readonly def: BreakerPowerup;
  remaining: number;
  /** Seconds to the next shot of a weapon. */
  fireCd: number;
}

export interface BreakerExplosion {
  readonly x: number;
  readonly y: number;
  readonly r: number;
  age: number;
}

export type BreakerEvent =
  | { readonly kind: 'stage_start'; readonly stage: number }
  | { readonly kind: 'brick_hit'; readonly material: BrickTypeId; readonly immune: boolean }
  | {
      readonly kind: 'brick_break';
      readonly material: BrickTypeId;
      readonly x: number;
      readonly y: number;
      readonly color: number;
    }
  | { readonly kind: 'paddle_bounce' }
  | { readonly kind: 'core_hit' }
  | { readonly kind: 'core_shatter'; readonly stage: number; readonly bonus: number }
  | { readonly kind: 'explosion'; readonly x: number; readonly y: number; readonly r: number }
  | { readonly kind: 'capsule_catch'; readonly powerup: PowerupId }
  | { readonly kind: 'weapon_fire'; readonly weapon: WeaponId }
  | { readonly kind: 'life_lost'; readonly livesLeft: number }
  | { readonly kind: 'game_over'; readonly score: number };

/** The state of a run, and the damage rules that balls and weapons share. */
export class BreakerField {
  stage = 1;
  stageDef: BreakerStageDef = stageSpec(1);
  rings: readonly BreakerRing[] = [];
  coreHp = 0;
  coreMax = 0;
  layout: BreakerLayout;

  /** The centre of the paddle. */
  paddleX: number;
  paddleW: number = BREAKER_TUNING.paddleBaseW;
  balls: BreakerBall[] = [];
  projectiles: BreakerProjectile[] = [];
  capsules: BreakerCapsule[] = [];
  explosions: BreakerExplosion[] = [];
  /** In the order in which they were first caught. */
  active: ActivePowerup[] = [];

  /** The next brick that breaks drops this one. */
  pendingIntro: BreakerPowerup | null = null;
  /** The core is gone; the planet falls at the end of the update. */
  pendingClear = false;
  speedRamp = 1;
  score = 0;
  dead = false;
  /** Seconds played since the start of the run. */
  t = 0;
  readonly events = new EventQueue<BreakerEvent>();

  constructor(
    public size: ArcadeSize,
    public mobile: boolean,
    public lives: number,
    readonly rand: RandomSource,
  ) {
    this.paddleX = size.w / 2;
    this.layout = planetLayout(size, mobile, 0);
  }

  get paddleY(): number {
    return this.layout.paddleY;
  }

  get ballR(): number {
    return this.mobile ? BREAKER_TUNING.ballRMobile : BREAKER_TUNING.ballR;
  }

  get ballSpeed(): number {
    const { baseBallSpeed, ballSpeedMobileMult } = BREAKER_TUNING;
    const speed = baseBallSpeed * this.stageDef.ballSpeedMult * this.speedRamp;
    return this.mobile ? speed * ballSpeedMobileMult : speed;
  }

  /** The height at which a ball sits on the paddle. */
  get rideY(): number {
    return this.paddleY - BREAKER_TUNING.paddleH / 2 - this.ballR;
  }

  /** Puts a fresh main ball on the paddle, in place of all balls. */
  rideNewBall(): void {
    const place = { x: this.paddleX, y: this.rideY, vx: 0, vy: 0 };
    this.balls = [{ ...place, stuck: true, temp: false, life: Number.POSITIVE_INFINITY, walls: 0 }];
  }

  damageBrick(ring: BreakerRing, slot: number, source: DamageSource, amount: number): void {
    const brick = ring.bricks[slot];
    if (!brick) return;
    const { id: material, damageMults, points, color } = brick.type;
    const mult = damageMults[source] ?? 1;
    brick.flashImmune = mult <= 0;
    if (mult <= 0) {
      brick.flash = BREAKER_TUNING.immuneFlashSec;
      this.events.push({ kind: 'brick_hit', material, immune: true });
      return;
    }
    brick.flash = BREAKER_TUNING.brickFlashSec;
    brick.hp -= amount * mult;
    if (brick.hp > 0) {
      this.events.push({ kind: 'brick_hit', material, immune: false });
      return;
    }
    ring.bricks[slot] = null;
    this.score += points;
    const { speedRampCap, speedRampPerBrick } = BREAKER_TUNING;
    this.speedRamp = Math.min(speedRampCap, this.speedRamp * speedRampPerBrick);
    const place = slotCenterPoint(ring, slot, this.layout.cx, this.layout.cy);
    this.events.push({ kind: 'brick_break', material, x: place.x, y: place.y, color });
    this.maybeDrop(place);
  }

  damageCore(amount: number): void {
    if (this.coreHp <= 0) return;
    this.score += Math.round(BREAKER_TUNING.corePointsPerDamage * Math.min(amount, this.coreHp));
    this.coreHp -= amount;
    this.events.push({ kind: 'core_hit' });
    if (this.coreHp <= 0) this.pendingClear = true;
  }

  /** The first broken brick shows the planet's new power-up; after it, chance decides. */
  private maybeDrop({ x, y }: Point): void {
    const def = this.pendingIntro ?? this.drawPowerup();
    this.pendingIntro = null;
    if (def) this.capsules.push({ def, x, y });
  }

  private drawPowerup(): BreakerPowerup | undefined {
    if (this.rand() >= this.stageDef.dropChance) return undefined;
    const known = BREAKER_POWERUPS.filter(({ introducedAtStage }) => introducedAtStage <= this.stage);
    return drawWeighted(known, ({ weight }) => weight, this.rand);
  }
}
