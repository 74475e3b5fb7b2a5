/*
 * Draws one ring of bricks as a container with a Graphics for each slot. Each draw turns the
 * container to the ring's angle, then compares every brick with the look its slot was last painted
 * with. Only a change of hit points, flash or ring radii leads to paintBrick, which builds the
 * brick from sectors and cracks around the ring's own centre.
 */
import { Container, Graphics } from 'pixi.js';
import { BLACK, darken, lighten, WHITE } from '../../../frame/palette';
import type { BreakerBrick, BreakerRing } from '../rules/rings';
import { IMMUNE_FLASH_COLOR, BREAKER_VIEW_TUNING as V } from './tuning';

const NO_FLASH = 0;
const IMMUNE_FLASH = 1;
const HIT_FLASH = 2;

function flashOf(brick: BreakerBrick): number {
  if (brick.flash <= 0) return NO_FLASH;
  return brick.flashImmune ? IMMUNE_FLASH : HIT_FLASH;
}

/** The shape of one slot, and the look that it was last painted with. */
interface SlotShape {
  readonly shape: Graphics;
  hp: number;
  flash: number;
}

/** One ring. It turns as a whole, and a brick is repainted only when it looks different. */
export class RingLayer {
  /** A render group, so that turning it transforms no vertices and a hit rebuilds no other ring. */
  readonly view = new Container({ isRenderGroup: true });
  /**
   * Not used by draw, which takes the current angle from the ring itself.
   */
  readonly spin: number;
  private readonly slots: readonly SlotShape[];
  /**
   * No real radius is negative, so the first draw counts as a resize and paints every brick
   * present.
   */
  private rIn = -1;
  private rOut = -1;

  constructor(private readonly ring: BreakerRing) {
    this.spin = ring.spec.rotSpeed;
    // A slot's index ties its shape to its brick, so bricks must keep their places in the list.
    this.slots = ring.bricks.map(() => ({
      shape: this.view.addChild(new Graphics()),
      hp: 0,
      flash: NO_FLASH,
    }));
  }

  draw(): void {
    const { rot, rIn, rOut, bricks, slotSpan, halfW } = this.ring;
    this.view.rotation = rot;
    const resized = rIn !== this.rIn || rOut !== this.rOut;
    this.rIn = rIn;
    this.rOut = rOut;
    this.slots.forEach((painted, slot) => {
      const brick = bricks[slot];
      // A slot without a brick is hidden and keeps its old drawing.
      painted.shape.visible = Boolean(brick);
      if (!brick || (!resized && brick.hp === painted.hp && flashOf(brick) === painted.flash)) return;
      painted.hp = brick.hp;
      painted.flash = flashOf(brick);
      paintBrick(painted.shape.clear(), brick, (slot + 0.5) * slotSpan, halfW, rIn, rOut);
    });
  }
}

function paintBrick(
  on: Graphics,
  brick: BreakerBrick,
  middle: number,
  halfW: number,
  rIn: number,
  rOut: number,
): void {
  const [a0, a1] = [middle - halfW, middle + halfW];
  const flash = flashOf(brick);
  // A flash covers bevel and cracks. When it ends, flashOf gives another value and the brick is
  // painted in full again.
  if (flash !== NO_FLASH) {
    sector(on, a0, a1, rIn, rOut).fill(flash === HIT_FLASH ? WHITE : IMMUNE_FLASH_COLOR);
    return;
  }
  const { color, hp } = brick.type;
  const bevel = (rOut - rIn) * V.brickBevelFrac;
  sector(on, a0, a1, rIn, rOut).fill(color);
  sector(on, a0, a1, rOut - bevel, rOut).fill({ color: lighten(color, 0.3), alpha: 0.85 });
  sector(on, a0, a1, rIn, rIn + 0.7 * bevel).fill({ color: darken(color, 0.45), alpha: 0.7 });
  sector(on, a0, a1, rOut - 1, rOut).fill({ color: lighten(color, 0.65), alpha: V.brickRimAlpha });

  // One crack for every hit point that has begun to go.
  const cracks = Math.ceil(hp - brick.hp);
  const w = 0.16 * 2 * halfW;
  const mid = (rIn + rOut) / 2;
  for (let j = 0; j < cracks; j++) {
    // Spaced by full hit points, so old cracks stay put when a new one appears: with 3 they lie at
    // 1/4, 1/2 and 3/4 of the width.
    const a = a0 + (2 * halfW * (j + 1)) / (hp + 1);
    on.moveTo(Math.cos(a - w) * rIn, Math.sin(a - w) * rIn)
      .lineTo(Math.cos(a) * mid, Math.sin(a) * mid)
      .lineTo(Math.cos(a + w) * rOut, Math.sin(a + w) * rOut);
  }
  if (cracks > 0) on.stroke({ color: BLACK, width: 1.2, alpha: V.crackAlpha });
}

function sector(on: Graphics, a0: number, a1: number, rIn: number, rOut: number): Graphics {
  // The inner arc runs backwards from a1 to a0, so the outline closes without crossing itself.
  return on
    .moveTo(Math.cos(a0) * rIn, Math.sin(a0) * rIn)
    .lineTo(Math.cos(a0) * rOut, Math.sin(a0) * rOut)
    .arc(0, 0, rOut, a0, a1)
    .lineTo(Math.cos(a1) * rIn, Math.sin(a1) * rIn)
    .arc(0, 0, rIn, a1, a0, true)
    .closePath();
}
