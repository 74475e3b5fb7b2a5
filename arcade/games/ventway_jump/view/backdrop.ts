/*
 * Paints the moving background behind the climb, with slower layers seeming further away.
 * Positions are drawn at random once, when `Backdrop` is built, or follow from an index; each
 * frame then derives the place on screen from `camY` by wrapping, so no scroll state is kept. As
 * the camera climbs, `camY` falls and the layers slide down. Drawing order is depth: silhouettes,
 * wall boxes, girders, then dust.
 */
import type { Box } from '../../../frame/field';
import { at } from '../../../frame/lists';
import { randRange, wrap } from '../../../frame/maths';
import { ARCADE_PALETTE, WHITE } from '../../../frame/palette';
import type { VentwaySim } from '../rules/sim';
import { H, W } from '../tables';
import { COLORS } from './colors';
import { inWindow } from './layout';
import { type VentwayPen, WALL_BOX } from './sprites';
import { REDUCED_MOTION } from './tuning';

/** Each layer scrolls at its `parallax` times the camera, and repeats after its `period`. */
const FAR = { count: 14, parallax: 0.22, period: 2 * H } as const;
/**
 * The four boxes are spread evenly over 864 units, so they sit 216 apart.
 */
const BOXES = { count: 4, parallax: 0.55, period: 1.35 * H } as const;
const MOTES = { count: 40, parallax: 0.4, gustShift: 0.12 * W } as const;
const GIRDER_PITCH = 0.2 * H;
const GUIDE_PITCH = W / 5;
/** In radians a second. */
const FAN_SPEED = 1.6;
/** Along a console, as parts of its width. */
const LAMPS = [0.2, 0.5, 0.8];

interface Silhouette extends Box {
  /** An index into `SILHOUETTES`. */
  readonly kind: number;
}

/**
 * The x range runs past both walls, so some shapes are cut off by the edges. The kind is taken
 * from the table's length, so a new drawing function joins in by being added there.
 */
function randomSilhouette(): Silhouette {
  return {
    x: randRange(-40, W + 40),
    y: randRange(0, FAR.period),
    w: randRange(40, 136),
    h: randRange(0.03 * H, 0.13 * H),
    kind: Math.floor(randRange(0, SILHOUETTES.length)),
  };
}

/** The depth of the shaft: distant machinery, wall boxes, girders and dust, over the canvas's background. */
export class Backdrop {
  private readonly far = Array.from({ length: FAR.count }, randomSilhouette);
  private readonly motes = Array.from({ length: MOTES.count }, () => ({
    x: randRange(0, W),
    y: randRange(0, H),
    r: randRange(0.5, 1.9),
  }));

  draw(pen: VentwayPen, { camY, clock }: VentwaySim, gustLean: number, darkness: number): void {
    for (const silhouette of this.far) {
      // Gives a y from -320 up to 960. A shape is at most 83.2 tall, so its jump from bottom to
      // top happens outside the window. A climb of 1000 moves it by 220.
      const y = wrap(silhouette.y - FAR.parallax * camY, FAR.period) - H / 2;
      // With reduced motion the clock is held at 0, which stops the fans and the lamps; the layers
      // still scroll.
      if (inWindow(y, silhouette.h))
        at(SILHOUETTES, silhouette.kind)(pen, silhouette, y, REDUCED_MOTION ? 0 : clock);
    }
    drawWallBoxes(pen, camY);
    drawGirders(pen, camY);

    // Runs from 0.18 in still air to 0.3 at a full lean, and full darkness leaves 40% of that.
    const alpha = (0.18 + 0.12 * Math.abs(gustLean)) * (1 - 0.6 * darkness);
    for (const { x, y, r } of this.motes) {
      // Larger motes shift further, as if nearer: at a full lean a radius of 0.5 moves 43.2 and
      // one of 1.9 moves 110.4. The shift follows the lean, so it goes back as the gust fades.
      const blown = gustLean * MOTES.gustShift * (0.4 + r);
      pen.disc(wrap(x + blown, W), wrap(y - MOTES.parallax * camY, H), r, COLORS.highlight, alpha);
    }
  }
}

function drawFanHousing(pen: VentwayPen, { x, w, h }: Silhouette, y: number, clock: number): void {
  pen.rect(x, y, w, h, COLORS.far);
  pen.rect(x, y, w, 2, COLORS.girder, 0.8);
  // The size is below the width, so at least one fan fits. A housing of 100 by 40 gets two fans of
  // 34, centred at 25 and 75; adding `k` to the angle keeps them out of step.
  const size = 0.85 * Math.min(w, h);
  const count = Math.floor(w / size);
  for (let k = 0; k < count; k++) {
    pen.stamp('fan', x + (w * (k + 0.5)) / count, y + h / 2, size, size, WHITE, 1, FAN_SPEED * clock + k);
  }
}

function drawConsole(pen: VentwayPen, { x, w, h }: Silhouette, y: number, clock: number): void {
  pen.rect(x, y, w, 0.35 * h, COLORS.far);
  // The lit lamp moves on once a second. Adding x sets consoles off against each other, and `wrap`
  // keeps the index valid where x is negative.
  const lit = wrap(Math.floor(clock + x), LAMPS.length);
  for (const [k, part] of LAMPS.entries()) {
    pen.disc(x + part * w, y + 0.175 * h, 2.5, k === lit ? COLORS.moving : COLORS.girder, 0.7);
  }
}

function drawLouvre(pen: VentwayPen, { x, w, h }: Silhouette, y: number): void {
  pen.rect(x, y, 0.4 * w, h, COLORS.far);
  // Slats are 6 apart and stop short of the lower edge, so the last one stays inside the panel.
  for (let top = 3; top < h - 6; top += 6)
    pen.rect(x + 3, y + top, 0.4 * w - 6, 3.5, ARCADE_PALETTE.blue, 0.13);
}

/**
 * Indexed by `Silhouette.kind`. The functions share one signature, though the louvre has no use
 * for the clock.
 */
const SILHOUETTES = [drawFanHousing, drawConsole, drawLouvre];

function drawWallBoxes(pen: VentwayPen, camY: number): void {
  for (let i = 0; i < BOXES.count; i++) {
    // Taking off the box's height lets it slide in from above the window instead of appearing at
    // the top. Odd boxes hang on the right wall and even ones on the left.
    const y = wrap((i * BOXES.period) / BOXES.count - BOXES.parallax * camY, BOXES.period) - WALL_BOX.h;
    if (inWindow(y, WALL_BOX.h)) pen.sprite('wallBox', i % 2 ? W - WALL_BOX.w / 2 : WALL_BOX.w / 2, y);
  }
}

function drawGirders(pen: VentwayPen, camY: number): void {
  // Girders move at the full speed of the camera, level with the plates. Starting one pitch higher
  // leaves no gap at the top: with `camY` at -352 they lie at -32, 96, 224 and so on.
  for (let y = wrap(-camY, GIRDER_PITCH) - GIRDER_PITCH; y < H; y += GIRDER_PITCH) {
    pen.rect(0, y, W, 6, COLORS.girder, 0.7);
    pen.rect(0, y + 2, W, 2, COLORS.shaft, 0.9);
  }
  // Upright guides look the same at any height, so they need no scrolling. They stand at 80, 160,
  // 240 and 320.
  for (let x = GUIDE_PITCH; x < W; x += GUIDE_PITCH) pen.rect(x - 1, 0, 2, H, COLORS.girder, 0.25);
  pen.rect(0, 0, 3, H, COLORS.girder, 0.5);
  pen.rect(W - 3, 0, 3, H, COLORS.girder, 0.5);
}
