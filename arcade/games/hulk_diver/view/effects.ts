/*
 * Turns the events of a run into particles, fading flashes and screen shake. `apply` adds the
 * event's shake first and then picks its burst from the tables, going through `explode` when a
 * flash of light belongs to it. `update` ages particles, shake and flashes, and `drawFlashes`
 * paints the flashes that remain, so the flash list is what links these methods. An event without
 * a case in the switch of `apply` can still shake the view, as a hard landing does.
 */
import type { Container } from 'pixi.js';
import { type BurstOptions, ParticleEmitter } from '../../../frame/effects/particles';
import { ScreenShake } from '../../../frame/effects/shake';
import { retain } from '../../../frame/lists';
import type { Point } from '../../../frame/maths';
import { ARCADE_PALETTE } from '../../../frame/palette';
import { centerOf, type Enemy } from '../rules/entities';
import type { HulkEvent } from '../rules/events';
import type { BreakableKind } from '../tables/decks';
import { HULK_ENEMY_COLORS, PLASMA_COLOR } from '../tables/enemies';
import { BEAM, BOMB } from '../tables/tuning';
import { DOOR, HULL } from './colors';
import { drawCircle, type HulkPen } from './sprites';

const { blue, textBright } = ARCADE_PALETTE;

/** Speeds, sizes and gravity are in tiles. */
const BURSTS = {
  win: { count: 30, color: BEAM.color, speed: 6, life: 0.9, size: 0.12 },
  die: { count: 26, color: blue, speed: 7, life: 0.7, size: 0.11, gravity: 20 },
  glance: { count: 6, color: textBright, speed: 4, life: 0.2, size: 0.08, spread: 1.6 },
  sparks: { count: 3, speed: 3, life: 0.16, size: 0.06, spread: 1.9 },
  beamHit: { count: 4, speed: 3.5, life: 0.18, size: 0.07 },
  groundWave: { count: 16, color: PLASMA_COLOR, speed: 7, life: 0.4, size: 0.1, gravity: 18 },
  plateRang: { count: 4, color: BOMB.color, speed: 3, life: 0.2, size: 0.07 },
  blast: { count: 24, speed: 8, life: 0.5, size: 0.12, gravity: 14 },
  blastCore: { count: 10, color: textBright, speed: 5, life: 0.25, size: 0.09 },
  enemy: { count: 14, speed: 5.5, life: 0.45, size: 0.1, gravity: 22 },
  guardian: { count: 22, speed: 9, life: 0.8, size: 0.14, gravity: 16 },
} satisfies Record<string, BurstOptions>;

/**
 * Keyed by `BreakableKind`, so a new kind of block does not compile until it has its debris here.
 */
const DEBRIS: Readonly<Record<BreakableKind, BurstOptions>> = {
  door: { count: 22, color: DOOR.body, speed: 7, life: 0.6, size: 0.12, gravity: 20 },
  bomb: { count: 24, color: BOMB.color, speed: 8, life: 0.6, size: 0.12, gravity: 20 },
  fake: { count: 18, color: HULL.edge, speed: 6, life: 0.5, size: 0.11, gravity: 24 },
};

const GUARDIAN_BURSTS = 5;
/**
 * The shake sets in with a jump: a strength of 0.55 gives 0, while 0.6 gives 2 + 4 * 0.6 = 4.4
 * pixels.
 */
const HARD_LANDING = 0.55;
const FLASH_SECONDS = 0.25;

/** In pixels. */
function shakeOf(event: HulkEvent): number {
  switch (event.kind) {
    case 'land':
      return event.strength > HARD_LANDING ? 2 + 4 * event.strength : 0;
    case 'hurt':
    case 'groundWave':
      return 9;
    case 'blast':
      return 11;
    case 'die':
      return 16;
    case 'enemyKilled':
      return event.enemy.kind === 'guardian' ? 24 : 5;
    case 'blockBroken':
      return event.block === 'fake' ? 7 : 12;
    default:
      return 0;
  }
}

