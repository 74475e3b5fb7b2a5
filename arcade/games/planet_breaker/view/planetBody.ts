/*
 * Draws the air and the core of the planet as layers that are seldom painted and cheaply moved,
 * scaled or faded in each frame. A new planet needs renew, then paint, then draw: renew rolls
 * random spots and cracks, paint builds the shapes for a size and a palette, and draw repaints the
 * damage only when the health differs from what was last painted. update does nothing but turn the
 * surface. Spots and cracks are stored as fractions of the radius, so a new size needs paint but
 * no new random shapes.
 */
import { Container, Graphics, Sprite } from 'pixi.js';
import { haze } from '../../../frame/effects/gradients';
import { TAU } from '../../../frame/maths';
import { ARCADE_PALETTE, lighten, mixColor, WHITE } from '../../../frame/palette';
import type { BreakerLayout } from '../rules/layout';
import type { BreakerPalette } from './colors';
import { gradientFill, limb, sphere } from './gradients';
import type { Pieces } from './sprites';
import { BREAKER_VIEW_TUNING as V } from './tuning';

/** Positions are fractions of the core's radius. */
interface Spot {
  readonly x: number;
  readonly y: number;
  readonly r: number;
  readonly bright: boolean;
}

/**
 * About 137.5 degrees. Multiples of it spread around the circle however many there are, so even
 * the first few cracks point in different directions.
 */
const GOLDEN_ANGLE = Math.PI * (3 - Math.sqrt(5));

function makeSpots(count: number): readonly Spot[] {
  return Array.from({ length: count }, () => {
    const angle = Math.random() * TAU;
    const far = Math.random() * 0.72;
    const r = 0.1 + 0.24 * Math.random();
    // Keeps the whole spot within 0.9 of the radius: one with r = 0.3 lies at most 0.6 from the
    // middle.
    const d = Math.min(far, 0.9 - r);
    return { x: Math.cos(angle) * d, y: Math.sin(angle) * d, r, bright: Math.random() < 0.5 };
  });
}

/** Paths from near the middle to the edge, as x, y pairs. */
function makeCracks(): readonly (readonly number[])[] {
  return Array.from({ length: V.coreCracks }, (_, k) => {
    let angle = k * GOLDEN_ANGLE + Math.random() * 0.25;
    let r = 0.22 + Math.random() * 0.2;
    const path = [Math.cos(angle) * r, Math.sin(angle) * r];
    for (let i = 0; i < V.coreCrackSegments; i++) {
      // Each step covers 45 to 90 percent of what is left to 0.88, so the path always moves
      // outward and stops short of that. From 0.3, a step of one half leads to 0.59.
      r += (0.88 - r) * (0.45 + Math.random() * 0.45);
      angle += (Math.random() - 0.5) * 0.45;
      path.push(Math.cos(angle) * r, Math.sin(angle) * r);
    }
    return path;
  });
}

/** The air and the core of the planet. Shapes are painted when the core is hurt, and only move between. */
export class PlanetBody {
  /** Centred on the planet. */
  readonly view = new Container();
  private readonly air = new Graphics();
  /** The core breathes, so what is painted on it grows and shrinks with it. */
  private readonly base = new Container();
  private readonly ball = new Graphics();
  private readonly flash = new Graphics();
  private readonly heat = new Graphics();
  /**
   * Lies outside base and top because it turns by itself and does not breathe with them.
   */
  private readonly surface = new Graphics();
  private readonly top = new Container();
  private readonly shade: Sprite;
  private readonly rim = new Graphics();
  private readonly cracks = new Graphics();
  private readonly health = new Graphics();

  private spots: readonly Spot[] = [];
  private paths: readonly (readonly number[])[] = [];
  /**
   * NaN equals nothing, not even itself, so the next draw paints the damage whatever the health
   * is.
   */
  private paintedHealth = Number.NaN;

  constructor(
    pieces: Pieces,
    private readonly touch: boolean,
  ) {
    this.shade = new Sprite({ texture: pieces.of('shade'), anchor: 0.5, alpha: 0.85 });
    this.base.addChild(this.ball, this.flash, this.heat);
    this.top.addChild(this.shade, this.rim, this.cracks);
    // From back to front: the shade comes after the surface and so darkens the spots along with
    // the ball.
    this.view.addChild(this.air, this.base, this.surface, this.top, this.health);
  }

