/*
 * Draws a run as a stack of layers. `draw` repaints the baked level only when it changes, then
 * batches floor, foes and player into one pen, and fog and daemon into a second. Two pens are
 * needed because the particles and the fog layers lie between them. Game positions are in tiles,
 * and `use` sets the scale that turns them into pixels. `animate` moves the particles apart from
 * drawing, so both have to be called.
 */
import { Container } from 'pixi.js';
import { BakedLayer } from '../../../frame/draw/bakedLayer';
import { ParticleEmitter } from '../../../frame/effects/particles';
import { clamp, type Point } from '../../../frame/maths';
import { ARCADE_PALETTE } from '../../../frame/palette';
import { Label } from '../../../frame/text/label';
import { EXO_COLS, EXO_ROWS } from '../rules/floors/grid';
import type { FloorLayout } from '../rules/floors/layout';
import { fogActive, muzzleHeat } from '../rules/fog';
import { angleFromCrawler } from '../rules/geometry';
import type { ExoRun } from '../rules/state';
import { EXO_TUNING } from '../tables/tuning';
import { drawBoss, drawBossBar, drawBossTelegraph, drawDaemon } from './bosses';
import { drawBolts, drawCrawler, drawPunchArc, drawReticle, drawShockRing } from './crawler';
import { drawEnemies } from './enemies';
import {
  drawDecals,
  drawDoorOpening,
  drawDoors,
  drawExit,
  drawMines,
  drawPedestals,
  drawPickups,
  drawSpawners,
} from './fixtures';
import { drawFogTop, drawLightTint, FogMemory, LiveFog } from './fog';
import { drawLevel } from './level';
import { CRAWLER_SIZE } from './sprites/crawlers';
import { type Sprites, TilePen } from './tilePen';

/** The shop's pedestals are this many tiles apart, and a label must fit between two. */
const LABEL_TILES = 3;

/** The level and everything on it, in pixels from its top left corner. */
export class WorldView {
  readonly view = new Container();
  private readonly level = new BakedLayer();
  private readonly dynamic: TilePen;
  private readonly particleLayer = new Container();
  private readonly particles = new ParticleEmitter(this.particleLayer);
  private readonly fogMemory = new FogMemory();
  private readonly liveFog = new LiveFog();
  private readonly overlay: TilePen;
  /**
   * A pool that only grows: labels without a pedestal are hidden and kept for later.
   */
  private readonly labels: Label[] = [];
  /**
   * The level now in the baked layer, or null when it must be painted again.
   */
  private baked: FloorLayout | null = null;
  private tile = 0;

  constructor(sprites: Sprites) {
    this.dynamic = new TilePen(sprites);
    this.overlay = new TilePen(sprites);
    // The order of the children is the order of depth. Shop labels are added later and so lie
    // above all of these.
    this.view.addChild(
      this.level,
      this.dynamic.quads.view,
      this.particleLayer,
      this.fogMemory,
      this.liveFog,
      this.overlay.quads.view,
    );
    // The pens already have their sprites, but the tile size and the scales are still unset.
    this.use(sprites);
  }

  /**
   * Must be called with every new sheet. At 24 pixels a tile, x 2.5 lands on pixel 60 for pens and
   * particles alike. Clearing `baked` makes the next `draw` repaint the level at the new size.
   */
  use(sprites: Sprites): void {
    this.tile = sprites.tile;
    this.dynamic.use(sprites, this.tile);
    this.overlay.use(sprites, this.tile);
    this.particleLayer.scale.set(this.tile);
    this.baked = null;
  }

  /** A spray around `angle`, or a burst in all directions without one. */
  burst({ x, y }: Point, color: number, count: number, speed: number, angle: number | null): void {
    // The test is against null because 0 is a valid angle.
    const shape =
      angle === null ? { life: 0.4, size: 0.075 } : { life: 0.32, size: 0.07, angle, spread: 1.5 };
    this.particles.burst(x, y, { color, count, speed, ...shape });
  }

  clearParticles(): void {
    this.particles.clear();
  }

  animate(dt: number): void {
    this.particles.update(dt);
  }

