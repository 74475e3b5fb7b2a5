// npm test: every check of the project. A failing stage never hides the ones that do not need it.
import { spawn } from 'node:child_process';
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { ensurePackages, projectFolder } from './setup.mjs';

const reports = mkdtempSync(join(tmpdir(), 'kestrune-test-'));
const totals = { passed: 0, failed: 0 };

function record(stage, passed, failed, output = '') {
  totals.passed += passed;
  totals.failed += failed;
  console.log(`\n── ${stage}: ${passed} passed, ${failed} failed ──`);
  if (failed) console.log(output.trim());
}

/** Runs npm script `script` and resolves to whether it succeeded and what it printed. */
function run(script, args = []) {
  return new Promise((resolve) => {
    const child = spawn('npm', ['run', '--silent', script, '--', ...args], {
      cwd: projectFolder,
      env: process.stdout.isTTY ? { ...process.env, FORCE_COLOR: '1' } : { ...process.env, NO_COLOR: '1' },
      shell: process.platform === 'win32',
    });
    let output = '';
    child.stdout.setEncoding('utf8');
    child.stderr.setEncoding('utf8');
    child.stdout.on('data', (text) => (output += text));
    child.stderr.on('data', (text) => (output += text));
    child.on('error', (error) => resolve({ ok: false, output: error.message }));
    child.on('close', (code) => resolve({ ok: code === 0, output }));
  });
}

/** A stage that is one check. */
async function check(stage, script) {
  const { ok, output } = await run(script);
  record(stage, ok ? 1 : 0, ok ? 0 : 1, output);
}

/** A stage of many tests, counted one by one. */
async function tests(stage, script) {
  const report = join(reports, `${script}.json`);
  const reporters = ['--reporter=default', '--reporter=json', `--outputFile.json=${report}`];
  const { ok, output } = await run(script, reporters);
  const { passed, failed } = count(report);
  // A run can also fail outside its tests: a file that does not load, an error after the last test.
  record(stage, passed, ok ? failed : Math.max(failed, 1), output);
}

function count(report) {
  try {
    const { numPassedTests, numFailedTests, testResults } = JSON.parse(readFileSync(report, 'utf8'));
    const unloaded = testResults.filter((file) => file.status === 'failed' && !file.assertionResults.length);
    return { passed: numPassedTests, failed: numFailedTests + unloaded.length };
  } catch {
    return { passed: 0, failed: 1 };
  }
}

try {
  ensurePackages();
  await Promise.all([
    check('Types', 'types'),
    check('Lint', 'lint'),
    tests('Unit tests', 'unit'),
    tests('Build and browser journeys', 'journeys'),
  ]);
} catch (error) {
  record('Set-up', 0, 1, error.message);
}
rmSync(reports, { recursive: true, force: true });

console.log(`\n${totals.passed} passed, ${totals.failed} failed`);
process.exitCode = totals.failed ? 1 : 0;
