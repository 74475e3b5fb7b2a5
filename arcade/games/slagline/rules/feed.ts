import { type RandomSource, shuffleBag } from '../../../frame/random';
import {
  type BilletShape,
  CHARGE_METALS,
  FLUX_SHAPE,
  FOUR_CELL_SHAPES,
  type MetalId,
  SLAG_SHAPE,
  THREE_CELL_SHAPES,
} from '../tables';

/** A billet that is still to come, and the metal it is cast in. */
export interface FeedEntry {
  readonly def: BilletShape;
  readonly metal: MetalId;
}

/** From this heat on the feed brings slag, and from the next one bags of a single metal. */
const SLAG_HEAT = 4;
const CHARGE_HEAT = 5;

function slagPerBag(heat: number): number {
  return heat < SLAG_HEAT ? 0 : Math.min(3, 1 + Math.floor((heat - SLAG_HEAT) / 4));
}

function fluxPerBag(slag: number, bagNo: number): number {
  if (slag === 0) return 0;
  return slag === 1 ? (bagNo + 1) % 2 : slag - 1;
}

/**
 * One bag of the feed; `bagNo` counts the bags before it. The day's feed is the same for everyone only as
 * long as the draws and their order stay what they are.
 */
export function makeBag(heat: number, bagNo: number, rng: RandomSource): FeedEntry[] {
  const bag = shuffleBag(FOUR_CELL_SHAPES, rng);
  const mixIn = (shape: BilletShape) => bag.splice(Math.floor(rng() * (bag.length + 1)), 0, shape);

  mixIn(THREE_CELL_SHAPES[rng() < 0.5 ? 0 : 1]);
  const slag = slagPerBag(heat);
  for (let i = 0; i < slag; i++) mixIn(SLAG_SHAPE);
  const flux = fluxPerBag(slag, bagNo);
  for (let i = 0; i < flux; i++) mixIn(FLUX_SHAPE);

  const charge = heat < CHARGE_HEAT ? undefined : CHARGE_METALS[Math.floor(rng() * CHARGE_METALS.length)];
  return bag.map((def) => ({
    def,
    metal: def === SLAG_SHAPE || def === FLUX_SHAPE ? def.metal : (charge ?? def.metal),
  }));
}
