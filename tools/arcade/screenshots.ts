// Screenshots of a game's moments, and a contact sheet for each screen:
// node tools/run.mjs tools/arcade/screenshots.ts <game id | all> [moment,moment | all] [phone,small,landscape,desktop]
import { mkdirSync } from 'node:fs';
import { join } from 'node:path';
import type { Browser } from 'playwright-core';
import { projectFolder } from '../setup.mjs';
import {
  describeDemo,
  GAME_SCREENS,
  modulesNamed,
  newGamePage,
  openAlone,
  showMoment,
  withArcade,
} from './page';

const SHEET_WIDTH = 2000;

const [gameId, moments, screens] = [2, 3, 4].map((i) =>
  process.argv[i] === 'all' ? undefined : process.argv[i],
);
const folder = join(projectFolder, 'test-results', gameId ?? 'arcade');
mkdirSync(folder, { recursive: true });

await withArcade(gameId, async (browser, address) => {
  for (const [screenName, screen] of Object.entries(GAME_SCREENS)) {
    if (screens && !screens.split(',').includes(screenName)) continue;
    const page = await newGamePage(browser, screen);
    const shots = new Map<string, Buffer>();
    for (const { id } of modulesNamed(gameId)) {
      await openAlone(page, address, id);
      const names = moments?.split(',') ?? (await describeDemo(page)).moments;
      for (const [index, moment] of names.entries()) {
        if (index > 0) await openAlone(page, address, id);
        await showMoment(page, moment);
        const name = gameId ? moment : `${id}-${moment}`;
        const path = join(folder, `${screenName}-${name}.png`);
        shots.set(name, await page.screenshot({ path, animations: 'disabled' }));
      }
    }
    await page.close();
    const path = join(folder, `${screenName}.png`);
    await saveContactSheet(browser, shots, Math.min(screen.viewport.width, 660), path);
    console.log(`${path}, and each alone as ${screenName}-<name>.png: ${[...shots.keys()].join(', ')}`);
  }
});

async function saveContactSheet(browser: Browser, shots: Map<string, Buffer>, width: number, path: string) {
  const figures = [...shots].map(
    ([name, png]) =>
      `<div>${name}<br><img width="${width}" src="data:image/png;base64,${png.toString('base64')}"></div>`,
  );
  const sheetWidth = Math.min(SHEET_WIDTH, shots.size * (width + 6));
  const page = await browser.newPage({ viewport: { width: sheetWidth, height: 100 } });
  const style = 'margin:0;display:flex;flex-wrap:wrap;gap:6px;background:#333;color:#fff;font:14px monospace';
  await page.setContent(`<body style="${style}">${figures.join('')}`);
  await page.screenshot({ path, fullPage: true });
  await page.close();
}
