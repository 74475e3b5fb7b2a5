import type { Locator, Page } from 'playwright-core';
import { afterAll, beforeAll } from 'vitest';
import { countLeftovers, leftovers } from '../../tools/arcade/leftovers';
import { modulesNamed, openAlone, playFrames, serveArcade, untilRunning } from '../../tools/arcade/page';
import { journey } from './journey';

/** `ARCADE_GAME=slagline npm run journeys -- arcade.journey` plays one game only. */
const onlyGame = process.env.ARCADE_GAME;

let arcade: Awaited<ReturnType<typeof serveArcade>>;
beforeAll(async () => {
  arcade = await serveArcade(onlyGame);
});
afterAll(() => arcade.close());

/** Pauses with Escape and returns the Resume button. A run that has ended is started again first. */
async function pause(page: Page): Promise<Locator> {
  const resume = page.getByRole('button', { name: 'Resume' });
  const again = page.getByRole('button', { name: 'Play Again' });
  for (;;) {
    await page.keyboard.press('Escape');
    await resume.or(again).waitFor();
    if (await resume.isVisible()) return resume;
    await again.click();
    await untilRunning(page);
  }
}

/** Runs in the page: the game's buttons within a finger's width of the one that ends the run. */
function controlsNearExit(): string[] {
  const exit = document.querySelector('.arcade-bar > button:last-child')?.getBoundingClientRect();
  const near = [...document.querySelectorAll('.arcade-surface button')].filter((button) => {
    const { right, top } = button.getBoundingClientRect();
    return exit && right > exit.left - 44 && top < exit.bottom + 44;
  });
  return near.map((button) => button.ariaLabel ?? button.textContent);
}

/** How a run is lost in the games whose ending takes time. */
const LOSSES: Readonly<Record<string, string>> = {
  bomba_mudgins: `{
    Object.assign(sim, { state: 'fly', supply: 0, proj: null });
    // The player may have beaten everybody by now.
    sim.enemies.push({ kind: 'grekin', x: 1400, y: 500, w: 30, h: 30, hp: 1, dead: false, falling: false });
  }`,
  floppy_ceta: "sim.die('pillar')",
  galactic_fight: "Object.assign(sim, { phase: 'roundEnd', eWins: 2, pWins: 0 })",
  galactic_racer: "Object.assign(sim, { phase: 'results', race: 10, finishPos: 1 })",
  hulk_diver: 'run.dead = true',
  mudgin_gobble: "Object.assign(sim, { phase: 'dying', lives: 0 })",
  sephin_slide: 'run.lives = 0',
  slagline: "sim.state = 'dying'",
  space_jewels: `{
    while (sim.state === 'busy') sim.continueTurn();
    const { a, b } = sim.board.findMove();
    // A long cascade pays moves back.
    sim.moves = -99;
    sim.trySwap(a, b);
  }`,
  space_snakes: "sim.endRun('lost')",
  starpillar_run: 'sim.shard.dead = true',
  ventway_jump: "sim.die('fell')",
};

journey.concurrent.for(modulesNamed(onlyGame))(
  '$title starts, is played, turned, paused and left',
  async (module, { newPage, screenshot, expect }) => {
    const page = await newPage('phone');
    await page.addInitScript(countLeftovers);
    await openAlone(page, arcade.address, module.id);
    await playFrames(page, 90);
    await screenshot(page, `arcade-${module.id}`);

    await page.setViewportSize({ width: 844, height: 390 });
    await playFrames(page, 30);
    await screenshot(page, `arcade-${module.id}-landscape`);
    expect(await page.evaluate(controlsNearExit)).toEqual([]);
    await page.setViewportSize({ width: 390, height: 844 });

    const resume = await pause(page);
    await expect.poll(async () => (await leftovers(page)).sounds).toBe(0);
    await resume.click();
    await playFrames(page, 30);

    const loss = LOSSES[module.id];
    if (loss) await page.evaluate(`{ __arcadeApp.stop(); const { sim, run } = __arcadeGame; ${loss}; }`);
    await page.locator('.arcade-bar').getByRole('button', { name: 'Exit' }).click();
    if (loss) await page.getByText(/^Left. Best: \d+$/).waitFor();
    await expect.poll(() => leftovers(page)).toEqual({ sounds: 0, contexts: 0 });
    expect(await page.locator('canvas').count()).toBe(0);
  },
);

/** What the press after a pause must not spend. */
const SPENDING = [
  { id: 'bomba_mudgins', press: 'tap', spent: 'sim.supply' },
  { id: 'god_obelisk_defense', press: ' ', spent: 'sim.phase' },
  { id: 'slagline', press: ' ', spent: 'sim.score' },
  {
    id: 'space_jewels',
    press: ' ',
    spent: 'sim.state',
    before: '{ const { a, b } = sim.board.findMove(); Object.assign(sim, { selected: a, cursor: b }); }',
  },
  // The first gem of a swap costs nothing yet.
  { id: 'space_jewels', press: 'tap', spent: 'sim.selected', isFree: true },
].filter(({ id }) => !onlyGame || id === onlyGame);

journey.concurrent.for(SPENDING)(
  'the press that wakes $id after a pause counts only if it spends nothing: $press',
  async ({ id, press, spent, before = '', isFree }, { newPage, expect }) => {
    const page = await newPage('phone');
    await openAlone(page, arcade.address, id);
    await page.clock.install();
    const resume = await pause(page);
    await page.clock.pauseAt(Date.now() + 60_000);
    await page.evaluate(`{ const { sim } = __arcadeGame; ${before} }`);
    const look = () => page.evaluate(`(({ sim }) => ${spent})(__arcadeGame)`);
    const stock = await look();
    await resume.tap();
    const afterPress = async () => {
      await page.clock.runFor(100);
      if (press === 'tap') await page.locator('canvas').tap();
      else await page.keyboard.press(press);
      await page.clock.runFor(100);
      return look();
    };
    if (!isFree) expect(await afterPress()).toBe(stock);
    expect(await afterPress()).not.toBe(stock);
  },
);
