import type { ArcadeSize } from '../../frame/contract';
import { GameScene } from '../../frame/gameScene';
import type { Point } from '../../frame/maths';
import { FixedSteps } from '../../frame/run/fixedSteps';
import { type Finger, Fingers } from '../../frame/touch/fingers';
import { cancelAim, cancelDrag, moveDrag, releaseDrag, startDrag } from './rules/aim';
import { startSiege, stepSiege } from './rules/sim';
import type { BombaEvent } from './rules/types';
import { playAmbience, playSound } from './sounds';
import { STEP_SECONDS } from './tables/world';
import { BombaRenderer } from './view/renderer';

/** On a small screen a drag is measured at this scale, or full power would be a twitch of the thumb. */
const MIN_DRAG_SCALE = 0.75;

export class BombaMudginsGame extends GameScene<BombaEvent> {
  readonly sim = startSiege();
  protected override readonly fixedSteps = new FixedSteps(STEP_SECONDS);
  private renderer!: BombaRenderer;
  private fingers!: Fingers;

  protected setup(): void {
    const { sim } = this;
    this.renderer = new BombaRenderer(this.ctx.stage, sim);
    this.fingers = new Fingers(this.ctx.stage, {
      down: (finger) => {
        if (finger.button === 0) startDrag(sim, finger.id, this.dragPoint(finger));
      },
      move: (finger) => moveDrag(sim, finger.id, this.dragPoint(finger)),
      up: ({ id }) => releaseDrag(sim, id),
      cancel: ({ id }) => cancelDrag(sim, id),
    });
  }

  private dragPoint(finger: Finger): Point {
    const { x, y } = this.renderer.toWorld(finger);
    const damping = Math.min(1, this.renderer.scale / MIN_DRAG_SCALE);
    return { x: x * damping, y: y * damping };
  }

  protected layout(size: ArcadeSize): void {
    // A drag's anchor belongs to the old layout.
    if (this.sim.dragging) cancelAim(this.sim);
    this.renderer.layout(size);
  }

  protected advance(_dt: number, pressed: ReadonlySet<string>): void {
    const { input } = this;
    stepSiege(this.sim, {
      turn: -input.direction('y'),
      charge: input.isHeld('space') || pressed.has('space'),
    });
  }

  protected takeEvents(): readonly BombaEvent[] {
    return this.sim.events.drain();
  }

  protected showEvents(events: readonly BombaEvent[]): void {
    for (const event of events) this.renderer.show(event);
  }

  protected playEvents(events: readonly BombaEvent[]): void {
    for (const event of events) playSound(event.kind, event);
  }

  protected animate(dt: number): void {
    this.renderer.animate(dt);
    playAmbience(this.sim);
  }

  protected draw(): void {
    this.renderer.draw();
  }

  protected finalScore(): number | null {
    return this.sim.state === 'over' ? this.sim.score : null;
  }

  /** Nobody steers the last Mudgin, so the rest of its flight is played here. */
  protected override settledScore(): number | null {
    const { sim } = this;
    while (sim.state === 'fly' && sim.supply === 0) stepSiege(sim, { turn: 0, charge: false });
    return this.finalScore();
  }

  /** A pause empties the input, which would read as Space released. */
  override pause(): void {
    super.pause();
    cancelAim(this.sim);
  }

  onlyWakes(press: string): boolean {
    return press === 'pointer' || press === 'space';
  }

  override destroy(): void {
    super.destroy();
    this.fingers.area.removeAllListeners();
    this.renderer.destroy();
  }
}