  /** A new planet has its own spots and cracks. */
  renew(): void {
    // Replaces the data only. The surface shows the old spots until the next paint.
    this.spots = makeSpots(this.touch ? V.surfaceBlobsMobile : V.surfaceBlobs);
    this.paths = makeCracks();
  }

  /** Everything that only size and colours change. */
  paint({ coreR, maxR }: BreakerLayout, { atmo, body, bodyDark, hot }: BreakerPalette): void {
    this.air
      .clear()
      .circle(0, 0, V.atmoRadiusFrac * maxR)
      .fill(gradientFill(limb(atmo)))
      .stroke({ color: atmo, width: 1, alpha: 0.22 });
    this.ball
      .clear()
      .circle(0, 0, coreR)
      .fill(gradientFill(sphere(body, bodyDark)));
    this.flash.clear().circle(0, 0, coreR).fill(WHITE);
    this.heat
      .clear()
      .circle(0, 0, 0.66 * coreR)
      .fill(gradientFill(haze(mixColor(body, hot, 0.55), 0.9)));
    this.surface.clear();
    for (const { x, y, r, bright } of this.spots) {
      const color = mixColor(body, bright ? hot : bodyDark, 0.5);
      this.surface.circle(x * coreR, y * coreR, r * coreR).fill({ color, alpha: 0.16 });
    }
    this.shade.setSize(2 * coreR);
    // With y downward these angles pass over the top, from just above the left side to the upper
    // right, and so edge the lit side.
    this.rim
      .clear()
      .arc(0, 0, coreR - 0.5, 1.05 * Math.PI, 1.85 * Math.PI)
      .stroke({ color: lighten(body, 0.6), width: 1.5, alpha: 0.5 });
    // Size or colours may be new while the health is not, and draw compares the health alone.
    this.paintedHealth = Number.NaN;
  }

  update(dt: number): void {
    this.surface.rotation += V.surfaceSpinRadPerSec * dt;
  }

  /** `health` is the part of its hit points that the core has left, `flash` how fresh the last hit is. */
  draw(
    { coreR }: BreakerLayout,
    palette: BreakerPalette,
    { t, health, flash }: { readonly t: number; readonly health: number; readonly flash: number },
  ): void {
    // Swings by 1.5 pixels either way whatever the size: a core of radius 30 scales between 0.95
    // and 1.05.
    const breath = (coreR + 1.5 * Math.sin(4 * t)) / coreR;
    this.base.scale.set(breath);
    this.top.scale.set(breath);
    this.flash.alpha = 0.5 * flash;
    // Rises from 0.45 on a whole core to 0.9 on one with no health left.
    this.heat.alpha = 0.45 + 0.45 * (1 - health);
    if (health !== this.paintedHealth) this.paintDamage(coreR, palette, health);
  }

  private paintDamage(coreR: number, { body, hot }: BreakerPalette, health: number): void {
    this.paintedHealth = health;
    const damage = 1 - health;
    this.cracks.clear();
    // With ten cracks, a health of 0.7 would open three. They are taken from the front of the
    // list, so those already open stay while more join them.
    const open = Math.round(damage * V.coreCracks);
    for (const path of this.paths.slice(0, open)) {
      this.cracks
        .poly(
          path.map((part) => part * coreR),
          false,
        )
        .stroke({
          color: mixColor(hot, body, 0.3),
          width: 0.8 + 0.9 * damage,
          alpha: 0.35 + 0.45 * damage,
          cap: 'butt',
          join: 'round',
        });
    }
    this.cracks
      .circle(0, 0, coreR)
      .stroke({ color: mixColor(body, hot, 0.5), width: 1, alpha: 0.35 + 0.5 * damage });

    this.health.clear();
    // At zero the ring stays cleared, with no empty arc to stroke.
    if (health <= 0) return;
    // Angle 0 points right, so the ring starts a quarter turn before it, at the top, and runs
    // clockwise. At a health of 0.25 it ends at the right side.
    const top = -Math.PI / 2;
    this.health
      .arc(0, 0, coreR + 5, top, top + health * TAU)
      .stroke({ color: ARCADE_PALETTE.gold, width: 3 });
  }
}
