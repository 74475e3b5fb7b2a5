import { SETTLING_MS } from '../../../ui/kit/device/settling';
import { countDown } from '../maths';

/** A press that comes right after a change of phase was meant for what was on the screen before. */
export class Settling<Phase> {
  private left = 0;

  constructor(private phase: Phase) {}

  /** Whether the present phase takes a press yet. */
  get isSettled(): boolean {
    return this.left === 0;
  }

  /** Call it once a frame or step, after the phase may have changed. */
  update(dt: number, phase: Phase): void {
    this.left = phase === this.phase ? countDown(this.left, dt) : SETTLING_MS / 1000;
    this.phase = phase;
  }
}
