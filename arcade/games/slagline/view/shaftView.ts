/*
 * Paints a frame of the shaft with two pens, a plain one and a glowing one that lies over it.
 * `draw` takes the cell size from the layout, opens both pens, paints from the hearth at the back
 * to the vent flash at the front, and closes them again. Within a pen, a later call covers an
 * earlier one, so the order of the steps is the order of the layers. The sim and the furnace give
 * positions in cells, which become pixels here by way of the shared `cell`.
 */
import { Container } from 'pixi.js';
import { Pen } from '../../../frame/draw/pen';
import { hashNoise } from '../../../frame/maths';
import { motionScale } from '../../../frame/motion';
import { ARCADE_PALETTE, mixColor } from '../../../frame/palette';
import type { SlaglineSim } from '../rules/sim';
import { type MetalId, rotatedCells, SHAFT } from '../tables';
import { type Furnace, SCRUB_COLOR, STEAM_COLOR, STREAK_S } from './furnace';
import { drawHeat, EMBER, WHITE_HOT } from './heat';
import type { SlaglineLayout } from './layout';
import type { CellSprite, CellSprites } from './sprites';

const { border } = ARCADE_PALETTE;

/** What the shaft shows beside the rules themselves. */
export interface ShaftMood {
  /** How hot the furnace is, from 0 to 1. */
  readonly heat: number;
  /** How near the top the metal is, from 0 to 1. */
  readonly danger: number;
}

/** The shaft, redrawn in every frame. Its back wall is part of the `Foundry`. */
export class ShaftView {
  /** Shakes as one. */
  readonly view = new Container();
  private readonly pen: Pen<CellSprite>;
  /** Light over everything: it makes hot things bright instead of pale. */
  private readonly lights: Pen<CellSprite>;
  /**
   * Side of a cell in pixels. The private steps read it, so `draw` must set it before it calls
   * them.
   */
  private cell = 0;

  constructor(private sprites: CellSprites) {
    this.pen = new Pen(sprites);
    this.lights = new Pen(sprites, { glow: true });
    // A later child lies on top, so the lights cover the whole drawing of the other pen.
    this.view.addChild(this.pen.view, this.lights.view);
  }

  /**
   * The sheet is held here and in both pens, and all three must change together: sprites are
   * looked up in this one and drawn by the pens.
   */
  drawFrom(sprites: CellSprites): void {
    this.sprites = sprites;
    this.pen.drawFrom(sprites);
    this.lights.drawFrom(sprites);
  }

  draw(sim: SlaglineSim, furnace: Furnace, mood: ShaftMood, { ox, oy, cell }: SlaglineLayout): void {
    this.cell = cell;
    // A pivot is subtracted from local coordinates, so the negative offset puts the corner of the
    // first cell at (ox, oy) and leaves `position` free for the shake.
    this.view.pivot.set(-ox, -oy);
    this.pen.begin();
    this.lights.begin();
    this.drawHearth(sim, mood.heat);
    // A dead shaft has neither embers nor a landing guide.
    if (!sim.dead) {
      this.drawEmbers(furnace, sim.t, mood.heat);
      this.drawGuide(sim);
    }
    this.drawSettled(sim, furnace);
    this.drawDrains(furnace);
    this.drawStreaks(furnace);
    this.drawCurrent(sim);
    // A puff fades with the life it has left: alpha is 0.42 when `life` equals `max` and 0.21 at
    // half of that.
    for (const { x, y, r, life, max, color } of furnace.puffs) {
      this.pen.disc(x * cell, y * cell, r * cell, color, (0.42 * life) / max);
    }
    this.drawDanger(sim.t, mood.danger);
    const flash = 0.22 * furnace.ventFlash;
    if (flash > 0) this.pen.rect(0, 0, SHAFT.cols * cell, SHAFT.rows * cell, STEAM_COLOR, flash);
    this.pen.end();
    this.lights.end();
  }

