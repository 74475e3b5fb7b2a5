import { at } from '../../../frame/lists';
import type { Point } from '../../../frame/maths';
import type { InvaderBossDef, InvaderBossPhase } from '../tables/bosses';
import type { FleetCell } from '../tables/formations';
import type { BombId, DemonId, PowerupId } from '../tables/kinds';

export interface Rect extends Point {
  readonly w: number;
  readonly h: number;
}

/** The dead stay in the fleet as corpses until the next wave. */
export interface InvaderDemon extends FleetCell {
  readonly kind: DemonId;
  hp: number;
  /** The index in the fleet of the corpse that this possessor is raising, or `NO_CORPSE`. */
  dragging: number;
  /** Seconds until that corpse rises. */
  dragT: number;
}

export const NO_CORPSE = -1;

export interface InvaderShot {
  readonly x: number;
  y: number;
  readonly vy: number;
  pierce: boolean;
}

export interface InvaderBomb {
  x: number;
  /** Where it was launched; a wobbler swings around this. */
  readonly x0: number;
  y: number;
  readonly vy: number;
  readonly kind: BombId;
  readonly phase: number;
  /** Seconds to its next whistle. */
  whistleT: number;
}

export interface InvaderDrop {
  readonly x: number;
  y: number;
  readonly kind: PowerupId;
}

/** One hit kills it. */
export interface InvaderEscort {
  x: number;
  y: number;
  vx: number;
  fireT: number;
}

export interface InvaderBossState {
  readonly def: InvaderBossDef;
  hp: number;
  readonly maxHp: number;
  /** Its centre. */
  x: number;
  /** Its top. */
  y: number;
  readonly baseY: number;
  dir: 1 | -1;
  /** An index into the phases of `def`. */
  phase: number;
  phaseT: number;
  fireT: number;
  escortT: number;
  flashT: number;
}

export interface InvaderBunker {
  /** The hit points of its chunks, row by row from the top; 0 is a hole. */
  readonly cells: number[][];
}

export function isAlive(demon: InvaderDemon): boolean {
  return demon.hp > 0;
}

export function phaseOf({ def, phase }: InvaderBossState): InvaderBossPhase {
  return at(def.phases, phase);
}

/** Anything outside the bunker's grid counts as a hole. */
export function chunkHp({ cells }: InvaderBunker, col: number, row: number): number {
  return cells[row]?.[col] ?? 0;
}
