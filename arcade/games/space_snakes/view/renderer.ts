/*
 * Puts the game's picture together from stacked layers and redraws it from the simulation.
 * `layout` fits everything to a screen size and has to run before the first useful `draw`;
 * `showEvents` and `frame` feed the parts that move by themselves, and `draw` then shows the
 * current state. The renderer is itself the scene that it hands to the drawing functions, so
 * `geometry`, `palette`, `cx` and `cy` are state they all share.
 */
import { Container, Sprite, Texture } from 'pixi.js';
import type { ArcadeSize } from '../../../frame/contract';
import { BakedLayer } from '../../../frame/draw/bakedLayer';
import { Pen } from '../../../frame/draw/pen';
import { Starfield } from '../../../frame/effects/starfield';
import type { SnakesSim } from '../rules/sim';
import type { SnakeEvent } from '../rules/types';
import { bakeBackdrop } from './backdrop';
import { BoardBanner } from './banner';
import { drawBoard } from './board';
import { COLORS, type SnakePalette, sectorPalette } from './colors';
import { Effects } from './effects';
import { Hud } from './hud';
import { type BoardLayout, layOutBoard } from './layout';
import { drawHeldCrate, drawPieces } from './pieces';
import type { BoardScene } from './scene';
import { drawSerpent } from './serpent';
import { paintSprites, type SnakesPen } from './sprites';
import { Terrain } from './terrain';
import { announcement } from './texts';
import { Trail } from './trail';

/** Pixels per second, times the heat plus `idle`. */
const SCROLL = { speed: 34, idle: 0.4 } as const;

/** Everything that is on the screen. It reads the simulation and never changes it. */
export class SnakesRenderer implements BoardScene {
  /** A stand-in until the first `layout`, as are the sprites painted for it. */
  geometry: BoardLayout = layOutBoard({ w: 0, h: 0 }, false);
  palette: SnakePalette = sectorPalette(1);
  /**
   * Field initialisers run from top to bottom: this one needs `geometry` above it, and the three
   * pens below need the sheet.
   */
  private sprites = paintSprites(this.geometry.cell);
  private readonly backdrop = new BakedLayer();
  private readonly wash = new Sprite(Texture.WHITE);
  private readonly stars = new Starfield({ count: 110, layers: 3, parallax: [0.06, 0.22] });
  /**
   * The line pen and the piece pen are separate because the terrain's view lies between theirs.
   */
  private readonly linePen: SnakesPen = new Pen(this.sprites);
  private readonly piecePen: SnakesPen = new Pen(this.sprites);
  private readonly hudPen: SnakesPen = new Pen(this.sprites);
  private readonly terrain = new Terrain(this);
  private readonly trail = new Trail();
  private readonly banner = new BoardBanner();
  private readonly effects: Effects;
  private readonly hud: Hud;
  private scroll = 0;

  constructor(
    stage: Container,
    private readonly touch: boolean,
  ) {
    const world = new Container();
    world.addChild(this.wash, this.stars.view, this.linePen.view, this.terrain.view, this.piecePen.view);
    // Created between the two `addChild` calls, so that whatever its constructor adds to `world`
    // lies above the pieces and below the banner.
    this.effects = new Effects(world, this);
    world.addChild(this.banner.view);
    this.hud = new Hud(this, this.hudPen, touch);
    stage.addChild(this.backdrop, world, this.hud.view);
  }

  /**
   * Half a cell leads from the column's left edge to its centre: with `ox` 10 and a cell of 20,
   * column 3 is at 10 + 3.5 * 20 = 80. Fractions work too, which the drifting wreck relies on.
   */
  cx(x: number): number {
    return this.geometry.ox + (x + 0.5) * this.geometry.cell;
  }

  cy(y: number): number {
    return this.geometry.oy + (y + 0.5) * this.geometry.cell;
  }

  layout(size: ArcadeSize): void {
    // Comes first, since all steps below take their sizes from it. Each call yields a new object,
    // and by that the terrain notices a resize.
    this.geometry = layOutBoard(size, this.touch);
    const { cell, ox, oy, width, height } = this.geometry;
    // All three pens are listed because each of them was built on the old sheet.
    this.sprites = this.sprites.replaceWith(paintSprites(cell), [this.linePen, this.piecePen, this.hudPen]);
    this.wash.position.set(ox, oy);
    this.wash.setSize(width, height);
    this.stars.view.position.set(ox, oy);
    this.effects.popups.keepInside(size);
    bakeBackdrop(this.backdrop, this);
  }

  showEvents(events: readonly SnakeEvent[], sim: SnakesSim): void {
    for (const event of events) this.effects.play(event, sim.snake);
  }

  /** Advances what moves by itself. `draw` shows it, and also runs alone after a resize in a pause. */
  frame(dt: number, sim: SnakesSim): void {
    this.trail.update(dt, sim.head);
    this.effects.update(dt);
    // The scroll stands still while braking and during the ending. At no heat it gains 34 * 0.4 =
    // 13.6 pixels per second, at a heat of 1 it gains 47.6.
    if (sim.braking === 0 && !sim.ending) this.scroll += SCROLL.speed * dt * (SCROLL.idle + sim.heat);
  }

  draw(sim: SnakesSim): void {
    const { linePen, piecePen, geometry } = this;
    // Has to precede the drawing, because the wash, the terrain and the pieces read `palette`.
    this.setPalette(sectorPalette(sim.sector));
    this.wash.tint = sim.dead ? COLORS.wreckWash : this.palette.board;
    this.stars.view.alpha = sim.dead ? 0.3 : 1;
    this.stars.draw(geometry.width, geometry.height, this.scroll);

    linePen.begin();
    drawBoard(linePen, this, sim, this.scroll);
    linePen.end();
    this.terrain.draw(sim);

    piecePen.begin();
    drawPieces(piecePen, this, sim);
    if (!sim.dead) this.trail.draw(piecePen, this, sim.heat);
    drawSerpent(piecePen, this, sim);
    drawHeldCrate(piecePen, this, sim);
    piecePen.end();

    this.banner.draw(announcement(sim), geometry);
    this.hud.draw(sim);
  }

  destroy(): void {
    this.effects.destroy();
  }

  private setPalette(palette: SnakePalette): void {
    // Compared by identity, so an equal but newly made palette would bake the backdrop again.
    if (palette === this.palette) return;
    this.palette = palette;
    bakeBackdrop(this.backdrop, this);
  }
}
