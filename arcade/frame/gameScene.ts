import { SoundKit } from '../../audio';
import { type HapticKind, triggerHaptic } from '../../ui/kit/device';
import type { ArcadeGameContext, ArcadeSize } from './contract';
import type { ArcadeInput } from './input';
import type { FixedSteps } from './run/fixedSteps';
import { ArcadeScene } from './scene';

/** The kinds of event that the player feels. */
export type HapticTable<Kind extends string> = Readonly<Partial<Record<Kind, HapticKind>>>;

/**
 * The wiring of every canvas game. Each frame runs `advance` (once, or once per fixed step), hands the
 * events of each step to view, sounds and haptics, then runs `animate` and `draw`. Game over and silence in
 * a pause follow by themselves, and whatever is on the stage is destroyed with it.
 */
export abstract class GameScene<Event> extends ArcadeScene {
  /** Set it when the rules run in steps of one length. */
  protected readonly fixedSteps: FixedSteps | null = null;

  /** Gives the input to the rules and advances them by `dt` seconds. */
  protected abstract advance(dt: number, pressed: ReadonlySet<string>): void;
  /** What the rules have queued since the last call. */
  protected abstract takeEvents(): readonly Event[];
  protected abstract showEvents(events: readonly Event[]): void;
  protected abstract playEvents(events: readonly Event[]): void;
  /** Advances effects and continuous sounds, once a frame. */
  protected abstract animate(dt: number): void;
  /** The score once the run is over, null until then. */
  protected abstract finalScore(): number | null;

  /** The score of a run that is decided while its ending still plays. Who leaves during the ending keeps it. */
  protected settledScore(): number | null {
    return null;
  }

  protected hapticOf(_event: Event): HapticKind | undefined {
    return undefined;
  }

  /** The run's input, through which a demo plays as a player would. */
  get input(): ArcadeInput {
    return this.ctx.input;
  }

  protected step(dt: number, pressed: ReadonlySet<string>): void {
    if (this.fixedSteps) this.fixedSteps.run(dt, pressed, this.fixedStep);
    else this.stepRules(dt, pressed);
    this.animate(dt);
    const score = this.finalScore();
    if (score === null) return;
    this.silence();
    this.ctx.gameOver(score);
  }

  private readonly fixedStep = (pressed: ReadonlySet<string>, dt: number) => this.stepRules(dt, pressed);

  private stepRules(dt: number, pressed: ReadonlySet<string>): void {
    this.advance(dt, pressed);
    this.flushEvents();
  }

  /** Runs after every step. Call it yourself for events that cannot wait for one, as in `setup`. */
  protected flushEvents(): void {
    const events = this.takeEvents();
    if (events.length === 0) return;
    this.showEvents(events);
    this.playEvents(events);
    for (const event of events) {
      const haptic = this.hapticOf(event);
      if (haptic) triggerHaptic(haptic);
    }
  }

  /** Stops every continuous sound. A game with voices of its own extends it. */
  protected silence(): void {
    SoundKit.engine(null);
    SoundKit.surface(null);
    SoundKit.stopDrones();
  }

  /** In a pause no frame follows, so a new layout is drawn at once, here and in `resize`. */
  override init(context: ArcadeGameContext): void {
    super.init(context);
    this.draw();
  }

  override resize(size: ArcadeSize): void {
    super.resize(size);
    this.draw();
  }

  pause(): void {
    this.silence();
  }

  override destroy(): void {
    this.silence();
    const score = this.settledScore();
    if (score !== null) this.ctx.gameOver(score);
  }
}
