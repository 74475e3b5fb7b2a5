/*
 * Draws the flying Mudgin with its trail and fuse, and the Mudgins that waddle about after
 * landing. `drawFigure` paints the body for both, and `onBody` places fuses and hands so that they
 * follow its turn and direction. Both sorts fade at the sides of the world through `edgeAlpha`.
 * Poses are worked out from the Mudgin's own time, so no animation state is kept here.
 */
import { clamp, type Point } from '../../../frame/maths';
import { motionScale } from '../../../frame/motion';
import { lighten } from '../../../frame/palette';
import type { Mudgin } from '../rules/types';
import { WADDLE_MARGIN } from '../rules/waddle';
import { MUDGIN_KINDS, type WaddleStyle } from '../tables/mudgins';
import { WORLD } from '../tables/world';
import { FLAME } from './colors';
import type { Scene } from './scene';
import { FUSE_ROOT, SINGED } from './sprites/mudgins';

const FUSE_SECONDS = 1.5;
/** In radii of the Mudgin. */
const FUSE_LENGTH = 0.9;

/** On a wide screen the world's edges are in view, and a Mudgin fades out beyond them. */
function edgeAlpha(x: number): number {
  // Stays 1 inside the world, since the smaller distance to a side is not negative there. Half a
  // margin outside it is 0.5, and from a full margin on it is 0.
  return clamp(1 + Math.min(x, WORLD.w - x) / WADDLE_MARGIN, 0, 1);
}

/** A point of the Mudgin's own frame, given in radii, in the world. */
function onBody({ x, y, r, rot, dir }: Mudgin, forward: number, down: number): Point {
  const [cos, sin] = [Math.cos(rot), Math.sin(rot)];
  // `dir` mirrors the forward part before the rotation: unturned and with `dir` -1, one radius
  // forward lies at x - r.
  return { x: x + r * (dir * forward * cos - down * sin), y: y + r * (dir * forward * sin + down * cos) };
}

function drawFigure({ pen }: Scene, { kind, singed, x, y, rot, dir }: Mudgin): void {
  pen.sprite(singed ? 'singed' : kind, x, y, { rotation: rot, scaleX: dir, alpha: edgeAlpha(x) });
}

export function drawProjectile(scene: Scene): void {
  const { pen, sim } = scene;
  if (!sim.proj) return;
  const { kind, r, trail } = sim.proj;
  for (const [i, { x, y }] of trail.entries()) {
    // Later points are larger and stronger. Of ten, the first has 0.25 of the Mudgin's radius and
    // the last, at 0.9, has 0.79.
    const place = i / trail.length;
    const alpha = (0.05 + 0.22 * place) * motionScale() * edgeAlpha(x);
    pen.disc(x, y, r * (0.25 + 0.6 * place), MUDGIN_KINDS[kind].tint, alpha);
  }
  drawFigure(scene, sim.proj);
  if (kind === 'gulper') drawFuse(scene, sim.proj);
}

function drawFuse({ pen }: Scene, gulper: Mudgin): void {
  // After 0.75 s half the fuse is left and the spark is 0.45 radii from the root. From 1.5 s on
  // the spark stays at the root.
  const burnt = Math.min(1, gulper.t / FUSE_SECONDS);
  const alpha = edgeAlpha(gulper.x);
  const root = onBody(gulper, FUSE_ROOT.x, FUSE_ROOT.y);
  const spark = onBody(gulper, FUSE_ROOT.x, FUSE_ROOT.y - FUSE_LENGTH * (1 - burnt));
  pen.line(root.x, root.y, spark.x, spark.y, 1.5, 0x9a8a6a, alpha);
  pen.glow(spark.x, spark.y, 12, FLAME, 0.6 * alpha);
  pen.disc(spark.x, spark.y, 1.8 + 1.6 * burnt, FLAME, alpha);
}

interface Gait {
  /** How far the body is off the ground, in radii. */
  readonly lift: number;
  /** Where the hands are, in radii from the body's centre. */
  readonly hands: readonly Point[];
}

const bob = (t: number) => 0.35 * Math.abs(Math.sin(9 * t));

/**
 * Each gait is a plain function of time, in radii, so it fits Mudgins of any size.
 */
const GAITS: Readonly<Record<WaddleStyle, (t: number) => Gait>> = {
  wave: (t) => ({ lift: bob(t), hands: [{ x: -1.35 + 0.35 * Math.sin(10 * t), y: -1.1 }] }),
  salute: (t) => ({ lift: bob(t), hands: [{ x: 1.05, y: -0.85 }] }),
  stumble(t) {
    const flail = 0.7 * Math.sin(13 * t);
    // The negative lift lowers the body by up to 0.175 radii, and the hands swing in opposite
    // directions.
    return {
      lift: -bob(t) / 2,
      hands: [
        { x: -1.5, y: flail },
        { x: 1.5, y: -flail },
      ],
    };
  },
  heelclick(t) {
    // The sixth power leaves short, sharp jumps with pauses between them: a sine of 0.9 gives just
    // 0.53. Without the limit at 0, the even power would turn the negative half of the wave into
    // jumps as well.
    const jump = Math.max(0, Math.sin(3.4 * t)) ** 6;
    const y = 0.4 - 1.6 * jump;
    return {
      lift: bob(t) + 1.6 * jump,
      hands: [
        { x: -1.35, y },
        { x: 1.35, y },
      ],
    };
  },
};

export function drawWaddlers(scene: Scene): void {
  const { pen, sim } = scene;
  for (const waddler of sim.waddlers) {
    const { kind, singed, style, r, t, x, y } = waddler;
    const { lift, hands } = GAITS[style](t);
    // Lifts a copy, so the simulation's waddler stays on the ground while body and hands share the
    // raised centre.
    const posed = { ...waddler, y: y - lift * r };
    const color = lighten(singed ? SINGED : MUDGIN_KINDS[kind].tint, 0.3);
    drawFigure(scene, posed);
    for (const hand of hands) {
      // The sign picks the side of the body on which the arm begins, so each arm starts next to
      // its hand.
      const from = onBody(posed, 0.85 * Math.sign(hand.x), 0.1);
      const to = onBody(posed, hand.x, hand.y);
      pen.line(from.x, from.y, to.x, to.y, 0.22 * r, color, edgeAlpha(x));
      pen.disc(to.x, to.y, 0.22 * r, color, edgeAlpha(x));
    }
  }
}
