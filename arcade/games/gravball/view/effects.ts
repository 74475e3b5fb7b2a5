/*
 * Keeps and draws the short-lived traces of play. Events enter through show, which starts bursts,
 * popups, ripples, flashes and shake; update then ages them and samples the shard for the trail.
 * draw paints only the trail and the ripples, with the caller's pen, since particles and popups
 * live in the containers given to the constructor. The court is shared and only read here, so
 * update should follow the court's own step for the trail to end at the shard.
 */
import type { Container } from 'pixi.js';
import { ParticleEmitter } from '../../../frame/effects/particles';
import { ScorePopups } from '../../../frame/effects/popups';
import { ScreenShake } from '../../../frame/effects/shake';
import { retain } from '../../../frame/lists';
import { lerp } from '../../../frame/maths';
import { ARCADE_PALETTE, mixColor, WHITE } from '../../../frame/palette';
import type { Court } from '../rules/court';
import type { GravballEvent, Side } from '../rules/types';
import { POINTS } from '../tables';
import { COLORS, SIDE_COLORS } from './colors';
import { isLowCourt } from './layout';
import type { CourtPen } from './sprites';

/**
 * `born` is a reading of the court's clock, not an age, so a point fades without being changed.
 */
interface TrailPoint {
  readonly x: number;
  readonly y: number;
  readonly born: number;
  readonly heat: number;
}

/**
 * Only `age` changes. It grows by update's dt, unlike the trail, which goes by the court's clock.
 */
interface Ripple {
  readonly x: number;
  readonly y: number;
  readonly color: number;
  readonly facing: number;
  age: number;
}

/** `spacing` is in radii of the shard. */
const TRAIL = { seconds: 0.28, most: 48, spacing: 0.3 } as const;
const RIPPLE = { seconds: 0.45, halfAngle: 1.15 } as const;
const FLASH_SECONDS = 0.45;
/** The direction in which each paddle plays, in radians. */
const FACING = { you: 0, house: Math.PI } as const;
const BREACH = { you: { count: 34, speed: 280 }, house: { count: 26, speed: 240 } } as const;

/** What the events leave behind: trail, ripples, sparks, popups, flashes and shake. */
export class Effects {
  readonly shake = new ScreenShake(26);
  /**
   * Set to 1 when the shard breaks through on that side, then falls evenly to 0 within
   * FLASH_SECONDS.
   */
  readonly flash: Record<Side, number> = { you: 0, house: 0 };
  readonly popups: ScorePopups;
  private readonly particles: ParticleEmitter;
  private readonly trail: TrailPoint[] = [];
  private readonly ripples: Ripple[] = [];

  constructor(
    private readonly court: Court,
    arena: Container,
    popupLayer: Container,
  ) {
    this.particles = new ParticleEmitter(arena, 260);
    this.popups = new ScorePopups(popupLayer, 26);
  }

  /**
   * Kinds without a case leave no trace. Places come from the event rather than from the court,
   * whose shard may have moved on by the time the event is shown.
   */
  show(event: GravballEvent): void {
    const { particles, popups, shake } = this;
    const { w, h, r } = this.court;
    const { body: gold, light } = SIDE_COLORS.you;
    switch (event.kind) {
      case 'return': {
        const { side, x, y } = event;
        const [color, angle] = [SIDE_COLORS[side].body, FACING[side]];
        // Only your returns earn points, so the house's get sparks and a ripple but no popup.
        if (side === 'you') {
          popups.add(`+${POINTS.return}`, light, x + 0.03 * w, y - 0.04 * h, { fontSize: 11, ttl: 0.7 });
        }
        particles.burst(x, y, { count: 8, color, speed: 150, life: 0.28, size: 2, angle, spread: 1.5 });
        this.ripples.push({ x: event.paddleX, y, color, facing: angle, age: 0 });
        // A still paddle adds 2, and a swing of 1 adds 4.5.
        shake.add(2 + 2.5 * event.swing);
        break;
      }
      case 'catch': {
        const { x, y, paddleX } = event;
        this.ripples.push({ x: paddleX, y, color: light, facing: FACING.you, age: 0 });
        particles.burst(x, y, { count: 10, color: light, speed: 90, life: 0.35, size: 2 });
        popups.add('CAUGHT', light, paddleX + 0.06 * w, y - 0.05 * h, { fontSize: 12 });
        shake.add(3);
        break;
      }
      case 'release': {
        const { x, y, angle } = event;
        this.ripples.push({ x: event.paddleX, y, color: gold, facing: FACING.you, age: 0 });
        particles.burst(x, y, {
          count: 12,
          color: light,
          speed: 190,
          life: 0.3,
          size: 2,
          angle,
          spread: 0.9,
        });
        shake.add(3);
        break;
      }
      case 'whip': {
        const { x, y, angle } = event;
        const color = COLORS.hot;
        popups.add(`WHIP +${POINTS.whip}`, color, x, y - 2.2 * r);
        particles.burst(x, y, { count: 12, color, speed: 210, life: 0.34, size: 2, angle, spread: 1.1 });
        shake.add(3);
        break;
      }
      // The goal brings the popups and the breach, and point_won adds the shake; point_lost does
      // both jobs in one case.
      case 'goal':
        this.showGoalPoints(event.slingshot, event.pressed);
        this.breach('house', event.paddleX, event.y);
        break;
      case 'point_won':
        shake.add(6);
        break;
      case 'set_won':
        shake.add(9);
        break;
      case 'point_lost':
        this.breach('you', event.paddleX, event.y);
        shake.add(11);
        break;
    }
  }

