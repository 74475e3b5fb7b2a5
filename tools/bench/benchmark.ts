/**
 * A benchmark measures something that a player feels, or that lies on the way of every tap.
 * A file named `<subject>.bench.ts` exports `benchmarks`, and joins in by standing here.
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
 * How often `work` runs in a second, after it has run warm. The best of several stretches counts: whatever
 * else the machine does makes the others slower and tells nothing about the work.
 */
export function rate(label: string, work: () => unknown): Measure {
  runFor(WARM_UP_MS, work);
  const rates = Array.from({ length: STRETCHES }, () => {
    const { runs, ms } = runFor(STRETCH_MS, work);
    return (runs * 1000) / ms;
  });
  return { label, value: Math.max(...rates), unit: 'a second' };
}

/** Milliseconds since the call, without those in which a busy machine worked for others. */
export function stopwatch(): () => number {
  const start = performance.now();
  const worked = process.cpuUsage();
  return () => {
    const { user, system } = process.cpuUsage(worked);
    // The runtime's helpers count as work too, and on a quiet machine they would count twice.
    return Math.min(performance.now() - start, (user + system) / 1000);
  };
}

function runFor(leastMs: number, work: () => unknown): { runs: number; ms: number } {
  const elapsed = stopwatch();
  let runs = 0;
  let ms = 0;
  while (ms < leastMs) {
    // The clock is read once for many runs, so that reading it costs the fast ones nothing.
    for (let i = 0; i < 16; i++) work();
    runs += 16;
    ms = elapsed();
  }
  return { runs, ms };
}
