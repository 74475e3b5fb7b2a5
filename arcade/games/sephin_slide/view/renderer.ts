/*
 * Builds the layers and pens of the game once, then redraws them from the run each frame. All
 * views share one projection and all pens one sprite sheet. A layout stores the new area and
 * repaints the sheet if the field's height changed. A draw first rebuilds the backdrop and ground
 * when the level is another one, then opens the pens, lets each view draw, and closes them.
 */
import { Container } from 'pixi.js';
import type { ArcadeSize } from '../../../frame/contract';
import { Pen } from '../../../frame/draw/pen';
import type { SlideRecords } from '../records';
import type { SeaLevel } from '../rules/level';
import type { SlideRun } from '../rules/state';
import { Backdrop } from './backdrop';
import { Effects } from './effects';
import { GroundView } from './ground';
import { Hud } from './hud';
import { drawSpeedStreaks, drawVignette } from './overlay';
import { Projection } from './projection';
import { drawGemsAndHazards, drawPlunge } from './props';
import { SephinFigure } from './sephin';
import { paintSprites, type SlidePen, type SlideSheet } from './sprites';
import { drawWake } from './wake';

/** Owns the layers, and draws them from the state of the run. */
export class SlideRenderer {
  readonly effects: Effects;
  private readonly view: Projection;
  private readonly world = new Container();
  /**
   * Holds each pen that newPen makes. A pen created another way would miss begin and end in draw,
   * and would keep the old sheet after a repaint.
   */
  private readonly pens: SlidePen[] = [];
  private readonly surfacePen: SlidePen;
  private readonly propPen: SlidePen;
  private readonly overlayPen: SlidePen;
  private readonly backdrop: Backdrop;
  private readonly ground: GroundView;
  private readonly mirrorImage: SephinFigure;
  private readonly sephin: SephinFigure;
  private readonly hud: Hud;
  private sheet: SlideSheet;
  /**
   * The field height the current sheet was painted for, compared in layout to avoid needless
   * repainting.
   */
  private sheetUnit: number;
  private builtLevel: SeaLevel | null = null;

  constructor(stage: Container, run: SlideRun, records: SlideRecords) {
    const view = new Projection(run, run.field);
    this.view = view;
    this.sheetUnit = run.field.h;
    // The sheet must exist before the first newPen call, which hands it to the pen.
    this.sheet = paintSprites(this.sheetUnit);
    this.surfacePen = this.newPen();
    this.propPen = this.newPen();
    this.overlayPen = this.newPen();
    this.backdrop = new Backdrop(stage, view, this.newPen(), this.newPen());
    this.ground = new GroundView(view);
    this.mirrorImage = new SephinFigure(view, this.newPen());
    this.sephin = new SephinFigure(view, this.newPen());
    this.effects = new Effects(view);
    this.hud = new Hud(view, records);
    // Children are listed from back to front: the mirror image lies over the ground but under the
    // props, and the Sephin stands over the effects.
    this.world.addChild(
      this.ground.layer,
      this.surfacePen.view,
      this.mirrorImage.layer,
      this.propPen.view,
      this.effects.fxLayer,
      this.sephin.layer,
    );
    // The overlay, pop-ups and HUD are siblings of the world, so the shake applied to the world
    // leaves them still.
    stage.addChild(this.world, this.overlayPen.view, this.effects.popLayer, this.hud.layer);
  }

  /** Call it after the run has its new field. */
  layout(area: ArcadeSize): void {
    const { h } = this.view.run.field;
    this.view.area = area;
    this.effects.popups.keepInside(area);
    // Clearing this forces a rebuild at the next draw, even when only the width changed and the
    // return below skips the repaint.
    this.builtLevel = null;
    if (h === this.sheetUnit) return;
    this.sheetUnit = h;
    this.sheet = this.sheet.replaceWith(paintSprites(h), this.pens);
  }

  draw(): void {
    const { view, effects } = this;
    if (this.builtLevel !== view.run.lvl) {
      this.builtLevel = view.run.lvl;
      this.backdrop.rebuild();
      this.ground.rebuild();
    }
    effects.shake.apply(this.world, 0, 0);
    // Moving the layer to the world's origin and scaling it by S lets its contents be placed in
    // world units.
    effects.fxLayer.position.set(view.sxOf(0), view.syOf(0));
    effects.fxLayer.scale.set(view.run.S);

    for (const pen of this.pens) pen.begin();
    this.backdrop.draw();
    this.ground.draw(this.surfacePen);
    drawPlunge(this.surfacePen, view);
    drawWake(this.surfacePen, view);
    this.mirrorImage.drawMirrorImage();
    drawGemsAndHazards(this.propPen, view);
    this.sephin.drawMain();
    drawSpeedStreaks(this.overlayPen, view);
    this.hud.draw(this.overlayPen);
    drawVignette(this.overlayPen, view);
    for (const pen of this.pens) pen.end();
  }

  private newPen(): SlidePen {
    const pen: SlidePen = new Pen(this.sheet);
    this.pens.push(pen);
    return pen;
  }
}
