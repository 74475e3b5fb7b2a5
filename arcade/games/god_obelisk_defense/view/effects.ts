/*
 * Turns the events of the simulation into short-lived marks on the board. `consume` takes a batch
 * of events and starts bolts, particles, rising texts, shake or the flare of the maws; `update`
 * ages them all, and `drawBolts` strokes the bolts and rings with the pen it is given. Particles
 * and texts live in `view` as display objects, whereas bolts are plain records in tiles that are
 * drawn anew. `fit` has to be called when the layout changes, since pixel positions are worked out
 * from it.
 */
import { Container } from 'pixi.js';
import { ParticleEmitter } from '../../../frame/effects/particles';
import { ScorePopups } from '../../../frame/effects/popups';
import { ScreenShake } from '../../../frame/effects/shake';
import { expire } from '../../../frame/lists';
import { countDown, lerp, type Point } from '../../../frame/maths';
import { ARCADE_PALETTE } from '../../../frame/palette';
import { textWidth } from '../../../frame/text/label';
import type { GodEvent } from '../rules/types';
import { isChampion } from '../tables/foes';
import { GOD_DEFENSE_TUNING } from '../tables/tuning';
import { burstOf } from './bursts';
import { CASTE_COLORS, COLORS, FOE_LOOKS } from './colors';
import { type Layout, toPx } from './layout';
import type { GodPen } from './sprites';
import { GOD_DEFENSE_VISUALS as V } from './tuning';

const { gold, red } = ARCADE_PALETTE;
const PARTICLE_CAP = 500;
/**
 * In tiles, the radius the pulse ring has reached when it fades out. It only affects the picture.
 */
const PULSE_RING_TILES = 14;
const LOCKED = 'LOCKED';

/** A jagged line between two points, or a ring that widens to a radius; in tiles. */
type BoltShape = { readonly to: Point; readonly seed: number } | { readonly ring: number };

/**
 * Positions stay in tiles, so a bolt survives a resize and is converted when it is drawn. `from`
 * is often the event itself and not a copy, so an event must not be changed while its bolt is
 * alive. `fullLife` stays fixed, so that `life / fullLife` gives the share that is left.
 */
interface Bolt {
  readonly from: Point;
  readonly shape: BoltShape;
  readonly color: number;
  readonly fullLife: number;
  life: number;
}

/** What events leave on the board for a moment: bolts, rings, particles, rising texts and shake. */
export class Effects {
  readonly view = new Container();
  readonly shake = new ScreenShake();
  /** Seconds left of the maws' flare at the start of a wave. */
  mawFlare = 0;
  private readonly bolts: Bolt[] = [];
  /**
   * Has to be declared after `view`, as do the texts below: field initialisers run in order, and
   * both are handed the container.
   */
  private readonly particles = new ParticleEmitter(this.view, PARTICLE_CAP);
  private readonly floats = new ScorePopups(this.view, V.floatRiseSpeed);

  constructor(private layout: Layout) {}

  /** Particles and texts are in pixels, so they do not outlast a change of size. */
  fit(layout: Layout): void {
    // The bolts are kept, because they are converted with whatever layout is current when they are
    // drawn.
    this.layout = layout;
    this.particles.clear();
    this.floats.clear();
    this.floats.keepInside(layout);
  }

  /** `t` varies the shape of the bolts. */
  consume(events: readonly GodEvent[], obelisk: Point, t: number): void {
    // Events are shown one by one, but locks need the whole batch, because whether one gets a text
    // depends on its neighbours. `obelisk` is where the text for a mend rises.
    for (const event of events) this.show(event, obelisk, t);
    this.announceLocks(events);
  }

  private show(event: GodEvent, obelisk: Point, t: number): void {
    const burst = burstOf(event);
    // An event without a position has nowhere to burst. The check also narrows the type, so that
    // `toPx` accepts the event as a point.
    if (burst && 'x' in event) {
      const { x, y } = toPx(this.layout, event);
      this.particles.burst(x, y, burst);
    }
    switch (event.k) {
      case 'fire':
        this.addShot(event, t);
        break;
      case 'kill':
        this.addFloat(`+${event.reward}◆`, gold, event, 0);
        if (isChampion(event.type)) this.shake.add(8);
        break;
      case 'leak':
        this.addFloat(`−${event.amount}`, red, event, 0.4);
        break;
      case 'mend':
        this.addFloat(`+${event.amount} MENDED`, COLORS.mend, obelisk, 1.4);
        break;
      case 'blink':
        // The fixed seed gives every blink the same pattern of kinks; only its direction and
        // length differ.
        this.addBolt(event, { to: { x: event.tx, y: event.ty }, seed: 3 }, FOE_LOOKS.riftfiend.color, 0.2);
        break;
      case 'heal':
        this.addBolt(event, { ring: GOD_DEFENSE_TUNING.foe.healRadius }, FOE_LOOKS.warpcaller.color, 0.35);
        break;
      case 'pulseRing':
        this.addBolt(event, { ring: PULSE_RING_TILES }, COLORS.pulse, 0.6);
        break;
      case 'waveStart':
        // The boss is tested first, so a wave that has both a boss and an elite gets the flare of
        // the boss.
        if (event.boss) this.mawFlare = V.mawBossFlare;
        else this.mawFlare = event.elite ? V.mawEliteFlare : V.mawFlareSec;
        break;
      case 'branch':
        this.shake.add(4);
        break;
      case 'shake':
        this.shake.add(event.amount);
        break;
    }
  }

