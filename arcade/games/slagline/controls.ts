import type { ArcadeInput } from '../../frame/input';
import type { SlaglineSim } from './rules/sim';

type Side = -1 | 0 | 1;

/** Seconds until a held key begins to repeat, and between its repeats. */
const FIRST_REPEAT_S = 0.205;
const REPEAT_S = 0.045;

const ROTATE_KEYS = ['arrowup', 'w', 'x'];

/** Turns keys into moves. Held sides repeat, and the side pressed last wins. */
export class BilletControls {
  private side: Side = 0;
  private heldFor = 0;
  private lastSide: Side = 0;

  /** One frame: the moves, then the fall. */
  step(sim: SlaglineSim, input: ArcadeInput, dt: number, pressed: ReadonlySet<string>): void {
    if (sim.state === 'falling') this.move(sim, input, dt, pressed);
    sim.tick(dt, input.isHeld('arrowdown') || input.isHeld('s'));
  }

  private move(sim: SlaglineSim, input: ArcadeInput, dt: number, pressed: ReadonlySet<string>): void {
    if (ROTATE_KEYS.some((key) => pressed.has(key))) sim.rotate(1);
    if (pressed.has('z')) sim.rotate(-1);
    if (pressed.has('c')) sim.rack();
    if (pressed.has('v')) sim.vent();
    if (pressed.has('space')) sim.hardDrop();
    this.shift(sim, input, dt, pressed);
  }

  private shift(sim: SlaglineSim, input: ArcadeInput, dt: number, pressed: ReadonlySet<string>): void {
    const move = (side: Side) => side !== 0 && sim.shift(side);
    const pressedSide = sideOf(
      (key) => pressed.has(key),
      () => 1,
    );
    if (pressedSide !== 0) this.lastSide = pressedSide;
    move(pressedSide);

    const held = sideOf(
      (key) => input.isHeld(key),
      () => this.lastSide,
    );
    if (held !== 0) this.lastSide = held;
    if (held !== this.side) {
      this.side = held;
      this.heldFor = 0;
      if (pressedSide === 0) move(held);
      return;
    }
    if (held === 0) return;
    for (this.heldFor += dt; this.heldFor >= FIRST_REPEAT_S; this.heldFor -= REPEAT_S) move(held);
  }
}

/** The side whose key is down; `both` decides when both are. */
function sideOf(isDown: (key: string) => boolean, both: () => Side): Side {
  const left = isDown('arrowleft') || isDown('a');
  const right = isDown('arrowright') || isDown('d');
  if (left && right) return both();
  return left ? -1 : right ? 1 : 0;
}
