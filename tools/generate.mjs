// npm run generate: rewrites every generated table in Data/.
import { spawnSync } from 'node:child_process';

// The order matters, and each needs its own process: zoneitems reads the gathering table that items writes.
const GENERATORS = ['abilities', 'achievements', 'buildings', 'items', 'story', 'zoneitems'];

for (const name of GENERATORS) {
  const file = `tools/generate/${name}.ts`;
  console.log(file);
  const { status } = spawnSync(process.execPath, ['tools/run.mjs', file], { stdio: 'inherit' });
  if (status !== 0) process.exit(1);
}
