/**
 * Names the ways to lose a life and the events that the rules push to the run's queue for effects,
 * sounds and records; `kind` tells the events apart and decides which further fields can be read.
 */
export type DeathKind = 'sting' | 'splash' | 'scorch' | 'sink';

export type SlideEvent =
  | { readonly kind: 'slideKick' }
  | { readonly kind: 'hop' }
  | { readonly kind: 'barBump' }
  | { readonly kind: 'flush' }
  | { readonly kind: 'bounce' }
  | { readonly kind: 'land'; readonly impact: number; readonly fromDive: boolean }
  | { readonly kind: 'floeBreak' }
  | { readonly kind: 'nearMiss' }
  | { readonly kind: 'thrown' }
  | { readonly kind: 'gem'; readonly big: boolean; readonly points: number; readonly streak: number }
  | { readonly kind: 'gateOpen' }
  | { readonly kind: 'hurt'; readonly cause: DeathKind }
  | { readonly kind: 'dunk' }
  | { readonly kind: 'surfaced' }
  | { readonly kind: 'seaCleared'; readonly perfect: boolean }
  | { readonly kind: 'gameOver' };
