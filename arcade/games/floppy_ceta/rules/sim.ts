/*
 * Holds the state of a run and moves it on by one frame at a time. A run goes from idling to
 * flight on the first flap, and from flight to a tumbling death that ends in one game-over event.
 * In flight each frame moves the whale, then spawns, moves, collides and culls the hazards,
 * handing the world itself to functions that change it directly. Difficulty, speed, gap and
 * spacing are computed on each read from the pillars passed and the sector, so they can't fall out
 * of step. What happened is queued as events until the caller drains them.
 */
import { clamp, countDown, easeToward, lerp } from '../../../frame/maths';
import { between, type RandomSource } from '../../../frame/random';
import { EventQueue } from '../../../frame/run/events';
import {
  CETA_TUNING,
  LANE_HEIGHT,
  LANE_TOP,
  MAX_GAP,
  type PatternName,
  type PatternStep,
  sectorSpec,
} from '../tables';
import { collide } from './collisions';
import { cull, moveHazards, spawnAhead } from './course';
import { sing, stepPulse } from './pulse';
import type { CetaEvent, CetaHazard, CetaWorldInput, DeathCause, Pillar } from './types';

const START_Y = LANE_TOP + LANE_HEIGHT * 0.45;
const FLAP_VY = -0.7;
/** The first pillar spawns after this part of the spacing. */
const FIRST_SPACING = 0.9;
const SWIM_RATE = { waiting: 3, started: 7 } as const;
const IDLE = { scrollMul: 0.3, bobRate: 2, bobHeight: 0.012, tilt: 0.05, tiltLead: 1.2 } as const;
/**
 * A flap's -0.7 / 1.1 is about -0.64, which is cut to -0.5; at full falling speed 1.15 / 1.1 is
 * cut to 0.95.
 */
const TILT = { speedPerRadian: 1.1, up: -0.5, down: 0.95, rate: 10 } as const;
const DEATH = { minSpin: 5, maxSpin: 8, vyMul: 0.2, gravityMul: 0.6, scrollMul: 0.6 } as const;

/** One run. The screen is 1 high and `aspect` wide, y grows downward, and only the whale's y changes. */
export class CetaWorld {
  aspect = 16 / 9;
  t = 0;
  scroll = 0;
  /** The phase of the tail beat. */
  swim = 0;
  idleT = 0;

  readonly r = CETA_TUNING.whaleR;
  y = START_Y;
  vy = 0;
  rot = 0;
  gliding = false;
  /**
   * Seconds of gliding left. It starts full, drains in a glide and refills otherwise.
   */
  glideLeft: number = CETA_TUNING.glideMaxSec;
  holdT = 0;

  /**
   * These three flags are only ever raised, in this order, and a new run needs a new world.
   */
  started = false;
  dead = false;
  over = false;
  deathT = 0;
  spin = 0;

  score = 0;
  pillars = 0;
  /** Skims in a row. */
  chain = 0;

  /** The song meter, 0 to 1. */
  song = 0;
  /** The age of the running pulse, or null. */
  pulseT: number | null = null;
  pulseX = 0;
  pulseY = 0;
  guideT = 0;

  readonly pillarW = CETA_TUNING.pillarW;
  /** In spawn order, which for pillars is from left to right. */
  readonly hazards: CetaHazard[] = [];
  sectorIndex = 0;
  sec = sectorSpec(0);
  /**
   * The spacing is read from sec, so this field must stay below it: initialisers run from top to
   * bottom. The first sector gives 0.9 * 0.6853, about 0.617.
   */
  distToNext = FIRST_SPACING * this.spacing;
  lastCentre = START_Y;
  /** The direction of the pattern: 1 down, -1 up. */
  sign = 1;
  patName: PatternName = 'drift';
  steps: readonly PatternStep[] = [];
  stepI = 0;
  /**
   * Zero makes the first spawn pick a pattern.
   */
  patLeft = 0;

  readonly events = new EventQueue<CetaEvent>();

  /**
   * All chance in the rules comes from this source, so a seeded one with the same inputs and frame
   * times repeats a run.
   */
  constructor(readonly random: RandomSource = Math.random) {}

  get playerX(): number {
    return this.aspect * CETA_TUNING.playerXFrac;
  }

  get sector() {
    return this.sec;
  }

  /** The difficulty, 0 to 1. */
  get diff(): number {
    return Math.min(1, this.pillars / CETA_TUNING.diffAt);
  }

  /**
   * The first sector starts at 0.3 * 0.94 = 0.282 screen heights a second.
   */
  get speed(): number {
    return lerp(CETA_TUNING.speedMin, CETA_TUNING.speedMax, this.diff) * this.sec.speedMul;
  }

  get spacing(): number {
    return LANE_HEIGHT * CETA_TUNING.spacing * this.sec.spacingMul;
  }

  get baseGap(): number {
    const ofLane = lerp(CETA_TUNING.gapMax, CETA_TUNING.gapMin, this.diff) * this.sec.gapMul;
    return Math.min(MAX_GAP, LANE_HEIGHT * ofLane);
  }

  get flying(): boolean {
    return this.started && !this.dead;
  }

  get nearestPillar(): Pillar | undefined {
    return this.hazards.find(this.isPillarAhead);
  }

  nextPillars(n: number): Pillar[] {
    return this.hazards.filter(this.isPillarAhead).slice(0, n);
  }

