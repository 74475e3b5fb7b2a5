import { Container, Graphics } from 'pixi.js';
import { Pen } from '../../../frame/draw/pen';
import { at } from '../../../frame/lists';
import { clamp } from '../../../frame/maths';
import { ARCADE_PALETTE, BLACK } from '../../../frame/palette';
import { Label, textWidth } from '../../../frame/text/label';
import type { FeedEntry } from '../rules/feed';
import type { SlaglineSim } from '../rules/sim';
import { HEAT_CEILING, SHAFT, SLAGLINE_METALS } from '../tables';
import { SCRUB_COLOR } from './furnace';
import { drawHeat, EMBER, heatColor } from './heat';
import type { SlaglineLayout } from './layout';
import type { CellSprite, CellSprites } from './sprites';

const { border, border2, textDim, textBright, text, gold, red, green } = ARCADE_PALETTE;

const STATS = ['SCORE', 'HEAT', 'POURS', 'CHAIN', 'VENT'] as const;
const GAUGE_W = 15;
const BULB_R = 9.3;
/** A billet that waits is warm, not hot. */
const WARM = 0.25;
const CAPTION_SIZE = 11;
/** The least pitch at which a value fits under its caption. */
const TWO_LINES = 31;

const caption = (content: string) => new Label({ size: CAPTION_SIZE, color: textDim }).set(content);

interface Slot {
  readonly name: Label;
  x: number;
  y: number;
}

/** What comes next, the rack, the stats and the heat gauge. */
export class PanelView {
  readonly view = new Container();
  /** Slot outlines and the tube: drawn again only when one of them looks different. */
  private readonly frames = new Graphics();
  private readonly pen: Pen<CellSprite>;
  private readonly next = caption('NEXT');
  private readonly rack = caption('RACK');
  private readonly slots: readonly [Slot, Slot, Slot];
  private readonly stats = STATS.map((label) => ({
    label: caption(label),
    value: new Label({ size: 16 }),
  }));
  private readonly status = caption('');
  private readonly daily = new Label({ size: 10, color: gold });
  private place: SlaglineLayout | null = null;
  private rackWasUsed: boolean | null = null;

  constructor(
    private sprites: CellSprites,
    dayLabel: string | null,
  ) {
    const slot = (): Slot => ({ name: new Label({ size: 10, anchorX: 0.5, anchorY: 1 }), x: 0, y: 0 });
    this.slots = [slot(), slot(), slot()];
    this.pen = new Pen(sprites);
    if (dayLabel !== null) this.daily.set(`DAILY ${dayLabel}`);
    this.view.addChild(
      this.frames,
      this.pen.view,
      this.daily,
      this.next,
      this.rack,
      ...this.slots.map(({ name }) => name),
      ...this.stats.flatMap(({ label, value }) => [label, value]),
      this.status,
    );
  }

  layout(place: SlaglineLayout, sprites: CellSprites): void {
    const { panelX: x, panelW, oy, nextY, rackY, slotH, slotTops, statTop, statPitch } = place;
    this.place = place;
    this.sprites = sprites;
    this.pen.drawFrom(sprites);
    this.rackWasUsed = null;

    this.daily.position.set(x, oy);
    this.next.position.set(x, nextY);
    this.rack.position.set(x, rackY);
    this.slots.forEach((slot, i) => {
      slot.x = x;
      slot.y = at(slotTops, i);
      slot.name.position.set(x + panelW / 2, slot.y + slotH - 1);
    });
    for (const [i, { label }] of this.stats.entries()) label.position.set(x, statTop + i * statPitch);
    this.status.position.set(x, statTop + STATS.length * statPitch);
  }

  draw(sim: SlaglineSim, heat: number, muted: boolean): void {
    if (!this.place) return;
    if (this.rackWasUsed !== sim.rackUsed) this.drawFrames(this.place, sim.rackUsed);
    this.pen.begin();
    const [first, second, rack] = this.slots;
    this.drawEntry(first, sim.queue[0], this.place);
    this.drawEntry(second, sim.queue[1], this.place);
    this.drawEntry(rack, sim.racked ?? undefined, this.place);
    this.drawGauge(this.place, sim.t, heat);
    this.pen.end();

    const hot = sim.heat > 1;
    const cooling = sim.ventCooldown;
    this.showStat('SCORE', `${sim.score}`, textBright);
    this.showStat('HEAT', `${sim.heat}`, heat === 1 ? red : EMBER);
    this.showStat('POURS', `${sim.pours}`, text);
    this.showStat('CHAIN', sim.combo > 0 ? `×${sim.combo}` : '—', sim.combo > 0 ? gold : textDim);
    const size = this.place.statValSize;
    if (hot && cooling === 0) this.showStat('VENT', 'READY', green, Math.min(size, 12));
    else this.showStat('VENT', hot ? `${cooling}` : '—', textDim, size);
    this.status.set(muted ? '[muted]' : '');
  }

