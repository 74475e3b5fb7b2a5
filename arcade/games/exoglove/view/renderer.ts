/*
 * Puts the picture of play together from the run's state and the events it is shown. Events start
 * effects in show, animate moves those effects and the camera on, and draw paints world, surround,
 * HUD and controls from what they left. The level and the popups scroll with the camera, while the
 * rest is placed in screen pixels. layout has to run on a change of size, as it refits the camera
 * and, with it, the sprites.
 */
import { Container } from 'pixi.js';
import { ScorePopups } from '../../../frame/effects/popups';
import { ScreenShake } from '../../../frame/effects/shake';
import { ARCADE_PALETTE } from '../../../frame/palette';
import type { PlayerControls } from '../controls';
import type { ExoEvent } from '../rules/events';
import { EXO_ROWS } from '../rules/floors/grid';
import type { ExoRun } from '../rules/state';
import { EXO_COLORS } from '../tables/colors';
import { ExogloveCamera, HUD_BAND, MIN_TILE } from './camera';
import { drawVignette, Hud } from './hud';
import type { ScreenLayout } from './screenLayout';
import { Sprites, TilePen } from './tilePen';
import { Chrome, type ChromeActions, drawTouchControls } from './touchControls';
import { WorldView } from './world';

const POPUP = { rise: 26, ttl: 0.9 } as const;

/** Everything that is shown during play. */
export class ExoRenderer {
  readonly view = new Container();
  readonly cam = new ExogloveCamera();
  readonly chrome: Chrome;
  /**
   * Made for one tile size and replaced by layout. It must stand above world and screen, whose
   * initialisers use it.
   */
  private sprites = new Sprites(MIN_TILE);
  private readonly world = new WorldView(this.sprites);
  private readonly screen = new TilePen(this.sprites);
  private readonly hud = new Hud();
  private readonly popupLayer = new Container();
  private readonly popups = new ScorePopups(this.popupLayer, POPUP.rise);
  private readonly shake = new ScreenShake();

  constructor(
    private readonly run: ExoRun,
    private readonly controls: PlayerControls,
    actions: ChromeActions,
    private placed: ScreenLayout,
  ) {
    this.chrome = new Chrome(actions);
    this.popups.keepApart();
    // Later children lie on top, so the chrome covers the HUD and the HUD covers the popups.
    this.view.addChild(
      this.world.view,
      this.screen.quads.view,
      this.popupLayer,
      this.hud.view,
      this.chrome.view,
    );
    this.layout(placed);
  }

  layout(layout: ScreenLayout): void {
    this.placed = layout;
    this.cam.layout(layout.w, layout.viewBottom);
    this.follow(0);
    // Popups were placed in pixels of the old tile size, so they would be in the wrong spot after
    // a change.
    this.popups.clear();
    this.popups.keepInside({ w: layout.w, h: layout.viewBottom });
    if (this.cam.tile === this.sprites.tile) return;
    const previous = this.sprites;
    this.sprites = new Sprites(this.cam.tile);
    this.world.use(this.sprites);
    this.screen.use(this.sprites, 1);
    // This comes last, because until both users have switched they still hold the old sprites.
    previous.destroy();
  }

  show(event: ExoEvent): void {
    const { tile } = this.cam;
    switch (event.kind) {
      case 'particles':
        this.world.burst(event, event.color, event.count, event.speed, event.angle);
        break;
      case 'popup':
        // Turned from tiles into pixels of the popup layer, whose origin follow keeps on the
        // level's corner: x 3 at 40 pixels a tile is 120.
        this.popups.add(event.text, event.color, event.x * tile, event.y * tile, {
          fontSize: event.size,
          ttl: POPUP.ttl,
        });
        break;
      case 'shake':
        this.shake.add(event.magnitude);
        break;
      case 'floor':
        this.world.clearParticles();
        this.popups.clear();
        this.shake.clear();
        this.cam.snap();
        this.follow(0);
    }
  }

  animate(dt: number): void {
    this.world.animate(dt);
    this.popups.update(dt);
    this.shake.update(dt);
    this.follow(dt);
  }

  /** `t` is the drawing clock in milliseconds. */
  draw(t: number): void {
    const { run, cam, controls, placed, screen } = this;
    // The shake moves the world view alone; the popup layer gets its place in follow and stays
    // steady.
    this.shake.apply(this.world.view, cam.ox, cam.oy);
    this.world.draw(run, t, controls.showsReticle);
    screen.quads.begin();
    // The band has to come before the HUD figures, which it would cover otherwise.
    this.drawSurround();
    drawVignette(screen, run, placed, t);
    this.hud.drawHud(screen, run, placed.w);
    if (controls.touch) {
      drawTouchControls(screen, controls, placed);
      this.chrome.drawChrome(run, placed);
    }
    screen.quads.end();
  }

  private follow(dt: number): void {
    const { run, cam } = this;
    cam.update(dt, run.px, run.py, run.aim.x, run.aim.y);
    this.popupLayer.position.copyFrom(cam.toScreen(0, 0));
  }

  /** The HUD band hides what scrolls under it, and so does the deck where the level is too high for its window. */
  private drawSurround(): void {
    const { screen, cam } = this;
    const { w, h, viewBottom } = this.placed;
    screen.rect(0, 0, w, HUD_BAND, ARCADE_PALETTE.bg);
    screen.rect(0, HUD_BAND - 1, w, 1, EXO_COLORS.wallEdge);
    if (viewBottom === h) return;
    // A level that ends above the deck leaves nothing to hide; a higher one runs on below its
    // window and is painted over.
    const scrolls = HUD_BAND + EXO_ROWS * cam.tile > viewBottom;
    if (scrolls) screen.rect(0, viewBottom, w, h - viewBottom, ARCADE_PALETTE.bg);
    screen.rect(0, viewBottom, w, 1, EXO_COLORS.wallEdge);
  }
}
