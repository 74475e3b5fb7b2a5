// npm run bench: prints every benchmark; npm run bench -- store prints those of one subject.
import type { Benchmark } from './bench/benchmark';

const wanted = process.argv[2] ?? '';
const files = import.meta.glob<{ benchmarks: readonly Benchmark[] }>('./bench/*.bench.ts');
const chosen = Object.entries(files).filter(([path]) =>
  path.replace(/^.*\/|\.bench\.ts$/g, '').includes(wanted),
);
if (chosen.length === 0) console.log(`No benchmark is called "${wanted}".`);

for (const [, load] of chosen) {
  const { benchmarks } = await load();
  for (const { name, run } of benchmarks) {
    console.log(`\n${name}`);
    const measures = await run();
    for (const { label, value, unit } of measures) {
      const figure = value.toLocaleString('en-US', { maximumFractionDigits: value < 100 ? 1 : 0 });
      console.log(`  ${label.padEnd(44)} ${figure.padStart(12)} ${unit}`);
    }
  }
}
