/*
 * Draws the gems from the positions and scales that GemSprites holds, without changing them, and
 * adds motion from a clock of its own. update moves on the clock and the glint, then draw goes
 * through the cells and puts the flashes of cleared gems on last. A plain gem is one sprite, with
 * a glint at times; a special gets a glow and, by kind, a turning sprite, a closing ring or
 * running lights.
 */
import { clamp, lerp, randRange, TAU } from '../../../frame/maths';
import { WHITE } from '../../../frame/palette';
import { pick } from '../../../frame/random';
import { ALL_CELLS, getCell } from '../rules/cells';
import type { SpecialKind } from '../rules/types';
import { JEWEL_CELL_SIZE, JEWEL_COLORS, JEWEL_GEM_RADIUS as R, SPECIAL_COLORS } from '../tables/looks';
import type { GemSprite, GemSprites } from './gemSprites';
import { ARROWHEAD, GLINT_FRAMES, type JewelsPen } from './sprites';

const GLINT = { first: 1.2, shortestGap: 0.9, longestGap: 2.3, speed: 1.9 } as const;
const NOVA_TURN = 0.7;
/** Cycles of a special's mark per second. */
const MARK_SPEED = 1.5;

export function specialColor(kind: SpecialKind): number {
  return kind === 'bomb' || kind === 'nova' ? SPECIAL_COLORS[kind] : SPECIAL_COLORS.line;
}

/** Draws the gems with what moves on them by itself: the marks of specials, and now and then a glint. */
export class GemDrawing {
  private time = 0;
  /**
   * Holds the sprite itself and not its cell, so a glint follows its gem when it moves. Once that
   * gem is cleared, no drawn sprite matches and the rest of the glint goes unseen.
   */
  private twinkling: GemSprite | null = null;
  /** Runs from 1 down to 0 during a glint. */
  private twinkleT = 0;
  private nextTwinkle: number = GLINT.first;

  constructor(
    private readonly pen: JewelsPen,
    private readonly gems: GemSprites,
  ) {}

  update(dt: number): void {
    this.time += dt;
    this.updateTwinkle(dt);
  }

  private updateTwinkle(dt: number): void {
    if (this.twinkling) {
      // At this speed a glint lasts a little over half a second.
      this.twinkleT -= GLINT.speed * dt;
      if (this.twinkleT <= 0) this.twinkling = null;
      return;
    }
    this.nextTwinkle -= dt;
    // The countdown goes on while gems move, so an overdue glint starts as soon as they rest.
    if (this.nextTwinkle > 0 || this.gems.tweens.busy) return;
    this.nextTwinkle = randRange(GLINT.shortestGap, GLINT.longestGap);
    const sprite = getCell(this.gems.sprites, pick(ALL_CELLS, Math.random));
    // The random cell may be empty or hold a special. Then there is no glint this time, and the
    // next try comes after a new gap.
    this.twinkling = sprite?.gem.kind === 'plain' ? sprite : null;
    this.twinkleT = 1;
  }

  draw(): void {
    const { sprites, flashes } = this.gems;
    for (const row of sprites) for (const sprite of row) if (sprite) this.drawGem(sprite);
    for (const { gem, x, y, scaleX } of flashes) {
      this.pen.sprite(gem.kind === 'nova' ? 'novaFlash' : `flash ${gem.type}`, x, y, { scaleX });
    }
  }

  private drawGem(sprite: GemSprite): void {
    const { gem, x, y, scaleX, scaleY } = sprite;
    if (gem.kind !== 'plain') {
      this.drawSpecial(sprite, gem.kind);
      return;
    }
    // New gems fade in at the top edge instead of falling through the HUD.
    const alpha = clamp(0.5 + y / JEWEL_CELL_SIZE, 0, 1);
    // The alpha is 0 at 32 units above the board, 0.5 at its top edge and 1 from 32 units below
    // it.
    if (alpha > 0) this.pen.sprite(`gem ${gem.type}`, x, y, { scaleX, scaleY, alpha });
    if (sprite !== this.twinkling) return;
    // The frames run forwards as twinkleT falls from 1. It stays above 0 while the gem twinkles,
    // which keeps the frame below GLINT_FRAMES. The brightness peaks halfway and is near 0 at both
    // ends, so the glint does not pop in or out.
    const frame = Math.floor((1 - this.twinkleT) * GLINT_FRAMES);
    const brightness = Math.sin(Math.PI * this.twinkleT);
    this.pen.sprite(`glint ${gem.type} ${frame}`, x, y, { scaleX, scaleY, alpha: brightness });
  }

