/*
 * Paints a ship as flat polygons, without a depth test, so the order of painting decides what
 * covers what: shadow, hull sides, deck, canopy, engines. `drawShip` makes a short-lived
 * `ShipDrawing`, whose constructor fills in the defaults and works out the sizes that later steps
 * need. Corners are given in the ship's own frame and pass through `point`, which turns, projects
 * and spins them; parts on the deck go through `deckPoint` first, which adds the bank.
 */
import { clamp, type Point } from '../../../frame/maths';
import { BLACK, mixColor } from '../../../frame/palette';
import { cyclic } from '../rules/cyclic';
import type { RacerMachine } from '../rules/machine';
import { RACER_COLORS, scaleColor } from './colors';
import type { Shapes } from './shapes';
import { SHIP_SHAPE, topsideOf } from './shipShape';
import { VIEW_LAYOUT } from './tuning';

/** Where a ship is on the screen, and how it is seen from there. */
export interface ShipPlacement extends Point {
  /** Pixels per world unit: sideways, upward and in depth. */
  readonly kx: number;
  readonly ky: number;
  readonly kz: number;
  /** The heading relative to the camera, and in the world. */
  readonly rel: number;
  readonly heading: number;
}

export interface ShipLook {
  readonly color: number;
  readonly isPlayer?: boolean;
  readonly alpha?: number;
  /** From -1 (left) to 1 (right). */
  readonly bank?: number;
  /** 1 at top speed, more while boosting. */
  readonly thrust?: number;
  /** An angle on the screen. */
  readonly spin?: number;
  /** Pixels above its shadow. */
  readonly lift?: number;
  /**
   * Opacity of the shadow before `alpha` is applied, so a faded ship also has a fainter shadow.
   */
  readonly shadow?: number;
}

const { hover, height, insetF, insetL, roll, rollLift } = SHIP_SHAPE;
/**
 * 45% of the way up the hull's side: 0.28 + 0.45 * 1.05 = 0.7525 world units.
 */
const ENGINE_HEIGHT = hover + 0.45 * height;
const COLD_ENGINE = 0x2a2118;
const HOT_FLAME = 0xfff2c0;
const GLASS = 0xdcecff;
export const SHADOW_ALPHA = 0.36;

/** Whether a side of the hull, given clockwise, is turned toward the viewer. */
function facesViewer(a: Point, b: Point, c: Point, d: Point): boolean {
  // Compares the two products of the diagonals' cross product. With y pointing down, (0,0), (1,0),
  // (1,1), (0,1) gives 1 > -1 and is visible; the reverse order gives -1 > 1 and is not. A side
  // seen edge-on counts as hidden.
  return (c.x - a.x) * (d.y - b.y) > (c.y - a.y) * (d.x - b.x);
}

/** One ship in one frame. */
class ShipDrawing {
  private readonly look: Required<ShipLook>;
  private readonly sin: number;
  private readonly cos: number;
  /** The width of the hull on the screen, and the factor that keeps a distant ship visible. */
  private readonly extent: number;
  private readonly enlarge: number;

  constructor(
    private readonly on: Shapes,
    private readonly machine: RacerMachine,
    private readonly place: ShipPlacement,
    {
      color,
      isPlayer = false,
      alpha = 1,
      bank = 0,
      thrust = 0,
      spin = 0,
      lift = 0,
      shadow = SHADOW_ALPHA,
    }: ShipLook,
  ) {
    this.look = { color, isPlayer, alpha, bank, thrust, spin, lift, shadow };
    this.sin = Math.sin(place.rel);
    this.cos = Math.cos(place.rel);
    const across = machine.hull.map(
      ({ x, y }) => x * machine.noseLen * this.sin + y * machine.halfWid * this.cos,
    );
    this.extent = (Math.max(...across) - Math.min(...across)) * place.kx;
    // A hull narrower than `minHullPx` is scaled up to that width, and wider ones keep a factor of
    // 1. The floor of 0.4 prevents a division by zero and limits the enlargement.
    this.enlarge = Math.max(1, VIEW_LAYOUT.minHullPx / Math.max(0.4, this.extent));
  }

