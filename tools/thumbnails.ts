// Makes the pictures on the arcade's cards from real screens of the games:
// node tools/run.mjs tools/thumbnails.ts [game id]
import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { chromium, type Page } from 'playwright-core';
import { PLAYABLE_MODULES } from '../arcade/hub/registry';
import { openAlone, playFor, serveArcade } from './bench/arcade.player';
import { ensureBrowser, projectFolder } from './setup.mjs';

const SIZE = { width: 480, height: 300 };
const SHOTS = 24;

interface Moment {
  /** What of the screen is shown, as parts of its width and height: left, top, and width. */
  readonly crop?: readonly [left: number, top: number, width: number];
  /** Runs in the page and brings the game close to a good moment, which comes `frames` later. */
  readonly prepare?: string;
  readonly frames?: number;
}

/** Games that need more than somebody who presses keys. */
const MOMENTS: Readonly<Record<string, Moment>> = {
  // A missile bursts among the shells of the sixth planet.
  planet_breaker: {
    crop: [0.2, 0.055, 0.6],
    prepare: `{
      const { sim } = __arcadeGame;
      const shell = () => sim.rings[2]?.bricks.filter(Boolean).length ?? 0;
      const good = () => sim.stage === 6 && shell() < 17
        && sim.explosions.some(({ y }) => y > 200)
        && sim.balls.some(({ x, y }) => y < 330 && Math.abs(x - 480) < 220);
      for (let i = 0; i < 200000 && !good(); i++) {
        if (sim.stage !== 6 || shell() < 10) Object.assign(sim, { stage: 5, lives: 3, pendingClear: true });
        const ball = sim.balls.find(({ vy }) => vy > 0);
        if (ball) sim.setPaddleX(ball.x + 30 * Math.sin(9 * sim.t));
        sim.launch();
        __arcadeGame.update(1 / 60);
      }
    }`,
    frames: 5,
  },
  slagline: {
    crop: [0.235, 0.61, 0.35],
    prepare: `${slaglineShaft(['......oo.', 'z.ii..oo.', 'zzii.oooc', 'cccc.cccc', 'ccSc.ffcc'])}
      __arcadeGame.sim.hardDrop();`,
    frames: 6,
  },
  slagline_daily: {
    crop: [0.235, 0.61, 0.35],
    prepare: slaglineShaft(['ozz......', 'obbz.iiss', 'bbnn.cbss', 'lnnt.cccb', 'lltt.obbb']),
  },
};

/** Fills the lowest rows of the shaft; a copper bar stands over them. */
function slaglineShaft(rows: readonly string[]): string {
  return `{
    const { sim } = __arcadeGame;
    const metals = { c: 'copper', i: 'iron', b: 'brass', z: 'zinc', n: 'bronze', s: 'silver', o: 'cobalt',
      t: 'tin', l: 'lead', S: 'slag', f: 'flux' };
    ${JSON.stringify(rows)}.forEach((row, i, rows) => [...row].forEach((letter, x) => {
      sim.grid[18 - rows.length + i][x] = metals[letter] ?? null;
      sim.lockedAt[18 - rows.length + i][x] = sim.t - 3 * Math.random();
    }));
    Object.assign(sim, { pours: 44 });
    sim.cur = { def: { id: 'i4', metal: 'copper', box: 4, cells: [[0, 1], [1, 1], [2, 1], [3, 1]] },
      metal: 'copper', rot: 1, x: 2, y: 12 };
  }`;
}

const wanted = process.argv[2];
const arcade = await serveArcade();
const browser = await chromium.launch({ executablePath: ensureBrowser() });
for (const { id } of PLAYABLE_MODULES) {
  if (wanted && id !== wanted) continue;
  const page = await browser.newPage({ viewport: { width: 960, height: 640 } });
  await openAlone(page, arcade.address, id);
  const picture = await bestShot(page, MOMENTS[id] ?? {});
  const path = join('arcade', 'games', 'thumbs', `${id}.webp`);
  writeFileSync(join(projectFolder, path), picture);
  console.log(`${path}  ${(picture.length / 1024).toFixed(1)} KB`);
  await page.close();
}
await browser.close();
await arcade.close();

/** The liveliest of many pictures is the one that takes the most room. */
async function bestShot(page: Page, { crop = [0, 0, 1], prepare, frames = 1 }: Moment): Promise<Buffer> {
  let best: Buffer = Buffer.alloc(0);
  for (let i = 0; i < SHOTS; i++) {
    if (prepare) {
      await page.evaluate(`{
        __arcadeApp.stop();
        ${prepare}
        for (let i = 0; i < ${frames}; i++) __arcadeGame.update(1 / 60);
        __arcadeApp.render();
      }`);
    } else {
      await playFor(page, 0.8);
    }
    if (await page.locator('.arcade-veil').isVisible()) continue;
    const shot = await cutOut(page, crop);
    if (shot.length > best.length) best = shot;
    if (prepare) break;
  }
  return best;
}

async function cutOut(page: Page, [left, top, part]: NonNullable<Moment['crop']>): Promise<Buffer> {
  const box = await page.locator('.arcade-surface').boundingBox();
  if (!box) throw new Error('There is no game to show.');
  const width = box.width * part;
  const height = Math.min(box.height * (1 - top), (width * SIZE.height) / SIZE.width);
  const clip = { x: box.x + box.width * left, y: box.y + box.height * top, width, height };
  const png = await page.screenshot({ clip });
  const webp = await page.evaluate<string>(`(async () => {
    const picture = await createImageBitmap(await (await fetch('data:image/png;base64,${png.toString('base64')}')).blob());
    const canvas = document.createElement('canvas');
    Object.assign(canvas, ${JSON.stringify(SIZE)});
    canvas.getContext('2d').drawImage(picture, 0, 0, canvas.width, canvas.height);
    return canvas.toDataURL('image/webp', 0.82).split(',')[1];
  })()`);
  return Buffer.from(webp, 'base64');
}
