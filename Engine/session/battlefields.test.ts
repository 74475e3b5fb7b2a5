import { afterEach, beforeEach, expect, test } from 'vitest';
import { fieldSave, putFieldDef, stateOf } from '../battlefields/testField';
import { DataStore } from '../datalayer';
import '../gameplayloop';
import { Rng } from '../rng';
import { putMember } from '../services/testParty';
import { grantShip } from '../ships';
import type { Save } from '../types';
import { assaultOperations } from './assaults';
import { battlefieldOperations } from './battlefields';
import { STATES } from './context';
import { coreOperations } from './core';
import { fleetOperations } from './fleet';
import { putZone, testSession } from './testSession';

const SAVED = '   ✓ Auto-saved.';

beforeEach(() => {
  putFieldDef({ tilePopMax: 10 });
  putZone('meadow', { regionId: 'rath', zoneType: 'battlefield' });
  Rng.override(() => 0.5);
});

afterEach(() => Rng.restore());

function camp(save: Save) {
  const session = testSession(save);
  return {
    session,
    ...battlefieldOperations(session),
    ...fleetOperations(session),
    ...assaultOperations(session),
  };
}

test('news waits behind the card of an event, which would cover it', () => {
  const { session } = camp(fieldSave({}, {}, { battlefieldNotices: ['A camp has fallen.'] }));
  const { flush } = coreOperations(session);
  session.state = STATES.EVENT_PENDING;
  // As when an achievement is unlocked, or the app is left.
  session.internals.store();
  expect(flush()).toEqual([]);
  expect(DataStore.read('saves/save_slot_start')?.battlefieldNotices).toEqual(['A camp has fallen.']);
  session.state = STATES.HOME;
  expect(flush()).toEqual(['   A camp has fallen.']);
});

test('a command advances time, prints its notices and auto-saves', () => {
  const notices = ['☠ Somewhere a camp has fallen.'];
  const { session, ...field } = camp(fieldSave({}, { ann: '0,0' }, { battlefieldNotices: notices }));
  field.bfStation('meadow', 'ann', '0,1');
  field.bfStation('meadow', 'ann', '2,2');
  field.bfDismiss('meadow', 'ann');
  expect(session.flush()).toEqual([
    '   ☠ Somewhere a camp has fallen.',
    SAVED,
    '   Units can only claim ground adjacent to their tile.',
    '   Only generic recruits can be dismissed.',
  ]);
  expect(session.save).toMatchObject({ worldTick: 1, battlefieldNotices: [] });

  session.state = STATES.IN_COMBAT;
  expect(field.bfRecall('meadow', 'ann')).toBeNull();
  expect(field.shipAssignPilot('ship', 'ann')).toBeNull();
  field.bfAttackTile('meadow', '0,0', '0,1');
  expect(session.flush()).toEqual(Array(3).fill('   Not while the party is fighting.'));
});

test('the log says why an order will never be carried out', () => {
  const site = { '0,1': { control: 'player' as const } };
  const { session, bfQueueBuild, bfRecall } = camp(fieldSave(site, { ann: '0,0' }));
  putMember('ann', { skills: { construction: 1 } });
  bfQueueBuild('meadow', '0,1', 'stake_line', 'ann');
  bfRecall('meadow', 'ann');
  expect(session.flush()).toEqual([
    SAVED,
    '   ⚠ Meadow: A queued build at 0,1 was dropped — That builder is not on this battlefield or in the party.',
    SAVED,
  ]);
});

test('an assault by power advances time and prints its casualties', () => {
  const enemy = { control: 'enemy' as const, enemyPop: { darkmoon_chainlord: 2 } };
  const { session, bfAttackTile } = camp(fieldSave({ '0,1': enemy }, { ann: '0,0' }));
  bfAttackTile('meadow', '0,0', '0,2', 'power');
  bfAttackTile('meadow', '0,0', '0,1', 'power');
  const [refused, news, stored] = session.flush();
  expect(refused).toBe('   There is no enemy on that tile.');
  expect(news).toMatch(/^\n⚔ DEFEAT — power \d+ vs \d+$/);
  expect(stored).toBe(SAVED);
  expect(session.save.worldTick).toBe(3);

  session.save = { ...session.save, currentZone: 'elsewhere' };
  bfAttackTile('meadow', '0,0', '0,1', 'power');
  expect(session.flush()).toEqual(['   The party must be at the battlefield to lead an assault.']);
});

