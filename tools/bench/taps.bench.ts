/*
 * Measures how quickly the fight log answers a tap on Confirm Turn, in a new game and in a late
 * one. Both scenarios play at full speed until a turn can be confirmed, and `timeSlowedTurn`
 * throttles the CPU just around the timed tap. The late game keeps the turns that open a fight
 * apart from the one that ends it.
 */
import type { Page } from 'playwright-core';
import { continueGame, lateGameFiles, startFight } from '../../tests/browser/lateGame';
import { Player } from '../../tests/browser/player';
import { onPhone } from '../game';
import { type Benchmark, type Measure, percentile } from './benchmark';
import { tapLatency } from './tapLatency';

/**
 * Keep `TURNS` a multiple of `FIGHTS`: the late game times 15 / 5 = 3 turns at the start of each
 * fight.
 */
const TURNS = 15;
const FIGHTS = 5;
const SLOWER = 4;

export const benchmarks: readonly Benchmark[] = [
  {
    name: `From a tap to its response, with the CPU throttled ${SLOWER}x (medians)`,
    run: async () => [...(await onPhone(firstHour)), ...(await onPhone(lateGame))],
  },
];

const median = (label: string, times: readonly number[]): Measure => ({
  label,
  value: percentile(times, 0.5),
  unit: 'ms',
});

async function firstHour(page: Page): Promise<Measure[]> {
  const player = new Player(page);
  await player.press('New Game');
  await player.press('Begin Run');
  await page.getByRole('dialog').waitFor();
  const confirm = player.button(/^Confirm Turn/);
  const turns: number[] = [];
  while (turns.length < TURNS) {
    // `isEnabled` throws when the button does not turn up within 100 ms; the catch makes that a
    // "not yet".
    await player.playUntil(() => confirm.isEnabled({ timeout: 100 }).catch(() => false));
    turns.push(await timeSlowedTurn(page));
    player.met.clear();
  }
  return [median('a turn in the first hour', turns)];
}

async function lateGame(page: Page): Promise<Measure[]> {
  const player = await continueGame(page, await lateGameFiles());
  const turns: number[] = [];
  const lastTurns: number[] = [];
  const isFighting = async () => (await player.look()).state === 'in_combat';
  const playTurn = async () => {
    await orderAttacks(player, page);
    return timeSlowedTurn(page);
  };
  while (lastTurns.length < FIGHTS) {
    await startFight(page, 4);
    for (let turn = 0; turn < TURNS / FIGHTS; turn++) turns.push(await playTurn());
    await page.evaluate(fightUntilNearlyWon);
    await player.press('Manual');
    while (await isFighting()) {
      // Which turn is the last shows only after it was played, so each one is timed and its time
      // kept only if the fight is over.
      const time = await playTurn();
      if (!(await isFighting())) lastTurns.push(time);
    }
    while (await player.hasCard()) await player.step();
  }
  return [median('a turn of five against four', turns), median('the last turn of that fight', lastTurns)];
}

/** Runs in the page, and bypasses the screens: the middle of a long fight is not worth the wait. */
async function fightUntilNearlyWon(): Promise<void> {
  // Declared inside because the page receives only the source of the function, without the
  // constants around it.
  const HP_LEFT = 200;
  let fight = (await gameAPI?.setCombatMode('auto'))?.manualCombat;
  // Enemies with 90, 70 and 60 HP add up to 220, so another round is played; the loop ends at 200
  // or less, or when there is no fight.
  while (fight && fight.enemyUnits.reduce((sum, { hp }) => sum + hp, 0) > HP_LEFT) {
    fight = (await gameAPI?.executePlayerAction([]))?.manualCombat;
  }
}

async function orderAttacks(player: Player, page: Page): Promise<void> {
  // Locators search again at each use, so both follow the buttons as orders are given.
  const orders = page.locator('.fight-buttons button:enabled');
  const attacks = orders.filter({ hasText: /Attack|Strike|Zap|Spike/ });
  while (await player.button(/^Confirm Turn/).isDisabled()) {
    // The last is an item, which even a member without mana can use.
    await ((await attacks.count()) > 0 ? attacks.first() : orders.last()).click();
  }
}

async function timeSlowedTurn(page: Page): Promise<number> {
  // Like a player, wait until the last order is shown on its card.
  await page.waitForTimeout(300);
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: SLOWER });
  // The orders leave the cards at once; the response has arrived when the log shows the turn.
  const time = await tapLatency(page.getByRole('button', { name: /^Confirm Turn/ }), '.log');
  // Back to full speed, so that playing up to the next timed turn is not slowed.
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  await devtools.detach();
  return time;
}
