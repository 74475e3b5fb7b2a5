/*
 * Shows the figures of the run, the integrity bar, the banner and the coloured washes. `consume`
 * notes what an event should set off, `update` lets those timers run down and rolls the shard
 * count, and `draw` puts the current state on the screen. Texts are objects that are kept and
 * updated, while washes and bar are drawn with the pen anew at each call.
 */
import { Container } from 'pixi.js';
import { countDown, easeToward } from '../../../frame/maths';
import { ARCADE_PALETTE } from '../../../frame/palette';
import { Banner } from '../../../frame/text/banner';
import { HudLine } from '../../../frame/text/hudLine';
import { Label } from '../../../frame/text/label';
import type { GodBoard } from '../rules/board';
import type { GodEvent } from '../rules/types';
import { COLORS } from './colors';
import { centerX, type Layout } from './layout';
import type { GodPen } from './sprites';
import { GOD_DEFENSE_VISUALS as V } from './tuning';

const { gold, red, border } = ARCADE_PALETTE;
const BANNER_MARGIN = 8;

/** The figures, the integrity bar, the banner and the washes over the whole screen. */
export class Hud {
  readonly view = new Container();
  /** The renderer puts it in front of the controls. */
  readonly banner = new Banner({
    size: 16,
    style: { stroke: { color: COLORS.ink, width: 4, join: 'round' } },
  });
  private readonly firstLine = new HudLine();
  private readonly secondLine = new HudLine();
  private readonly earlyCall = new Label({ size: 12, color: gold, anchorX: 0.5 });
  private bannerText = '';
  private bannerTime = 0;
  private leakWash = 0;
  private mendWash = 0;
  private shownShards = 0;

  constructor() {
    // The banner is left out on purpose of this container, since it goes into a layer of its own.
    this.view.addChild(this.firstLine, this.secondLine, this.earlyCall);
  }

  /**
   * A new event restarts its effect and does not add to it, so several leaks at once flash no
   * brighter than one. A new banner replaces the one still showing.
   */
  consume(event: GodEvent): void {
    if (event.k === 'leak') this.leakWash = 0.75;
    else if (event.k === 'mend') this.mendWash = 0.9;
    else if (event.k === 'banner') [this.bannerText, this.bannerTime] = [event.text, event.secs];
  }

  update(dt: number, shards: number): void {
    // A leak starts at 0.75 and fades by 2 per second, so it is gone after 0.375 seconds; a mend
    // takes 0.9 / 1.6, or about 0.56.
    this.leakWash = Math.max(0, this.leakWash - 2 * dt);
    this.mendWash = Math.max(0, this.mendWash - 1.6 * dt);
    this.bannerTime = countDown(this.bannerTime, dt);
    // Easing only creeps towards its goal, so a small difference is closed at once. The count
    // starts at 0 and therefore rolls up to the first stock.
    const near = Math.abs(shards - this.shownShards) <= V.shardSnapUnder;
    this.shownShards = near ? shards : easeToward(this.shownShards, shards, V.shardRollPerSec, dt);
  }

  /** The veil of a boon offer is under the figures, which the choice depends on. */
  draw(pen: GodPen, layout: Layout, sim: GodBoard, paidBounty: number): void {
    const { w, h } = layout;
    if (this.leakWash > 0) pen.rect(0, 0, w, h, red, 0.3 * this.leakWash);
    if (this.mendWash > 0) pen.rect(0, 0, w, h, COLORS.mend, 0.16 * this.mendWash);
    if (sim.phase === 'boon') pen.rect(0, 0, w, h, COLORS.veil, 0.82);
    // The bar hangs below the last line of figures, so it moves down by itself when a narrow
    // layout needs two lines.
    const barY = this.drawFigures(layout, sim) + 2;
    const barW = Math.min(150, 0.32 * w);
    const share = sim.integrityShare;
    pen.rect(layout.hud.x, barY, barW, 3, border, 0.8);
    pen.rect(layout.hud.x, barY, barW * share, 3, share <= V.obeliskDangerAt ? red : COLORS.mend);
    this.drawNews(layout, sim, paidBounty);
  }

  /** Returns the bottom of the last line. */
  private drawFigures({ hud, narrow }: Layout, sim: GodBoard): number {
    const { firstLine, secondLine } = this;
    // While it rolls, the shown count has fractions; the exact stock is only in the simulation.
    const stock = [`◆ ${Math.round(this.shownShards)}`, `Obelisk ${sim.shownIntegrity}/${sim.maxIntegrity}`];
    const run = [
      `Wave ${sim.wave + 1}${sim.phase === 'build' ? ' (build)' : ''}`,
      `Kills ${sim.kills}`,
      `${sim.score}`,
    ];
    firstLine.position.set(hud.x, hud.y);
    secondLine.visible = narrow;
    // A wide layout puts everything on one line. A narrow one splits it into stock and run in
    // smaller type, the second line starting where the first ends.
    if (!narrow) return firstLine.set([...stock, ...run], hud.w, 13).bottom;
    secondLine.position.set(hud.x, firstLine.set(stock, hud.w, 11).bottom);
    return secondLine.set(run, hud.w, 11).bottom;
  }

  private drawNews(layout: Layout, sim: GodBoard, paidBounty: number): void {
    const { banner, earlyCall } = this;
    const { w, main } = layout;
    // The boon cards take the banner's place, and leave that of the main button free.
    const { x, y } = sim.phase === 'boon' ? { x: centerX(main), y: main.y + main.h / 2 } : layout.banner;
    // The text is centred on x, so the nearer edge limits its width: at x = 150 on a screen of 400
    // it gets 2 × (150 − 8) = 284.
    banner.show(this.bannerTime > 0 ? this.bannerText : '', 2 * (Math.min(x, w - x) - BANNER_MARGIN));
    banner.position.set(x, y);
    earlyCall.visible = paidBounty > 0;
    if (earlyCall.visible) earlyCall.set(`EARLY CALL  +${paidBounty}◆`).position.set(x, layout.earlyCallY);
  }
}