  private drawHearth(sim: SlaglineSim, heat: number): void {
    const { pen, cell } = this;
    const [w, h] = [SHAFT.cols * cell, SHAFT.rows * cell];
    if (sim.dead) pen.rect(0, 0, w, h, 0x2a0e12);
    for (let col = 1; col < SHAFT.cols; col++) pen.rect(col * cell, 0, 1, h, border, 0.18);

    // The inner sine keeps the beat uneven. The result stays between 0.5 and 1.
    const flicker = 0.75 + 0.25 * Math.sin(9 * sim.t + Math.sin(3.7 * sim.t));
    // The glow is 1.2 cells high in a cold furnace and 4.6 cells at full heat.
    const band = cell * (1.2 + 3.4 * heat);
    const rise = this.sprites.of('rise');
    pen.draw(rise, 0, h - band, w, band, 0xff7a20, 2 * (0.04 + 0.04 * flicker) * (0.6 + 0.9 * heat));
    pen.rect(0, h - cell / 2, w, cell / 2, EMBER, 0.08 + 0.07 * flicker + 0.12 * heat);

    const rail = mixColor(0x2c2c40, 0x6b3830, 0.75 * heat);
    // The rails stand outside the cells, 5 pixels to either side, so they never cover metal.
    pen.rect(-5, -3, 5, h + 3, rail);
    pen.rect(w, -3, 5, h + 3, rail);
    pen.rect(-5, h, w + 10, 5, 0xff8430, 0.5 + 0.3 * flicker);
    this.lights.stamp('glow', w / 2, h + 2, 1.25 * w, 2.4 * cell, 0xff7a20, 0.18 * flicker * (0.5 + heat));
    for (let row = 1; row < SHAFT.rows; row += 3) {
      const r = Math.max(1, 0.09 * cell);
      this.pen.disc(-2.5, row * cell, r, 0x44445c, 1);
      this.pen.disc(w + 2.5, row * cell, r, 0x44445c, 1);
    }
  }

  private drawEmbers({ embers }: Furnace, t: number, heat: number): void {
    const { cell } = this;
    // From 12 embers when cold to 46 at full heat, or as many as there are.
    const shown = Math.min(embers.length, Math.round(12 + 34 * heat));
    const color = mixColor(0xffa040, WHITE_HOT, 0.5 * heat);
    for (let i = 0; i < shown; i++) {
      const ember = embers[i];
      if (!ember || ember.y > SHAFT.rows) continue;
      const side = heat > 0.6 && i % 3 === 0 ? 3 : 2;
      // Each ember twinkles in its own phase. Alpha falls to 0 at the low point and reaches 0.36
      // at most, at full heat.
      const alpha = (0.12 + 0.12 * Math.sin(5 * t + ember.phase)) * (0.7 + 0.8 * heat);
      this.pen.rect(ember.x * cell, ember.y * cell, side, side, color, alpha);
    }
  }

  /** Under each column of the billet, its path and where it lands. */
  private drawGuide(sim: SlaglineSim): void {
    const { pen, cell } = this;
    const { cur } = sim;
    // A drop of 0 means that the billet already rests, so there is no path to show.
    const drop = cur ? sim.ghostDrop() : 0;
    if (!cur || drop === 0) return;
    const cells = rotatedCells(cur.def, cur.rot);
    for (const [col, row] of cells) {
      // Only the lowest cell of a column draws a guide, or the path would run through the billet's
      // own cells.
      if (cells.some(([other, lower]) => other === col && lower > row)) continue;
      const x = (cur.x + col) * cell;
      // Cells may still be above the shaft, and their path then starts at its top edge.
      const top = Math.max(0, cur.y + row + 1) * cell;
      // The lower edge of the landing cell: a cell in row 3 with a drop of 5 lands in row 8, whose
      // lower edge is at 9 cells.
      const bottom = (cur.y + row + 1 + drop) * cell;
      pen.rect(x + 2, top, cell - 4, bottom - top, 0xffa040, 0.05);
      pen.rect(x + 2, bottom - 2, cell - 4, 2, 0xffb060, 0.6);
    }
  }

  private drawSettled(sim: SlaglineSim, furnace: Furnace): void {
    const { cell } = this;
    for (let row = 0; row < SHAFT.rows; row++) {
      const cells = sim.grid[row];
      const times = sim.lockedAt[row];
      if (!cells || !times) continue;
      const pours = sim.pourRows.includes(row);
      // `lift` counts in cells and raises the whole row above its place in the grid.
      const y = (row - (furnace.lift[row] ?? 0)) * cell;
      for (let col = 0; col < SHAFT.cols; col++) {
        const metal = cells[col];
        if (!metal) continue;
        if (sim.dead) {
          this.pen.draw(this.sprites.of('cold'), col * cell, y, cell, cell);
          continue;
        }
        // Metal cools after it locks: the glow is 0.7 at first, 0.35 when `sim.t` is 1.5 further
        // on, and 0 from 3 onwards.
        const fresh = Math.max(0, 1 - (sim.t - (times[col] ?? 0)) / 3) * 0.7;
        this.drawCell(metal, col * cell, y, pours ? 1 : fresh);
        if (!pours) continue;
        const color = sim.pourScrub.includes(row) ? SCRUB_COLOR : WHITE_HOT;
        // The column shifts the phase, so the flash ripples along the row. At a motion scale of 1
        // the alpha swings between 0.1 and 0.8, and at 0 it stays at 0.45.
        const pulse = 0.35 * motionScale() * Math.sin(40 * sim.t + col);
        this.pen.rect(col * cell, y, cell, cell, color, 0.45 + pulse);
      }
      if (pours) {
        const color = sim.pourScrub.includes(row) ? SCRUB_COLOR : 0xffc070;
        // The beam is three cells high and starts one cell above the row, which puts its brightest
        // part on the row itself.
        this.lights.draw(this.sprites.of('beam'), 0, y - cell, SHAFT.cols * cell, 3 * cell, color, 0.14);
      }
    }
  }

