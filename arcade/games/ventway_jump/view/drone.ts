import { ARCADE_PALETTE } from '../../../frame/palette';
import type { VentwaySim } from '../rules/sim';
import type { MagnetHold } from '../rules/types';
import { DRONE_RADIUS, MAGNET, RUSH_SPEED } from '../tables';
import { COLORS } from './colors';
import type { Effects } from './effects';
import type { VentwayPen } from './sprites';
import { REDUCED_MOTION } from './tuning';

const { blue, gold, goldDim, textBright } = ARCADE_PALETTE;
/** The unit of all the drone's parts. */
const S = DRONE_RADIUS;

/** Draws the drone around the origin of a pen of its own, and poses that pen at a point of the window. */
export function drawDrone(pen: VentwayPen, x: number, y: number, sim: VentwaySim, fx: Effects): void {
  const { view } = pen;
  view.position.set(x, y);
  view.rotation = fx.wreck?.rot ?? 0.3 * fx.lean;
  view.alpha = fx.droneAlpha;
  view.scale.set(1 + 0.28 * fx.squash - 0.2 * fx.stretch, 1 - 0.34 * fx.squash + 0.34 * fx.stretch);

  if (sim.vy < 0 && !sim.dead) drawJet(pen, -sim.vy, fx);
  drawAntenna(pen, -1, fx.ant.a);
  drawAntenna(pen, 1, fx.ant.a);
  pen.sprite('drone', 0, 0);
  const pupilX = 0.28 * S * fx.eye;
  pen.disc(pupilX, -0.1 * S, 0.32 * S, sim.dead ? COLORS.spent : blue);
  if (!sim.dead) pen.disc(pupilX + 0.1 * S, -0.2 * S, 0.12 * S, textBright);
  if (sim.hold) drawHold(pen, sim.hold);
}

function drawJet(pen: VentwayPen, speed: number, { stretch, flare }: Effects): void {
  const length = S * ((1.5 + 0.9 * stretch) * flare - 0.2);
  pen.stamp('jet', 0, 0.7 * S + length / 2, 0.8 * S, length);
  if (speed <= RUSH_SPEED || REDUCED_MOTION) return;
  for (let k = -1; k <= 1; k++) pen.rect(0.85 * S * k - 0.75, (1.9 + 0.5 * k) * S, 1.5, 0.9 * S, blue, 0.3);
}

function drawAntenna(pen: VentwayPen, side: number, deflection: number): void {
  const tipX = 0.9 * S * (side + deflection);
  const tipY = S * (-1.5 + 0.2 * Math.abs(deflection));
  pen.line(0.5 * S * side, -0.7 * S, tipX, tipY, 2, goldDim);
  pen.disc(tipX, tipY, 0.16 * S, gold);
}

/** The time until the launch, and an arrow that grows with the aim. */
function drawHold(pen: VentwayPen, { t, aim }: MagnetHold): void {
  pen.rect(-S, -1.5 * S, 2 * S, 3, COLORS.shaft, 0.7);
  pen.rect(-S, -1.5 * S, 2 * S * (1 - t / MAGNET.seconds), 3, COLORS.magnet);
  if (Math.abs(aim) <= 0.02) return;
  const side = Math.sign(aim);
  const [tipX, y] = [S * (1.2 * side + 2.6 * aim), -1.9 * S];
  pen.line(0.9 * S * side, y, tipX, y, 2.5, COLORS.magnet);
  pen.stamp('shard', tipX + 4 * side, y, 9 * side, 10, COLORS.magnet);
}
