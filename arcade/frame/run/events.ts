const NONE: readonly never[] = [];

/** What happened in the rules since the last frame, in order. Sounds and drawing react to it. */
export class EventQueue<E> {
  private queued: E[] = [];

  push(event: E): void {
    this.queued.push(event);
  }

  /** The list is the caller's to keep. */
  drain(): readonly E[] {
    if (this.queued.length === 0) return NONE;
    const taken = this.queued;
    this.queued = [];
    return taken;
  }
}
