import { Container, Graphics } from 'pixi.js';
import { clamp } from '../../../frame/maths';
import { ARCADE_PALETTE } from '../../../frame/palette';
import { Banner } from '../../../frame/text/banner';
import type { RacerSim } from '../rules/sim';
import type { Room } from './room';
import { breakAtGap, TextBlock } from './textBlock';
import { bannerText, cardLines } from './texts';
import { RACER_COLORS } from './tuning';

const BANNER = { size: 30, compactSize: 20, compactBelow: 420, gap: 6 };
const SCRIM = { padding: 12, radius: 8 };

/** The banner and, between races, the card under it: one block that fits the screen. */
export class Cards extends Container {
  /** The upper edge of the card, or infinity while there is none. */
  top = Infinity;
  private readonly scrim = this.addChild(new Graphics());
  private readonly results = this.addChild(new TextBlock());
  private readonly banner = this.addChild(
    new Banner({ bold: true, style: { stroke: { color: RACER_COLORS.scrim, width: 4, join: 'round' } } }),
  );
  private shown = '';

  /** The next `draw` lays everything out again. */
  invalidate(): void {
    this.shown = '';
  }

  /** `bannerY` is where a banner goes when it is alone; a card stays below `hudBottom` if it can. */
  draw(sim: RacerSim, room: Room, bannerY: number, hudBottom: number): void {
    const title = bannerText(sim);
    const content = `${sim.phase} ${title}`;
    if (content === this.shown) return;
    this.shown = content;
    const lines = cardLines(sim);
    this.scrim.visible = this.results.visible = lines.length > 0;
    if (lines.length === 0) {
      this.top = Infinity;
      this.banner.show(title, room.w - 2 * SCRIM.padding, BANNER.size).position.set(room.w / 2, bannerY);
      return;
    }

    const { column } = room;
    const isCountdown = sim.phase === 'countdown';
    const width = column.w - 2 * SCRIM.padding;
    const size = !isCountdown && room.h < BANNER.compactBelow ? BANNER.compactSize : BANNER.size;
    this.banner.show(breakAtGap(title, size, width), width, size);
    const head = this.banner.height + BANNER.gap + (isCountdown ? SCRIM.padding : 0);
    this.results.fit(lines, { w: width, h: column.h - head - 2 * SCRIM.padding });

    const height = head + this.results.textH + 2 * SCRIM.padding;
    const wanted = isCountdown ? bannerY - head : (room.h - height) / 2;
    this.top = Math.round(clamp(Math.max(wanted, hudBottom), 0, Math.max(0, column.y + column.h - height)));
    const x = this.centreOf(room, Math.max(this.results.textW, this.banner.width) + 2 * SCRIM.padding);
    this.banner.position.set(x, this.top + SCRIM.padding + this.banner.height / 2);
    this.results.position.set(x, this.top + SCRIM.padding + head);
    this.scrimText(!isCountdown);
  }

  /** The middle of the screen, unless a card of this width would then be under a touch control. */
  private centreOf({ w, column }: Room, width: number): number {
    return Math.round(clamp(w / 2, column.x + width / 2, column.x + column.w - width / 2));
  }

  private scrimText(withBanner: boolean): void {
    const { results, banner } = this;
    const { padding, radius } = SCRIM;
    const top = withBanner ? this.top : results.y - padding;
    const width = Math.max(results.textW, withBanner ? banner.width : 0) + 2 * padding;
    this.scrim
      .clear()
      .roundRect(results.x - width / 2, top, width, results.y + results.textH + padding - top, radius)
      .fill({ color: RACER_COLORS.scrim, alpha: 0.82 })
      .stroke({ color: ARCADE_PALETTE.border, alpha: 0.55, width: 1 });
  }
}
