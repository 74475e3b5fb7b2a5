import type { SpaceBattleReport as PartialReport, SpaceBattleBrief } from '../../../../Engine/host/api';

export type SpaceBattleOutcome = 'victory' | 'defeat' | 'retreat';
export type SpaceBattleReport = Required<PartialReport>;
export type SpaceEnemyGroup = SpaceBattleBrief['enemies'][number];

export type Direction = -1 | 0 | 1;

/** What the player asks for in one frame. */
export interface Controls {
  readonly dx: Direction;
  readonly dy: Direction;
  readonly primary: boolean;
  readonly secondary: boolean;
  readonly torpedo: boolean;
  readonly togglePause: boolean;
  readonly breakOff: boolean;
}

export interface Point {
  x: number;
  y: number;
}

export interface Unit extends Point {
  readonly spec: SpaceEnemyGroup;
  readonly maxHp: number;
  hp: number;
  /** Its slot in the formation. */
  hx: number;
  hy: number;
  state: 'enter' | 'form' | 'dive';
  /** Seconds in this state. */
  t: number;
  readonly enterSide: -1 | 1;
  fireCd: number;
  ramCd: number;
  diveVx: number;
  diveVy: number;
  wobble: number;
}

export interface Rock extends Point {
  readonly r: number;
  hp: number;
  rot: number;
  readonly vrot: number;
  readonly driftX: number;
  readonly debris: boolean;
  /** The radius factors of its eight corners. */
  readonly shape: readonly number[];
}

/** A shot of the ship or a bullet of the enemy. */
export interface Shot extends Point {
  readonly vx: number;
  readonly vy: number;
  readonly dmg: number;
  readonly r: number;
}

export interface Torpedo extends Point {
  readonly vy: number;
  readonly dmg: number;
}

export interface Canister extends Point {
  readonly vy: number;
}

type At = Readonly<Point>;

export type BattleEvent =
  | { readonly type: 'primary' }
  | { readonly type: 'secondary' }
  | { readonly type: 'torpedo' }
  | ({ readonly type: 'impact' } & At)
  | ({ readonly type: 'detonation' } & At)
  | ({ readonly type: 'kill'; readonly isBoss: boolean } & At)
  | ({ readonly type: 'rockBroken'; readonly r: number } & At)
  | { readonly type: 'mined'; readonly ore: readonly { readonly itemId: string; readonly qty: number }[] }
  | { readonly type: 'salvage'; readonly copper: number }
  | { readonly type: 'shieldHit' }
  | { readonly type: 'hullHit' }
  | { readonly type: 'wave'; readonly bossName: string | null }
  | { readonly type: 'crewCheck'; readonly text: string; readonly sub: string }
  | { readonly type: 'ending'; readonly outcome: SpaceBattleOutcome }
  | { readonly type: 'report'; readonly outcome: SpaceBattleOutcome; readonly report: SpaceBattleReport };
