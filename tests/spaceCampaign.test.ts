import { expect, test } from 'vitest';
import { seededRandom } from '../arcade/frame/random';
import { DataStore } from '../Engine/datalayer';
import type { GameAPI } from '../Engine/host/api';
import { launch } from '../Engine/host/testHost';
import { BOT_DECISION_SECONDS, flyBot } from '../ui/screens/spaceBattle/bot';
import { stepBattle } from '../ui/screens/spaceBattle/rules/sim';
import { SpaceBattleSim } from '../ui/screens/spaceBattle/rules/state';
import { assaultOdds } from '../ui/screens/warMap/odds';
import { visibleTile } from '../ui/screens/warMap/view';

const FIELD = 'bf_assembler';
const PHONE = { w: 372, h: 520 };
const FRAME = 1 / 60;

/** Attacks with the bot at the controls, and hands the report to the game. */
async function fly(api: GameAPI, from: string, target: string, dodges: boolean) {
  const { pendingSpaceBattle } = await api.bfAttackSpaceTile(FIELD, from, target, 'manual');
  if (!pendingSpaceBattle) throw new Error(`No battle over ${target}`);
  const sim = new SpaceBattleSim(pendingSpaceBattle, PHONE, seededRandom(3));
  while (sim.time < 300) {
    const controls = flyBot(sim, { dodges });
    for (let t = 0; t < BOT_DECISION_SECONDS; t += FRAME) stepBattle(sim, controls, FRAME);
    const result = sim.events.drain().find((event) => event.type === 'report');
    if (!result) continue;
    await api.resolveSpaceBattle(result.outcome, result.report);
    return { outcome: result.outcome, seconds: sim.time };
  }
  throw new Error('The flight did not end.');
}

/** What the war map says of an assault by power. */
async function oddsOf(api: GameAPI, from: string, target: string) {
  const { current } = await api.getBattlefieldData();
  if (!current?.initialized) throw new Error('The party is at no battlefield.');
  const attack = visibleTile(current, from)?.shipPower ?? 0;
  return assaultOdds(attack, visibleTile(current, target)?.enemyPower ?? 0).winLabel;
}

test('after the story a scene brings the first ship, which beats the Assembler only by dodging', async () => {
  const { api } = await launch();
  await api.init({});
  await api.saveToSlot('slot_1');
  const key = 'saves/save_slot_1';
  const quests = { q_the_tallymans_due: { objectives: {}, completed: true } };
  DataStore.write(key, { ...DataStore.read(key), sceneQueue: [], quests });
  await api.loadFromSlot('slot_1');

  let view = await api.selectZone(FIELD);
  while (view.pendingScene) view = await api.advanceScene();
  expect(view.save).toMatchObject({
    flags: { first_ship: true },
    quests: { q_dead_letter: { completed: true } },
  });
  const { ships } = await api.getFleetData();
  expect(ships).toMatchObject([{ name: 'Driftrunner' }]);
  const shipId = ships[0]?.instanceId ?? '';
  await api.bfDeployShip(FIELD, shipId);

  expect(await oddsOf(api, '2,2', '2,1')).toBe('Likely');
  const first = await fly(api, '2,2', '2,1', false);
  expect(first.outcome).toBe('victory');
  expect(first.seconds).toBeLessThan(60);
  expect(await oddsOf(api, '2,1', '2,0')).toBe('Risky');
  expect((await fly(api, '2,1', '2,0', false)).outcome).toBe('defeat');
  await api.bfRepairShip(FIELD, shipId);
  const last = await fly(api, '2,1', '2,0', true);
  expect(last.outcome).toBe('victory');
  expect(last.seconds).toBeLessThan(120);
  expect((await api.getCurrentView()).save?.battlefields?.[FIELD]?.tiles['2,0']?.control).toBe('player');
});
