import type { Tone } from './words';

/** The engine multiplies the power of each side by a random factor in this range. */
const LUCK = { min: 0.85, max: 1.15 };
const SLICES = 240;
const CASUALTY_RATE = 0.4;
const MAX_CASUALTIES = 0.9;

export interface AssaultOdds {
  readonly winChance: number;
  readonly winLabel: string;
  readonly tone: Tone;
  /** The share of the attackers that a victory may cost. */
  readonly casualtyFrac: number;
  readonly casualtyLabel: string;
}

/** The chance to win a battle that is resolved by power. The defence includes its fortification. */
export function powerWinChance(attack: number, defense: number): number {
  const ratio = Math.max(1, defense) / Math.max(1, attack);
  const range = LUCK.max - LUCK.min;
  let sum = 0;
  for (let slice = 0; slice < SLICES; slice++) {
    const toBeat = ratio * (LUCK.min + (range * (slice + 0.5)) / SLICES);
    sum += (LUCK.max - Math.min(LUCK.max, Math.max(LUCK.min, toBeat))) / range;
  }
  return sum / SLICES;
}

export function assaultOdds(attack: number, defense: number): AssaultOdds {
  const winChance = powerWinChance(attack, defense);
  const ratio = Math.max(1, defense) / Math.max(1, attack);
  const casualtyFrac = Math.min(MAX_CASUALTIES, CASUALTY_RATE * ratio ** 2);
  return { winChance, ...verdict(winChance), casualtyFrac, casualtyLabel: losses(casualtyFrac) };
}

function verdict(chance: number): Pick<AssaultOdds, 'winLabel' | 'tone'> {
  if (chance >= 0.9) return { winLabel: 'Certain', tone: 'good' };
  if (chance >= 0.65) return { winLabel: 'Likely', tone: 'good' };
  if (chance >= 0.45) return { winLabel: 'Even', tone: 'warn' };
  return { winLabel: chance >= 0.2 ? 'Risky' : 'Doomed', tone: 'bad' };
}

function losses(share: number): string {
  if (share >= 0.5) return 'Heavy losses';
  return share >= 0.2 ? 'Moderate losses' : 'Light losses';
}
