/*
 * Joins the frame's scene to one run of the game: fingers and keys become a pressed and a held
 * flag, the sim turns them into motion and events, and the renderer, sounds and haptics present
 * those events. The sim owns the state of the run, and the renderer is built on that same sim.
 * Taking the events drains the sim's queue, so a batch can be taken once and is then handed to the
 * methods that show and play it. `setup` must run before the others, as it creates what they use.
 */
import type { HapticKind } from '../../../ui/kit/device';
import type { ArcadeSize } from '../../frame/contract';
import { GameScene, type HapticTable } from '../../frame/gameScene';
import { Fingers } from '../../frame/touch/fingers';
import { StarpillarRun } from './rules/sim';
import type { StarpillarEvent } from './rules/types';
import { playSound } from './sounds';
import { StarpillarRenderer } from './view/renderer';

const LEAP_KEYS = ['space', 'arrowup', 'w'] as const;

const HAPTICS: HapticTable<StarpillarEvent['kind']> = {
  launch: 'light',
  flip: 'medium',
  shatter: 'heavy',
  best: 'success',
};

export class StarpillarRunGame extends GameScene<StarpillarEvent> {
  sim!: StarpillarRun;
  private renderer!: StarpillarRenderer;
  private fingers!: Fingers;
  /** A tap between two frames counts, even when it is over before the next one. */
  private tapped = false;

  constructor(private readonly best: number) {
    super();
  }

  private get jumpHeld(): boolean {
    const pointerHeld = this.fingers.down.length > 0;
    return pointerHeld || LEAP_KEYS.some((key) => this.input.isHeld(key));
  }

  protected setup(): void {
    const { stage, size } = this.ctx;
    this.sim = new StarpillarRun(size, this.best);
    this.renderer = new StarpillarRenderer(stage, this.sim);
    this.fingers = new Fingers(stage, {
      down: () => {
        this.tapped = true;
      },
    });
  }

  protected layout(size: ArcadeSize): void {
    // The sim goes first: until the first leap, a new size replaces its metrics, course and shard.
    this.sim.resize(size);
    this.renderer.layout(size);
  }

  protected advance(dt: number, keys: ReadonlySet<string>): void {
    const pressed = this.tapped || LEAP_KEYS.some((key) => keys.has(key));
    // Cleared once read, so that one tap is one press and not a press in each later frame.
    this.tapped = false;
    this.sim.update(dt, { pressed, held: this.jumpHeld });
  }

  protected takeEvents(): readonly StarpillarEvent[] {
    return this.sim.events.drain();
  }

  protected showEvents(events: readonly StarpillarEvent[]): void {
    for (const event of events) this.renderer.show(event);
  }

  protected playEvents(events: readonly StarpillarEvent[]): void {
    for (const event of events) playSound(event.kind, event, this.sim.flow);
  }

  protected override hapticOf({ kind }: StarpillarEvent): HapticKind | undefined {
    return HAPTICS[kind];
  }

  protected animate(dt: number): void {
    this.renderer.animate(dt);
  }

  protected draw(): void {
    this.renderer.draw();
  }

  protected finalScore(): number | null {
    return this.sim.reported ? this.sim.score : null;
  }

  /**
   * Known from the moment of death, while `finalScore` waits for the sim's report. The shard
   * stands still in between, so both give the same number.
   */
  protected override settledScore(): number | null {
    return this.sim.shard.dead ? this.sim.score : null;
  }

  override destroy(): void {
    super.destroy();
    this.fingers.area.removeAllListeners();
    this.renderer.destroy();
  }
}
