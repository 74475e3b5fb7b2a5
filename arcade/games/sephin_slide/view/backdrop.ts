/*
 * Paints the scenery behind the ground, split by how often it changes. `rebuild` bakes the sky and
 * shapes the ridges for one sea and size, so it has to run before `draw` can show them. `draw`
 * then only shifts the ridges and stamps the sea's dressing and the motes anew from the run's time
 * and camera. Sky and aurora ignore the camera, while the other parts follow it at a parallax of
 * their own.
 */
import { type Container, Graphics } from 'pixi.js';
import { BakedLayer } from '../../../frame/draw/bakedLayer';
import { Brush } from '../../../frame/draw/brush';
import { hashNoise, randRange, wrap } from '../../../frame/maths';
import { mixColor } from '../../../frame/palette';
import type { Sea } from '../tables/seas';
import { AURORA_GREEN } from './colors';
import type { Projection } from './projection';
import type { SlidePen } from './sprites';

/** Heights are parts of the field's height. */
const RIDGES = [
  { parallax: 0.18, amplitude: 0.055, base: 0.62, alpha: 0.35 },
  { parallax: 0.34, amplitude: 0.085, base: 0.72, alpha: 0.55 },
] as const;
const RIDGE_STEP = 8;
const AURORA_STEP = 4;
const STARS = 70;

/** `x` and `y` are parts of the area, `radius` is in pixels. */
function scatter(count: number, radius: readonly [number, number], speed: readonly [number, number]) {
  // Positions are kept as parts of the area, so the same scatter still fills it after a change of
  // size.
  return Array.from({ length: count }, () => ({
    x: Math.random(),
    y: Math.random(),
    radius: randRange(...radius),
    speed: randRange(...speed),
  }));
}

/** All that is behind the ground: sky, dressing, two ridges and motes. */
export class Backdrop {
  private readonly sky = new BakedLayer();
  private readonly ridges = RIDGES.map((ridge) => ({ ...ridge, shape: new Graphics() }));
  private readonly motes = scatter(34, [0.6, 2.4], [0.2, 1]);
  private readonly bubbles = scatter(14, [1.2, 3.8], [0.35, 1.15]);

  constructor(
    layer: Container,
    private readonly view: Projection,
    private readonly dressingPen: SlidePen,
    private readonly motePen: SlidePen,
  ) {
    // The order is back to front: the dressing lies over the sky but behind both ridges, and the
    // motes float before them.
    layer.addChild(this.sky, dressingPen.view, ...this.ridges.map(({ shape }) => shape), motePen.view);
  }

  /** For a new sea or a new size. */
  rebuild(): void {
    const { area, run, fieldTop } = this.view;
    const { h } = run.field;
    this.sky.bake(area, (context) => this.paintSky(new Brush(context), run.lvl.sea), 1);
    for (const { shape, parallax, amplitude, base, alpha } of this.ridges) {
      // A ridge moves left by `camX * h * parallax`, so its shape needs the area's width plus that
      // travel over the whole world. With a field 500 pixels high, a world 10 units long and a
      // parallax of 0.18, that is 900 pixels more.
      const length = area.w + run.lvl.worldW * h * parallax;
      // The bottom right and bottom left corners come first; the crest then runs from left to
      // right, and the polygon closes itself down the right side.
      const outline = [length, area.h, 0, area.h];
      for (let x = 0; x <= length; x += RIDGE_STEP) {
        const q = x / (0.85 * h);
        // The weights add up to 1, so the wave stays within -1 and 1. The crest of the first ridge
        // thus lies between 0.565 and 0.675 of the field's height.
        const wave = 0.5 * Math.sin(q) + 0.3 * Math.sin(2.3 * q + 1.7) + 0.2 * Math.sin(0.53 * q + 4.1);
        outline.push(x, fieldTop + (base - amplitude * wave) * h);
      }
      shape.clear().poly(outline).fill({ color: run.lvl.sea.horizon, alpha });
    }
  }

  private paintSky(brush: Brush, sea: Sea): void {
    const { area, run, fieldTop } = this.view;
    const { h } = run.field;
    const middle = fieldTop + h / 2;
    const low = mixColor(sea.sky, sea.skyLo, 0.65);
    brush.box(0, 0, area.w, middle + 0.1 * h).gradient([0.6, sea.sky], [1, low]);
    // This starts a hundredth of the field's height before the gradient ends, in the colour the
    // gradient ends with, so that no seam shows.
    brush.box(0, middle + 0.09 * h, area.w, area.h).fill(low);
    // Under water there is no sky to see.
    if (sea.drownPits) return;

    for (let i = 0; i < STARS; i++) {
      // One number sets both height and brightness, so stars fade towards the horizon: at 0 the
      // alpha is 0.4, at 0.75 it is 0.1. Noise from the index and the stage, not `Math.random`,
      // keeps the stars in place when the sky is baked again.
      const height = hashNoise(i, run.stageIdx + 7);
      brush
        .oval(hashNoise(i, run.stageIdx) * area.w, height * middle, 0.8)
        .fill(sea.sheen, 0.4 * (1 - height));
    }
    // The disc moves left by 0.13 of the width with each stage, from 0.8 in stage 0 to 0.54 in
    // stage 2.
    const [x, y, r] = [area.w * (0.8 - 0.13 * run.stageIdx), fieldTop + 0.27 * h, 0.09 * h];
    brush.haze(x, y, 4 * r, sea.horizon, 0.5);
    brush.oval(x, y, r).gradient([0, mixColor(sea.horizon, sea.sheen, 0.25)], [1, sea.sky]);
    brush.oval(x, y, 1.7 * r, 0.3 * r, -0.3).stroke(sea.sheen, 0.05 * r, 0.12);
  }

