import { Container } from 'pixi.js';
import { type BurstOptions, ParticleEmitter } from '../../../frame/effects/particles';
import { ScorePopups } from '../../../frame/effects/popups';
import { ScreenShake } from '../../../frame/effects/shake';
import { retain } from '../../../frame/lists';
import { lerp } from '../../../frame/maths';
import { ARCADE_PALETTE } from '../../../frame/palette';
import type { GodEvent, Point } from '../rules/types';
import { isChampion } from '../tables/foes';
import { GOD_DEFENSE_TUNING } from '../tables/tuning';
import { type Layout, toPx } from './layout';
import { CASTE_COLORS, COLORS, FOE_LOOKS, GOD_DEFENSE_VISUALS as V } from './looks';
import type { Pen } from './pen';

const { gold, red, textBright, textDim } = ARCADE_PALETTE;
const PARTICLE_CAP = 500;
const PULSE_RING_TILES = 14;

/** A jagged line between two points, or a ring that widens to a radius; in tiles. */
type BoltShape = { readonly to: Point; readonly seed: number } | { readonly ring: number };

interface Bolt {
  readonly from: Point;
  readonly shape: BoltShape;
  readonly color: number;
  readonly life: number;
  ttl: number;
}

/** The particles that an event throws, if any. */
function burstOf(event: GodEvent): BurstOptions | undefined {
  switch (event.k) {
    case 'spawn':
      return { count: 5, color: FOE_LOOKS[event.type].color, speed: 40, life: 0.35, size: 2 };
    case 'fire': {
      if (event.tower !== 'warrior') return undefined;
      const angle = Math.atan2(event.ty - event.y, event.tx - event.x);
      return {
        count: V.muzzleSparks,
        color: CASTE_COLORS.warrior,
        speed: 70,
        life: 0.2,
        size: 2,
        angle,
        spread: 0.8,
      };
    }
    case 'hit':
      return {
        count: V.hitSparks,
        color: event.plated ? textBright : gold,
        speed: V.hitSparkSpeed,
        life: 0.22,
        size: 2,
      };
    case 'plate': {
      const look = event.off ? { color: textBright, speed: 130 } : { color: COLORS.stone, speed: 50 };
      return { ...look, count: V.plateShards, life: 0.4, size: 2.5, gravity: 60 };
    }
    case 'kill': {
      const force = isChampion(event.type)
        ? { count: V.bossKillShards, speed: 200, size: 4 }
        : { count: V.killShards, speed: V.killShardSpeed, size: 3 };
      return {
        ...force,
        color: FOE_LOOKS[event.type].color,
        life: V.killShardLife,
        gravity: V.killShardGravity,
      };
    }
    case 'leak':
      return { count: V.dustPerLeak, color: COLORS.stone, speed: 90, life: 0.7, size: 3, gravity: 180 };
    case 'lock':
      return { count: 8, color: COLORS.lock, speed: 55, life: 0.4, size: 2 };
    case 'pulseRing':
      return { count: 30, color: COLORS.pulse, speed: 260, life: 0.5, size: 3 };
    case 'build':
      return { count: 10, color: CASTE_COLORS[event.tower], speed: 60, life: 0.4, size: 2 };
    case 'upgrade':
      return { count: 12, color: gold, speed: 80, life: 0.45, size: 2, angle: -Math.PI / 2, spread: 1.4 };
    case 'branch':
      return { count: 22, color: gold, speed: 120, life: 0.6, size: 3 };
    case 'sell':
      return { count: 8, color: textDim, speed: 50, life: 0.35, size: 2, gravity: 120 };
    default:
      return undefined;
  }
}

/** What events leave on the board for a moment: bolts, rings, particles, rising texts and shake. */
export class Effects {
  readonly view = new Container();
  readonly shake = new ScreenShake();
  /** Seconds left of the maws' flare at the start of a wave. */
  mawFlare = 0;
  private readonly bolts: Bolt[] = [];
  private readonly particles = new ParticleEmitter(this.view, PARTICLE_CAP);
  private readonly floats = new ScorePopups(this.view, V.floatRiseSpeed);

  constructor(private layout: Layout) {}

