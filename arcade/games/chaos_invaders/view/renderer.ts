import { Container, Texture } from 'pixi.js';
import type { ArcadeSize, GameServices } from '../../../frame/contract';
import { Quads } from '../../../frame/draw/quads';
import { Field } from '../../../frame/field';
import type { InvaderEvent } from '../rules/events';
import type { InvadersField } from '../rules/field';
import { Announcements } from './announcements';
import { drawBunkers } from './bunkers';
import { Effects } from './effects';
import { drawEnemies } from './enemies';
import { Hud } from './hud';
import { drawBombs, drawCannon, drawDrops, drawShots } from './inPlay';
import { Overlays } from './overlays';
import { drawBackdrop, Stars } from './sky';
import { InvaderSprites, type Scene } from './sprites';

const CRT_KEY = 'ci.crt';
/** What the layers draw from until the first sprites are painted. */
const NO_SHEET = { white: Texture.WHITE };

/** Draws a run: the HUD in a band at the top, and the field scaled into the room below it. */
export class InvadersRenderer {
  private readonly field = new Field();
  private readonly stars = new Stars();
  private readonly layers = {
    backdrop: new Quads(NO_SHEET),
    bunkers: new Quads(NO_SHEET),
    solid: new Quads(NO_SHEET),
    light: new Quads(NO_SHEET, { glow: true }),
  };
  private readonly effects: Effects;
  private readonly overlays = new Overlays();
  private readonly hud = new Hud();
  private readonly announcements = new Announcements(this.field);

  private screen: ArcadeSize = { w: 0, h: 0 };
  private sprites: InvaderSprites | null = null;
  /** What the field was last fitted for, and what the sprites were painted for. */
  private fitKey = '';
  private spritesKey = '';
  private t = 0;

  constructor(
    stage: Container,
    private readonly sim: InvadersField,
    private readonly storage: GameServices['storage'],
  ) {
    const world = this.field.view.addChild(new Container());
    world.addChild(this.stars, ...Object.values(this.layers).map(({ view }) => view));
    this.effects = new Effects(world);
    stage.addChild(this.field.view, this.overlays, this.hud.view, this.announcements);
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
    this.fitField();
    const scene: Scene = { sim, sprites: this.currentSprites(), solid, light, t };
    this.stars.draw(scene);
    if (sim.bunkersDirty) {
      bunkers.begin();
      drawBunkers(scene, bunkers);
      bunkers.end();
      sim.bunkersDirty = false;
    }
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
    const key = `${screen.w} ${screen.h} ${top} ${sim.w} ${sim.h}`;
    if (key === this.fitKey) return;
    this.fitKey = key;
    this.field.fit(sim, { x: 0, y: top, w: screen.w, h: screen.h - top });
    this.overlays.layout(screen, this.field.box);
    this.announcements.layout(screen);
  }

  private currentSprites(): InvaderSprites {
    const { sim, field } = this;
    const key = `${sim.cell} ${field.scale} ${sim.place.index} ${sim.place.cycle} ${sim.mutator.dark}`;
    if (this.sprites && key === this.spritesKey) return this.sprites;
    const sprites = new InvaderSprites(sim, field.scale);
    for (const layer of Object.values(this.layers)) layer.drawFrom(sprites.sheet);
    this.sprites?.sheet.destroy();
    this.sprites = sprites;
    this.spritesKey = key;
    sim.bunkersDirty = true;
    return sprites;
  }

  destroy(): void {
    this.announcements.destroyPopups();
  }
}
