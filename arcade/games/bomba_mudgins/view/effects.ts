/*
 * Turns the game's events into short-lived visuals. Events enter through `show`, which starts
 * particles, texts, fireballs or screen shake, and `update` moves all of these on and adds embers
 * that rise from the fire. Particles and texts have their own objects for display, whereas
 * fireballs are only a list of ages here until `drawFireballs` paints them with the scene's pen.
 */
import type { Container } from 'pixi.js';
import { type BurstOptions, ParticleEmitter } from '../../../frame/effects/particles';
import { ScreenShake } from '../../../frame/effects/shake';
import type { Field } from '../../../frame/field';
import { retain } from '../../../frame/lists';
import { ANGLE_UP, clamp, randRange } from '../../../frame/maths';
import { ARCADE_PALETTE } from '../../../frame/palette';
import type { EventsBy } from '../../../frame/run/sounds';
import type { Siege } from '../rules/state';
import type { BombaEvent } from '../rules/types';
import { CAMP_MATERIALS } from '../tables/chunks';
import { STYLE_BONUSES } from '../tables/world';
import { COPPER, EMBER, FLAME } from './colors';
import { FloatingTexts } from './floatingTexts';
import type { Scene } from './scene';

/**
 * Looks up an event's type by its kind, so that a helper can take just the fields of the one event
 * it shows.
 */
type Events = EventsBy<BombaEvent, 'kind'>;

const { gold, text, textBright } = ARCADE_PALETTE;
const FIREBALL_SECONDS = 0.3;
/** Particles shrink with the world only down to this scale. */
const MIN_PARTICLE_SCALE = 0.65;
const EMBERS_PER_SECOND = 9;

// biome-ignore format: a table
const BURSTS = {
  dust: { count: 4, color: 0x5a4a38, speed: 60, life: 0.4, size: 3, angle: ANGLE_UP, spread: 0.9 * Math.PI, gravity: 468 },
  debris: { count: 1, speed: 170, life: 0.6, size: 4, angle: ANGLE_UP, spread: 1.5 * Math.PI, gravity: 468 },
  shards: { count: 1, speed: 210, life: 0.85, size: 4, angle: ANGLE_UP, spread: 1.5 * Math.PI, gravity: 273, shape: 'shard', spin: 9 },
  glints: { count: 4, color: CAMP_MATERIALS.glass.highlight, speed: 240, life: 0.7, size: 3, gravity: 234, shape: 'shard', spin: 12 },
  sparks: { count: 8, color: 0xffd27a, speed: 200, life: 0.6, size: 4, gravity: 468 },
  cinders: { count: 14, color: EMBER, speed: 190, life: 0.6, size: 4, gravity: 468 },
  brand: { count: 10, color: EMBER, speed: 130, life: 0.7, size: 3, gravity: -30 },
  burningQueue: { count: 14, color: EMBER, speed: 110, life: 0.8, size: 3, gravity: -20 },
  coin: { count: 3, color: COPPER, speed: 40, life: 0.35, size: 2, gravity: 200 },
  ember: { count: 1, color: EMBER, speed: 26, life: 1.5, size: 2, spread: 0.5, gravity: -22 },
} as const satisfies Record<string, BurstOptions>;

/** Turns events into particles, fireballs, floating texts and screen shake. */
export class Effects {
  readonly shake = new ScreenShake();
  readonly texts: FloatingTexts;
  private readonly particles: ParticleEmitter;
  /**
   * Copies of explosion events, each with its age in game seconds.
   */
  private readonly fireballs: (Events['explosion'] & { age: number })[] = [];

  constructor(
    world: Container,
    private readonly field: Field,
  ) {
    this.particles = new ParticleEmitter(world);
    this.texts = new FloatingTexts(field);
  }

