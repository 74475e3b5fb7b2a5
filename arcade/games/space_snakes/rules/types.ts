/*
 * Defines the shapes of what can lie on the board and of the events that a run sends out. The
 * events form a union told apart by `kind`, and cargo events also by `state`, so code that
 * switches on these gets exactly the fields of that case. Events that happen at a place are cells
 * themselves.
 */
import type { Cell } from '../../../frame/grid';
import type { PodType } from '../tables/pods';

export type StaticHazard = 'edge' | 'wall' | 'debris' | 'drone';

export interface Bonus extends Cell {
  readonly type: PodType;
  ttl: number;
}

export interface Drone {
  x: number;
  y: number;
  dx: number;
  dy: number;
}

/** Its own cell is the crate's. */
export interface Cargo extends Cell {
  readonly padX: number;
  readonly padY: number;
  held: boolean;
  ttl: number;
}

/**
 * Only a lost crate says whether it was `held`; the other states have no such field.
 */
export type CargoEvent = Cell & { readonly kind: 'cargo'; readonly gained: number } & (
    | { readonly state: 'offer' | 'pickup' | 'deliver' }
    | { readonly state: 'lost'; readonly held: boolean }
  );

export type SnakeEvent = Readonly<
  | (Cell & { kind: 'pellet'; gained: number; combo: number })
  | (Cell & { kind: 'pod'; type: PodType; color: number; gained: number })
  | (Cell & { kind: 'nearmiss'; gained: number })
  | (Cell & { kind: 'vent' })
  | (Cell & { kind: 'debris' })
  | (Cell & { kind: 'brake' })
  | (Cell & { kind: 'death' })
  | CargoEvent
  | { kind: 'sector'; sector: number; gained: number; segments: number }
  | { kind: 'step'; heat: number; stepIndex: number }
  | { kind: 'wormhole'; stepsLeft: number }
  | { kind: 'ping' }
  | { kind: 'podDrop' }
  | { kind: 'comboBreak' }
  | { kind: 'ventDenied' }
  | { kind: 'phaseEnd' }
  | { kind: 'win' }
>;
