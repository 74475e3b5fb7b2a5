/*
 * Scripts the game for demonstration: the bot holds the arrow keys, and each named moment brings
 * the sim to a state to be shown. Many moments first lift the drone to a score with an empty shaft
 * and let the bot play on from there. Some then replace what is in the window by a fixed
 * arrangement and run a little further. The lift has to come before the arrangement, because
 * arranged heights count from the camera that the lift moves. Sim fields are written directly, so
 * position, speed and `prevFeet` have to be set to fit each other.
 */
import { type DemoRun, defineDemo } from '../../frame/demo';
import { retain } from '../../frame/lists';
import { botSteer } from './bot';
import { VentwayJumpGame } from './game';
import { xGap } from './rules/geometry';
import type { VentwaySim } from './rules/sim';
import type { Platform } from './rules/types';
import { BOUNCE_SPEED, CAMERA_LEAD, DRONE_RADIUS, HEIGHT_UNIT, W } from './tables';

/** The middle of the dark band V-12, in points. */
const DEEP_DARK = 690;

/** Puts the drone at the height of a score, rising from a plate in a shaft that is built anew. */
function liftTo(sim: VentwaySim, score: number): void {
  const dy = -score * HEIGHT_UNIT;
  for (const list of [sim.plats, sim.gnats, sim.scraps, sim.drafts, sim.seams]) list.length = 0;
  Object.assign(sim, { dy, vy: -BOUNCE_SPEED, prevFeet: dy + DRONE_RADIUS, camY: dy - CAMERA_LEAD });
  // ensurePlatforms builds upwards from `highestY`, so the new shaft goes on from the one plate
  // under the drone.
  sim.highestY = dy + 2 * DRONE_RADIUS;
  sim.plats.push({ x: sim.dx, y: sim.highestY, kind: 'normal', vx: 0 });
}

/** The scripted player dodges neither gnats nor seams, and a moment must not end in its death. */
function protect(sim: VentwaySim): void {
  retain(sim.gnats, ({ x, y }) => Math.hypot(xGap(sim.dx, x), y - sim.dy) > 4 * DRONE_RADIUS);
  // Seams kill only close to a wall, so they are removed only when the drone is near one. Those
  // that end more than two radii above it stay in the picture.
  if (xGap(sim.dx, 0) < 3 * DRONE_RADIUS) retain(sim.seams, ({ y1 }) => y1 < sim.dy - 2 * DRONE_RADIUS);
}

function climb(sim: VentwaySim, { play }: DemoRun, from: number): void {
  liftTo(sim, from);
  // The callback is there for its side effect: it clears the way again and again, and its constant
  // false reports no early end.
  play(2.5, () => {
    protect(sim);
    return false;
  });
}

/** Replaces what is in the window by these plates, whose y counts from its top. */
function arrange(sim: VentwaySim, plats: readonly Omit<Platform, 'vx'>[]): void {
  // The list is filled in place and stays the same array. With `vx` at 0 even a plate of the kind
  // "moving" stands still, so the picture comes out as arranged.
  sim.plats.splice(0, sim.plats.length, ...plats.map((plat) => ({ ...plat, y: sim.camY + plat.y, vx: 0 })));
  for (const list of [sim.gnats, sim.scraps, sim.drafts, sim.seams]) list.length = 0;
}

function addScrapArc(sim: VentwaySim, x: number, y: number): void {
  // From x 270 and y 110 this gives scraps at x 270, 290, 310 and 330, with heights 110, 72, 58
  // and 72 below the top of the window.
  for (const [k, rise] of [0, 38, 52, 38].entries()) {
    sim.scraps.push({ x: x + 20 * k, y: sim.camY + y - rise, taken: false });
  }
}

