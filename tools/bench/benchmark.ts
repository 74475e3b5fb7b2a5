/**
 * A benchmark measures something that a player feels, or that runs on every tap. Any `<subject>.bench.ts` in
 * this folder that exports `benchmarks` is picked up automatically.
 */
export interface Benchmark {
  readonly name: string;
  run(): Promise<readonly Measure[]> | readonly Measure[];
}

export interface Measure {
  readonly label: string;
  readonly value: number;
  readonly unit: string;
}

const WARM_UP_MS = 100;
const STRETCHES = 10;
const STRETCH_MS = 50;

/**
 * Runs of `work` per second, after a warm-up. The best of several samples counts, since other load on the
 * machine only slows a sample down.
 */
export function rate(label: string, work: () => unknown): Measure {
  runFor(WARM_UP_MS, work);
  const rates = Array.from({ length: STRETCHES }, () => {
    const { runs, ms } = runFor(STRETCH_MS, work);
    return (runs * 1000) / ms;
  });
  return { label, value: Math.max(...rates), unit: 'a second' };
}

/** Milliseconds since the call, excluding time that a busy machine gave to other processes. */
export function stopwatch(): () => number {
  const start = performance.now();
  const worked = process.cpuUsage();
  return () => {
    const { user, system } = process.cpuUsage(worked);
    // CPU time includes the runtime's helper threads, so on a quiet machine it can exceed wall time.
    return Math.min(performance.now() - start, (user + system) / 1000);
  };
}

function runFor(leastMs: number, work: () => unknown): { runs: number; ms: number } {
  const elapsed = stopwatch();
  let runs = 0;
  let ms = 0;
  while (ms < leastMs) {
    // Read the clock once per batch, so that it adds no overhead to fast runs.
    for (let i = 0; i < 16; i++) work();
    runs += 16;
    ms = elapsed();
  }
  return { runs, ms };
}

/** The value below which `part` of all values are; 0 for none. */
export function percentile(values: readonly number[], part: number): number {
  return values.toSorted((a, b) => a - b)[Math.floor(values.length * part)] ?? 0;
}
