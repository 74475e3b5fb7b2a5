/*
 * Draws beam, shots, blasts, capsules and balls from the state of the simulation and remembers
 * nothing of them between frames. Three pens serve as layers, and every object drawn here puts a
 * shape into one and a glow into the additive one. A frame needs begin, then the draw calls, then
 * end. The balls have a call of their own, apart from draw, and the effects pen is just opened and
 * closed here for others to fill.
 */
import { Pen } from '../../../frame/draw/pen';
import { clamp } from '../../../frame/maths';
import { ARCADE_PALETTE, WHITE } from '../../../frame/palette';
import type { PlanetBreakerSim } from '../rules/sim';
import { BREAKER_TUNING } from '../tables/tuning';
import type { Piece, Pieces } from './sprites';
import { BEAM_COLOR, BLAST_COLOR, MISSILE_COLOR, BREAKER_VIEW_TUNING as V } from './tuning';

const { gold, red, textBright } = ARCADE_PALETTE;

/** How far over the paddle's line the beam begins, and where its muzzle glows. */
const BEAM_FOOT = 16;
/**
 * Smaller than BEAM_FOOT, so the glow is centred two pixels below the beam's lower end and covers
 * it.
 */
const BEAM_MUZZLE = 14;
const BEAM_BEADS = 34;

/** Shots, blasts, capsules and balls, drawn afresh in every frame. */
export class InPlay {
  readonly shapes: Pen<Piece>;
  /** Shards and shockwaves, above the paddle. */
  readonly effects: Pen<Piece>;
  /** The additive layer, above all others. */
  readonly lights: Pen<Piece>;

  constructor(pieces: Pieces) {
    this.shapes = new Pen(pieces);
    this.effects = new Pen(pieces);
    this.lights = new Pen(pieces, { glow: true });
  }

  begin(): void {
    this.shapes.begin();
    this.effects.begin();
    this.lights.begin();
  }

  end(): void {
    this.shapes.end();
    this.effects.end();
    this.lights.end();
  }

  draw(sim: PlanetBreakerSim): void {
    this.drawBeam(sim);
    this.drawProjectiles(sim);
    this.drawBlasts(sim);
    this.drawCapsules(sim);
  }

  private drawBeam(sim: PlanetBreakerSim): void {
    // The beam shows for as long as its power-up is active, not just at the moments when it
    // strikes.
    const fires = sim.active.some(({ def }) => def.effect.kind === 'weapon' && def.effect.weapon === 'beam');
    if (!fires) return;
    const { paddleX: x, paddleY } = sim;
    const { y: tip } = sim.beamScan(x);
    // y grows downward, so the beam runs from its tip down to 16 above the paddle: with the paddle
    // at 600 and the tip at 200 it is 384 long. A tip too near the paddle leaves nothing to draw.
    const length = paddleY - BEAM_FOOT - tip;
    if (length <= 0) return;
    const flicker = 0.75 + 0.25 * Math.sin(47 * sim.t);
    // Three strips lie over each other, from wide and faint to narrow and bright. Only this widest
    // one flickers, between half and all of its strength.
    this.shapes.rect(x - 5, tip, 10, length, BEAM_COLOR, 0.22 * flicker);
    this.shapes.rect(x - 2.5, tip, 5, length, BEAM_COLOR, 0.55);
    this.shapes.rect(x - 1, tip, 2, length, WHITE, 0.95);
    this.lights.glow(x, tip, 26, BEAM_COLOR, 0.9);
    this.lights.glow(x, paddleY - BEAM_MUZZLE, 20, BEAM_COLOR, 0.7);
    for (let y = tip; y < tip + length; y += BEAM_BEADS) this.lights.glow(x, y, 9, BEAM_COLOR, 0.35);
  }

  private drawProjectiles({ projectiles }: PlanetBreakerSim): void {
    for (const { x, y, def } of projectiles) {
      // The blast radius tells the shots apart: missiles have one, and both kinds of laser have
      // none.
      if (def.aoeRadius === undefined) {
        this.shapes.rect(x - 2.5, y - 5, 5, 12, red, 0.6);
        this.shapes.rect(x - 1.5, y - 7, 3, 14, WHITE);
        this.lights.glow(x, y, 11, red, 0.8);
      } else {
        this.shapes.sprite('missile', x, y);
        this.lights.glow(x, y + 8, 13, MISSILE_COLOR, 0.85);
      }
    }
  }

  private drawBlasts({ explosions }: PlanetBreakerSim): void {
    for (const { x, y, r, age } of explosions) {
      const s = age / BREAKER_TUNING.explosionLifeSec;
      // Grows from 0.3 to 1.2 of the blast radius over its life: with r = 46, from 13.8 to 55.2
      // pixels.
      const reach = r * (0.3 + 0.9 * s);
      this.shapes.disc(x, y, 0.45 * reach, WHITE, 0.5 * (1 - s));
      this.lights.glow(x, y, reach, BLAST_COLOR, (1 - s) ** 2);
      // Zero at both ends and strongest halfway, at 0.5 * 0.5 * 1.6 = 0.4, when the light before
      // it is already down to a quarter.
      this.lights.glow(x, y, reach, MISSILE_COLOR, (1 - s) * s * 1.6);
    }
  }

  private drawCapsules({ capsules }: PlanetBreakerSim): void {
    for (const { x, y, def } of capsules) {
      // Follows from the position alone, so a capsule rocks as it falls without an angle to store,
      // at most 0.42 radians either way.
      const wobble = Math.sin((y + x) * 0.014) * 0.42;
      this.shapes.sprite(`capsule ${def.id}`, x, y, { rotation: wobble });
      this.lights.glow(x, y, 26, def.color, 0.55);
      this.lights.glow(x, y - 14, 11, def.color, 0.22);
    }
  }

  /** An extra ball is pale, and shrinks in its last half second. */
  drawBalls({ balls, ballR }: PlanetBreakerSim): void {
    for (const { x, y, temp, life } of balls) {
      // With 0.25 seconds left the radius is halved, and it stops shrinking at 0.4. The rule does
      // not look at temp, so an ordinary ball needs a life of at least 0.5 to appear at full size.
      const r = ballR * clamp(life / 0.5, 0.4, 1);
      this.lights.glow(x, y, V.ballGlowFrac * r, temp ? textBright : gold, 0.85);
      this.shapes.stamp(temp ? 'extra ball' : 'ball', x, y, 2 * r, 2 * r);
    }
  }
}
