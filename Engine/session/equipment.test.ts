import { expect, test } from 'vitest';
import { memberNow, putItem, putMember } from '../services/testParty';
import type { InventoryEntry, ItemTemplate } from '../types';
import { equipmentOperations } from './equipment';
import { testSession } from './testSession';

const SAVED = '   ✓ Auto-saved.';
const socketed: InventoryEntry = { itemId: 'helm', qty: 1, uid: 'u1', sockets: 2, gems: ['ruby', null] };

function dresser(item: Partial<ItemTemplate>, inventory: readonly InventoryEntry[]) {
  putItem('helm', { name: 'Helm', type: 'armor', slot: 'head', ...item });
  const party = [putMember('ann', { level: 3, gear: { head: 'cap' } })];
  const session = testSession({ party, inventory });
  return { session, ...equipmentOperations(session) };
}

test('unequipped gear returns to the bag with its gems', () => {
  const { session, equipItem, unequipItem } = dresser({}, [socketed]);
  equipItem('helm');
  expect(memberNow('ann').gear).toEqual({
    head: { itemId: 'helm', uid: 'u1', sockets: 2, gems: ['ruby', null] },
  });
  expect(session.save.inventory).toEqual([{ itemId: 'cap', qty: 1 }]);
  expect(session.flush()).toEqual(['   ⚔ Equipped Helm on ann (replaced cap).', SAVED]);

  unequipItem('ann', 'head');
  expect(memberNow('ann').gear).toEqual({});
  expect(session.save.inventory).toEqual([{ itemId: 'cap', qty: 1 }, socketed]);
  unequipItem('ann', 'head');
  expect(session.flush()).toEqual([
    '   ⚔ Unequipped Helm from ann.',
    SAVED,
    '   Nothing equipped in that slot.',
  ]);
});

test('gear that changes during a fight counts from the next one', () => {
  const { session, equipItem, unequipItem } = dresser({}, [socketed]);
  session.internals.startFight({
    ok: true,
    zoneId: '',
    encounterType: 'combat',
    enemies: [],
    gatheringNodes: [],
  });
  session.flush();
  equipItem('helm');
  unequipItem('ann', 'head');
  const later = '   ⏳ ann is fighting: this counts from the next fight.';
  expect(session.flush()).toEqual([
    '   ⚔ Equipped Helm on ann (replaced cap).',
    later,
    SAVED,
    '   ⚔ Unequipped Helm from ann.',
    later,
    SAVED,
  ]);
});

test('a plain piece is worn before a unique one, and one leaves the stack', () => {
  const { session, equipItem } = dresser({}, [socketed, { itemId: 'helm', qty: 2 }]);
  equipItem('helm');
  expect(memberNow('ann').gear.head).toBe('helm');
  expect(session.save.inventory.slice(0, 2)).toEqual([socketed, { itemId: 'helm', qty: 1 }]);
});

test.each<{ item: Partial<ItemTemplate>; held?: string; asked?: [string, string?]; line: string }>([
  { item: {}, asked: ['hat'], line: "You don't have that." },
  { item: {}, held: 'relic', line: 'Unknown item: relic.' },
  { item: { slot: 'none' }, line: 'Helm cannot be equipped.' },
  { item: {}, asked: ['helm', 'nobody'], line: 'Companion not found.' },
  { item: { weaponType: 'bow' }, line: 'ann lacks the weapon skill to equip Helm.' },
  { item: { allowedClasses: ['mage'] }, line: "ann's class cannot use Helm." },
  { item: { reqLevel: 4 }, line: 'ann must be level 4 to equip Helm.' },
])('refused: $line', ({ item, held = 'helm', asked = [held], line }) => {
  const bag = [{ itemId: held, qty: 1 }];
  const { session, equipItem } = dresser(item, bag);
  equipItem(...asked);
  expect(session.flush()).toEqual([`   ${line}`]);
  expect(session.save.inventory).toEqual(bag);
  expect(memberNow('ann').gear).toEqual({ head: 'cap' });
});

test('heavy armor is not for light classes', () => {
  const { session, equipItem } = dresser({ armorType: 'heavy' }, [{ itemId: 'helm', qty: 1 }]);
  putMember('ann', { classId: 'mage' });
  equipItem('helm', 'ann');
  expect(session.flush()).toEqual(['   ann cannot wear Helm (armor too heavy for class).']);
});