  private drawSpecial(sprite: GemSprite, kind: SpecialKind): void {
    const { pen, time } = this;
    const { gem, x, y } = sprite;
    // Specials swell and shrink by 5 percent, but only at rest; during tweens the scale comes from
    // the animation alone.
    const pulse = this.gems.tweens.busy ? 1 : 1 + 0.05 * Math.sin(5 * time);
    const [scaleX, scaleY] = [sprite.scaleX * pulse, sprite.scaleY * pulse];
    pen.glow(x, y, 1.9 * R * scaleX, specialColor(kind), kind === 'line_h' || kind === 'line_v' ? 0.55 : 0.9);
    if (kind === 'nova') {
      pen.sprite('nova', x, y, { scaleX, scaleY, rotation: NOVA_TURN * time });
      return;
    }
    pen.sprite(`gem ${gem.type}`, x, y, { scaleX, scaleY });
    // The vertical mark is turned a quarter, so the scales trade places: what runs along its line
    // is the gem's scaleY.
    if (kind === 'bomb') this.drawBombMark(sprite, scaleX, scaleY);
    else if (kind === 'line_h') this.drawLineMark(sprite, 0, scaleX, scaleY);
    else this.drawLineMark(sprite, TAU / 4, scaleY, scaleX);
  }

  private drawBombMark({ x, y }: GemSprite, scaleX: number, scaleY: number): void {
    const phase = MARK_SPEED * this.time;
    // The ring shrinks to about 0.63 of its size in each cycle of two thirds of a second. It has
    // faded out by then, which hides the jump back to full size.
    const closing = lerp(1, 0.38 / 0.6, phase % 1);
    this.pen.sprite('bombRing', x, y, { scaleX, scaleY });
    this.pen.sprite('ring', x, y, {
      scaleX: scaleX * closing,
      scaleY: scaleY * closing,
      alpha: 1 - (phase % 1),
    });
    // The core beats twice per cycle, between 0.17 and 0.27 of the gem radius.
    this.pen.disc(x, y, (0.22 + 0.05 * Math.sin(2 * TAU * phase)) * R * scaleX, JEWEL_COLORS.accent);
  }

  /** `scaleX` is along the line and `scaleY` across it. */
  private drawLineMark({ x, y }: GemSprite, rotation: number, scaleX: number, scaleY: number): void {
    const { pen } = this;
    const phase = MARK_SPEED * this.time;
    // The vector from the gem's centre to its rim along the line; the lights and arrowheads are
    // placed as multiples of it.
    const [dx, dy] = [Math.cos(rotation) * R * scaleX, Math.sin(rotation) * R * scaleX];
    pen.sprite('lance', x, y, { scaleX, scaleY, rotation });
    for (let i = 0; i < 3; i++) {
      // The three lights run a third of the way apart. Each is dark at both ends of its path, so
      // its return to the start does not show.
      const way = (0.9 * phase + i / 3) % 1;
      const along = lerp(-1.05, 1.05, way);
      pen.disc(x + along * dx, y + along * dy, 3.2 * scaleY, WHITE, Math.sin(Math.PI * way));
    }
    // The tip moves between 0.84 and 1.05 radii while the base stays at 0.66, so the arrowheads
    // stretch and do not slide.
    const [base, tip] = [0.66, 1.05 * (0.9 + 0.1 * Math.sin(TAU * phase))];
    const stretch = ((tip - base) * R) / ARROWHEAD.length;
    for (const side of [-1, 1]) {
      const along = (side * (base + tip)) / 2;
      // Placed midway between base and tip. On side -1 the negative scaleX mirrors the arrowhead,
      // so that the two point in opposite directions.
      pen.sprite('arrowhead', x + along * dx, y + along * dy, {
        scaleX: side * stretch * scaleX,
        scaleY,
        rotation,
      });
    }
  }
}
