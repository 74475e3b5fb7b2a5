import { Container, Sprite, type Texture } from 'pixi.js';
import type { ArcadeSize } from '../../../frame/contract';
import { paintResolution } from '../../../frame/draw/spriteSheet';
import type { Field } from '../../../frame/field';
import { ARCADE_PALETTE } from '../../../frame/palette';
import { Banner } from '../../../frame/text/banner';
import { HudLine } from '../../../frame/text/hudLine';
import { Label } from '../../../frame/text/label';
import type { Siege } from '../rules/state';
import { GROUND_Y, WORLD } from '../tables/world';
import { textScale } from './layout';

const { gold, goldDim, text, textBright, textDim } = ARCADE_PALETTE;
const HINT = 'drag back & release to bomba · ▲▼ aim + hold Space';
const HINT_SEPARATOR = ' · ';
const MARGIN = 14;
/** With this much free room above and below the world, banner and hint move out of it. */
const ROOMY = 110;
/** How far the game-over card reaches above the middle of the screen. */
const CARD_REACH = 140;
/** The width at which the last banner fits between the score and the camp. */
const WIDE = 540;

/** The texts, in screen pixels. */
export class Hud {
  readonly view = new Container();
  private readonly score = new Label({ color: textBright });
  private readonly camp = new Label({ color: textDim, anchorX: 1 });
  private readonly supplyIcon = new Sprite({ anchor: 0.5 });
  private readonly supply = new Label({ color: gold, anchorY: 0.5 });
  private readonly stake = new Label({ color: goldDim, anchorY: 0.5 });
  private readonly hint = new HudLine({ color: gold, separator: HINT_SEPARATOR, align: 0.5 });
  private readonly title = new Banner({
    bold: true,
    style: { stroke: { color: 0x04040a, width: 4, join: 'round' } },
  });
  private readonly line = new Label({ color: text, outline: true, anchorX: 0.5 });
  private scale = 1;
  private maxWidth = 0;
  private bannerY = 0;
  /** For the banner that stays behind the game-over card. */
  private lastBannerY = 0;

  constructor() {
    const { score, camp, supplyIcon, supply, stake, hint, title, line } = this;
    this.view.addChild(score, camp, supplyIcon, supply, stake, hint, title, line);
  }

  layout(field: Field, screen: ArcadeSize, icon: Texture): void {
    const scale = textScale(field);
    const { x: left, y: top, w, h } = field.box;
    const roomy = top >= ROOMY;
    const centre = screen.w / 2;
    this.scale = scale;
    this.maxWidth = screen.w - 2 * MARGIN;

    this.score.position.set(left + MARGIN * scale, 10 * scale);
    this.camp.position.set(left + w - MARGIN * scale, 12 * scale);

    const groundY = field.toScreenY(GROUND_Y + 6);
    const supplyY = Math.min(groundY + 18 * scale, (groundY + screen.h) / 2);
    this.supplyIcon.texture = icon;
    this.supplyIcon.scale.set(1 / paintResolution());
    this.supplyIcon.position.set(left + 26 * scale, supplyY);
    this.supply.position.set(left + 42 * scale, supplyY);
    this.stake.y = supplyY + scale;

    this.hint.position.set(MARGIN, roomy ? top + h + 56 : top + 44 * scale);
    this.hint.set(HINT.split(HINT_SEPARATOR), this.maxWidth, this.sized(13));

    // High enough to leave room for the style bonuses that rise from the middle of the world.
    this.bannerY = roomy ? 0.65 * top : field.toScreenY(WORLD.h / 2) - 90 * scale;
    const highest = (w >= WIDE ? 20 : 50) * scale;
    // Below its title's middle, a banner takes room for two lines.
    const aboveCard = screen.h / 2 - CARD_REACH - 60 * scale;
    this.lastBannerY = Math.max(highest, Math.min(this.bannerY, aboveCard));
    this.title.x = centre;
    this.line.x = centre;
  }

  updateHud({ score, camp, supply, clearBonus, state, queueIdx, banner }: Siege): void {
    const { maxWidth } = this;
    this.score.set(`SCORE ${score}`, maxWidth, this.sized(18));
    this.camp.set(`CAMP ${camp}`, maxWidth, this.sized(14));
    this.supply.set(`×${supply}`, maxWidth, this.sized(15));
    this.stake.set(
      supply > 0 && state !== 'over' ? `clear now +${clearBonus}` : '',
      maxWidth,
      this.sized(11),
    );
    this.stake.x = this.supply.x + this.supply.textW + 10 * this.scale;
    this.hint.visible = queueIdx === 0;
    this.title.y = state === 'over' ? this.lastBannerY : this.bannerY;
    this.line.y = this.title.y + 22 * this.scale;
    this.title.show(banner?.title ?? '', maxWidth, this.sized(30));
    this.line.set(banner?.line ?? '', maxWidth, this.sized(15));
  }

  private sized(fontSize: number): number {
    return Math.round(fontSize * this.scale);
  }
}
