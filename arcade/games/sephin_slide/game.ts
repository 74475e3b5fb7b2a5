/*
 * Joins the rules, renderer, records and sounds of one run to the frame's game loop. `setup`
 * builds the run before the renderer, which is handed it; each `advance` turns keys into controls
 * and steps the rules, and the events the run has collected are taken out and become effects,
 * sounds and record submissions.
 */
import type { ArcadeSize, RecordCalls } from '../../frame/contract';
import { GameScene } from '../../frame/gameScene';
import { motionScale } from '../../frame/motion';
import { SlideRecords } from './records';
import { reframe } from './rules/camera';
import { readControls } from './rules/controls';
import type { SlideEvent } from './rules/events';
import { advance, startRun } from './rules/sim';
import type { SlideRun } from './rules/state';
import { Ambience, playSound } from './sounds';
import { fieldOf } from './view/projection';
import { SlideRenderer } from './view/renderer';

export class SephinSlideGame extends GameScene<SlideEvent> {
  run!: SlideRun;
  private renderer!: SlideRenderer;
  private readonly records: SlideRecords;
  private readonly ambience = new Ambience();

  constructor(record: RecordCalls) {
    super();
    this.records = new SlideRecords(record);
  }

  protected setup(): void {
    this.run = startRun(fieldOf(this.ctx.size));
    this.run.motionScale = motionScale();
    this.renderer = new SlideRenderer(this.ctx.stage, this.run, this.records);
    // Not awaited, so play need not wait for it; loaded bests are merged with `Math.max` and
    // cannot lower one set meanwhile.
    void this.records.load();
  }

  protected layout(size: ArcadeSize): void {
    this.run.field = fieldOf(size);
    reframe(this.run);
    this.renderer.layout(size);
  }

  protected advance(dt: number, pressed: ReadonlySet<string>): void {
    advance(this.run, dt, readControls(this.input.held, pressed));
  }

  protected takeEvents(): readonly SlideEvent[] {
    return this.run.events.drain();
  }

  protected showEvents(events: readonly SlideEvent[]): void {
    for (const event of events) {
      // Sending at each cleared sea as well keeps the records of a run that is left before its
      // end.
      if (event.kind === 'seaCleared' || event.kind === 'gameOver') this.records.submitRecords(this.run);
      this.renderer.effects.show(event);
    }
  }

  protected playEvents(events: readonly SlideEvent[]): void {
    for (const event of events) playSound(event.kind, event);
  }

  protected animate(dt: number): void {
    this.ambience.update(this.run);
    this.renderer.effects.update(dt);
  }

  protected finalScore(): number | null {
    return this.run.dead ? this.run.score : null;
  }

  protected override settledScore(): number | null {
    // Lives reach 0 when the last hurt strikes, while `dead` waits for the dying beat to end, so
    // this score is known earlier than `finalScore`.
    return this.run.lives === 0 ? this.run.score : null;
  }

  protected draw(): void {
    this.renderer.draw();
  }

  override destroy(): void {
    super.destroy();
    this.renderer.effects.popups.destroy();
  }
}
