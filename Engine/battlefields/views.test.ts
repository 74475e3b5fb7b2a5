/*
 * Tests the war map's view in three situations: a field under fog, a build queue with orders held
 * up for different reasons, and fields that are unvisited or unknown. Each test builds a save with
 * fieldSave and compares parts of the view made from it. Definitions registered by putFieldDef
 * stay in a shared table from one test to the next.
 */
import { expect, test } from 'vitest';
import { putMember } from '../services/testParty';
import { popPower } from './battle';
import { withField } from './field';
import { fieldSave, putFieldDef, stateOf } from './testField';
import { getBattlefieldView } from './views';

test('the war map hides what the party has not seen', () => {
  putFieldDef({ fogOfWar: true });
  const pop = { sprawl_gnawer: 2 };
  const save = fieldSave(
    {
      '2,2': { control: 'enemy', enemyPop: pop },
      '0,1': { control: 'enemy', enemyPop: pop, fortBonus: 1.5 },
    },
    { ann: '0,0', bob: null },
  );
  // Has to follow fieldSave, which also puts ann in place. A downed member is still listed in the
  // garrison, but with power 0.
  putMember('ann', { deathState: 'downed' });
  const view = getBattlefieldView(save, 'meadow');
  // The fort bonus of 1.5 on this tile is expected to double the enemy power.
  expect(view).toMatchObject({
    initialized: true,
    tiles: {
      '0,0': { garrison: [{ instanceId: 'ann', power: 0 }], building: { id: 'command_post', maxTier: 1 } },
      '0,1': {
        enemyCount: 2,
        enemies: [{ name: 'Sprawl Gnawer', count: 2, silhouette: expect.any(String) }],
        enemyPower: Math.round(popPower(pop) * 2),
      },
    },
    reserve: [{ instanceId: 'bob' }],
    units: [{ instanceId: 'ann' }, { instanceId: 'bob' }],
  });
  // The exact comparison proves that a fogged tile gives away neither its control nor its enemies.
  expect(view?.initialized && view.tiles['2,2']).toEqual({ key: '2,2', hidden: true });
  expect(view?.initialized && view.buildings.some(({ id }) => id === 'command_post')).toBe(false);
});

test('the queue shows what each order is waiting for', () => {
  // Replaces the fogged definition that the test above registered under the same id.
  putFieldDef();
  const inventory = [
    { itemId: 'softwood_beam', qty: 6 },
    { itemId: 'softwood_plank', qty: 4 },
    { itemId: 'zinc_nail', qty: 12 },
  ];
  const ground = { control: 'player' as const };
  const walled = { ...ground, buildingId: 'stake_line' };
  // This upgrade to tier 2 is still running, so the order q4 on the same tile is for tier 3 and
  // has to wait.
  const underConstruction = {
    buildingId: 'stake_line',
    builderInstanceId: 'ann',
    completesAtTick: 9,
    toTier: 2,
  };
  const save = fieldSave(
    { '0,1': ground, '0,2': ground, '1,0': walled, '1,1': { ...walled, underConstruction } },
    { ann: '0,0' },
    { inventory },
  );
  const order = (id: string, tileKey: string) =>
    ({ id, tileKey, kind: 'build', buildingId: 'stake_line', builderInstanceId: 'ann' }) as const;
  // The order matters: q1 stands behind q0 on the same tile. The builder of q3, eve, is not
  // stationed in this field, and her name is expected as a dash.
  const buildQueue = [
    order('q0', '0,1'),
    order('q1', '0,1'),
    { ...order('q2', '0,2'), buildingId: 'palisade_wall' },
    { id: 'q3', tileKey: '1,0', kind: 'upgrade', builderInstanceId: 'eve' } as const,
    { id: 'q4', tileKey: '1,1', kind: 'upgrade', builderInstanceId: 'ann' } as const,
  ];
  const view = getBattlefieldView(withField(save, 'meadow', { ...stateOf(save), buildQueue }), 'meadow');
  expect(view?.initialized && view.buildQueue).toMatchObject([
    { name: 'Stake Line', builderName: 'ann', status: 'starting' },
    { status: 'inline' },
    { name: 'Palisade Wall', status: 'materials' },
    { name: 'Stake Line ▲ T2', builderName: '—', status: 'materials' },
    { name: 'Stake Line ▲ T3', status: 'inline' },
  ]);
});

test('an unvisited battlefield has only its description, an unknown one nothing', () => {
  // Uses the meadow definition left by the tests above, as none is registered here.
  const save = fieldSave();
  expect(getBattlefieldView(save, 'bf_chainworks')).toEqual({
    def: expect.objectContaining({ name: 'The Chainworks', waveMode: 'counterattack', waveInterval: 300 }),
    initialized: false,
  });
  expect(getBattlefieldView(save, 'nowhere')).toBeNull();
});
