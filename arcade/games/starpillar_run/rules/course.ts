/*
 * Lays an endless course ahead of the shard, one pattern at a time, and forgets what lies behind.
 * Each pass of the loop adds a portal, a breather or a hazard drawn by weight, and moves `spawnX`
 * on by the room it needs, measured in beats at the current speed. The counters decide which of
 * the three comes next, and a portal resets them. Random numbers are drawn in the order of the
 * checks, so reordering these gives another course for the same seed.
 */
import { retain } from '../../../frame/lists';
import { clamp } from '../../../frame/maths';
import { between, drawWeighted, pick, type RandomSource } from '../../../frame/random';
import { COURSE, type HazardRow, hazards, type LongerRow } from '../tables';
import { rightEdge } from './features';
import type { Metrics } from './metrics';
import type { Feature } from './types';

/** The generator: it lays one pattern after another ahead of the shard. */
export class Course {
  /**
   * The shard holds this same array, so it has to be changed in place and not replaced.
   */
  readonly feats: Feature[] = [];
  /** Where the next pattern begins. */
  spawnX: number;
  private hazardsSinceBreather = 0;
  /**
   * Starts high, so that the first portal need not wait for a row of patterns as later ones do.
   */
  private patternsSincePortal = 99;
  /** The next pattern is inside a flipped section. */
  private genFlip = false;
  private flipHazards = 0;
  /** The distance run so far, which sets the difficulty and the spacing of what is laid now. */
  private px = 0;

  constructor(
    private readonly metrics: Metrics,
    private readonly random: RandomSource,
  ) {
    this.spawnX = COURSE.start * metrics.w;
  }

  /** Drops what is behind a shard at `px` and lays what is ahead of it. */
  ensureFeatures(px: number): void {
    const { metrics, feats } = this;
    const camX = px - metrics.fixedX;
    if (feats.length > COURSE.pruneAbove) {
      retain(feats, (feature) => rightEdge(feature, metrics) > camX - 2 * metrics.r);
    }
    this.px = px;
    while (this.spawnX < camX + COURSE.lookAhead * metrics.w) this.addPattern();
  }

  private get diff(): number {
    return this.metrics.diff(this.px);
  }

  private skipBeats(beats: number): void {
    this.spawnX += beats * this.metrics.beatLen(this.px);
  }

  private addPattern(): void {
    // Sections come first: a portal takes the place of the pattern and does not count as one.
    // Breathers do count, so they too bring the next portal nearer.
    if (this.genFlip ? this.closesSection() : this.opensSection()) {
      this.addPortal();
      return;
    }
    this.patternsSincePortal++;
    if (this.takesBreather()) {
      this.skipBeats(between(0.8, 1.3, this.random));
      this.hazardsSinceBreather = 0;
      return;
    }
    const rail = this.genFlip ? 'ceiling' : 'floor';
    const inUse = (row: HazardRow) => row.rail === rail && (row.above === undefined || this.diff > row.above);
    // Rows of the other rail, or above the current difficulty, get a weight of 0 and so drop out
    // of the draw.
    const row = drawWeighted(hazards, (row) => (inUse(row) ? row.weight : 0), this.random);
    if (row) this.addHazard(row);
    this.hazardsSinceBreather++;
    if (this.genFlip) this.flipHazards++;
  }

  private closesSection(): boolean {
    // A flipped section cannot close before it holds a ceiling hazard; otherwise two portals could
    // follow each other with nothing between them.
    if (this.flipHazards === 0) return false;
    return this.patternsSincePortal >= COURSE.mostFlippedPatterns || this.random() < COURSE.closeChance;
  }

  /**
   * At least one hazard must have come since the last breather or portal, as both set that count
   * to 0.
   */
  private opensSection(): boolean {
    return (
      this.diff > COURSE.portalDifficulty &&
      this.patternsSincePortal >= COURSE.patternsBetweenPortals &&
      this.hazardsSinceBreather >= 1 &&
      this.random() < COURSE.openChance
    );
  }

  private takesBreather(): boolean {
    if (this.genFlip && this.flipHazards === 0) return false;
    // The chance of a breather falls from 0.22 at the start to 0.12 at full difficulty; a long row
    // of hazards forces one.
    return this.hazardsSinceBreather >= COURSE.mostHazardsInARow || this.random() < 0.22 - 0.1 * this.diff;
  }

  private addPortal(): void {
    const opens = !this.genFlip;
    if (opens && this.diff > COURSE.guardDifficulty && this.random() < COURSE.guardChance) {
      // So close before the portal that the leap over it carries the shard through.
      this.addSpikes(this.spawnX, 1, false);
      this.skipBeats(0.38);
    }
    this.feats.push({ type: 'portal', x: this.spawnX, used: false });
    this.skipBeats(opens ? 1.35 : 1.3);
    // Portals alternate: one opens a flipped section, the next closes it.
    this.genFlip = opens;
    this.flipHazards = 0;
    this.patternsSincePortal = 0;
    this.hazardsSinceBreather = 0;
  }

  private addHazard(row: HazardRow): void {
    const { metrics, random, spawnX: x } = this;
    const ceil = row.rail === 'ceiling';
    switch (row.builds) {
      case 'spikes':
        // The beat is measured from the last spike, so a longer row does not eat into the room
        // after it.
        this.spawnX = this.addSpikes(x, this.rowLength(row.longer), ceil);
        this.skipBeats(1);
        break;
      case 'slab': {
        const h = metrics.maxRise * pick(COURSE.slabHeights, random);
        const w = metrics.h * between(0.34, 0.74, random);
        this.feats.push({ type: 'slab', x, w, h, ceil, done: false });
        this.spawnX += w;
        this.skipBeats(0.9);
        break;
      }
      case 'gap': {
        const w = metrics.jumpDist(this.px) * between(0.3, 0.46, random);
        this.feats.push({ type: 'gap', x, w, ceil, done: false });
        this.spawnX += w;
        this.skipBeats(0.85);
        break;
      }
      case 'pad':
        this.addPad(ceil);
        break;
    }
  }

  private rowLength(longer: readonly LongerRow[]): number {
    // The first row that is both unlocked and lucky wins, so the order of the table matters.
    // Without one it is a single spike.
    return longer.find(({ above, chance }) => this.diff > above && this.random() < chance)?.count ?? 1;
  }

  /** A pad, and a bed of spikes under the top of its launch. */
  private addPad(ceil: boolean): void {
    const { metrics, spawnX: x } = this;
    const flight = metrics.speed(this.px) * metrics.padAirtime;
    const pitch = COURSE.spikePitch * metrics.spikeW;
    const count = clamp(Math.floor(flight / 2 / pitch), 2, 6);
    this.feats.push({ type: 'pad', x, ceil, used: false });
    // Centres the bed in the flight. With a flight of 900 and a pitch of 50, half the flight would
    // hold 9 spikes, cut to 6; they span 250, so the first stands 325 after the pad and 325 remain
    // behind the last.
    this.addSpikes(x + (flight - (count - 1) * pitch) / 2, count, ceil);
    this.spawnX += flight;
    this.skipBeats(0.9);
  }

  /** Returns the centre of the last one. */
  private addSpikes(first: number, count: number, ceil: boolean): number {
    const pitch = COURSE.spikePitch * this.metrics.spikeW;
    for (let i = 0; i < count; i++) {
      this.feats.push({ type: 'spike', x: first + i * pitch, ceil, seen: false, grazed: false, done: false });
    }
    return first + (count - 1) * pitch;
  }
}
