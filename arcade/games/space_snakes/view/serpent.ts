/*
 * Draws the serpent from `sim.snake`, whose index 0 is the head, in its normal, phasing, braking
 * and wrecked looks. `drawSerpent` first turns the cells into segments with a pixel position,
 * width and colour, and then draws links, plates and head in that order, so that the later ones
 * cover the earlier. In a wreck the segments drift apart and blink while rings spread from
 * `deathCell`. All of it is worked out anew from the simulation, so the same state gives the same
 * picture.
 */
import type { Cell } from '../../../frame/grid';
import { at } from '../../../frame/lists';
import { clamp, hashNoise, lerp } from '../../../frame/maths';
import { ARCADE_PALETTE, darken, mixColor } from '../../../frame/palette';
import { distance } from '../rules/cells';
import type { SnakesSim } from '../rules/sim';
import { ENDING_SECONDS } from '../tables/tuning';
import { COLORS } from './colors';
import type { BoardScene } from './scene';
import type { SnakesPen } from './sprites';

/** In cells. */
const WIDTH = { head: 0.94, tail: 0.4 } as const;
/**
 * A little over half a cell, so that a stub starting at the centre reaches just past the cell's
 * edge.
 */
const WORMHOLE_STUB = 0.55;
const WRECK_DRIFT = 0.5;
/** The least cell size in pixels at which a detail of the head can be made out. */
const DETAIL_FROM = { fins: 9, eyes: 10 } as const;
const PHASE_ALPHA = 0.45;
/** Links are darker than the segments, which then read as plates. */
const LINK_SHADE = 0.25;
/** The tail is about as dark as the board, so each segment has a rim in the neck's colour. */
const RIM_ALPHA = 0.55;

/** A segment as it is on the screen. */
interface Segment {
  /**
   * The cell without the wreck's drift, so `drawLink` still recognises neighbours by it when `x`
   * and `y` have moved.
   */
  readonly cell: Cell;
  readonly x: number;
  readonly y: number;
  /** As a share of a cell. */
  readonly width: number;
  readonly color: number;
}

export function drawSerpent(pen: SnakesPen, scene: BoardScene, sim: SnakesSim): void {
  const { cell } = scene.geometry;
  const { scaleA, scaleB, glow } = scene.palette;
  const phasing = sim.phaseSteps > 0 && !sim.ending;
  const alpha = phasing ? PHASE_ALPHA : 1;
  const segments = sim.snake.map((_, i) => segmentAt(scene, sim, i));
  // From the tail forward, so that the parts nearer the head lie on top. All links are drawn
  // before the first plate, otherwise they would run across the plates.
  for (let i = segments.length - 1; i > 0; i--)
    drawLink(pen, cell, at(segments, i), at(segments, i - 1), alpha);
  for (let i = segments.length - 1; i > 0; i--) {
    const { x, y, width, color } = at(segments, i);
    pen.sprite('segment', x, y, { scaleX: width, tint: color, alpha });
    if (phasing) pen.sprite('outline', x, y, { scaleX: width, tint: glow, alpha: 0.8 });
    else if (!sim.dead) pen.sprite('outline', x, y, { scaleX: width, tint: scaleB, alpha: RIM_ALPHA });
    // Segments 3, 6, 9 and so on carry a small inner plate in the head's colour.
    if (i % 3 === 0 && !sim.dead) {
      pen.sprite('segment', x, y, { scaleX: 0.44 * width, tint: scaleA, alpha: 0.3 * alpha });
    }
  }
  drawHead(pen, scene, sim, at(segments, 0), alpha);
  if (sim.deathCell) drawWreckRings(pen, scene, sim.deathCell, wreckProgress(sim));
}

/**
 * Gives 0 when `endT` equals `ENDING_SECONDS` and 1 when it is down to 0. Without `dead` it stays
 * 0, so a won board does not fall apart.
 */
function wreckProgress({ dead, endT }: SnakesSim): number {
  return dead ? clamp(1 - endT / ENDING_SECONDS, 0, 1) : 0;
}

function segmentAt(scene: BoardScene, sim: SnakesSim, index: number): Segment {
  const cell = at(sim.snake, index);
  const drift = WRECK_DRIFT * wreckProgress(sim);
  // The noise depends on the index and the axis alone, so a segment keeps its direction from frame
  // to frame and just the distance grows. A noise of 0.75 at full progress gives 0.5 * 2 * 0.25 =
  // 0.25 cells.
  const offset = (axis: number) => drift * 2 * (hashNoise(3.7 * index, axis) - 0.5);
  return {
    cell,
    x: scene.cx(cell.x + offset(1)),
    y: scene.cy(cell.y + offset(2)),
    width: lerp(WIDTH.head, WIDTH.tail, index / Math.max(1, sim.length - 1)),
    color: segmentColor(scene, sim, index),
  };
}