  draw(): void {
    const { hull, noseLen, halfWid } = this.machine;
    // The explicit lift of 0 keeps the shadow on the ground while the rest of the ship rises by
    // `look.lift`.
    const ground = hull.map(({ x, y }) => this.point(x * noseLen, y * halfWid, 0, 0));
    const skirt = hull.map(({ x, y }) => this.point(x * noseLen, y * halfWid, hover));
    const deck = topsideOf(this.machine).deck.map(({ x, y }) => this.deckPoint(x, y));
    this.fillFan(ground, this.point(0, 0, 0, 0), BLACK, BLACK, this.look.shadow * this.look.alpha);
    this.drawSides(skirt, deck);
    this.drawDeck(deck);
    this.drawCanopy();
    this.drawEngine(-1);
    this.drawEngine(1);
  }

  /** From the ship's own frame (forward, right, up) to the screen. */
  private point(forward: number, right: number, up: number, lift = this.look.lift): Point {
    const { sin, cos, place, enlarge } = this;
    // At `rel` 0 the nose points up the screen: 2 forward, 1 right and 1 up, with `kx` and `ky`
    // 10, `kz` 8 and no enlargement, land 10 pixels right of the place and 26 above it.
    const x = (forward * sin + right * cos) * place.kx * enlarge;
    const y = ((right * sin - forward * cos) * place.kz - up * place.ky) * enlarge;
    // The spin turns the projected picture around the ship's place. The lift is subtracted
    // afterwards, so it stays vertical and in plain pixels.
    const [spinSin, spinCos] = [Math.sin(this.look.spin), Math.cos(this.look.spin)];
    return { x: place.x + x * spinCos - y * spinSin, y: place.y + x * spinSin + y * spinCos - lift };
  }

  /** The deck shifts and tilts with the bank. */
  private deckPoint(forward: number, right: number, above = 0): Point {
    const { bank } = this.look;
    // At full bank to the right, a point `insetL * halfWid` to the right sinks by 0.6 and its
    // mirror point rises by 0.6.
    const dip = (rollLift * bank * right) / (insetL * this.machine.halfWid);
    return this.point(forward, right + roll * bank, hover + height - dip + above);
  }

  private fillFan(
    ring: readonly Point[],
    hub: Point,
    hubColor: number,
    rimColor: number,
    alpha: number,
  ): void {
    // The mesh takes four vertices per shape, so each triangle repeats its last corner. The hub
    // must see the whole rim, or the triangles would overlap.
    for (const [i, a] of ring.entries()) {
      const b = cyclic(ring, i + 1);
      this.on.vertex(hub.x, hub.y, hubColor, alpha);
      this.on.vertex(a.x, a.y, rimColor, alpha);
      this.on.vertex(b.x, b.y, rimColor, alpha);
      this.on.vertex(b.x, b.y, rimColor, alpha);
    }
  }

  private drawSides(skirt: readonly Point[], deck: readonly Point[]): void {
    const { hull, noseLen, halfWid } = this.machine;
    const { ambient, light } = SHIP_SHAPE;
    for (const [i, from] of hull.entries()) {
      // Skirt and deck are both mapped from `hull`, so equal indices belong to the same corner.
      // The hull has to run clockwise seen from above for the visibility test and the normal to
      // come out right.
      const [a, b, c, d] = [cyclic(skirt, i), cyclic(skirt, i + 1), cyclic(deck, i + 1), cyclic(deck, i)];
      if (!facesViewer(a, b, c, d)) continue;
      const to = cyclic(hull, i + 1);
      // The outward direction of the edge, turned into the world. From (1, 0) to (0, 1) with both
      // sizes 1 it is atan2(1, 1), halfway between forward and right.
      const normal = this.place.heading + Math.atan2((from.x - to.x) * noseLen, (to.y - from.y) * halfWid);
      const lit = Math.max(0, Math.cos(normal) * light.x + Math.sin(normal) * light.y);
      // A side turned away from the light keeps 0.44 of the colour; one facing it squarely gets
      // about 0.86.
      this.on.quad(
        a,
        b,
        c,
        d,
        scaleColor(this.look.color, ambient + (1 - ambient) * 0.92 * lit),
        this.look.alpha,
      );
    }
  }

