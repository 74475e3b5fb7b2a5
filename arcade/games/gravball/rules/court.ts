import type { ArcadeSize } from '../../../frame/contract';
import { at } from '../../../frame/lists';
import { clamp } from '../../../frame/maths';
import type { RandomSource } from '../../../frame/random';
import { EventQueue } from '../../../frame/run/events';
import {
  GOALS_PER_SET,
  GRAVBALL_HOUSE_PROFILES,
  type HouseProfile,
  PRESS_REACH,
  SPEED_BAND,
  type WellSpec,
} from '../tables';
import type { CourtBanner, GravballEvent, RallyState, Shard, WellNow } from './types';

/** The state of a run and the measures that follow from it, in pixels of a court of `w` by `h`. */
export class Court {
  readonly events = new EventQueue<GravballEvent>();
  w: number;
  h: number;
  t = 0;
  state: RallyState = 'serve';
  /** The player has touched a control. */
  started = false;

  /** Centre and vertical speed of the player's paddle and of the house's. */
  ppY: number;
  ppVel = 0;
  aiY: number;
  aiVel = 0;
  houseAim: number;
  /** How far up the court the player's paddle is, from 0 to 1. */
  press = 0;
  pointerTarget: number | null = null;

  readonly shard: Shard = { x: 0, y: 0, vx: 0, vy: 0, spin: 0 };
  /** The shard's drawn rotation. */
  rot = 0;
  wells: readonly WellSpec[] = [];
  /** The wells at time `t`. */
  wellsNow: readonly WellNow[] = [];
  eraFrom = -1;

  serveTimer = 0;
  serveDir: -1 | 1 = -1;
  serveAng = 0;
  /** How many ticks of the serve have sounded. */
  chargeStep = 0;

  /** Paddle touches since the serve. */
  returns = 0;
  sinceHit = 0;
  lastHitMine = false;
  /** The one catch of this point is used up. */
  caught = false;
  holdLeft = 0;
  /** Whether letting go of the catch key releases the shard. A pause lets go of it too, and must not. */
  gripped = false;
  /** Where on the paddle the caught shard sits. */
  holdOff = 0;
  /** How close the player's shot has come to a well, from 0 to 1. */
  slingDepth = 0;
  /** The press with which that shot was played. */
  shotPress = 0;
  whipCool = 0;
  /** The shard's speed over the target speed, one step ago. */
  prevRatio = 1;

  /** Goals in this set. */
  myScore = 0;
  houseScore = 0;
  setsWon = 0;
  /** The score of the run. */
  points = 0;
  banner: CourtBanner = { title: '', sub: '', kind: 'set', ttl: 0 };
  saidForesight = false;

  constructor(
    { w, h }: ArcadeSize,
    readonly random: RandomSource,
  ) {
    this.w = w;
    this.h = h;
    this.ppY = h / 2;
    this.aiY = h / 2;
    this.houseAim = h / 2;
  }

  get courtTop(): number {
    return 0.1 * this.h;
  }

  get courtBot(): number {
    return 0.94 * this.h;
  }

  /** The line of the player's paddle at rest. */
  get padX(): number {
    return 0.05 * this.w;
  }

  /** The line of the player's paddle now. */
  get pFaceX(): number {
    return this.padX + this.press * PRESS_REACH * this.w;
  }

  get aiX(): number {
    return this.w - this.padX;
  }

  get padW(): number {
    return Math.max(5, 0.011 * this.w);
  }

  get padH(): number {
    return 0.17 * this.h;
  }

  /** Pressing costs length. */
  get padHYou(): number {
    return this.padH * (1 - 0.3 * this.press);
  }

  /** The shard's radius. */
  get r(): number {
    return Math.max(7, 0.022 * this.h);
  }

  /** The shard's x when it touches the player's paddle. */
  get myContactX(): number {
    return this.pFaceX + this.padW / 2 + this.r;
  }

  get houseContactX(): number {
    return this.aiX - this.padW / 2 - this.r;
  }

  /** The distance by which a well's pull and size are measured. */
  get dRef(): number {
    return 0.24 * this.h;
  }

  get level(): number {
    return this.setsWon;
  }

  get profile(): HouseProfile {
    return at(GRAVBALL_HOUSE_PROFILES, this.setsWon % GRAVBALL_HOUSE_PROFILES.length);
  }

  get gravMul(): number {
    return 1 + 0.15 * this.level;
  }

  /** How much of the house's aim is a simulation of the flight. */
  get foresight(): number {
    return clamp((this.level - 2) / 6, 0, 1);
  }

  get targetSpeed(): number {
    const baseSpeed = this.w * (0.42 + 0.025 * this.level);
    return Math.min(baseSpeed * (1 + 0.04 * this.returns), 0.85 * this.w);
  }

  get speed(): number {
    return Math.hypot(this.shard.vx, this.shard.vy);
  }

  get speedOverTarget(): number {
    return this.speed / Math.max(1, this.targetSpeed);
  }

  /** 0 at the least speed allowed, 1 at the greatest. */
  get speedRatio(): number {
    return clamp((this.speedOverTarget - SPEED_BAND.min) / (SPEED_BAND.max - SPEED_BAND.min), 0, 1);
  }

  /** Rises with the rally, and the pitch of its sounds with it. */
  get heat(): number {
    return clamp(this.returns / 10, 0, 1);
  }

  get setPointHouse(): boolean {
    return this.houseScore >= GOALS_PER_SET - 1;
  }

  get setPointMine(): boolean {
    return this.myScore >= GOALS_PER_SET - 1;
  }

  /** The nearest centre at which something of this length is between the rails. */
  betweenRails(y: number, length: number): number {
    return clamp(y, this.courtTop + length / 2, this.courtBot - length / 2);
  }

  stopShardAt(x: number, y: number): void {
    Object.assign(this.shard, { x, y, vx: 0, vy: 0, spin: 0 });
  }
}
