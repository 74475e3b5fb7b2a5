import { Container } from 'pixi.js';
import type { ArcadeSize } from '../../../frame/contract';
import { BakedLayer } from '../../../frame/draw/bakedLayer';
import { Brush } from '../../../frame/draw/brush';
import { hashNoise, wrap } from '../../../frame/maths';
import { mixColor } from '../../../frame/palette';
import { COLORS } from './colors';
import type { StarpillarPen } from './sprites';

const SKY_BANDS = 8;
const GLOW_LAYERS = 28;
const MOST_SPARKS = 110;
const STREAKS = 3;
/** Centres as parts of the screen, radii as parts of its longer side. */
const NEBULAE = [
  [0.1, 0.12, 0.3, COLORS.pillarEdge],
  [0.48, 0.42, 0.26, COLORS.pillarEdge],
  [0.2, 0.85, 0.32, COLORS.portal],
] as const;

export function drawBackground(bg: BakedLayer, { w, h }: ArcadeSize): void {
  const paint = (context: CanvasRenderingContext2D) => {
    const brush = new Brush(context);
    for (let band = 0; band < SKY_BANDS; band++) {
      const color = mixColor(COLORS.skyTop, COLORS.skyBottom, band / (SKY_BANDS - 1));
      brush.box(0, (band * h) / SKY_BANDS, w, h / SKY_BANDS + 2).fill(color);
    }
    for (const [x, y, radius, color] of NEBULAE)
      brush.haze(x * w, y * h, radius * Math.max(w, h), color, 0.13);
  };
  bg.bake({ w, h }, paint, 0.5);
}

/** One row of pixels across the pillar: faint layers from the widest to the narrowest add up to its core. */
function paintGlow(context: CanvasRenderingContext2D): void {
  const brush = new Brush(context);
  for (let layer = GLOW_LAYERS; layer > 0; layer--) {
    const p = layer / GLOW_LAYERS;
    const color =
      p < 0.5
        ? mixColor(COLORS.pillarCore, COLORS.pillarMid, 2 * p)
        : mixColor(COLORS.pillarMid, COLORS.pillarEdge, 2 * (p - 0.5));
    brush.box(GLOW_LAYERS - layer, 0, 2 * layer, 1).fill(color, 0.038);
  }
}

/** The pillar of light. All of it follows from the clock, so it has no state. */
export class StarpillarBackdrop {
  readonly view = new Container();
  private readonly glow = new BakedLayer({ anchor: { x: 0.5, y: 0 } });

  constructor(private readonly pen: StarpillarPen) {
    this.glow.bake({ w: 2 * GLOW_LAYERS, h: 1 }, paintGlow, 1);
    this.view.addChild(this.glow, pen.view);
  }

  /** The pillar swells with the intensity `k`, from 0 to 1. */
  draw(w: number, h: number, t: number, k: number): void {
    const { pen, glow } = this;
    const x = 0.84 * w + 0.01 * w * Math.sin(0.15 * t);
    const breath = 0.94 + 0.06 * Math.sin(1.6 * t);
    const widening = 1 + 0.34 * k;
    const spread = 0.19 * w * widening;
    glow.x = x;
    glow.setSize(0.4 * w * breath * widening, h);

    pen.begin();
    const sparks = Math.round(MOST_SPARKS * (0.7 + 0.3 * k));
    for (let i = 0; i < sparks; i++) this.drawSpark(i, x, spread, h, t);
    pen.stamp('beam', x, h / 2, 1.2 * h, 0.11 * w * widening, COLORS.pillarCore, 0.7 * breath, Math.PI / 2);
    pen.rect(x - 0.008 * w, 0, 0.016 * w, h, COLORS.pillarCore, 0.5 * breath);
    const pulseY = 1.4 * h * (1 - wrap(0.11 * t, 1)) - 0.2 * h;
    for (let bar = -5; bar <= 5; bar++) {
      const c = 1 - Math.abs(bar) / 6;
      const width = (0.012 + 0.01 * c) * w;
      const alpha = 0.17 * c * c * breath;
      pen.rect(x - width / 2, pulseY + 0.02 * h * bar, width, 0.022 * h, COLORS.pillarCore, alpha);
    }
    for (let i = 0; i < STREAKS; i++) this.drawStreak(i, x, spread, h, t);
    pen.end();
  }

  private drawSpark(i: number, pillarX: number, spread: number, h: number, t: number): void {
    const side = 2 * hashNoise(7.3, i) - 1;
    const far = Math.abs(side);
    const twinkle = 0.55 + 0.45 * Math.sin(t * (1.2 + 2.4 * hashNoise(31.7, i)) + i);
    this.pen.disc(
      pillarX + side * far * spread,
      (1.2 * hashNoise(19.1, i) - 0.1) * h,
      (0.6 + 1.5 * hashNoise(57.1, i)) * (1 - 0.4 * far),
      hashNoise(43.9, i) < 0.22 ? COLORS.warmSpark : COLORS.spark,
      (0.85 - 0.55 * far) * twinkle,
    );
  }

  /** A shooting star, seen in the first tenth of its period. */
  private drawStreak(i: number, pillarX: number, spread: number, h: number, t: number): void {
    const period = 9 + 11 * hashNoise(3.1, i);
    const progress = 10 * wrap(t / period + hashNoise(5.7, i), 1);
    if (progress > 1) return;
    const angle = 0.72 + 0.5 * hashNoise(17.5, i);
    const [dx, dy] = [h * Math.cos(angle), h * Math.sin(angle)];
    const x = pillarX + (2 * hashNoise(11.3, i) - 1) * 1.7 * spread + 0.95 * progress * dx;
    const y = (0.45 * hashNoise(13.9, i) - 0.08) * h + 0.95 * progress * dy;
    const fade = 0.75 * Math.sin(Math.PI * progress);
    this.pen.line(x - 0.15 * dx, y - 0.15 * dy, x, y, 1.6, COLORS.spark, 0.7 * fade);
    this.pen.disc(x, y, 1.7, COLORS.pillarCore, fade);
  }
}
