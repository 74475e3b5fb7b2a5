/*
 * Lays out the texts over the field on every `draw`: status, name of the sea, records, banner and
 * hint. Each line is positioned and filled before the next, because later ones are placed by the
 * `bottom` of earlier ones. The shapes that keep the texts readable go to the pen, which draws
 * beneath them. The area's width decides how many rows there are and how large the texts get.
 */
import { Container } from 'pixi.js';
import { ARCADE_PALETTE, BLACK } from '../../../frame/palette';
import { Banner } from '../../../frame/text/banner';
import { HudLine } from '../../../frame/text/hudLine';
import type { SlideRecords } from '../records';
import { HINT, hudItems, recordItems, SEPARATOR, seaItems } from '../texts';
import type { Projection } from './projection';
import type { SlidePen } from './sprites';

const MARGIN = 10;
const TOP = 6;
/** The least widths at which the texts have their full size, the records join the first row, and the name does. */
const WIDTH = { fullSize: 400, recordsBeside: 620, nameBeside: 1120 } as const;
/**
 * The hint is cut at `SEPARATOR`, so its parts in `HINT` must be joined by exactly that string.
 */
const HINT_ITEMS = HINT.split(SEPARATOR);

export class Hud {
  readonly layer = new Container();
  private readonly hud = new HudLine();
  private readonly records = new HudLine({
    size: 12,
    color: ARCADE_PALETTE.textDim,
    separator: SEPARATOR,
    align: 1,
  });
  private readonly centerName = new HudLine({ color: ARCADE_PALETTE.gold, separator: SEPARATOR, align: 0.5 });
  private readonly hint = new HudLine({ color: ARCADE_PALETTE.gold, separator: SEPARATOR, align: 0.5 });
  private readonly banner = new Banner({
    size: 26,
    bold: true,
    color: ARCADE_PALETTE.textBright,
    style: { stroke: { color: BLACK, width: 4, join: 'round' } },
  });

  constructor(
    private readonly view: Projection,
    private readonly bests: SlideRecords,
  ) {
    this.layer.addChild(this.hud, this.records, this.centerName, this.banner, this.hint);
  }

  private get room(): number {
    return this.view.area.w - 2 * MARGIN;
  }

  /** `pen` draws under the texts, and darkens what would make them hard to read. */
  draw(pen: SlidePen): void {
    const { run, area } = this.view;
    const shrink = area.w < WIDTH.fullSize ? 2 : 0;
    const color = run.lives <= 1 ? ARCADE_PALETTE.red : ARCADE_PALETTE.text;
    const items = hudItems(run).map((text) => ({ text, color }));
    this.hud.position.set(MARGIN, TOP);
    this.hud.set(items, this.room, 14 - shrink);
    // Below 1120 pixels the name goes under the status line, whose `bottom` is right only once its
    // items are set.
    this.centerName.position.set(MARGIN, area.w < WIDTH.nameBeside ? this.hud.bottom + 2 : TOP + 2);
    this.centerName.set(seaItems(run), this.room, 15 - shrink);
    this.drawRecords();
    // The solid shade ends at the lowest text and the veil fades out over the next 20 pixels. With
    // the lowest text ending at 40, `shade` is 50, the box reaches 40 and the veil spans 40 to 60.
    const shade = Math.max(this.centerName.bottom, this.records.bottom) + MARGIN;
    pen.rect(0, 0, area.w, shade - MARGIN, run.lvl.sea.skyLo, 0.7);
    pen.stamp('veil', area.w / 2, shade, 2 * area.w, 2 * MARGIN, run.lvl.sea.skyLo, 0.7, Math.PI);

    this.banner.show(run.banner, this.room).position.set(area.w / 2, this.view.bannerY);
    this.hint.visible = run.lap === 1 && run.stageIdx === 0 && !run.moved;
    if (this.hint.visible) this.drawHint(pen);
  }

  private drawRecords(): void {
    const beside = this.view.area.w >= WIDTH.recordsBeside;
    // On a narrow area the records go below the name, so the name has to be set before this.
    this.records.position.set(MARGIN, beside ? TOP : this.centerName.bottom);
    this.records.set(recordItems(this.bests), this.room);
  }

  private drawHint(pen: SlidePen): void {
    const { run, fieldTop } = this.view;
    const top = fieldTop + 0.7 * run.field.h;
    this.hint.position.set(MARGIN, top);
    this.hint.set(HINT_ITEMS, this.room);
    // The bounds are local to the hint, hence the `MARGIN` added to `x` below.
    const { x, width } = this.hint.getLocalBounds();
    const [w, h] = [width + 2 * TOP, this.hint.bottom - top + 2 * TOP];
    // One pixel larger on each side and drawn first, this box remains visible as a border around
    // the dark one.
    pen.rect(MARGIN + x - TOP - 1, top - TOP - 1, w + 2, h + 2, ARCADE_PALETTE.goldDim);
    pen.rect(MARGIN + x - TOP, top - TOP, w, h, run.lvl.sea.skyLo);
  }
}