  draw(run: ExoRun, t: number, showReticle: boolean): void {
    // Compared by identity, so walls changed inside the same level object would not be repainted.
    if (this.baked !== run.level) drawLevel(this.level, run.level.walls, run.floor, this.tile);
    this.baked = run.level;
    this.dynamic.quads.begin();
    this.drawFloorAndFoes(run, t);
    this.drawPlayer(run, t, showReticle);
    this.dynamic.quads.end();
    this.drawOverlay(run, t);
    this.layoutShopTexts(run);
  }

  private drawFloorAndFoes(run: ExoRun, t: number): void {
    const pen = this.dynamic;
    drawDecals(pen, run);
    drawDoors(pen, run);
    drawDoorOpening(pen, run);
    drawExit(pen, run, t);
    drawSpawners(pen, run, t);
    drawPedestals(pen, run, t);
    drawPickups(pen, run, t);
    drawMines(pen, run, t);
    drawEnemies(pen, run);
    // Whatever a floor without a boss needs must be drawn before this return.
    if (!run.boss) return;
    drawBossTelegraph(pen, run, run.boss);
    drawBoss(pen, run, run.boss, t);
    drawBossBar(pen, run.boss);
  }

  private drawPlayer(run: ExoRun, t: number, showReticle: boolean): void {
    const pen = this.dynamic;
    const heat = muzzleHeat(run);
    drawBolts(pen, run);
    drawPunchArc(pen, run);
    drawShockRing(pen, run);
    // `punch` is the progress of the swing: with a quarter of `punchVis` left it is 0.75, and with
    // the timer at 0 it is 1.
    drawCrawler(pen, run.cls, {
      x: run.px,
      y: run.py,
      size: CRAWLER_SIZE,
      aim: angleFromCrawler(run, run.aim),
      clock: t / 1000,
      moving: run.moving,
      punch: 1 - run.punchVisT / EXO_TUNING.punchVis,
      heat,
    });
    if (showReticle) drawReticle(pen, run.aim, heat);
  }

  private drawOverlay(run: ExoRun, t: number): void {
    const pen = this.overlay;
    pen.quads.begin();
    const foggy = fogActive(run);
    // The fog layers keep their last picture, so without fog they are hidden rather than redrawn.
    this.fogMemory.visible = foggy;
    this.liveFog.visible = foggy;
    if (foggy) {
      this.fogMemory.drawFogMemory(run.seen, this.tile);
      this.liveFog.drawLiveFog(run, this.tile);
      drawLightTint(pen, run);
      drawFogTop(pen, run, t);
    }
    // Outside the fog branch and after it, so the daemon is drawn on every floor and over any fog.
    drawDaemon(pen, run, t);
    pen.quads.end();
  }

  private layoutShopTexts({ pedestals }: ExoRun): void {
    const { labels, tile } = this;
    // At 24 pixels a tile this is 3 * 24 - 4 = 68, which leaves a gap between neighbours. A lone
    // pedestal has no neighbour and no limit.
    const maxWidth = pedestals.length > 1 ? LABEL_TILES * tile - 4 : undefined;
    while (labels.length < pedestals.length)
      labels.push(this.view.addChild(new Label({ size: 10, anchorX: 0.5 })));
    labels.forEach((label, i) => {
      const pedestal = pedestals[i];
      label.visible = pedestal !== undefined;
      if (!pedestal) return;
      const { cx, cy, item, price, bought } = pedestal;
      // The text must be set first, because the placing below reads its measured width and height.
      label.set(`${item.label}\n${bought ? 'SOLD' : `${price} PTS`}`, maxWidth);
      label.tint = bought ? ARCADE_PALETTE.textDim : ARCADE_PALETTE.text;
      // The label is centred on its cell, but kept half its width away from both sides of the
      // level.
      label.x = clamp((cx + 0.5) * tile, label.textW / 2, EXO_COLS * tile - label.textW / 2);
      const below = (cy + 1.2) * tile;
      // A label that would pass the bottom edge goes above its pedestal. With 20 pixels a tile,
      // `cy` 10 and a height of 24, it moves from 224 to 172 and ends 4 pixels above the cell.
      label.y = below + label.textH > EXO_ROWS * tile ? (cy - 0.2) * tile - label.textH : below;
    });
  }
}
