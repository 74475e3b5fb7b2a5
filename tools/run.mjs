// Runs one TypeScript file of the project in Node.js: node tools/run.mjs tools/some-tool.ts arguments…
import { resolve } from 'node:path';
import { runnerImport } from 'vite';

const [file, ...args] = process.argv.slice(2);
if (!file) {
  console.error('Usage: node tools/run.mjs <file.ts> [arguments]');
  process.exit(2);
}

const path = resolve(file);
// The tool sees the arguments as if Node.js had started it directly.
process.argv = [process.argv[0], path, ...args];

try {
  await runnerImport(path, { json: { stringify: true }, logLevel: 'error' });
} catch (error) {
  console.error(error);
  process.exitCode = 1;
}
