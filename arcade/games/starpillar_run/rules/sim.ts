/*
 * Runs the game in time: it waits for the first input, steps the shard, keeps the flow and the
 * marks, and after a death counts down to the shatter and the report. Metrics, course and shard
 * belong together and are replaced as one, which can happen only before the start. What happens
 * lands in one event queue, filled by the shard and the run alike, for the caller to drain. A dead
 * shard is no longer stepped, so the score stays as it was.
 */
import type { ArcadeSize } from '../../../frame/contract';
import { clamp, limitHeight } from '../../../frame/maths';
import type { RandomSource } from '../../../frame/random';
import { EventQueue } from '../../../frame/run/events';
import { MAX_HEIGHT_PER_WIDTH, RULES } from '../tables';
import { Course } from './course';
import { isGate, rightEdge } from './features';
import { Metrics } from './metrics';
import { Shard } from './shard';
import type { LeapInput, Spike, StarpillarEvent } from './types';

/** One run, from the wait for the first leap to the report of its score. */
export class StarpillarRun {
  readonly events = new EventQueue<StarpillarEvent>();
  metrics!: Metrics;
  course!: Course;
  shard!: Shard;
  started = false;
  shattered = false;
  reported = false;
  deathT = 0;
  beatPhase = 0;
  /** Hazards passed and grazed without a long lull. It feeds the trail and the leap's pitch, not the score. */
  flow = 0;
  flowT = 0;
  nextMark: number = RULES.milestoneEvery;
  bestBeaten = false;

  constructor(
    area: ArcadeSize,
    readonly best = 0,
    private readonly random: RandomSource = Math.random,
  ) {
    this.reset(area);
  }

  get score(): number {
    return Math.floor(this.shard.px / this.metrics.scoreUnit);
  }

  get camX(): number {
    return this.shard.px - this.metrics.fixedX;
  }

  get flowK(): number {
    return Math.min(1, this.flow / RULES.flowCap);
  }

  /** How far a spike at `x` has risen out of its rail, from 0 to 1. */
  emergeOf(x: number): number {
    const { w } = this.metrics;
    // In a field 1000 wide, a spike 850 ahead is hidden, at 700 it is half out and from 550 it
    // stands at full height.
    return clamp((0.85 * w - (x - this.shard.px)) / (0.3 * w), 0, 1);
  }

  /** The field follows the drawing area only until the first leap, as the score is measured in its width. */
  resize(area: ArcadeSize): void {
    if (!this.started) this.reset(area);
  }

  update(dt: number, input: LeapInput): void {
    const { shard, metrics } = this;
    if (shard.dead) {
      this.stepDeath(dt);
      return;
    }
    // The input that starts the run also reaches the shard in this same update, so the first press
    // already leaps.
    this.started ||= input.pressed || input.held;
    if (!this.started) return;
    this.beatPhase += dt / metrics.beatSeconds;
    shard.step(dt, input);
    if (shard.dead) return;
    // Grazes and passed hazards are counted before the course drops what lies behind; a feature
    // pruned first would be missed.
    this.checkGraze();
    this.trackFlow(dt);
    this.course.ensureFeatures(shard.px);
    this.checkMarks();
  }

  private reset(area: ArcadeSize): void {
    this.metrics = new Metrics(limitHeight(area, MAX_HEIGHT_PER_WIDTH));
    this.course = new Course(this.metrics, this.random);
    // The shard gets the course's own array, so what is laid later reaches it without further
    // wiring.
    this.shard = new Shard(this.metrics, this.course.feats, (event) => this.events.push(event));
    // Lays the opening stretch at once, so there is a course to see during the wait.
    this.course.ensureFeatures(0);
  }

  private stepDeath(dt: number): void {
    this.deathT += dt;
    if (!this.shattered && this.deathT >= RULES.shatterDelay) {
      this.shattered = true;
      this.events.push({ kind: 'shatter' });
    }
    if (!this.reported && this.deathT >= RULES.reportDelay) {
      this.reported = true;
      this.events.push({ kind: 'game_over' });
    }
  }

  private checkGraze(): void {
    const { spikeW, spikeH, r } = this.metrics;
    for (const spike of this.course.feats) {
      if (spike.type !== 'spike' || spike.grazed || Math.abs(this.shard.px - spike.x) > spikeW / 2) continue;
      // Marked before the height is checked: a spike is judged once, on the first step within half
      // its width, and a later dip towards it earns nothing.
      spike.grazed = true;
      const overTip = this.shard.clearance(spike.ceil) - spikeH;
      // Over the tip by more than nothing and less than the band; further up it is an ordinary
      // leap.
      if (overTip <= 0 || overTip >= RULES.grazeBand * r) continue;
      this.gainFlow();
      this.events.push({ kind: 'graze', ceil: spike.ceil });
    }
  }

  private trackFlow(dt: number): void {
    this.flowT += dt;
    // Checked before the hazards, so one passed in the very step of the timeout starts a new flow
    // at 1.
    if (this.flowT > RULES.flowTimeout) {
      this.flow = 0;
      this.flowT = 0;
    }
    const behind = this.shard.px - this.metrics.r;
    for (const feature of this.course.feats) {
      if (feature.type === 'spike') this.announce(feature);
      // Gates earn no flow. A hazard counts when its right edge is behind the shard's left edge,
      // and `done` keeps it from counting again.
      if (isGate(feature) || feature.done || rightEdge(feature, this.metrics) >= behind) continue;
      feature.done = true;
      this.gainFlow();
    }
  }

  private announce(spike: Spike): void {
    if (spike.seen || this.emergeOf(spike.x) <= 0.05) return;
    spike.seen = true;
    this.events.push({ kind: 'emerge' });
  }

  private gainFlow(): void {
    this.flow++;
    this.flowT = 0;
  }

  private checkMarks(): void {
    const { score, best } = this;
    // Without an earlier best there is nothing to beat, so a best of 0 gives no event.
    if (best > 0 && !this.bestBeaten && score > best) {
      this.bestBeaten = true;
      this.events.push({ kind: 'best' });
    }
    if (score >= this.nextMark) {
      // Computed from the score and not by adding one step, so a jump over several marks gives a
      // single event and the next mark lies ahead of the score.
      this.nextMark = (Math.floor(score / RULES.milestoneEvery) + 1) * RULES.milestoneEvery;
      this.events.push({ kind: 'milestone', score });
    }
  }
}
