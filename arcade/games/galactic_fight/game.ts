/*
 * Joins the fight rules to the arcade frame. Held and pressed keys become an intent that drives
 * one simulation, and the events which that simulation queues come back as effects, sounds,
 * haptics and saved unlocks. The simulation exists from construction, while the renderer and the
 * touch pad are made in setup, so layout, drawing and teardown need setup to have run. Events
 * leave the queue through a single method, so an unlock is saved whichever path drains it.
 */
import type { HapticKind } from '../../../ui/kit/device';
import type { ArcadeSize } from '../../frame/contract';
import { GameScene, type HapticTable } from '../../frame/gameScene';
import { TouchButtons } from '../../frame/touch/touchButtons';
import { FIGHT_KEYS, FIGHT_PAD, readIntent } from './controls';
import { loadFightRoster, type RosterStorage, saveFightRoster } from './roster';
import type { FightEvent } from './rules/events';
import { advanceAfterRound } from './rules/ladder';
import { FightSim } from './rules/sim';
import { FightAmbience, playFightSounds } from './sounds';
import { showFightEvent } from './view/effects';
import { FLOOR_FRAC_DESKTOP, FLOOR_FRAC_TOUCH, padButtons } from './view/layout';
import { FightRenderer } from './view/renderer';

/**
 * A kind that is missing here gives no haptic. A broken guard is felt whichever side it belongs
 * to, but a parry or a wall slam only when the event names the player.
 */
const HAPTICS: HapticTable<FightEvent['kind']> = {
  parry: 'success',
  guard_break: 'heavy',
  wall_slam: 'medium',
  match_won: 'success',
};
const HIT_HAPTICS = { light: 'light', medium: 'light', heavy: 'heavy' } as const;
const ROUND_HAPTICS = { player: 'success', enemy: 'warning', draw: undefined } as const;

/** One run up the ladder. It begins on the select screen, with the rivals beaten in earlier runs. */
export class GalacticFightScene extends GameScene<FightEvent> {
  readonly sim: FightSim;
  private readonly ambience = new FightAmbience();
  private renderer!: FightRenderer;
  private pad: TouchButtons | null = null;

  constructor(
    private readonly storage: RosterStorage,
    private readonly touch: boolean,
  ) {
    super();
    this.sim = new FightSim({ select: true, unlocked: loadFightRoster(storage) });
  }

  protected setup(): void {
    const { stage, input } = this.ctx;
    this.renderer = new FightRenderer(stage, this.touch ? FLOOR_FRAC_TOUCH : FLOOR_FRAC_DESKTOP);
    if (!this.touch) return;
    this.pad = new TouchButtons(input, FIGHT_PAD);
    stage.addChild(this.pad.view);
  }

  protected layout(size: ArcadeSize): void {
    // Without a pad the list is empty, and the renderer lays itself out for no buttons at all.
    const buttons = this.pad ? padButtons(size) : [];
    for (const { id, x, y, r } of buttons) this.pad?.place(id, x, y, r);
    this.renderer.layout(size, buttons);
  }

  protected advance(dt: number, pressed: ReadonlySet<string>): void {
    this.pad?.tick();
    this.sim.update(dt, readIntent(this.input, pressed));
  }

  protected takeEvents(): readonly FightEvent[] {
    const events = this.sim.drainEvents();
    // The unlock is saved in the same batch that reports it. The full list of names is written, so
    // one write covers several unlocks.
    if (events.some(({ kind }) => kind === 'unlock')) saveFightRoster(this.storage, this.sim.unlockedNames());
    return events;
  }

  protected showEvents(events: readonly FightEvent[]): void {
    for (const event of events) showFightEvent(this.renderer, event);
  }

  protected playEvents(events: readonly FightEvent[]): void {
    playFightSounds(events);
  }

  protected override hapticOf(event: FightEvent): HapticKind | undefined {
    switch (event.kind) {
      case 'hit':
        return event.onPlayer ? HIT_HAPTICS[event.attack] : undefined;
      case 'parry':
      case 'wall_slam':
        return event.onPlayer ? HAPTICS[event.kind] : undefined;
      case 'round_end':
        return ROUND_HAPTICS[event.result];
      default:
        return HAPTICS[event.kind];
    }
  }

  protected animate(dt: number): void {
    this.renderer.update(dt, this.sim);
    this.ambience.update(dt, this.sim);
  }

  protected draw(): void {
    this.renderer.draw(this.sim);
  }

  protected finalScore(): number | null {
    // Null means that the run is still going, so there is no score to settle yet.
    return this.sim.phase === 'over' ? this.sim.score : null;
  }

  /** After a last round comes the end of the run or the next match, with the rival that was beaten unlocked. */
  protected override settledScore(): number | null {
    if (this.sim.phase === 'roundEnd') advanceAfterRound(this.sim);
    // Called for its save: an unlock queued by the step above reaches storage here. The returned
    // events are dropped, so nothing is shown or played for them.
    this.takeEvents();
    return this.finalScore();
  }

  /** Any press but an arrow key may choose a fighter. */
  onlyWakes(press: string): boolean {
    return this.sim.phase === 'select' && press !== FIGHT_KEYS.left && press !== FIGHT_KEYS.right;
  }

  override destroy(): void {
    super.destroy();
    this.pad?.destroy();
    this.renderer.destroy();
  }
}
