import type { ArcadeSize } from '../../../arcade/frame/contract';
import { GameScene, type HapticTable } from '../../../arcade/frame/gameScene';
import type { SpaceBattleBrief } from '../../../Engine/host/api';
import type { HapticKind } from '../../kit/device';
import { finishReport, stepBattle } from './rules/sim';
import { SpaceBattleSim } from './rules/state';
import type { BattleEvent, SpaceBattleOutcome, SpaceBattleReport } from './rules/types';
import { playEngineHum, playSound } from './sounds';
import { fieldSizeFor, SpaceBattleRenderer } from './view/renderer';

export type ReportListener = (outcome: SpaceBattleOutcome, report: SpaceBattleReport) => void;

const HAPTICS: HapticTable<BattleEvent['type']> = {
  shieldHit: 'light',
  detonation: 'medium',
  hullHit: 'heavy',
};

/** One flight. It pauses itself, and its result leaves through `done`; the score is always 0. */
export class SpaceBattleScene extends GameScene<BattleEvent> {
  sim!: SpaceBattleSim;
  private renderer!: SpaceBattleRenderer;

  constructor(
    private readonly battle: SpaceBattleBrief,
    private readonly done: ReportListener,
    private readonly onPauseChange: (paused: boolean) => void = () => {},
  ) {
    super();
  }

  protected setup(): void {
    this.sim = new SpaceBattleSim(this.battle, fieldSizeFor(this.ctx.size), Math.random);
    this.renderer = new SpaceBattleRenderer(this.ctx.stage, this.sim);
  }

  protected layout(size: ArcadeSize): void {
    this.sim.resize(fieldSizeFor(size));
    this.renderer.layout(size);
  }

  /** Opens the pause screen, as the pause key does. Turning the phone calls it, too. */
  override pause(): void {
    super.pause();
    if (this.sim.ending) return;
    this.sim.menu = true;
    this.onPauseChange(true);
  }

  /** Reports a flight that is decided at once, without the rest of its ending. */
  settle(): void {
    // A scene that failed to start has no simulation.
    if (!this.sim?.ending) return;
    finishReport(this.sim);
    this.flushEvents();
  }

  override destroy(): void {
    super.destroy();
    this.settle();
  }

  protected advance(dt: number, pressed: ReadonlySet<string>): void {
    const { input, sim } = this;
    const wasPaused = sim.menu;
    const controls = {
      dx: input.direction('x'),
      dy: input.direction('y'),
      primary: input.isHeld('space'),
      secondary: input.isHeld('x') || pressed.has('x'),
      torpedo: pressed.has('c'),
      togglePause: pressed.has('escape'),
      breakOff: pressed.has('q'),
    };
    stepBattle(sim, controls, dt);
    if (sim.menu !== wasPaused) this.onPauseChange(sim.menu);
  }

  protected takeEvents(): readonly BattleEvent[] {
    return this.sim.events.drain();
  }

  protected showEvents(events: readonly BattleEvent[]): void {
    for (const event of events) {
      if (event.type === 'report') this.done(event.outcome, event.report);
      else this.renderer.show(event);
    }
  }

  protected playEvents(events: readonly BattleEvent[]): void {
    for (const event of events) playSound(event.type, event);
  }

  protected override hapticOf({ type }: BattleEvent): HapticKind | undefined {
    return HAPTICS[type];
  }

  protected animate(dt: number): void {
    if (!this.sim.menu) this.renderer.animate(dt);
    playEngineHum(this.sim);
  }

  protected draw(): void {
    this.renderer.draw();
  }

  protected finalScore(): number | null {
    return this.sim.reported ? 0 : null;
  }
}
