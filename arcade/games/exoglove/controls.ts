import type { ArcadeInput } from '../../frame/input';
import type { Point } from '../../frame/maths';
import type { Finger } from '../../frame/touch/fingers';
import type { ExoControls } from './rules/sim';

/** A stick starts wherever its finger comes down. In pixels. */
export interface TouchStick {
  readonly id: number;
  readonly ox: number;
  readonly oy: number;
  /** The finger's offset, at most the stick's radius. */
  dx: number;
  dy: number;
}

export const MOVE_DEAD_ZONE = 8;
export const AIM_DEAD_ZONE = 10;

function pulled(stick: TouchStick | null, deadZone: number): TouchStick | null {
  return stick && Math.hypot(stick.dx, stick.dy) > deadZone ? stick : null;
}

/** Turns keys, the mouse and two thumbs into what the rules read. */
export class PlayerControls {
  moveStick: TouchStick | null = null;
  aimStick: TouchStick | null = null;
  /** A point of the level under the mouse, or the last direction of the aim stick. */
  aim: ExoControls['aim'];
  mouseDown = false;

  constructor(readonly touch: boolean) {
    this.aim = touch ? 0 : { x: 18, y: 8 };
  }

  get showsReticle(): boolean {
    return !this.touch || pulled(this.aimStick, AIM_DEAD_ZONE) !== null;
  }

  aimAt(point: Point): void {
    this.aim = point;
  }

  /** A finger takes the stick of its half of the screen, or the other one when that is held. */
  touchDown({ id, x, y }: Pick<Finger, 'id' | 'x' | 'y'>, screenWidth: number): void {
    const stick = { id, ox: x, oy: y, dx: 0, dy: 0 };
    const prefersMove = x < screenWidth / 2;
    if (!this.moveStick && (prefersMove || this.aimStick)) this.moveStick = stick;
    else this.aimStick ??= stick;
  }

  touchMove({ id, x, y }: Pick<Finger, 'id' | 'x' | 'y'>, stickR: number): void {
    const stick = this.stickForPointer(id);
    if (!stick) return;
    const shorten = Math.min(1, stickR / Math.hypot(x - stick.ox, y - stick.oy));
    stick.dx = (x - stick.ox) * shorten;
    stick.dy = (y - stick.oy) * shorten;
  }

  touchUp(id: number): void {
    if (this.moveStick?.id === id) this.moveStick = null;
    if (this.aimStick?.id === id) this.aimStick = null;
  }

  stickForPointer(id: number): TouchStick | undefined {
    if (this.moveStick?.id === id) return this.moveStick;
    return this.aimStick?.id === id ? this.aimStick : undefined;
  }

  /** Returns whether the aim stick fires. */
  applyTouchAim(): boolean {
    const stick = pulled(this.aimStick, AIM_DEAD_ZONE);
    if (stick) this.aim = Math.atan2(stick.dy, stick.dx);
    return stick !== null;
  }

  read(input: Pick<ArcadeInput, 'direction' | 'isHeld'>): ExoControls {
    const stick = pulled(this.moveStick, MOVE_DEAD_ZONE);
    const move = stick ? { x: stick.dx, y: stick.dy } : { x: input.direction('x'), y: input.direction('y') };
    const firing = this.applyTouchAim() || this.mouseDown || input.isHeld('space');
    return { move, aim: this.aim, firing };
  }
}
