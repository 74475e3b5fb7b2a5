import type { HapticKind } from '../../../ui/kit/device';
import type { ArcadeSize } from '../../frame/contract';
import { GameScene, type HapticTable } from '../../frame/gameScene';
import { attachSwipe } from '../../frame/touch/swipe';
import { GobbleSim } from './rules/sim';
import type { GobbleEvent } from './rules/types';
import { playAmbience, playSounds } from './sounds';
import { GobbleRenderer } from './view/renderer';

const HAPTICS: HapticTable<GobbleEvent['kind']> = {
  sporecap: 'medium',
  pieEaten: 'light',
  gobble: 'medium',
  sweep: 'success',
  squashed: 'heavy',
  extraLife: 'success',
  newBest: 'success',
  clear: 'success',
};

/** One run through the bog. Keys steer, and on a touch screen swipes do. */
export class MudginGobbleGame extends GameScene<GobbleEvent> {
  readonly sim: GobbleSim;
  private renderer!: GobbleRenderer;

  constructor(
    best: number,
    private readonly touch: boolean,
  ) {
    super();
    this.sim = new GobbleSim(best);
  }

  protected setup(): void {
    this.renderer = new GobbleRenderer(this.ctx.stage, this.sim, this.touch);
    if (this.touch) attachSwipe(this.ctx.stage, (step) => this.sim.steer(step));
  }

  protected layout(size: ArcadeSize): void {
    this.renderer.layout(size);
  }

  protected advance(dt: number, pressed: ReadonlySet<string>): void {
    this.sim.steerByKeys(pressed, this.input.held);
    this.sim.step(dt);
  }

  protected takeEvents(): readonly GobbleEvent[] {
    return this.sim.events.drain();
  }

  protected showEvents(events: readonly GobbleEvent[]): void {
    for (const event of events) this.renderer.show(event);
  }

  protected playEvents(events: readonly GobbleEvent[]): void {
    playSounds(events);
  }

  protected override hapticOf({ kind }: GobbleEvent): HapticKind | undefined {
    return HAPTICS[kind];
  }

  protected animate(dt: number): void {
    this.renderer.animate(dt);
    playAmbience(this.sim, this.renderer.clock);
  }

  protected draw(): void {
    this.renderer.draw();
  }

  protected finalScore(): number | null {
    return this.sim.phase === 'over' ? this.sim.score : null;
  }

  protected override settledScore(): number | null {
    return this.sim.phase === 'dying' && this.sim.lives === 0 ? this.sim.score : null;
  }

  override destroy(): void {
    super.destroy();
    this.renderer.destroy();
  }
}
