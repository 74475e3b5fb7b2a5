import { clamp, type Point } from '../../../frame/maths';
import { FIGHT_RIVALS, type FighterSpec } from '../tables/fighters';
import { FIGHT_TUNING } from '../tables/tuning';
import { type FightLayout, screenX, screenY } from './layout';

/** How far behind its feet a recoiling body reaches, in body heights. */
const RECOIL_REACH = 0.5;
/** How much the zoom grows per second. */
const CLOSING_PACE = 1.2;

interface Framed {
  readonly x: number;
  readonly spec: Pick<FighterSpec, 'scale'>;
}

/** The pixels of the unmoved view that the bodies take up, from the leftmost to the rightmost. */
function spanOf(place: FightLayout, fighters: readonly Framed[]): readonly [left: number, right: number] {
  const reach = ({ spec }: Framed) => RECOIL_REACH * FIGHT_TUNING.bodyH * spec.scale * place.unitY;
  return [
    Math.min(...fighters.map((fighter) => screenX(place, fighter.x) - reach(fighter))),
    Math.max(...fighters.map((fighter) => screenX(place, fighter.x) + reach(fighter))),
  ];
}

/**
 * How many pixels the view moves to the right. On a narrow screen the walls are too near the edges for a body
 * to fit behind them, so the view follows a fighter who is driven against one.
 */
export function cameraPan(place: FightLayout, fighters: readonly Framed[]): number {
  const [left, right] = spanOf(place, fighters);
  return Math.max(0, right - place.w) - Math.max(0, -left);
}

/** The farthest that the view ever moves to either side, in whole pixels. */
export function widestPan(place: FightLayout): number {
  const pansAt = (x: number) => FIGHT_RIVALS.map((spec) => Math.abs(cameraPan(place, [{ x, spec }])));
  return Math.ceil(Math.max(...pansAt(FIGHT_TUNING.wallL), ...pansAt(FIGHT_TUNING.wallR)));
}

/** Where the view looks, and how closely. The floor stays at its height. */
export class FightCamera {
  zoom = 1;
  pan = 0;
  /** How far the backdrop goes on beyond both edges of the screen. */
  private readonly margin: number;

  constructor(private readonly place: FightLayout) {
    this.margin = widestPan(place);
  }

  /**
   * In portrait, heights that follow the width leave the fighters tiny. The view closes in on the two until they
   * have their share of the screen's height, and opens as they part.
   */
  follow(fighters: readonly Framed[], dt: number): void {
    const { place, margin } = this;
    if (fighters.length < 2 || place.w > place.h) {
      this.zoom = 1;
      this.pan = cameraPan(place, fighters);
      return;
    }
    const [left, right] = spanOf(place, fighters);
    const closest = clamp(place.w / (right - left), 1, place.h / place.unitY);
    // It closes in gently, but opens at once: neither fighter may leave the screen.
    this.zoom = Math.min(closest, this.zoom + CLOSING_PACE * dt);
    const centred = (this.zoom * (left + right) - place.w) / 2;
    this.pan = clamp(centred, -this.zoom * margin, this.zoom * (place.w + margin) - place.w);
  }

  /** From the units of the rules to the screen. */
  toScreen(x: number, y: number): Point {
    const { place, zoom, pan } = this;
    return {
      x: zoom * screenX(place, x) - pan,
      y: place.floorY + zoom * (screenY(place, y) - place.floorY),
    };
  }
}
