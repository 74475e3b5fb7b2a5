/*
 * Turns the state of a run into Pixi display objects and keeps the short-lived effects around it.
 * Events start effects and timers in applyEvents, updateFx ages them by dt, and draw reads the
 * simulation and the remaining timers to set up the frame. What is costly to paint is redone only
 * when the planet or a size it depends on changes; the rest is set on every draw. A new planet is
 * noticed only in draw, so the palette and the ring layers stay those of the last drawn planet
 * until then.
 */
import { Container, Graphics, Sprite, Texture } from 'pixi.js';
import { ParticleEmitter } from '../../../frame/effects/particles';
import { paintScanlines } from '../../../frame/effects/scanlines';
import { ScreenShake } from '../../../frame/effects/shake';
import { ShockwaveRings } from '../../../frame/effects/shockwaves';
import { ANGLE_UP, clamp, countDown, TAU } from '../../../frame/maths';
import { ARCADE_PALETTE, lighten, WHITE } from '../../../frame/palette';
import type { BreakerEvent } from '../rules/field';
import type { BreakerRing } from '../rules/rings';
import type { PlanetBreakerSim } from '../rules/sim';
import { BREAKER_TUNING as T } from '../tables/tuning';
import { type BreakerPalette, paletteFor } from './colors';
import { Hud } from './hud';
import { InPlay } from './inPlay';
import { PaddleView } from './paddle';
import { PlanetBody } from './planetBody';
import { RingLayer } from './ringLayers';
import { ShardBurst } from './shards';
import { Sky } from './sky';
import { paintSprites } from './sprites';
import { BallTrails } from './trails';
import { BLAST_SPARK_COLOR, MISSILE_COLOR, BREAKER_VIEW_TUNING as V } from './tuning';
import { RingWreck } from './wreck';

const { gold, textBright } = ARCADE_PALETTE;
/**
 * The wait before a planet appears and its growth share one countdown, which runs from this sum to
 * zero.
 */
const ARRIVAL = V.arrivalDelaySec + V.arrivalSec;

/** Grows past its size and settles, for d from 0 to 1. */
function overshoot(d: number): number {
  // Gives 0 at d = 0 and 1 at d = 1, with a peak of about 1.1 near d = 0.58 before it settles.
  return 1 + 2.70158 * (d - 1) ** 3 + 1.70158 * (d - 1) ** 2;
}

/** Draws a run and the effects of its events. It never changes the rules' state. */
export class PlanetBreakerRenderer {
  /**
   * Must stay above inPlay, since field initialisers run in order and that one already reads it.
   */
  private readonly pieces = paintSprites();
  private readonly sky: Sky;
  /** Shakes as one. */
  private readonly world = new Container();
  private readonly planet = new Container();
  private readonly body: PlanetBody;
  private readonly wreck = new RingWreck();
  private readonly inPlay = new InPlay(this.pieces);
  private readonly paddle = new PaddleView();
  private readonly shockwaves = new ShockwaveRings();
  private readonly shards = new ShardBurst();
  private readonly particles: ParticleEmitter;
  private readonly trails: BallTrails;
  private readonly shake = new ScreenShake();
  private readonly flash = new Sprite(Texture.WHITE);
  private readonly hud: Hud;
  private readonly scanlines = new Graphics();

  /**
   * Lets events be shown before the first draw, which replaces it because ringsRef is still null.
   */
  private palette: BreakerPalette = paletteFor(1);
  private rings: readonly RingLayer[] = [];
  /** A planet is new when its list of rings is. */
  private ringsRef: readonly BreakerRing[] | null = null;
  private paintedW = 0;
  private paintedH = 0;
  private paintedCoreR = 0;
  private paintedMaxR = 0;
  private arrival = 0;
  private shatterFlash = 0;
  private coreFlash = 0;
  /**
   * Set by core_shatter and used up by the next new planet, so that a planet replaced without a
   * shatter leaves no wreck.
   */
  private pendingWreck = false;

