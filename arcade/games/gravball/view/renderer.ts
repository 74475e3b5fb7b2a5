import { Container } from 'pixi.js';
import { BakedLayer } from '../../../frame/draw/bakedLayer';
import { Pen } from '../../../frame/draw/pen';
import { Starfield, type StarWarp } from '../../../frame/effects/starfield';
import type { Court } from '../rules/court';
import { bakeBackdrop } from './backdrop';
import { COLORS } from './colors';
import { Effects } from './effects';
import { drawGrid, drawWells, leanAt } from './gravity';
import { drawGuides } from './guides';
import { Hud } from './hud';
import type { GravballLayout } from './layout';
import { drawPaddles, drawRails, drawShard } from './pieces';
import { type CourtPen, paintSprites } from './sprites';

/** Draws a run. It changes nothing in it. */
export class GravballRenderer {
  readonly effects: Effects;
  private readonly backdrop = new BakedLayer();
  private readonly stars = new Starfield({
    count: 70,
    color: COLORS.stars,
    parallax: [0, 0],
    radius: [0.5, 1.6],
    alpha: [0.08, 0.38],
  });
  /** What the shake moves. */
  private readonly arena = new Container();
  private readonly popupLayer = new Container();
  private readonly hud = new Hud();
  private readonly pen: CourtPen;
  private sprites: ReturnType<typeof paintSprites>;
  /** The level for which the backdrop is baked. */
  private bgLevel = -1;

  constructor(
    stage: Container,
    private readonly court: Court,
    private placed: GravballLayout,
  ) {
    this.sprites = paintSprites(court);
    this.pen = new Pen(this.sprites);
    this.arena.addChild(this.pen.view);
    this.effects = new Effects(court, this.arena, this.popupLayer);
    stage.addChild(this.backdrop, this.stars.view, this.arena, this.popupLayer, this.hud.view);
  }

  /** Where the court is on the screen. */
  get courtBox(): GravballLayout['court'] {
    return this.placed.court;
  }

  /** The court must have its new size already. */
  layout(layout: GravballLayout): void {
    this.placed = layout;
    this.sprites = this.sprites.replaceWith(paintSprites(this.court), [this.pen]);
    this.popupLayer.position.set(layout.court.x, layout.court.y);
    this.effects.popups.keepInside(layout.screen);
    this.effects.clear();
    this.hud.layout(layout);
    this.bgLevel = -1;
  }

  draw(): void {
    const { court, placed, pen, effects } = this;
    if (this.bgLevel !== court.level) {
      this.bgLevel = court.level;
      bakeBackdrop(this.backdrop, placed, court);
    }
    this.stars.draw(placed.screen.w, placed.screen.h, 0, this.leanStar);

    pen.begin();
    drawGrid(pen, court);
    drawWells(pen, court);
    drawGuides(pen, court);
    drawRails(pen, court);
    drawPaddles(pen, court, effects.flash);
    effects.draw(pen);
    drawShard(pen, court);
    pen.end();

    this.hud.draw(court);
    effects.shake.apply(this.arena, placed.court.x, placed.court.y);
  }

  /** The stars lean toward the wells even when those have let go of the shard. */
  private readonly leanStar: StarWarp = (x, y, depth) => {
    const box = this.placed.court;
    const lean = leanAt(this.court, x - box.x, y - box.y, 1, 0.11 * (0.35 + 0.9 * depth));
    return { dx: lean.x, dy: lean.y };
  };
}
