/*
 * Draws the loose objects on the board (cargo and its pad, the energy cell, the bonus pod, the
 * drones) in sizes relative to the cell. `drawPieces` comes before the serpent in the frame and
 * `drawHeldCrate` after it, since what a pen draws later lies on top. Positions go through the
 * scene's `cx` and `cy`, and the animation follows from `sim.t` and the time left, so nothing is
 * remembered between frames.
 */
import { TAU } from '../../../frame/maths';
import { ARCADE_PALETTE } from '../../../frame/palette';
import type { SnakesSim } from '../rules/sim';
import type { Bonus, Cargo, Drone } from '../rules/types';
import { SNAKE_PODS } from '../tables/pods';
import { CARGO } from '../tables/tuning';
import { COLORS } from './colors';
import type { BoardScene } from './scene';
import type { SnakesPen } from './sprites';

/** The share of the time left below which the cargo's timer turns red. */
const CARGO_URGENT = 0.3;
const HELD_CRATE_SCALE = 0.58;
const POD_BLINK = { seconds: 2, rate: 8 } as const;
/** In cells. */
const DRONE_BEAM = 2.2;
/**
 * Minus a quarter turn points up, because y grows downward on the screen; the timer arc starts
 * there.
 */
const TOP = -TAU / 4;

/** What lies on the board below the serpent. */
export function drawPieces(pen: SnakesPen, scene: BoardScene, sim: SnakesSim): void {
  if (sim.cargo) drawCargo(pen, scene, sim.cargo, sim);
  drawEnergyCell(pen, scene, sim);
  if (sim.bonus) drawPod(pen, scene, sim.bonus, sim.t);
  for (const drone of sim.drones) drawDrone(pen, scene, drone, sim.t);
}

/** Drawn after the serpent, whose head would hide it. */
export function drawHeldCrate(pen: SnakesPen, scene: BoardScene, { cargo, head }: SnakesSim): void {
  if (cargo?.held) pen.sprite('crate', scene.cx(head.x), scene.cy(head.y), { scaleX: HELD_CRATE_SCALE });
}

function drawCargo(pen: SnakesPen, scene: BoardScene, cargo: Cargo, { head, t }: SnakesSim): void {
  const { cell } = scene.geometry;
  const [x, y] = [scene.cx(cargo.padX), scene.cy(cargo.padY)];
  // Swings between 0.2 and 1, which puts the pad's alpha between 0.36 and 0.6. It beats more than
  // twice as fast while the crate is carried.
  const pulse = 0.6 + 0.4 * Math.sin((cargo.held ? 9 : 4) * t);
  // With a quarter of the time left the arc spans a quarter turn and is red, as 0.25 is below
  // `CARGO_URGENT`.
  const share = cargo.ttl / CARGO.ttl;
  const timerColor = share < CARGO_URGENT ? ARCADE_PALETTE.red : COLORS.delivery;
  pen.sprite('pad', x, y, { alpha: 0.3 + 0.3 * pulse });
  pen.arc(x, y, 0.6 * cell, TOP, TOP + share * TAU, Math.max(1.5, 0.08 * cell), timerColor);
  // While the crate is held, a thin line from the head to the pad replaces it here;
  // `drawHeldCrate` shows the crate itself.
  if (cargo.held) pen.line(scene.cx(head.x), scene.cy(head.y), x, y, 1, COLORS.delivery, 0.25);
  else pen.sprite('crate', scene.cx(cargo.x), scene.cy(cargo.y));
}

function drawEnergyCell(pen: SnakesPen, scene: BoardScene, { food, t }: SnakesSim): void {
  const { cell } = scene.geometry;
  const tint = scene.palette.scaleA;
  const [x, y] = [scene.cx(food.x), scene.cy(food.y)];
  const pulse = 1 + 0.16 * Math.sin(6 * t);
  pen.glow(x, y, 1.3 * cell * pulse, tint, 0.35);
  pen.sprite('energyRing', x, y, { scaleX: pulse, rotation: 2.2 * t, tint });
  pen.sprite('energyCore', x, y, { scaleX: pulse, tint });
  pen.disc(x, y, 0.09 * cell * pulse, ARCADE_PALETTE.textBright);
}

function drawPod(pen: SnakesPen, scene: BoardScene, pod: Bonus, t: number): void {
  // In its last two seconds the pod is skipped in every other eighth of a second: 1.9 s left gives
  // floor(15.2) = 15 and it shows, 1.8 s gives 14 and it does not.
  if (pod.ttl < POD_BLINK.seconds && Math.floor(POD_BLINK.rate * pod.ttl) % 2 === 0) return;
  const { cell } = scene.geometry;
  const [x, y] = [scene.cx(pod.x), scene.cy(pod.y)];
  const { color } = SNAKE_PODS[pod.type];
  pen.glow(x, y, 1.2 * cell, color, 0.3);
  pen.disc(x, y, 0.62 * cell, color, 0.12 + 0.06 * Math.sin(8 * t));
  pen.sprite(pod.type, x, y);
  // The hole takes the sector's board colour, which the painted sprite does not know, so it is
  // laid over the sprite here.
  if (pod.type === 'wormhole') pen.disc(x, y, 0.26 * cell, scene.palette.board);
}

function drawDrone(pen: SnakesPen, scene: BoardScene, drone: Drone, t: number): void {
  const { cell } = scene.geometry;
  const [x, y] = [scene.cx(drone.x), scene.cy(drone.y)];
  const [dx, dy] = [drone.dx * cell, drone.dy * cell];
  // The cell's coordinates shift the phase, so neighbouring drones do not pulse in step.
  const pulse = 0.7 + 0.3 * Math.sin(7 * t + drone.x + drone.y);
  pen.glow(x, y, cell, COLORS.drone, 0.25);
  pen.line(
    x,
    y,
    x + DRONE_BEAM * dx,
    y + DRONE_BEAM * dy,
    Math.max(1, 0.08 * cell),
    COLORS.drone,
    0.3 * pulse,
  );
  pen.sprite('drone', x, y);
  pen.disc(x + 0.16 * dx, y + 0.16 * dy, 0.12 * cell, COLORS.droneEye, pulse);
}
