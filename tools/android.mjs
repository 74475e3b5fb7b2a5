// npm run android: builds the game and generates the Android project around it, in android/.
// With KESTRUNE_KEYSTORE and KESTRUNE_KEYSTORE_PASSWORD set it goes on to a signed package.
import { spawnSync } from 'node:child_process';
import { cpSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { resolve } from 'node:path';
import { buildGame, ensurePackages, projectFolder } from './setup.mjs';

const MAIN = 'android/app/src/main';
const PACKAGES = 'android/app/build/outputs/apk/release';
const OWN_PLUGINS = ['UpdaterPlugin', 'WholeFilePlugin'];
const ON_WINDOWS = process.platform === 'win32';

const { KESTRUNE_KEYSTORE, KESTRUNE_KEYSTORE_PASSWORD } = process.env;
const keystore = KESTRUNE_KEYSTORE && resolve(KESTRUNE_KEYSTORE);

process.chdir(projectFolder);
try {
  if (keystore && !KESTRUNE_KEYSTORE_PASSWORD) throw new Error('KESTRUNE_KEYSTORE_PASSWORD is not set.');
  ensurePackages();
  await buildGame();
  generateProject();
  setVersion();
  replaceResources();
  console.log(keystore ? `The signed package is ${buildPackage()}.` : 'The Android project is in android/.');
} catch (error) {
  console.error(error.message);
  process.exit(1);
}

function generateProject() {
  rmSync('android', { recursive: true, force: true });
  const command = ['node_modules/@capacitor/cli/bin/capacitor', 'add', 'android'];
  // Only this command refuses an older Node.js than 22.
  if (Number.parseInt(process.versions.node, 10) >= 22) run(process.execPath, command);
  else run('npx', ['--yes', '--package=node@22', '--', 'node', ...command], { shell: ON_WINDOWS });
  // Without these the app would start, and fail at its first save.
  const registered = readFileSync(`${MAIN}/assets/capacitor.plugins.json`, 'utf8');
  for (const plugin of OWN_PLUGINS) {
    if (!registered.includes(plugin)) throw new Error(`${plugin} is not registered in the project.`);
  }
  // Adaptive icons, the only kind that the app has, need Android 8.
  replace('android/variables.gradle', 'minSdkVersion = 24', 'minSdkVersion = 26');
}

/** Version 1.2.3 of package.json gets the version code 1002003. */
function setVersion() {
  const { version } = JSON.parse(readFileSync('package.json', 'utf8'));
  const code = version.split('.').reduce((sum, part) => sum * 1000 + Number.parseInt(part, 10), 0);
  replace('android/app/build.gradle', 'versionCode 1', `versionCode ${code}`);
  replace('android/app/build.gradle', 'versionName "1.0"', `versionName "${version}"`);
}

/** The game's icon and colours in place of the template's. */
function replaceResources() {
  const images = readdirSync(`${MAIN}/res`).filter((name) => /^(drawable|mipmap)/.test(name));
  for (const folder of images) rmSync(`${MAIN}/res/${folder}`, { recursive: true });
  cpSync('native/res', `${MAIN}/res`, { recursive: true });
  cpSync('assets/page/icon-192.png', `${MAIN}/res/mipmap-xxxhdpi/icon.png`);
  replace(`${MAIN}/AndroidManifest.xml`, '@mipmap/ic_launcher_round', '@mipmap/ic_launcher');
}

/** The signer reads the password from the environment, so it is in no command line and no log. */
function buildPackage() {
  const signed = `${PACKAGES}/kestrune.apk`;
  run(ON_WINDOWS ? 'gradlew.bat' : './gradlew', ['assembleRelease'], { cwd: 'android', shell: ON_WINDOWS });
  const key = ['--ks', keystore, '--ks-pass', 'env:KESTRUNE_KEYSTORE_PASSWORD'];
  run('apksigner', ['sign', ...key, '--out', signed, `${PACKAGES}/app-release-unsigned.apk`], {
    shell: ON_WINDOWS,
  });
  return signed;
}

function run(program, args, options = {}) {
  const { status, error } = spawnSync(program, args, { stdio: 'inherit', ...options });
  if (status !== 0) throw new Error(`${program} failed: ${error?.message ?? 'see above'}.`);
}

function replace(file, old, text) {
  const before = readFileSync(file, 'utf8');
  if (!before.includes(old)) throw new Error(`${file} no longer holds ${old}.`);
  writeFileSync(file, before.replace(old, text));
}
