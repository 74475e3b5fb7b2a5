import { SoundKit } from '../../../audio';
import type { ArcadeSize } from '../../frame/contract';
import { GameScene } from '../../frame/gameScene';
import { TouchButtons } from '../../frame/touch/touchButtons';
import { aimScreenDir } from './rules/aim';
import type { HulkEvent } from './rules/events';
import { advance, reset } from './rules/sim';
import { playSound } from './sounds';
import { AimPointer, HULK_TOUCH_BUTTONS } from './view/controls';
import { layout, layoutPad } from './view/layout';
import { HulkRenderer } from './view/renderer';

export class HulkDiverGame extends GameScene<HulkEvent> {
  readonly run = reset(Math.random);
  pointer!: AimPointer;
  renderer!: HulkRenderer;
  private buttons: TouchButtons | null = null;

  constructor(private readonly touch: boolean) {
    super();
  }

  protected setup(): void {
    const { stage, size, input } = this.ctx;
    this.pointer = new AimPointer(stage);
    this.renderer = new HulkRenderer(stage, this.run, layout(size, this.touch), this.touch);
    if (this.touch) {
      this.buttons = new TouchButtons(input, HULK_TOUCH_BUTTONS);
      stage.addChild(this.buttons.view);
    }
  }

  protected layout(size: ArcadeSize): void {
    const placed = layout(size, this.touch);
    const { centers, radius } = layoutPad(size);
    this.renderer.layout(placed);
    this.pointer.layout(placed);
    for (const { id } of HULK_TOUCH_BUTTONS) this.buttons?.place(id, ...centers[id], radius);
  }

  private get aim() {
    return { pointer: this.renderer.camera.toWorld(this.pointer.position), aimAssist: this.touch };
  }

  protected advance(dt: number, pressed: ReadonlySet<string>): void {
    this.buttons?.tick();
    const pointerDown = this.pointer.consumeDown();
    advance(this.run, dt, { ...this.aim, held: this.input.held, pressed, pointerDown });
  }

  protected takeEvents(): readonly HulkEvent[] {
    return this.run.events.drain();
  }

  protected showEvents(events: readonly HulkEvent[]): void {
    for (const event of events) this.renderer.show(event);
  }

  protected playEvents(events: readonly HulkEvent[]): void {
    for (const event of events) playSound(event.kind, event);
  }

  protected animate(dt: number): void {
    SoundKit.engine(this.run.hum);
    this.renderer.animate(dt);
  }

  protected finalScore(): number | null {
    const { ended, endHold, pendingScore } = this.run;
    return ended && endHold === 0 ? pendingScore : null;
  }

  protected override settledScore(): number | null {
    return this.run.ended ? this.run.pendingScore : null;
  }

  protected draw(): void {
    // On a small screen in landscape the buttons would cover the summary.
    if (this.buttons) this.buttons.view.visible = !this.run.ended;
    this.renderer.draw(this.pointer.position, aimScreenDir(this.run, this.aim));
  }

  override destroy(): void {
    super.destroy();
    this.buttons?.destroy();
  }
}
