import { Container } from 'pixi.js';
import type { ArcadeSize } from '../../../frame/contract';
import { Pen } from '../../../frame/draw/pen';
import { type BurstOptions, ParticleEmitter } from '../../../frame/effects/particles';
import { ScorePopups } from '../../../frame/effects/popups';
import { ScreenShake } from '../../../frame/effects/shake';
import { clamp } from '../../../frame/maths';
import { ARCADE_PALETTE } from '../../../frame/palette';
import type { Fighter } from '../rules/fighter';
import type { FightState } from '../rules/state';
import { FIGHT_TUNING } from '../tables/tuning';
import { SELECT_VENUE, venueLook } from '../tables/venues';
import { ArenaPainter, introX } from './arena';
import { FightCamera } from './camera';
import { Hud } from './hud';
import {
  type FightLayout,
  FLOOR_FRAC_DESKTOP,
  fightLayout,
  type PadButton,
  screenX,
  screenY,
} from './layout';
import { SelectScreen } from './select';
import { type FightPen, type FightSprites, paintSprites } from './sprites';
import { FightVenue } from './venue';

const PARTICLE_CAP = 260;
const SHAKE_DECAY = 22;
const POPUP_RISE = 38;
/** From a blow up to just above the heads. */
const HEAD_CLEARANCE = 0.15;
const ANNOUNCEMENT_PITCH = 26;
/** How much of the backdrop shows behind the select screen. */
const DIMMED = 0.28;
/** Sprites are painted for body heights in steps, so that resizing a window seldom repaints them. */
const BODY_PIXELS = { step: 24, least: 48, most: 168 } as const;

const SMALL_SPARK: BurstOptions = { count: 8, speed: 140, life: 0.22, size: 2, gravity: 320 };
const BIG_SPARK: BurstOptions = { count: 16, speed: 240, life: 0.34, size: 3, gravity: 320 };
const SHARDS: BurstOptions = {
  count: 22,
  shape: 'shard',
  speed: 300,
  life: 0.5,
  size: 5,
  gravity: 420,
  spin: 9,
};
const WALL_DEBRIS: BurstOptions = {
  count: 14,
  speed: 210,
  life: 0.32,
  size: 2,
  gravity: 300,
  spread: 0.9 * Math.PI,
};
const DUST: BurstOptions = {
  count: 5,
  speed: 60,
  life: 0.28,
  size: 2,
  gravity: 180,
  angle: -Math.PI / 2,
  spread: 0.7 * Math.PI,
};

/** For the closest view of the fighters. */
function bodyPixels({ w, h, unitY }: FightLayout): number {
  const { step, least, most } = BODY_PIXELS;
  const height = FIGHT_TUNING.bodyH * (w > h ? unitY : h);
  return clamp(step * Math.ceil(height / step), least, most);
}

function fightersShown({ phase, player, enemy }: FightState): Fighter[] {
  if (phase === 'select') return [];
  return phase === 'bonus' ? [player] : [player, enemy];
}

/** Shows a run. The effects take their positions in the units of the rules. */
export class FightRenderer {
  readonly shake = new ScreenShake(SHAKE_DECAY);
  private readonly world = new Container();
  private readonly clocks = { t: 0, koP: 0, koE: 0 };
  private readonly venue: FightVenue;
  private readonly pen: FightPen;
  private readonly particles: ParticleEmitter;
  private readonly hud: Hud;
  private readonly select: SelectScreen;
  private readonly popups: ScorePopups;
  private place: FightLayout;
  private sprites: FightSprites;
  private arena: ArenaPainter;
  private camera: FightCamera;

  /** Call `layout` before the first `draw`. */
  constructor(
    stage: Container,
    private readonly floorFrac = FLOOR_FRAC_DESKTOP,
  ) {
    this.place = fightLayout({ w: 1, h: 1 }, floorFrac, []);
    this.sprites = paintSprites(bodyPixels(this.place));
    this.venue = new FightVenue(this.place, this.sprites);
    this.pen = new Pen(this.sprites);
    this.arena = new ArenaPainter(this.pen, this.place);
    this.camera = new FightCamera(this.place);
    this.world.addChild(this.venue.view, this.pen.view);
    this.particles = new ParticleEmitter(this.world, PARTICLE_CAP);
    this.hud = new Hud(this.place, this.sprites);
    this.select = new SelectScreen(this.sprites);
    const popupLayer = new Container();
    this.popups = new ScorePopups(popupLayer, POPUP_RISE);
    stage.addChild(this.world, this.hud.view, this.select.view, popupLayer);
  }

