/*
 * Adds sparks, score popups and shaking to the events of a run. `play` starts them, and `burst`,
 * `popup` and `jolt` turn its cells into pixels through the scene, so the table of sparks fits any
 * board size. `update` then has to be called with the time passed, as it alone carries all three
 * forward and moves the world. Kinds of event without a case in `play` have no effect here.
 */
import type { Container } from 'pixi.js';
import { type BurstOptions, ParticleEmitter } from '../../../frame/effects/particles';
import { type PopupOptions, ScorePopups } from '../../../frame/effects/popups';
import { ScreenShake } from '../../../frame/effects/shake';
import type { Cell } from '../../../frame/grid';
import { ARCADE_PALETTE } from '../../../frame/palette';
import type { CargoEvent, SnakeEvent } from '../rules/types';
import { COLORS } from './colors';
import type { BoardScene } from './scene';

const MAX_PARTICLES = 520;
const POPUP_RISE = 20;
const SHAKE_DECAY = 30;
/** Pixels above the board's centre, where the haul clears the sector banner. */
const HAUL_LIFT = 48;

/** Its `size` is in cells, and `minPx` is the least size in pixels. */
interface Sparks extends BurstOptions {
  readonly size: number;
  readonly minPx: number;
}

/**
 * `pellet` has no count or speed, since `playPellet` works these out from the combo. `satisfies`
 * checks each entry without losing the exact names.
 */
const SPARKS = {
  pellet: { life: 0.35, size: 0.16, minPx: 1 },
  pod: { count: 18, speed: 170, life: 0.5, size: 0.18, minPx: 2 },
  nearMiss: { count: 3, speed: 60, life: 0.22, size: 0.1, minPx: 1 },
  vent: { count: 26, speed: 190, life: 0.55, size: 0.2, minPx: 2 },
  debris: { count: 14, speed: 110, life: 0.45, size: 0.14, minPx: 1, gravity: 60 },
  brake: { count: 16, speed: 130, life: 0.4, size: 0.16, minPx: 2 },
  pickup: { count: 14, speed: 120, life: 0.4, size: 0.16, minPx: 2 },
  delivery: { count: 34, speed: 220, life: 0.7, size: 0.2, minPx: 2 },
  wreckedSegment: { count: 3, speed: 130, life: 0.7, size: 0.2, minPx: 2, gravity: 40 },
  impact: { count: 26, speed: 250, life: 0.8, size: 0.22, minPx: 2 },
} as const satisfies Record<string, Sparks>;

const { gold, red, textBright } = ARCADE_PALETTE;

/** The sparks, popups and jolts that go with the events of a run. */
export class Effects {
  private readonly particles: ParticleEmitter;
  readonly popups: ScorePopups;
  private readonly shake = new ScreenShake(SHAKE_DECAY);

  /** `world` is what shakes; the particles and popups go on top of what it holds. */
  constructor(
    private readonly world: Container,
    private readonly scene: BoardScene,
  ) {
    this.particles = new ParticleEmitter(world, MAX_PARTICLES);
    // Created after the particles, so that the popups lie over the sparks.
    this.popups = new ScorePopups(world, POPUP_RISE);
    this.popups.keepApart();
  }

  /**
   * `snake` is read for a death alone, where each segment throws sparks. Event cells may go
   * straight to the helpers because such an event is itself a `Cell`.
   */
  play(event: SnakeEvent, snake: readonly Cell[]): void {
    const { palette } = this.scene;
    switch (event.kind) {
      case 'pellet':
        this.playPellet(event, event.gained, event.combo);
        break;
      case 'pod':
        this.popup(event, `+${event.gained}`, event.color, { fontSize: 14 });
        this.burst(event, SPARKS.pod, event.color);
        this.jolt(event.type === 'surge' ? 0.55 : 0.25);
        break;
      case 'nearmiss':
        this.burst(event, SPARKS.nearMiss, textBright);
        break;
      case 'vent':
        this.burst(event, SPARKS.vent, palette.glow);
        this.jolt(0.4);
        break;
      case 'debris':
        this.burst(event, SPARKS.debris, COLORS.debrisEdge);
        this.jolt(0.3);
        break;
      case 'brake':
        // One cell above the event, so that the word doesn't cover the sparks.
        this.popup({ x: event.x, y: event.y - 1 }, 'BRACE', red, { fontSize: 15, ttl: 0.9 });
        this.burst(event, SPARKS.brake, red);
        this.jolt(0.75);
        break;
      case 'cargo':
        this.playCargo(event);
        break;
      case 'sector':
        this.playHaul(event.gained);
        break;
      case 'death':
        // A snake of 20 throws 60 sparks here and 26 more for the impact, all from the one emitter
        // set up with `MAX_PARTICLES`.
        for (const segment of snake) this.burst(segment, SPARKS.wreckedSegment, palette.scaleB);
        this.burst(event, SPARKS.impact, red);
        this.jolt(0.9);
        break;
    }
  }

