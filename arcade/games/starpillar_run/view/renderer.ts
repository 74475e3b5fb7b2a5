import { Container } from 'pixi.js';
import type { ArcadeSize } from '../../../frame/contract';
import { BakedLayer } from '../../../frame/draw/bakedLayer';
import { Pen } from '../../../frame/draw/pen';
import { Starfield } from '../../../frame/effects/starfield';
import { Field } from '../../../frame/field';
import type { StarpillarRun } from '../rules/sim';
import type { StarpillarEvent } from '../rules/types';
import { drawBackground, StarpillarBackdrop } from './backdrop';
import { COLORS } from './colors';
import { Effects } from './effects';
import { drawFeatures } from './features';
import { Hud } from './hud';
import { drawBeatLines, drawBestMark, drawRail } from './rails';
import type { Scene } from './scene';
import { ShardView } from './shardView';
import { paintSprites } from './sprites';

/** The rails reach this many field heights past the screen's sides, so that a shake shows no end. */
const OVERSCAN = 0.03;

/** Draws a run and changes nothing in it. The sky fills the screen; the field is centred on it. */
export class StarpillarRenderer {
  private readonly sprites = paintSprites();
  private readonly bg = new BakedLayer();
  private readonly backdrop = new StarpillarBackdrop(new Pen(this.sprites));
  private readonly stars = new Starfield({
    count: 70,
    color: COLORS.spark,
    parallax: [0.05, 0.3],
    radius: [0.4, 1.5],
    alpha: [0.1, 0.38],
  });
  private readonly field = new Field();
  /** What the screen shake moves. */
  private readonly worldRoot = this.field.view.addChild(new Container());
  private readonly pen = new Pen(this.sprites);
  private readonly flashPen = new Pen(this.sprites);
  private readonly shardView = new ShardView();
  private readonly effects: Effects;
  private readonly hud: Hud;
  private screen: ArcadeSize = { w: 1, h: 1 };
  private t = 0;

  constructor(
    stage: Container,
    private readonly run: StarpillarRun,
  ) {
    this.worldRoot.addChild(this.pen.view);
    this.effects = new Effects(this.worldRoot, run, this.shardView);
    this.hud = new Hud(run, this.field);
    stage.addChild(
      this.bg,
      this.backdrop.view,
      this.stars.view,
      this.field.view,
      this.flashPen.view,
      this.hud.view,
    );
  }

  layout(screen: ArcadeSize): void {
    this.screen = screen;
    this.field.fit(this.run.metrics, { x: 0, y: 0, ...screen });
    drawBackground(this.bg, screen);
    this.hud.layout(screen);
  }

  show(event: StarpillarEvent): void {
    this.effects.show(event);
    this.hud.show(event);
  }

  animate(dt: number): void {
    this.t += dt;
    this.effects.update(dt);
    this.shardView.update(dt, this.run);
    this.hud.update(dt);
  }

  draw(): void {
    const { metrics, shard, camX } = this.run;
    const { w, h } = this.screen;
    this.backdrop.draw(w, h, this.t, 0.6 * metrics.diff(shard.px) + 0.4 * metrics.over(shard.px));
    this.stars.draw(w, h, camX * this.field.scale);
    this.drawWorld();
    this.drawFlash();
    this.hud.draw(this.t);
  }

  /** The display objects go with the stage. */
  destroy(): void {
    this.effects.destroy();
    this.hud.destroy();
  }

  private drawWorld(): void {
    const { pen, run, t, field, effects, shardView } = this;
    const { metrics } = run;
    const left = field.toFieldX(0) - OVERSCAN * metrics.h;
    const scene: Scene = { pen, run, metrics, t, left, right: metrics.w - left };
    effects.shake.apply(this.worldRoot, 0, 0);
    pen.begin();
    drawBeatLines(scene);
    drawRail(scene, false);
    drawRail(scene, true);
    drawBestMark(scene);
    effects.drawRipples(scene);
    drawFeatures(scene);
    shardView.drawTrail(scene);
    shardView.drawShard(scene);
    pen.end();
  }

  private drawFlash(): void {
    const { flashA, flashCol } = this.effects;
    this.flashPen.begin();
    if (flashA > 0.001) this.flashPen.rect(0, 0, this.screen.w, this.screen.h, flashCol, flashA);
    this.flashPen.end();
  }
}