  constructor(
    stage: Container,
    private readonly touch: boolean,
  ) {
    this.sky = new Sky(this.pieces, touch);
    this.body = new PlanetBody(this.pieces, touch);
    this.trails = new BallTrails(touch ? V.trailPointsMobile : V.trailPoints);
    this.hud = new Hud(this.pieces, touch);
    this.planet.addChild(this.body.view);
    // The order of adding is the order of painting: planet, wreck, shapes and paddle at the
    // bottom, then effects, with lights on top. The particle emitter is built between the last
    // two, so what it adds to the world while being built lies under the lights.
    this.world.addChild(this.planet, this.wreck.view, this.inPlay.shapes.view, this.paddle.view);
    this.world.addChild(this.inPlay.effects.view);
    this.particles = new ParticleEmitter(this.world);
    this.world.addChild(this.inPlay.lights.view);
    this.flash.blendMode = 'add';
    // Sky, flash, HUD and scanlines are outside the world container, so a shake does not move
    // them.
    stage.addChild(this.sky.view, this.world, this.flash, this.hud.view, this.scanlines);
  }

  applyEvents(events: readonly BreakerEvent[], sim: PlanetBreakerSim): void {
    for (const event of events) this.show(event, sim);
  }

  private show(event: BreakerEvent, sim: PlanetBreakerSim): void {
    // The palette changes only in draw, so events shown before the next draw take the colours of
    // the planet last drawn.
    const { particles, shards, shockwaves, shake, palette } = this;
    const { cx, cy, coreR, maxR } = sim.layout;
    const { paddleX, paddleY } = sim;
    switch (event.kind) {
      case 'brick_break': {
        const { x, y, color } = event;
        shards.burst(x, y, cx, cy, color, this.touch ? V.shardCountMobile : V.shardCount);
        // The angle points from the planet's centre through the brick, so the sparks fan outwards.
        // A brick straight to the right of the centre gives angle 0.
        particles.burst(x, y, {
          count: V.sparkCount,
          color: lighten(color, 0.5),
          speed: T.debrisSpeed,
          life: T.debrisLifeSec,
          size: T.debrisSize,
          angle: Math.atan2(y - cy, x - cx),
          spread: 2.2,
        });
        shockwaves.add(x, y, 2, 22, color, 0.28, 1.5);
        break;
      }
      case 'paddle_bounce': {
        const spray = { count: 5, color: palette.atmo, speed: 150, life: 0.22, size: 2 };
        particles.burst(paddleX, paddleY - T.paddleH / 2, { ...spray, angle: ANGLE_UP, spread: 1.6 });
        shockwaves.add(paddleX, paddleY - T.paddleH / 2, 2, 16, palette.atmo, 0.22, 1.5);
        break;
      }
      case 'core_hit':
        // A further hit restarts the flash at full length instead of adding to it.
        this.coreFlash = V.coreFlashSec;
        shockwaves.add(cx, cy, coreR, coreR + 26, palette.hot, 0.3, 2);
        shake.add(T.shakeCoreHit);
        break;
      case 'core_shatter':
        shake.add(T.shakeCoreShatter);
        this.shatterFlash = V.shatterFlashSec;
        this.pendingWreck = true;
        // Later waves reach further, last longer and are thinner: k = 0 goes to 1.6 maxR in 0.5 s
        // with width 4, k = 1 to 2.1 maxR in 0.72 s with width 3. The width 4 - k is above zero
        // only for up to four waves.
        for (let k = 0; k < V.shatterShockwaves; k++) {
          const color = k === 0 ? WHITE : palette.hot;
          shockwaves.add(cx, cy, coreR, maxR * (1.6 + 0.5 * k), color, 0.5 + 0.22 * k, 4 - k);
        }
        // Start and origin are the same point, so there is no direction away from it; a spread of
        // TAU sends the shards all round instead.
        shards.burst(cx, cy, cx, cy, palette.hot, 30, {
          scale: 1.5,
          speed: 3.4,
          spread: TAU,
          gravity: 0.12,
        });
        particles.burst(cx, cy, { count: 40, color: palette.hot, speed: 320, life: 0.7, size: 3 });
        break;
      case 'explosion': {
        const { x, y, r } = event;
        shake.add(T.shakeExplosion);
        shockwaves.add(x, y, 4, 1.5 * r, MISSILE_COLOR, 0.4, 3);
        particles.burst(x, y, { count: 16, color: BLAST_SPARK_COLOR, speed: 220, life: 0.4, size: 2.5 });
        break;
      }
      case 'capsule_catch': {
        const spray = { count: 12, color: gold, speed: 180, life: 0.35, size: 2 };
        shockwaves.add(paddleX, paddleY, 6, 46, textBright, 0.34, 2);
        particles.burst(paddleX, paddleY - 12, { ...spray, angle: ANGLE_UP, spread: 2.4 });
        break;
      }
      case 'life_lost':
        shake.add(T.shakeExplosion);
        shards.clear();
        break;
    }
  }

