/**
 * Describes what happens in a race as a union told apart by `kind`, so a check on `kind` gives a
 * handler the matching payload. The rules pass these to `emit`; landings, bumps, grinds and mines
 * also carry a position, debris direction and strength.
 */
export interface ImpactPoint {
  readonly x: number;
  readonly y: number;
  /** The unit direction in which debris flies. */
  readonly nx: number;
  readonly ny: number;
  /**
   * 1 for a mine, and the share of top speed for a landing.
   */
  readonly impact: number;
}

export type RacerEvent =
  | { readonly kind: 'countdown_tick' | 'go' | 'boost' | 'boost_denied' | 'gust' | 'jump' | 'pad' | 'spin' }
  | { readonly kind: 'explode' | 'menu_move' | 'menu_pick' }
  | { readonly kind: 'land' | 'bump' | 'grind' | 'mine'; readonly at: ImpactPoint }
  | { readonly kind: 'launch'; readonly good: boolean }
  | { readonly kind: 'drift_pay'; readonly charge: number }
  | { readonly kind: 'lap'; readonly lap: number }
  | { readonly kind: 'lap_time'; readonly t: number; readonly best: boolean }
  | { readonly kind: 'rival_out'; readonly name: string }
  | { readonly kind: 'finish'; readonly pos: number }
  | { readonly kind: 'overtake'; readonly pos: number; readonly gained: boolean }
  /** The end of a cup run. A time trial has none. */
  | { readonly kind: 'game_over'; readonly score: number };