  /** The arena and the select screen keep clear of the buttons of `pad`. */
  layout(size: ArcadeSize, pad: readonly PadButton[] = []): void {
    const place = fightLayout(size, this.floorFrac, pad);
    const previous = this.sprites;
    const sprites = bodyPixels(place) === bodyPixels(this.place) ? previous : paintSprites(bodyPixels(place));
    this.place = place;
    this.sprites = sprites;
    this.pen.drawFrom(sprites);
    this.arena = new ArenaPainter(this.pen, place);
    this.camera = new FightCamera(place);
    this.world.scale.set(1);
    this.world.position.set(0);
    for (const part of [this.venue, this.hud, this.select]) part.layout(place, sprites);
    if (sprites !== previous) previous.destroy();
    this.particles.clear();
    this.popups.clear();
    this.popups.keepInside(size);
  }

  update(dt: number, sim: FightState): void {
    const { clocks } = this;
    clocks.t += dt;
    clocks.koP = sim.player.state === 'ko' ? clocks.koP + dt : 0;
    clocks.koE = sim.enemy.state === 'ko' ? clocks.koE + dt : 0;
    for (const part of [this.particles, this.popups, this.shake, this.venue]) part.update(dt);
    this.hud.update(dt, sim);
    this.followFighters(dt, sim);
  }

  draw(sim: FightState): void {
    const selecting = sim.phase === 'select';
    const venueName = selecting ? SELECT_VENUE : sim.venue;
    this.venue.setVenue(venueName, venueLook(venueName));
    this.venue.draw(!selecting);
    this.venue.view.alpha = selecting ? DIMMED : 1;
    this.select.view.visible = selecting;
    this.hud.view.visible = !selecting;
    if (selecting) {
      this.select.draw(sim);
      return;
    }
    this.pen.begin();
    this.arena.draw(sim, this.clocks);
    this.pen.end();
    this.hud.draw(sim, this.clocks.t);
  }

  spark(x: number, y: number, color: number, big: boolean): void {
    this.burst(x, y, { ...(big ? BIG_SPARK : SMALL_SPARK), color });
  }

  shatter(x: number, y: number, color: number): void {
    this.burst(x, y, { ...SHARDS, color });
  }

  wallSlam(x: number, y: number, side: number): void {
    this.venue.slam(side);
    this.burst(x, y, { ...WALL_DEBRIS, color: ARCADE_PALETTE.textBright, angle: side < 0 ? 0 : Math.PI });
  }

  dust(x: number, color: number): void {
    this.burst(x, 0, { ...DUST, color });
  }

  popup(text: string, x: number, y: number, color: number, size = 14): void {
    const at = this.camera.toScreen(x, y);
    this.popups.add(text, color, at.x, at.y, { fontSize: size });
  }

  /** Where the fighters are drawn smaller than the screen's height asks, a text on the blow would hide them. */
  blowPopup(text: string, x: number, y: number, color: number, size: number): void {
    const { unitY, h } = this.place;
    this.popup(text, x, unitY < h ? y - HEAD_CLEARANCE : y, color, size);
  }

  /** A popup over the middle of the arena. It has faded before it would rise into a banner. */
  announce(text: string, color: number, size: number, row = 0): void {
    const y = this.hud.bannerBottom + POPUP_RISE + ANNOUNCEMENT_PITCH * (row + 0.25);
    this.popups.add(text, color, screenX(this.place, 0.5), y, { fontSize: size });
  }

  private followFighters(dt: number, sim: FightState): void {
    const { camera, place } = this;
    const shown = fightersShown(sim).map((fighter) => ({ x: introX(sim, fighter), spec: fighter.spec }));
    camera.follow(shown, dt);
    this.world.scale.set(camera.zoom);
    this.shake.apply(this.world, -camera.pan, (1 - camera.zoom) * place.floorY);
  }

  private burst(x: number, y: number, options: BurstOptions): void {
    this.particles.burst(screenX(this.place, x), screenY(this.place, y), options);
  }

  destroy(): void {
    this.particles.destroy();
    this.popups.destroy();
    this.venue.destroy();
  }
}
