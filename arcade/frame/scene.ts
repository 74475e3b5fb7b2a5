import { SoundKit } from '../../audio';
import type { ArcadeGame, ArcadeGameContext, ArcadeSize } from './contract';

/** A game in four hooks; the mute key works by itself. */
export abstract class ArcadeScene implements ArcadeGame {
  protected ctx!: ArcadeGameContext;
  /** The drawing size, 0 until `layout` stores what it is given. */
  protected w = 0;
  protected h = 0;

  /** Builds the display objects on the stage and the state of the game. Runs before the first `layout`. */
  protected abstract setup(): void;
  /** Places everything for a size, at the start and whenever the size changes. */
  protected abstract layout(size: ArcadeSize): void;
  /** Advances the game by `dt` seconds with the keys pressed since the last frame. */
  protected abstract step(dt: number, pressed: ReadonlySet<string>): void;
  /** Shows the state after each step. */
  protected abstract draw(): void;

  init(context: ArcadeGameContext): void {
    this.ctx = context;
    this.setup();
    this.layout(context.size);
  }

  resize(size: ArcadeSize): void {
    this.layout(size);
  }

  update(dt: number): void {
    const pressed = this.ctx.input.consumePressed();
    if (pressed.has('m')) SoundKit.toggleMuted();
    this.step(dt, pressed);
    this.draw();
  }

  destroy(): void {}
}
