/*
 * Turns what happens in a run into particles, popups and shake. `show` answers a single event with
 * a burst, a text or a jolt, while `update` adds the trickle that goes with lasting states and
 * then advances all three systems. Nearly all particles go through `emit`, which places them
 * relative to the Sephin's feet in world units. Popups are placed in pixels through the
 * projection. Nothing here changes the run.
 */
import { Container } from 'pixi.js';
import { type BurstOptions, ParticleEmitter } from '../../../frame/effects/particles';
import { ScorePopups } from '../../../frame/effects/popups';
import { ScreenShake } from '../../../frame/effects/shake';
import { ANGLE_UP, randRange } from '../../../frame/maths';
import { ARCADE_PALETTE, mixColor } from '../../../frame/palette';
import type { DeathKind, SlideEvent } from '../rules/events';
import type { SlideRun } from '../rules/state';
import { GEM_COLORS, HEAT, SCORCH, SMOKE, STING } from './colors';
import type { Projection } from './projection';

/**
 * Positive values pull down, as y grows downward; the negative ones below make particles rise.
 */
const PUFF_GRAVITY = 1.2;
const POPUP_RISE = 30;
/** Particles per second. */
const RATE = { trail: 36, chips: 15, dying: 30, bubbles: 24, stress: 42 } as const;
const DEATH_PUFFS: Readonly<Record<DeathKind, readonly [count: number, speed: number]>> = {
  sting: [14, 0.6],
  splash: [16, 0.55],
  scorch: [18, 0.62],
  sink: [14, 0.35],
};

/** Particles, which move in world units, popups and the shake. */
export class Effects {
  /**
   * Both layers must stay above `popups` and `particles`, as field initialisers run in order and
   * those two are built on them. They are separate because particles live in world units and
   * popups in pixels.
   */
  readonly fxLayer = new Container();
  readonly popLayer = new Container();
  readonly shake = new ScreenShake();
  readonly popups = new ScorePopups(this.popLayer, POPUP_RISE);
  private readonly particles = new ParticleEmitter(this.fxLayer);
  private readonly run: SlideRun;

  constructor(private readonly view: Projection) {
    this.run = view.run;
  }

  show(event: SlideEvent): void {
    const { lvl, bodyR } = this.run;
    const { wakeCol, trail, sheen } = lvl.sea;
    switch (event.kind) {
      case 'flush':
        this.popup('FLUSH!', ARCADE_PALETTE.gold);
        this.poof(wakeCol, 9, 0.5);
        this.shake.add(3);
        break;
      case 'bounce':
        this.poof(trail, 6, 0.4);
        break;
      case 'land':
        this.showLanding(event.impact, event.fromDive);
        break;
      case 'floeBreak':
        this.poof(sheen, 12, 0.5);
        this.shake.add(4);
        break;
      case 'nearMiss':
        this.popup('close!', ARCADE_PALETTE.textBright);
        break;
      case 'thrown':
        this.poof(sheen, 8, 0.45);
        break;
      case 'gem':
        this.showGem(event.big, event.points);
        break;
      case 'gateOpen': {
        const rising = { count: 18, color: ARCADE_PALETTE.gold, speed: 0.5, life: 0.8, gravity: -0.4 };
        // This burst belongs to the goal, not to the Sephin, so it bypasses `emit` and has to
        // scale its size by the body radius itself.
        this.particles.burst(lvl.goalX, lvl.goalY - 0.06, { ...rising, size: 0.3 * bodyR });
        break;
      }
      case 'hurt':
        // The pair from the table fills `count` and `speed`, so a sting throws 14 particles at
        // 0.6.
        this.poof(this.colorOf(event.cause), ...DEATH_PUFFS[event.cause]);
        this.shake.add(7);
        break;
      case 'dunk':
        this.emit(0, 0, 0.3, {
          count: 16,
          color: wakeCol,
          speed: 0.55,
          life: 0.6,
          angle: ANGLE_UP,
          spread: 1.8,
        });
        this.shake.add(4);
        break;
    }
  }

  update(dt: number): void {
    // Runs first, so that particles born in this frame are already part of its update.
    this.trickle(dt);
    this.particles.update(dt);
    this.popups.update(dt);
    this.shake.update(dt);
  }

