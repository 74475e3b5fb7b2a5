/*
 * Joins the racing simulation to its controls, view and sound through the hooks of `GameScene`.
 * `advance` feeds one step of input to the simulation, whose events are then drained and passed on
 * to the renderer and the sound. `animate` and `draw` hand over the simulation itself, so the view
 * needs no copy of its state. The score hooks decide when a run has a result to report.
 */
import type { ArcadeSize } from '../../frame/contract';
import { GameScene } from '../../frame/gameScene';
import { FixedSteps } from '../../frame/run/fixedSteps';
import { RacerControls } from './controls';
import type { RacerEvent } from './rules/events';
import { RacerSim } from './rules/sim';
import { RacerSound } from './sounds';
import { RACER_TUNING } from './tables/tuning';
import { RacerView } from './view/renderer';

declare global {
  /** A page that defines it is handed the simulation of each run, for inspection. */
  var __racerProbe: ((sim: RacerSim) => void) | undefined;
}

const { step, maxSteps } = RACER_TUNING.stepper;

export class GalacticRacerGame extends GameScene<RacerEvent> {
  readonly sim = new RacerSim({ select: true });
  protected override readonly fixedSteps = new FixedSteps(step, maxSteps);
  private readonly controls = new RacerControls();
  private readonly renderer: RacerView;
  private readonly sound = new RacerSound();

  constructor(touch: boolean) {
    super();
    this.renderer = new RacerView(touch);
  }

  protected setup(): void {
    this.ctx.stage.addChild(this.renderer.root);
    // Without a probe on the page the optional call does nothing.
    globalThis.__racerProbe?.(this.sim);
  }

  protected layout(size: ArcadeSize): void {
    this.renderer.layout(size, this.sim.circuit.halfWidth);
  }

  protected advance(dt: number, pressed: ReadonlySet<string>): void {
    // `read` returns one record that it overwrites on the next step, so the simulation must not
    // hold on to it between updates.
    this.sim.update(dt, this.controls.read(this.input, pressed));
  }

  protected takeEvents(): readonly RacerEvent[] {
    return this.sim.drainEvents();
  }

  protected showEvents(events: readonly RacerEvent[]): void {
    this.renderer.consume(events);
  }

  protected playEvents(events: readonly RacerEvent[]): void {
    this.sound.playEvents(events);
  }

  protected animate(dt: number): void {
    this.sound.playLoops(this.sim, dt);
    this.renderer.animate(this.sim, dt);
  }

  protected draw(): void {
    this.renderer.draw(this.sim);
  }

  protected finalScore(): number | null {
    const { phase, timeTrial, score } = this.sim;
    // Null means that there is no score to report, which differs from a score of 0. Time trials
    // report none.
    return phase === 'over' && !timeTrial ? score : null;
  }

  /** Behind the results comes the next race, the podium or the end of the run, and only the first has no score. */
  protected override settledScore(): number | null {
    const { sim } = this;
    // This moves the simulation on, so it is more than a query: after the results the phase really
    // has changed. A podium reports its score at once, and any other phase falls under the rule of
    // `finalScore`.
    if (sim.phase === 'results') sim.advancePhase();
    return sim.phase === 'podium' ? sim.score : this.finalScore();
  }

  /** A boost costs power, and a launch has only one try. */
  onlyWakes(press: string): boolean {
    return press === 'space';
  }

  override destroy(): void {
    super.destroy();
    this.renderer.destroy();
  }
}
