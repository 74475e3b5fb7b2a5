import { clamp } from '../../../frame/maths';
import { ARCADE_PALETTE } from '../../../frame/palette';
import type { Court } from '../rules/court';

export const COLORS = {
  skyEdge: 0x0d0a1e,
  skyMiddle: 0x1a1032,
  /** What the sky turns to as the wells grow. */
  skyLate: 0x1d0a2e,
  stars: 0x8fa8ff,
  grid: 0x4a3f80,
  railEdge: 0x6a6a9a,
  shard: 0xbfa8ff,
  shardGlow: 0x7a4dff,
  lilac: 0xd9a7ff,
  hot: 0xfff0c0,
  coldTrail: 0x5a54c8,
  danger: 0xff6a5a,
} as const;

export const SIDE_COLORS = {
  you: { body: ARCADE_PALETTE.gold, light: 0xffe9b0 },
  house: { body: 0xce4a8a, light: 0xffc0e0 },
} as const;

export const WELL_COLORS = {
  attractor: { halo: 0x9b59b6, ring: 0xd9a7ff, core: 0x241040 },
  repulsor: { halo: 0x4fd0c0, ring: 0xa8fff2, core: 0x06302c },
} as const;

/** How strong the wells have grown, from 0 to 1: it deepens the sky and brightens their rings. */
export function intensityOf(court: Court): number {
  return clamp((court.gravMul - 1) / 1.6, 0, 1);
}
