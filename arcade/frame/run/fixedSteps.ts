import { NOTHING_PRESSED } from '../input';

/**
 * Advances rules in steps of one length, whatever the frames do. A press reaches exactly one step: the
 * first one after it, even when a short frame has no step at all.
 */
export class FixedSteps {
  private owed = 0;
  private readonly latched = new Set<string>();

  /** Time beyond `most` steps in a frame is dropped, so that a stall does not end in a rush. */
  constructor(
    readonly seconds: number,
    private readonly most = 8,
  ) {}

  run(
    dt: number,
    pressed: ReadonlySet<string>,
    step: (pressed: ReadonlySet<string>, dt: number) => void,
  ): void {
    for (const key of pressed) this.latched.add(key);
    this.owed += dt;
    for (let steps = 0; this.owed >= this.seconds; steps++) {
      if (steps === this.most) {
        this.owed = 0;
        return;
      }
      this.owed -= this.seconds;
      if (this.latched.size === 0) {
        step(NOTHING_PRESSED, this.seconds);
      } else {
        step(this.latched, this.seconds);
        this.latched.clear();
      }
    }
  }
}
