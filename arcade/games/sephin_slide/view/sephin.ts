/*
 * Draws the Sephin and its mirror image from the state of the run. Each of the two is an instance
 * with its own pen and layer, and the renderer calls one draw method on each. That method places,
 * turns and fades the layer, then drawFigure sets the scale and the colours and picks the belly or
 * the standing pose. The poses use body radii with the feet at y = 0 and negative y upwards, so
 * stroke widths are converted through px.
 */
import { Container } from 'pixi.js';
import { clamp } from '../../../frame/maths';
import { mixColor, WHITE } from '../../../frame/palette';
import type { SlideRun } from '../rules/state';
import { GEM } from '../tables/tuning';
import { HEAT, SEPHIN } from './colors';
import type { Projection } from './projection';
import type { SlidePen } from './sprites';

/** The mirror image's height, and how far above the ground it fades out, in world units. */
const MIRROR = { squeeze: 0.55, range: 0.3 } as const;
const BLINK = { every: 4.2, lasts: 0.14 } as const;
/**
 * An eye's height as a share of its width. Values up to 0.5 also swap the round pupil for a dash
 * in drawEye.
 */
const OPENNESS = { open: 1, happy: 0.45, squint: 0.35, blink: 0.15 } as const;

/** The Sephin facing right, in body radii around its feet. Its layer places, turns and mirrors it. */
export class SephinFigure {
  readonly layer = new Container();
  private readonly run: SlideRun;
  private body: number = SEPHIN.body;
  private darkTrim: number = SEPHIN.darkTrim;
  private lightTrim: number = SEPHIN.lightTrim;
  /** One screen pixel, in body radii. */
  private px = 1;

  constructor(
    private readonly view: Projection,
    private readonly pen: SlidePen,
  ) {
    this.run = view.run;
    this.layer.addChild(pen.view);
  }

  drawMain(): void {
    const { run, view, layer } = this;
    const dying = run.dyingT > 0 || run.dead;
    layer.position.set(view.sxOf(run.x), view.syOf(run.y));
    layer.rotation = run.tilt;
    // While invulnerable the figure flickers: it is faint whenever the sine is zero or negative,
    // about half the time. Dying stops the flicker.
    layer.alpha = run.invuln > 0 && !dying && Math.sin(42 * run.t) <= 0 ? 0.3 : 1;
    this.drawFigure(1, dying, !dying && run.streak === GEM.maxStreak);
  }

  drawMirrorImage(): void {
    const { run, view, layer } = this;
    const groundY = run.groundAt(run.x)?.y;
    // No image without ground below, with the body under the ground line, or during a dunk. The
    // layer then keeps its old pose, but nothing is drawn with its pen.
    if (groundY === undefined || groundY < run.y || run.dunkT > 0) return;
    const height = groundY - run.y;
    // The image fades evenly with height: at 0.15 above the ground it has half of the sea's
    // reflect value, and from 0.3 on none.
    layer.alpha = run.lvl.sea.reflect * clamp(1 - height / MIRROR.range, 0, 1);
    // The image's feet sink below the ground by the squeezed height, so a body 0.2 above it is
    // mirrored 0.11 beneath.
    layer.position.set(view.sxOf(run.x), view.syOf(groundY + MIRROR.squeeze * height));
    // In a slide the image follows the slope with the body; otherwise it leans the other way.
    layer.rotation = run.sliding && run.onGround ? run.tilt : -run.tilt;
    if (layer.alpha > 0) this.drawFigure(-MIRROR.squeeze, false, false);
  }

  private drawFigure(scaleY: number, dying: boolean, happy: boolean): void {
    const { run } = this;
    const radius = run.bodyR * run.S;
    const heat = run.lvl.sea.standPenalty === 'burn' ? 0.75 * run.stressRatio : 0;
    // The figure is drawn facing right, so facing flips it sideways. A negative scaleY turns the
    // mirror image upside down.
    this.layer.scale.set(run.facing * radius, scaleY * radius);
    // Undoes the layer's scale: with a radius of 20 px, one pixel is 0.05 body radii. It must be
    // set before a pose is drawn.
    this.px = 1 / radius;
    // The body is mixed first, because both trims take a quarter of its heated colour.
    this.body = mixColor(SEPHIN.body, HEAT, heat);
    this.darkTrim = mixColor(SEPHIN.darkTrim, this.body, 0.25);
    this.lightTrim = mixColor(SEPHIN.lightTrim, this.body, 0.25);
    if ((run.sliding && run.onGround) || run.diving || run.dunkT > 0) this.drawOnBelly();
    else this.drawOnFoot(dying, happy);
  }