  /**
   * A pillar counts as ahead until its right edge has passed the whale's centre, a little before
   * it is scored. It is an arrow function so that this stays bound when it is handed to find and
   * filter.
   */
  private readonly isPillarAhead = (hazard: CetaHazard): hazard is Pillar =>
    hazard.type === 'pillar' && hazard.x + this.pillarW >= this.playerX;

  /** Everything keeps its distance from the whale, so that turning the phone neither kills nor scores. */
  resize(aspect: number): void {
    // Both depend on the aspect and must be read before it changes.
    const [oldX, oldAhead] = [this.playerX, this.aspect - this.playerX];
    this.aspect = aspect;
    if (!this.started) return;
    const shift = this.playerX - oldX;
    for (const hazard of this.hazards) hazard.x += shift;
    this.pulseX += shift;
    // Going from an aspect of 1 to 2.4 puts 1.008 more lane ahead of the whale, so 0.5 left
    // becomes -0.508.
    this.distToNext -= aspect - this.playerX - oldAhead;
  }

  update(dt: number, input: CetaWorldInput): void {
    this.t += dt;
    this.swim += dt * (this.started ? SWIM_RATE.started : SWIM_RATE.waiting);
    this.guideT = countDown(this.guideT, dt);
    // The pulse steps before the input is read, so a new one starts at age 0 and first grows in
    // the next frame. It steps in every state, so it outlives the whale.
    stepPulse(this, dt);
    // The flap comes before the flight, so the first press already flies in its own frame.
    if (input.flap) this.flap();
    if (input.pulse) sing(this);

    if (this.dead) this.stepDeath(dt);
    else if (this.started) this.stepFlight(dt, input.hold);
    else this.stepIdle(dt);
  }

  drainEvents(): readonly CetaEvent[] {
    return this.events.drain();
  }

  die(cause: DeathCause): void {
    // Only the first cause counts; later calls change nothing.
    if (this.dead) return;
    this.dead = true;
    this.spin = (this.vy >= 0 ? 1 : -1) * between(DEATH.minSpin, DEATH.maxSpin, this.random);
    this.vy *= DEATH.vyMul;
    // Set directly and not through setGliding, so that the death is the only event.
    this.gliding = false;
    this.chain = 0;
    this.events.push({ kind: 'death', x: this.playerX, y: this.y, cause });
  }

  private flap(): void {
    if (this.dead) return;
    this.started = true;
    this.vy = FLAP_VY;
    // Every flap starts the arming time again, even if the button is still held from before.
    this.holdT = 0;
    this.setGliding(false);
    this.events.push({ kind: 'flap', x: this.playerX, y: this.y });
  }

  private stepIdle(dt: number): void {
    this.idleT += dt;
    this.scroll += IDLE.scrollMul * this.speed * dt;
    const phase = IDLE.bobRate * this.idleT;
    this.y = START_Y + IDLE.bobHeight * Math.sin(phase);
    this.rot = IDLE.tilt * Math.sin(phase + IDLE.tiltLead);
  }

  private stepFlight(dt: number, hold: boolean): void {
    // The glide is settled first because it decides the gravity of this frame. Collisions come
    // after all movement and so judge the positions that will be shown, and culling comes last, as
    // it drops the motes just taken.
    this.stepGlide(dt, hold);
    this.fall(this.gliding ? CETA_TUNING.glideGravityMul : 1, dt);
    this.scroll += this.speed * dt;
    spawnAhead(this, dt);
    moveHazards(this, dt);
    collide(this);
    cull(this);
    this.rot = easeToward(this.rot, clamp(this.vy / TILT.speedPerRadian, TILT.up, TILT.down), TILT.rate, dt);
  }

  private stepGlide(dt: number, hold: boolean): void {
    const { glideArmSec, glideMaxSec, glideRearmFrac, glideRefillPerSec } = CETA_TUNING;
    this.holdT = hold ? this.holdT + dt : 0;
    // A new glide needs 0.35 * 0.8 = 0.28 s of budget, a running one only more than 0. With a
    // single limit, a held press would flicker on and off as soon as the budget ran out.
    const hasBudget = this.gliding ? this.glideLeft > 0 : this.glideLeft >= glideRearmFrac * glideMaxSec;
    // A rising whale can't glide, but holding during the rise already counts towards the arming
    // time.
    this.setGliding(this.holdT >= glideArmSec && hasBudget && this.vy > 0);
    this.glideLeft = clamp(this.glideLeft + (this.gliding ? -dt : glideRefillPerSec * dt), 0, glideMaxSec);
  }

  private setGliding(on: boolean): void {
    if (on === this.gliding) return;
    this.gliding = on;
    this.events.push({ kind: 'glide', on });
  }

  private fall(gravityMul: number, dt: number): void {
    // The speed changes before the position, so a flap's effect depends slightly on dt. Only
    // falling is capped.
    this.vy = Math.min(this.vy + CETA_TUNING.gravity * gravityMul * dt, CETA_TUNING.termV);
    this.y += this.vy * dt;
  }

  private stepDeath(dt: number): void {
    this.deathT += dt;
    this.fall(DEATH.gravityMul, dt);
    this.rot += this.spin * dt;
    const distance = DEATH.scrollMul * this.speed * dt;
    this.scroll += distance;
    // Hazards slide on at the slower pace, but nothing spawns, collides or drifts up and down any
    // more.
    for (const hazard of this.hazards) hazard.x -= distance;
    // Lets game over out once, though the tumble goes on. The score is read here and so includes
    // rocks shattered since the death.
    if (this.over || this.deathT < CETA_TUNING.deathBeat) return;
    this.over = true;
    this.events.push({ kind: 'game_over', score: this.score });
  }
}