function segmentColor({ palette }: BoardScene, { dead, t, length }: SnakesSim, index: number): number {
  // Changes colour 20 times a second. It is tested first, so the wrecked head blinks along with
  // the body.
  if (dead) return Math.floor(20 * t) % 2 === 0 ? ARCADE_PALETTE.red : COLORS.wreckBlink;
  if (index === 0) return palette.scaleA;
  // At a length of 11, segment 1 has the pure neck colour and segment 6 is mixed at 5 / 10. The
  // lower bound of 1 avoids a division by zero.
  return mixColor(palette.scaleB, palette.scaleC, (index - 1) / Math.max(1, length - 1));
}

/**
 * `from` is the segment nearer the tail, and the link takes its colour.
 */
function drawLink(pen: SnakesPen, cell: number, from: Segment, to: Segment, alpha: number): void {
  const width = 0.8 * cell * lerp(from.width, to.width, 0.5);
  const color = darken(from.color, LINK_SHADE);
  if (distance(from.cell, to.cell) <= 1) {
    pen.line(from.x, from.y, to.x, to.y, width, color, alpha);
    return;
  }
  // The link goes through a wormhole: each end runs out to its own edge.
  const dx = Math.sign(from.cell.x - to.cell.x) * WORMHOLE_STUB * cell;
  const dy = Math.sign(from.cell.y - to.cell.y) * WORMHOLE_STUB * cell;
  // With `from` in column 0 and `to` in column 19, `dx` is negative: this stub leaves column 0 to
  // the left, and the next one leaves column 19 to the right.
  pen.line(from.x, from.y, from.x + dx, from.y + dy, width, color, 0.75 * alpha);
  pen.line(to.x, to.y, to.x - dx, to.y - dy, width, color, 0.75 * alpha);
}

function drawHead(pen: SnakesPen, scene: BoardScene, sim: SnakesSim, head: Segment, alpha: number): void {
  const { cell } = scene.geometry;
  const { x, y, color: tint } = head;
  const { dir } = sim;
  // The sprites are painted facing right, so the angle of `dir` is their rotation; a `dir` of (0,
  // 1) gives a quarter turn, which points down.
  const rotation = Math.atan2(dir.y, dir.x);
  pen.glow(x, y, 1.5 * cell, tint, 0.22 * alpha);
  if (cell >= DETAIL_FROM.fins) pen.sprite('fins', x, y, { rotation, tint, alpha: 0.65 * alpha });
  pen.sprite('head', x, y, { rotation, tint, alpha });
  if (sim.ending) return;
  if (cell >= DETAIL_FROM.eyes) drawEyes(pen, scene, head, dir);
  if (sim.braking > 0) {
    const flash = Math.sin(40 * sim.t) > 0 ? 1 : 0.35;
    pen.sprite('chevron', x + 1.1 * cell * dir.x, y + 1.1 * cell * dir.y, { rotation, alpha: flash });
  }
}

function drawEyes(pen: SnakesPen, { geometry, palette }: BoardScene, head: Segment, dir: Cell): void {
  const { cell } = geometry;
  const radius = Math.max(1.5, 0.13 * cell);
  for (const across of [-0.24, 0.24]) {
    // (-dir.y, dir.x) is `dir` turned by a quarter, so `across` moves an eye sideways and 0.14
    // moves it forward. Facing right, the eyes are at (0.14, -0.24) and (0.14, 0.24) cells from
    // the centre.
    const x = head.x + (0.14 * dir.x - across * dir.y) * cell;
    const y = head.y + (0.14 * dir.y + across * dir.x) * cell;
    pen.disc(x, y, radius, palette.deep);
    // The glint looks ahead and stays inside the eye, as 0.3 + 0.42 is less than the full radius.
    pen.disc(x + 0.3 * radius * dir.x, y + 0.3 * radius * dir.y, 0.42 * radius, ARCADE_PALETTE.textBright);
  }
}

function drawWreckRings(pen: SnakesPen, scene: BoardScene, { x, y }: Cell, progress: number): void {
  const fade = 1 - progress;
  const ring = (reach: number, thickness: number) => {
    // Both rings start at 0.4 cells; by the end the outer has grown to 2.8 and the inner to 1.84,
    // by then faded to nothing.
    const radius = (0.4 + 2.4 * progress * reach) * scene.geometry.cell;
    pen.ring(scene.cx(x), scene.cy(y), radius, Math.max(1, thickness * fade), ARCADE_PALETTE.red, 0.9 * fade);
  };
  ring(1, 3);
  ring(0.6, 2);
}
