import { expect, test } from 'vitest';
import { DataStore } from './datalayer';
import { TimeSystem } from './services/clock';
import { SyntheticGameData } from './services/newGame';
import { memberNow, putMember, testSave } from './services/testParty';
import { connectFields } from './setup';
import { applyEffects } from './story';

test('setup connects the battlefields to the clock, the templates and ship grants', () => {
  const told: unknown[] = [];
  const note = (...news: readonly unknown[]) => {
    told.push(news);
    return undefined;
  };
  const roster = [putMember('guard', { maxHp: 1000, currentHp: 10 })];
  connectFields({
    battlefieldTick: (_save, ticks) => note('tick', ticks, memberNow('guard').currentHp),
    onBuildDone: (save, event) => note('built', event.payload.bfId, save.schedule?.length),
    initBattlefields: ({ handleDeath }) => note(handleDeath(memberNow('guard'), testSave()).deathState),
    // The companions' templates are stored later and override it.
    seedBattlefieldTemplates: (store) => store.write('templates/companions/pozzo', null),
    grantShip: (save, shipId) => ({ ok: shipId === 'skiff', save: { ...save, ships: [] } }),
  });
  TimeSystem.advanceTime(
    TimeSystem.scheduleIn(testSave({ roster }), 2, 'bf_build_done', { bfId: 'verge' }),
    3,
    '',
  );
  expect(told).toEqual([['downed'], ['tick', 3, 13], ['built', 'verge', 0]]);

  SyntheticGameData.seed();
  expect(DataStore.read('templates/companions/pozzo')?.name).toBe('Pozzo');
  expect(applyEffects(testSave(), [{ type: 'grantShip', shipId: 'raft' }]).log).toEqual([]);
  const granted = applyEffects(testSave(), [{ type: 'grantShip', shipId: 'skiff' }]);
  expect(granted).toMatchObject({ log: ['   Ship granted: skiff'], save: { ships: [] } });
});
