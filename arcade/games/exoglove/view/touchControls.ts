/*
 * Draws the touch interface by two routes. `Chrome` lays out the buttons anew on each call, from
 * the state of the run, and passes their clicks to the given actions. The sticks are painted with
 * a `TilePen` from the state of the controls and take no input here. Both take their places from
 * the same `ScreenLayout`.
 */
import { ImmediateUi, type UiDiscOptions, type UiIcon } from '../../../frame/immediateUi';
import { type Point, TAU } from '../../../frame/maths';
import { ARCADE_PALETTE } from '../../../frame/palette';
import type { PlayerControls, TouchStick } from '../controls';
import type { ExoRun } from '../rules/state';
import { EXO_COLORS as C } from '../tables/colors';
import type { Circle, ScreenLayout } from './screenLayout';
import type { TilePen } from './tilePen';

export interface ChromeActions {
  punch(): void;
  overcharge(): void;
  mine(): void;
  pause(): void;
}

const STICK_BASE = 0x0d1420;
/**
 * The knob's radius as a share of the stick's.
 */
const KNOB = 0.44;

export const punchIcon: UiIcon = (layer, x, y, r, color, alpha) => {
  layer.circle(x, y, 0.42 * r).fill({ color, alpha });
  // Six spokes, 60 degrees apart, from 0.7 to 1.15 radii. `dx` and `dy` already contain `r`, so
  // with a radius of 20 a spoke runs from 14 to 23.
  for (let i = 0; i < 6; i++) {
    const [dx, dy] = [r * Math.cos((i * TAU) / 6), r * Math.sin((i * TAU) / 6)];
    layer.moveTo(x + 0.7 * dx, y + 0.7 * dy).lineTo(x + 1.15 * dx, y + 1.15 * dy);
  }
  layer.stroke({ color, alpha, width: 2, cap: 'round' });
};

/**
 * Pairs of x and y in radii from the centre. At centre (100, 100) with radius 20, the first pair
 * becomes (103.2, 87).
 */
const LIGHTNING = [0.16, -0.65, -0.36, 0.14, -0.02, 0.14, -0.16, 0.72, 0.36, -0.1, 0.02, -0.1];

export const cellIcon: UiIcon = (layer, x, y, r, color, alpha) => {
  layer.roundRect(x - 0.62 * r, y - 0.92 * r, 1.24 * r, 1.92 * r, 2).stroke({ color, alpha, width: 2 });
  // Left unpainted here: the fill after the lightning paints this terminal too.
  layer.rect(x - 0.25 * r, y - 1.2 * r, 0.5 * r, 0.22 * r);
  layer.poly(LIGHTNING.map((value, i) => (i % 2 === 0 ? x : y) + value * r)).fill({ color, alpha });
};

export const mineIcon: UiIcon = (layer, x, y, r, color, alpha) => {
  for (const size of [0.2, 0.65, 1.1]) layer.circle(x, y, size * r).stroke({ color, alpha, width: 1.5 });
};

export const pauseIcon: UiIcon = (layer, x, y, r, color, alpha) => {
  for (const left of [-0.6, 0.2])
    layer.rect(x + left * r, y - 0.7 * r, 0.4 * r, 1.4 * r).fill({ color, alpha });
};

/** The discs of a touch interface. */
export class Chrome extends ImmediateUi {
  constructor(private readonly actions: ChromeActions) {
    super();
  }

  drawChrome(run: ExoRun, layout: ScreenLayout): void {
    // The actions are taken off their object and called bare, so an implementation must not rely
    // on `this`.
    const { punch, overcharge, mine, pause } = this.actions;
    // Overcharge and mine share this condition, so both go dim when no cell is held.
    const hasCell = run.cellsHeld > 0;
    const place = ({ x, y, r }: Circle, options: UiDiscOptions) => this.disc(x, y, r, options);
    this.begin();
    place(layout.punch, {
      icon: punchIcon,
      accent: run.cls.gloveColor,
      enabled: run.punchCd <= 0,
      onClick: punch,
    });
    place(layout.overcharge, { icon: cellIcon, accent: C.cell, enabled: hasCell, onClick: overcharge });
    place(layout.mine, { icon: mineIcon, accent: C.cell, enabled: hasCell, onClick: mine });
    place(layout.pause, { icon: pauseIcon, accent: ARCADE_PALETTE.goldDim, onClick: pause });
    this.end();
  }
}

export function drawStick(
  pen: TilePen,
  stick: TouchStick | null,
  rest: Point,
  r: number,
  color: number,
): void {
  // A stick in use is drawn around its own origin, and a null one at its resting place with the
  // knob centred.
  const x = stick?.ox ?? rest.x;
  const y = stick?.oy ?? rest.y;
  // At rest the base would not show on the dark background.
  if (stick) pen.disc(x, y, r, STICK_BASE, 0.28);
  pen.wideRing(x, y, r, 2, color, stick ? 0.5 : 0.25);
  pen.disc(x + (stick?.dx ?? 0), y + (stick?.dy ?? 0), KNOB * r, color, stick ? 0.8 : 0.16);
}

export function drawTouchControls(pen: TilePen, controls: PlayerControls, layout: ScreenLayout): void {
  drawStick(pen, controls.moveStick, layout.moveRest, layout.stickR, C.seam);
  drawStick(pen, controls.aimStick, layout.aimRest, layout.stickR, C.reticle);
}
