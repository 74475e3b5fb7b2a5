/*
 * Shows score, sets, rally, opponent's style, hint and banner as text over the court. layout
 * places the labels and records the usable width, and draw then fills them from the court on each
 * call. The banner has no clock of its own: fading and scaling are derived from the time it has
 * left.
 */
import { Container } from 'pixi.js';
import { lerp } from '../../../frame/maths';
import { ARCADE_PALETTE } from '../../../frame/palette';
import { Banner } from '../../../frame/text/banner';
import { Label, textWidth } from '../../../frame/text/label';
import type { Court } from '../rules/court';
import type { CourtBanner } from '../rules/types';
import { SECONDS } from '../tables';
import { COLORS, SIDE_COLORS } from './colors';
import { type GravballLayout, isLowCourt } from './layout';

const HINT =
  'drag / ▲▼ move · ◄► press up the court · SPACE catch — best of three, drop a set and the run ends';
const MARGIN = 8;
/** The banner's title starts this much larger and settles. */
const BANNER_PUNCH = 1.14;
/**
 * Shorter rallies leave the line blank.
 */
const SHOWN_RALLY = 3;

const BANNER_COLORS: Record<CourtBanner['kind'], number> = {
  set: ARCADE_PALETTE.gold,
  era: COLORS.lilac,
  foresight: SIDE_COLORS.house.light,
  danger: COLORS.danger,
};

/** The score lines, the hint and the banner. */
export class Hud {
  readonly view = new Container();
  private readonly score = new Label({ size: 22, color: ARCADE_PALETTE.textBright, anchorX: 0.5 });
  private readonly meta = new Label({ size: 12, anchorX: 0.5 });
  private readonly rally = new Label({ size: 10, color: COLORS.hot, anchorX: 0.5 });
  private readonly you = new Label({ size: 11, color: SIDE_COLORS.you.body, anchorX: 1 }).set('YOU');
  private readonly house = new Label({ size: 11, color: SIDE_COLORS.house.body }).set('HOUSE');
  private readonly tag = new Label({ size: 10, color: SIDE_COLORS.house.light });
  private readonly hint = new Label({ color: ARCADE_PALETTE.gold, anchorX: 0.5 });
  private readonly title = new Banner({
    size: 28,
    minSize: 16,
    bold: true,
    style: { stroke: { color: COLORS.skyEdge, width: 4, join: 'round' } },
  });
  private readonly sub = new Label({ size: 12, outline: true, anchorX: 0.5, anchorY: 0.5 });
  private width = 0;

  constructor() {
    const { score, meta, you, house, tag, rally, hint, title, sub } = this;
    tag.alpha = 0.75;
    // Title and subtitle are added last, so they lie above the other labels.
    this.view.addChild(score, meta, you, house, tag, rally, hint, title, sub);
  }

  layout({ court, hudY, hintY }: GravballLayout): void {
    const centre = court.x + court.w / 2;
    // draw needs this width for the banner and it starts at 0, so layout has to run first.
    this.width = court.w - 2 * MARGIN;
    this.score.position.set(centre, hudY + 7);
    this.you.position.set(centre - 52, hudY + 13);
    this.house.position.set(centre + 52, hudY + 13);
    this.tag.position.set(centre + 52, hudY + 26);
    this.meta.position.set(centre, hudY + 38);
    this.rally.position.set(centre, hudY + 53);
    this.hint.position.set(centre, hintY);
    this.title.position.set(centre, court.y + (isLowCourt(court) ? 0.24 : 0.4) * court.h);
    this.sub.position.set(centre, this.title.y + 24);
    // The hint stays on one line at size 12 if it fits. Otherwise it breaks at its dash, which the
    // text must therefore keep, and goes down to size 11.
    if (textWidth(HINT, 12) <= this.width) this.hint.set(HINT, this.width, 12);
    else this.hint.set(HINT.replace(' — ', '\n'), this.width, 11);
  }

  draw(court: Court): void {
    this.score.set(`${court.myScore} — ${court.houseScore}`);
    this.meta.set(`SETS ${court.setsWon} · ${court.points} PTS`);
    this.rally.set(court.returns >= SHOWN_RALLY ? `RALLY ×${court.returns}` : '');
    this.tag.set(court.profile.tag);
    this.hint.visible = !court.started;
    this.drawBanner(court.banner);
  }

  private drawBanner({ title, sub, kind, ttl }: CourtBanner): void {
    // The share of the banner's time that remains: 1 when it appears, 0 or less when it is over.
    const left = ttl / SECONDS.banner;
    // The title is fitted to a narrower width because it is then scaled up: with 456 available it
    // gets 400, which fills 456 at the opening scale of 1.14.
    this.title.show(left > 0 ? title : '', this.width / BANNER_PUNCH);
    this.sub.visible = left > 0;
    if (left <= 0) return;
    this.title.tint = BANNER_COLORS[kind];
    // Fades in over the first quarter, which is 0.5 of the 2 seconds, and out once less than 1 /
    // 2.2 of the time, about 0.9 seconds, is left. At 0.75 both branches give 1, so there is no
    // jump.
    this.title.alpha = left > 0.75 ? 4 * (1 - left) : Math.min(1, 2.2 * left);
    // The title has settled to its normal size after a fifth of the time, 0.4 seconds, while it is
    // still fading in.
    this.title.scale.set(lerp(BANNER_PUNCH, 1, Math.min(1, 5 * (1 - left))));
    this.sub.set(sub, this.width).alpha = 0.8 * this.title.alpha;
  }
}
