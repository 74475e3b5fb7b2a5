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
const MEASURED_MS = 500;

/** How often `work` runs in a second, after it has run warm. */
export function rate(label: string, work: () => unknown): Measure {
  runFor(WARM_UP_MS, work);
  const { runs, ms } = runFor(MEASURED_MS, work);
  return { label, value: (runs * 1000) / ms, unit: 'a second' };
}

function runFor(leastMs: number, work: () => unknown): { runs: number; ms: number } {
  const start = performance.now();
  let runs = 0;
  let ms = 0;
  while (ms < leastMs) {
    // The clock is read once for many runs, so that reading it costs the fast ones nothing.
    for (let i = 0; i < 16; i++) work();
    runs += 16;
    ms = performance.now() - start;
  }
  return { runs, ms };
}
