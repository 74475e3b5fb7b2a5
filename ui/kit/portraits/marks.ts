import { box, disc, round } from '../drawing/paths';
import { whole } from '../drawing/symmetry';

/**
 * The drawing primitives of portraits, in a box 100 wide and 130 high. A look is a list of layers from back
 * to front; it names its colours by role, and each portrait resolves the roles for itself.
 */
export type Paint = 'skin' | 'accent' | 'own' | `#${string}`;

export interface Mark {
  readonly d: string;
  readonly fill?: Paint;
  readonly fillOpacity?: number;
  readonly stroke?: Paint;
  readonly strokeOpacity?: number;
  readonly width?: number;
  readonly dash?: string;
  /** How much of an open line is drawn, from its start; 1 is all of it. */
  readonly reach?: number;
}

export interface Group {
  readonly layers: readonly Layer[];
  readonly glow?: boolean;
  readonly opacity?: number;
  readonly transform?: string;
}

export type Spot = readonly [x: number, y: number];

export interface EyeSet {
  readonly eyes: readonly Spot[];
  readonly rx?: number;
  readonly ry?: number;
}

export type Layer = Mark | Group | EyeSet;

type Stop = readonly [offset: number, colour: string];

/** A gradient that belongs to one look, over the box of each shape it paints. */
export interface OwnPaint {
  readonly id: string;
  readonly stops: readonly Stop[];
  /** The start and end of a linear gradient; without them it spreads from near the middle. */
  readonly line?: readonly [x1: number, y1: number, x2: number, y2: number];
}

export interface Look {
  readonly own?: OwnPaint;
  readonly layers: readonly Layer[];
}

export const look = (...layers: readonly Layer[]): Look => ({ layers });

export const PORTRAIT_BONE = '#e8e4d0';
export const PORTRAIT_NOSE = '#1c1610';
export const PORTRAIT_HAIR = '#573a24';
export const OUTLINE = '#c8a951';

/** Skin, with a gold outline of the given strength or none. */
export const skin = (d: string, outline = 0): Mark =>
  outline === 0
    ? { d, fill: 'skin' }
    : { d, fill: 'skin', stroke: OUTLINE, strokeOpacity: outline, width: 1 };

/** A feature that lies on the skin: a nose, a trunk, a crest. */
export const feature = (d: string, opacity: number, width: number): Mark => ({
  d,
  fill: 'skin',
  stroke: '#000',
  strokeOpacity: opacity,
  width,
});

/** A straight stroke has no box for a gradient to run over: draw such a limb as a closed shape. */
export const limb = (d: string, width: number): Mark => ({ d, stroke: 'skin', width });

/** A limb or chain that lies on skin of its own colour: its shadow sets it off. */
export const limbOnSkin = (d: string, width: number): Group => ({
  layers: [crease(d, width + 2.4, 0.4), limb(d, width)],
});

export const crease = (d: string, width: number, opacity: number): Mark => ({
  d,
  stroke: '#000',
  strokeOpacity: opacity,
  width,
});

export const fill = (d: string, colour: Paint, opacity = 1): Mark => ({
  d,
  fill: colour,
  fillOpacity: opacity,
});
export const line = (d: string, colour: Paint, width: number, opacity = 1): Mark => ({
  d,
  stroke: colour,
  strokeOpacity: opacity,
  width,
});
export const shadow = (d: string, opacity: number): Mark => fill(d, '#000', opacity);
export const bone = (d: string, opacity = 1): Mark => fill(d, PORTRAIT_BONE, opacity);
/** Teeth in a row: one zigzag line. */
export const fangs = (d: string, width: number): Mark => line(d, PORTRAIT_BONE, width);

/** Light along the right-hand edge of a mirrored head, from the crown to just short of the chin. */
export const rim = (half: string, opacity: number, width: number): Mark => ({
  ...line(half, 'accent', width, opacity),
  reach: 0.93,
});

export const glow = (...layers: readonly Layer[]): Group => ({ layers, glow: true });
/** An accent shape that shines. */
export const light = (d: string, opacity = 1): Group => glow(fill(d, 'accent', opacity));

/** A ball of light: a bright heart in a faint shell. It belongs into a glow. */
export const orb = (x: number, y: number, outer: number, inner: number): Mark[] => [
  fill(disc(x, y, outer), 'accent', 0.2),
  fill(disc(x, y, inner), 'accent', 0.5),
];

/** Heads of bolts on a hull or a plate. */
export const rivets = (...spots: readonly Spot[]): Mark =>
  shadow(spots.map(([x, y]) => disc(x, y, 1.2)).join(''), 0.3);

/**
 * A tear in the world, straight down. A line without width has no box for the glow to reach from, so it is a
 * thin closed shape beside an invisible spacer.
 */
export const seamDown = (top: number, bottom: number, width = 2, opacity = 0.6): Group =>
  glow(fill(box(50 - width / 2, top, width, bottom - top, width / 2), 'accent', opacity), {
    d: box(46, top, 8, bottom - top),
  });
/** The same, slanting or broken. */
export const seamAlong = (d: string, width = 2, opacity = 0.6): Group =>
  glow(line(d, 'accent', width, opacity));

export const turned = (degrees: number, x: number, y: number, ...layers: readonly Layer[]): Group => ({
  layers,
  transform: `rotate(${degrees} ${x} ${y})`,
});

export const eyes = (spots: readonly Spot[], rx?: number, ry?: number): EyeSet => ({
  eyes: spots,
  ...(rx !== undefined && { rx }),
  ...(ry !== undefined && { ry }),
});

/** Two eyes at the same height, equally far from the centre. */
export const pairOfEyes = (aside: number, y: number, rx: number, ry: number): EyeSet =>
  eyes(
    [
      [50 - aside, y],
      [50 + aside, y],
    ],
    rx,
    ry,
  );

/** A torso that rises from the lower edge to its neckline, `width` wide in all. */
export function shoulders(width: number, neckline: number, collar = 11): string {
  const [reach, drop] = [width / 2, 130 - neckline];
  const side = 50 + reach;
  const [slope, bend, elbow] = [50 + collar + reach * 0.3, neckline + drop * 0.2, neckline + drop * 0.22].map(
    round,
  );
  return whole(
    `M50 ${neckline}L${50 + collar} ${neckline}C${slope} ${bend} ${side - 2} ${elbow} ${side} 130L50 130`,
  );
}

export const neck = (top: number, bottom: number, width = 14): Mark =>
  skin(box(50 - width / 2, top, width, bottom - top));
