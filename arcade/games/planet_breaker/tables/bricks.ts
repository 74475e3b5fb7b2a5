/*
 * Defines the six kinds of brick as constant data, keyed by id. Each has its colour, hit points,
 * points and a sparse table of damage multipliers, so a kind lists just the sources that it treats
 * unlike the default of 1.
 */
import { ARCADE_PALETTE } from '../../../frame/palette';

const { border2, goldDim, gold, blue, purple } = ARCADE_PALETTE;

export type DamageSource = 'ball' | 'laser' | 'beam' | 'missile';

export type BrickTypeId = 'rock' | 'crust' | 'mantle' | 'shield' | 'armor' | 'void';

export interface BrickType {
  readonly id: BrickTypeId;
  readonly color: number;
  readonly hp: number;
  readonly points: number;
  /** The damage multiplier of each source: 1 where nothing is listed, and 0 is immune. */
  readonly damageMults: { readonly [Source in DamageSource]?: number };
}

/**
 * The Record type makes a missing entry a compile error, so a new member of BrickTypeId must get
 * its row here too.
 */
export const BRICK_TYPES: Readonly<Record<BrickTypeId, BrickType>> = {
  rock: { id: 'rock', color: border2, hp: 1, points: 20, damageMults: {} },
  crust: { id: 'crust', color: goldDim, hp: 2, points: 35, damageMults: {} },
  mantle: { id: 'mantle', color: gold, hp: 3, points: 50, damageMults: {} },
  shield: {
    id: 'shield',
    color: blue,
    hp: 2,
    points: 60,
    damageMults: { laser: 0.5, beam: 0.5, missile: 2 },
  },
  armor: {
    id: 'armor',
    color: purple,
    hp: 4,
    points: 80,
    damageMults: { laser: 0.25, beam: 0.5, missile: 2 },
  },
  void: { id: 'void', color: 0xd645b8, hp: 6, points: 120, damageMults: { ball: 0.5, laser: 0, beam: 2 } },
};
