/*
 * Connects the simulation to input, drawing, sound and haptics through the hooks of the scene. Key
 * presses go into the simulation in advance, and what happens there comes back as events drained
 * from its fx queue. The renderer also holds the simulation itself and reads from it.
 */
import { MusicDirector } from '../../../audio';
import type { HapticKind } from '../../../ui/kit/device';
import type { ArcadeSize, GameServices } from '../../frame/contract';
import { GameScene, type HapticTable } from '../../frame/gameScene';
import type { CueName, InvaderEvent } from './rules/events';
import { InvadersSim } from './rules/sim';
import { invaderIntensity, playCue } from './sounds';
import { InvadersRenderer } from './view/renderer';

/**
 * Keyed by event type or cue name; whatever is not listed gives no haptic.
 */
const HAPTICS: HapticTable<InvaderEvent['t'] | CueName> = { wreck: 'heavy', tally: 'light' };

export class ChaosInvadersGame extends GameScene<InvaderEvent> {
  readonly sim = new InvadersSim();
  /**
   * Assigned in setup, so no hook that uses it may run earlier.
   */
  private renderer!: InvadersRenderer;

  constructor(private readonly storage: GameServices['storage']) {
    super();
  }

  protected setup(): void {
    this.renderer = new InvadersRenderer(this.ctx.stage, this.sim, this.storage);
  }

  protected layout(size: ArcadeSize): void {
    this.renderer.layout(size);
    // The renderer has to be laid out first, because the simulation takes the size of the field
    // from it and not the size of the whole canvas.
    const { w, h } = this.renderer.fieldSize;
    this.sim.layout(w, h);
  }

  protected advance(dt: number, pressed: ReadonlySet<string>): void {
    const { input, sim } = this;
    if (pressed.has('c')) this.renderer.toggleCrt();
    if (pressed.has('space')) sim.fire();
    sim.setMove(input.direction('x'));
    sim.update(dt);
  }

  protected takeEvents(): readonly InvaderEvent[] {
    return this.sim.fx.drain();
  }

  protected showEvents(events: readonly InvaderEvent[]): void {
    this.renderer.showEvents(events);
  }

  protected playEvents(events: readonly InvaderEvent[]): void {
    for (const event of events) if (event.t === 'cue') playCue(event);
  }

  protected override hapticOf(event: InvaderEvent): HapticKind | undefined {
    // All cues share one type, so they are looked up by name instead.
    return HAPTICS[event.t === 'cue' ? event.name : event.t];
  }

  protected animate(dt: number): void {
    MusicDirector.setArcadeIntensity(invaderIntensity(this.sim.wave));
    this.renderer.frame(dt);
  }

  protected draw(): void {
    this.renderer.draw();
  }

  protected finalScore(): number | null {
    // Null means that the run is still going on.
    return this.sim.finished ? this.sim.score : null;
  }

  override destroy(): void {
    super.destroy();
    this.renderer.destroy();
  }
}
