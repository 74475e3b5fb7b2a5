/*
 * Paints what lies behind a deck: the ship's frame, the breaches and drifting dust. `drawBackdrop`
 * keeps no state and derives everything from the camera and the time, whereas `Dust` holds motes
 * that move only through `stepMotes`. The backdrop is placed relative to the field and the dust in
 * map coordinates, so the two need pens with different origins.
 */
import { hashNoise, randRange, wrap } from '../../../frame/maths';
import { ARCADE_PALETTE } from '../../../frame/palette';
import type { HulkDeck } from '../tables/decks';
import type { Camera } from './camera';
import { DOOR, HULL } from './colors';
import type { HulkPen } from './sprites';
import { BREACH_PARALLAX } from './sprites/breach';

const GRID_PARALLAX = 0.5;
const GRID_STEP = 4;
const MOTE_COUNT = 90;
const LAMP_COLORS: Readonly<Record<HulkDeck['id'], number>> = {
  hulk: ARCADE_PALETTE.blue,
  reactor: DOOR.body,
};

/** The ship's frame and the breaches. The pen's origin is the top-left corner of the field. */
export function drawBackdrop(pen: HulkPen, camera: Camera, deck: HulkDeck, time: number): void {
  drawFrame(pen, camera, LAMP_COLORS[deck.id], time);
  for (const [i, { c, r, w, h }] of deck.breaches.entries()) {
    // Only the offset from the deck's middle is scaled. On a deck 48 wide with the camera at 0, a
    // centre at 25.5 lands at 24 + 1.5 * BREACH_PARALLAX.
    const x = deck.w / 2 + (c + w / 2 - deck.w / 2 - camera.camX) * BREACH_PARALLAX;
    const y = deck.h / 2 + (r + h / 2 - deck.h / 2 - camera.camY) * BREACH_PARALLAX;
    // `sees` takes map coordinates, so the camera position is added back.
    if (camera.sees(camera.camX + x, camera.camY + y, w)) pen.sprite(`breach:${deck.id}:${i}`, x, y);
  }
}

/** A grid of lines, with girders, pipes and a few flickering lamps along it. */
function drawFrame(pen: HulkPen, camera: Camera, lampColor: number, time: number): void {
  const hairline = 1 / camera.layout.ts;
  const [shiftX, shiftY] = [camera.camX * GRID_PARALLAX, camera.camY * GRID_PARALLAX];
  // The extra half step keeps girders and glows centred just outside the edge from popping in.
  const right = camera.right - camera.camX + GRID_STEP / 2;
  const bottom = camera.bottom - camera.camY + GRID_STEP / 2;
  const firstRow = Math.floor((shiftY + camera.top - camera.camY) / GRID_STEP);
  for (let row = firstRow; row * GRID_STEP - shiftY < bottom; row++) {
    // Rounding down starts at or before the left edge: with camX 10 the shift is 5, the first
    // column 1, and its x is -1.
    for (let column = Math.floor(shiftX / GRID_STEP); column * GRID_STEP - shiftX < right; column++) {
      const x = column * GRID_STEP - shiftX;
      const y = row * GRID_STEP - shiftY;
      pen.rect(x, y, GRID_STEP, hairline, HULL.edge, 0.06);
      pen.rect(x, y, hairline, GRID_STEP, HULL.edge, 0.06);
      if (row % 2 === 0) pen.sprite('pipes', x + GRID_STEP / 2, y + GRID_STEP / 2);
      if (column % 2 !== 0) continue;
      pen.sprite('girder', x, y + GRID_STEP / 2);
      // Depends on the cell alone, so a lamp keeps its place and rhythm from frame to frame.
      const seed = hashNoise(column, row);
      if (seed < 0.5) continue;
      // Swings between 0.5 and 1; the seed shifts the phase so that lamps do not pulse together.
      const light = 0.75 + 0.25 * Math.sin(2 * time + 40 * seed);
      pen.glow(x, y, 2, lampColor, 0.2 * light);
      pen.rect(x - 0.2, y - 0.05, 0.4, 0.1, lampColor, 0.5 * light);
    }
  }
}

interface Mote {
  x: number;
  y: number;
  readonly vx: number;
  readonly vy: number;
  readonly radius: number;
  readonly alpha: number;
}

/** The dust that drifts through one deck. */
export class Dust {
  private readonly motes: readonly Mote[];

  constructor(private readonly deck: HulkDeck) {
    this.motes = Array.from({ length: MOTE_COUNT }, () => ({
      x: randRange(0, deck.w),
      y: randRange(0, deck.floorRow),
      vx: randRange(-0.175, 0.175),
      vy: randRange(-0.11, 0.11),
      radius: randRange(0.02, 0.07),
      alpha: randRange(0.06, 0.22),
    }));
  }

  stepMotes(dt: number): void {
    for (const mote of this.motes) {
      // A mote that drifts off one side comes back at the other, so the dust never thins out.
      mote.x = wrap(mote.x + mote.vx * dt, this.deck.w);
      mote.y = wrap(mote.y + mote.vy * dt, this.deck.floorRow);
    }
  }

  draw(pen: HulkPen, camera: Camera): void {
    for (const { x, y, radius, alpha } of this.motes) {
      if (camera.sees(x, y, 1)) pen.disc(x, y, radius, ARCADE_PALETTE.text, alpha);
    }
  }
}
