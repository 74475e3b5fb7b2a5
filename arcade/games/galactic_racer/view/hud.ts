/*
 * Draws the race display in two rhythms. Bars, lamp, map dots and gust chevrons are collected in
 * `marks` and flushed on each `drawHud`, while the text and the shade behind it are rebuilt only
 * when `hudT` has run down, at most `hudHz` times a second. `animate` runs that timer down;
 * `layout` and `adopt` zero it, so a new size or circuit shows on the next draw. `layout` has to
 * come before the first draw, because the bar, the text width and the chevrons are all placed from
 * what it stores.
 */
import { Container } from 'pixi.js';
import { drawOutline } from '../../../frame/draw/outline';
import { ARCADE_PALETTE } from '../../../frame/palette';
import { HudLine } from '../../../frame/text/hudLine';
import { textWidth } from '../../../frame/text/label';
import { gustSide } from '../rules/driving';
import type { RacerSim } from '../rules/sim';
import { RACER_TUNING } from '../tables/tuning';
import { RACER_COLORS } from './colors';
import { MINIMAP_BOX, Minimap } from './minimap';
import { Shapes } from './shapes';
import { paceItems, raceItems } from './texts';
import { VIEW_LAYOUT } from './tuning';

const { power: POWER, drift: DRIFT } = RACER_TUNING;
const MARK_QUADS = 200;
const TEXT = { x: 10, y: 6, size: 12 };
const BAR = { share: 0.3, right: 12, top: 8, height: 12 };
const LAMP = { gap: 14, r: 6, boosting: 0xff8a3a };
/**
 * Fits between the power bar, which ends at 20, and the minimap, which starts at 33: the meter
 * covers 24 to 29.
 */
const DRIFT_METER = { share: 0.5, top: 24, height: 5 };
const VENUE_SEPARATOR = ' · ';
const SHADE = { alpha: 0.9, reach: 1.5 };
const MAP_TOP = 33;
const CHARGING = 0x8aff6a;
const GUST_WARNING = { look: 260, color: 0xfff4a0 };
/** The width of the speed at its longest, so that the items after it keep their places. */
const SPEED_CHARS = 9;

/** Two lines of text at the left; power, boost, drift and the minimap at the right. */
export class Hud extends Container {
  /** Darkens the sky behind the text. */
  private readonly shade = new Shapes(1);
  private readonly minimap = new Minimap();
  /**
   * Also takes the minimap's dots. Its mesh is added after the minimap, so the dots lie over the
   * outline.
   */
  private readonly marks = new Shapes(MARK_QUADS);
  private readonly raceLine = new HudLine({ size: TEXT.size });
  private readonly venueLine = new HudLine({ size: TEXT.size, separator: VENUE_SEPARATOR });
  private readonly paceLine = new HudLine({ size: TEXT.size });
  private barX = 0;
  private barW = 0;
  private centreX = 0;
  private warningY = 0;
  /** Seconds until the text is refreshed. */
  private hudT = 0;

  constructor() {
    super();
    this.addChild(
      this.shade.mesh,
      this.minimap,
      this.marks.mesh,
      this.raceLine,
      this.venueLine,
      this.paceLine,
    );
    this.raceLine.position.set(TEXT.x, TEXT.y);
  }

  /** The lower edge of the text and the minimap. */
  get bottom(): number {
    // The minimap keeps this at 103 or more, however short the text is.
    return Math.max(this.paceLine.bottom, MAP_TOP + MINIMAP_BOX.h);
  }

  layout(w: number, warningY: number): void {
    this.barW = BAR.share * w;
    this.barX = w - BAR.right - this.barW;
    this.centreX = w / 2;
    this.warningY = warningY;
    // The minimap is placed by its centre. At a width of 800 that is x 738, so its right edge,
    // 788, lines up with the end of the power bar.
    this.minimap.position.set(w - BAR.right - MINIMAP_BOX.w / 2, MAP_TOP + MINIMAP_BOX.h / 2);
    this.hudT = 0;
  }

  adopt(sim: RacerSim): void {
    this.minimap.adopt(sim.circuit);
    this.hudT = 0;
  }

  animate(dt: number): void {
    this.hudT -= dt;
  }

  drawHud(sim: RacerSim): void {
    this.drawPower(sim);
    this.drawDriftMeter(sim.drift.charge);
    // The dots go into `marks`, so this has to come before the flush.
    this.minimap.drawMinimap(this.marks, sim);
    if (sim.phase === 'race') this.drawGustWarn(sim);
    this.marks.flush();
    if (this.hudT > 0) return;
    // Starts a full interval from now; time overrun since the last refresh is dropped, so a slow
    // frame causes no burst of refreshes.
    this.hudT = 1 / VIEW_LAYOUT.hudHz;
    this.setText(sim);
  }

  destroyMeshes(): void {
    this.shade.destroy();
    this.marks.destroy();
  }

