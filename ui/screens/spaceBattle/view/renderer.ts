/*
 * Draws the whole battle from the sim, without changing it. The backdrop is baked once per layout,
 * the field holds everything in the sim's own coordinates, and the HUD lies on top in screen
 * pixels. Events go through show to the effects and the HUD. Each frame, animate moves on what
 * only the view knows, such as the ship's lean and the shake, and draw then paints the current
 * state.
 */
import { Container } from 'pixi.js';
import type { ArcadeSize } from '../../../../arcade/frame/contract';
import { BakedLayer } from '../../../../arcade/frame/draw/bakedLayer';
import { Brush } from '../../../../arcade/frame/draw/brush';
import { Pen } from '../../../../arcade/frame/draw/pen';
import { Starfield } from '../../../../arcade/frame/effects/starfield';
import { easeToward } from '../../../../arcade/frame/maths';
import { ARCADE_PALETTE } from '../../../../arcade/frame/palette';
import { isAlive, type SpaceBattleSim } from '../rules/state';
import type { BattleEvent, Unit } from '../rules/types';
import { paintBackdrop } from './backdrop';
import { COLORS } from './colors';
import { Effects } from './effects';
import { Hud } from './hud';
import { RockLayer } from './rocks';
import { paintSprites, type SpriteName, spriteOf } from './sprites';

/** On a lower screen the field is scaled down, so that there is still time to dodge. */
const MIN_FIELD_HEIGHT = 440;
/** The stars' own drift, in pixels of scroll per second. */
const STAR_DRIFT = 22;
const DIMMED_ALPHA = 0.25;
const SHIELD_FLASH_SECONDS = 0.25;
const MAX_BANK = 0.22;

/**
 * Both sides grow by the same factor, which keeps the proportions: a screen of 800 by 220 gives a
 * field of 1600 by 440. From a height of 440 upwards the field equals the screen.
 */
export function fieldSizeFor({ w, h }: ArcadeSize): ArcadeSize {
  const zoomOut = Math.max(1, MIN_FIELD_HEIGHT / h);
  return { w: w * zoomOut, h: h * zoomOut };
}

export class SpaceBattleRenderer {
  private readonly sprites = paintSprites();
  private readonly backdrop = new BakedLayer();
  private readonly field = new Container();
  private readonly stars = new Starfield({
    count: 90,
    layers: 2,
    parallax: [0.25, 0.55],
    axis: 'y',
    radius: [0.6, 1.1],
  });
  private readonly rocks = new RockLayer();
  private readonly bodies = new Pen<SpriteName>(this.sprites);
  private readonly light = new Pen<SpriteName>(this.sprites, { glow: true });
  private readonly effects: Effects;
  private readonly hud: Hud;
  private size: ArcadeSize = { w: 0, h: 0 };
  /** The ship leans into its sideways movement. */
  private bank = 0;
  /**
   * The ship's x at the last animate, from which the direction of its movement is found.
   */
  private lastX: number;

  constructor(
    stage: Container,
    private readonly sim: SpaceBattleSim,
  ) {
    // The order is the depth: stars at the back, then rocks, then the glow, and the bodies in
    // front of their own light.
    this.field.addChild(this.stars.view, this.rocks, this.light.view, this.bodies.view);
    this.effects = new Effects(this.field);
    this.hud = new Hud(sim, this.sprites);
    this.lastX = sim.px;
    // The HUD stays outside the field, so it is neither scaled nor shaken.
    stage.addChild(this.backdrop, this.field, this.hud);
  }

  layout(size: ArcadeSize): void {
    this.size = size;
    // One scale serves both axes, so the sim's field must have the proportions of the screen, and
    // its height must already fit this size.
    this.field.scale.set(size.h / this.sim.h);
    this.backdrop.bake(size, (on) => paintBackdrop(new Brush(on), size));
  }

  show(event: BattleEvent): void {
    this.effects.show(event, this.sim);
    this.hud.show(event);
  }

  animate(dt: number): void {
    // Only the direction counts, not the speed: any movement leans the ship toward the full 0.22
    // radians, and standing still brings it upright. Storing lastX first would make the difference
    // always 0.
    this.bank = easeToward(this.bank, MAX_BANK * Math.sign(this.sim.px - this.lastX), 10, dt);
    this.lastX = this.sim.px;
    this.effects.updateFx(dt);
    // Comes after updateFx so that the field is moved by this frame's shake.
    this.effects.shake.apply(this.field, 0, 0);
    this.hud.animate(dt);
  }

