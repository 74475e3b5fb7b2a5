/*
 * Turns the state of a run into a picture. Each draw reads the simulation afresh, while events
 * come in separately and feed the effects and announcements, and frame moves only the clocks on.
 * Fitting the field and painting the sprites each depend on a string key and are repeated when a
 * part of that key changes. The bunkers also stay from frame to frame, under a flag kept in the
 * simulation. Call layout before the first draw, because the screen starts at 0 by 0.
 */
import { Container } from 'pixi.js';
import type { ArcadeSize, GameServices } from '../../../frame/contract';
import { Pen } from '../../../frame/draw/pen';
import { SpriteSheet } from '../../../frame/draw/spriteSheet';
import { Field } from '../../../frame/field';
import type { InvaderEvent } from '../rules/events';
import type { InvadersState } from '../rules/state';
import { Announcements } from './announcements';
import { drawBunkers } from './bunkers';
import { frontPalette } from './colors';
import { Effects } from './effects';
import { drawEnemies } from './enemies';
import { Hud } from './hud';
import { drawBombs, drawCannon, drawDrops, drawShots } from './inPlay';
import { Overlays } from './overlays';
import type { Scene } from './scene';
import { drawBackdrop, Stars } from './sky';
import { type InvaderSprites, paintSprites } from './sprites';

const CRT_KEY = 'ci.crt';

/** Draws a run: the HUD in a band at the top, and the field scaled into the room below it. */
export class InvadersRenderer {
  private readonly field = new Field();
  private readonly stars = new Stars();
  /** Empty until the field has its size. */
  private sprites: InvaderSprites = new SpriteSheet(new Map());
  /**
   * The order of the keys is the order of drawing: the constructor adds the views through
   * Object.values, so backdrop ends up at the back and light in front.
   */
  private readonly layers = {
    backdrop: new Pen(this.sprites),
    bunkers: new Pen(this.sprites),
    solid: new Pen(this.sprites),
    light: new Pen(this.sprites, { glow: true }),
  };
  private readonly effects: Effects;
  private readonly overlays = new Overlays();
  private readonly hud = new Hud();
  private readonly announcements = new Announcements(this.field);

  private screen: ArcadeSize = { w: 0, h: 0 };
  /** What the field was last fitted for, and what the sprites were painted for. */
  private fitKey = '';
  private spritesKey = '';
  private t = 0;

  constructor(
    stage: Container,
    private readonly sim: InvadersState,
    private readonly storage: GameServices['storage'],
  ) {
    const world = this.field.view.addChild(new Container());
    world.addChild(this.stars, ...Object.values(this.layers).map(({ view }) => view));
    this.effects = new Effects(world);
    // The overlays come after the field so that the matte covers what leaves it, and the HUD comes
    // after the overlays or the matte would hide it.
    stage.addChild(this.field.view, this.overlays, this.hud.view, this.announcements);
    // When nothing is stored the value differs from '0', so the CRT look starts switched on.
    this.overlays.crt.visible = storage.read(CRT_KEY) !== '0';
  }

  get crtOn(): boolean {
    return this.overlays.crt.visible;
  }

  toggleCrt(): boolean {
    this.overlays.crt.visible = !this.crtOn;
    this.storage.write(CRT_KEY, this.crtOn ? '1' : '0');
    return this.crtOn;
  }

  layout(size: ArcadeSize): void {
    this.screen = size;
    this.hud.layout(size.w);
  }

  /** The size at which a field fills the room below the HUD without being scaled. */
  get fieldSize(): ArcadeSize {
    // With a screen of 800 by 600 and 60 reserved for the HUD, this gives 800 by 540.
    return { w: this.screen.w, h: this.screen.h - this.hud.reserved };
  }

  showEvents(events: readonly InvaderEvent[]): void {
    // A new wave may have brought a new size, and popups are placed on the screen.
    this.fitField();
    for (const event of events) this.effects.apply(event, this.sim);
    this.announcements.show(events);
  }

  frame(dt: number): void {
    this.t += dt;
    this.effects.update(dt);
    this.announcements.update(dt);
  }

  draw(): void {
    const { sim, t } = this;
    const { backdrop, bunkers, solid, light } = this.layers;
    this.hud.draw(sim);
    // The order matters: the fit sets field.scale, which is part of the sprites' key, and a
    // repaint marks the bunkers dirty, which the check below must see in the same frame.
    this.fitField();
    this.repaintIfChanged();
    const scene: Scene = { sim, palette: frontPalette(sim.place.index, sim.place.cycle), solid, light, t };
    this.stars.draw(scene);
    if (sim.bunkersDirty) {
      bunkers.begin();
      drawBunkers(scene, bunkers);
      bunkers.end();
      sim.bunkersDirty = false;
    }
    // The bunkers are left out because their pen keeps its last drawing until they are dirty
    // again.
    const everyFrame = [backdrop, solid, light];
    for (const layer of everyFrame) layer.begin();
    drawBackdrop(scene, backdrop);
    drawEnemies(scene);
    drawDrops(scene);
    drawCannon(scene);
    drawShots(scene);
    drawBombs(scene);
    this.effects.draw(scene);
    for (const layer of everyFrame) layer.end();
    this.overlays.showDread(sim.dread);
  }

  private fitField(): void {
    const { screen, sim } = this;
    const top = this.hud.height;
    // This holds all that the fit depends on. The empty first key can't equal it, so the first
    // call does the work.
    const key = `${screen.w} ${screen.h} ${top} ${sim.w} ${sim.h}`;
    if (key === this.fitKey) return;
    this.fitKey = key;
    this.field.fit(sim, { x: 0, y: top, w: screen.w, h: screen.h - top });
    this.overlays.layout(screen, this.field.box);
    this.announcements.layout(screen);
  }

  private repaintIfChanged(): void {
    const { sim, field } = this;
    const key = `${sim.cell} ${field.scale} ${sim.place.index} ${sim.place.cycle} ${sim.mutator.dark}`;
    if (key === this.spritesKey) return;
    this.sprites = this.sprites.replaceWith(paintSprites(sim, field.scale), Object.values(this.layers));
    this.spritesKey = key;
    // The bunkers were drawn with the old sprites and would otherwise keep them.
    sim.bunkersDirty = true;
  }

  destroy(): void {
    this.announcements.destroyPopups();
  }
}