  private setText(sim: RacerSim): void {
    // Ends the text short of the boost lamp. At a width of 800 the bar starts at 548, which leaves
    // 512: the text stops at 522 and the lamp's disc begins at 528.
    const width = this.barX - LAMP.gap - 2 * LAMP.r - TEXT.x;
    const { where, event, standing } = raceItems(sim);
    const venue = where.join(VENUE_SEPARATOR);
    // Measured as one string, to decide between one line and two. If it is too wide, the standing
    // moves to the front and the venue gets a line of its own.
    const fits = textWidth([venue, event, ...standing].join('   '), TEXT.size) <= width;
    const bright = standing.map((text) => ({ text, color: ARCADE_PALETTE.textBright }));
    this.raceLine.set(fits ? [venue, event, ...bright] : [...bright, event], width);
    // Each line starts at the bottom of the one above, so the lines must be set from top to
    // bottom.
    this.venueLine.position.set(TEXT.x, this.raceLine.bottom);
    this.venueLine.set(fits ? [] : where, width);
    const [speed = '', ...times] = paceItems(sim);
    this.paceLine.position.set(TEXT.x, this.venueLine.bottom);
    this.paceLine.set([speed.padEnd(SPEED_CHARS), ...times], width);

    const { void: dark } = RACER_COLORS;
    // Covers the full width and fades out downward, ending at one and a half times the text's
    // lower edge. It is redrawn here because that edge moves with the number of lines.
    this.shade.gradient(
      0,
      0,
      2 * this.centreX,
      SHADE.reach * this.paceLine.bottom,
      [dark, SHADE.alpha],
      [dark, 0],
    );
    this.shade.flush();
  }

  private drawPower(sim: RacerSim): void {
    const { marks, barX, barW } = this;
    const { top, height } = BAR;
    const { boost: gold } = RACER_COLORS;
    // Pixels per unit of power, shared by the fill, the boost threshold and the boost cost so that
    // they can be compared by eye.
    const unit = barW / POWER.max;
    const filled = unit * Math.max(0, sim.power);
    const isLow = sim.power <= POWER.lowWarn;
    const level = isLow ? ARCADE_PALETTE.red : ARCADE_PALETTE.green;
    // Swings between 0.1 and 1 while power is low. It follows `raceT`, so it stands still whenever
    // that does.
    const pulse = isLow ? 0.55 + 0.45 * Math.sin(9 * sim.raceT) : 1;
    marks.rect(barX, top, barW, height, ARCADE_PALETTE.panel2);
    // On a strip the charging colour replaces red or green, but a low bar goes on pulsing.
    marks.rect(barX, top, filled, height, sim.onStrip ? CHARGING : level, pulse);
    marks.gradient(barX, top, filled, height, [RACER_COLORS.void, 0], [RACER_COLORS.void, 0.45]);
    drawOutline(marks, barX - 1, top - 1, barW + 2, height + 2, 1, ARCADE_PALETTE.border);
    marks.rect(barX + unit * POWER.boostMin, top - 2, 2, height + 4, gold, 0.8);

    const [lampX, lampY] = [barX - LAMP.gap, top + height / 2];
    if (sim.boostReady) {
      const cost = unit * POWER.boostCost;
      // Marks the end of the fill that a boost would use up.
      marks.rect(barX + filled - cost, top, cost, height, gold, 0.5);
      marks.glow(lampX, lampY, 2 * LAMP.r, 2 * LAMP.r, gold, 0.6);
    }
    const unready = sim.boosting ? LAMP.boosting : ARCADE_PALETTE.border2;
    marks.disc(lampX, lampY, LAMP.r, sim.boostReady ? gold : unready);
  }

  /** The tick marks the least charge that pays. */
  private drawDriftMeter(charge: number): void {
    if (charge <= 0.001) return;
    const { share, top, height } = DRIFT_METER;
    const width = share * this.barW;
    const x = this.barX + this.barW - width;
    const color = charge >= DRIFT.minCharge ? RACER_COLORS.driftCharged : RACER_COLORS.driftCharging;
    this.marks.rect(x, top, width, height, ARCADE_PALETTE.panel2, 0.8);
    // The fill and the tick share one scale, with `chargeMax` at the full width, so the colour
    // changes just as the fill reaches the tick.
    this.marks.rect(x, top, (width * charge) / DRIFT.chargeMax, height, color);
    const tickX = x + (width * DRIFT.minCharge) / DRIFT.chargeMax;
    this.marks.rect(tickX, top - 1, 1.5, height + 2, ARCADE_PALETTE.textDim, 0.9);
  }

  /** Chevrons point the way that the wind pushes: dim for a gust band ahead, bright during a gust. */
  private drawGustWarn({ circuit, at, gustPull }: RacerSim): void {
    const pulled = gustPull !== 0;
    // `gustSide` tells where the wind comes from, so it is negated to get the push; `gustPull`
    // already has the sign of the push.
    const direction = pulled
      ? Math.sign(gustPull)
      : -gustSide(circuit.nodeAtS(at.s + GUST_WARNING.look).flags);
    if (direction === 0) return;
    const color = pulled ? GUST_WARNING.color : ARCADE_PALETTE.text;
    const y = this.warningY;
    for (let i = 0; i < 3; i++) {
      // The three chevrons sit at -16, 0 and 16 from the centre, counted along the push, and each
      // is fainter than the one before. With a pull of 1 their alphas are about 0.85, 0.72 and
      // 0.6.
      const x = this.centreX + direction * (i - 1) * 16;
      const alpha = (pulled ? 0.35 + 0.5 * Math.abs(gustPull) : 0.3) * (1 - 0.15 * i);
      this.marks.line(x - 7 * direction, y - 8, x + 5 * direction, y, 2.5, color, alpha);
      this.marks.line(x - 7 * direction, y + 8, x + 5 * direction, y, 2.5, color, alpha);
    }
  }
}
