/**
 * Renders every track offline in a browser, checks level, clipping and pitch, and draws spectrograms:
 *
 *     node tools/run.mjs tools/audio/render.ts <output folder> [track ids]
 */
import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { type Browser, chromium } from 'playwright-core';
import { build } from 'vite';
import { ALL_TRACKS } from '../../audio/tracks';
import { ensureBrowser } from '../setup.mjs';
import type { reportTrack, TrackReport } from './renderPage';

/** A loop's mean level keeps within these, in dB at full music volume, so that no track jumps out. */
const QUIETEST = -42;
const LOUDEST = -24;
/**
 * The number of workers below, and so of pages open at once.
 */
const AT_A_TIME = 6;

/**
 * Types only: the object itself exists in a page once the built script has run there. The name
 * must match the one given to the bundle in pageScript.
 */
declare global {
  interface Window {
    readonly studio: { readonly reportTrack: typeof reportTrack };
  }
}

/**
 * Bundles renderPage.ts in memory. The iife format makes it a plain script that leaves its exports
 * on the global studio, where page.evaluate can reach them.
 */
async function pageScript(): Promise<string> {
  const entry = join(import.meta.dirname, 'renderPage.ts');
  const built = await build({
    configFile: false,
    logLevel: 'error',
    build: { write: false, minify: false, lib: { entry, formats: ['iife'], name: 'studio' } },
  });
  // Vite's build may return one output, a list of them or a watcher; the check for output rules
  // out the last.
  const [bundle] = Array.isArray(built) ? built : [built];
  const file = bundle && 'output' in bundle ? bundle.output[0] : undefined;
  if (!file) throw new Error('The page script was not built');
  return file.code;
}

/**
 * Either state can be at fault: cool at -43 dB and hot at -30 dB gives "too quiet", though hot
 * alone would pass.
 */
function faultsOf({ peak, coolLevel, hotLevel, offPitch }: TrackReport): string[] {
  const tooLoud = Math.max(coolLevel, hotLevel) > LOUDEST;
  const tooQuiet = Math.min(coolLevel, hotLevel) < QUIETEST;
  return [
    ...(peak >= 1 ? ['clips'] : []),
    ...(tooLoud ? ['too loud'] : []),
    ...(tooQuiet ? ['too quiet'] : []),
    ...offPitch,
  ];
}

async function renderTrack(browser: Browser, script: string, id: string, folder: string): Promise<string[]> {
  const page = await browser.newPage();
  await page.addScriptTag({ content: script });
  // Only serialisable values cross between Node and the page, so the id goes in as an argument and
  // the picture comes back as a data URL.
  const { report, png } = await page.evaluate((track) => window.studio.reportTrack(track), id);
  await page.close();
  writeFileSync(join(folder, `${id}.png`), Buffer.from(png.split(',')[1] ?? '', 'base64'));
  const { peak, coolLevel, hotLevel, measured } = report;
  const faults = faultsOf(report);
  console.log(
    `${faults.length ? '✗' : '✓'} ${id.padEnd(18)} peak ${peak.toFixed(3)}, cool ${coolLevel.toFixed(1)} dB, ` +
      `hot ${hotLevel.toFixed(1)} dB, ${measured} notes`,
  );
  // Prints eight faults at most, but returns them all.
  for (const fault of faults.slice(0, 8)) console.log(`    ${fault}`);
  return faults;
}

const [, , folder, ...ids] = process.argv;
if (folder) {
  mkdirSync(folder, { recursive: true });
  const browser = await chromium.launch({ executablePath: ensureBrowser() });
  const script = await pageScript();
  const waiting = ids.length ? ids : ALL_TRACKS.map(({ id }) => id);
  const found: string[] = [];
  // The workers share one queue. Nothing is awaited inside shift, so no two of them take the same
  // entry, and each stops when the queue is empty.
  const work = async () => {
    for (let id = waiting.shift(); id; id = waiting.shift()) {
      found.push(...(await renderTrack(browser, script, id, folder)));
    }
  };
  await Promise.all(Array.from({ length: AT_A_TIME }, work));
  await browser.close();
  // Exit code 1 means that a track has faults, 2 that no output folder was given.
  if (found.length) process.exitCode = 1;
} else {
  console.error('Usage: node tools/run.mjs tools/audio/render.ts <output folder> [track ids]');
  process.exitCode = 2;
}