  updateFx(dt: number, sim: PlanetBreakerSim): void {
    const { cx, cy } = sim.layout;
    this.particles.update(dt);
    this.shards.update(dt, cx, cy);
    this.shockwaves.update(dt);
    this.wreck.update(dt);
    this.shake.update(dt);
    // Comes after the update, so the world gets the shake of this step and not of the one before.
    this.shake.apply(this.world, 0, 0);
    this.arrival = countDown(this.arrival, dt);
    this.shatterFlash = countDown(this.shatterFlash, dt);
    this.coreFlash = countDown(this.coreFlash, dt);
    this.sky.update(dt);
    this.body.update(dt);
    this.paddle.update(dt, sim.paddleX);
    this.trails.update(sim.balls);
    this.hud.update(dt, sim.score);
  }

  draw(sim: PlanetBreakerSim): void {
    const { layout, size } = sim;
    const { cx, cy, coreR, maxR } = layout;
    // Compared by identity: changes within the same array keep the layers, and only another array
    // builds new ones.
    const isNew = sim.rings !== this.ringsRef;
    // Has to come before the painting below, which uses the palette that is set here.
    if (isNew) this.showNewPlanet(sim);
    if (isNew || size.w !== this.paintedW || size.h !== this.paintedH) {
      this.paintedW = size.w;
      this.paintedH = size.h;
      this.sky.paint(size, this.palette);
      if (!this.touch) paintScanlines(this.scanlines, size, V.scanlineAlpha, V.scanlineGapPx);
      this.flash.setSize(size.w, size.h);
    }
    // A change of cx or cy alone repaints nothing, because the planet's container is moved to the
    // centre on every draw.
    if (isNew || coreR !== this.paintedCoreR || maxR !== this.paintedMaxR) {
      this.paintedCoreR = coreR;
      this.paintedMaxR = maxR;
      this.body.paint(layout, this.palette);
    }

    this.sky.draw(size);
    this.planet.position.set(cx, cy);
    this.wreck.view.position.set(cx, cy);
    // Sets the planet's scale and alpha, which drawPlanet reads for the glow of the core.
    this.drawArrival();
    // Trails, shards, shockwaves and glows are written into the layers of inPlay, so all of them
    // are drawn between begin and end.
    this.inPlay.begin();
    this.drawPlanet(sim);
    this.inPlay.draw(sim);
    this.drawPaddle(sim);
    this.trails.draw(sim.balls, sim.ballR, this.inPlay.lights);
    this.inPlay.drawBalls(sim);
    this.shards.draw(this.inPlay.effects);
    this.shockwaves.draw(this.inPlay.effects);
    this.inPlay.end();

    this.flash.visible = this.shatterFlash > 0;
    // Squared, so it drops fast at first: 0.55 at the start and about 0.14 when half the time is
    // left.
    this.flash.alpha = (this.shatterFlash / V.shatterFlashSec) ** 2 * 0.55;
    this.hud.draw(sim, this.palette);
  }

