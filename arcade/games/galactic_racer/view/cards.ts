import { Container, Graphics } from 'pixi.js';
import { clamp } from '../../../frame/maths';
import { ARCADE_PALETTE } from '../../../frame/palette';
import { Banner } from '../../../frame/text/banner';
import type { RacerSim } from '../rules/sim';
import { RACER_COLORS } from './colors';
import type { Room } from './room';
import { breakAtGap, TextBlock } from './textBlock';
import { bannerText, cardLines, type TextLine } from './texts';

const BANNER = { size: 30, compactSize: 20, compactBelow: 520, gap: 6 };
const SCRIM = { padding: 12, radius: 8 };
/** The room for the countdown's text, as fractions of the screen. */
const COUNTDOWN = { width: 0.55, height: 0.26 };

/** The banner and, between races, the card under it: one block that fits the screen. */
export class Cards extends Container {
  /** The upper edge of the results or the podium, or infinity while neither is shown. */
  top = Infinity;
  private readonly scrim = this.addChild(new Graphics());
  private readonly results = this.addChild(new TextBlock());
  private readonly banner = this.addChild(
    new Banner({ bold: true, style: { stroke: { color: RACER_COLORS.scrim, width: 4, join: 'round' } } }),
  );
  private shown = '';

  /** The next `drawCards` lays everything out again. */
  invalidate(): void {
    this.shown = '';
  }

  /** `bannerY` is where a banner goes when it is alone; a card stays below `hudBottom` if it can. */
  drawCards(sim: RacerSim, room: Room, bannerY: number, hudBottom: number): void {
    const title = bannerText(sim);
    const content = `${sim.phase} ${title}`;
    if (content === this.shown) return;
    this.shown = content;
    const lines = cardLines(sim);
    this.scrim.visible = this.results.visible = lines.length > 0;
    this.top = Infinity;
    if (sim.phase === 'countdown') this.showCountdown(title, lines, room, bannerY);
    else if (lines.length > 0) this.showCard(title, lines, room, hudBottom);
    else this.showBanner(title, room, bannerY);
  }

  private showBanner(title: string, { w }: Room, y: number): void {
    this.banner.show(title, w - 2 * SCRIM.padding, BANNER.size).position.set(w / 2, y);
  }

  /** The text is short enough to stay above the ship and the touch controls. */
  private showCountdown(title: string, lines: readonly TextLine[], room: Room, bannerY: number): void {
    const width = Math.max(room.column.w, COUNTDOWN.width * room.w) - 2 * SCRIM.padding;
    this.showBanner(title, room, bannerY);
    this.results.fit(lines, { w: width, h: COUNTDOWN.height * room.h });
    this.results.position.set(Math.round(room.w / 2), Math.round(bannerY + BANNER.size + BANNER.gap));
    this.scrimText(this.results.y - SCRIM.padding, this.results.textW);
  }

  private showCard(title: string, lines: readonly TextLine[], room: Room, hudBottom: number): void {
    const { banner, results } = this;
    const { column } = room;
    const width = column.w - 2 * SCRIM.padding;
    const size = room.h < BANNER.compactBelow ? BANNER.compactSize : BANNER.size;
    banner.show(breakAtGap(title, size, width), width, size);
    const head = SCRIM.padding + banner.height + BANNER.gap;
    results.fit(lines, { w: width, h: column.h - head - SCRIM.padding });

    const spare = Math.max(0, room.h - head - results.textH - SCRIM.padding);
    const belowHud = Math.max(spare / 2, hudBottom);
    this.top = Math.round(belowHud <= spare - column.y ? belowHud : spare / 2);
    const textW = Math.max(results.textW, banner.width);
    const x = this.centreOf(room, textW + 2 * SCRIM.padding);
    banner.position.set(x, this.top + SCRIM.padding + banner.height / 2);
    results.position.set(x, Math.round(this.top + head));
    this.scrimText(this.top, textW);
  }

  /** The middle of the screen, unless a card of this width would then be under a touch control. */
  private centreOf({ w, column }: Room, width: number): number {
    return Math.round(clamp(w / 2, column.x + width / 2, column.x + column.w - width / 2));
  }

  private scrimText(top: number, textW: number): void {
    const { results } = this;
    const { padding, radius } = SCRIM;
    const width = textW + 2 * padding;
    this.scrim
      .clear()
      .roundRect(results.x - width / 2, top, width, results.y + results.textH + padding - top, radius)
      .fill({ color: RACER_COLORS.scrim, alpha: 0.95 })
      .stroke({ color: ARCADE_PALETTE.border, alpha: 0.55, width: 1 });
  }
}
