/*
 * Turns battle events into rings, sparks and screen shake. An event enters through show, which
 * starts the effects; updateFx then ages them by the frame's seconds, and draw paints the rings
 * and their glow with the pen it is given. The sparks live in the layer passed to the constructor,
 * and the shake is only kept here for the owner to apply.
 */
import type { Container } from 'pixi.js';
import type { Pen } from '../../../../arcade/frame/draw/pen';
import { ParticleEmitter } from '../../../../arcade/frame/effects/particles';
import { ScreenShake } from '../../../../arcade/frame/effects/shake';
import { retain } from '../../../../arcade/frame/lists';
import { ARCADE_PALETTE } from '../../../../arcade/frame/palette';
import type { SpaceBattleSim } from '../rules/state';
import type { BattleEvent, Point } from '../rules/types';
import { TORPEDO } from '../tables';
import { COLORS } from './colors';
import type { SpriteName } from './sprites';

interface Boom extends Point {
  /** The final radius, reached at `t` 1. */
  readonly max: number;
  readonly color: number;
  t: number;
}

const BOOM_RATE = 3;
/**
 * A ring outlives its growth: at a rate of 3 it is full after a third of a second and gone after
 * 0.4 seconds.
 */
const BOOM_FADED = 1.2;

/** Explosion rings, sparks and the shaking of the field. */
export class Effects {
  readonly shake = new ScreenShake();
  private readonly sparks: ParticleEmitter;
  private readonly booms: Boom[] = [];

  constructor(layer: Container) {
    this.sparks = new ParticleEmitter(layer);
  }

  /**
   * The sim is needed for the ship's position, where a hull hit and a defeat are shown.
   */
  show(event: BattleEvent, { px, py }: SpaceBattleSim): void {
    const { gold, red, textDim, textBright } = ARCADE_PALETTE;
    switch (event.type) {
      case 'impact':
        this.sparks.burst(event.x, event.y, { count: 4, color: textBright, life: 0.2, size: 2 });
        break;
      case 'detonation':
        // The ring grows to the same radius that resolveTorpedoes uses, so it shows the area that
        // was hit.
        this.boom(event, TORPEDO.blast, gold);
        this.shake.add(5);
        break;
      case 'kill':
        this.boom(event, event.isBoss ? 80 : 34, event.isBoss ? gold : COLORS.flame);
        if (event.isBoss) this.shake.add(14);
        break;
      case 'rockBroken':
        this.boom(event, 1.4 * event.r, textDim);
        break;
      case 'hullHit':
        this.sparks.burst(px, py, { count: 8, color: red, life: 0.3 });
        this.shake.add(7);
        break;
      case 'ending':
        if (event.outcome === 'defeat') this.boom({ x: px, y: py }, 70, red);
        break;
    }
  }

  private boom({ x, y }: Point, max: number, color: number): void {
    this.booms.push({ x, y, max, color, t: 0 });
    // Larger explosions throw more and faster shards: a radius of 90 gives 30 of them at speed
    // 150.
    this.sparks.burst(x, y, {
      count: max / 3,
      color,
      speed: 60 + max,
      life: 0.6,
      size: 4,
      shape: 'shard',
      spin: 4,
    });
  }

  updateFx(dt: number): void {
    retain(this.booms, (boom) => {
      boom.t += BOOM_RATE * dt;
      return boom.t < BOOM_FADED;
    });
    this.sparks.update(dt);
    this.shake.update(dt);
  }

  draw(light: Pen<SpriteName>): void {
    for (const { x, y, max, color, t } of this.booms) {
      // The radius stops at its maximum while the ring goes on fading. At t 0.6 it has 60% of the
      // radius and alpha 0.6.
      light.ring(x, y, max * Math.min(1, t), 3, color, BOOM_FADED - t);
      light.glow(x, y, max, color, 1 - t);
    }
  }
}
