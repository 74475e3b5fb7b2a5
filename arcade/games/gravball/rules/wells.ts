import { clamp } from '../../../frame/maths';
import { COURT_MIDDLE, GRAVBALL_WELL_ERAS, type WellEra, type WellSpec } from '../tables';
import type { Court } from './court';
import type { Point, WellNow } from './types';

const FULL_PULL_SECONDS = 5;
const FADE_SECONDS = 2.5;
/** In heights. It keeps the pull finite at a well's centre. */
const SOFTENING = 0.16;

/** The wells let go of a shard that nobody has touched for long, so that no orbit lasts for ever. */
export function fadeAt(sinceHit: number): number {
  return clamp(1 - (sinceHit - FULL_PULL_SECONDS) / FADE_SECONDS, 0, 1);
}

/** Sets up the wells of the current level and returns their era. */
export function buildWells(court: Court): WellEra {
  const era = GRAVBALL_WELL_ERAS.findLast(({ from }) => from <= court.setsWon) ?? GRAVBALL_WELL_ERAS[0];
  court.eraFrom = era.from;
  court.wells = era.wells(clamp((court.setsWon - era.from + 1) / 2, 0, 1));
  snapshotWells(court);
  return era;
}

export function snapshotWells(court: Court): void {
  court.wellsNow = wellsAt(court, court.t);
}

function wellsAt(court: Court, time: number): WellNow[] {
  return court.wells.map((well) => wellAt(court, well, time));
}

function wellAt({ w, h }: Court, well: WellSpec, time: number): WellNow {
  const { phase, strength } = well;
  const orbit = time * well.orbitFreq + phase;
  const sway = well.driftAmp * Math.sin(time * well.driftFreq + phase);
  return {
    x: well.nx * w + well.orbitR * h * Math.cos(orbit),
    y: (well.ny + sway + well.orbitR * Math.sin(orbit)) * h,
    str: strength * (1 + well.pulseAmp * Math.sin(time * well.pulseFreq + phase)),
    base: strength,
  };
}

/** The acceleration at a place and time. */
export function accelAt(court: Court, x: number, y: number, time: number, fade: number): Point {
  return pullOf(court, wellsAt(court, time), x, y, fade);
}

/** The acceleration at a place now. */
export function accelSnap(court: Court, x: number, y: number, fade: number): Point {
  return pullOf(court, court.wellsNow, x, y, fade);
}

function pullOf(court: Court, wells: readonly WellNow[], x: number, y: number, fade: number): Point {
  const pull = { x: 0, y: 0 };
  const gravity = 0.7 * court.h * court.gravMul * court.dRef ** 2 * fade;
  const softening = (SOFTENING * court.h) ** 2;
  for (const well of wells) {
    const dx = well.x - x;
    const dy = well.y - y;
    const squared = dx * dx + dy * dy;
    const distance = Math.sqrt(squared);
    if (distance < 0.5) continue;
    const perPixel = (gravity * well.str) / (squared + softening) / distance;
    pull.x += dx * perPixel;
    pull.y += dy * perPixel;
  }
  return pull;
}

export function attractors(court: Court): WellNow[] {
  return court.wellsNow.filter(({ base }) => base > 0);
}

/** The middle of the wells that pull. */
export function servePoint(court: Court): Point {
  const wells = attractors(court);
  if (wells.length === 0) return { x: court.w / 2, y: COURT_MIDDLE * court.h };
  const mean = (axis: keyof Point) => wells.reduce((sum, well) => sum + well[axis], 0) / wells.length;
  return { x: mean('x'), y: mean('y') };
}
