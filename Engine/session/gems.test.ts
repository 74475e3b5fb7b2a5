import { expect, test } from 'vitest';
import { memberNow, putItem, putMember } from '../services/testParty';
import { getSkillLevel } from '../skills';
import type { CompanionInstance, InventoryEntry, ItemTemplate } from '../types';
import { socketOperations } from './addSocket';
import { gemOperations } from './gems';
import { testSession } from './testSession';

const SAVED = '   ✓ Auto-saved.';
const blade = (gems: (string | null)[]): InventoryEntry => ({
  itemId: 'blade',
  qty: 1,
  uid: 'u1',
  sockets: gems.length,
  gems,
});

function bench(
  inventory: readonly InventoryEntry[],
  item: Partial<ItemTemplate> = {},
  ann: Partial<CompanionInstance> = {},
) {
  putItem('blade', { name: 'Blade', type: 'weapon', slot: 'mainhand', ...item });
  putItem('ruby', { name: 'Ruby', type: 'socketable' });
  putItem('opal', { name: 'Opal', type: 'socketable' });
  putItem('edge', { name: 'Keen Edge', tags: ['enchant'] });
  putItem('eye', { name: 'Glass Eye', tags: ['cybernetic'] });
  const party = [putMember('ann', ann)];
  const roster = [putMember('old', { skills: { jewelcrafting: 40 } })];
  const session = testSession({ party, roster, inventory });
  return { session, ...gemOperations(session), ...socketOperations(session) };
}

test('a gem takes the place of another, which goes back to the bag', () => {
  const { session, socketGem, removeGem } = bench([blade([null, 'opal']), { itemId: 'ruby', qty: 1 }]);
  socketGem({ uid: 'u1' }, 'ruby', 1);
  expect(session.save.inventory).toEqual([blade([null, 'ruby']), { itemId: 'opal', qty: 1 }]);
  removeGem({ uid: 'u1' }, 1);
  expect(session.save.inventory).toEqual([
    blade([null, null]),
    { itemId: 'opal', qty: 1 },
    { itemId: 'ruby', qty: 1 },
  ]);
  removeGem({ uid: 'u1' }, 1);
  socketGem({ uid: 'u1' }, 'ruby', 2);
  socketGem({ itemId: 'ruby' }, 'ruby', 0);
  expect(session.flush()).toEqual([
    '   ◆ Socketed Ruby into Blade (returned Opal).',
    SAVED,
    '   ◇ Removed Ruby from Blade.',
    SAVED,
    '   That socket is empty.',
    '   No such socket.',
    '   That item has no sockets.',
  ]);
  expect(session.save).toMatchObject({ storyCounters: { gems_socketed: 1 } });
  expect(session.save.worldTick ?? 0).toBe(0);
});

test('an enchant belongs to the slot, and the one before it is lost', () => {
  const { session, applyEnchant } = bench([
    { itemId: 'edge', qty: 1 },
    { itemId: 'eye', qty: 1 },
    { itemId: 'ruby', qty: 1 },
  ]);
  const target = { instanceId: 'ann', slot: 'head' };
  for (const itemId of ['edge', 'eye', 'ruby', 'edge']) applyEnchant(target, itemId);
  applyEnchant({ instanceId: 'ann' }, 'edge');
  expect(memberNow('ann').enchants).toEqual({ head: 'eye' });
  expect(session.save).toMatchObject({
    inventory: [{ itemId: 'ruby', qty: 1 }],
    worldTick: 2,
    storyCounters: { enchants_applied: 1, implants_installed: 1 },
  });
  expect(session.flush()).toEqual([
    "   ✦ Enchanted ann's head with Keen Edge.",
    SAVED,
    "   ✦ Installed Glass Eye into ann's head (replaced Keen Edge, no refund).",
    SAVED,
    "   That isn't an enchant or implant.",
    "   You don't have that enchant.",
    '   No slot chosen.',
  ]);
});

test('a worn plain piece gets its fourth socket the same way as its first', () => {
  const crushed = [
    { itemId: 'crushed_fine_ruby', qty: 6 },
    { itemId: 'crushed_flawed_ruby', qty: 9 },
    { itemId: 'crushed_fine_opal', qty: 9 },
  ];
  const { session, addSocket } = bench(
    [...crushed, { itemId: 'bloomery_iron_wire', qty: 9 }],
    { reqLevel: 30 },
    { gear: { mainhand: 'blade' } },
  );
  const target = { instanceId: 'ann', slot: 'mainhand' };
  addSocket(target);
  addSocket(target);
  expect(memberNow('ann').gear.mainhand).toMatchObject({ itemId: 'blade', sockets: 2, gems: [null, null] });
  expect(session.save.inventory).toEqual([
    { itemId: 'crushed_flawed_ruby', qty: 9 },
    { itemId: 'crushed_fine_opal', qty: 9 },
    { itemId: 'bloomery_iron_wire', qty: 6 },
  ]);
  expect(session.save.worldTick).toBe(2);
  expect(session.flush().filter((line) => line !== SAVED)).toEqual([
    '   ◆ old added socket 1/6 to Blade.  (+1000 jewelcrafting xp)',
    '   ◆ old added socket 2/6 to Blade.  (+1050 jewelcrafting xp)',
  ]);
  expect(getSkillLevel(memberNow('old'), 'jewelcrafting')).toBe(40);
});

test('socketing one item of a stack makes it unique', () => {
  const { session, addSocket } = bench([
    { itemId: 'blade', qty: 2 },
    { itemId: 'crushed_flawed_opal', qty: 2 },
    { itemId: 'copper_wire', qty: 1 },
  ]);
  addSocket({ itemId: 'blade' });
  expect(session.save.inventory).toMatchObject([
    { itemId: 'blade', qty: 1 },
    { itemId: 'blade', qty: 1, sockets: 1, gems: [null] },
  ]);
});

test.each([
  { level: 12, jcLevel: 1, reason: 'materials', line: 'Need 2x flawed crushed gems (have 0).' },
  { level: 13, jcLevel: 15, reason: 'materials', line: 'Need 2x common crushed gems (have 0).' },
  {
    level: 500,
    jcLevel: 73,
    reason: 'jc_level',
    line: 'Adding a socket to this needs jewelcrafting 73 (old has 40).',
  },
])('a socket on an item of level $level needs jewelcrafting $jcLevel', ({ level, jcLevel, reason, line }) => {
  const { session, addSocket, getAddSocketInfo } = bench([{ itemId: 'blade', qty: 1 }], { itemLevel: level });
  expect(getAddSocketInfo({ itemId: 'blade' })).toMatchObject({ canAdd: false, jcLevel, reason });
  addSocket({ itemId: 'blade' });
  expect(session.flush()).toEqual([`   ${line}`]);
});

test('an item that cannot take another socket gives the reason', () => {
  const { session, addSocket, getAddSocketInfo } = bench([
    blade([null, null, null, null, null, null]),
    { itemId: 'ruby', qty: 1 },
  ]);
  expect(getAddSocketInfo({ uid: 'u1' })).toEqual({ canAdd: false, reason: 'max_sockets' });
  addSocket({ uid: 'u1' });
  addSocket({ itemId: 'ruby' });
  addSocket({ uid: 'u2' });
  expect(session.flush()).toEqual([
    '   That item already has the maximum 6 sockets.',
    "   That item can't be socketed.",
    '   No such item.',
  ]);
});
