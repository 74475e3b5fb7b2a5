import { Color, Container, Graphics } from 'pixi.js';
import type { ArcadeGameContext, ArcadeSize } from '../../../frame/contract';
import { Pen } from '../../../frame/draw/pen';
import { Field } from '../../../frame/field';
import { mixColor, WHITE } from '../../../frame/palette';
import { Label } from '../../../frame/text/label';
import { isHotGrille } from '../rules/platforms';
import type { VentwaySim } from '../rules/sim';
import { BAND_HEIGHT, bandLabel, DRONE_RADIUS, H, isDarkBand, W } from '../tables';
import { Backdrop } from './backdrop';
import { BestMark } from './bestMark';
import { COLORS } from './colors';
import { darkness } from './darkness';
import { drawDrone } from './drone';
import { Effects } from './effects';
import { drawDrafts, drawGnats, drawScraps, drawSeams } from './hazards';
import { Hud } from './hud';
import { inWindow, wrapShift } from './layout';
import { drawLetterbox } from './letterbox';
import { drawPlates } from './plates';
import { paintSprites, type VentwayPen } from './sprites';

/** What is left of the colours in a dark band. A tint dims them without a further layer over the screen. */
const DARK_TINT = 0x2e3440;
const DARK_SHAFT = new Color(COLORS.shaft).multiply(DARK_TINT).toNumber();
const DRONE_LIGHT = { radius: 0.34 * H, strength: 1 } as const;
const GRILLE_LIGHT = { radius: 0.12 * H, strength: 0.8 } as const;
/** Band labels and lights are drawn this far beyond the window. */
const OVERSCAN = 40;

export class VentwayRenderer {
  readonly effects: Effects;
  readonly hud: Hud;
  private readonly field = new Field();
  private readonly bestMark = new BestMark(this.field);
  private readonly backdrop = new Backdrop();
  private readonly letterbox = new Graphics();
  private readonly bandLabels = [0, 1].map(
    () => new Label({ size: 30, bold: true, anchorX: 0.5, anchorY: 0.5 }),
  );
  /** Everything that a dark band dims. */
  private readonly dimmed = new Container();

  private sheet = paintSprites(0);
  private readonly back: VentwayPen = new Pen(this.sheet);
  private readonly front: VentwayPen = new Pen(this.sheet);
  private readonly drone: VentwayPen = new Pen(this.sheet);
  /** The part of the drone that is through a wall. */
  private readonly wrappedDrone: VentwayPen = new Pen(this.sheet);
  private readonly lights: VentwayPen = new Pen(this.sheet, { glow: true });
  private readonly pens = [this.back, this.front, this.drone, this.wrappedDrone, this.lights];

  constructor(
    private readonly canvas: Pick<ArcadeGameContext, 'stage' | 'setBackground'>,
    private readonly sim: VentwaySim,
    touch: boolean,
  ) {
    this.hud = new Hud(touch);
    this.effects = new Effects(sim);
    this.dimmed.addChild(this.back.view, ...this.bandLabels, this.front.view);
    // The drone carries the lamp, so it stays bright.
    this.field.view.addChild(this.dimmed, this.lights.view, this.drone.view, this.wrappedDrone.view);
    canvas.stage.addChild(this.field.view, this.letterbox, this.bestMark.label, this.hud.view);
    canvas.setBackground(COLORS.shaft);
  }

  layout(size: ArcadeSize): void {
    const { field } = this;
    field.fit({ w: W, h: H }, { x: 0, y: 0, ...size });
    this.sheet = this.sheet.replaceWith(paintSprites(field.scale), this.pens);
    drawLetterbox(this.letterbox, size, field.box);
    this.hud.layout(field.box);
  }

  celebrateBest(): void {
    this.hud.announceBest();
    this.bestMark.celebrate();
  }

  animate(dt: number): void {
    this.effects.update(dt);
    this.bestMark.update(dt);
    this.hud.update(dt);
  }

  draw(best: number): void {
    const { sim, effects, front } = this;
    const dark = darkness(sim.climbBaseY - sim.dy);
    const x = effects.wreck?.x ?? sim.dx;
    const y = (effects.wreck?.y ?? sim.dy) - sim.camY;
    for (const pen of this.pens) pen.begin();

    this.backdrop.draw(this.back, sim, effects.gustLean, dark);
    this.placeBandLabels();
    drawDrafts(front, sim);
    drawSeams(front, sim);
    this.bestMark.draw(front, sim, best);
    drawPlates(front, sim);
    drawScraps(front, sim);
    drawGnats(front, sim);
    effects.debris.draw(front, sim.camY);

    const shift = wrapShift(x, 3 * DRONE_RADIUS);
    drawDrone(this.drone, x, y, sim, effects);
    if (shift) drawDrone(this.wrappedDrone, x + shift, y, sim, effects);
    this.dimmed.tint = mixColor(WHITE, DARK_TINT, dark);
    this.canvas.setBackground(mixColor(COLORS.shaft, DARK_SHAFT, dark));
    if (dark > 0) this.drawLights(x, y, dark);

    for (const pen of this.pens) pen.end();
    this.hud.draw(sim);
  }

  /** The line of the current band and that of the next. */
  private placeBandLabels(): void {
    const { sim } = this;
    for (const [i, label] of this.bandLabels.entries()) {
      const band = sim.band + i;
      const y = sim.climbBaseY - band * BAND_HEIGHT - sim.camY;
      label.visible = band > 0 && inWindow(y, OVERSCAN);
      if (!label.visible) continue;
      label.set(bandLabel(band)).position.set(W / 2, y);
      label.tint = isDarkBand(band) ? COLORS.girder : COLORS.steel;
      label.alpha = isDarkBand(band) ? 0.22 : 0.3;
    }
  }

  private drawLights(x: number, y: number, dark: number): void {
    const { lights, sim } = this;
    const { radius, strength } = DRONE_LIGHT;
    const alpha = strength * dark * this.effects.droneAlpha;
    const shift = wrapShift(x, W / 2);
    lights.glow(x, y, radius, COLORS.droneLight, alpha);
    if (shift) lights.glow(x + shift, y, radius, COLORS.droneLight, alpha);
    for (const plat of sim.plats) {
      if (!isHotGrille(plat, sim.clock) || !inWindow(plat.y - sim.camY, OVERSCAN)) continue;
      lights.glow(
        plat.x,
        plat.y - sim.camY,
        GRILLE_LIGHT.radius,
        COLORS.grilleLight,
        GRILLE_LIGHT.strength * dark,
      );
    }
  }
}
