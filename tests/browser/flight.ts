import type { Page } from 'playwright-core';
import help from '../../Data/help.json';
import { BOT_DECISION_SECONDS, type FlightView, flyBot } from '../../ui/screens/spaceBattle/bot';
import type { Controls, SpaceBattleOutcome } from '../../ui/screens/spaceBattle/rules/types';
import { continueGame } from './lateGame';
import { savedGame } from './savedGame';

const FRAMES_PER_DECISION = Math.round(60 * BOT_DECISION_SECONDS);
const MAX_DECISIONS = 3000;
/** How far the thumb is from the middle of the pad, along each axis. */
const THUMB_REACH = 45;

type Hands = (controls: Controls) => Promise<void>;

interface Flight extends FlightView {
  readonly secondaryCd: number;
  readonly reported: boolean;
  readonly ending: { readonly outcome: SpaceBattleOutcome } | null;
}

/** Opens the briefing of the first battle in space. The way there bypasses the screens. */
export async function openBriefing(page: Page): Promise<void> {
  const quests = { q_the_tallymans_due: { objectives: {}, completed: true } };
  const files = await savedGame({ save: { quests, seenTutorials: Object.keys(help.pages) } });
  const player = await continueGame(page, files);
  await page.evaluate(async () => {
    if (!gameAPI) return;
    let view = await gameAPI.selectZone('bf_assembler');
    while (view.pendingScene) view = await gameAPI.advanceScene();
    const { ships } = await gameAPI.getFleetData();
    await gameAPI.bfDeployShip('bf_assembler', ships[0]?.instanceId ?? '');
    await gameAPI.bfAttackSpaceTile('bf_assembler', '2,2', '2,1', 'manual');
  });
  // Any action brings the screens up to date.
  await player.press('Manual');
  await page.getByText('Hostiles (7)').waitFor();
}

/** Presses Launch in the briefing by the keyboard, and waits for the scene. */
export async function launch(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Launch' }).press('Space');
  await page.waitForFunction('globalThis.__arcadeGame');
}

/**
 * From the briefing to the report: the bot flies with real touches, or with keys where there is no pad.
 * The frames wait for each decision, so a slow machine does not change the result.
 */
export async function flyBattle(page: Page): Promise<SpaceBattleOutcome | undefined> {
  await launch(page);
  await page.evaluate('__arcadeApp.stop()');
  const hands = (await page.getByLabel('Steer').count()) > 0 ? await thumbs(page) : keyboard(page);
  for (let i = 0; i < MAX_DECISIONS; i++) {
    const flight = await page.evaluate<Flight>(`(() => {
      const game = __arcadeGame;
      for (let i = 0; i < ${FRAMES_PER_DECISION} && !game.sim.reported; i++) game.update(1 / 60);
      return JSON.parse(JSON.stringify(game.sim));
    })()`);
    if (flight.reported) {
      await page.getByRole('dialog', { name: 'Space battle' }).waitFor({ state: 'detached' });
      return flight.ending?.outcome;
    }
    const controls = { ...flyBot(flight), secondary: flight.secondaryCd <= 0 };
    const letGo = { dx: 0, dy: 0, primary: false, secondary: false, torpedo: false } as const;
    await hands(flight.ending ? { ...controls, ...letGo } : controls);
  }
  throw new Error('The flight did not end.');
}

function keyboard(page: Page): Hands {
  const held = new Set<string>();
  return async ({ dx, dy, primary, secondary, torpedo }) => {
    const wanted = { a: dx < 0, d: dx > 0, w: dy < 0, s: dy > 0, Space: primary, x: secondary, c: torpedo };
    for (const [key, down] of Object.entries(wanted)) {
      if (down === held.has(key)) continue;
      if (down) held.add(key);
      else held.delete(key);
      await page.keyboard[down ? 'down' : 'up'](key);
    }
  };
}

/** The left thumb slides on the pad; the right one is on one button at a time. */
async function thumbs(page: Page): Promise<Hands> {
  const devtools = await page.context().newCDPSession(page);
  const centreOf = async (label: string) => {
    const box = await page.getByLabel(label, { exact: true }).boundingBox();
    if (!box) throw new Error(`${label} is not shown.`);
    return { x: box.x + box.width / 2, y: box.y + box.height / 2 };
  };
  const touch = (
    type: 'touchStart' | 'touchMove' | 'touchEnd',
    ...touchPoints: { id: number; x: number; y: number }[]
  ) => devtools.send('Input.dispatchTouchEvent', { type, touchPoints });
  const pad = await centreOf('Steer');
  const buttons = {
    guns: await centreOf('Guns'),
    secondary: await centreOf('Secondary'),
    torpedo: await centreOf('Torpedo'),
  };
  let left = { id: 0, ...pad };
  let right: typeof left | null = null;
  await touch('touchStart', left);

  return async ({ dx, dy, primary, secondary, torpedo }) => {
    if (!primary) {
      if (right) await touch('touchEnd');
      right = null;
      return;
    }
    const button = torpedo ? buttons.torpedo : secondary ? buttons.secondary : buttons.guns;
    if (right?.x !== button.x || right.y !== button.y) {
      if (right) await touch('touchEnd', right);
      right = { id: 1, ...button };
      await touch('touchStart', left, right);
    }
    const slid = { id: 0, x: pad.x + THUMB_REACH * dx, y: pad.y + THUMB_REACH * dy };
    if (slid.x === left.x && slid.y === left.y) return;
    left = slid;
    await touch('touchMove', left, right);
  };
}
