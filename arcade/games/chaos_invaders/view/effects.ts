/*
 * Turns events of the simulation into brief visual effects and lets them run out. apply starts an
 * effect, update moves time on for all of them, and draw paints the rings and marks into the
 * scene's solid layer. The shards take another path: their emitter is given `world` on
 * construction, so draw does not touch them. The list of marks is what the three methods share:
 * apply adds to it, update ages it and draw reads it.
 */
import type { Container } from 'pixi.js';
import { ParticleEmitter } from '../../../frame/effects/particles';
import { ScreenShake } from '../../../frame/effects/shake';
import { ShockwaveRings } from '../../../frame/effects/shockwaves';
import { expire } from '../../../frame/lists';
import type { Point } from '../../../frame/maths';
import { mixColor, WHITE } from '../../../frame/palette';
import type { InvaderEvent } from '../rules/events';
import type { InvadersState } from '../rules/state';
import { EYE_COLOR } from '../tables/kinds';
import type { Scene } from './scene';

const SHARD = { speed: 130, life: 0.42, size: 2.75 } as const;
/** Field heights per second squared. */
const SHARD_GRAVITY = 0.5;
/** Pixels per second. */
const SHAKE_DECAY = 36;
/** The radii are in cells. */
const RING = { from: 0.2, to: 1.4, secs: 0.5, width: 2 } as const;
const WRECK_COLOR = { hot: 0xff6a4a, cold: 0x6a5a5a } as const;

/**
 * The keys double as the kinds of mark, so a new kind needs an entry here and a case in both apply
 * and drawMark.
 */
const MARK_SECS = { muzzle: 0.07, ricochet: 0.14, wreck: 1.2 } as const;

/** Something that fades where it happened. */
interface Mark extends Point {
  readonly t: keyof typeof MARK_SECS;
  life: number;
}

/** The short-lived effects inside the field. */
export class Effects {
  private readonly shake = new ScreenShake(SHAKE_DECAY);
  private readonly rings = new ShockwaveRings();
  private readonly marks: Mark[] = [];
  private readonly shards: ParticleEmitter;

  /** Its shards are added on top of `world`, which it also shakes. */
  constructor(private readonly world: Container) {
    this.shards = new ParticleEmitter(world);
  }

  apply(event: InvaderEvent, { cell, h }: InvadersState): void {
    switch (event.t) {
      case 'shards':
        // Gravity grows with the field, so shards fall through the same share of it at any size: a
        // field 600 high gives 300.
        this.shards.burst(event.x, event.y, {
          ...SHARD,
          count: event.n,
          color: event.color,
          gravity: SHARD_GRAVITY * h,
        });
        break;
      case 'shake':
        // The amount is the offset to either side; the magnitude spans both.
        this.shake.add(2 * event.amount);
        break;
      case 'ring':
        this.rings.add(
          event.x,
          event.y,
          RING.from * cell,
          RING.to * cell,
          event.color,
          RING.secs,
          RING.width,
        );
        break;
      case 'muzzle':
      case 'ricochet':
      case 'wreck':
        // `life` starts at the full span for its kind, which drawMark relies on when it divides by
        // that same span.
        this.marks.push({ ...event, life: MARK_SECS[event.t] });
        break;
    }
  }

  update(dt: number): void {
    this.shake.update(dt);
    this.shake.apply(this.world, 0, 0);
    this.rings.update(dt);
    this.shards.update(dt);
    // Nothing else in this class lowers `life` or takes marks out, so without this call they would
    // stay on screen at full strength.
    expire(this.marks, dt);
  }

  draw(scene: Scene): void {
    this.rings.draw(scene.solid);
    for (const mark of this.marks) drawMark(scene, mark);
  }
}

function drawMark({ sim: { cell, playerX }, solid }: Scene, { t, x, y, life }: Mark): void {
  // The share of life left, falling from 1 to 0: a wreck with 0.3 of its 1.2 seconds to go gives
  // 0.25. It drives the opacity of the marks, and for muzzle and ricochet their size as well.
  const left = life / MARK_SECS[t];
  switch (t) {
    case 'muzzle':
      // The flash stays on the barrel of a moving cannon.
      solid.disc(playerX, y, 0.3 * cell * left, WHITE, left);
      break;
    case 'ricochet':
      // Sizes here are in pixels and not in cells, so a ricochet looks equally large on any field.
      solid.disc(x, y, 3 * left, WHITE, left);
      solid.line(x - 6 * left, y - 6 * left, x + 6 * left, y + 6 * left, 1, EYE_COLOR, left);
      break;
    case 'wreck': {
      // Since `left` falls with time, the ember starts hot and cools to the colour of the slab
      // below it.
      const ember = mixColor(WRECK_COLOR.cold, WRECK_COLOR.hot, left);
      solid.rect(x - cell / 2, y + 0.14 * cell, cell, 0.2 * cell, WRECK_COLOR.cold, left);
      solid.line(x - 0.2 * cell, y + 0.13 * cell, x + 0.2 * cell, y, 0.24 * cell, ember, left);
      break;
    }
  }
}