  draw(): void {
    const { area, run } = this.view;
    const { dressing, moteCol, moteDrift } = run.lvl.sea;
    if (dressing === 'aurora') this.drawAurora();
    else if (dressing === 'caustics') this.drawCaustics();
    else if (dressing === 'embers') this.drawEmbers();
    // The ridges move by the field's height, not by `S` as in `scroll`, so zooming does not shift
    // them against the sky.
    for (const { shape, parallax } of this.ridges) shape.x = -run.camX * run.field.h * parallax;
    for (const { x, y, radius, speed } of this.motes) {
      const sx = wrap(x * area.w - this.scroll(0.25), area.w);
      this.motePen.disc(sx, wrap(y * area.h + run.t * speed * moteDrift, area.h), radius, moteCol, 0.14);
    }
  }

  private scroll(parallax: number): number {
    return this.view.run.camX * this.view.run.S * parallax;
  }

  /** Each band is a curtain of strips that fades upward from its lower edge. */
  private drawAurora(): void {
    const { area, run, fieldTop } = this.view;
    const { h } = run.field;
    for (let k = 0; k < 3; k++) {
      const sway = h * (0.035 + 0.012 * k);
      const height = 2 * h * (0.03 + 0.014 * k);
      const color = k === 1 ? AURORA_GREEN : run.lvl.sea.sheen;
      // One strip more than fits keeps the right edge covered when the width is not a multiple of
      // the step.
      for (let x = 0; x < area.w + AURORA_STEP; x += AURORA_STEP) {
        const g = x / (0.7 * h) + run.t * (0.11 + 0.05 * k) + 2.1 * k;
        const y = fieldTop + h * (0.12 + 0.07 * k) + sway * (Math.sin(g) + 0.4 * Math.sin(2.7 * g + 1.3));
        this.dressingPen.stamp('veil', x, y, AURORA_STEP, height, color, 2 * (0.055 + 0.012 * k));
      }
    }
  }

  private drawCaustics(): void {
    const { area, run } = this.view;
    const { w, h } = area;
    const { sheen } = run.lvl.sea;
    // The shafts lean so far that they would shift by 0.12 of the width over the full height.
    const lean = -Math.atan((0.12 * w) / h);
    for (let k = 0; k < 6; k++) {
      const start = (k / 6) * 1.3 * w + 0.04 * w * Math.sin(0.35 * run.t + 1.7 * k);
      // The track is 1.3 widths long and starts 0.15 widths left of the area. A shaft, even with
      // its lean, is therefore out of sight when it wraps from one end to the other.
      const x = wrap(start - this.scroll(0.12), 1.3 * w) - 0.15 * w;
      const alpha = 2 * (0.035 + 0.012 * Math.sin(0.8 * run.t + k));
      this.dressingPen.stamp('shaft', x, 0.45 * h, 0.11 * w, 1.1 * h, sheen, alpha, Math.PI + lean);
    }
    for (const { x, y, radius, speed } of this.bubbles) {
      // Bubbles rise, as time is subtracted and y grows downward. With speeds from 0.35 to 1.15
      // that makes about 9 to 30 pixels per second.
      const [sx, sy] = [wrap(x * w - this.scroll(0.3), w), wrap(y * h - run.t * speed * 26, h)];
      this.dressingPen.stamp('bubble', sx, sy, 2 * radius + 1, 2 * radius + 1, sheen, 0.22);
    }
  }

  private drawEmbers(): void {
    const { area, run, fieldTop } = this.view;
    const { w } = area;
    const height = area.h - fieldTop - 0.3 * run.field.h;
    for (let k = 0; k < 5; k++) {
      // As with the caustics, the track overhangs the area, here by 0.1 widths on both sides. A
      // shaft is at most 0.16 widths wide, so it wraps unseen.
      const x = wrap((k / 5) * 1.2 * w - this.scroll(0.18), 1.2 * w) - 0.1 * w;
      const glow = 0.5 + 0.5 * Math.sin(0.9 * run.t + 1.9 * k);
      const [width, alpha] = [2 * w * (0.05 + 0.03 * glow), 2 * (0.03 + 0.045 * glow)];
      this.dressingPen.stamp('shaft', x, area.h - height / 2, width, height, run.lvl.sea.sheen, alpha);
    }
  }
}
