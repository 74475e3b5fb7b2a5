import type { Box } from '../../frame/field';
import type { Finger, FingerListeners } from '../../frame/touch/fingers';
import type { GravballSim } from './rules/sim';

interface Grip {
  /** The paddle goes to the pointer. Otherwise it moves by as much as the finger does. */
  readonly direct: boolean;
  lastY: number;
}

/** Steers the paddle by pointers. A finger that comes down off the court drags it from afar. */
export class PaddleDrag implements FingerListeners {
  private readonly grips = new Map<number, Grip>();

  /** `courtBox` tells where the court is on the screen. */
  constructor(
    private readonly sim: GravballSim,
    private readonly courtBox: () => Box,
  ) {}

  down({ id, isMouse, x, y }: Finger): void {
    const box = this.courtBox();
    const direct = isMouse || (x >= box.x && x <= box.x + box.w && y >= box.y && y <= box.y + box.h);
    this.grips.set(id, { direct, lastY: y });
    this.sim.pointAt(direct ? y - box.y : this.sim.ppY);
  }

  move({ id, y }: Finger): void {
    const { sim } = this;
    const grip = this.grips.get(id);
    if (!grip) return;
    // The target stops at the rails, so that a finger that has gone too far turns the paddle at once.
    const dragged = sim.betweenRails((sim.pointerTarget ?? sim.ppY) + y - grip.lastY, sim.padHYou);
    sim.pointAt(grip.direct ? y - this.courtBox().y : dragged);
    grip.lastY = y;
  }

  up({ id }: Finger): void {
    this.grips.delete(id);
  }

  cancel(finger: Finger): void {
    this.up(finger);
  }

  /** After a new layout the fingers that are down no longer point at what they did. */
  letGo(): void {
    this.grips.clear();
  }
}
