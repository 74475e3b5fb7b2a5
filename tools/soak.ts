// npm run soak -- [seconds] [seed]: plays at random through the game API and reports errors and memory
// growth.
import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { DataStore } from '../Engine/datalayer';
import { playThroughApi } from '../tests/apiBot';

const [seconds = '60', seed = String(Date.now())] = process.argv.slice(2);

setFlagsFromString('--expose_gc');
const collect = runInNewContext('gc');
const measure = () => {
  collect();
  return {
    heap: process.memoryUsage().heapUsed / 1024 / 1024,
    records: JSON.stringify(DataStore.dump()).length / 1024 / 1024,
  };
};
const mb = (size: number) => `${size.toFixed(1)} MB`;

// One-time allocations, above all compiled code, do not count as growth.
await playThroughApi(seed, (operations) => operations >= 5000);
const start = measure();
const end = Date.now() + Number(seconds) * 1000;
const { findings, operations, games, played } = await playThroughApi(seed, () => Date.now() >= end);
const now = measure();

console.log(findings.slice(0, 40).join('\n'));
console.log(played);
console.log(`Seed ${seed}: ${operations} operations in ${games} games, ${findings.length} findings.`);
console.log(`Heap after collection: ${mb(start.heap)} at the start, ${mb(now.heap)} at the end;`);
console.log(`stored records: ${mb(start.records)} at the start, ${mb(now.records)} at the end.`);
if (findings.length > 0) process.exitCode = 1;
