import type { ArcadeSize } from '../../../frame/contract';
import { clamp } from '../../../frame/maths';
import { EventQueue } from '../../../frame/run/events';
import { BAR, BODY, DIFFICULTY_PER_DEPTH, LIVES, MOVE, STRESS, WAKE } from '../tables/tuning';
import type { DeathKind, SlideEvent } from './events';
import type { SeaLevel } from './level';
import { type Bar, type Ground, groundUnder } from './terrain';

export interface WakePoint {
  readonly x: number;
  readonly y: number;
  life: number;
  readonly max: number;
  /** The `workLevel` at which it was left. */
  readonly v: number;
  /** Counts up along the wake, so that a ripple stays with its point when older ones go. */
  readonly serial: number;
}

/** Everything about one run. Nothing in the rules is left to chance. */
export class SlideRun {
  events = new EventQueue<SlideEvent>();
  t = 0;

  stageIdx = 0;
  /** The depth: how many times the seas have begun. */
  lap = 1;
  lives: number = LIVES.start;
  score = 0;
  streak = 1;
  perfectSeas = 0;
  dead = false;

  deathsThisStage = 0;
  gateOpen = false;
  checkX = 0;
  moved = false;

  /** The feet. */
  x = 0;
  y = 0;
  vx = 0;
  vy = 0;
  onGround = true;
  sliding = false;
  diving = false;
  facing = 1;
  squash = 1;
  tilt = 0;
  /** Letting go can still cut this hop short. */
  cutOk = false;

  /** Seconds under the sea's stand penalty; below 0 it is a grace. */
  stress = 0;
  invuln = 0;
  bumpCd = 0;
  coyote = 0;
  jumpBuf = 0;
  /** Overspeed left after a flush landing. */
  over = 0;
  dunkT = 0;
  dyingT = 0;
  dyingKind: DeathKind = 'sting';
  dyingMsg = '';
  banner = '';
  bannerT = 0;

  /** The world point at the field's upper left corner. */
  camX = 0;
  camY = 0;
  zoom = 1;
  /** Scales the zoom, for players who ask for less motion. */
  motionScale = 1;
  wake: WakePoint[] = [];
  wakeCd = 0;

  /** `field` is in pixels. */
  constructor(
    public lvl: SeaLevel,
    public field: ArcadeSize,
  ) {}

  get bodyR(): number {
    return Math.max(BODY.minRadiusPx / this.field.h, BODY.radius);
  }

  get standH(): number {
    return BODY.standHeight * this.bodyR;
  }

  get slideH(): number {
    return BODY.slideHeight * this.bodyR;
  }

  /** Pixels per world unit. */
  get S(): number {
    return this.field.h / this.zoom;
  }

  get viewW(): number {
    return this.field.w / this.S;
  }

  get diff(): number {
    return Math.min(1, DIFFICULTY_PER_DEPTH * (this.lap - 1));
  }

  /** The speed as a part of a full slide; above 1 in overspeed. */
  get workLevel(): number {
    return Math.abs(this.vx) / MOVE.slideMax;
  }

  get stressLimit(): number {
    const { limit, lostAtHardest } = this.lvl.sea.standPenalty === 'burn' ? STRESS.burn : STRESS.sink;
    return limit - lostAtHardest * this.diff;
  }

  get stressRatio(): number {
    return this.lvl.sea.standPenalty ? clamp(this.stress / this.stressLimit, 0, 1) : 0;
  }

  get gemsGot(): number {
    return this.lvl.gems.reduce((count, { got }) => count + Number(got), 0);
  }

  /** The player is in control: not dying, dunked or out of lives. */
  get playing(): boolean {
    return this.dyingT <= 0 && this.dunkT <= 0 && !this.dead;
  }

  /** Sliding on the ground fast enough to leave a wake and to be heard. */
  get carving(): boolean {
    return this.sliding && this.onGround && Math.abs(this.vx) > WAKE.minSpeed;
  }

  groundAt(x: number): Ground | null {
    return groundUnder(this.lvl.segs, x);
  }

  lowerEdgeOf(bar: Bar): number {
    return bar.y - BAR.clearance * this.slideH;
  }

  showBanner(text: string, seconds: number): void {
    this.banner = text;
    if (text !== '') this.bannerT = seconds;
  }
}