  /** A shock locks several towers at once. Where the word is wider than a tile, neighbours share one. */
  private announceLocks(events: readonly GodEvent[]): void {
    // Only locks that got a text count as neighbours. With a word 1.6 tiles wide and locks at x =
    // 3, 4 and 5 in one row, 3 is announced, 4 is skipped for being 1 away, and 5 is announced
    // again, being 2 away from 3. Rows are compared exactly, so locks in different rows do not
    // suppress each other.
    const announced: Point[] = [];
    for (const lock of events) {
      if (lock.k !== 'lock') continue;
      const tilesWide = textWidth(LOCKED, V.floatSize) / this.layout.tile;
      if (announced.some(({ x, y }) => y === lock.y && Math.abs(x - lock.x) < tilesWide)) continue;
      announced.push(lock);
      this.addFloat(LOCKED, COLORS.lockLight, lock, 0.5);
    }
  }

  private addShot(shot: Extract<GodEvent, { k: 'fire' }>, t: number): void {
    const color = CASTE_COLORS[shot.tower];
    // A craftsman's shot is a ring around the tower itself. The other castes get a line to the
    // target, plus a ring there if the shot has splash.
    if (shot.tower === 'craftsman') {
      this.addBolt(shot, { ring: shot.splash }, color, 0.28);
      return;
    }
    const to = { x: shot.tx, y: shot.ty };
    // The seed follows the time, so shots fired at different moments are jagged differently, while
    // those of one batch share their pattern.
    this.addBolt(shot, { to, seed: 97 * t }, color, 0.11);
    if (shot.splash > 0) this.addBolt(to, { ring: shot.splash }, color, 0.22);
  }

  private addBolt(from: Point, shape: BoltShape, color: number, life: number): void {
    this.bolts.push({ from, shape, color, fullLife: life, life });
  }

  /**
   * `tilesAbove` is subtracted because y grows downwards. It keeps texts clear of what they belong
   * to: the one for a mend starts 1.4 tiles above the obelisk.
   */
  private addFloat(text: string, color: number, at: Point, tilesAbove: number): void {
    const { x, y } = toPx(this.layout, { x: at.x, y: at.y - tilesAbove });
    this.floats.add(text, color, x, y, { fontSize: V.floatSize, ttl: V.floatLifeSec });
  }

  update(dt: number): void {
    this.mawFlare = countDown(this.mawFlare, dt);
    expire(this.bolts, dt);
    this.shake.update(dt);
    this.particles.update(dt);
    this.floats.update(dt);
  }

  drawBolts(pen: GodPen): void {
    for (const { from, shape, color, life, fullLife } of this.bolts) {
      // Runs from 1 down to 0. A ring widens as it fades: with a radius of 2 tiles of 40 pixels,
      // at half its life it is 80 × 0.5 = 40 pixels wide from the middle, with an opacity of 0.15
      // + 0.425 = 0.575.
      const left = life / fullLife;
      const start = toPx(this.layout, from);
      if ('ring' in shape) {
        pen.ring(start.x, start.y, shape.ring * this.layout.tile * (1 - left), 2, color, 0.15 + 0.85 * left);
      } else {
        this.drawJagged(pen, start, toPx(this.layout, shape.to), shape.seed, color, left);
      }
    }
  }

  private drawJagged(pen: GodPen, start: Point, end: Point, seed: number, color: number, left: number): void {
    // The direction at right angles to the bolt, along which its joints are pushed aside.
    const across = Math.atan2(end.y - start.y, end.x - start.x) + Math.PI / 2;
    let { x, y } = start;
    for (let k = 1; k <= V.boltSegments; k++) {
      const along = k / V.boltSegments;
      // The last factor is 0 at both ends and 1 in the middle, so the bolt starts and lands
      // exactly on its points however wild it is between them. A quarter of the way along it is 1
      // − 2 × 0.25 = 0.5. The sine depends only on the seed and the joint, so the shape holds
      // still from frame to frame.
      const aside =
        Math.sin(seed + 2.3 * k) * V.boltJitter * this.layout.tile * (1 - 2 * Math.abs(along - 0.5));
      const nextX = lerp(start.x, end.x, along) + Math.cos(across) * aside;
      const nextY = lerp(start.y, end.y, along) + Math.sin(across) * aside;
      pen.line(x, y, nextX, nextY, V.boltWidth * (0.5 + 0.5 * left), color, 0.3 + 0.7 * left);
      // The next segment starts where this one ended, which keeps the line unbroken.
      [x, y] = [nextX, nextY];
    }
  }

  destroy(): void {
    this.particles.destroy();
    this.floats.destroy();
  }
}
