/*
 * Shows events as particle bursts, shockwave rings, beams of light and screen shake. An event
 * starts its effects through play, update moves them on by the frame time in seconds, and draw
 * stamps the rings and beams. The particles are not part of draw, as their emitter gets the root
 * container when it is built. Positions are in board units, worked out from cells on the way in.
 */
import type { Container } from 'pixi.js';
import { type BurstOptions, ParticleEmitter } from '../../../frame/effects/particles';
import { ScreenShake } from '../../../frame/effects/shake';
import { ShockwaveRings } from '../../../frame/effects/shockwaves';
import { at } from '../../../frame/lists';
import type { Point } from '../../../frame/maths';
import { WHITE } from '../../../frame/palette';
import type { JewelEvent, JewelPlan, PlacedSpecial, PlateHit, Pos } from '../rules/types';
import { GEMS } from '../tables/gems';
import {
  BIG_COMBOS,
  JEWEL_BOARD_PIXELS,
  JEWEL_CELL_SIZE,
  JEWEL_COLORS,
  JEWEL_TIMINGS,
} from '../tables/looks';
import { specialColor } from './gemDrawing';
import { BOARD_CENTRE, cellCentre } from './layout';
import type { JewelsPen } from './sprites';
import { easeOutQuad, TweenRunner } from './tweens';

const BURSTS = {
  gem: { count: 7, speed: 150, life: 0.36, size: 3, gravity: 320 },
  special: { count: 18, speed: 210, life: 0.45, size: 3, color: JEWEL_COLORS.accent },
  jet: { count: 26, speed: 620, life: 0.35, size: 3, spread: 0.35 },
  bomb: { count: 40, speed: 300, life: 0.5, size: 4 },
  nova: { count: 90, speed: 460, life: 0.7, size: 4 },
  combo: { count: 60, speed: 520, life: 0.6, size: 4 },
  vault: { count: 80, speed: 400, life: 0.8, size: 4 },
  plateCracked: { count: 7, speed: 130, life: 0.45, size: 3, gravity: 300 },
  plateBroken: { count: 16, speed: 240, life: 0.45, size: 3, gravity: 300 },
} as const satisfies Record<string, BurstOptions>;

/**
 * The names "bomb", "nova", "plateCracked" and "plateBroken" must match those in BURSTS, because
 * one key looks up both the burst and the shake.
 */
const SHAKES = {
  line: 5,
  bomb: 9,
  nova: 14,
  combo: 13,
  bigCombo: 20,
  plateCracked: 3,
  plateBroken: 6,
  vault: 16,
  shuffle: 7,
} as const;

/** In cells. */
const SHOCK_RADIUS = { bomb: 2.6, nova: 5 } as const;
const MOST_PARTICLES = 700;
const SHAKE_DECAY = 30;
/** Heat speeds the stars up; it cools by this much per second. */
const HEAT = { base: 0.4, perStep: 0.35, most: 2.4, vault: 1.4, cooling: 0.9 } as const;

/** The streak of light that a line gem leaves along its row or column. */
interface Beam extends Point {
  readonly rotation: number;
  /**
   * Goes from 1 to 0 and sets the beam's thickness; its length stays the same.
   */
  strength: number;
}

/** Particles, shockwaves, beams and shakes. */
export class Effects {
  readonly shake = new ScreenShake(SHAKE_DECAY);
  chainHeat = 0;
  private readonly particles: ParticleEmitter;
  private readonly shockwaves = new ShockwaveRings();
  /**
   * Each beam stays here until its own tween ends and removes it.
   */
  private readonly beams = new Set<Beam>();
  private readonly tweens = new TweenRunner();

  constructor(root: Container) {
    this.particles = new ParticleEmitter(root, MOST_PARTICLES);
  }

  play(event: JewelEvent): void {
    if (event.kind === 'clear') this.playStep(event.plan, event.step);
    if (event.kind === 'shuffle') this.shake.add(SHAKES.shuffle);
    if (event.kind === 'vault') {
      // Heat is raised to a level, not added to, so a vault cleared during a hot chain does not
      // cool it down.
      this.chainHeat = Math.max(this.chainHeat, HEAT.vault);
      this.shake.add(SHAKES.vault);
      this.particles.burst(BOARD_CENTRE, BOARD_CENTRE, BURSTS.vault);
    }
  }