  /** The old rings fly apart when the planet was shattered. */
  private showNewPlanet({ stage, stageDef, rings }: PlanetBreakerSim): void {
    this.palette = paletteFor(stage, stageDef.label);
    this.flash.tint = lighten(this.palette.hot, 0.5);
    this.body.renew();
    // Runs before this.rings is replaced, while the old layers can still be reached. They either
    // go to the wreck or are destroyed here with their bricks.
    if (this.pendingWreck) this.wreck.adopt(this.rings);
    else for (const { view } of this.rings) view.destroy({ children: true });
    this.pendingWreck = false;
    this.rings = rings.map((ring) => new RingLayer(ring));
    for (const { view } of this.rings) this.planet.addChild(view);
    this.ringsRef = rings;
    // Set within draw before drawArrival runs, so the new planet is not seen at full size for a
    // frame.
    this.arrival = ARRIVAL;
  }

  private drawArrival(): void {
    // Negative during the delay, which the clamp turns into d = 0: the planet is then fully
    // transparent. Once the countdown is at zero, d is 1 and the planet has its normal scale.
    const since = ARRIVAL - this.arrival - V.arrivalDelaySec;
    const d = clamp(since / V.arrivalSec, 0, 1);
    // Fully opaque after a third of the growth, so the overshoot is seen clearly.
    this.planet.alpha = Math.min(1, 3 * d);
    this.planet.scale.set(V.arrivalStartScale + (1 - V.arrivalStartScale) * overshoot(d));
  }

  private drawPlanet(sim: PlanetBreakerSim): void {
    const { cx, cy, coreR } = sim.layout;
    const { body, hot } = this.palette;
    // Hit points below zero count as zero, which keeps damage from 0 to 1 and the glow within its
    // range.
    const health = Math.max(0, sim.coreHp / sim.coreMax);
    const damage = 1 - health;
    const flash = this.coreFlash / V.coreFlashSec;
    this.body.draw(sim.layout, this.palette, { t: sim.t, health, flash });
    for (const ring of this.rings) ring.draw();

    // A core that cracks glows larger and hotter.
    const reach = V.coreGlowBaseFrac + (V.coreGlowFrac - V.coreGlowBaseFrac) * damage;
    // The lights are not children of the planet, so its scale and alpha are applied to the glow by
    // hand.
    const r = coreR * reach * this.planet.scale.x;
    const { alpha } = this.planet;
    // As damage goes from 0 to 1 with no flash, the body colour sinks from 0.35 to 0.14 while the
    // hot colour rises from 0 to 0.8. A fresh hit brightens both.
    this.inPlay.lights.glow(cx, cy, r, body, (0.35 + 0.4 * flash) * (1 - 0.6 * damage) * alpha);
    this.inPlay.lights.glow(cx, cy, r, hot, (0.8 * damage + 0.5 * flash) * alpha);
  }

  private drawPaddle({ paddleX, paddleY, paddleW }: PlanetBreakerSim): void {
    this.paddle.draw(paddleX, paddleY, paddleW, this.palette.atmo);
    // The glow widens with the paddle: 100 pixels more of paddle add 12 to its radius.
    this.inPlay.lights.glow(paddleX, paddleY, V.paddleGlowH + 0.12 * paddleW, this.palette.atmo, 0.4);
  }

  /** What is on the stage is destroyed with it. */
  destroy(): void {
    this.particles.destroy();
    this.shake.clear();
    this.wreck.clear();
    this.shards.clear();
    this.shockwaves.clear();
    this.rings = [];
    this.ringsRef = null;
  }
}
