import { FIGHT_RIVALS, type FighterSpec } from '../tables/fighters';
import { FIGHT_TUNING } from '../tables/tuning';
import { type FightLayout, screenX } from './layout';

/** How far behind its feet a recoiling body reaches, in body heights. */
const RECOIL_REACH = 0.5;

interface Framed {
  readonly x: number;
  readonly spec: Pick<FighterSpec, 'scale'>;
}

/**
 * How many pixels the view moves to the right. On a narrow screen the walls are too near the edges for a body
 * to fit behind them, so the view follows a fighter who is driven against one.
 */
export function cameraPan(place: FightLayout, fighters: readonly Framed[]): number {
  let [beyondLeft, beyondRight] = [0, 0];
  for (const { x, spec } of fighters) {
    const reach = RECOIL_REACH * FIGHT_TUNING.bodyH * spec.scale * place.unitY;
    beyondLeft = Math.max(beyondLeft, reach - screenX(place, x));
    beyondRight = Math.max(beyondRight, screenX(place, x) + reach - place.w);
  }
  return beyondRight - beyondLeft;
}

/** The farthest that the view ever moves to either side, in whole pixels. */
export function widestPan(place: FightLayout): number {
  const pansAt = (x: number) => FIGHT_RIVALS.map((spec) => Math.abs(cameraPan(place, [{ x, spec }])));
  return Math.ceil(Math.max(...pansAt(FIGHT_TUNING.wallL), ...pansAt(FIGHT_TUNING.wallR)));
}
