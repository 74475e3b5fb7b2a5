/*
 * Holds the building plans of the camps as plain data. A chunk lists its blocks and enemy spots
 * relative to its own left edge and the ground, so it can stand anywhere. Heights count upward
 * here, while `y` in the world grows downward. Blocks name a role and leave the material open.
 */
import type { EnemyKind } from './world';

export const CAMP_MATERIALS = {
  timber: { hp: 40, points: 10, color: 0x8a6a3a, highlight: 0xb08a4e },
  glass: { hp: 25, points: 20, color: 0x5aa8bc, highlight: 0xbfe8f2 },
  iron: { hp: 90, points: 30, color: 0x6a7484, highlight: 0x9aa4b4 },
  keg: { hp: 30, points: 15, color: 0x7a3a2a, highlight: 0xc25a32 },
} as const;

export type Material = keyof typeof CAMP_MATERIALS;
export type BlockRole = 'frame' | 'panel' | 'keg';

/** `dx` is from the chunk's left edge, `db` the height of the underside above the ground. */
export interface ChunkBlock {
  readonly role: BlockRole;
  readonly dx: number;
  readonly db: number;
  readonly w: number;
  readonly h: number;
  /**
   * Held by a beam above it instead of resting on something.
   */
  readonly hang?: boolean;
}

/** Where an enemy has its feet. */
export interface ChunkSpot {
  /**
   * The enemy's centre, unlike a block's `dx`, which is its left edge: 75 is the middle of the 150
   * wide hut.
   */
  readonly dx: number;
  readonly db: number;
  readonly only?: EnemyKind;
}

/**
 * In the plans below each block lies within 0 and `width`, so chunks set side by side don't
 * overlap.
 */
export interface Chunk {
  readonly width: number;
  readonly blocks: readonly ChunkBlock[];
  readonly spots: readonly ChunkSpot[];
  readonly fromCamp?: number;
}

/**
 * Takes the role first, which gives one short maker for each role.
 */
const blockOf =
  (role: BlockRole) =>
  (dx: number, db: number, w: number, h: number): ChunkBlock => ({ role, dx, db, w, h });
const frame = blockOf('frame');
const panel = blockOf('panel');
const keg = blockOf('keg');

/**
 * Heights must add up, or parts start without support: the hut's posts are 84 high, its roof lies
 * at 84 and is 14 thick, so the panel starts at 98. The gantry's hanging panel ends at 58 + 34 =
 * 92, 28 below its beam, and that gap has to stay within `HANG_REACH`.
 */
export const CAMP_CHUNKS = {
  hut: {
    width: 150,
    blocks: [frame(10, 0, 16, 84), frame(124, 0, 16, 84), frame(0, 84, 150, 14), panel(58, 98, 34, 30)],
    spots: [{ dx: 75, db: 0 }],
  },
  tower: {
    width: 120,
    blocks: [panel(26, 0, 68, 42), panel(26, 42, 68, 42), frame(16, 84, 88, 14)],
    spots: [{ dx: 60, db: 98 }],
  },
  palisade: { width: 72, blocks: [frame(10, 0, 22, 112), frame(40, 0, 22, 112)], spots: [] },
  totem: {
    width: 92,
    blocks: [panel(29, 0, 34, 32), panel(29, 32, 34, 32), panel(29, 64, 34, 32)],
    spots: [{ dx: 46, db: 96, only: 'grekin' }],
  },
  deck: {
    width: 172,
    blocks: [frame(14, 0, 16, 72), frame(142, 0, 16, 72), frame(0, 72, 172, 14), panel(26, 86, 34, 32)],
    spots: [
      { dx: 116, db: 86 },
      { dx: 86, db: 0 },
    ],
  },
  powderStore: {
    width: 128,
    blocks: [
      frame(8, 0, 14, 70),
      frame(106, 0, 14, 70),
      frame(0, 70, 128, 12),
      keg(34, 0, 26, 26),
      keg(68, 0, 26, 26),
    ],
    spots: [{ dx: 64, db: 82 }],
  },
  gantry: {
    width: 156,
    blocks: [
      frame(6, 0, 18, 120),
      frame(132, 0, 18, 120),
      frame(6, 120, 144, 14),
      { ...panel(56, 58, 44, 34), hang: true },
    ],
    spots: [{ dx: 78, db: 0 }],
  },
  keep: {
    width: 152,
    blocks: [frame(8, 0, 20, 118), frame(124, 0, 20, 118), frame(8, 118, 136, 14), panel(59, 132, 34, 32)],
    spots: [
      { dx: 76, db: 0, only: 'orc' },
      { dx: 76, db: 132 },
    ],
    fromCamp: 4,
  },
} as const satisfies Record<string, Chunk>;

/**
 * Typed as `Chunk`, so that optional fields such as `fromCamp` can be read on every entry.
 */
export const ALL_CHUNKS: readonly Chunk[] = Object.values(CAMP_CHUNKS);