test("in a manual assault the party fights beside the attacking tile's garrison", () => {
  const enemy = { control: 'enemy' as const, enemyPop: { sprawl_gnawer: 2 } };
  const { session, bfAttackTile } = camp(
    fieldSave({ '0,1': enemy }, { ann: '0,0', cid: '0,2' }, { party: [putMember('bob')] }),
  );
  bfAttackTile('meadow', '0,0', '0,1', 'combat');
  expect(session.flush()[0]).toBe('\n⚔ Assault on 0,1 — Meadow');
  expect(session.state).toBe(STATES.IN_COMBAT);
  expect(session.fight).toMatchObject({
    party: [{ id: 'bob' }, { id: 'ann', aiControlled: true }],
    enemies: [{ templateId: 'sprawl_gnawer' }, { templateId: 'sprawl_gnawer' }],
    enc: { battlefield: { bfId: 'meadow', fromKey: '0,0', tileKey: '0,1' } },
  });
  expect(session.save.worldTick ?? 0).toBe(0);
});

test('a flown battle stays pending until it is reported, once', () => {
  putFieldDef({ domain: 'space' });
  const enemy = { control: 'enemy' as const, enemyPop: { darkmoon_chainguard: 1 } };
  const { save } = grantShip(fieldSave({ '0,1': enemy, '0,2': enemy }), 'kettlejack');
  const { session, ...ops } = camp(save);
  ops.bfDeployShip('meadow', save.ships?.[0]?.instanceId ?? '');
  session.flush();

  ops.bfAttackSpaceTile('meadow', '0,0', '0,1', 'manual');
  expect(ops.getPendingSpaceBattle()).toMatchObject({ targetKey: '0,1', ship: { name: 'Kettlejack' } });
  ops.cancelSpaceBattle();
  ops.resolveSpaceBattle('victory');
  ops.bfAttackSpaceTile('meadow', '0,0', '0,1', 'manual');
  const engaged = '\n⚔ Kettlejack engages the hostiles over 0,1 — Meadow.';
  expect(session.flush()).toEqual([engaged, '   No battle in progress.', engaged]);

  ops.resolveSpaceBattle('victory', { drops: { iron_ore: 2 }, bonusCurrency: 30 });
  const [news, stored] = session.flush();
  expect(news).toMatch(/^\n⚔ VICTORY — \+1s( \d+c)? — salvage: 2× iron_ore$/);
  expect(stored).toBe(SAVED);
  expect(session.save.storyCounters).toEqual({ space_battles: 1, space_battles_won: 1 });
  expect(stateOf(session.save).tiles['0,1']?.control).toBe('player');

  // Nobody gains experience in space, whether the battle is flown or resolved.
  ops.bfAttackSpaceTile('meadow', '0,1', '0,2');
  expect(session.flush()[0]).toMatch(/^\n⚔ VICTORY — Meadow(, 1 crippled)?, \+\d+c$/);
});

test("the war map gets the region's battlefields, the fleet screen all possible crew", () => {
  const party = [putMember('ann', { skills: { piloting: 4 } })];
  const roster = [putMember('bob', { deathState: 'dead' })];
  const { session, getBattlefieldData, getFleetData } = camp(fieldSave({}, {}, { party, roster }));
  expect(getBattlefieldData()).toMatchObject({
    currentZoneBattlefieldId: 'meadow',
    current: { initialized: true },
  });
  putZone('afar', { regionId: 'lodestone' });
  session.save = { ...session.save, currentZone: 'afar' };
  expect(getBattlefieldData()).toEqual({ battlefields: [], currentZoneBattlefieldId: null, current: null });
  expect(getFleetData().crew).toEqual([
    { instanceId: 'ann', name: 'ann', level: 1, inParty: true, piloting: 4, navigation: 0 },
    { instanceId: 'bob', name: 'bob', level: 1, inParty: false, piloting: 0, navigation: 0 },
  ]);
});
