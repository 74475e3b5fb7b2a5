/*
 * Shows the venue behind the fight: a backdrop that is baked once and reused, and wall rectangles
 * that are rebuilt on each draw. `setVenue` and `layout` both lead to a new bake, and until a
 * venue is set there is neither backdrop nor wall. `slam` lights a wall fully, `update` lets the
 * light fade, and `draw` turns what is left into opacity.
 */
import { Container } from 'pixi.js';
import { BakedLayer } from '../../../frame/draw/bakedLayer';
import { Brush } from '../../../frame/draw/brush';
import { Quads } from '../../../frame/draw/quads';
import { FIGHT_TUNING } from '../tables/tuning';
import type { VenueLook } from '../tables/venues';
import { widestPan } from './camera';
import { type FightLayout, screenX } from './layout';
import type { FightSprites } from './sprites';
import { paintBackdrop } from './sprites/backdrop';

const WALL_HEIGHT = 0.42;
/**
 * The flash lost per unit of `dt`: a step of 0.1 takes a full flash from 1 to 0.68.
 */
const FLASH_FADE = 3.2;
const FAINTEST_GLOW = 0.02;

/** The backdrop of a venue, and the two walls that flash when a fighter is thrown against them. */
export class FightVenue {
  readonly view = new Container();
  private readonly backdrop = new BakedLayer();
  private readonly walls: Quads;
  private venue: { readonly name: string; readonly look: VenueLook } | null = null;
  private flashL = 0;
  private flashR = 0;

  constructor(
    private place: FightLayout,
    sprites: FightSprites,
  ) {
    this.walls = new Quads(sprites);
    this.view.addChild(this.backdrop, this.walls.view);
  }

  setVenue(name: string, look: VenueLook): void {
    // Venues are told apart by name alone, so naming the current one again costs no bake.
    if (name === this.venue?.name) return;
    this.venue = { name, look };
    this.paint();
  }

  layout(place: FightLayout, sprites: FightSprites): void {
    this.place = place;
    this.walls.drawFrom(sprites);
    this.paint();
  }

  /**
   * Only the sign counts, and zero lights the right wall. A second slam restarts the flash instead
   * of adding to it.
   */
  slam(side: number): void {
    if (side < 0) this.flashL = 1;
    else this.flashR = 1;
  }

  update(dt: number): void {
    this.flashL = Math.max(0, this.flashL - FLASH_FADE * dt);
    this.flashR = Math.max(0, this.flashR - FLASH_FADE * dt);
  }

  draw(withWalls: boolean): void {
    this.walls.begin();
    if (withWalls && this.venue) {
      this.drawWall(FIGHT_TUNING.wallL, this.flashL, this.venue.look.hazeColor);
      this.drawWall(FIGHT_TUNING.wallR, this.flashR, this.venue.look.hazeColor);
    }
    this.walls.end();
  }

  private paint(): void {
    const { venue, place } = this;
    if (!venue) return;
    // The camera can pan, so the backdrop is wider than the screen on both sides. With a width of
    // 800 and a margin of 50 it is baked 900 wide and placed at -50.
    const margin = widestPan(place);
    const size = { ...place, w: place.w + 2 * margin };
    this.backdrop.bake(size, (context) => paintBackdrop(new Brush(context), venue.name, venue.look, size));
    this.backdrop.x = -margin;
  }

  private drawWall(at: number, flash: number, color: number): void {
    const { place, walls } = this;
    const x = screenX(place, at);
    // Scales with the layout but stays at least 3 thick: a `unitX` of 1000 gives 6, while 400
    // would give only 2.4.
    const width = Math.max(3, 0.006 * place.unitX);
    const height = WALL_HEIGHT * place.unitY;
    const top = place.floorY - height;
    // The wide glow goes behind the wall, so it is drawn first. Under the threshold its opacity
    // would be below 0.0044, not worth a rectangle.
    if (flash > FAINTEST_GLOW) walls.rect(x - 2.5 * width, top, 5 * width, height, color, 0.22 * flash);
    walls.rect(x - width / 2, top, width, height, color, 0.1 + 0.75 * flash);
    // The emitters at both ends show where the barrier is while it is dim.
    walls.rect(x - width, top - width, 2 * width, width, color, 0.7);
    // One unit taller than the upper emitter, so that it reaches just past the floor line.
    walls.rect(x - 1.5 * width, place.floorY - width, 3 * width, width + 1, color, 0.7);
  }

  destroy(): void {
    this.view.destroy({ children: true });
  }
}
