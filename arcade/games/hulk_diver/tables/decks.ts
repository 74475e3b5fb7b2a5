import type { EnemyKind } from './enemies';

export type ItemType = 'salvage' | 'energy' | 'roll' | 'bomb' | 'hatch' | 'core';

/** A blast door, a false floor over a cache, or a reinforced plate that only bombs damage. */
export type BreakableKind = 'door' | 'fake' | 'bomb';

/** Column and row of the top-left tile, and the size in tiles. */
export interface TileRect {
  readonly c: number;
  readonly r: number;
  readonly w: number;
  readonly h: number;
}

export interface DeckBreakable {
  readonly kind: BreakableKind;
  readonly cells: readonly (readonly [c: number, r: number])[];
  readonly hp: number;
}

export interface DeckFeature {
  readonly type: 'player' | EnemyKind | ItemType;
  readonly c: number;
  readonly r: number;
}

export interface HulkDeck {
  readonly id: 'hulk' | 'reactor';
  /** The banner shown on entering. */
  readonly name: string;
  readonly w: number;
  readonly h: number;
  /** Every row from this one down starts solid. */
  readonly floorRow: number;
  readonly solids: readonly TileRect[];
  /** Carved out of the solid tiles again: the hidden caches. */
  readonly hollows: readonly TileRect[];
  readonly breakables: readonly DeckBreakable[];
  /** Windows onto space in the background; nothing collides with them. */
  readonly breaches: readonly TileRect[];
  readonly features: readonly DeckFeature[];
}

const rect = (c: number, r: number, w: number, h: number): TileRect => ({ c, r, w, h });
const feature = (type: DeckFeature['type'], c: number, r: number): DeckFeature => ({ type, c, r });

function breakable(kind: BreakableKind, hp: number, ...cells: DeckBreakable['cells']): DeckBreakable {
  return { kind, cells, hp };
}

const HULK: HulkDeck = {
  id: 'hulk',
  name: 'DERELICT HULK — find the descent hatch',
  w: 48,
  h: 24,
  floorRow: 19,
  solids: [
    // This wall stops one tile above the floor: only the ball gets through.
    rect(29, 1, 3, 17),
    rect(39, 1, 1, 16),
    rect(10, 16, 4, 1),
    rect(14, 13, 4, 1),
    rect(10, 10, 4, 1),
    rect(20, 11, 3, 1),
    rect(36, 16, 3, 1),
    rect(33, 13, 3, 1),
    rect(43, 16, 3, 1),
  ],
  hollows: [rect(25, 20, 3, 2)],
  breakables: [breakable('door', 3, [39, 17], [39, 18]), breakable('fake', 2, [25, 19], [26, 19], [27, 19])],
  breaches: [rect(4, 3, 6, 5), rect(23, 2, 5, 4), rect(41, 4, 5, 4)],
  features: [
    feature('player', 3, 18),
    feature('crawler', 6, 18),
    feature('roll', 11, 9),
    feature('salvage', 21, 10),
    feature('energy', 20, 18),
    feature('crawler', 22, 18),
    feature('salvage', 26, 21),
    feature('turret', 36, 18),
    feature('flyer', 34, 16),
    feature('spitter', 33, 12),
    feature('salvage', 34, 12),
    feature('flyer', 41, 16),
    feature('energy', 41, 18),
    feature('barnacle', 43, 18),
    feature('salvage', 44, 15),
    feature('hatch', 45, 18),
  ],
};

const REACTOR: HulkDeck = {
  id: 'reactor',
  name: 'REACTOR DECK — kill the guardian, reach the core',
  w: 48,
  h: 24,
  floorRow: 19,
  solids: [
    rect(5, 17, 3, 1),
    rect(9, 14, 3, 1),
    rect(5, 11, 3, 1),
    // The passage under this wall holds the reinforced plate.
    rect(19, 1, 3, 17),
    rect(24, 16, 3, 1),
    rect(28, 13, 3, 1),
    rect(13, 1, 2, 5),
    rect(31, 1, 2, 4),
    rect(36, 1, 1, 16),
    rect(42, 17, 1, 2),
    rect(41, 14, 3, 1),
  ],
  hollows: [rect(12, 20, 3, 2)],
  breakables: [
    breakable('bomb', 2, [20, 18]),
    breakable('door', 4, [36, 17], [36, 18]),
    breakable('fake', 2, [12, 19], [13, 19], [14, 19]),
  ],
  breaches: [rect(2, 4, 5, 4), rect(25, 5, 6, 5), rect(43, 3, 4, 4)],
  features: [
    feature('player', 3, 18),
    feature('crawler', 8, 18),
    feature('salvage', 10, 13),
    feature('bomb', 6, 10),
    feature('salvage', 13, 21),
    feature('energy', 16, 18),
    feature('energy', 23, 18),
    feature('spitter', 25, 15),
    feature('salvage', 29, 12),
    feature('shielded', 31, 18),
    feature('flyer', 33, 15),
    feature('barnacle', 34, 18),
    feature('energy', 38, 18),
    feature('flyer', 39, 15),
    feature('guardian', 39, 12),
    feature('salvage', 42, 13),
    feature('core', 45, 18),
  ],
};

/** In play order. */
export const HULK_DECKS = [HULK, REACTOR] as const;

export const HULK_TOTAL_SALVAGE = HULK_DECKS.flatMap((deck) => deck.features).filter(
  ({ type }) => type === 'salvage',
).length;
