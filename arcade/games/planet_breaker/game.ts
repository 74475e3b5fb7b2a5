import type { HapticKind } from '../../../ui/kit/device';
import type { ArcadeSize } from '../../frame/contract';
import { GameScene, type HapticTable } from '../../frame/gameScene';
import { type Finger, Fingers } from '../../frame/touch/fingers';
import type { BreakerEvent } from './rules/field';
import { PlanetBreakerSim } from './rules/sim';
import { playBreakerCues, resetBreakerCues } from './sounds';
import { BREAKER_TUNING } from './tables/tuning';
import { PlanetBreakerRenderer } from './view/renderer';

const HAPTICS: HapticTable<BreakerEvent['kind']> = {
  paddle_bounce: 'light',
  capsule_catch: 'medium',
  core_shatter: 'heavy',
  life_lost: 'warning',
  game_over: 'error',
};

/** One run. The mouse, the keys or the finger that came down last moves the paddle. */
export class PlanetBreakerScene extends GameScene<BreakerEvent> {
  sim!: PlanetBreakerSim;
  private renderer!: PlanetBreakerRenderer;

  constructor(private readonly touch: boolean) {
    super();
  }

  protected setup(): void {
    const { stage, size } = this.ctx;
    const fingers = new Fingers(stage, {
      down: (finger) => this.press(finger),
      move: (finger) => {
        if (finger === fingers.down.at(-1)) this.sim.setPaddleX(finger.x);
      },
      hover: (x) => this.sim.setPaddleX(x),
    });
    fingers.area.cursor = 'none';
    resetBreakerCues();
    this.sim = new PlanetBreakerSim({ size, mobile: this.touch });
    this.renderer = new PlanetBreakerRenderer(stage, this.touch);
    this.flushEvents();
  }

  private press({ isMouse, x }: Finger): void {
    const rides = this.sim.balls.some(({ stuck }) => stuck);
    // A finger has no position before it comes down; the paddle must not wait for it to move.
    if (!rides && !isMouse) this.sim.setPaddleX(x);
    this.sim.launch();
  }

  protected layout(size: ArcadeSize): void {
    this.sim.resize(size, this.touch);
  }

  protected advance(dt: number, pressed: ReadonlySet<string>): void {
    const { sim, input } = this;
    const side = input.direction('x');
    if (side !== 0) sim.setPaddleX(sim.paddleX + side * BREAKER_TUNING.keyPaddleSpeed * dt);
    if (pressed.has('space')) sim.launch();
    sim.update(dt);
  }

  protected takeEvents(): readonly BreakerEvent[] {
    return this.sim.drainEvents();
  }

  protected showEvents(events: readonly BreakerEvent[]): void {
    this.renderer.applyEvents(events, this.sim);
  }

  protected playEvents(events: readonly BreakerEvent[]): void {
    playBreakerCues(events, this.sim.t);
  }

  protected override hapticOf({ kind }: BreakerEvent): HapticKind | undefined {
    return HAPTICS[kind];
  }

  protected animate(dt: number): void {
    this.renderer.updateFx(dt, this.sim);
  }

  protected draw(): void {
    this.renderer.draw(this.sim);
  }

  /** The paddle follows the mouse while the balls wait. */
  standStill(): void {
    this.draw();
  }

  /** A ball that flies before the player has looked costs a life. */
  onlyWakes(press: string): boolean {
    return press === 'pointer' && this.sim.balls.some(({ stuck }) => stuck);
  }

  protected finalScore(): number | null {
    return this.sim.dead ? this.sim.score : null;
  }

  override destroy(): void {
    super.destroy();
    this.renderer.destroy();
  }
}