  show(event: BombaEvent): void {
    switch (event.kind) {
      case 'landing':
        this.burst(event.x, event.y, BURSTS.dust);
        break;
      case 'smash':
        this.shake.add(5);
        break;
      case 'blockBreak':
        this.showBreak(event);
        break;
      case 'blockImpact':
        // A speed of 390 shakes by 3. Impacts below 195 still give 1.5, and those above 910 stay
        // at 7, short of the 12 of an explosion.
        this.shake.add(clamp(event.speed / 130, 1.5, 7));
        this.burst(event.x, event.y, BURSTS.dust);
        break;
      case 'explosion':
        this.shake.add(12);
        this.burst(event.x, event.y, BURSTS.sparks);
        this.burst(event.x, event.y, BURSTS.cinders);
        // The copy gets its own age, so the event itself is not changed as the fireball grows
        // older.
        this.fireballs.push({ ...event, age: 0 });
        break;
      case 'kill':
        this.showKill(event);
        break;
      case 'lastKill':
        this.shake.add(9);
        break;
      case 'style': {
        const { label, points } = STYLE_BONUSES[event.id];
        // The clamp keeps the middle of the label at least 90 units from either side of the world,
        // which is 960 wide.
        this.texts.add(`${label} +${points}`, gold, clamp(event.x, 90, 870), event.y, 15);
        break;
      }
      case 'torch':
        this.shake.add(6);
        this.burst(event.x, event.y, BURSTS.brand);
        // The second burst has a fixed place by the waiting Mudgins, which the launcher draws at x
        // = 244 and 270.
        this.burst(240, 488, BURSTS.burningQueue);
        break;
      case 'coin':
        this.burst(event.x, event.y, BURSTS.coin);
        break;
    }
  }

  /** The shake runs on real time, all else on game time. */
  update({ fireX, windAx }: Siege, dt: number, gameDt: number): void {
    // A chance per frame that yields about nine embers a second: with a step of 1/60 s it is 0.15.
    // While game time stands still the chance is 0, and one frame adds at most one ember.
    if (Math.random() < EMBERS_PER_SECOND * gameDt) {
      // Wind tilts the embers' path: an acceleration of 75 turns it by 0.5 radians, and 0.9 is the
      // limit either way.
      const angle = ANGLE_UP + clamp(windAx / 150, -0.9, 0.9);
      this.burst(fireX + randRange(-8, 8), 486, { ...BURSTS.ember, angle });
    }
    this.shake.update(dt);
    this.particles.update(gameDt);
    this.texts.update(gameDt);
    for (const fireball of this.fireballs) fireball.age += gameDt;
    // Runs after the ageing, so a fireball at its full age is gone before the next drawing and
    // `left` stays above 0 there.
    retain(this.fireballs, ({ age }) => age < FIREBALL_SECONDS);
  }

  drawFireballs({ pen }: Scene): void {
    for (const { x, y, radius, age } of this.fireballs) {
      // `left` falls from 1 to 0. The cube makes the fireball grow fast at first: a radius of 96
      // starts at 43.2, has reached about 89 at half time and ends near 96, while both layers
      // fade.
      const left = 1 - age / FIREBALL_SECONDS;
      const r = radius * (1 - 0.55 * left ** 3);
      pen.stamp('shockwave', x, y, 2 * r, 2 * r, EMBER, 0.8 * left);
      pen.stamp('light', x, y, 2 * r, 2 * r, FLAME, left ** 2);
    }
  }

  destroy(): void {
    this.particles.destroy();
    this.texts.destroy();
  }

  private burst(x: number, y: number, options: BurstOptions & { readonly size: number }): void {
    // Makes up for a small world scale: at 0.5 the size is multiplied by 1.3, so on screen it
    // matches a scale of 0.65. From 0.65 upward the size is left as it is.
    const size = options.size * Math.max(1, MIN_PARTICLE_SCALE / this.field.scale);
    this.particles.burst(x, y, { ...options, size });
  }

  private showBreak({ x, y, w, h, mat }: Events['blockBreak']): void {
    const { color, points } = CAMP_MATERIALS[mat];
    const piece = { ...(mat === 'glass' ? BURSTS.shards : BURSTS.debris), color };
    // A block of 20 by 50 gives 5 + 2 = 7 pieces, and from an area of 3500 on the number stays at
    // 12. Each piece is a burst of its own, which spreads them over the whole block instead of its
    // centre.
    const pieces = Math.min(12, 5 + Math.floor((w * h) / 500));
    for (let i = 0; i < pieces; i++) this.burst(randRange(x, x + w), randRange(y, y + h), piece);
    if (mat === 'glass') this.burst(x + w / 2, y + h / 2, BURSTS.glints);
    this.texts.add(`+${points}`, text, x + w / 2, y + h / 2);
  }

  private showKill({ x, y, enemy, points, multiplier }: Events['kill']): void {
    this.shake.add(enemy === 'orc' ? 4 : 2);
    if (multiplier > 1) this.texts.add(`+${points} ×${multiplier}`, gold, x, y);
    else this.texts.add(`+${points}`, textBright, x, y);
  }
}