  draw(): void {
    const { sim, bodies, light } = this;
    // The added time keeps the stars drifting even when the scroll stands still.
    this.stars.draw(sim.w, sim.h, -(sim.scroll + STAR_DRIFT * sim.time));
    this.rocks.draw(sim.rocks);
    bodies.begin();
    light.begin();
    for (const canister of sim.canisters) {
      this.light.glow(canister.x, canister.y, 26, ARCADE_PALETTE.gold, 0.5);
      bodies.sprite('canister', canister.x, canister.y, { rotation: 0.3 * Math.sin(2 * sim.time) });
    }
    for (const unit of sim.enemies) if (isAlive(unit)) this.drawEnemy(unit, sim.dimT > 0 ? DIMMED_ALPHA : 1);
    // A destroyed ship is no longer drawn; the effects show an explosion in its place.
    if (sim.ending?.outcome !== 'defeat') this.drawShip();
    this.drawShots();
    // The rings and glows go into the light pen, so this must run before its end.
    this.effects.draw(light);
    light.end();
    bodies.end();
    this.hud.draw(this.size);
  }

  /** A flame of this length, pointing down from its base. */
  private flame(x: number, y: number, length: number, width: number, color: number): void {
    this.bodies.spin(this.sprites.of('shard'), x, y, length, width, color, 1, Math.PI / 2, 0);
  }

  private drawEnemy(unit: Unit, alpha: number): void {
    const { x, y, spec, state, diveVx, diveVy, wobble } = unit;
    if (!spec.isBoss) {
      // At rotation 0 an enemy's nose points down, so a dive straight down gives 0. A dive with
      // equal speeds to the right and down gives about -0.79, an eighth of a turn. Outside a dive
      // the unit just sways.
      const heading = state === 'dive' ? Math.atan2(-diveVx, diveVy) : 0.1 * Math.sin(0.9 * wobble);
      // The glow sits 12 pixels behind the unit, at its tail, and turns with the heading.
      this.light.glow(x + 12 * Math.sin(heading), y - 12 * Math.cos(heading), 14, COLORS.flame, 0.7 * alpha);
      this.bodies.sprite(spriteOf(spec), x, y, { rotation: heading, alpha });
      return;
    }
    this.light.glow(x, y, 76, ARCADE_PALETTE.red, (0.4 + 0.1 * Math.sin(3 * wobble)) * alpha);
    this.bodies.sprite('boss', x, y, { alpha });
    this.bodies.rect(x - 26, y - 40, 52, 4, ARCADE_PALETTE.border, alpha);
    // The bar shrinks toward its left end: half the hit points leave 26 of the 52 pixels.
    this.bodies.rect(x - 26, y - 40, 52 * (unit.hp / unit.maxHp), 4, ARCADE_PALETTE.red, alpha);
  }

  private drawShip(): void {
    const { px: x, py: y, time, shield, sinceHit, ending } = this.sim;
    // The tail swings out against the nose; at the full lean the nozzle moves about 3 pixels.
    const nozzleX = x - 14 * Math.sin(this.bank);
    this.light.glow(nozzleX, y + 17, 16, ARCADE_PALETTE.gold, 0.6);
    // The flame flickers between 5.5 and 10.5 pixels.
    this.flame(nozzleX, y + 14, 8 + 2.5 * Math.sin(40 * time), 6, ARCADE_PALETTE.gold);
    this.bodies.sprite('ship', x, y, { rotation: this.bank });
    // Shown only briefly after a hit, and only if the shield has something left.
    if (shield > 0 && sinceHit < SHIELD_FLASH_SECONDS && !ending) {
      this.bodies.ring(x, y, 21, 2, COLORS.shield, 0.8);
      this.light.glow(x, y, 34, COLORS.shield, 0.6);
    }
  }

  private drawShots(): void {
    const { bodies, sprites, sim } = this;
    const { gold, red, textBright } = ARCADE_PALETTE;
    for (const { x, y, vx, vy } of sim.shots) {
      this.light.glow(x, y, 11, COLORS.shield, 0.7);
      // Turns the streak along its flight. Straight up gives 0, since y grows downwards.
      bodies.spin(sprites.white, x, y, 3, 12, textBright, 1, Math.atan2(vx, -vy));
    }
    for (const { x, y } of sim.torps) {
      this.light.glow(x, y, 20, gold, 0.7);
      this.flame(x, y + 3, 16, 8, red);
      bodies.disc(x, y, 6, gold);
    }
    // A bullet of radius 4 gets a glow of 12.8 and a bright core of 2, all scaled from its own
    // radius.
    for (const { x, y, r } of sim.hostile) {
      this.light.glow(x, y, 3.2 * r, red, 0.8);
      bodies.disc(x, y, r, COLORS.bullet);
      bodies.disc(x, y, r / 2, textBright);
    }
  }
}
