/*
 * Turns the simulation's state into the words and colours of the HUD and the banner, without
 * keeping or changing anything. The item functions return lists of a fixed length, in which an
 * empty string holds the place of an item that does not apply, so the others keep their index.
 */
import { clamp } from '../../../frame/maths';
import { ARCADE_PALETTE } from '../../../frame/palette';
import type { SnakesSim } from '../rules/sim';
import { PELLET, VENT, WORMHOLE } from '../tables/tuning';
import { COLORS } from './colors';

const WORMHOLE_BAR = 8;
const VENT_COUNTDOWN = 10;
/**
 * Times the banner's time left and capped at 1, this is the banner's alpha: it is full down to
 * 0.625 and at 0.25 has faded to 0.4.
 */
const BANNER_FADE_RATE = 1.6;

export const TOUCH_HINT = 'swipe to steer · tap ◎ to vent';

export interface Announcement {
  readonly title: string;
  readonly titleColor: number;
  readonly subtitle: string;
  readonly subtitleColor: number;
  readonly alpha: number;
}

function sectorTitle({ sector, sectorName }: SnakesSim): string {
  return `SECTOR ${sector} · ${sectorName}`;
}

export function scoreItems({ score, length, combo, comboMult }: SnakesSim): string[] {
  return [`Score ${score}`, `Len ${length}`, combo >= 2 ? `CHAIN ×${combo}  (${comboMult.toFixed(2)}×)` : ''];
}

export function sectorItems(sim: SnakesSim): string[] {
  return [sectorTitle(sim), `${sim.sectorPellets}/${PELLET.perSector}`];
}

export function stateItems(sim: SnakesSim): string[] {
  const { graces, surges, wormhole, cargo } = sim;
  return [
    `VENT ${ventState(sim)}`,
    graces > 0 ? 'BRAKE ◆' : 'BRAKE ◇',
    surges > 0 ? `SURGE ×${surges}` : '',
    wormhole > 0 ? `WORMHOLE ${wormholeBar(wormhole)}` : '',
    cargo ? `CARGO ${cargo.held ? '↑' : '·'}${Math.ceil(cargo.ttl)}s` : '',
  ];
}

function ventState({ ventCooldown, length }: SnakesSim): string {
  // The steps left are scaled to a count from 10, so half the cooldown reads 5. Rounding up keeps
  // it from showing 0 while the vent is still cooling.
  if (ventCooldown > 0) return String(Math.ceil((VENT_COUNTDOWN * ventCooldown) / VENT.cooldownSteps));
  return length >= VENT.minLength ? 'READY' : '—';
}

function wormholeBar(stepsLeft: number): string {
  // Three eighths of the steps fill 3 of the 8 places. The clamp matters on both sides: `repeat`
  // throws on a negative count, and a larger one would widen the bar.
  const full = clamp(Math.round((WORMHOLE_BAR * stepsLeft) / WORMHOLE.steps), 0, WORMHOLE_BAR);
  return '█'.repeat(full).padEnd(WORMHOLE_BAR, '░');
}

/** What the banner in the middle of the board says, if anything. */
export function announcement(sim: SnakesSim): Announcement | null {
  const { gold, green, red, text } = ARCADE_PALETTE;
  // The ending goes first, so it replaces a sector banner that is still running.
  if (sim.ending) {
    return {
      title: sim.won ? 'BOARD CLEARED' : 'WRECKED',
      titleColor: sim.won ? green : red,
      subtitle: sectorTitle(sim),
      subtitleColor: COLORS.dimText,
      alpha: 1,
    };
  }
  if (sim.sectorBannerT === 0) return null;
  return {
    title: `SECTOR ${sim.sector}`,
    titleColor: gold,
    subtitle: sim.sectorName.toUpperCase(),
    subtitleColor: text,
    alpha: Math.min(1, BANNER_FADE_RATE * sim.sectorBannerT),
  };
}
