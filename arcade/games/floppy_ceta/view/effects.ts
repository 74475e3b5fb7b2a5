/** Short effects in world units. Their `update` takes the speed at which the world carries them left. */

import { Container } from 'pixi.js';
import { at, expire } from '../../../frame/lists';
import { lerp, randRange, TAU } from '../../../frame/maths';
import { BLACK, mixColor, WHITE } from '../../../frame/palette';
import { Label } from '../../../frame/text/label';
import type { CetaPen } from './sprites';
import { CETA_RENDER } from './tuning';

/**
 * `life` starts equal to `max`, so `life / max` runs from 1 down to 0 and drives fading and growth
 * in the draw methods.
 */
interface Effect {
  x: number;
  y: number;
  /** The seconds left, of `max`. */
  life: number;
  readonly max: number;
  readonly color: number;
}

/**
 * `vy` can change because gravity acts on it; `vx` stays as it was thrown.
 */
interface Chip extends Effect {
  readonly vx: number;
  vy: number;
  rot: number;
  readonly spin: number;
  readonly size: number;
}

interface Ring extends Effect {
  readonly r0: number;
  readonly r1: number;
  readonly width: number;
  readonly alpha: number;
}

interface Bubble extends Effect {
  readonly vx: number;
  readonly vy: number;
  readonly r: number;
}

/**
 * Shared by all bursts: with 80 chips alive, a burst of 20 adds 10 and drops the rest.
 */
const MAX_CHIPS = 90;
const BUBBLES_PER_FLAP = 3;
/** Rings and bubbles trail behind the world. */
const WASH_DRIFT = 0.6;
const POPUP_SLOTS = 6;
/**
 * In world units per second.
 */
const POPUP_RISE = 0.09;
/** Popups are scaled down from this size, so that all of them share one sheet of glyphs. */
const POPUP_FONT_SIZE = 20;

export class CetaChips {
  private readonly chips: Chip[] = [];

  burst(x: number, y: number, color: number, count: number, { speed = 1, scale = 1 } = {}): void {
    for (let i = 0; i < count && this.chips.length < MAX_CHIPS; i++) {
      const angle = randRange(0, TAU);
      const v = CETA_RENDER.chipSpeed * randRange(0.6, 1.4) * speed;
      const life = CETA_RENDER.chipLifeSec * randRange(0.7, 1.3);
      this.chips.push({
        x,
        y,
        vx: v * Math.cos(angle),
        vy: v * Math.sin(angle),
        rot: randRange(0, TAU),
        spin: randRange(-6, 6),
        life,
        max: life,
        size: randRange(0.004, 0.011) * scale,
        color: mixColor(color, Math.random() < 0.5 ? WHITE : BLACK, randRange(0, 0.3)),
      });
    }
  }

  /**
   * Expired chips go first, so that the loop moves the living ones. Gravity changes `vy` before
   * `y` uses it, and `drift` is taken off the position and not off `vx`, so a chip stops being
   * carried as soon as the world stops.
   */
  update(dt: number, drift: number): void {
    expire(this.chips, dt);
    for (const chip of this.chips) {
      chip.vy += CETA_RENDER.chipGravity * dt;
      chip.x += (chip.vx - drift) * dt;
      chip.y += chip.vy * dt;
      chip.rot += chip.spin * dt;
    }
  }

  draw(pen: CetaPen, h: number): void {
    for (const { x, y, size, color, life, max, rot } of this.chips) {
      // `size` is half a side. The opacity handed over falls below 1 once less than about 59% of
      // the life is left (1 / 1.7).
      pen.stamp('chip', x * h, y * h, 2 * size * h, 2 * size * h, color, (1.7 * life) / max, rot);
    }
  }
}

export class CetaWash {
  private readonly rings: Ring[] = [];
  private readonly bubbles: Bubble[] = [];

  ring(
    x: number,
    y: number,
    r0: number,
    r1: number,
    color: number,
    life: number,
    width = 0.005,
    alpha = 1,
  ): void {
    this.rings.push({ x, y, r0, r1, color, life, max: life, width, alpha });
  }

