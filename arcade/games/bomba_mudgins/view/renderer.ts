import { Container } from 'pixi.js';
import type { ArcadeSize } from '../../../frame/contract';
import { BakedLayer } from '../../../frame/draw/bakedLayer';
import { Brush } from '../../../frame/draw/brush';
import { Pen } from '../../../frame/draw/pen';
import type { Speck } from '../../../frame/draw/specks';
import { paintResolution, type SpriteSheet } from '../../../frame/draw/spriteSheet';
import { type Box, Field } from '../../../frame/field';
import type { Point } from '../../../frame/maths';
import { WHITE } from '../../../frame/palette';
import type { Siege } from '../rules/state';
import type { BombaEvent } from '../rules/types';
import { WORLD } from '../tables/world';
import { paintBackdrop } from './backdrop';
import { drawBlocks } from './blocks';
import { Effects } from './effects';
import { drawEnemies } from './enemies';
import { Hud } from './hud';
import { drawAimGuide, drawCoins, drawLauncher } from './launcher';
import { textScale, visibleWorld } from './layout';
import { drawProjectile, drawWaddlers } from './mudgins';
import { drawCampfire, drawFirelight, drawMoon, drawSlicks, drawWindFlag } from './props';
import type { Scene, SiegeSprite } from './scene';
import { paintSprites, sheetUnit } from './sprites';

/** A tint darkens a moonless night; a veil over it would cost a whole screen of overdraw. */
const MOONLESS_TINT = 0x6a6a76;

/** What depends on the screen's size. */
interface Sized {
  readonly sprites: SpriteSheet<SiegeSprite | Speck>;
  readonly visible: Box;
  /** Draws what the night darkens. */
  readonly scene: Scene;
  /** Draws what shines in it. */
  readonly bright: Scene;
}

/** Draws a run and turns its events into effects. It changes nothing in the run. */
export class BombaRenderer {
  private readonly field = new Field();
  /** What the screen shake moves. */
  private readonly world = this.field.view.addChild(new Container());
  private readonly scenery = this.world.addChild(new Container());
  private readonly backdrop = this.scenery.addChild(new BakedLayer());
  private readonly lights = this.world.addChild(new Container());
  private readonly effects = new Effects(this.world, this.field);
  private readonly hud = new Hud();
  private sized: Sized | null = null;
  private animatedUntil = 0;

  constructor(
    stage: Container,
    private readonly sim: Siege,
  ) {
    stage.addChild(this.field.view, this.effects.texts.view, this.hud.view);
  }

  /** Screen pixels per world unit. */
  get scale(): number {
    return this.field.scale;
  }

  toWorld({ x, y }: Point): Point {
    return { x: this.field.toFieldX(x), y: this.field.toFieldY(y) };
  }

  layout(screen: ArcadeSize): void {
    const { field } = this;
    field.fit(WORLD, { x: 0, y: 0, ...screen });
    const px = 1 / field.scale;
    const visible = visibleWorld(field, screen);
    this.bakeBackdrop(visible, px);

    this.sized?.scene.pen.destroy();
    this.sized?.bright.pen.destroy();
    this.sized?.sprites.destroy();
    const unit = sheetUnit(field.scale);
    const sprites = paintSprites(unit, textScale(field));
    const sceneOn = (layer: Container): Scene => {
      const pen = new Pen<SiegeSprite>(sprites, { unit });
      layer.addChild(pen.view);
      return { sim: this.sim, pen, px };
    };
    this.sized = { sprites, visible, scene: sceneOn(this.scenery), bright: sceneOn(this.lights) };

    this.effects.texts.layout(screen);
    this.hud.layout(field, screen, sprites.of('supplyIcon'));
  }

  private bakeBackdrop(visible: Box, px: number): void {
    const paint = (on: CanvasRenderingContext2D) => {
      on.translate(-visible.x, -visible.y);
      paintBackdrop(new Brush(on), visible, px);
    };
    this.backdrop.bake(visible, paint, paintResolution() / px);
    this.backdrop.position.set(visible.x, visible.y);
  }

  show(event: BombaEvent): void {
    this.effects.show(event);
  }

  animate(dt: number): void {
    this.effects.update(this.sim, dt, this.sim.t - this.animatedUntil);
    this.animatedUntil = this.sim.t;
  }

  draw(): void {
    if (!this.sized) return;
    const { scene, bright, visible } = this.sized;
    this.scenery.tint = this.sim.mod === 'dark' ? MOONLESS_TINT : WHITE;
    scene.pen.begin();
    drawMoon(scene, visible);
    drawCampfire(scene);
    drawSlicks(scene);
    drawWindFlag(scene);
    drawBlocks(scene);
    drawEnemies(scene);
    drawLauncher(scene);
    drawCoins(scene);
    drawWaddlers(scene);
    drawProjectile(scene);
    scene.pen.end();

    bright.pen.begin();
    drawFirelight(bright);
    drawAimGuide(bright);
    this.effects.drawFireballs(bright);
    bright.pen.end();

    this.effects.shake.apply(this.world, 0, 0);
    this.hud.updateHud(this.sim);
  }

  destroy(): void {
    this.effects.destroy();
  }
}
