// Installs what a fresh clone lacks: the packages and a browser. Runs before there are any packages, so it
// uses none.
import { spawnSync } from 'node:child_process';
import { accessSync, constants, existsSync, readFileSync, statSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { fileURLToPath } from 'node:url';

export const projectFolder = fileURLToPath(new URL('..', import.meta.url));

const BROWSER_SETTING = 'KESTRUNE_BROWSER';
const BROWSER_NAMES = ['chromium', 'chromium-browser', 'google-chrome-stable', 'google-chrome'];

/** Installs exactly what the lock file names, unless it is already installed. */
export function ensurePackages() {
  if (packagesMatchLock()) return;
  console.log('Installing the packages …');
  const { status } = spawnSync('npm', ['ci'], {
    cwd: projectFolder,
    stdio: 'inherit',
    shell: process.platform === 'win32',
  });
  if (status !== 0) throw new Error('The packages could not be installed; npm says why above.');
}

/** Builds the game into `dist`. Chunk sizes are of no use to a player; `npm run build` still reports them. */
export async function buildGame() {
  const { build } = await import('vite');
  console.log('Building the game …');
  await build({ logLevel: 'warn', build: { chunkSizeWarningLimit: Number.POSITIVE_INFINITY } });
}

function packagesMatchLock() {
  const wanted = readPackages('package-lock.json');
  const installed = readPackages('node_modules/.package-lock.json');
  return Object.entries(wanted).every(
    ([folder, { version, optional }]) => folder === '' || optional || installed[folder]?.version === version,
  );
}

function readPackages(lockFile) {
  const path = join(projectFolder, lockFile);
  return existsSync(path) ? JSON.parse(readFileSync(path, 'utf8')).packages : {};
}

/** The path of a Chromium: the one the setting names, else one on PATH, else a freshly installed one. */
export function ensureBrowser() {
  const named = process.env[BROWSER_SETTING];
  if (named) {
    if (isProgram(named)) return named;
    throw new Error(`${BROWSER_SETTING} names "${named}", which is not an executable.`);
  }
  const found = browserOnPath() ?? installBrowser();
  if (found) return found;
  throw new Error(
    `No browser found: install Chromium so that it is on PATH, or name its program in ${BROWSER_SETTING}.`,
  );
}

function browserOnPath() {
  const folders = (process.env.PATH ?? '').split(delimiter).filter(Boolean);
  return BROWSER_NAMES.flatMap((name) => folders.map((folder) => join(folder, name))).find(isProgram);
}

function isProgram(path) {
  try {
    accessSync(path, constants.X_OK);
    return statSync(path).isFile();
  } catch {
    return false;
  }
}

function installBrowser() {
  if (process.getuid?.() !== 0 || !existsSync('/etc/debian_version')) return undefined;
  console.log('Installing Chromium …');
  const apt = (...args) =>
    spawnSync('apt-get', args, {
      stdio: ['ignore', 'ignore', 'inherit'],
      env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
    });
  apt('update');
  apt('install', '-y', '--no-install-recommends', 'chromium');
  return browserOnPath();
}
