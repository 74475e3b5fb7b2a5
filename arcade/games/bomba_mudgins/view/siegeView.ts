import { Container } from 'pixi.js';
import type { ArcadeSize } from '../../../frame/contract';
import { BakedLayer } from '../../../frame/draw/bakedLayer';
import { Brush } from '../../../frame/draw/brush';
import { Pen } from '../../../frame/draw/pen';
import type { Speck } from '../../../frame/draw/specks';
import { paintResolution, type SpriteSheet } from '../../../frame/draw/spriteSheet';
import { type Box, Field } from '../../../frame/field';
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
import type { Scene, SiegeSprite } from './look';
import { drawProjectile, drawWaddlers } from './mudgins';
import { drawCampfire, drawDarkness, drawMoon, drawSlicks, drawWindFlag } from './props';
import { paintSprites, sheetUnit } from './sprites';

/** Draws a run and turns its events into effects. It changes nothing in the run. */
export class SiegeView {
  private readonly field = new Field();
  /** What the screen shake moves. */
  private readonly world = this.field.view.addChild(new Container());
  private readonly backdrop = this.world.addChild(new BakedLayer());
  private readonly figures = this.world.addChild(new Container());
  private readonly effects = new Effects(this.world, this.field);
  private readonly hud = new Hud();
  /** What depends on the screen's size. */
  private sized: { scene: Scene; sprites: SpriteSheet<SiegeSprite | Speck>; visible: Box } | null = null;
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

  resize(screen: ArcadeSize): void {
    const { field } = this;
    field.fit(WORLD, { x: 0, y: 0, ...screen });
    const px = 1 / field.scale;
    const visible = visibleWorld(field, screen);
    this.bakeBackdrop(visible, px);

    this.sized?.scene.pen.destroy();
    this.sized?.sprites.destroy();
    const unit = sheetUnit(field.scale);
    const sprites = paintSprites(unit, textScale(field));
    const pen = new Pen<SiegeSprite>(sprites, { unit });
    this.figures.addChild(pen.view);
    this.sized = { scene: { sim: this.sim, pen, px }, sprites, visible };

    this.effects.texts.resize(screen);
    this.hud.resize(field, screen, sprites.of('supplyIcon'));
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
    const { scene, visible } = this.sized;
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
    drawDarkness(scene, visible);
    drawAimGuide(scene);
    this.effects.drawFireballs(scene);
    scene.pen.end();
    this.effects.shake.apply(this.world, 0, 0);
    this.hud.updateHud(this.sim);
  }

  destroy(): void {
    this.effects.destroy();
  }
}
