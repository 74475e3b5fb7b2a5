import type { Container } from 'pixi.js';
import { type BurstOptions, ParticleEmitter } from '../../../frame/effects/particles';
import { ScreenShake } from '../../../frame/effects/shake';
import { expire } from '../../../frame/lists';
import { WHITE } from '../../../frame/palette';
import type { StarpillarRun } from '../rules/sim';
import type { StarpillarEvent } from '../rules/types';
import { COLORS } from './colors';
import { railRect, type Scene } from './scene';
import type { ShardView } from './shardView';

const MOST_PARTICLES = 320;
const SHAKE_DECAY = 30;
const FLASH_DECAY = 2.6;
const RIPPLE_LIFE = 0.34;

interface Ripple {
  readonly x: number;
  readonly ceil: boolean;
  life: number;
}

function awayFromRail(ceil: boolean): number {
  return ceil ? Math.PI / 2 : -Math.PI / 2;
}

/** Turns the run's events into particles, ripples, shakes and flashes. */
export class Effects {
  readonly shake = new ScreenShake(SHAKE_DECAY);
  flashCol = WHITE;
  flashA = 0;
  private readonly particles: ParticleEmitter;
  private readonly ripples: Ripple[] = [];

  constructor(
    layer: Container,
    private readonly run: StarpillarRun,
    private readonly shardView: ShardView,
  ) {
    this.particles = new ParticleEmitter(layer, MOST_PARTICLES);
  }

  show(event: StarpillarEvent): void {
    const { h } = this.run.metrics;
    switch (event.kind) {
      case 'leap':
        this.shardView.squash(0.74, 1.3);
        break;
      case 'land':
        this.landFx(event.strength, event.ceil);
        break;
      case 'flip':
        this.flash(COLORS.portalCore, 0.3);
        this.shake.add(0.014 * h);
        this.burst({
          count: 18,
          color: COLORS.portalCore,
          speed: 0.55 * h,
          life: 0.45,
          size: this.chip(0.26),
        });
        break;
      case 'launch':
        this.launchFx(event.ceil);
        break;
      case 'graze':
        this.burst(
          { count: 4, color: COLORS.spikeEdge, speed: 0.3 * h, life: 0.26, size: 2 },
          this.edgeY(event.ceil),
        );
        break;
      case 'best':
        this.flash(COLORS.best, 0.26);
        break;
      case 'crack':
        this.flash(WHITE, 0.55);
        break;
      case 'shatter':
        this.shatterFx();
        break;
    }
  }

  update(dt: number): void {
    this.flashA = Math.max(0, this.flashA - FLASH_DECAY * dt);
    const frozen = this.run.shard.dead && !this.run.shattered;
    if (frozen) return;
    this.particles.update(dt);
    this.shake.update(dt);
    expire(this.ripples, dt);
  }

  drawRipples(scene: Scene): void {
    for (const { x, ceil, life } of this.ripples) {
      const left = life / RIPPLE_LIFE;
      const half = (scene.metrics.h * (0.05 + 0.55 * (1 - left))) / 2;
      const centre = x - this.run.camX;
      railRect(scene, ceil, [centre - half, centre + half], [-2, 0], COLORS.paleGold, 0.5 * left);
    }
  }

  destroy(): void {
    this.particles.destroy();
  }

  /** A weaker flash never replaces a stronger one. */
  private flash(color: number, alpha: number): void {
    if (alpha < this.flashA) return;
    this.flashCol = color;
    this.flashA = alpha;
  }

  private landFx(strength: number, ceil: boolean): void {
    const { h } = this.run.metrics;
    this.shardView.squash(1 + 0.34 * strength, 1 - 0.3 * strength);
    this.ripples.push({ x: this.run.shard.px, ceil, life: RIPPLE_LIFE });
    const dust = {
      count: 3 + Math.round(7 * strength),
      color: COLORS.paleGold,
      speed: h * (0.15 + 0.3 * strength),
      life: 0.3,
      size: 2,
      angle: awayFromRail(ceil),
      spread: 1.15 * Math.PI,
      gravity: (ceil ? -1.4 : 1.4) * h,
    };
    this.burst(dust, this.edgeY(ceil));
    if (strength > 0.7) this.shake.add(0.012 * h * strength);
  }

  private launchFx(ceil: boolean): void {
    this.shardView.squash(0.66, 1.44);
    this.flash(COLORS.padCore, 0.2);
    this.burst({
      count: 16,
      color: COLORS.padCore,
      speed: 0.5 * this.run.metrics.h,
      life: 0.42,
      size: this.chip(0.24),
      angle: awayFromRail(ceil),
      spread: 0.7 * Math.PI,
    });
  }

  private shatterFx(): void {
    const { h } = this.run.metrics;
    const { shard, shardGlow } = COLORS;
    this.burst({
      count: 24,
      color: shard,
      speed: 1.15 * h,
      life: 0.72,
      size: this.chip(0.34),
      gravity: 1.7 * h,
    });
    this.burst({
      count: 12,
      color: shardGlow,
      speed: 0.6 * h,
      life: 0.5,
      size: this.chip(0.24),
      gravity: 1.1 * h,
    });
    this.shake.add(0.055 * h);
    this.flash(COLORS.spike, 0.42);
  }

  private burst(options: BurstOptions, y = this.run.shard.py): void {
    this.particles.burst(this.run.metrics.fixedX, y, options);
  }

  /** The shard's edge that faces a rail. */
  private edgeY(ceil: boolean): number {
    return this.run.shard.py + (ceil ? -1 : 1) * this.run.metrics.r;
  }

  /** The size of a particle that is a part of the shard's radius. */
  private chip(part: number): number {
    return Math.max(2, part * this.run.metrics.r);
  }
}
