/*
 * Puts the picture together from the parts of the view. `applyEvents` turns what happened in the
 * rules into chips, rings, popups, shake, palette fades and banners, `updateFx` moves these on by
 * `dt`, and `draw` fills the pens and labels again for one frame. World units become pixels
 * through the layout's `h`, and the sky's current palette colours the other layers, so they fade
 * together. `resize` has to come before the first real frame, since the layout starts at one
 * pixel.
 */
import { Container } from 'pixi.js';
import { Pen } from '../../../frame/draw/pen';
import { ScreenShake } from '../../../frame/effects/shake';
import { countDown } from '../../../frame/maths';
import { WHITE } from '../../../frame/palette';
import type { CetaWorld } from '../rules/sim';
import type { CetaEvent } from '../rules/types';
import { drawBelts, drawFarBelts } from './belts';
import { CETA_COLORS, cetaPalette } from './colors';
import { CetaChips, CetaPopups, CetaWash } from './effects';
import { Hud } from './hud';
import { drawGuide, drawHazards, drawPulse } from './lane';
import { cetaLayout } from './layout';
import { Overlay } from './overlay';
import { Sky } from './sky';
import { type CetaPen, paintSprites } from './sprites';
import { CETA_RENDER } from './tuning';
import { WhaleView } from './whale';

const THIN_RING = 0.003;
const BONUS_FONT_SIZE = 13;

/** Draws the world and turns its events into effects. It changes nothing in the world. */
export class CetaRenderer {
  private layout = cetaLayout({ w: 1, h: 1 });
  private sprites = paintSprites(this.layout);
  /**
   * The order of these fields matters: `addPen` reads `sprites` and pushes to `pens`, so both must
   * be set before the first pen is made.
   */
  private readonly pens: CetaPen[] = [];
  /**
   * Shared with the sky, which receives it in the constructor.
   */
  private readonly distancePen = this.addPen();
  private readonly lanePen = this.addPen();
  private readonly whalePen = this.addPen();
  private readonly chipPen = this.addPen();
  private readonly glowPen = this.addPen(true);
  /** What the screen shake moves. */
  private readonly field = new Container();
  private readonly shake = new ScreenShake();
  private readonly whale = new WhaleView(this.whalePen);
  private readonly chips = new CetaChips();
  private readonly wash = new CetaWash();
  private readonly popups = new CetaPopups();
  private readonly sky: Sky;
  private readonly overlay: Overlay;
  private readonly hud: Hud;
  private flashT = 0;

  constructor(
    stage: Container,
    private readonly mobile: boolean,
    best: number,
  ) {
    // The sky's own pen has no field here, but `addPen` lists it, so it begins, ends and changes
    // sprites with the others.
    this.sky = new Sky(this.addPen(), this.distancePen, mobile);
    this.overlay = new Overlay(mobile);
    this.hud = new Hud(mobile, best);
    // Later children cover earlier ones: lane, whale, chips, then glow.
    this.field.addChild(this.lanePen.view, this.whalePen.view, this.chipPen.view, this.glowPen.view);
    // The texts lie above the vignette, which would all but hide the score in a dim sector.
    stage.addChild(this.sky.view, this.field, this.overlay.view, this.popups.view, this.hud.view);
  }

  /** The note button; only touch screens have one. */
  get pulseBtn(): Container | null {
    return this.hud.pulseBtn;
  }

  /** The width of the field in world units. */
  get aspect(): number {
    // A field of 800 by 400 pixels is 2 units wide.
    return this.layout.w / this.layout.h;
  }

  resize(w: number, h: number): void {
    this.layout = cetaLayout({ w, h });
    // The sprites are painted for the layout's size. The pens were built with the old ones, so all
    // of them are passed along for the change.
    this.sprites = this.sprites.replaceWith(paintSprites(this.layout), this.pens);
    this.sky.resize(this.layout);
    this.overlay.resize(this.layout.screen);
    this.hud.resize(this.layout);
    // Popups lie outside `field`: they need its offset but do not shake.
    this.popups.view.y = this.layout.top;
  }

  applyEvents(events: readonly CetaEvent[], world: CetaWorld): void {
    for (const event of events) {
      this.showEffect(event, world);
      this.hud.show(event, world.score);
    }
  }

  updateFx(dt: number, world: CetaWorld): void {
    // Before the start and after the end the world stands still, so effects stay where they are.
    const drift = world.started && !world.over ? world.speed : 0;
    this.chips.update(dt, drift);
    this.wash.update(dt, drift);
    this.popups.update(dt, drift);
    this.shake.update(dt);
    this.flashT = countDown(this.flashT, dt);
    this.sky.update(dt);
    this.overlay.update(dt, world.sector.dim ?? 0);
    this.whale.update(dt, world);
    this.hud.update(dt, world.score);
  }