  update(dt: number): void {
    this.chainHeat = Math.max(0, this.chainHeat - HEAT.cooling * dt);
    this.particles.update(dt);
    this.shockwaves.update(dt);
    this.tweens.update(dt);
    this.shake.update(dt);
  }

  draw(pen: JewelsPen): void {
    this.shockwaves.draw(pen);
    for (const { x, y, rotation, strength } of this.beams) {
      // The wide tinted band goes down before the narrow white core, so that the core stays
      // visible. At full strength they are 44 and 9 units thick.
      pen.stamp('shadow', x, y, 1.15 * JEWEL_BOARD_PIXELS, 44 * strength, JEWEL_COLORS.accent, 0.7, rotation);
      pen.stamp('disc', x, y, JEWEL_BOARD_PIXELS, 9 * strength, WHITE, 1, rotation);
    }
  }

  destroy(): void {
    this.particles.destroy();
  }

  private playStep({ combo, detonated, plates, cleared, created }: JewelPlan, step: number): void {
    // Step 1 heats to 0.75 and step 3 to 1.45, and from step 6 on the cap of 2.4 applies. At that
    // level it takes about 2.7 seconds to cool to 0.
    this.chainHeat = Math.max(this.chainHeat, Math.min(HEAT.most, HEAT.base + HEAT.perStep * step));
    if (combo) {
      this.shake.add(BIG_COMBOS.has(combo) ? SHAKES.bigCombo : SHAKES.combo);
      this.particles.burst(BOARD_CENTRE, BOARD_CENTRE, BURSTS.combo);
    }
    for (const special of detonated) this.playDetonation(special);
    for (const hit of plates) this.playPlateHit(hit);
    for (const { pos, cell } of cleared) this.burst(pos, { ...BURSTS.gem, color: at(GEMS, cell.type).color });
    for (const { pos } of created) this.burst(pos, BURSTS.special);
  }

  private playDetonation({ pos, kind }: PlacedSpecial): void {
    const color = specialColor(kind);
    const { x, y } = cellCentre(pos);
    if (kind === 'bomb' || kind === 'nova') {
      // For a bomb the ring grows from about 25 units to 166, which is 2.6 cells. The rings take
      // their duration in seconds, unlike the tweens, hence the division by 1000.
      const radius = SHOCK_RADIUS[kind] * JEWEL_CELL_SIZE;
      this.shake.add(SHAKES[kind]);
      this.burst(pos, { ...BURSTS[kind], color });
      this.shockwaves.add(x, y, 0.15 * radius, radius, color, JEWEL_TIMINGS.shock / 1000, 5);
      return;
    }
    // A horizontal beam keeps the gem's y and is centred across the board; a vertical one keeps
    // the gem's x and is turned a quarter. Either way it spans the whole board, wherever the gem
    // stood.
    const line =
      kind === 'line_h' ? { x: BOARD_CENTRE, y, rotation: 0 } : { x, y: BOARD_CENTRE, rotation: Math.PI / 2 };
    const beam = { ...line, strength: 1 };
    this.beams.add(beam);
    // The tween changes the same object that the set holds, so draw sees the beam thin out without
    // further bookkeeping.
    this.tweens.run(beam, { strength: 0 }, JEWEL_TIMINGS.shock, easeOutQuad, () => this.beams.delete(beam));
    this.shake.add(SHAKES.line);
    // Two jets half a turn apart send sparks both ways along the line.
    for (const angle of [line.rotation, line.rotation + Math.PI])
      this.burst(pos, { ...BURSTS.jet, color, angle });
  }

  private playPlateHit({ pos, kind, to }: PlateHit): void {
    // `to` is what the hit leaves: a crust plate left with 1 is cracked, and one left with 0 is
    // broken.
    const outcome = to > 0 ? 'plateCracked' : 'plateBroken';
    this.burst(pos, {
      ...BURSTS[outcome],
      color: kind === 'slag' ? JEWEL_COLORS.slagEdge : JEWEL_COLORS.crustEdge,
    });
    this.shake.add(SHAKES[outcome]);
  }

  private burst(pos: Pos, options: BurstOptions): void {
    const { x, y } = cellCentre(pos);
    this.particles.burst(x, y, options);
  }
}
