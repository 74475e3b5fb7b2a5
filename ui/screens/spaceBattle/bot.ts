import { clamp } from '../../../arcade/frame/maths';
import { fallSpeed } from './rules/drifters';
import { isAlive, type SpaceBattleSim } from './rules/state';
import type { Controls, Direction, Point } from './rules/types';
import { kindOf } from './rules/units';
import { PRIMARY, SHIP, SPACE_SHIP_RADIUS } from './tables';

/** What a player can see of a flight. */
export type FlightView = Pick<
  SpaceBattleSim,
  'w' | 'h' | 'px' | 'py' | 'moveSpeed' | 'enemies' | 'hostile' | 'rocks' | 'tertiaryCd'
>;

/** The bot holds each decision this long, about as a thumb does. */
export const BOT_DECISION_SECONDS = 0.1;

export const NO_CONTROLS: Controls = {
  dx: 0,
  dy: 0,
  primary: false,
  secondary: false,
  torpedo: false,
  togglePause: false,
  breakOff: false,
};

interface Threat extends Point {
  readonly vx: number;
  readonly vy: number;
  readonly r: number;
}

const DIRECTIONS: readonly Direction[] = [0, -1, 1];
const LOOK_AHEAD = [0.05, 0.1, 0.15, 0.2, 0.3, 0.4, 0.5];
/** A dodge is judged as if it went on for this long. */
const DODGE_SECONDS = 0.25;
const CLEARANCE = 10;
const COLLISION_COST = 40;
const TORPEDO_AIM = 30;

/** Lines up under the nearest target and fires; with `dodges` off it ignores what comes at it. */
export function flyBot(flight: FlightView, { dodges = true } = {}): Controls {
  const threats = dodges ? threatsIn(flight) : [];
  const aimX = aimOf(flight);
  let best = { dx: NO_CONTROLS.dx, dy: NO_CONTROLS.dy, cost: Number.POSITIVE_INFINITY };
  for (const dx of DIRECTIONS) {
    for (const dy of DIRECTIONS) {
      const { x, y } = shipAfter(flight, dx, dy, BOT_DECISION_SECONDS);
      const offCourse = Math.abs(x - aimX) + 0.3 * Math.abs(y - SHIP.startY * flight.h);
      const cost = offCourse + COLLISION_COST * dangerOf(flight, dx, dy, threats);
      if (cost < best.cost) best = { dx, dy, cost };
    }
  }
  const torpedo =
    flight.tertiaryCd <= 0 && flight.enemies.some(isAlive) && Math.abs(flight.px - aimX) < TORPEDO_AIM;
  return { ...NO_CONTROLS, dx: best.dx, dy: best.dy, primary: true, secondary: true, torpedo };
}

function aimOf({ enemies, rocks, px, py, w }: FlightView): number {
  const units = enemies.filter((unit) => isAlive(unit) && unit.y < py);
  const led = units.map(({ state, x, y, diveVx }) =>
    state === 'dive' ? x + (diveVx * (py - y)) / PRIMARY.speed : x,
  );
  const targets = led.length > 0 ? led : rocks.filter(({ debris, y }) => !debris && y < py).map(({ x }) => x);
  return targets.sort((a, b) => Math.abs(a - px) - Math.abs(b - px))[0] ?? w / 2;
}

function threatsIn({ enemies, hostile, rocks }: FlightView): Threat[] {
  const divers = enemies.filter((unit) => isAlive(unit) && unit.state === 'dive');
  return [
    ...hostile,
    ...divers.map((unit) => ({
      ...unit,
      vx: unit.diveVx,
      vy: unit.diveVy,
      r: kindOf(unit).ramRadius + CLEARANCE,
    })),
    ...rocks.map((rock) => ({ ...rock, vx: rock.driftX, vy: fallSpeed(rock, false) })),
  ];
}

function shipAfter(
  { px, py, w, h, moveSpeed }: FlightView,
  dx: Direction,
  dy: Direction,
  seconds: number,
): Point {
  const distance = (moveSpeed * seconds) / (Math.hypot(dx, dy) || 1);
  return {
    x: clamp(px + dx * distance, SHIP.sideMargin, w - SHIP.sideMargin),
    y: clamp(py + dy * distance, SHIP.topY * h, h - SHIP.bottomMargin),
  };
}

/** How deep the ship would get into the threats on this course; the sooner, the worse. */
function dangerOf(flight: FlightView, dx: Direction, dy: Direction, threats: readonly Threat[]): number {
  let danger = 0;
  for (const t of LOOK_AHEAD) {
    const ship = shipAfter(flight, dx, dy, Math.min(t, DODGE_SECONDS));
    for (const { x, y, vx, vy, r } of threats) {
      const gap = Math.hypot(x + vx * t - ship.x, y + vy * t - ship.y) - r - SPACE_SHIP_RADIUS;
      danger += Math.max(0, CLEARANCE - gap) * (1 - t);
    }
  }
  return danger;
}
