import { type HapticKind, triggerHaptic } from '../../../ui/kit/device';
import type { ArcadeSize } from '../../frame/contract';
import { GameScene, type HapticTable } from '../../frame/gameScene';
import { Fingers } from '../../frame/touch/fingers';
import { GodDefenseControls } from './controls';
import { GodDefenseSim } from './rules/sim';
import type { GodEvent } from './rules/types';
import { GodDefenseSound } from './sounds';
import { isChampion } from './tables/foes';
import { Chrome } from './view/chrome';
import { cellAt, plotUnderFinger } from './view/layout';
import { GodDefenseRenderer } from './view/renderer';

const HAPTICS: HapticTable<GodEvent['k']> = {
  build: 'light',
  upgrade: 'light',
  sell: 'light',
  branch: 'medium',
  boonTake: 'medium',
  pulseRing: 'heavy',
  leak: 'warning',
  lock: 'warning',
  waveClear: 'success',
  over: 'error',
};

/** They build, upgrade, sell, take a boon, start a wave or fire the Pulse. */
const SPENDING_KEYS: ReadonlySet<string> = new Set(['1', '2', '3', 'u', 's', 'q', 'space']);

/** One run: hands the player's input to the rules, and their events to the view and the sounds. */
export class GodDefenseScene extends GameScene<GodEvent> {
  readonly sim = new GodDefenseSim();
  private readonly sound = new GodDefenseSound();
  readonly controls = new GodDefenseControls(this.sim, {
    cue: (name) => this.sound.play(name),
    lightHaptic: () => triggerHaptic('light'),
    requestPause: () => this.ctx.requestPause(),
  });
  private renderer!: GodDefenseRenderer;
  private chrome!: Chrome;

  constructor(private readonly touch: boolean) {
    super();
  }

  protected setup(): void {
    const { stage, size } = this.ctx;
    this.renderer = new GodDefenseRenderer(stage, size, this.touch);
    this.chrome = new Chrome(this.renderer, this.controls);
    new Fingers(stage, { down: ({ x, y, isMouse }) => this.click(x, y, !isMouse) });
  }

  protected layout(size: ArcadeSize): void {
    this.renderer.layout(size);
  }

  private click(x: number, y: number, byFinger: boolean): void {
    const { ui, metrics } = this.renderer;
    if (ui.dispatch(x, y)) return;
    const nearPlot = byFinger ? plotUnderFinger(metrics, this.sim.map.plots, x, y) : undefined;
    this.controls.select(nearPlot ?? cellAt(metrics, x, y));
  }

  /** One update of the rules a frame, at every speed. */
  protected advance(dt: number, pressed: ReadonlySet<string>): void {
    this.controls.keys(pressed);
    this.sound.tick(this.sim.clock);
    this.sim.update(dt * this.controls.speed);
  }

  protected takeEvents(): readonly GodEvent[] {
    return this.sim.takeEvents();
  }

  protected showEvents(events: readonly GodEvent[]): void {
    this.renderer.consume(events, this.sim);
  }

  protected playEvents(events: readonly GodEvent[]): void {
    for (const event of events) this.sound.event(event);
  }

  protected override hapticOf(event: GodEvent): HapticKind | undefined {
    return event.k === 'kill' && isChampion(event.type) ? 'heavy' : HAPTICS[event.k];
  }

  protected animate(dt: number): void {
    const { sim, controls } = this;
    controls.update(dt);
    this.renderer.animate(dt, sim);
    const fighting = sim.phase === 'wave';
    const hpOnBoard = sim.foes.reduce((sum, { hp }) => sum + Math.max(0, hp), 0);
    this.sound.pressure(fighting ? Math.min(1, hpOnBoard / controls.waveHp) : null);
    this.sound.music(sim.wave, fighting);
  }

  protected draw(): void {
    this.renderer.frame(this.sim, this.controls, this.chrome.draw);
  }

  protected finalScore(): number | null {
    return this.sim.phase === 'over' ? this.sim.score : null;
  }

  /** Shards and the Pulse are scarce, and no wave is so quick that it could not wait for a second tap. */
  onlyWakes(press: string): boolean {
    return press === 'pointer' || SPENDING_KEYS.has(press);
  }

  override destroy(): void {
    super.destroy();
    this.renderer.destroy();
  }
}
