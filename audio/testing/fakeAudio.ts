/** A fake audio context for tests: it records calls and makes no sound. */

type ParamEvent = readonly [
  change: 'set' | 'linear' | 'exponential' | 'approach',
  value: number,
  time: number,
];

/**
 * Value jumps to each scheduled target at once, whatever its time: after setValueAtTime(0, 0) and
 * linearRampToValueAtTime(1, 2), value is 1 and events holds both calls in order.
 */
class FakeParam {
  readonly events: ParamEvent[] = [];
  /**
   * The starting value is not an event, so events stays empty until something is scheduled.
   */
  constructor(public value = 0) {}

  private add(change: ParamEvent[0], value: number, time: number): this {
    // The check runs before the push, so a call with NaN or Infinity throws and leaves both events
    // and value as they were.
    if (![value, time].every(Number.isFinite)) throw new TypeError('The value is non-finite');
    this.events.push([change, value, time]);
    this.value = value;
    return this;
  }
  setValueAtTime = (value: number, time: number) => this.add('set', value, time);
  linearRampToValueAtTime = (value: number, time: number) => this.add('linear', value, time);
  exponentialRampToValueAtTime = (value: number, time: number) => this.add('exponential', value, time);
  setTargetAtTime = (value: number, time: number) => this.add('approach', value, time);
  /**
   * Events already recorded survive a cancel, and value keeps the last target.
   */
  cancelScheduledValues = () => this;
}

/**
 * One class serves for every kind of node, so each has all the params, whether or not a real node
 * of that kind would.
 */
export class FakeNode {
  readonly frequency = new FakeParam(440);
  readonly gain = new FakeParam(1);
  readonly pan = new FakeParam();
  readonly Q = new FakeParam(1);
  type = '';
  startedAt: number | undefined;
  stoppedAt: number | undefined;
  /**
   * Holds one target only: a second connect replaces the first.
   */
  output: FakeNode | FakeParam | undefined;

  constructor(readonly kind: string) {}

  connect<T extends FakeNode | FakeParam>(to: T): T {
    this.output = to;
    // Returning the target lets calls chain, as in a.connect(b).connect(c).
    return to;
  }
  disconnect(): void {
    this.output = undefined;
  }
  start(time = 0): void {
    this.startedAt = time;
  }
  stop(time: number): void {
    this.stoppedAt = time;
  }
  setPeriodicWave(): void {
    this.type = 'pulse';
  }
}

export class FakeAudioContext {
  currentTime = 0;
  state = 'running';
  /**
   * A low rate keeps buffers small: one second is 100 samples.
   */
  readonly sampleRate = 100;
  /**
   * Built directly and not through make, so it never appears in nodes or all().
   */
  readonly destination = new FakeNode('destination');
  readonly nodes: FakeNode[] = [];

  private make(kind: string): FakeNode {
    const node = new FakeNode(kind);
    this.nodes.push(node);
    return node;
  }
  createGain = () => this.make('gain');
  createOscillator = () => this.make('oscillator');
  createBiquadFilter = () => this.make('filter');
  createBufferSource = () => this.make('noise');
  createStereoPanner = () => this.make('panner');
  createPeriodicWave = () => ({});
  /**
   * Each getChannelData call gives a new zeroed array, so samples written to one do not show in
   * the next.
   */
  createBuffer = (_channels: number, length: number) => ({ getChannelData: () => new Float32Array(length) });
  resume = async () => {
    this.state = 'running';
  };

  /** Nodes of a kind in the order in which they were made. */
  all(kind: string): FakeNode[] {
    return this.nodes.filter((node) => node.kind === kind);
  }
}

/** The globals that audio needs, backed by one context that the test controls. */
export function fakePlatform(context: FakeAudioContext, stored: Readonly<Record<string, string>> = {}) {
  // A copy, so setItem never changes the object the test passed in.
  const entries = new Map(Object.entries(stored));
  return {
    AudioContext: class {
      constructor() {
        // biome-ignore lint/correctness/noConstructorReturn: `new AudioContext()` must give the test's own
        return context;
      }
    },
    localStorage: {
      // With ?? a stored empty string comes back as it is, and only a missing key gives null.
      getItem: (key: string) => entries.get(key) ?? null,
      setItem: (key: string, value: string) => void entries.set(key, value),
    },
    window: new EventTarget(),
  };
}
