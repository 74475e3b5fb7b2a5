/*
 * Measures how fast the war map answers three kinds of tap. `measure` deploys the companions and
 * drags hex 0,9 onto 1,8 at full speed, then throttles the CPU for the rounds that follow. Within
 * a round the two hexes take turns, which gives the side panel something new to show; `tapLatency`
 * ends only when the watched element changes.
 */
import type { Locator, Page } from 'playwright-core';
import { Commander } from '../../tests/browser/commander';
import { continueGame, lateGameFiles } from '../../tests/browser/lateGame';
import { onPhone } from '../game';
import { type Benchmark, type Measure, percentile } from './benchmark';
import { tapLatency } from './tapLatency';

const SLOWER = 4;
const ROUNDS = 7;
/** The companions in the guildhall, who are all deployed. */
const COMPANIONS = 7;

export const benchmarks: readonly Benchmark[] = [
  {
    name: `The war map of the Undersprawl, with the CPU throttled ${SLOWER}x (medians)`,
    run: () => onPhone(measure),
  },
];

async function measure(page: Page): Promise<Measure[]> {
  const player = await continueGame(page, await lateGameFiles());
  const commander = new Commander(page, player);
  await commander.setOutFor('The Undersprawl');
  await player.press('Got it');
  // The locator is looked up again at each tap, so `first` is the first button that still offers
  // Deploy; `exact` keeps longer names such as "Deployed" out.
  const deploy = page
    .locator('.row', { hasText: 'guildhall' })
    .getByRole('button', { name: 'Deploy', exact: true })
    .first();
  for (let i = 0; i < COMPANIONS; i++) {
    await deploy.tap();
    await page.getByText('Deployed').nth(i).waitFor();
  }
  await commander.drag(commander.hex('0,9'), '1,8');
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: SLOWER });

  const garrison: number[] = [];
  const enemy: number[] = [];
  const orders: number[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    enemy.push(await timeTap(commander.hex('2,8'), '.war-side'));
    garrison.push(await timeTap(commander.hex('1,8'), '.war-side'));
    // Each round uses up one such button and nothing in the loop deploys again, so more rounds
    // than companions could run out of them.
    const toReserve = page.getByRole('button', { name: 'Return to reserve' }).first();
    orders.push(await timeTap(toReserve, '[data-hex="1,8"]'));
  }
  const median = (label: string, times: number[]) => ({ label, value: percentile(times, 0.5), unit: 'ms' });
  return [
    median('inspecting an enemy hex', enemy),
    median('inspecting a garrison with the build menu', garrison),
    median("an order's result is on the map", orders),
  ];
}

async function timeTap(target: Locator, watched: string): Promise<number> {
  // A trial hover waits until the target can be hit, without acting on it, so the pause starts
  // only then.
  await target.hover({ trial: true });
  // Like a player, look at the last result first.
  await target.page().waitForTimeout(800);
  return tapLatency(target, watched);
}
