/*
 * Turns race events into short-lived particles and draws them through the chase camera. `react`
 * picks a recipe from `MOTES` and hands it to `burst`, which overwrites slots in a fixed pool;
 * `step` then moves the live ones and `draw` projects them. The three share that pool, in which a
 * particle is live while its age `t` is below its `life`. Nothing is removed: an expired slot is
 * skipped until a burst reuses it.
 */
import { at } from '../../../frame/lists';
import { randRange } from '../../../frame/maths';
import type { ImpactPoint, RacerEvent } from '../rules/events';
import { type ChaseCamera, vis } from './camera';
import type { Shapes } from './shapes';
import { SHIP_SHAPE } from './shipShape';

export const MOTES = {
  max: 320,
  grav: 52,
  drag: 1.6,
  bounce: 0.35,
  grindEvery: 0.05,
  spark: { n: 7, life: 0.4, out: 30, up: 15, size: 0.34, colors: [0xffe9a0, 0xffb020] },
  scrape: { n: 2, life: 0.28, out: 16, up: 7, size: 0.24, colors: [0xffd070, 0xff8a30] },
  dust: { n: 12, life: 0.7, out: 13, up: 6, size: 1.5, colors: [0x8a8478, 0xb0a898] },
  debris: { n: 16, life: 0.85, out: 40, up: 30, size: 0.55, colors: [0xff7040, 0xffd060] },
} as const;

/** A particle in the world; `up` is its height above the ground. */
class Mote {
  x = 0;
  y = 0;
  up = 0;
  vx = 0;
  vy = 0;
  vup = 0;
  t = 0;
  life = 0;
  size = 0;
  col = 0;
}

/** Sparks, dust and debris. A new particle takes the place of the oldest. */
export class Motes {
  /**
   * Both `t` and `life` start at 0, so an unused slot counts as expired.
   */
  private readonly motes = Array.from({ length: MOTES.max }, () => new Mote());
  private moteNext = 0;
  private grindCd = 0;

  react(event: RacerEvent): void {
    // An impact of 0.5 gives strength 1.2, and so round(7 * 1.2) = 8 sparks.
    if (event.kind === 'bump') this.burst('spark', event.at, 0.4 + 1.6 * event.at.impact);
    else if (event.kind === 'mine') this.burst('debris', event.at, 1);
    else if (event.kind === 'land') this.burst('dust', event.at, 0.5 + event.at.impact);
    else if (event.kind === 'grind' && this.grindCd <= 0) {
      this.burst('scrape', event.at, 1);
      // Grinding can be reported at each step; the cooldown, which `step` runs down, spaces the
      // bursts out.
      this.grindCd = MOTES.grindEvery;
    }
  }

  step(dt: number): void {
    // Without the floor of 0, a step longer than 1 / 1.6 = 0.625 would turn the velocity round.
    const damping = Math.max(0, 1 - MOTES.drag * dt);
    this.grindCd -= dt;
    for (const mote of this.motes) {
      if (mote.t >= mote.life) continue;
      mote.t += dt;
      mote.x += mote.vx * dt;
      mote.y += mote.vy * dt;
      mote.up += mote.vup * dt;
      mote.vx *= damping;
      mote.vy *= damping;
      mote.vup -= MOTES.grav * dt;
      if (mote.up >= 0) continue;
      mote.up = 0;
      // The fall turns into a rise at 35% of its speed.
      mote.vup *= -MOTES.bounce;
    }
  }

  draw(on: Shapes, camera: ChaseCamera): void {
    for (const mote of this.motes) {
      if (mote.t >= mote.life) continue;
      const { x, y, depth, visible } = camera.projectPoint(mote.x, mote.y);
      if (!visible) continue;
      const radius = Math.max(0.7, mote.size * camera.groundScale(depth).kx);
      const top = y - mote.up * camera.heightScale(depth);
      // The squared fade leaves a quarter of the opacity at half the life.
      if (top - radius < camera.h)
        on.disc(x, top, radius, mote.col, (1 - mote.t / mote.life) ** 2 * vis(depth));
    }
  }

  private burst(name: 'spark' | 'scrape' | 'dust' | 'debris', from: ImpactPoint, strength: number): void {
    const kind = MOTES[name];
    // Strength above 2 adds no more particles but still adds speed, which bounds how much of the
    // pool one burst takes.
    for (let left = Math.max(1, Math.round(kind.n * Math.min(2, strength))); left > 0; left--) {
      const mote = at(this.motes, this.moteNext);
      this.moteNext = (this.moteNext + 1) % MOTES.max;
      const spread = randRange(-0.85, 0.85);
      const speed = kind.out * strength * randRange(0.45, 1.35);
      mote.x = from.x;
      mote.y = from.y;
      mote.up = SHIP_SHAPE.hover + SHIP_SHAPE.height * Math.random();
      // `(-ny, nx)` is the normal turned by a right angle, so `spread` fans the particles up to
      // about 40 degrees to either side of it.
      mote.vx = (from.nx - from.ny * spread) * speed;
      mote.vy = (from.ny + from.nx * spread) * speed;
      mote.vup = kind.up * strength * randRange(0.3, 1.3);
      mote.t = 0;
      mote.life = kind.life * randRange(0.7, 1.3);
      mote.size = kind.size * randRange(0.7, 1.4);
      mote.col = kind.colors[Math.random() < 0.5 ? 0 : 1];
    }
  }
}
