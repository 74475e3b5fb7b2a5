import type { Container } from 'pixi.js';
import type { ArcadeSize } from '../../../frame/contract';
import { BakedLayer } from '../../../frame/draw/bakedLayer';
import { Brush } from '../../../frame/draw/brush';
import { Pen } from '../../../frame/draw/pen';
import type { GobbleState } from '../rules/state';
import type { GobbleEvent } from '../rules/types';
import { paintBog } from './bog';
import { themeFor } from './colors';
import { Effects } from './effects';
import { drawFigures } from './figures';
import { Hud } from './hud';
import { fitMaze, type MazeLayout } from './layout';
import { drawDoor, drawPellets, drawPie } from './pellets';
import type { MazeScene } from './scene';
import { type MazePen, paintSprites } from './sprites';
import { paintWalls } from './walls';

/** Seconds for which the walls of a cleared maze are golden, and then plain again. */
const FLASH_TIME = 0.22;

/** Everything that is on the screen. It reads the state and never changes it. */
export class GobbleRenderer implements MazeScene {
  /** A stand-in until the first `layout`, as are the sprites painted for it. */
  geometry: MazeLayout;
  readonly pen: MazePen;
  clock = 0;
  private sprites: ReturnType<typeof paintSprites>;
  /** The bog and the plain walls. */
  private readonly gWalls = new BakedLayer();
  private readonly gWallsFlash = new BakedLayer();
  private readonly effects = new Effects(this);
  private readonly hud: Hud;
  private paintedLevel = 0;

  constructor(
    stage: Container,
    readonly state: GobbleState,
    touch: boolean,
  ) {
    this.hud = new Hud(this, touch);
    this.geometry = fitMaze({ w: 0, h: 0 }, state.board);
    this.sprites = paintSprites(this.geometry.cell);
    this.pen = new Pen(this.sprites);
    stage.addChild(this.gWalls, this.gWallsFlash, this.pen.view, this.hud.view, this.effects.popupLayer);
  }

  layout(size: ArcadeSize): void {
    const previousCell = this.geometry.cell;
    this.geometry = fitMaze(size, this.state.board);
    if (this.geometry.cell !== previousCell) {
      this.sprites = this.sprites.replaceWith(paintSprites(this.geometry.cell), [this.pen]);
    }
    this.effects.popups.keepInside(size);
    this.rebuildWalls();
  }

  show(event: GobbleEvent): void {
    this.effects.show(event);
  }

  animate(dt: number): void {
    this.clock += dt;
    this.effects.update(dt);
  }

  draw(): void {
    const { state, pen } = this;
    if (state.level !== this.paintedLevel) this.layout(this.geometry.screen);
    this.gWallsFlash.visible = state.phase === 'clear' && Math.floor(state.phaseT / FLASH_TIME) % 2 === 0;
    pen.begin();
    drawDoor(this);
    this.effects.fx.draw(pen, this.geometry);
    drawPellets(this);
    drawPie(this);
    drawFigures(this);
    this.hud.draw();
    pen.end();
  }

  destroy(): void {
    this.effects.popups.destroy();
  }

  private rebuildWalls(): void {
    const { board, level } = this.state;
    const { screen, cell, ox, oy, width, height } = this.geometry;
    const theme = themeFor(level);
    this.paintedLevel = level;
    this.gWalls.bake(screen, (context) => {
      const brush = new Brush(context);
      paintBog(brush, this.geometry, theme);
      context.translate(ox, oy);
      paintWalls(brush, { board, theme, cell, flashing: false });
    });
    this.gWallsFlash.position.set(ox, oy);
    this.gWallsFlash.bake({ w: width, h: height }, (context) =>
      paintWalls(new Brush(context), { board, theme, cell, flashing: true }),
    );
  }
}
