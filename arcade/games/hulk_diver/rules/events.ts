/*
 * Defines the messages by which the rules report what happened, as one union told apart by `kind`.
 * The rules push them to the run's event list in the order in which things occur, and whoever
 * advances the run drains the list afterwards. An event carries just the data that its kind needs,
 * such as a place, an angle or a colour.
 */
import type { Point } from '../../../frame/maths';
import type { BreakableKind, ItemType } from '../tables/decks';
import type { EnemyKind } from '../tables/enemies';
import type { Enemy } from './entities';

/**
 * 'fuse' occurs as a wind-up but is left out of the 'attack' event, because the barnacle ends its
 * fuse by calling `blast`. The guardian's `mode` values are members too, so its mode can be passed
 * on directly.
 */
export type Attack = 'bolt' | 'lob' | 'fuse' | 'fan' | 'drop';

/** An `angle` points back along the shot's path. */
export type HulkEvent =
  | { readonly kind: 'deckLoaded'; readonly carry: boolean }
  | { readonly kind: 'jump' | 'footfall' | 'beam' | 'bombDropped' | 'hurt' | 'descend' }
  | { readonly kind: 'land'; readonly strength: number }
  | { readonly kind: 'morph'; readonly rolled: boolean }
  | { readonly kind: 'lowEnergy'; readonly energy: number }
  | { readonly kind: 'collect'; readonly item: Exclude<ItemType, 'hatch' | 'core'> }
  | { readonly kind: 'windUp'; readonly attack: Attack }
  | { readonly kind: 'attack'; readonly attack: Exclude<Attack, 'fuse'> }
  | { readonly kind: 'glance'; readonly at: Point; readonly angle: number }
  | { readonly kind: 'sparks'; readonly at: Point; readonly angle: number; readonly color: number }
  | { readonly kind: 'beamHit'; readonly at: Point; readonly enemy: EnemyKind }
  | { readonly kind: 'groundWave' | 'plateRang' | 'win' | 'die'; readonly at: Point }
  | { readonly kind: 'blast'; readonly at: Point; readonly color: number }
  | { readonly kind: 'enemyHit' }
  | { readonly kind: 'enemyKilled'; readonly enemy: Readonly<Enemy> }
  /** `wear` runs from 0 for an intact block to 1. */
  | { readonly kind: 'blockHit'; readonly wear: number }
  | { readonly kind: 'blockBroken'; readonly at: Point; readonly block: BreakableKind }
  | { readonly kind: 'gameOver'; readonly score: number };
