import type { ArcadeSize } from '../../frame/contract';
import { GameScene } from '../../frame/gameScene';
import { DIRECTION_KEYS } from '../../frame/grid';
import { ARCADE_PALETTE } from '../../frame/palette';
import { attachSwipe } from '../../frame/touch/swipe';
import { TouchButtons } from '../../frame/touch/touchButtons';
import { SnakesSim } from './rules/sim';
import type { SnakeEvent } from './rules/types';
import { playSounds, setMusicHeat } from './sounds';
import { ventButton } from './view/layout';
import { SnakesRenderer } from './view/renderer';

export const SNAKE_DIRECTIONS = DIRECTION_KEYS;
const VENT_KEY = 'space';

/** One run. Keys or swipes steer; the space bar or the round button vents. */
export class SpaceSnakesGame extends GameScene<SnakeEvent> {
  readonly sim = new SnakesSim();
  private renderer!: SnakesRenderer;
  private pad: TouchButtons | null = null;

  constructor(private readonly touch: boolean) {
    super();
  }

  protected setup(): void {
    const { stage, input } = this.ctx;
    this.renderer = new SnakesRenderer(stage, this.touch);
    if (!this.touch) return;
    attachSwipe(stage, (step) => this.sim.queueTurn(step));
    this.pad = new TouchButtons(input, [
      { id: 'vent', key: VENT_KEY, hold: false, color: ARCADE_PALETTE.gold, glyph: 'ring' },
    ]);
    stage.addChild(this.pad.view);
  }

  protected layout(size: ArcadeSize): void {
    const { x, y, r } = ventButton(size);
    this.renderer.layout(size);
    this.pad?.place('vent', x, y, r);
  }

  protected advance(dt: number, pressed: ReadonlySet<string>): void {
    if (pressed.has(VENT_KEY)) this.sim.vent();
    for (const key of pressed) {
      const direction = SNAKE_DIRECTIONS.get(key);
      if (direction) this.sim.queueTurn(direction);
    }
    this.sim.update(dt);
  }

  protected takeEvents(): readonly SnakeEvent[] {
    return this.sim.events.drain();
  }

  protected showEvents(events: readonly SnakeEvent[]): void {
    this.renderer.showEvents(events, this.sim);
  }

  protected playEvents(events: readonly SnakeEvent[]): void {
    playSounds(events);
  }

  protected animate(dt: number): void {
    this.renderer.frame(dt, this.sim);
    setMusicHeat(this.sim.heat);
  }

  protected draw(): void {
    this.renderer.draw(this.sim);
  }

  protected finalScore(): number | null {
    return this.sim.finished ? this.sim.score : null;
  }

  protected override settledScore(): number | null {
    return this.sim.ending ? this.sim.score : null;
  }

  override destroy(): void {
    super.destroy();
    this.renderer.destroy();
    this.pad?.destroy();
  }
}
