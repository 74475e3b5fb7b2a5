/*
 * Puts a run on the stage in layers and redraws it every frame. `animate` advances the clock and
 * the effects, `consume` feeds them the events of the simulation, and `frame` draws the current
 * state. The sky and the ground are baked images that are repainted only when the map or the
 * layout has changed, while towers, foes and figures are drawn afresh through two pens that share
 * one sheet of sprites. `layout` has to run on every change of size, since all positions come from
 * `metrics`.
 */
import { Container, Graphics } from 'pixi.js';
import type { ArcadeSize } from '../../../frame/contract';
import { BakedLayer } from '../../../frame/draw/bakedLayer';
import { Pen } from '../../../frame/draw/pen';
import { paintScanlines } from '../../../frame/effects/scanlines';
import { ImmediateUi } from '../../../frame/immediateUi';
import { ARCADE_PALETTE } from '../../../frame/palette';
import type { GodBoard } from '../rules/board';
import type { GodEvent } from '../rules/types';
import type { GodMap, Tile } from '../tables/maps';
import type { FoeCount } from '../tables/waves';
import { GOD_DEFENSE_SKIES } from './colors';
import { Effects } from './effects';
import { drawFoes } from './foes';
import { bakeGround } from './ground';
import { Hud } from './hud';
import { type Layout, measureLayout } from './layout';
import { Sky } from './sky';
import { type GodPen, type GodSprites, paintSprites } from './sprites';
import { drawAuras, drawSelection, drawTowers } from './towers';
import { GOD_DEFENSE_VISUALS as V } from './tuning';
import { drawFlow, drawHiddenPlot, drawMaws, drawObelisk } from './world';

const STRIP_PITCH = 30;

/** What the player has chosen that is no part of the rules. */
export interface GodDefenseView {
  readonly selected: Tile | null;
  readonly speed: number;
  /** The early-call bounty that is being announced, or 0. */
  readonly paidBounty: number;
}

/** Draws a run. It reads the simulation and never changes it. */
export class GodDefenseRenderer {
  readonly ui = new ImmediateUi();
  metrics: Layout;
  private sprites: GodSprites;
  /** All that the screen shake moves. */
  private readonly world = new Container();
  private readonly ground = new BakedLayer();
  private readonly worldPen: GodPen;
  private readonly screenPen: GodPen;
  private readonly scanlines = new Graphics();
  private readonly hud = new Hud();
  private readonly sky: Sky;
  private readonly effects: Effects;
  /**
   * The map that the baked layers show. Null forces a repaint at the next frame.
   */
  private paintedMap: GodMap | null = null;
  /**
   * Seconds or whatever unit `dt` has, summed by `animate` alone; the sky and the world take their
   * motion from it.
   */
  private t = 0;

  constructor(
    stage: Container,
    size: ArcadeSize,
    private readonly mobile: boolean,
  ) {
    this.metrics = measureLayout(size, mobile);
    this.sprites = paintSprites(this.metrics.tile);
    this.worldPen = new Pen(this.sprites);
    this.screenPen = new Pen(this.sprites);
    this.sky = new Sky(mobile);
    this.effects = new Effects(this.metrics);
    this.world.addChild(this.ground, this.worldPen.view, this.effects.view);
    // Later children cover earlier ones. The sky and the screen pen are siblings of `world`, so a
    // shake leaves them in place, and the banner ends up above even the controls.
    stage.addChild(this.sky.view, this.world, this.scanlines, this.screenPen.view);
    stage.addChild(this.hud.view, this.ui.view, this.hud.banner);
  }

  layout(size: ArcadeSize): void {
    // A collapsed window keeps the last usable layout.
    if (size.w < 1 || size.h < 1) return;
    const paintedTile = this.metrics.tile;
    this.metrics = measureLayout(size, this.mobile);
    // Painting the sheet anew is only needed for another tile size; a board that merely moves
    // keeps its sprites.
    if (this.metrics.tile !== paintedTile) this.repaintSprites();
    this.effects.fit(this.metrics);
    if (!this.mobile) paintScanlines(this.scanlines, size, V.scanlineAlpha, V.scanlineGapPx);
    // The baked layers depend on the whole layout and not just on the tile, so they are always
    // redone. Leaving that to `frame` means that several changes of size between two frames cost
    // one bake.
    this.paintedMap = null;
  }

  private repaintSprites(): void {
    // Both pens draw from this sheet, so both have to be handed over to the new one.
    this.sprites = this.sprites.replaceWith(paintSprites(this.metrics.tile), [this.worldPen, this.screenPen]);
  }

  consume(events: readonly GodEvent[], sim: GodBoard): void {
    this.effects.consume(events, sim.obelisk, this.t);
    for (const event of events) this.hud.consume(event);
  }

  /** By real time, whatever the game speed. */
  animate(dt: number, sim: GodBoard): void {
    this.t += dt;
    this.effects.update(dt);
    this.hud.update(dt, sim.shards);
  }

  /** `chrome` describes the controls of this frame to `ui`. */
  frame(sim: GodBoard, view: GodDefenseView, chrome: () => void): void {
    // Compared by identity: a map object that was altered in place would not be noticed.
    if (sim.map !== this.paintedMap) this.paint(sim.map);
    this.sky.draw(this.metrics, this.t);
    this.drawWorld(sim, view.selected);
    // The pen and the `ui` are both open while `chrome` runs, because `drawWaveStrip` draws with
    // both of them.
    this.screenPen.begin();
    this.ui.begin();
    this.hud.draw(this.screenPen, this.metrics, sim, view.paidBounty);
    chrome();
    this.ui.end();
    this.screenPen.end();
  }

  private paint(map: GodMap): void {
    this.paintedMap = map;
    // The sky is cut out under the board and the ground fills that hole, so the two are redone
    // together.
    this.sky.paint(this.metrics, this.metrics.board, GOD_DEFENSE_SKIES[map.sky]);
    bakeGround(this.ground, this.metrics, map, this.sky);
  }

  private drawWorld(sim: GodBoard, selected: Tile | null): void {
    const { worldPen: pen, effects } = this;
    const frame = { pen, layout: this.metrics, sim, t: this.t };
    // Moves the container, so the drawing calls below can use plain layout positions.
    effects.shake.apply(this.world, 0, 0);
    pen.begin();
    // From here on the order is from back to front: foes pass over towers, and bolts go over both.
    drawFlow(frame);
    drawMaws(frame, effects.mawFlare);
    drawAuras(frame);
    drawObelisk(frame);
    drawHiddenPlot(frame);
    if (selected) drawSelection(frame, selected);
    drawTowers(frame);
    drawFoes(frame);
    effects.drawBolts(pen);
    pen.end();
  }

  /** The foes of the next wave in a row around a point, each above its count. For use inside `chrome`. */
  drawWaveStrip(x: number, y: number, counts: readonly FoeCount[]): void {
    for (const [i, { type, count }] of counts.entries()) {
      // Centres the row on `x`: three counts around 200 stand at 170, 200 and 230, two at 185 and
      // 215. An empty list draws nothing.
      const itemX = x + (i - (counts.length - 1) / 2) * STRIP_PITCH;
      this.screenPen.sprite(`icon ${type}`, itemX, y, { rotation: -Math.PI / 2 });
      this.ui.text(itemX, y + 12, `${count}`, { size: 10, fill: ARCADE_PALETTE.text, anchorX: 0.5 });
    }
  }

  destroy(): void {
    this.effects.destroy();
  }
}
