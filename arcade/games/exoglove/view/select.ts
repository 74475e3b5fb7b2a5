/*
 * Shows the choice of crawler and returns the chosen id to the caller, from a tap, a digit or a
 * confirming key. Input changes the selection, the hover or the daily flag and marks the screen
 * stale; the next draw then rebuilds boxes and text positions once, however many changes came
 * before it. Figures and the pulsing highlight follow the clock and are updated on each draw. The
 * places come from selectLayout, so layout must be called with the screen's size before they are
 * of use.
 */
import { Container, Graphics } from 'pixi.js';
import { BakedLayer } from '../../../frame/draw/bakedLayer';
import { Brush } from '../../../frame/draw/brush';
import type { Box } from '../../../frame/field';
import { at } from '../../../frame/lists';
import { type Point, wrap } from '../../../frame/maths';
import { ARCADE_PALETTE as P } from '../../../frame/palette';
import { Label } from '../../../frame/text/label';
import { EXO_COLORS as C } from '../tables/colors';
import { CRAWLER_CLASSES, CRAWLER_ORDER, type CrawlerClass, type CrawlerId } from '../tables/crawlers';
import { drawCrawler } from './crawler';
import { type CardLayout, selectLayout } from './selectLayout';
import { CRAWLER_SIZE } from './sprites/crawlers';
import { Sprites, TilePen } from './tilePen';

const CARD = { fill: 0x0f1522, selected: 0x141d2e, corner: 8 } as const;
const DAILY_ON = { fill: 0x1b2a1c, text: 0x9fe8a0 } as const;
const STAT = { size: 11, pitch: 14, width: 60 } as const;
const GRID_PITCH = 26;
/** The daily box takes taps this far above and below itself, which makes it as high as a thumb is wide. */
const DAILY_TAP_MARGIN = 11;
/** The largest figure on a card, in pixels. */
const FIGURE_SIZE = 25;

/**
 * A rating of 3 gives three full and two light blocks. It must be whole and from 0 to 5, as repeat
 * throws on a negative count.
 */
export function statBar(rating: number): string {
  return '█'.repeat(rating) + '░'.repeat(5 - rating);
}

/**
 * Edges count as inside. The margin widens the box just upwards and downwards: the daily box, 22
 * pixels high, takes taps over 44.
 */
function covers({ x, y, w, h }: Box, px: number, py: number, marginY = 0): boolean {
  return px >= x && px <= x + w && py >= y - marginY && py <= y + h + marginY;
}

function centred(size: number, color: number, text = ''): Label {
  return new Label({ size, color, anchorX: 0.5 }).set(text);
}

/** The texts of one crawler's card. */
class CardTexts extends Container {
  readonly blurb = centred(10, 0x8f8fae);
  readonly best = centred(10, P.textDim);
  private readonly race: Label;
  private readonly glove: Label;
  private readonly stat = new Container();

  constructor(readonly cls: CrawlerClass) {
    super();
    const { spd, pow, hul } = cls.bars;
    this.race = centred(16, P.textBright, cls.race);
    this.glove = centred(12, P.gold, cls.glove);
    const rows = [
      ['SPD ', spd],
      ['POW ', pow],
      ['HUL ', hul],
    ] as const;
    rows.forEach(([name, rating], i) => {
      const label = new Label({ size: STAT.size, anchorY: 0.5 }).set(name);
      const bar = new Label({ size: STAT.size, anchorY: 0.5, color: cls.gloveColor }).set(statBar(rating));
      // The middles of the three lines are at 7, 21 and 35.
      label.y = (i + 0.5) * STAT.pitch;
      bar.position.set(label.textW, label.y);
      // At their full height the blocks of the three lines would run together.
      bar.scale.y = 0.55;
      this.stat.addChild(label, bar);
    });
    this.addChild(this.race, this.glove, this.stat, this.blurb, this.best);
  }

  place(card: CardLayout, stacked: boolean, blurbWidth: number): void {
    // The labels are anchored at their middle, but in rows the layout gives the left edge, so half
    // the text width is added: a text 80 wide at x 100 goes to 140. The text must therefore be set
    // before this runs.
    const put = (label: Label, { x, y }: Point) => label.position.set(stacked ? x + label.textW / 2 : x, y);
    put(this.race, card.name);
    put(this.glove, card.glove);
    // The block's origin is its left edge, so in a column it moves left by half its width, 30
    // pixels.
    this.stat.position.set(card.stat.x - (stacked ? 0 : STAT.width / 2), card.stat.y);
    put(this.best, card.best);
    this.blurb.set(this.cls.blurb, blurbWidth).position.copyFrom(card.blurb);
  }
}