interface Flash {
  readonly at: Point;
  readonly radius: number;
  readonly color: number;
  age: number;
}

/** Particles, flashes of light and screen shake. */
export class Effects {
  readonly shake = new ScreenShake();
  private readonly particles: ParticleEmitter;
  private readonly flashes: Flash[] = [];

  /** `world` is scaled to tiles. */
  constructor(world: Container) {
    this.particles = new ParticleEmitter(world);
  }

  apply(event: HulkEvent): void {
    this.shake.add(shakeOf(event));
    switch (event.kind) {
      case 'deckLoaded':
        // Particles hold positions in the world, so those of the last deck would otherwise hang in
        // the new one.
        this.particles.clear();
        break;
      case 'win':
      case 'die':
      case 'groundWave':
        this.explode(event.at, BURSTS[event.kind], 1.5);
        break;
      case 'plateRang':
        this.burst(event.at, BURSTS.plateRang);
        break;
      case 'glance':
        this.burst(event.at, { ...BURSTS.glance, angle: event.angle });
        break;
      case 'sparks':
        this.burst(event.at, { ...BURSTS.sparks, angle: event.angle, color: event.color });
        break;
      case 'beamHit':
        this.burst(event.at, { ...BURSTS.beamHit, color: HULK_ENEMY_COLORS[event.enemy] });
        break;
      case 'blast':
        // The flash's ring ends its growth at `BOMB.radius`, whatever the burst's own speed and
        // life.
        this.explode(event.at, { ...BURSTS.blast, color: event.color }, BOMB.radius);
        this.burst(event.at, BURSTS.blastCore);
        break;
      case 'enemyKilled':
        this.burstEnemy(event.enemy);
        break;
      case 'blockBroken':
        this.burst(event.at, DEBRIS[event.block]);
        break;
    }
  }

  update(dt: number): void {
    this.particles.update(dt);
    this.shake.update(dt);
    for (const flash of this.flashes) flash.age += dt;
    // The list is a readonly field and the result is dropped, so this relies on `retain` editing
    // the array in place. The strict comparison keeps `left` in `drawFlashes` above 0.
    retain(this.flashes, ({ age }) => age < FLASH_SECONDS);
  }

  drawFlashes(pen: HulkPen): void {
    for (const { at, radius, color, age } of this.flashes) {
      const left = 1 - age / FLASH_SECONDS;
      pen.glow(at.x, at.y, 1.4 * radius, color, left);
      // The ring starts at 0.3 of its radius, has 0.825 of it at half time and nears the full
      // radius as it fades, so it grows fastest at the start.
      drawCircle(pen, at.x, at.y, radius * (1 - 0.7 * left ** 2), color, left);
    }
  }

  private burst({ x, y }: Point, options: BurstOptions): void {
    this.particles.burst(x, y, options);
  }

  /**
   * The flash needs a colour of its own, hence the stricter type: entries without one, such as
   * `blast` and `enemy`, must have it spread in by the caller.
   */
  private explode(at: Point, options: BurstOptions & { readonly color: number }, radius: number): void {
    this.burst(at, options);
    this.flashes.push({ at, radius, color: options.color, age: 0 });
  }

  private burstEnemy(enemy: Enemy): void {
    const color = HULK_ENEMY_COLORS[enemy.kind];
    if (enemy.kind !== 'guardian') {
      this.explode(centerOf(enemy), { ...BURSTS.enemy, color }, enemy.w);
      return;
    }
    // Each explosion starts at a random point of the guardian's box. Rounds 0, 2 and 4 take the
    // guardian's colour and rounds 1 and 3 the plasma colour.
    for (let i = 0; i < GUARDIAN_BURSTS; i++) {
      const at = { x: enemy.x + Math.random() * enemy.w, y: enemy.y + Math.random() * enemy.h };
      this.explode(at, { ...BURSTS.guardian, color: i % 2 === 0 ? color : PLASMA_COLOR }, enemy.h);
    }
  }
}