  private drawCell(metal: MetalId, x: number, y: number, glow: number): void {
    this.pen.draw(this.sprites.of(metal), x, y, this.cell, this.cell);
    drawHeat(this.pen, metal, x, y, this.cell, glow);
  }

  private drawDrains({ drains }: Furnace): void {
    const { pen, cell } = this;
    this.drawDrainGlow(drains);
    for (const { row, color, life, max } of drains) {
      const height = (SHAFT.rows - row) * cell;
      for (let col = 0; col < SHAFT.cols; col++) {
        // Only the row and the column go in, nothing that changes between frames, so that a jet
        // keeps its width while it fades.
        const w = cell * (0.12 + 0.3 * hashNoise(31 * row + 7, col));
        pen.rect((col + 0.5) * cell - w / 2, row * cell, w, height, color, (0.28 * life) / max);
      }
    }
  }

  /** Each drain tints the shaft below it. The tints are blended here, so that a row is covered only once. */
  private drawDrainGlow(drains: Furnace['drains']): void {
    const { pen, cell } = this;
    // Both carry over from row to row, so a tint reaches down to the floor. The starting colour
    // has no weight: for the first drain `added / alpha` is 1.
    let [color, alpha] = [WHITE_HOT, 0];
    for (let row = 0; row < SHAFT.rows; row++) {
      for (const drain of drains) {
        if (drain.row !== row) continue;
        const added = (0.1 * drain.life) / drain.max;
        // Blends as stacked layers would. With fresh drains in rows 4 and 6, alpha is 0.1 in rows
        // 4 and 5 and 0.19 from row 6 down, where the second colour weighs 0.1 / 0.19, about 0.53.
        alpha += added * (1 - alpha);
        color = mixColor(color, drain.color, added / alpha);
      }
      if (alpha > 0) pen.rect(0, row * cell, SHAFT.cols * cell, cell, color, alpha);
    }
  }

  private drawStreaks({ streaks }: Furnace): void {
    const { cell } = this;
    const rise = this.sprites.of('rise');
    for (const { col, row, rows, life } of streaks) {
      // The trail ends at `row` and reaches `rows` cells up, but not past the top. The sprite is
      // clear at its upper end, so the trail fades out upwards.
      const top = Math.max(0, row - rows) * cell;
      const alpha = (0.3 * life) / STREAK_S;
      this.lights.draw(rise, col * cell + 1, top, cell - 2, row * cell - top, 0xffb070, alpha);
    }
  }

  private drawCurrent({ cur, t }: SlaglineSim): void {
    if (!cur) return;
    const { cell } = this;
    const glow = 0.55 + 0.25 * Math.sin(7 * t);
    for (const [col, row] of rotatedCells(cur.def, cur.rot)) {
      const [x, y] = [(cur.x + col) * cell, (cur.y + row) * cell];
      // Cells that are still above the shaft stay hidden instead of being painted over its rim.
      if (y < 0) continue;
      this.drawCell(cur.metal, x, y, glow);
      this.lights.glow(x + cell / 2, y + cell / 2, 1.3 * cell, 0xff8030, 0.12 + 0.09 * glow);
    }
  }

  private drawDanger(t: number, danger: number): void {
    if (danger <= 0.02) return;
    const w = SHAFT.cols * this.cell;
    // The beat quickens as the metal rises, and the factor stays between 0.2 and 1, so the warning
    // never goes out fully between beats.
    const pulse = 0.6 + 0.4 * Math.sin(t * (3 + 6 * danger));
    const h = 4 * this.cell;
    // Turned upside down: red at the top, and gone where the shaft is still safe.
    this.pen.stamp('rise', w / 2, h / 2, w, h, 0xff3020, 0.36 * danger * pulse, Math.PI);
    this.pen.rect(0, 0, w, 3, 0xff5040, 0.5 * danger);
  }
}
