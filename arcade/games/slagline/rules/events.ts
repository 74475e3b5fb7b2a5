import type { AlloyRecipe, MetalId } from '../tables';
import type { Grade } from './pours';

export type SlaglineEvent =
  | { readonly type: 'shift' }
  | { readonly type: 'rotate' }
  | { readonly type: 'rack' }
  | { readonly type: 'vent'; readonly level: number }
  | { readonly type: 'hardDrop'; readonly rows: number }
  | { readonly type: 'lock'; readonly metal: MetalId }
  | { readonly type: 'snug'; readonly score: number }
  | { readonly type: 'pourStart'; readonly rows: readonly number[]; readonly scrub: readonly number[] }
  | PourEvent
  | { readonly type: 'heat'; readonly level: number }
  | { readonly type: 'topout' }
  | { readonly type: 'dead'; readonly score: number };

export interface PourEvent {
  readonly type: 'pour';
  /** The full rows as they were found. */
  readonly rows: readonly number[];
  readonly clean: number;
  readonly fouled: number;
  readonly scrubbed: number;
  /** Where the fouled rows are once the clean ones are gone. */
  readonly fouledRows: readonly number[];
  readonly alloy: Grade;
  readonly recipes: readonly AlloyRecipe[];
  /** The chain after this pour. */
  readonly combo: number;
  readonly score: number;
}
