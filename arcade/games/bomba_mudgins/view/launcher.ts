/*
 * Draws the thrower with the loaded and waiting Mudgins, and also the coins and the aiming dots.
 * The belly's height links the parts: pulling or charging presses it down, and the loaded Mudgin
 * sinks with it.
 */
import { lerp } from '../../../frame/maths';
import { ARCADE_PALETTE } from '../../../frame/palette';
import { PREVIEW, previewDots } from '../rules/aim';
import { kindAt, MUDGIN_KINDS } from '../tables/mudgins';
import { GROUND_Y, LAUNCH } from '../tables/world';
import type { Scene } from './scene';
import { BELLY } from './sprites/glut';

const METER = { x: 210, y: 404, w: 8, h: 60 } as const;
const WAITING_SCALE = 0.7;
/** In screen pixels. */
const MIN_DOT_RADIUS = 2;

export function drawLauncher(scene: Scene): void {
  const { sim, pen } = scene;
  // The aim power remains set between launches, so it presses the belly only during a drag or a
  // charge. Full power takes 22 % off the height.
  const squash = sim.dragging || sim.charging ? sim.aimPower : 0;
  const bellyRy = BELLY.ry * (1 - 0.22 * squash) + sim.bellyW;
  // Derived from the height, so that the belly's underside stays 4 units below the ground line
  // however flat it gets.
  const bellyY = GROUND_Y + 4 - bellyRy;
  pen.sprite('glutBody', LAUNCH.x, 482);
  pen.sprite('glutBelly', LAUNCH.x, bellyY, { scaleY: bellyRy / BELLY.ry });
  pen.sprite('glutHead', 70, 448);
  if (sim.charging) drawMeter(scene);

  if (sim.state === 'fly' || sim.state === 'over') return;
  // Puts the Mudgin's underside 2 units below the top of the belly, whatever its radius.
  pen.sprite(sim.nextKind, LAUNCH.x, bellyY - bellyRy + 2 - MUDGIN_KINDS[sim.nextKind].r);
  for (const n of [1, 2]) {
    // Continues the launch count: in camp 1 with index 3 loaded, indices 4 and 5 give a mudgin and
    // a spring.
    const kind = kindAt(sim.camp, sim.queueIdx + n);
    pen.sprite(kind, 218 + 26 * n, GROUND_Y - WAITING_SCALE * MUDGIN_KINDS[kind].r, {
      scaleX: WAITING_SCALE,
    });
  }
}

function drawMeter({ sim, pen, px }: Scene): void {
  const { x, y, w, h } = METER;
  const edge = Math.max(1.5, px);
  pen.rect(x - edge, y - edge, w + 2 * edge, h + 2 * edge, ARCADE_PALETTE.border2);
  pen.rect(x, y, w, h, ARCADE_PALETTE.bg);
  // Fills from the bottom up: a power of 0.25 covers the lowest 15 of 60 units.
  pen.rect(x, y + h * (1 - sim.aimPower), w, h * sim.aimPower, ARCADE_PALETTE.gold);
}

export function drawCoins({ sim, pen }: Scene): void {
  for (const { x, y, t } of sim.coins) pen.stamp('coin', x, y, 1.2 + 6.8 * Math.abs(Math.cos(11 * t)), 6.8);
}

/** The path of the last launch, and the start of the next one while the player adjusts it. */
export function drawAimGuide({ sim, pen, px }: Scene): void {
  if (sim.state !== 'aim') return;
  const least = MIN_DOT_RADIUS * px;
  for (const [i, { x, y }] of sim.lastArc.entries()) {
    pen.disc(
      x,
      y,
      Math.max(1.6, least),
      ARCADE_PALETTE.textDim,
      lerp(0.34, 0.08, i / (sim.lastArc.length - 1)),
    );
  }
  if (!sim.dragging && !sim.charging && !sim.turning) return;
  for (const [i, { x, y }] of previewDots(sim).entries()) {
    // Counts simulation steps along the path, and dots further along are smaller and fainter.
    const step = (i + 1) * PREVIEW.stepsPerDot;
    pen.disc(
      x,
      y,
      Math.max(3 - 0.08 * step, least),
      ARCADE_PALETTE.gold,
      0.75 - 0.03 * (step - PREVIEW.stepsPerDot),
    );
  }
}