/** The drone at a wall, with hot grilles, three gnats, an updraft, a seam and a gust. */
function stageHeaviest(sim: VentwaySim): void {
  const { camY, clock } = sim;
  // Cancels the clock that cyclePart adds, so the grilles stand at 0.6 of their cycle whenever the
  // stage is set. The 1.8 has to equal GRILLE.cycle for that.
  const phase = 0.6 - clock / 1.8;
  arrange(sim, [
    { x: 290, y: 560, kind: 'live', phase },
    { x: 60, y: 430, kind: 'normal' },
    { x: 160, y: 300, kind: 'live', phase },
    { x: 250, y: 165, kind: 'normal' },
    { x: 120, y: 40, kind: 'live', phase },
  ]);
  addScrapArc(sim, 270, 110);
  for (const y of [90, 200, 500]) sim.gnats.push({ x: 180, y: camY + y, vx: y / 4, armored: y === 200 });
  sim.drafts.push({ x: 260, y: camY + 60, w: 110, h: 500 });
  sim.seams.push({ y0: camY - 200, y1: camY + 230 });
  sim.gust = { phase: 'blow', dir: 1, t: 1 };
  // At 330 the drone starts 100 below the lower end of the seam at 230, so it can be at the wall
  // and rise for a moment without dying.
  Object.assign(sim, { dx: W - 12, dy: camY + 330, vy: -400 });
}

export const demos = {
  ventway_jump: defineDemo(VentwayJumpGame, {
    play({ sim, input }) {
      const steer = botSteer(sim);
      input.hold('arrowleft', steer < 0);
      input.hold('arrowright', steer > 0);
    },
    moments: {
      start: (_game, { wait }) => wait(0.3),
      best(game, { play }) {
        // With a best of 20 the celebration starts as soon as the score passes it; the last 0.15
        // seconds let it be seen.
        game.getBest = () => 20;
        play(20, () => game.sim.score > 20);
        play(0.15);
      },
      plates({ sim }, run) {
        climb(sim, run, 100);
        arrange(sim, [
          { x: 90, y: 90, kind: 'burnout' },
          { x: 300, y: 120, kind: 'hinged', tilt: -1 },
          { x: 190, y: 180, kind: 'live', phase: 0.35 - sim.clock / 1.8 },
          { x: 70, y: 260, kind: 'moving' },
          { x: 330, y: 290, kind: 'loose' },
          { x: 200, y: 380, kind: 'magnet' },
          { x: 80, y: 470, kind: 'burnout', spent: true },
          { x: 310, y: 520, kind: 'coil' },
        ]);
        // `prevFeet` has to be moved along with the drone: stepPlats passes over plates whose top
        // is above the old feet, and the magnet below would be missed.
        Object.assign(sim, { dx: 190, dy: sim.camY + 350, prevFeet: sim.camY + 350, vy: 600 });
        // The bot may have been holding on to a plate that the arrangement has just removed.
        sim.hold = null;
        run.wait(0.02);
        run.play(0.3);
      },
      late: ({ sim }, run) => climb(sim, run, 500),
      heaviest({ sim }, run) {
        liftTo(sim, DEEP_DARK);
        run.play(0.6);
        stageHeaviest(sim);
        run.wait(0.05);
      },
      death({ sim }, run) {
        climb(sim, run, 270);
        sim.die('gnat');
        run.wait(0.2);
      },
      thumbnail({ sim, input }, run) {
        climb(sim, run, 70);
        arrange(sim, [
          { x: 130, y: 400, kind: 'coil' },
          { x: 310, y: 372, kind: 'magnet' },
          { x: 62, y: 262, kind: 'moving' },
        ]);
        addScrapArc(sim, 200, 290);
        sim.gnats.push({ x: 335, y: sim.camY + 262, vx: 0, armored: false });
        sim.drafts.push({ x: 310, y: sim.camY, w: 100, h: 365 });
        Object.assign(sim, { dx: 128, dy: sim.camY + 370, prevFeet: sim.camY + 370, vy: 600, hold: null });
        // Lets go of whatever the bot still holds, so that only the right key steers the picture.
        input.clear();
        input.keyDown('arrowright');
        run.wait(0.09);
      },
    },
    sustain({ sim }, frame) {
      // Set anew every sixth frame, before the drone has risen far; at 400 upwards and 60 frames a
      // second that is about 40 units.
      if (frame % 6 === 0) stageHeaviest(sim);
    },
    crop: [0.305, 0.31, 0.39],
  }),
};
