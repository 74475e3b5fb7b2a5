import { Container, Graphics } from 'pixi.js';
import { Pen } from '../../../frame/draw/pen';
import type { Box } from '../../../frame/field';
import { at } from '../../../frame/lists';
import { clamp } from '../../../frame/maths';
import { ARCADE_PALETTE as C } from '../../../frame/palette';
import { Banner } from '../../../frame/text/banner';
import { Label } from '../../../frame/text/label';
import type { FightRosterEntry, FightState } from '../rules/state';
import { BODY_RIGS } from '../tables/bodies';
import { FIGHT_ROSTER, type FighterSpec } from '../tables/fighters';
import { BodyPainter } from './body';
import type { FightLayout } from './layout';
import { portraitPose } from './pose';
import type { FightPen, FightSprites } from './sprites';

const TITLE = 'CHOOSE YOUR FIGHTER';
const HINT = 'Beat a challenger to unlock it — ←→ choose, attack to confirm';
const FIVE_COLUMNS_FROM = 620;
const PADDING = 5;
const NAME_SIZE = 12;
const STAT_BAR = { height: 2.5, pitch: 4 } as const;
/** The name with the three bars below it. */
const CAPTION = { w: 62, h: 28 } as const;
/** The largest fighter, horn included, in body heights of scale 1. */
const TALLEST = 1.48;
const WIDEST = 0.95;

/** The grid of the fighters that the player can pick, with a padlock for each that is still to be beaten. */
export class SelectScreen {
  readonly view = new Container();
  private readonly title = new Banner({ size: 26, minSize: 15, bold: true });
  private readonly hint = new Banner({ size: 13, minSize: 12, color: C.text });
  private readonly cards = new Graphics();
  private readonly pen: FightPen;
  private readonly names = FIGHT_ROSTER.map(() => new Label({ size: NAME_SIZE, bold: true, anchorX: 0.5 }));
  private boxes: readonly Box[] = [];
  /** The cursor that the cards were built for, or null when they must be built again. */
  private shownCursor: number | null = null;

  constructor(sprites: FightSprites) {
    this.pen = new Pen(sprites);
    this.hint.anchor.y = 0;
    this.view.addChild(this.cards, this.pen.view, ...this.names, this.title, this.hint);
  }

  layout({ free, h }: FightLayout, sprites: FightSprites): void {
    this.pen.drawFrom(sprites);
    const width = free.w - 4 * PADDING;
    this.title.show(TITLE, width).position.set(free.x + free.w / 2, 0.09 * h);
    this.hint.show(HINT, width).position.set(this.title.x, this.title.y + 18);
    this.boxes = cardBoxes(free, Math.max(0.2 * h, this.hint.y + this.hint.height + PADDING), h);
    this.shownCursor = null;
  }

  draw({ roster, cursor }: FightState): void {
    if (cursor === this.shownCursor) return;
    this.shownCursor = cursor;
    this.cards.clear();
    this.pen.begin();
    for (const [index, entry] of roster.entries()) this.drawCard(entry, index, index === cursor);
    this.pen.end();
  }

  private drawCard({ spec, locked }: FightRosterEntry, index: number, chosen: boolean): void {
    const box = at(this.boxes, index);
    this.cards
      .roundRect(box.x, box.y, box.w, box.h, 6)
      .fill({ color: chosen ? C.panel2 : C.panel, alpha: locked ? 0.5 : 0.95 })
      .stroke(chosen ? { color: C.gold, width: 2 } : { color: C.border, width: 1 });

    const { portrait, caption } = splitCard(box);
    const name = at(this.names, index).set(locked ? '???' : spec.name);
    name.position.set(caption.x + caption.w / 2, caption.y);
    if (locked) {
      name.tint = C.textDim;
      this.drawPadlock(portrait);
    } else {
      name.tint = chosen ? C.gold : C.text;
      this.drawPortrait(spec, portrait);
      this.drawStats(spec, caption, name.textH);
    }
  }

  private drawPadlock({ x, y, w, h }: Box): void {
    const side = Math.min(0.6 * w, Math.max(24, 0.4 * h));
    this.pen.stamp('padlock', x + w / 2, y + 0.55 * h, side, side, C.border2);
  }

  private drawPortrait(spec: FighterSpec, { x, y, w, h }: Box): void {
    const height = spec.scale * Math.min(h / TALLEST, w / WIDEST);
    const pose = portraitPose(BODY_RIGS[spec.feature]);
    new BodyPainter(this.pen).draw({ spec, pose, face: 1, height, x: x + w / 2, y: y + h - 2 });
  }

  private drawStats({ hp, reachMul, walk }: FighterSpec, { x, y, w }: Box, below: number): void {
    const stats = [
      [hp / 140, C.green],
      [reachMul / 1.2, C.blue],
      [walk / 1.4, C.gold],
    ] as const;
    for (const [row, [share, color]] of stats.entries()) {
      const top = y + below + 1 + STAT_BAR.pitch * row;
      this.pen.rect(x, top, w, STAT_BAR.height, C.border);
      this.pen.rect(x, top, w * clamp(share, 0.05, 1), STAT_BAR.height, color);
    }
  }
}

/** The cards of the roster, from `top` to the end of `room` at most. A short last row is centred. */
function cardBoxes(room: Box, top: number, screenH: number): Box[] {
  const { length } = FIGHT_ROSTER;
  const columns = room.w < FIVE_COLUMNS_FROM ? 3 : 5;
  const rows = Math.ceil(length / columns);
  const cellW = room.w / columns;
  const cellH = Math.min(0.34 * screenH, Math.min(0.74 * screenH, room.h - top) / rows);
  return FIGHT_ROSTER.map((_, index) => {
    const row = Math.floor(index / columns);
    const indent = (columns - Math.min(columns, length - row * columns)) / 2;
    return {
      x: room.x + (indent + (index % columns) + 0.06) * cellW,
      y: top + (row + 0.04) * cellH,
      w: 0.88 * cellW,
      h: 0.92 * cellH,
    };
  });
}

/** The caption goes below the portrait, or beside it on a card that is too low for that. */
function splitCard({ x, y, w, h }: Box): { portrait: Box; caption: Box } {
  const besideW = w - CAPTION.w - PADDING;
  const aboveH = h - CAPTION.h - 2 * PADDING;
  if (aboveH < Math.min(CAPTION.h * 1.5, (besideW * TALLEST) / WIDEST)) {
    return {
      portrait: { x, y: y + PADDING, w: besideW, h: h - 2 * PADDING },
      caption: { x: x + besideW, y: y + (h - CAPTION.h) / 2, ...CAPTION },
    };
  }
  const captionW = Math.min(w - 2 * PADDING, Math.max(CAPTION.w, 0.57 * w));
  return {
    portrait: { x, y: y + PADDING, w, h: aboveH },
    caption: { x: x + (w - captionW) / 2, y: y + PADDING + aboveH, w: captionW, h: CAPTION.h },
  };
}