  /** Particles and texts are in pixels, so they do not outlast a change of size. */
  fit(layout: Layout): void {
    this.layout = layout;
    this.particles.clear();
    this.floats.clear();
    this.floats.keepInside(layout);
  }

  consume(event: GodEvent, obelisk: Point): void {
    const burst = burstOf(event);
    if (burst && 'x' in event) {
      const { x, y } = toPx(this.layout, event);
      this.particles.burst(x, y, burst);
    }
    switch (event.k) {
      case 'fire':
        this.addShot(event);
        break;
      case 'kill':
        this.addFloat(`+${event.reward}◆`, gold, event, 0);
        if (isChampion(event.type)) this.shake.add(8);
        break;
      case 'leak':
        this.addFloat(`−${event.amount}`, red, event, 0.4);
        break;
      case 'lock':
        this.addFloat('LOCKED', COLORS.lockLight, event, 0.5);
        break;
      case 'mend':
        this.addFloat(`+${event.amount} MENDED`, COLORS.mend, obelisk, 1.4);
        break;
      case 'blink':
        this.addBolt(event, { to: { x: event.tx, y: event.ty }, seed: 3 }, FOE_LOOKS.riftfiend.color, 0.2);
        break;
      case 'heal':
        this.addBolt(event, { ring: GOD_DEFENSE_TUNING.foe.healRadius }, FOE_LOOKS.warpcaller.color, 0.35);
        break;
      case 'pulseRing':
        this.addBolt(event, { ring: PULSE_RING_TILES }, COLORS.pulse, 0.6);
        break;
      case 'waveStart':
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

  private addShot(shot: Extract<GodEvent, { k: 'fire' }>): void {
    const color = CASTE_COLORS[shot.tower];
    if (shot.tower === 'craftsman') {
      this.addBolt(shot, { ring: shot.splash }, color, 0.28);
      return;
    }
    const to = { x: shot.tx, y: shot.ty };
    this.addBolt(shot, { to, seed: 97 * Math.random() }, color, 0.11);
    if (shot.splash > 0) this.addBolt(to, { ring: shot.splash }, color, 0.22);
  }

  private addBolt(from: Point, shape: BoltShape, color: number, life: number): void {
    this.bolts.push({ from, shape, color, life, ttl: life });
  }

  private addFloat(text: string, color: number, at: Point, tilesAbove: number): void {
    const { x, y } = toPx(this.layout, { x: at.x, y: at.y - tilesAbove });
    this.floats.add(text, color, x, y, { fontSize: V.floatSize, ttl: V.floatLifeSec });
  }

  update(dt: number): void {
    this.mawFlare = Math.max(0, this.mawFlare - dt);
    for (const bolt of this.bolts) bolt.ttl -= dt;
    retain(this.bolts, ({ ttl }) => ttl > 0);
    this.shake.update(dt);
    this.particles.update(dt);
    this.floats.update(dt);
  }

  drawBolts(pen: Pen): void {
    for (const { from, shape, color, ttl, life } of this.bolts) {
      const left = ttl / life;
      const start = toPx(this.layout, from);
      if ('ring' in shape) {
        pen.ring(start.x, start.y, shape.ring * this.layout.tile * (1 - left), 2, color, 0.15 + 0.85 * left);
      } else {
        this.drawJagged(pen, start, toPx(this.layout, shape.to), shape.seed, color, left);
      }
    }
  }

  private drawJagged(pen: Pen, start: Point, end: Point, seed: number, color: number, left: number): void {
    const across = Math.atan2(end.y - start.y, end.x - start.x) + Math.PI / 2;
    let { x, y } = start;
    for (let k = 1; k <= V.boltSegments; k++) {
      const along = k / V.boltSegments;
      const aside =
        Math.sin(seed + 2.3 * k) * V.boltJitter * this.layout.tile * (1 - 2 * Math.abs(along - 0.5));
      const nextX = lerp(start.x, end.x, along) + Math.cos(across) * aside;
      const nextY = lerp(start.y, end.y, along) + Math.sin(across) * aside;
      pen.line(x, y, nextX, nextY, V.boltWidth * (0.5 + 0.5 * left), color, 0.3 + 0.7 * left);
      [x, y] = [nextX, nextY];
    }
  }

  destroy(): void {
    this.particles.destroy();
    this.floats.destroy();
  }
}
