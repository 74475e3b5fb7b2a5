/*
 * Connects the Slagline rules to controls, picture and sound through the hooks of GameScene. The
 * sim holds the run: controls advance it, its drained events go to the renderer and the sound, and
 * the scores are read from it. The renderer is created in setup, so the hooks that use it depend
 * on setup having run.
 */
import type { ArcadeSize } from '../../frame/contract';
import { GameScene } from '../../frame/gameScene';
import { lcgRandom } from '../../frame/random';
import { BilletControls } from './controls';
import { utcDayLabel } from './rules/day';
import type { SlaglineEvent } from './rules/events';
import { SlaglineSim } from './rules/sim';
import { SlaglineSound } from './sounds';
import { SlaglineRenderer } from './view/renderer';

/** One shift at the casting shaft. With a seed, everybody's feed is the same. */
export class SlaglineGame extends GameScene<SlaglineEvent> {
  readonly sim: SlaglineSim;
  private readonly controls = new BilletControls();
  private readonly sound = new SlaglineSound();
  private renderer!: SlaglineRenderer;

  constructor(private readonly seed: number | null = null) {
    super();
    // Only null means a random feed. A seed of 0 still gives a repeatable one, so this must not
    // become a truthiness test.
    this.sim = new SlaglineSim(seed === null ? Math.random : lcgRandom(seed));
  }

  protected setup(): void {
    this.renderer = new SlaglineRenderer(this.ctx.stage, this.sim, this.seed === null ? null : utcDayLabel());
  }

  protected layout(size: ArcadeSize): void {
    this.renderer.layout(size);
  }

  protected advance(dt: number, pressed: ReadonlySet<string>): void {
    this.controls.step(this.sim, this.input, dt, pressed);
  }

  protected takeEvents(): readonly SlaglineEvent[] {
    return this.sim.drain();
  }

  protected showEvents(events: readonly SlaglineEvent[]): void {
    for (const event of events) this.renderer.show(event);
  }

  protected playEvents(events: readonly SlaglineEvent[]): void {
    for (const event of events) this.sound.play(event, this.sim.t);
  }

  protected animate(dt: number): void {
    this.renderer.animate(dt);
    // The ambience takes heat and danger from the renderer, after the renderer has made its own
    // step.
    this.sound.ambience(this.sim, this.renderer.heat, this.renderer.danger, dt);
  }

  protected draw(): void {
    this.renderer.draw();
  }

  protected finalScore(): number | null {
    return this.sim.state === 'dead' ? this.sim.score : null;
  }

  protected override settledScore(): number | null {
    // This goes by the sim's dead flag, while finalScore goes by its state, so the two are
    // separate tests.
    return this.sim.dead ? this.sim.score : null;
  }

  /** The drop, the rack and the vent. Moves and turns may be due at once. */
  onlyWakes(press: string): boolean {
    return press === 'space' || press === 'c' || press === 'v';
  }
}