export interface SelectOptions {
  readonly touch: boolean;
  /** The selection or the daily descent has changed. */
  onChange(): void;
}

/** The first screen of a run: three crawlers to choose from, the records and the daily descent. */
export class CrawlerSelect {
  readonly view = new Container();
  daily = false;
  private readonly backdrop = new BakedLayer();
  private readonly boxes = new Graphics();
  private readonly highlight = new Graphics();
  /**
   * 25 / 0.32 is about 78 pixels a tile, at which a crawler's radius comes to 25 pixels. The
   * layouts ask for no more than that.
   */
  private readonly figures = new TilePen(new Sprites(FIGURE_SIZE / CRAWLER_SIZE));
  private readonly title = new Label({ size: 30, color: P.textBright, anchorX: 0.5, bold: true }).set(
    'EXOGLOVE',
  );
  private readonly foot = centred(12, P.textDim);
  private readonly deep = centred(12, P.gold);
  private readonly dailyT = new Label({ size: 11, anchorX: 0.5, anchorY: 0.5 });
  private readonly cards = CRAWLER_ORDER.map((id) => new CardTexts(CRAWLER_CLASSES[id]));
  /**
   * Gives draw and the pointer methods something to read before the first call of layout.
   */
  private places = selectLayout(0, 0);
  private dailyName = '';
  private sel = 0;
  private hover = -1;
  private stale = true;

  constructor(private readonly options: SelectOptions) {
    const { backdrop, boxes, highlight, figures, title, foot, deep, dailyT } = this;
    this.view.addChild(
      backdrop,
      boxes,
      highlight,
      figures.quads.view,
      title,
      foot,
      deep,
      dailyT,
      ...this.cards,
    );
    this.setDeepest(0);
    this.setClassBests(new Map());
  }

  setDeepest(floor: number): void {
    this.deep.set(floor > 0 ? `DEEPEST SUBLEVEL: ${floor}` : 'NO DESCENT ON RECORD');
  }

  setClassBests(bests: ReadonlyMap<CrawlerId, number>): void {
    for (const { cls, best } of this.cards) {
      const floor = bests.get(cls.id) ?? 0;
      best.set(floor > 0 ? `BEST SL ${floor}` : 'UNTRIED').tint = floor > 0 ? P.gold : P.textDim;
    }
    // The new text may have another width, on which its place in a row depends.
    this.stale = true;
  }

  setDailyLabel(text: string): void {
    this.dailyName = text;
    this.stale = true;
  }

  layout(w: number, h: number): void {
    this.places = selectLayout(w, h);
    const { stacked, titleY, seamY, footY, deep, daily } = this.places;
    const byTap = stacked || this.options.touch;
    this.title.position.set(w / 2, titleY);
    this.foot.set(byTap ? 'TAP A CRAWLER TO JACK IN' : '◄ ► select · ENTER or CLICK to jack in · T daily');
    this.foot.position.set(w / 2, footY);
    this.deep.position.copyFrom(deep);
    // Moved right by 8 to make room for the tick box at the left end.
    this.dailyT.position.set(daily.x + daily.w / 2 + 8, daily.y + daily.h / 2);
    this.backdrop.bake({ w, h }, (on) => {
      const b = new Brush(on);
      b.box(0, 0, w, h).fill(C.floor);
      for (let x = 0; x < w; x += GRID_PITCH) b.box(x, 0, 1, h).fill(C.grid, 0.5);
      for (let y = 0; y < h; y += GRID_PITCH) b.box(0, y, w, 1).fill(C.grid, 0.5);
      b.box(0, seamY, w, 2).fill(C.seam, 0.25);
    });
    this.stale = true;
  }

  pointerMove(x: number, y: number): void {
    const hover = this.cardAt(x, y);
    // Moving about within one card changes nothing, so no rebuild is asked for.
    if (hover !== this.hover) this.stale = true;
    this.hover = hover;
  }

