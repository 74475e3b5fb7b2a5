/*
 * Builds the level of one sea: the sea's own `build` lays ground and objects through a
 * `SeaBuilder`, and the length, heights, goal and quota are derived from the result. The lists are
 * read-only but their entries are not: play marks floes and spikes, so a level is not to be shared
 * between runs.
 */
import type { Sea } from '../tables/seas';
import { GEM } from '../tables/tuning';
import { BUILDER_UNIT, SeaBuilder } from './seaBuilder';
import { type Bar, type Gem, groundUnder, type Segment, type Spike, type Vent } from './terrain';

const START_Y = 0.64;
const SPAWN_X = 0.5 * BUILDER_UNIT;
const GOAL_FROM_END = 0.7 * BUILDER_UNIT;

export interface SeaLevel {
  readonly sea: Sea;
  readonly segs: readonly Segment[];
  readonly gems: readonly Gem[];
  readonly spikes: readonly Spike[];
  readonly bars: readonly Bar[];
  readonly vents: readonly Vent[];
  readonly spawnX: number;
  /** The plunge hole. */
  readonly goalX: number;
  readonly goalY: number;
  readonly worldW: number;
  /** The highest and the lowest ground. */
  readonly minGY: number;
  readonly maxGY: number;
  /** The gems that open the plunge. */
  readonly need: number;
}

/** A fresh level of a sea at the difficulty `d`, from 0 to 1. */
export function compileSea(sea: Sea, d: number): SeaLevel {
  const builder = new SeaBuilder(START_Y, d);
  sea.build(builder);
  const { segs, gems, spikes, bars, vents, x: worldW } = builder;
  const heights = segs.flatMap(({ y0, y1 }) => [y0, y1]);
  // Heights grow downwards, so the lowest ground has the largest y.
  const maxGY = Math.max(...heights);
  const goalX = worldW - GOAL_FROM_END;
  // The quota rounds up and is at least 1. Where no ground lies under the goal, `goalY` falls back
  // to the lowest ground.
  return {
    sea,
    segs,
    gems,
    spikes,
    bars,
    vents,
    spawnX: SPAWN_X,
    goalX,
    goalY: groundUnder(segs, goalX)?.y ?? maxGY,
    worldW,
    minGY: Math.min(...heights),
    maxGY,
    need: Math.max(1, Math.ceil(GEM.quota * gems.length)),
  };
}
