/*
 * Holds the rules of each kind of plate in one table: how likely it is, what it gets when built
 * and what a landing on it does. The shaft builder rolls against the chances and calls `spawn`;
 * the contact step calls `land`, which acts on the sim through its bounce, its hold, its events or
 * its death. The state of a grille is worked out from its phase and a clock and is not stored, so
 * the bot can ask about a future moment with the same functions.
 */
import { wrap } from '../../../frame/maths';
import type { RandomSource } from '../../../frame/random';
import { BOUNCE_SPEED, GRILLE, HINGE_KICK, STRONG_BOUNCE_SPEED } from '../tables';
import { randomSide } from './geometry';
import type { VentwaySim } from './sim';
import type { Platform, PlatformKind, Ramp } from './types';

interface PlatformRules {
  /** Absent for the kind that takes the remainder. */
  chance?(ramp: Ramp): number;
  spawn?(plat: Platform, rng: RandomSource, ramp: Ramp): void;
  land(sim: VentwaySim, plat: Platform): void;
}

/** In the order of the chance roll. */
export const SPECIAL_KINDS = ['loose', 'moving', 'coil', 'burnout', 'live', 'magnet', 'hinged'] as const;

export const VENTWAY_PLATFORM_KINDS: Readonly<Record<PlatformKind, PlatformRules>> = {
  normal: {
    land: (sim) => sim.bounce(BOUNCE_SPEED),
  },
  loose: {
    // From 0.05 at a `diff` of 0 to 0.16 at 1. All chances together make 0.24 with `diff` and
    // `deep` at 0 and 0.71 with both at 1; they have to stay below 1, or the last kinds would be
    // cut short.
    chance: ({ diff }) => 0.05 + 0.11 * diff,
    land(sim, plat) {
      // No bounce: the plate is gone and the drone falls on.
      sim.plats.splice(sim.plats.indexOf(plat), 1);
    },
  },
  moving: {
    chance: ({ diff }) => 0.05 + 0.09 * diff,
    spawn(plat, rng, { diff }) {
      plat.vx = randomSide(rng) * (80 + 60 * diff);
    },
    land: (sim, { vx }) => sim.bounce(BOUNCE_SPEED, vx / 2),
  },
  coil: {
    chance: () => 0.06,
    land: (sim) => sim.bounce(STRONG_BOUNCE_SPEED),
  },
  burnout: {
    chance: ({ diff }) => 0.03 + 0.04 * diff,
    land(sim, plat) {
      // Read before it is set on the next line, so the first landing is the strong one and later
      // ones are ordinary.
      sim.bounce(plat.spent ? BOUNCE_SPEED : STRONG_BOUNCE_SPEED);
      plat.spent = true;
    },
  },
  live: {
    // Zero while both values are 0, so no grilles come at the very start of the ramp.
    chance: ({ diff, deep }) => 0.02 * diff + 0.1 * deep,
    spawn(plat, rng) {
      plat.phase = rng();
    },
    land(sim, plat) {
      if (grilleState(plat, sim.clock) === 'hot') {
        sim.events.push({ type: 'shock', x: plat.x, y: plat.y });
        sim.die('shock');
      } else {
        sim.bounce(BOUNCE_SPEED);
      }
    },
  },
  magnet: {
    chance: ({ diff }) => 0.02 + 0.05 * diff,
    land(sim, plat) {
      // The drone hangs still with a fresh aim; the hold keeps the plate itself, not its position.
      sim.hold = { plat, t: 0, aim: 0 };
      sim.vx = 0;
      sim.vy = 0;
      sim.events.push({ type: 'grab', x: plat.x, y: plat.y });
    },
  },
  hinged: {
    chance: ({ diff }) => 0.03 + 0.06 * diff,
    spawn(plat, rng) {
      plat.tilt = randomSide(rng);
    },
    land: (sim, { tilt = 1 }) => sim.bounce(BOUNCE_SPEED, tilt * HINGE_KICK),
  },
};

function cyclePart({ phase = 0 }: Platform, clock: number): number {
  // The place within the cycle, from 0 up to 1. With a phase of 0.6, half a cycle on the clock
  // gives 1.1 and so 0.1.
  return wrap(clock / GRILLE.cycle + phase, 1);
}

export function grilleState(plat: Platform, clock: number): 'cold' | 'warn' | 'hot' {
  const part = cyclePart(plat, clock);
  // Needs `warnFrom`, `hotFrom` and `hotUntil` in rising order. Each start belongs to its state,
  // and at `hotUntil` the grille is already cold.
  if (part < GRILLE.warnFrom || part >= GRILLE.hotUntil) return 'cold';
  return part < GRILLE.hotFrom ? 'warn' : 'hot';
}

/** Rises from 0 to 1 during the warning, and is 0 at all other times. */
export function grilleWarmth(plat: Platform, clock: number): number {
  if (grilleState(plat, clock) !== 'warn') return 0;
  return (cyclePart(plat, clock) - GRILLE.warnFrom) / (GRILLE.hotFrom - GRILLE.warnFrom);
}

export function isHotGrille(plat: Platform, clock: number): boolean {
  return plat.kind === 'live' && grilleState(plat, clock) === 'hot';
}