  private showStat(stat: (typeof STATS)[number], content: string, color: number, size?: number): void {
    if (!this.place) return;
    const { statPitch, statValSize, panelW } = this.place;
    const { label, value } = at(this.stats, STATS.indexOf(stat));
    const wanted = size ?? statValSize;
    value.tint = color;
    if (statPitch >= TWO_LINES) {
      value.set(content, undefined, wanted).position.set(label.x, label.y + 12);
      return;
    }
    const fitting = Math.floor((panelW - label.textW - 3) / textWidth(content, 1));
    value.set(content, undefined, clamp(fitting, 10, wanted));
    value.position.set(label.x + panelW - value.textW, label.y + (label.textH - value.textH) / 2);
  }

  private drawFrames({ panelW, slotH, gaugeX, oy, cell }: SlaglineLayout, rackUsed: boolean): void {
    this.rackWasUsed = rackUsed;
    const frames = this.frames.clear();
    this.slots.forEach(({ x, y }, i) => {
      const color = i === 2 && !rackUsed ? border2 : border;
      frames.roundRect(x, y, panelW, slotH, 4).stroke({ width: 1, color });
    });
    const h = SHAFT.rows * cell;
    frames.roundRect(gaugeX, oy, GAUGE_W, h, 4).fill(0x191926).stroke({ width: 1, color: border2 });
    frames.rect(gaugeX + 1, oy + 1, GAUGE_W - 2, 0.18 * h).fill({ color: 0xff3020, alpha: 0.3 });
    frames.rect(gaugeX + 1, oy + 0.18 * h, GAUGE_W - 2, 1).fill({ color: 0xff5040, alpha: 0.55 });
    for (let g = 1; g < HEAT_CEILING; g++) {
      frames.rect(gaugeX + GAUGE_W - 4, oy + h - (g / HEAT_CEILING) * h, 4, 1).fill(border2);
    }
  }

  private drawEntry({ name, x, y }: Slot, entry: FeedEntry | undefined, place: SlaglineLayout): void {
    name.set(entry ? SLAGLINE_METALS[entry.metal].name : '');
    if (!entry) return;
    const { def, metal } = entry;
    name.tint = metal === 'slag' ? SLAGLINE_METALS.slag.color : metal === 'flux' ? SCRUB_COLOR : textDim;

    const side = place.cell / 2;
    let [left, right, top, bottom] = [9, 0, 9, 0];
    for (const [col, row] of def.cells) {
      [left, right] = [Math.min(left, col), Math.max(right, col + 1)];
      [top, bottom] = [Math.min(top, row), Math.max(bottom, row + 1)];
    }
    const x0 = x + place.panelW / 2 - ((left + right) / 2) * side;
    const y0 = y + place.slotH / 2 - 4 - ((top + bottom) / 2) * side;
    const sprite = this.sprites.of(`small ${metal}`);
    for (const [col, row] of def.cells) {
      const [cx, cy] = [x0 + col * side, y0 + row * side];
      this.pen.draw(sprite, cx, cy, side, side);
      drawHeat(this.pen, metal, cx, cy, side, WARM);
    }
  }

  private drawGauge({ gaugeX, oy, cell }: SlaglineLayout, t: number, heat: number): void {
    const h = SHAFT.rows * cell;
    const full = heat === 1;
    const level = Math.max(3, h * heat + (full ? 1.6 * Math.sin(26 * t) : 0));
    for (let g = 0; g < 8; g++) {
      const color = heatColor(0.25 + (g / 8) * 0.75 * Math.max(0.35, heat));
      this.pen.rect(gaugeX + 2, oy + h - ((g + 1) / 8) * level, GAUGE_W - 4, level / 8, color, 0.92);
    }
    const [x, y] = [gaugeX + GAUGE_W / 2, oy + h];
    this.pen.disc(x, y, BULB_R + 1, BLACK, 0.4);
    this.pen.disc(x, y, BULB_R, heatColor(0.35 + 0.65 * heat));
    if (!full) return;
    const [zone, alpha] = [0.18 * h, 0.5 + 0.4 * Math.sin(8 * t)];
    for (const [dx, dy, w, side] of [
      [0, 0, GAUGE_W, 1.5],
      [0, zone, GAUGE_W, 1.5],
      [0, 0, 1.5, zone],
      [GAUGE_W - 1.5, 0, 1.5, zone],
    ] as const) {
      this.pen.rect(gaugeX + dx, oy + dy, w, side, 0xff5040, alpha);
    }
  }
}
