/*
 * Paints a running game as a stack of Pixi layers that share one sprite sheet. Between frames,
 * show takes in events and animate takes in elapsed time; both change the effects, dust and camera
 * kept here. After that, draw refills the backdrop, world and overlay from the current run and
 * hands the rest to the HUD. The method layout has to run before the first draw, because the
 * constructor passes the layout to the camera but leaves the containers at scale 1.
 */
import { Container } from 'pixi.js';
import { Pen } from '../../../frame/draw/pen';
import { Quads } from '../../../frame/draw/quads';
import type { Point } from '../../../frame/maths';
import type { HulkEvent } from '../rules/events';
import type { HulkRun } from '../rules/state';
import { Dust, drawBackdrop } from './backdrop';
import { Camera } from './camera';
import { drawDiver } from './diver';
import { Effects } from './effects';
import { drawEnemies } from './enemies';
import { Hud } from './hud';
import { drawItems } from './items';
import type { HulkLayout } from './layout';
import { drawCrosshair, drawOverlay } from './overlay';
import { drawBomb, drawShot } from './shots';
import { type HulkPen, paintSprites } from './sprites';
import { PIXELS_PER_TILE } from './sprites/sprite';
import { drawTiles } from './tiles';

/** Draws one run. The backdrop and the world are drawn in tiles and scaled; only the world shakes. */
export class HulkRenderer {
  readonly camera: Camera;
  /**
   * Field initializers run from top to bottom, so this has to stay above the pens and the overlay,
   * which take the sheet as an argument.
   */
  private readonly sprites = paintSprites();
  private readonly backdrop: HulkPen = new Pen(this.sprites, { unit: PIXELS_PER_TILE });
  private readonly world = new Container();
  private readonly pen: HulkPen = new Pen(this.sprites, { unit: PIXELS_PER_TILE });
  private readonly effects: Effects;
  private readonly overlay = new Quads(this.sprites);
  private readonly hud = new Hud();
  private dust: Dust;
  /**
   * Set by the first beam and not reset, so the touch flag given to the HUD in draw stays off for
   * the rest of this renderer's life.
   */
  private beamFired = false;

  constructor(
    stage: Container,
    private readonly run: HulkRun,
    layout: HulkLayout,
    private readonly touch: boolean,
  ) {
    this.camera = new Camera(layout);
    this.dust = new Dust(run.terrain.deck);
    this.world.addChild(this.pen.view);
    this.effects = new Effects(this.world);
    // Later children cover earlier ones: the HUD lies over the overlay, and both stay clear of the
    // shake applied to the world.
    stage.addChild(this.backdrop.view, this.world, this.overlay.view, this.hud);
  }

  layout(layout: HulkLayout): void {
    this.camera.layout = layout;
    this.camera.centerCamera(this.run, true);
    this.backdrop.view.scale.set(layout.ts);
    this.backdrop.view.y = layout.fieldTop;
    this.world.scale.set(layout.ts);
    this.hud.layout(layout);
  }

  show(event: HulkEvent): void {
    this.effects.apply(event);
    if (event.kind === 'beam') this.beamFired = true;
    if (event.kind === 'deckLoaded') {
      // Dust is built for one deck, so a new deck needs a new instance.
      this.dust = new Dust(this.run.terrain.deck);
      this.camera.centerCamera(this.run, true);
    }
  }

  animate(dt: number): void {
    // Motes stand still during a transition, while effects and camera carry on.
    if (this.run.transition <= 0) this.dust.stepMotes(dt);
    this.effects.update(dt);
    this.camera.centerCamera(this.run, false, dt);
  }

  /** `pointer` is in pixels; `aim` is the unit aim vector. */
  draw(pointer: Point, aim: Point): void {
    const { run, camera, backdrop, overlay } = this;
    backdrop.begin();
    drawBackdrop(backdrop, camera, run.terrain.deck, run.elapsed);
    backdrop.end();
    this.drawWorld(aim);
    overlay.begin();
    drawOverlay(overlay, run, camera.layout);
    drawCrosshair(overlay, run, pointer);
    overlay.end();
    this.hud.draw(run, camera.layout, this.touch && !this.beamFired && run.live);
  }

  private drawWorld(aim: Point): void {
    const { run, camera, pen } = this;
    const { ts } = camera.layout;
    // A container's position is not affected by its own scale, so the camera offset is converted
    // to pixels: at 40 pixels a tile, a left edge of 2.5 gives -100.
    this.effects.shake.apply(this.world, -camera.left * ts, -camera.top * ts);
    pen.begin();
    this.dust.draw(pen, camera);
    drawTiles(pen, camera, run.terrain, run.elapsed);
    drawItems(pen, camera, run);
    drawEnemies(pen, camera, run);
    for (const shot of run.shots) drawShot(pen, shot);
    for (const bomb of run.bombs) drawBomb(pen, bomb);
    drawDiver(pen, run, aim);
    this.effects.drawFlashes(pen);
    pen.end();
  }
}
