// Makes the thumbnails of the arcade's cards from each game's moment "thumbnail":
// node tools/run.mjs tools/arcade/thumbnails.ts [game id]
import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import type { Crop } from '../../arcade/frame/demo';
import { projectFolder } from '../setup.mjs';
import { describeDemo, modulesNamed, newGamePage, openAlone, showMoment, withArcade } from './page';

/**
 * The size of the finished picture. Its 8:5 ratio also decides how tall a piece cutOut takes from
 * the game.
 */
const SIZE = { width: 480, height: 300 };

const gameId = process.argv[2];
await withArcade(gameId, async (browser, address) => {
  // At scale factor 2 a screenshot has two pixels for each CSS pixel, so a crop down to 240 CSS
  // pixels wide still fills 480 without being enlarged.
  const page = await newGamePage(browser, { viewport: { width: 960, height: 640 }, deviceScaleFactor: 2 });
  for (const { id } of modulesNamed(gameId)) {
    await openAlone(page, address, id);
    await showMoment(page, 'thumbnail');
    const thumbnail = await cutOut(page, (await describeDemo(page)).crop);
    const path = join('arcade', 'games', 'thumbs', `${id}.webp`);
    writeFileSync(join(projectFolder, path), thumbnail);
    console.log(`${path}  ${(thumbnail.length / 1024).toFixed(1)} KB`);
  }
});

async function cutOut(page: Page, [left, top, part]: Crop): Promise<Buffer> {
  const box = await page.locator('.arcade-surface').boundingBox();
  if (!box) throw new Error('There is no game to show.');
  const width = box.width * part;
  // Crop gives only fractions of the surface, so the height follows from the width: 400 wide gives
  // 400 * 300 / 480 = 250. The minimum stops the clip at the surface's lower edge.
  const height = Math.min(box.height * (1 - top), (width * SIZE.height) / SIZE.width);
  const clip = { x: box.x + box.width * left, y: box.y + box.height * top, width, height };
  const png = (await page.screenshot({ clip })).toString('base64');
  // The browser does the scaling and the WebP encoding. The callback cannot see this module's
  // variables, so the picture, as base64 text, and SIZE go in as arguments.
  const webp = await page.evaluate(
    async ({ png, width, height }) => {
      const blob = await (await fetch(`data:image/png;base64,${png}`)).blob();
      const image = await createImageBitmap(blob, {
        resizeWidth: width,
        resizeHeight: height,
        resizeQuality: 'high',
      });
      const canvas = Object.assign(document.createElement('canvas'), { width, height });
      canvas.getContext('2d')?.drawImage(image, 0, 0);
      return canvas.toDataURL('image/webp', 0.82).split(',')[1] ?? '';
    },
    { png, ...SIZE },
  );
  return Buffer.from(webp, 'base64');
}
