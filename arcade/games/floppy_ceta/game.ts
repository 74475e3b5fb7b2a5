/*
 * Connects the simulation to input, picture, sound and haptics. Presses are collected in latches
 * between frames, and `advance` turns them and the keys into one input for the simulation. The
 * events that it drains then go to the renderer, the sound and the haptics. The scene holds no
 * rules of its own and reads death and score from `sim`.
 */
import type { HapticKind } from '../../../ui/kit/device';
import type { ArcadeSize } from '../../frame/contract';
import { GameScene, type HapticTable } from '../../frame/gameScene';
import { Fingers } from '../../frame/touch/fingers';
import { CetaWorld } from './rules/sim';
import type { CetaEvent } from './rules/types';
import { CetaSound } from './sounds';
import { CetaRenderer } from './view/renderer';
import { CETA_RENDER } from './view/tuning';

/** A new press flaps, and holding it glides. */
export const FLAP_KEYS = ['space', 'w', 'arrowup'] as const;
export const SING_KEYS = ['s', 'arrowdown', 'shift'] as const;

const HAPTICS: HapticTable<CetaEvent['kind']> = {
  shatter: 'light',
  song_full: 'success',
  pulse: 'medium',
  sector: 'success',
  death: 'heavy',
  game_over: 'error',
};

export class FloppyCetaScene extends GameScene<CetaEvent> {
  readonly sim = new CetaWorld();
  private readonly sound = new CetaSound();
  /**
   * Assigned in `setup`, not in the constructor, so `setup` must run before `layout`, `advance`,
   * `draw` or `destroy`.
   */
  private renderer!: CetaRenderer;
  private catcher!: Fingers;
  /** A press between two frames counts once, even when it is released before the next one. */
  private flapLatch = false;
  private singLatch = false;

  constructor(
    private readonly best: number,
    private readonly touch: boolean,
  ) {
    super();
  }

  protected setup(): void {
    this.catcher = new Fingers(this.ctx.stage, {
      down: () => {
        this.flapLatch = true;
      },
    });
    this.renderer = new CetaRenderer(this.ctx.stage, this.touch, this.best);
    // The renderer may have no such button, and then only the keys sing.
    this.renderer.pulseBtn?.on('pointerdown', () => {
      this.singLatch = true;
    });
    this.sound.reset();
  }

  protected layout({ w, h }: ArcadeSize): void {
    this.renderer.resize(w, h);
    // The aspect is read after the renderer has been resized, so that the simulation gets the new
    // one.
    this.sim.resize(this.renderer.aspect);
  }

  /** The first moments after a death run in slow motion, effects and sounds too. */
  protected override step(dt: number, pressed: ReadonlySet<string>): void {
    // Read before the step, so the frame in which the player dies still runs at full speed.
    const slow = this.sim.dead && this.sim.deathT < CETA_RENDER.slowmoDeathSec;
    super.step(slow ? dt * CETA_RENDER.slowmoRate : dt, pressed);
  }

  protected advance(dt: number, pressed: ReadonlySet<string>): void {
    this.sim.update(dt, {
      flap: this.flapLatch || FLAP_KEYS.some((key) => pressed.has(key)),
      hold: this.catcher.down.length > 0 || FLAP_KEYS.some((key) => this.input.isHeld(key)),
      pulse: this.singLatch || SING_KEYS.some((key) => pressed.has(key)),
    });
    // Cleared only after the update has read them, so a press counts in exactly one update.
    this.flapLatch = false;
    this.singLatch = false;
  }

  protected takeEvents(): readonly CetaEvent[] {
    // Draining hands each event over once, so a second call in the same frame would miss them.
    return this.sim.drainEvents();
  }

  protected showEvents(events: readonly CetaEvent[]): void {
    this.renderer.applyEvents(events, this.sim);
  }

  protected playEvents(events: readonly CetaEvent[]): void {
    this.sound.play(events, this.sim.t);
  }

  protected override hapticOf(event: CetaEvent): HapticKind | undefined {
    if (!this.touch) return undefined;
    // A pillar passed without a skim has no entry in the table and gives no haptic.
    return event.kind === 'pillar' && event.skim ? 'light' : HAPTICS[event.kind];
  }

  protected animate(dt: number): void {
    this.sound.frame(dt, this.sim.diff, this.sim.flying);
    this.renderer.updateFx(dt, this.sim);
  }

  protected draw(): void {
    this.renderer.draw(this.sim);
  }

  protected finalScore(): number | null {
    return this.sim.over ? this.sim.score : null;
  }

  protected override settledScore(): number | null {
    // Reports the score from the moment of death, while `finalScore` stays null until the run is
    // over.
    return this.sim.dead ? this.sim.score : null;
  }

  override destroy(): void {
    super.destroy();
    this.catcher.area.removeAllListeners();
    this.renderer.destroy();
  }
}
