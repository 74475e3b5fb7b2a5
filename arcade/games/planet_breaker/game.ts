import type { FederatedPointerEvent, Graphics } from 'pixi.js';
import { type HapticKind, triggerHaptic } from '../../../ui/kit/device';
import type { ArcadeSize } from '../../frame/contract';
import { ArcadeScene } from '../../frame/scene';
import { addHitArea } from '../../frame/stagePieces';
import type { BreakerEvent } from './field';
import { PlanetBreakerSim } from './rules';
import { playBreakerCues, resetBreakerCues } from './sounds';
import { BREAKER_TUNING } from './tables';
import { PlanetBreakerRenderer } from './view/renderer';

/** What the hand feels on a phone. */
const HAPTICS: { readonly [Kind in BreakerEvent['kind']]?: HapticKind } = {
  paddle_bounce: 'light',
  capsule_catch: 'medium',
  core_shatter: 'heavy',
  life_lost: 'warning',
  game_over: 'error',
};

/** One run: moves the paddle, steps the rules, and hands on what happened to eyes, ears and fingers. */
export class PlanetBreakerScene extends ArcadeScene {
  sim!: PlanetBreakerSim;
  private renderer!: PlanetBreakerRenderer;
  private catcher!: Graphics;
  private reported = false;
  /** The finger that came down last moves the paddle, until it lifts. */
  private leading: number | null = null;

  constructor(private readonly touch: boolean) {
    super();
  }

  protected setup(): void {
    const { stage, size } = this.ctx;
    this.catcher = addHitArea(stage);
    this.catcher.cursor = 'none';
    this.catcher.on('globalpointermove', ({ pointerId, global }) => {
      if (this.leading === null || this.leading === pointerId) this.sim.setPaddleX(global.x);
    });
    this.catcher.on('pointerdown', (event) => this.press(event));
    for (const kind of ['pointerup', 'pointerupoutside', 'pointercancel'] as const) {
      this.catcher.on(kind, ({ pointerId }) => {
        if (pointerId === this.leading) this.leading = null;
      });
    }
    resetBreakerCues();
    this.sim = new PlanetBreakerSim({ size, mobile: this.touch });
    this.renderer = new PlanetBreakerRenderer(stage, this.touch);
    this.flush();
  }

  private press({ pointerId, pointerType, global }: FederatedPointerEvent): void {
    this.leading = pointerId;
    const rides = this.sim.balls.some(({ stuck }) => stuck);
    // A finger has no place before it comes down; the paddle must not wait for it to move.
    if (!rides && pointerType === 'touch') this.sim.setPaddleX(global.x);
    this.sim.launch();
  }

  protected layout(size: ArcadeSize): void {
    this.sim.resize(size, this.touch);
  }

  protected step(dt: number, pressed: ReadonlySet<string>): void {
    const { sim } = this;
    const { input } = this.ctx;
    const left = input.isHeld('arrowleft') || input.isHeld('a');
    const right = input.isHeld('arrowright') || input.isHeld('d');
    if (left !== right) sim.setPaddleX(sim.paddleX + (right ? 1 : -1) * BREAKER_TUNING.keyPaddleSpeed * dt);
    if (pressed.has('space')) sim.launch();
    sim.update(dt);
    this.flush();
    this.renderer.updateFx(dt, sim);
    if (sim.dead && !this.reported) {
      this.reported = true;
      this.ctx.gameOver(sim.score);
    }
  }

  protected draw(): void {
    this.renderer.draw(this.sim);
  }

  private flush(): void {
    const events = this.sim.drainEvents();
    if (events.length === 0) return;
    this.renderer.applyEvents(events, this.sim);
    playBreakerCues(events, this.sim.t);
    if (this.touch) this.playHaptics(events);
  }

  private playHaptics(events: readonly BreakerEvent[]): void {
    for (const { kind } of events) {
      const haptic = HAPTICS[kind];
      if (haptic) triggerHaptic(haptic);
    }
  }

  override destroy(): void {
    this.catcher.removeAllListeners();
    this.renderer.destroy();
  }
}
