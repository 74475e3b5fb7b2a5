import type { Cell, UnitStep } from '../../../frame/grid';
import { ARCADE_PALETTE } from '../../../frame/palette';
import type { MazeBoard } from './board';
import { MUDGIN_TUNING } from './tuning';

export type GlutId = 'foreman' | 'broker' | 'bailiff' | 'auditor' | 'assessor';

/** What a Glut knows when it chooses its way. */
export interface ChaseContext {
  readonly board: MazeBoard;
  readonly player: Cell;
  readonly facing: UnitStep;
  /** The tile of the first Glut that is out hunting. */
  readonly leader: Cell;
}

export interface Chaser {
  readonly tx: number;
  readonly ty: number;
  readonly wander: Cell;
}

export interface GlutSpec {
  readonly id: GlutId;
  readonly name: string;
  readonly sash: number;
  /** Its target in a scatter spell. */
  readonly corner: Cell;
  /** Seconds until it first leaves the den on level 1. */
  readonly release: number;
  /** The phase of its walk, so that no two sway in step. */
  readonly waddle: number;
  readonly minLevel?: number;
  target(context: ChaseContext, self: Chaser): Cell;
  alert?(context: ChaseContext, self: Chaser): boolean;
}

function isNearPlayer({ board, player }: ChaseContext, { tx, ty }: Chaser): boolean {
  return board.dist2(tx, ty, player.x, player.y) < MUDGIN_TUNING.auditorNear2;
}

/** The order decides the den slots and who leads. */
export const GLUT_ROSTER: readonly GlutSpec[] = [
  {
    id: 'foreman',
    name: 'Foreman',
    sash: ARCADE_PALETTE.gold,
    corner: { x: 17, y: 3 },
    release: 0,
    waddle: 0,
    target: ({ player }) => player,
  },
  {
    id: 'broker',
    name: 'Broker',
    sash: ARCADE_PALETTE.blue,
    corner: { x: 3, y: 3 },
    release: 2.5,
    waddle: 1.7,
    target: ({ board, player, facing }) => board.ahead(player, facing, 3),
  },
  {
    id: 'bailiff',
    name: 'Bailiff',
    sash: ARCADE_PALETTE.red,
    corner: { x: 17, y: 11 },
    release: 6,
    waddle: 3.4,
    target: ({ board, player, facing }) => board.ahead(player, facing, -4),
  },
  {
    id: 'auditor',
    name: 'Auditor',
    sash: 0x2ecc71,
    corner: { x: 3, y: 11 },
    release: 10,
    waddle: 5.1,
    target: (context, self) => (isNearPlayer(context, self) ? context.player : self.wander),
    alert: isNearPlayer,
  },
  {
    id: 'assessor',
    name: 'Assessor',
    sash: ARCADE_PALETTE.purple,
    corner: { x: 10, y: 5 },
    release: 14,
    waddle: 6.8,
    minLevel: 5,
    // Closes in from the side opposite the leader.
    target({ board, player, facing, leader }) {
      const pivot = board.ahead(player, facing, 2);
      return { x: board.wrapX(2 * pivot.x - leader.x), y: 2 * pivot.y - leader.y };
    },
  },
];

export function rosterFor(level: number): readonly GlutSpec[] {
  return GLUT_ROSTER.filter(({ minLevel = 1 }) => minLevel <= level);
}
