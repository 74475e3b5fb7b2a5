/*
 * Connects the Gravball simulation to input, drawing and sound within the frame's `GameScene`.
 * `advance` steps the simulation with the keys held, while `PaddleDrag` sets its pointer target as
 * fingers move. Events drained from the simulation go to the renderer's effects and to the sounds.
 * The simulation, renderer and drag are created in `setup`, which must run before the other
 * methods use them.
 */
import type { ArcadeSize } from '../../frame/contract';
import { GameScene } from '../../frame/gameScene';
import { Fingers } from '../../frame/touch/fingers';
import { PaddleDrag } from './controls';
import { GravballSim } from './rules/sim';
import type { GravballEvent } from './rules/types';
import { playSounds, updateHum } from './sounds';
import { gravballLayout } from './view/layout';
import { GravballRenderer } from './view/renderer';

export class GravballGame extends GameScene<GravballEvent> {
  sim!: GravballSim;
  private renderer!: GravballRenderer;
  private drag!: PaddleDrag;

  constructor(private readonly touch: boolean) {
    super();
  }

  protected setup(): void {
    const { stage, size } = this.ctx;
    const layout = gravballLayout(size, this.touch);
    this.sim = new GravballSim(layout.court);
    this.renderer = new GravballRenderer(stage, this.sim, layout);
    // The box is looked up at each use, so the drag follows the court after a new layout.
    this.drag = new PaddleDrag(this.sim, () => this.renderer.courtBox);
    new Fingers(stage, this.drag);
  }

  protected layout(size: ArcadeSize): void {
    const layout = gravballLayout(size, this.touch);
    this.sim.resize(layout.court);
    this.renderer.layout(layout);
    // Grips hold heights measured in the old layout; kept, they would make the paddle jump at the
    // next move.
    this.drag.letGo();
  }

  protected advance(dt: number): void {
    const { input } = this;
    this.sim.update(dt, {
      up: input.isHeld('arrowup') || input.isHeld('w'),
      down: input.isHeld('arrowdown') || input.isHeld('s'),
      press: input.direction('x'),
      catching: input.isHeld('space'),
    });
  }

  protected takeEvents(): readonly GravballEvent[] {
    // Draining empties the queue, so an event is handed over once.
    return this.sim.events.drain();
  }

  protected showEvents(events: readonly GravballEvent[]): void {
    for (const event of events) this.renderer.effects.show(event);
  }

  protected playEvents(events: readonly GravballEvent[]): void {
    playSounds(events, this.sim);
  }

  protected animate(dt: number): void {
    this.renderer.effects.update(dt);
    updateHum(this.sim);
  }

  protected draw(): void {
    this.renderer.draw();
  }

  protected finalScore(): number | null {
    // Null means that the run has not ended; a score of 0 is still a result.
    return this.sim.state === 'over' ? this.sim.points : null;
  }

  override pause(): void {
    super.pause();
    // With the grip cleared, the catch key being up after a pause does not count as releasing a
    // held shard.
    this.sim.gripped = false;
  }
}