  private showLanding(impact: number, fromDive: boolean): void {
    const { trail } = this.run.lvl.sea;
    // The two puffs add up: a dive that lands harder than 0.5 throws 5 + 7 particles, a softer
    // dive 7, and a soft landing without a dive none.
    if (impact > 0.5) this.poof(trail, 5, 0.32);
    if (!fromDive) return;
    this.poof(trail, 7, 0.42);
    this.shake.add(2);
  }

  private showGem(big: boolean, points: number): void {
    if (!big) {
      this.poof(GEM_COLORS.small.body, 8, 0.4);
      return;
    }
    this.poof(GEM_COLORS.big.body, 16, 0.6);
    this.popup(`+${points}`, ARCADE_PALETTE.gold);
    this.shake.add(2);
  }

  /** The single particles that come for as long as a state lasts. */
  private trickle(dt: number): void {
    const { run } = this;
    const { trail, sheen, wakeCol } = run.lvl.sea;
    // A chance per frame gives the rate on average whatever the frame length: 36 per second at
    // 1/60 s is a chance of 0.6. One call yields at most one particle.
    const due = (rate: number) => Math.random() < rate * dt;
    if (run.carving && due(RATE.trail)) {
      // Points backwards and about 27 degrees upward, against the direction the Sephin faces.
      const angle = Math.atan2(-0.3, -0.6 * run.facing);
      this.emit(-0.7 * run.facing, 0.2, 0.3, { color: trail, speed: 0.2, angle, spread: 0.5 });
    }
    if (run.playing && run.onGround && run.groundAt(run.x)?.seg.frail && due(RATE.chips)) {
      this.emit(0, 0, 0.2, { color: sheen, speed: 0.12, life: 0.35 });
    }
    if (run.dyingT > 0 && due(RATE.dying)) {
      // Only the scorched puffs rise; the other kinds fall.
      const gravity = run.dyingKind === 'scorch' ? -0.6 : PUFF_GRAVITY;
      this.emit(0, 0.6, 0.28, { color: this.colorOf(run.dyingKind), speed: 0.12, gravity });
    }
    if (run.dunkT > 0 && due(RATE.bubbles)) {
      this.emit(0, 0.6, 0.25, { color: wakeCol, speed: 0.14, angle: ANGLE_UP, spread: 0.9, gravity: -0.5 });
    }
    // The rate grows with the stress as well: a ratio of 0.5 gives 21 particles per second, and up
    // to 0.12 there are none.
    if (run.stressRatio > 0.12 && due(RATE.stress * run.stressRatio)) this.emitStress();
  }

  private emitStress(): void {
    const { stressRatio, lvl } = this.run;
    // Burning goes from grey smoke to glowing orange as the ratio nears 1, and rises. Any other
    // penalty throws up bits of dark ground that sink back.
    const look =
      lvl.sea.standPenalty === 'burn'
        ? { color: mixColor(SMOKE, HEAT, stressRatio), gravity: -0.7 }
        : { color: lvl.sea.groundDark, gravity: 0.2 };
    this.emit(randRange(-0.5, 0.5), 0.2, 0.26, {
      ...look,
      speed: 0.14,
      life: 0.55,
      angle: ANGLE_UP,
      spread: 0.9,
    });
  }

  private colorOf(cause: DeathKind): number {
    const { wakeCol, groundDark } = this.run.lvl.sea;
    // A new `DeathKind` needs an entry here and in `DEATH_PUFFS`.
    return { sting: STING, splash: wakeCol, scorch: SCORCH, sink: groundDark }[cause];
  }

  private poof(color: number, count: number, speed: number): void {
    this.emit(0, 0.8, 0.35, { color, count, speed });
  }

  /** `right`, `up` and `size` are in body radii, from the feet. */
  private emit(right: number, up: number, size: number, options: BurstOptions): void {
    const { x, y, bodyR } = this.run;
    // These are defaults: `options` is spread after them, so whatever the caller sets wins.
    const usual = { count: 1, life: 0.5, gravity: PUFF_GRAVITY, size: size * bodyR };
    this.particles.burst(x + right * bodyR, y - up * bodyR, { ...usual, ...options });
  }

  private popup(text: string, color: number): void {
    const { run, view } = this;
    // The place is worked out once, 12 pixels above the head, so the text does not follow the
    // Sephin afterwards.
    this.popups.add(text, color, view.sxOf(run.x), view.syOf(run.y - run.standH) - 12, { ttl: 0.7 });
  }
}
