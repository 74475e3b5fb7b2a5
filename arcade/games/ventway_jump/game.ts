/*
 * Connects the sim with input, picture and sound. Each step turns keys and thumbs into one
 * steering value, ticks the sim and compares the score with the best. What happened in the sim is
 * drained as events, which go to the effects and to the sound. The rules stay in the sim; this
 * class keeps only whether the best has been beaten. `setup` has to run before `layout`, and
 * `layout` before the first step, because steering needs the width.
 */
import { MusicDirector, SoundKit } from '../../../audio';
import type { ArcadeSize } from '../../frame/contract';
import { GameScene } from '../../frame/gameScene';
import { Fingers } from '../../frame/touch/fingers';
import { steering } from './controls';
import { VentwaySim } from './rules/sim';
import type { VentwayEvent } from './rules/types';
import { VentwaySound } from './sounds';
import { VentwayRenderer } from './view/renderer';

/**
 * The music rises evenly with the band and stays at full from there: band 3 gives 0.4.
 */
const BANDS_TO_FULL_MUSIC = 7.5;

export class VentwayJumpGame extends GameScene<VentwayEvent> {
  readonly sim = new VentwaySim();
  private readonly sound = new VentwaySound();
  private renderer!: VentwayRenderer;
  private fingers!: Fingers;
  private beatBest = false;

  constructor(
    public getBest: () => number | null,
    private readonly touch: boolean,
  ) {
    super();
  }

  protected setup(): void {
    this.fingers = new Fingers(this.ctx.stage, {});
    this.renderer = new VentwayRenderer(this.ctx, this.sim, this.touch);
  }

  protected layout(size: ArcadeSize): void {
    this.w = size.w;
    this.renderer.layout(size);
  }

  protected advance(dt: number): void {
    const steer = steering(this.input.direction('x'), this.fingers.down, this.w);
    if (steer !== 0) this.renderer.hud.dismissHint();
    this.sim.tick(dt, steer);
    this.checkBest();
  }

  private checkBest(): void {
    const best = this.getBest();
    // A best of null or 0 brings no celebration, so a first run passes in silence. `beatBest`
    // limits it to one per game, and an equal score does not count.
    if (this.beatBest || !best || this.sim.score <= best) return;
    this.beatBest = true;
    this.renderer.celebrateBest();
    SoundKit.pad();
  }

  protected takeEvents(): readonly VentwayEvent[] {
    return this.sim.drain();
  }

  protected showEvents(events: readonly VentwayEvent[]): void {
    for (const event of events) this.renderer.effects.show(event);
  }

  protected playEvents(events: readonly VentwayEvent[]): void {
    this.sound.play(events, this.sim);
  }

  protected animate(dt: number): void {
    this.sound.frame(dt, this.sim);
    MusicDirector.setArcadeIntensity(Math.min(1, this.sim.band / BANDS_TO_FULL_MUSIC));
    this.renderer.animate(dt);
  }

  protected draw(): void {
    this.renderer.draw(this.getBest() ?? 0);
  }

  protected finalScore(): number | null {
    // Held back until the drone has faded out completely, so that its end can be seen first.
    return this.renderer.effects.droneAlpha === 0 ? this.sim.score : null;
  }

  protected override settledScore(): number | null {
    // The score is settled at the moment of death, while finalScore still waits for the fade.
    return this.sim.dead ? this.sim.score : null;
  }
}