  private drawOnBelly(): void {
    const { run, pen } = this;
    const y = -0.62;
    // The body grows longer with the work level: none up to 0.5, and at most 1.24 times from 1.3
    // on.
    const stretch = 1 + 0.3 * clamp(run.workLevel - 0.5, 0, 0.8);
    for (let k = 0; k < 3; k++) {
      const [lineX, lineY] = [-1.6 - 0.7 * k, y + 0.3 * (k - 1)];
      pen.line(lineX, lineY, lineX - 0.8, lineY, 2 * this.px, run.lvl.sea.trail, 0.5 - 0.12 * k);
    }
    this.oval(-0.9 * stretch, y, 0.6, 0.28, this.darkTrim);
    this.drawBody(y, 1.5 * stretch, 0.78);
    this.oval(0.3, y + 0.34, 1.15 * stretch, 0.42, SEPHIN.belly);
    this.oval(-0.5, y - 0.28, 0.8, 0.28, this.lightTrim, 0.6);
    this.oval(-1.35 * stretch, y + 0.45, 0.3, 0.18, SEPHIN.beak);
    this.oval(stretch + 0.45, y + 0.15, 0.55, 0.22, SEPHIN.beak);
    this.oval(stretch + 0.85, y + 0.15, 0.18, 0.12, SEPHIN.beakTip);
    this.drawEyes(stretch - 0.15, y - 0.2, 0.72, OPENNESS.squint);
  }

  private drawOnFoot(dying: boolean, happy: boolean): void {
    const { run, pen } = this;
    // Squash above 1 means taller and narrower: 1.2 gives a height of 2.76 and a width of 1.88,
    // against 2.3 and 2 at rest.
    const [w, h] = [2 - 0.6 * (run.squash - 1), 2.3 * run.squash];
    // Steps are taken only on the ground and above a small speed, so a standing figure does not
    // shuffle.
    const bob = run.onGround && Math.abs(run.vx) > 0.06 ? Math.sin(15 * run.t) : 0;
    const swing = run.onGround ? 0.12 * bob : 0.25 * Math.sin(18 * run.t);
    // The centre sits half a height above the feet, so a change of squash moves the head and not
    // the feet.
    const y = -0.5 * h + 0.05 * bob;
    for (const side of [-1, 1]) {
      this.oval(0.55 * side, -0.1 + 0.05 * bob * side, 0.42, 0.24, SEPHIN.beak);
      this.oval(0.52 * w * side, y + 0.1 + swing * side, 0.3, 0.7, this.darkTrim);
    }
    this.drawBody(y, 0.5 * w, 0.5 * h);
    this.oval(-0.16 * w, y - 0.14 * h, 0.22 * w, 0.24 * h, this.lightTrim, 0.7);
    this.oval(0, y + 0.12 * h, 0.34 * w, 0.34 * h, SEPHIN.belly);
    // A quarter turn points the tooth's tip forward as the beak.
    pen.stamp('tooth', 0.85, y - 0.02, 0.42, 0.75, SEPHIN.beak, 1, Math.PI / 2);
    if (happy) pen.arc(0.25, y + 0.05, 0.32, 0.15 * Math.PI, 0.85 * Math.PI, 1.6 * this.px, SEPHIN.beakTip);
    const blink = run.t % BLINK.every < BLINK.lasts ? OPENNESS.blink : OPENNESS.open;
    // Crossed eyes win over happy ones, and happy ones over a blink.
    this.drawEyes(0, y - 0.22 * h, 1, dying ? 'crossed' : happy ? OPENNESS.happy : blink);
  }

  private drawBody(y: number, rx: number, ry: number): void {
    const { px } = this;
    // The dark oval is one pixel larger than the body and the ball one pixel smaller, which leaves
    // a rim two pixels wide at any scale.
    this.oval(0, y, rx + px, ry + px, this.darkTrim);
    this.pen.stamp('ball', 0, y, 2 * (rx - px), 2 * (ry - px), this.body);
  }

  private drawEyes(x: number, y: number, size: number, openness: number | 'crossed'): void {
    const r = 0.2 * size;
    for (const row of [-1.1, 1]) {
      // Each eye overlaps the one before it, and must leave its pupil free.
      for (const column of [1, 0, -1]) this.drawEye(x + (0.2 + 1.35 * column) * r, y + row * r, r, openness);
    }
  }

  private drawEye(x: number, y: number, r: number, openness: number | 'crossed'): void {
    const { pen } = this;
    // On a phone an eye is under 5 px wide, and strokes of full width would run together.
    const stroke = Math.min(2 * this.px, 0.45 * r);
    if (openness === 'crossed') {
      const arm = 0.6 * r;
      pen.line(x - arm, y - arm, x + arm, y + arm, stroke, SEPHIN.eyeWhite);
      pen.line(x - arm, y + arm, x + arm, y - arm, stroke, SEPHIN.eyeWhite);
      return;
    }
    this.oval(x, y, r, r * openness, SEPHIN.eyeWhite);
    if (openness <= 0.5) {
      pen.line(x - 0.7 * r, y, x + 0.7 * r, y, 0.75 * stroke, SEPHIN.pupil);
      return;
    }
    this.oval(x + 0.3 * r, y, 0.42 * r, 0.42 * r, SEPHIN.pupil);
    this.oval(x + 0.4 * r, y - 0.15 * r, 0.15 * r, 0.15 * r, WHITE);
  }

  private oval(x: number, y: number, rx: number, ry: number, color: number, alpha = 1): void {
    this.pen.stamp('oval', x, y, 2 * rx, 2 * ry, color, alpha);
  }
}