  private drawDeck(deck: readonly Point[]): void {
    const { color, alpha } = this.look;
    const { noseLen, halfWid, tailF } = this.machine;
    const trim = scaleColor(color, 1.5);
    this.fillFan(deck, this.deckPoint(0, 0), scaleColor(color, 1.2), scaleColor(color, 0.88), alpha);
    for (const [i, a] of deck.entries()) {
      const b = cyclic(deck, i + 1);
      this.on.line(a.x, a.y, b.x, b.y, 1, trim, 0.55 * alpha);
    }
    const tail = tailF * noseLen * insetF;
    const [left, right] = [this.deckPoint(tail, -0.16 * halfWid), this.deckPoint(tail, 0.16 * halfWid)];
    // The stripe's tip is the deck's first point, so the order of the hull's points decides where
    // it starts.
    this.on.triangle(cyclic(deck, 0), left, right, scaleColor(color, 0.5), 0.8 * alpha);
  }

  private drawCanopy(): void {
    const { color, isPlayer, alpha } = this.look;
    const { fwd, back, wFwd, wBack } = topsideOf(this.machine).canopy;
    const glass = mixColor(color, GLASS, isPlayer ? 0.78 : 0.5);
    const top = SHIP_SHAPE.canopyH;
    const [frontLeft, frontRight] = [this.deckPoint(fwd, -wFwd, top), this.deckPoint(fwd, wFwd, top)];
    const [backLeft, backRight] = [this.deckPoint(back, -wBack, top), this.deckPoint(back, wBack, top)];
    const shaded = scaleColor(glass, 0.7);
    this.on.quad(this.deckPoint(fwd, -wFwd), this.deckPoint(fwd, wFwd), frontRight, frontLeft, shaded, alpha);
    this.on.quad(
      this.deckPoint(back, -wBack),
      this.deckPoint(back, wBack),
      backRight,
      backLeft,
      shaded,
      alpha,
    );
    // The roof comes last so that it covers the front and back panes where they overlap.
    this.on.quad(frontLeft, frontRight, backRight, backLeft, glass, alpha);
  }

  private drawEngine(side: -1 | 1): void {
    const { on } = this;
    const { thrust, alpha } = this.look;
    const { noseLen, halfWid, tailF } = this.machine;
    const tail = tailF * noseLen;
    const centre = side * 0.43 * halfWid;
    const lamp = this.point(tail, centre, ENGINE_HEIGHT);
    // The upper limit has 1 added so that it never falls below the lower one. A hull 50 pixels
    // wide on the screen, with 20 for `halfWid * kx`, gives 0.8 * 5 = 4.
    const radius = 0.8 * clamp(0.1 * this.extent * this.enlarge, 1, 0.3 * halfWid * this.place.kx + 1);
    on.disc(lamp.x, lamp.y, radius, thrust > 0.4 ? RACER_COLORS.boost : COLD_ENGINE, alpha);
    if (thrust <= 0.06) return;
    // Drawn anew on each call, so the flame flickers: at a thrust of 1 it is 2.24 to 3.84 world
    // units long.
    const length = SHIP_SHAPE.flame * thrust * (0.7 + 0.5 * Math.random());
    // A thrust above 1 lengthens the flame but does not make it more opaque.
    const strength = alpha * Math.min(1, thrust);
    on.glow(lamp.x, lamp.y, 3.5 * radius, 3.5 * radius, RACER_COLORS.boost, 0.45 * strength);
    on.triangle(
      this.point(tail, centre - 0.26 * halfWid, ENGINE_HEIGHT),
      this.point(tail, centre + 0.26 * halfWid, ENGINE_HEIGHT),
      this.point(tail - length, centre, ENGINE_HEIGHT),
      thrust > 1 ? HOT_FLAME : RACER_COLORS.boost,
      0.66 * strength,
    );
  }
}

/**
 * `topsideOf` caches the deck by machine object, so a machine must not change its hull or sizes
 * once it has been drawn.
 */
export function drawShip(on: Shapes, machine: RacerMachine, place: ShipPlacement, look: ShipLook): void {
  new ShipDrawing(on, machine, place, look).draw();
}
