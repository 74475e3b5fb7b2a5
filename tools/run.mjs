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

/** Tools import interface modules for their data; the style sheets that come with those mean nothing here. */
const withoutStyles = {
  name: 'without-styles',
  enforce: 'pre',
  resolveId: (id) => (id.endsWith('.css') ? '\0no-styles' : null),
  load: (id) => (id === '\0no-styles' ? '' : null),
};

try {
  await runnerImport(path, { json: { stringify: true }, logLevel: 'error', plugins: [withoutStyles] });
} catch (error) {
  console.error(error);
  process.exitCode = 1;
}
