import { lerp, type Point } from '../../../frame/maths';
import { cyclic } from '../rules/cyclic';
import type { RacerMachine } from '../rules/machine';

/** World units. A ship is a skirt that hovers, with a narrower deck above it and a canopy on the deck. */
export const SHIP_SHAPE = {
  hover: 0.28,
  height: 1.05,
  insetF: 0.98,
  insetL: 0.84,
  noseInset: 0.52,
  canopyAt: 0.62,
  canopyLen: 0.13,
  canopyInset: 0.8,
  canopyH: 0.34,
  roll: 1.6,
  rollLift: 0.6,
  ambient: 0.44,
  /** Fixed in the world, so that a ship changes shade as it turns. */
  light: { x: -0.52, y: -0.64 },
  flame: 3.2,
} as const;

interface CanopyFrame {
  readonly fwd: number;
  readonly back: number;
  readonly wFwd: number;
  readonly wBack: number;
}

interface Topside {
  readonly deck: readonly Point[];
  readonly canopy: CanopyFrame;
}

/** The deck's outline without bank: `x` forward and `y` to the right, in world units. */
function deckOutline({ hull, noseLen, halfWid }: RacerMachine): Point[] {
  const { insetF, insetL, noseInset } = SHIP_SHAPE;
  return hull.map(({ x, y }) => ({
    x: x * noseLen * insetF * (x > 0 ? noseInset : 1),
    y: y * halfWid * insetL,
  }));
}

export function deckHalfWidthAt(deck: readonly Point[], forward: number): number {
  return deck.reduce((widest, a, i) => {
    const b = cyclic(deck, i + 1);
    const t = (forward - a.x) / (b.x - a.x);
    return t >= 0 && t <= 1 ? Math.max(widest, Math.abs(lerp(a.y, b.y, t))) : widest;
  }, 0);
}

export function canopyFrame(deck: readonly Point[]): CanopyFrame {
  const { canopyAt, canopyLen, canopyInset } = SHIP_SHAPE;
  const forwards = deck.map(({ x }) => x);
  const along = (part: number) => lerp(Math.min(...forwards), Math.max(...forwards), part);
  const [fwd, back] = [along(canopyAt + canopyLen), along(canopyAt - canopyLen)];
  const [wFwd, wBack] = [canopyInset * deckHalfWidthAt(deck, fwd), canopyInset * deckHalfWidthAt(deck, back)];
  return { fwd, back, wFwd, wBack };
}

const topsides = new WeakMap<RacerMachine, Topside>();

export function topsideOf(machine: RacerMachine): Topside {
  let topside = topsides.get(machine);
  if (!topside) {
    const deck = deckOutline(machine);
    topside = { deck, canopy: canopyFrame(deck) };
    topsides.set(machine, topside);
  }
  return topside;
}
