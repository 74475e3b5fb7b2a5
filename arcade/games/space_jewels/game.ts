import type { ArcadeSize } from '../../frame/contract';
import { GameScene } from '../../frame/gameScene';
import { Fingers } from '../../frame/touch/fingers';
import { JewelsSim } from './rules/sim';
import type { JewelEvent } from './rules/types';
import { playLanding, playSounds, setMusicIntensity } from './sounds';
import { GemSprites } from './view/gemSprites';
import { Gestures } from './view/gestures';
import { JewelsRenderer } from './view/renderer';

/** One run. Taps, drags or keys start a turn, which goes on each time that the gems have come to rest. */
export class SpaceJewelsScene extends GameScene<JewelEvent> {
  readonly sim = new JewelsSim();
  renderer!: JewelsRenderer;
  private readonly gems = new GemSprites(playLanding);
  private gestures!: Gestures;

  protected setup(): void {
    const { stage } = this.ctx;
    this.renderer = new JewelsRenderer(stage, this.sim, this.gems);
    this.gestures = new Gestures(this.sim, this.renderer);
    new Fingers(stage, this.gestures).area.cursor = 'pointer';
  }

  protected layout(size: ArcadeSize): void {
    // The board moves under a finger that is down, which would look like a drag.
    this.gestures.drop();
    this.renderer.layout(size);
  }

  protected advance(dt: number, pressed: ReadonlySet<string>): void {
    this.sim.handleKeys(pressed);
    this.sim.updateHint(dt);
    // A swap that has just begun must set the gems moving first, or the turn would skip it.
    this.flushEvents();
    if (!this.gems.tweens.busy) this.sim.continueTurn();
  }

  protected takeEvents(): readonly JewelEvent[] {
    return this.sim.events.drain();
  }

  protected showEvents(events: readonly JewelEvent[]): void {
    for (const event of events) this.renderer.show(event);
  }

  protected playEvents(events: readonly JewelEvent[]): void {
    playSounds(events);
  }

  protected animate(dt: number): void {
    this.renderer.animate(dt);
    setMusicIntensity(this.sim.vault, this.sim.moves);
  }

  protected draw(): void {
    this.renderer.draw();
  }

  protected finalScore(): number | null {
    return this.sim.state === 'over' ? this.sim.score : null;
  }

  /** After the last move the rest of the run plays by itself, so it is played to its end here. */
  protected override settledScore(): number | null {
    while (this.sim.state === 'busy') this.sim.continueTurn();
    return this.finalScore();
  }

  /** With a gem selected, the next one takes a move. */
  onlyWakes(press: string): boolean {
    return this.sim.selected !== null && (press === 'pointer' || press === 'space' || press === 'enter');
  }

  override destroy(): void {
    super.destroy();
    this.renderer.destroy();
  }
}