  /** One tap on a card chooses its crawler. */
  pointerDown(x: number, y: number): CrawlerId | undefined {
    if (covers(this.places.daily, x, y, DAILY_TAP_MARGIN)) this.toggleDaily();
    // Off the cards the index is -1 and the result undefined. The daily box with its margin starts
    // at least 17 pixels below the cards, so one tap cannot do both.
    return CRAWLER_ORDER[this.cardAt(x, y)];
  }

  toggleDaily(): void {
    this.daily = !this.daily;
    this.changed();
  }

  step(pressed: ReadonlySet<string>): CrawlerId | undefined {
    // Moves come first, so that enter in the same step takes the new selection. A digit wins over
    // enter and picks by position, without moving the selection.
    if (pressed.has('arrowleft') || pressed.has('a')) this.moveSelection(-1);
    if (pressed.has('arrowright') || pressed.has('d')) this.moveSelection(1);
    if (pressed.has('t')) this.toggleDaily();
    const byDigit = CRAWLER_ORDER.find((_, i) => pressed.has(String(i + 1)));
    return byDigit ?? (pressed.has('enter') || pressed.has('space') ? CRAWLER_ORDER[this.sel] : undefined);
  }

  /** `now` is the drawing clock in milliseconds. */
  draw(now: number): void {
    if (this.stale) this.rebuild();
    // Swings between 0.68 and 1, around 0.84, so the border never fades out.
    this.highlight.alpha = 0.6 + 0.4 * (0.6 + 0.4 * Math.sin(now / 300));
    this.figures.quads.begin();
    this.cards.forEach(({ cls }, i) => {
      // The selected figure sways its aim between -1 and 0 and varies its heat; the others rest at
      // -0.5 with no heat. The clock is offset by 1.7 a card, so that they do not move in step.
      const lively = i === this.sel ? 1 : 0;
      drawCrawler(this.figures, cls, {
        ...at(this.places.cards, i).figure,
        size: this.places.figureSize,
        aim: -0.5 + lively * 0.5 * Math.sin(now / 900),
        clock: now / 1000 + 1.7 * i,
        moving: lively * 0.25,
        punch: 0,
        heat: lively * (0.4 + 0.35 * Math.sin(now / 420)),
      });
    });
    this.figures.quads.end();
  }

  private cardAt(x: number, y: number): number {
    return this.places.cards.findIndex((card) => covers(card, x, y));
  }

  private moveSelection(by: number): void {
    this.sel = wrap(this.sel + by, CRAWLER_ORDER.length);
    this.changed();
  }

  private changed(): void {
    this.stale = true;
    this.options.onChange();
  }

  private rebuild(): void {
    const { cards, stacked, blurbWidth } = this.places;
    this.stale = false;
    this.boxes.clear();
    cards.forEach((card, i) => {
      const { x, y, w, h } = card;
      const selected = i === this.sel;
      const texts = at(this.cards, i);
      texts.place(card, stacked, blurbWidth);
      // In rows the blurbs share one place and would be printed over each other.
      texts.blurb.visible = selected || !stacked;
      this.boxes.roundRect(x, y, w, h, CARD.corner).fill(selected ? CARD.selected : CARD.fill);
      // The selected card's border has its own Graphics, so that draw can fade it without
      // redrawing the boxes. The other borders go on the path just filled, so nothing may be drawn
      // into boxes between the two calls.
      if (selected)
        this.highlight.clear().roundRect(x, y, w, h, CARD.corner).stroke({ width: 2.5, color: C.seam });
      else this.boxes.stroke({ width: 1.5, color: i === this.hover ? P.border2 : P.border });
    });
    // Draws into the same boxes, so it must follow their clear.
    this.rebuildDailyBox();
  }

  private rebuildDailyBox(): void {
    const { boxes, daily: on } = this;
    const { x, y, w, h } = this.places.daily;
    boxes
      .roundRect(x, y, w, h, 5)
      .fill(on ? DAILY_ON.fill : CARD.fill)
      .stroke({ width: 1, color: on ? C.heal : P.border });
    boxes.rect(x + 8, y + 6, 10, 10).stroke({ width: 1, color: on ? C.heal : P.border2 });
    if (on) boxes.rect(x + 10, y + 8, 6, 6).fill(C.heal);
    this.dailyT.set(on ? `DAILY DESCENT · ${this.dailyName}` : 'DAILY DESCENT  (T)');
    this.dailyT.tint = on ? DAILY_ON.text : P.textDim;
  }
}
