import { at } from '../../../frame/lists';
import { CHOIR, GATE_MAW, HARROWER, type InvaderBossDef, LOOMWRIGHT, NINE_EYED, UNMAKER } from './bosses';
import type { FormationName } from './formations';
import type { DemonId } from './kinds';

export interface InvaderFront {
  readonly name: string;
  /** The demon of each row of the fleet, top to bottom. */
  readonly rows: readonly DemonId[];
  readonly formation: FormationName;
  /** Hit points of each chunk of a bunker built on this front. */
  readonly bunkerHp: number;
  /** The notes of the march in Hz, one per step. */
  readonly march: readonly number[];
  readonly boss: InvaderBossDef;
}

export const FRONTS: readonly InvaderFront[] = [
  {
    name: 'THE THIN VEIL',
    rows: ['howler', 'howler', 'imp', 'imp', 'imp'],
    formation: 'block',
    bunkerHp: 2,
    march: [110, 98, 87, 82],
    boss: GATE_MAW,
  },
  {
    name: 'EMBERFALL',
    rows: ['imp', 'spitter', 'imp', 'imp', 'imp'],
    formation: 'wedge',
    bunkerHp: 2,
    march: [116, 104, 92, 87],
    boss: CHOIR,
  },
  {
    name: 'THE NAIL GARDENS',
    rows: ['shelled', 'howler', 'shelled', 'imp', 'imp'],
    formation: 'twin',
    bunkerHp: 3,
    march: [98, 92, 87, 78],
    boss: HARROWER,
  },
  {
    name: 'COLDMOUTH',
    rows: ['warden', 'howler', 'howler', 'imp', 'imp'],
    formation: 'arrow',
    bunkerHp: 2,
    march: [131, 110, 98, 87],
    boss: NINE_EYED,
  },
  {
    name: 'THE SUNDERING',
    rows: ['possessor', 'shelled', 'spitter', 'howler', 'imp'],
    formation: 'hollow',
    bunkerHp: 1,
    march: [104, 98, 87, 73],
    boss: LOOMWRIGHT,
  },
  {
    name: 'THE LONG DARK',
    rows: ['warden', 'possessor', 'shelled', 'spitter', 'howler'],
    formation: 'columns',
    bunkerHp: 3,
    march: [87, 82, 73, 65],
    boss: UNMAKER,
  },
];

/** The last of them is the boss. */
export const WAVES_PER_FRONT = 5;

export interface WavePlace {
  readonly index: number;
  readonly def: InvaderFront;
  /** The lap through the fronts, from 0. */
  readonly cycle: number;
  /** From 1. */
  readonly waveInFront: number;
  readonly isBoss: boolean;
}

export function placeOfWave(wave: number): WavePlace {
  const wavesBefore = Math.max(1, Math.floor(wave)) - 1;
  const frontsBefore = Math.floor(wavesBefore / WAVES_PER_FRONT);
  const index = frontsBefore % FRONTS.length;
  const waveInFront = (wavesBefore % WAVES_PER_FRONT) + 1;
  return {
    index,
    def: at(FRONTS, index),
    cycle: Math.floor(frontsBefore / FRONTS.length),
    waveInFront,
    isBoss: waveInFront === WAVES_PER_FRONT,
  };
}