  /** The wake of a tail beat, behind a whale of radius `r`. */
  flap(x: number, y: number, r: number, color: number): void {
    // The ring ends with its front at -1.6 r + 1.5 r, just behind the whale's centre.
    this.ring(x - 1.6 * r, y, 0.3 * r, 1.5 * r, color, 0.26, 0.003, 0.3);
    for (let i = 0; i < BUBBLES_PER_FLAP; i++) {
      this.bubbles.push({
        x: x - r * randRange(1.4, 2.6),
        y: y + r * randRange(-1, 1),
        vx: randRange(-0.09, -0.02),
        vy: randRange(-0.04, 0.04),
        r: r * randRange(0.14, 0.32),
        life: 0.5,
        max: 0.5,
        color,
      });
    }
  }

  update(dt: number, drift: number): void {
    expire(this.rings, dt);
    expire(this.bubbles, dt);
    for (const ring of this.rings) ring.x -= WASH_DRIFT * drift * dt;
    for (const bubble of this.bubbles) {
      bubble.x += (bubble.vx - WASH_DRIFT * drift) * dt;
      bubble.y += bubble.vy * dt;
    }
  }

  draw(pen: CetaPen, h: number): void {
    for (const { x, y, r0, r1, color, life, max, width, alpha } of this.rings) {
      // The square makes a ring grow fast and then settle: at half its life `left ** 2` is 0.25,
      // so it has covered three quarters of the way from `r0` to `r1` and kept a quarter of its
      // opacity.
      const left = life / max;
      const stroke = Math.max(1, width * h * lerp(0.4, 1, left));
      pen.ring(x * h, y * h, lerp(r1, r0, left ** 2) * h, stroke, color, alpha * left ** 2);
    }
    for (const { x, y, r, color, life, max } of this.bubbles) {
      // As its life runs out, a bubble swells from 0.6 to 1.4 of its radius.
      pen.disc(x * h, y * h, r * h * lerp(1.4, 0.6, life / max), color, (0.26 * life) / max);
    }
  }
}

/** Points that rise and drift with the world. A seventh takes the place of the oldest. */
export class CetaPopups {
  readonly view = new Container();
  /**
   * The labels are made once and used again. `view` has to be declared before this field, because
   * the initialiser adds the labels to it.
   */
  private readonly slots = Array.from({ length: POPUP_SLOTS }, () => ({
    label: this.view.addChild(
      new Label({ size: POPUP_FONT_SIZE, bold: true, outline: true, anchorX: 0.5, anchorY: 0.5 }),
    ),
    x: 0,
    y: 0,
    size: 0,
    life: 0,
  }));
  private added = 0;

  add(text: string, x: number, y: number, color: number, size: number): void {
    // The counter never goes back, so slots are filled in turn: the seventh call has `added` at 6
    // and lands in slot 0, whatever is still showing there.
    const slot = at(this.slots, this.added++ % POPUP_SLOTS);
    slot.label.set(text).tint = color;
    Object.assign(slot, { x, y, size, life: CETA_RENDER.skimPopSec });
  }

  /**
   * The labels themselves disappear at the next `draw`.
   */
  clear(): void {
    for (const slot of this.slots) slot.life = 0;
  }

  update(dt: number, drift: number): void {
    for (const slot of this.slots) {
      // May run below zero in an idle slot; `draw` treats that like zero.
      slot.life -= dt;
      slot.x -= drift * dt;
      slot.y -= POPUP_RISE * dt;
    }
  }

  draw(h: number): void {
    for (const { label, x, y, size, life } of this.slots) {
      label.visible = life > 0;
      if (life <= 0) continue;
      const left = life / CETA_RENDER.skimPopSec;
      label.position.set(x * h, y * h);
      // Full opacity for the first half of the time, then a fade to nothing.
      label.alpha = Math.min(1, 2 * left);
      // Grows by a quarter over its life: a popup of size 13 goes from a scale of 0.65 to about
      // 0.81.
      label.scale.set((size / POPUP_FONT_SIZE) * lerp(1.25, 1, left));
    }
  }
}
