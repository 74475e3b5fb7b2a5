// npm run lint: Biome's rules, plus this project's rules for imports between layers.
import { spawnSync } from 'node:child_process';
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { LAYER_FOLDERS, wrongImports } from './lint/directions';

const biome = spawnSync(
  process.execPath,
  ['node_modules/@biomejs/biome/bin/biome', 'check', '--error-on-warnings', '--max-diagnostics=100', '.'],
  { stdio: 'inherit' },
);

const files = LAYER_FOLDERS.filter((folder) => existsSync(folder)).flatMap((folder) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .map((name) => `${folder}/${name.replaceAll('\\', '/')}`)
    .filter((path) => /\.tsx?$/.test(path)),
);
const violations = files.flatMap((file) => wrongImports(file, readFileSync(file, 'utf8')));
for (const violation of violations) console.error(violation);
console.log(`Checked the imports of ${files.length} files: ${violations.length} go the wrong way.`);

if (biome.status !== 0 || violations.length > 0) process.exitCode = 1;