  draw(world: CetaWorld): void {
    const { layout, lanePen: pen, glowPen: glow } = this;
    const { pal } = this.sky;
    const { h } = layout;
    const frame = { pen, glow, world, pal, h };
    // Has to come before `drawFlash`, which reads the field's position.
    this.shake.apply(this.field, 0, layout.top);

    // What the pens draw must fall between this loop and the one that ends them.
    for (const each of this.pens) each.begin();
    drawFarBelts(this.distancePen, world, pal, layout);
    this.sky.draw(world, layout);
    drawBelts(pen, world, pal, layout);
    drawHazards(frame);
    drawGuide(frame);
    drawPulse(frame);
    this.wash.draw(pen, h);
    this.whale.draw(world, h, glow);
    this.chips.draw(this.chipPen, h);
    // Last into the glow pen, so that it covers the glows.
    this.drawFlash();
    for (const each of this.pens) each.end();

    this.popups.draw(h);
    this.hud.draw(world, pal, layout);
  }

  /** The display objects go with the stage. */
  destroy(): void {
    // Listeners were attached from outside, through the getter.
    this.pulseBtn?.removeAllListeners();
  }

  private addPen(glow = false): CetaPen {
    const pen = new Pen(this.sprites, { glow });
    this.pens.push(pen);
    return pen;
  }

  private showEffect(event: CetaEvent, { playerX, y, r }: CetaWorld): void {
    const { pal } = this.sky;
    switch (event.kind) {
      case 'flap':
        this.whale.squash();
        this.wash.flap(event.x, event.y, r, CETA_COLORS.eye);
        break;
      case 'pillar':
        // A pillar passed without a skim still reaches the Hud, but has no effect here.
        if (!event.skim) break;
        this.chips.burst(playerX, event.y, pal.rockLip, CETA_RENDER.chipsSkim, { speed: 0.6, scale: 0.7 });
        // The text grows with the chain, from 16 at a chain of 1 to 20 at 3 and beyond.
        this.popups.add(
          `+${event.gain}`,
          playerX,
          event.y - 2 * r,
          pal.accent,
          14 + Math.min(6, 2 * event.chain),
        );
        break;
      case 'mote':
        this.whale.splayFringe();
        this.wash.ring(event.x, event.y, 0.01, 0.05, CETA_COLORS.song, 0.35, THIN_RING);
        if (event.overflow) this.popups.add('+1', event.x, event.y, CETA_COLORS.song, BONUS_FONT_SIZE);
        break;
      case 'song_full':
        this.wash.ring(playerX, y, 2 * r, 5 * r, CETA_COLORS.song, 0.5);
        break;
      case 'pulse':
        this.shake.add(CETA_RENDER.shakePulse);
        break;
      case 'shatter':
        this.showShatter(event.x, event.y, event.r);
        break;
      case 'death':
        this.showDeath(event.x, event.y, r);
        break;
      case 'sector':
        // The fade starts from here; effects of later events in the same batch take whatever
        // palette the sky then shows.
        this.sky.fadeTo(cetaPalette(event.index));
        break;
    }
  }

  private showShatter(x: number, y: number, r: number): void {
    const { rock, accent } = this.sky.pal;
    // A rock of radius 0.05 gives chips of normal size, one of 0.1 chips twice as large.
    this.chips.burst(x, y, rock, CETA_RENDER.chipsShatter, { scale: r / 0.05 });
    this.wash.ring(x, y, r, 3 * r, accent, 0.32, THIN_RING);
    this.shake.add(CETA_RENDER.shakeShatter);
    this.popups.add('+1', x, y, accent, BONUS_FONT_SIZE);
  }

  private showDeath(x: number, y: number, r: number): void {
    const { rock, rockLip } = this.sky.pal;
    const count = this.mobile ? CETA_RENDER.chipsDeathMobile : CETA_RENDER.chipsDeath;
    this.shake.add(CETA_RENDER.shakeDeath);
    this.flashT = CETA_RENDER.flashDeathSec;
    this.chips.burst(x, y, rock, count, { speed: 1.5 });
    this.wash.ring(x, y, r, 9 * r, rockLip, 0.5);
    // Clears what has been added so far; a later event in the batch could still add a popup.
    this.popups.clear();
  }

  private drawFlash(): void {
    if (this.flashT <= 0) return;
    const { w, h } = this.layout.screen;
    // Starts at 0.5 and falls with the square: at half the time it is 0.125.
    const alpha = 0.5 * (this.flashT / CETA_RENDER.flashDeathSec) ** 2;
    // The pen lies inside `field`, so taking off the field's position cancels the shake and the
    // top offset, and the flash fills the screen exactly.
    this.glowPen.rect(-this.field.x, -this.field.y, w, h, WHITE, alpha);
  }
}