  update(dt: number): void {
    this.particles.update(dt);
    this.popups.update(dt);
    this.shake.update(dt);
    this.shake.apply(this.world, 0, 0);
  }

  destroy(): void {
    this.popups.destroy();
    this.particles.destroy();
  }

  private playPellet(cell: Cell, gained: number, combo: number): void {
    const { scaleA } = this.scene.palette;
    // A combo of 1 shows just the points; from 2 on the text names the combo and turns gold.
    if (combo >= 2) this.popup(cell, `+${gained} ×${combo}`, gold, { fontSize: 14 });
    else this.popup(cell, `+${gained}`, scaleA, { fontSize: 12 });
    // The pellet sparks grow with the combo: at 5 there are 13 of them, at a speed of 150.
    this.burst(cell, { ...SPARKS.pellet, count: 8 + combo, speed: 90 + 12 * combo }, scaleA);
  }

  /**
   * An offer shows nothing. A lost crate gets its popup whether or not it was held, although the
   * sound plays only if it was.
   */
  private playCargo(event: CargoEvent): void {
    if (event.state === 'pickup') this.burst(event, SPARKS.pickup, COLORS.crate);
    if (event.state === 'lost') this.popup(event, 'CARGO LOST', COLORS.dimText, { fontSize: 13, ttl: 1.1 });
    if (event.state !== 'deliver') return;
    this.popup(event, `CARGO +${event.gained}`, COLORS.delivery, { fontSize: 15, ttl: 1.3 });
    this.burst(event, SPARKS.delivery, COLORS.delivery);
    this.jolt(0.5);
  }

  private playHaul(gained: number): void {
    const { ox, oy, width, height } = this.scene.geometry;
    const [x, y] = [ox + width / 2, oy + height / 2 - HAUL_LIFT];
    // Goes straight to the popups, because it belongs to the middle of the board and not to a
    // cell; the limit in `popup` doesn't apply.
    this.popups.add(`HAUL +${gained}`, gold, x, y, { fontSize: 17, ttl: 1.6 });
    this.jolt(0.6);
  }

  /** Near the top it starts lower, so that it never rises into the HUD. */
  private popup({ x, y }: Cell, text: string, color: number, options: PopupOptions): void {
    const { scene } = this;
    // A popup rises 20 pixels for each second it lives, so one with a `ttl` of 1.3 has to start at
    // least 26 pixels below the middle of the top row. As y grows downwards, the larger value is
    // the lower place.
    const highest = scene.cy(0) + POPUP_RISE * (options.ttl ?? 1);
    this.popups.add(text, color, scene.cx(x), Math.max(highest, scene.cy(y)), options);
  }

  private burst({ x, y }: Cell, sparks: Sparks, color: number): void {
    // With 16-pixel cells a near-miss spark is 1.6 pixels; with 8-pixel cells it would be 0.8 and
    // is raised to 1.
    const size = Math.max(sparks.minPx, sparks.size * this.scene.geometry.cell);
    // `size` must follow the spread, or the size in cells would replace the one in pixels.
    this.particles.burst(this.scene.cx(x), this.scene.cy(y), { ...sparks, size, color });
  }

  private jolt(cells: number): void {
    // Given in cells, a jolt looks alike on every screen: 0.5 is 21 pixels with cells of 42 and 8
    // with cells of 16.
    this.shake.add(cells * this.scene.geometry.cell);
  }
}
