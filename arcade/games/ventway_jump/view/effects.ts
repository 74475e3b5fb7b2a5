import { clamp, easeToward, randRange } from '../../../frame/maths';
import { ARCADE_PALETTE } from '../../../frame/palette';
import { wrapX } from '../rules/geometry';
import type { VentwaySim } from '../rules/sim';
import type { PlatformKind, Point, VentwayEvent } from '../rules/types';
import { GRAVITY, H, STEER_SPEED, W } from '../tables';
import { COLORS } from './colors';
import { Debris, type Spray } from './debris';
import { REDUCED_MOTION } from './tuning';

const { gold, textBright } = ARCADE_PALETTE;

export const VENTWAY_LAND_FX: Readonly<Record<PlatformKind, Spray>> = {
  normal: { count: 4, color: COLORS.highlight, speed: 0.12 * H },
  moving: { count: 4, color: COLORS.moving, speed: 0.14 * H },
  coil: { count: 7, color: gold, speed: 0.22 * H },
  burnout: { count: 6, color: gold, speed: 0.2 * H },
  loose: { count: 5, color: COLORS.loose, speed: 0.2 * H },
  magnet: { count: 5, color: COLORS.magnet, speed: 0.1 * H },
  hinged: { count: 4, color: COLORS.hinged, speed: 0.16 * H },
  live: { count: 5, color: COLORS.grilleCold, speed: 0.14 * H },
};

const SPRAYS = {
  perfect: { count: 5, color: textBright, speed: 0.1 * H },
  clang: { count: 9, color: COLORS.armor, speed: 0.26 * H },
  scrap: { count: 3, color: COLORS.scrap, speed: 0.09 * H },
  shock: { count: 18, color: COLORS.grilleHot, speed: 0.4 * H },
  grab: { count: 6, color: COLORS.magnet, speed: 0.08 * H },
  launch: { count: 8, color: COLORS.magnet, speed: 0.24 * H },
  wrap: { count: 4, color: COLORS.highlight, speed: 0.1 * H },
  wreck: { count: 14, color: gold, speed: 0.3 * H },
} as const satisfies Record<string, Spray>;

const SQUASH_SECONDS = 0.18;
const STRETCH_SECONDS = 0.252;
const ANTENNA = { sway: -0.7, stiffness: 110, keptPerSecond: 0.03 } as const;
const GUST_LEAN = { calm: 0, warn: 0.35, blow: 1 } as const;
const WRECK = { seconds: 0.95, gravity: 0.85 * GRAVITY, kick: 0.3 * H, spin: 9 } as const;

interface Wreck extends Point {
  readonly vx: number;
  vy: number;
  readonly vrot: number;
  rot: number;
}

/** All that moves only for the eye: the drone's pose, the debris and the wreck. */
export class Effects {
  readonly debris = new Debris();
  /** Set to 1 by an event, from where they fall back to 0. */
  squash = 0;
  stretch = 0;
  /** Both follow the sideways speed, from -1 to 1. */
  lean = 0;
  eye = 0;
  /** The spring of the antennae: deflection and speed. */
  readonly ant = { a: 0, v: 0 };
  flare = 1;
  gustLean = 0;
  wreck: Wreck | null = null;
  private dying = 0;

  constructor(private readonly sim: VentwaySim) {}

  /** 1 while the drone is alive; the run is over when the wreck has faded to 0. */
  get droneAlpha(): number {
    return Math.max(0, 1 - this.dying / WRECK.seconds);
  }

  show(event: VentwayEvent): void {
    const { debris } = this;
    switch (event.type) {
      case 'land':
        debris.spawnParts(event, VENTWAY_LAND_FX[event.kind]);
        if (event.perfect) debris.spawnParts(event, SPRAYS.perfect);
        if (event.kind === 'loose') debris.crumble(event);
        else if (event.strong) this.stretch = 1;
        else this.squash = 1;
        break;
      case 'stomp':
        debris.spawnParts(event, { count: 8 + 2 * event.chain, color: COLORS.gnat, speed: 0.3 * H });
        this.squash = 1;
        break;
      case 'clang':
      case 'grab':
        debris.spawnParts(event, SPRAYS[event.type]);
        this.squash = 1;
        break;
      case 'scrap':
      case 'shock':
        debris.spawnParts(event, SPRAYS[event.type]);
        break;
      case 'launch':
        debris.spawnParts(event, SPRAYS.launch);
        this.stretch = 1;
        break;
      case 'wrap':
        debris.spawnParts({ x: 0, y: event.y }, SPRAYS.wrap);
        debris.spawnParts({ x: W, y: event.y }, SPRAYS.wrap);
        break;
      case 'dead':
        this.startWreck();
        break;
    }
  }

  update(dt: number): void {
    const { ant, sim } = this;
    this.squash = Math.max(0, this.squash - dt / SQUASH_SECONDS);
    this.stretch = Math.max(0, this.stretch - dt / STRETCH_SECONDS);
    const sideways = clamp(sim.vx / STEER_SPEED, -1, 1);
    this.lean = easeToward(this.lean, sideways, 7, dt);
    this.eye = easeToward(this.eye, sideways, 10, dt);
    ant.v += (ANTENNA.sway * this.lean - ant.a) * ANTENNA.stiffness * dt;
    ant.v *= ANTENNA.keptPerSecond ** dt;
    ant.a += ant.v * dt;
    this.flare = REDUCED_MOTION ? 1 : randRange(0.78, 1.16);
    this.gustLean = easeToward(this.gustLean, sim.gust.dir * GUST_LEAN[sim.gust.phase], 3, dt);
    this.debris.update(dt);
    if (this.wreck) this.stepWreck(this.wreck, dt);
  }

  private startWreck(): void {
    const { dx, dy, vx, vy } = this.sim;
    this.wreck = {
      x: dx,
      y: dy,
      vx: vx / 2 + randRange(-80, 80),
      vy: Math.min(vy, 0) - WRECK.kick,
      vrot: REDUCED_MOTION ? 0 : randRange(-WRECK.spin, WRECK.spin),
      rot: 0,
    };
    this.debris.spawnParts(this.wreck, SPRAYS.wreck);
  }

  private stepWreck(wreck: Wreck, dt: number): void {
    this.dying += dt;
    wreck.vy += WRECK.gravity * dt;
    wreck.x = wrapX(wreck.x + wreck.vx * dt);
    wreck.y += wreck.vy * dt;
    wreck.rot += wreck.vrot * dt;
  }
}