  /**
   * The bonus lines have fixed places 24 and 44 below the goal's points, so they cannot overlap. A
   * lone press bonus leaves the slingshot's line empty. The column stands lower on a low court,
   * clear of the raised banner.
   */
  private showGoalPoints(slingshot: number, pressed: number): void {
    const { popups, court } = this;
    const x = 0.72 * court.w;
    const y = (isLowCourt(court) ? 0.68 : 0.3) * court.h;
    popups.add(`+${POINTS.goal}`, ARCADE_PALETTE.textBright, x, y, { fontSize: 18 });
    if (slingshot > 0) popups.add(`SLINGSHOT +${slingshot}`, COLORS.lilac, x, y + 24, { ttl: 1.4 });
    if (pressed > 0) popups.add(`PRESSED +${pressed}`, SIDE_COLORS.you.light, x, y + 44, { ttl: 1.4 });
  }

  /** The shard has broken through on this side. */
  private breach(side: Side, x: number, y: number): void {
    const { count, speed } = BREACH[side];
    const color = SIDE_COLORS[side].body;
    this.particles.burst(x, y, {
      count,
      color,
      speed,
      life: 0.55,
      size: 3,
      angle: FACING[side],
      spread: 1.9,
    });
    // A smaller white burst flies out at 0.6 of the coloured one's speed: 168 against 280 on your
    // side.
    this.particles.burst(x, y, { count: 8, color: WHITE, speed: 0.6 * speed, life: 0.3, size: 2 });
    this.flash[side] = 1;
  }

  update(dt: number): void {
    const { court, trail, flash } = this;
    // The trail grows only in play. At 'over' it is left as it stands, and in the other states it
    // is emptied, as otherwise the first point after a serve would be joined to the last place of
    // the old rally.
    if (court.state === 'play') {
      trail.push({ x: court.shard.x, y: court.shard.y, born: court.t, heat: court.speedRatio });
      retain(trail, ({ born }) => court.t - born < TRAIL.seconds);
      // Each update adds one point at most, so removing one is enough to hold the limit. It takes
      // the oldest, since points are kept in order of birth and drawTrail links neighbours.
      if (trail.length > TRAIL.most) trail.shift();
    } else if (court.state !== 'over') {
      trail.length = 0;
    }
    for (const ripple of this.ripples) ripple.age += dt;
    retain(this.ripples, ({ age }) => age < RIPPLE.seconds);
    flash.you = Math.max(0, flash.you - dt / FLASH_SECONDS);
    flash.house = Math.max(0, flash.house - dt / FLASH_SECONDS);
    this.particles.update(dt);
    this.popups.update(dt);
    this.shake.update(dt);
  }

  /** Their places mean nothing on a court of another size. */
  clear(): void {
    // Flash and shake have no place on the court, so they run on.
    this.trail.length = 0;
    this.ripples.length = 0;
    this.particles.clear();
    this.popups.clear();
  }

  draw(pen: CourtPen): void {
    const { r } = this.court;
    this.drawTrail(pen);
    for (const { x, y, color, facing, age } of this.ripples) {
      // Goes from 0 to 1 over the ripple's life, as the arc widens from 0.8 to 6.8 radii and thins
      // to nothing. Halfway it is at 3.8 radii, 1.3 wide, with an alpha of 0.25.
      const spent = age / RIPPLE.seconds;
      const [from, to] = [facing - RIPPLE.halfAngle, facing + RIPPLE.halfAngle];
      pen.arc(x, y, r * (0.8 + 6 * spent), from, to, 2.6 * (1 - spent), color, 0.5 * (1 - spent));
    }
  }

  /** Evenly spaced lights between the points, so that it is one streak at any speed and frame rate. */
  private drawTrail(pen: CourtPen): void {
    const { r, t } = this.court;
    let last: TrailPoint | undefined;
    for (const point of this.trail) {
      // The first point has no predecessor and is joined to itself. That makes zero gaps and zero
      // lights, so the loop draws nothing and the 0 / 0 in alpha is not used. A shard that has not
      // moved is treated the same way.
      const from = last ?? point;
      const { x, y, born, heat } = point;
      const fresh = Math.max(0, 1 - (t - born) / TRAIL.seconds);
      const radius = 1.7 * r * (0.25 + (0.55 + 0.25 * heat) * fresh);
      const color = mixColor(COLORS.coldTrail, COLORS.hot, heat);
      const gaps = Math.hypot(x - from.x, y - from.y) / (TRAIL.spacing * r);
      const lights = Math.ceil(gaps);
      // Rounding up places the lights closer than the spacing, so each is dimmed to match: 2.5
      // gaps give 3 lights at 5/6 of the alpha, and the streak is equally bright along its length.
      const alpha = ((0.5 + 0.1 * heat) * fresh * gaps) / lights;
      // Starts at 1 because the previous stretch has already lit the point at `from`.
      for (let i = 1; i <= lights; i++) {
        pen.glow(lerp(from.x, x, i / lights), lerp(from.y, y, i / lights), radius, color, alpha);
      }
      last = point;
    }
  }
}
