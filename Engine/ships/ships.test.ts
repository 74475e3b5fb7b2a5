import { beforeEach, expect, test } from 'vitest';
import { putItem, putMember, testSave } from '../services/testParty';
import type { Save } from '../types';
import {
  assignNavigator,
  assignPilot,
  deriveShip,
  effectiveAcquisition,
  equipShipPart,
  grantShip,
  lineForRace,
  listShips,
  loadShip,
  SHIP_DEFS,
} from '.';

const HULL = 'industrial_steel_frigate_hull';

function granted(shipId: string): { save: Save; id: string } {
  const grant = grantShip(testSave(), shipId);
  if (!grant.ok) throw new Error(grant.error);
  return { save: grant.save, id: grant.instanceId };
}

const statsOf = (id: string) => {
  const ship = loadShip(id);
  if (!ship) throw new Error(`No ship ${id}`);
  return deriveShip(ship);
};

beforeEach(() => {
  putMember('ann', { skills: { piloting: 40, navigation: 7 } });
});

test("a living crew raises a ship's speed and sensor range", () => {
  const { save, id } = granted('suulen');
  const alone = statsOf(id);
  assignPilot(save, id, 'ann');
  assignNavigator(save, id, 'ann');
  const crewed = statsOf(id);
  expect(crewed.stats.speed).toBeCloseTo(alone.stats.speed * 1.2);
  expect(crewed.stats.fireRate).toBeCloseTo(alone.stats.fireRate * 1.2);
  expect(crewed.stats.sensorRange).toBe(alone.stats.sensorRange + 7);
  expect(crewed.eventBonus).toBe(47);
  putMember('ann', { deathState: 'downed' });
  expect(statsOf(id)).toMatchObject({ eventBonus: 0, power: alone.power });
});

test('a removed part goes to the bag, and the ship loses its hull bonus', () => {
  const { save, id } = granted('suulen');
  const full = loadShip(id)?.currentHullHp ?? 0;
  expect(full).toBeGreaterThan(0);
  const off = equipShipPart(save, id, 'hull', null);
  expect(off.save.inventory).toEqual([{ itemId: HULL, qty: 1 }]);
  expect(loadShip(id)?.currentHullHp).toBe(0);
  const on = equipShipPart(off.save, id, 'hull', HULL);
  expect(on.save.inventory).toEqual([]);
  // Fitted again, it still has to be repaired.
  expect(loadShip(id)?.currentHullHp).toBe(0);
  expect(statsOf(id).stats.hullHp).toBe(full);
});

test.each([
  { ship: 'suulen', slot: 'wing', part: HULL, error: 'No such slot "wing".' },
  { ship: 'suulen', slot: 'hull', part: 'zinc_nail', error: 'That is not a ship part.' },
  { ship: 'ombrath', slot: 'hull', part: HULL, error: 'That part fits frigates, not destroyers.' },
  { ship: 'suulen', slot: 'engine', part: HULL, error: 'That part does not fit the engine slot.' },
  { ship: 'suulen', slot: 'hull', part: HULL, error: 'You do not have that part.' },
])('refused: $error', ({ ship, slot, part, error }) => {
  const { save, id } = granted(ship);
  expect(equipShipPart(save, id, slot, part)).toEqual({ ok: false, save, error });
});

test('ships are labelled by their line, and a missing record by its id', () => {
  putItem('zinc_nail');
  expect(lineForRace('gob')).toBe('sephir');
  expect(lineForRace('mudgin')).toBe('generic');
  const { suulen, wayfarer } = SHIP_DEFS;
  expect(suulen && effectiveAcquisition({ ...suulen, acquisition: ['buy'] })).toEqual(['recruit']);
  expect(wayfarer && effectiveAcquisition(wayfarer)).toEqual(['craft']);
  const { save, id } = granted('wayfarer');
  const fleet = listShips({ ...save, ships: [...(save.ships ?? []), { instanceId: 'x', defId: 'ark' }] });
  expect(fleet).toMatchObject([
    { instanceId: id, className: 'Frigate', power: 1, currentHullHp: 0, disabled: false },
    { instanceId: 'x', defId: 'ark', missing: true },
  ]);
});
