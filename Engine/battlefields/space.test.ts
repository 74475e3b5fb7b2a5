/*
 * Tests the ship side of battlefields end to end: deploying, moving, recalling, repairing,
 * striking by total power and settling a flown battle. Each test builds a small field through
 * squadron, passes the save from command to command, and checks the result, the field state and
 * the news. Ship condition lives in separate records, so it is set with damage and read with
 * loadShip. Random rolls are pinned, which makes the outcomes repeatable.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import gathering from '../../Data/gathering.json';
import { Rng } from '../rng';
import { grantShip, loadShip, storeShip } from '../ships';
import type { BuildingDef, Save } from '../types';
import type { FieldCommandResult } from './field';
import { deployShip, recallShip, repairShip, stationShip } from './fleetCommands';
import { attackTileSpace } from './spaceAssault';
import { onSpaceBattleResolved, prepareSpaceBattle } from './spaceBattle';
import { BUILDING_DEFS } from './tables';
import { fieldSave, newsOf, putFieldDef, stateOf } from './testField';

const hangar: BuildingDef = {
  id: 'hangar_ring',
  name: 'Hangar Ring',
  category: 'hq',
  icon: 'vessel',
  repairsShips: true,
};
/**
 * The first node in the data; the expected drops are read from the same table.
 */
const [nodeId = ''] = Object.keys(gathering.nodes);

// Some tests replace the field definition or the random source, so both are set anew before each
// one.
beforeEach(() => {
  putFieldDef({ domain: 'space' });
  Object.assign(BUILDING_DEFS, { hangar_ring: hangar });
  Rng.override(() => 0.5);
});

// Keeps the pinned random source from outliving the test.
afterEach(() => Rng.restore());

/**
 * Null stands for success, so one comparison can check either a refusal or its absence.
 */
const errorOf = (result: FieldCommandResult) => (result.ok ? null : result.error);

/**
 * Unwraps a command that should succeed; throwing the refusal text makes the test fail at the
 * command that caused it.
 */
function done(result: FieldCommandResult): Save {
  if (!result.ok) throw new Error(result.error);
  return result.save;
}

/** Two frigates, the first on the only tile that the player holds. */
function squadron(tiles: Parameters<typeof fieldSave>[0] = {}) {
  let save = fieldSave(tiles);
  // Each grant returns a new save, which the next one must build on or the first ship would be
  // dropped.
  for (const shipId of ['kettlejack', 'suulen']) save = grantShip(save, shipId).save;
  const [first = '', second = ''] = (save.ships ?? []).map(({ instanceId }) => instanceId);
  save = done(deployShip(save, 'meadow', first));
  return { save, first, second };
}

/**
 * Writes the ship's record directly, so a save made earlier sees the change too.
 */
function damage(instanceId: string, change: { currentHullHp?: number; disabled?: boolean }): void {
  const ship = loadShip(instanceId);
  if (ship) storeShip({ ...ship, ...change });
}

test('one ship holds a tile, claims the next and breaks the asteroid there', () => {
  const { save, first, second } = squadron({ '0,1': { asteroidNodeId: nodeId } });
  expect(stateOf(save).shipUnits).toMatchObject({ [first]: { tileKey: '0,0' } });
  // The only held tile is already taken by the first ship, so the second joins the field without a
  // tile.
  const both = done(deployShip(save, 'meadow', second));
  expect(stateOf(both).shipUnits).toMatchObject({ [second]: { tileKey: null } });
  expect(both.ships).toEqual([]);
  expect(errorOf(stationShip(both, 'meadow', second, '0,0'))).toBe('One ship per tile in the void.');
  expect(errorOf(stationShip(both, 'meadow', first, '2,2'))).toBe('Ships can only move to an adjacent tile.');

  // A roll of 0 is below any positive chance, so each such drop of the node is found.
  Rng.override(() => 0);
  const moved = done(stationShip(both, 'meadow', first, '0,1'));
  expect(stateOf(moved).tiles['0,1']).toMatchObject({ control: 'player', asteroidNodeId: null });
  expect(Object.keys(stateOf(moved).stockpile)).toEqual(
    gathering.nodes[nodeId]?.drops.map(({ itemId }) => itemId),
  );
  // The asteroid's yield is reported before the claim.
  expect(newsOf(moved).slice(-2)).toEqual([
    expect.stringContaining('⛏ Broke the asteroid at 0,1: '),
    'Kettlejack claimed 0,1.',
  ]);
  expect(done(recallShip(moved, 'meadow', first)).ships).toEqual([
    { instanceId: first, defId: 'kettlejack' },
  ]);
});

test('repairs need a hangar and a damaged ship', () => {
  const bare = squadron();
  // The hull is damaged first so that the missing hangar, not a healthy ship, causes the refusal.
  damage(bare.first, { currentHullHp: 1 });
  expect(errorOf(repairShip(bare.save, 'meadow', bare.first))).toBe(
    'Build a Hangar Ring to repair ships here.',
  );

  // The hangar stands on 0,1 while the ship is on 0,0, so it serves ships elsewhere on the field.
  const { save, first } = squadron({ '0,1': { control: 'player', buildingId: 'hangar_ring' } });
  expect(errorOf(repairShip(save, 'meadow', first))).toBe('That ship is already at full strength.');
  // Being disabled is enough to need repair, even with the hull left as it was.
  damage(first, { disabled: true });
  const repaired = done(repairShip(save, 'meadow', first));
  expect(loadShip(first)).toMatchObject({ disabled: false });
  expect(newsOf(repaired).at(-1)).toBe('🛠️ Kettlejack was patched back to full strength in the hangar.');
});

test('a ship in the fleet is repaired only when it is disabled, and can then deploy again', () => {
  const { save, first } = squadron({ '0,1': { control: 'player', buildingId: 'hangar_ring' } });
  const recalled = done(recallShip(save, 'meadow', first));
  // Hull damage alone does not make a recalled ship eligible; the same command succeeds below once
  // the ship is disabled.
  damage(first, { currentHullHp: 1 });
  expect(errorOf(repairShip(recalled, 'meadow', first))).toBe('That ship is not on this field.');
  damage(first, { disabled: true, currentHullHp: 0 });
  const repaired = done(repairShip(recalled, 'meadow', first));
  expect(errorOf(deployShip(repaired, 'meadow', first))).toBe(null);
});

test('a strike takes the tile or cripples the ships', () => {
  const weak = squadron({ '0,1': { control: 'enemy', enemyPop: { darkmoon_chainguard: 1 } } });
  const won = attackTileSpace(weak.save, 'meadow', '0,0', '0,1');
  // With rolls fixed at 0.5, a winning ship is crippled only if the casualty fraction is above
  // 0.5, so none is lost here and the ship can move in.
  expect(won).toMatchObject({ ok: true, result: { attackerWins: true, lost: 0, currency: 70 } });
  expect(stateOf(won.save).shipUnits).toMatchObject({ [weak.first]: { tileKey: '0,1' } });

  // The overwhelming garrison forces the losing branch. It cripples the lone attacker, so the
  // repeated strike is refused before any power is compared.
  const strong = squadron({ '0,1': { control: 'enemy', enemyPop: { the_undersprawl_maw: 900 } } });
  const lost = attackTileSpace(strong.save, 'meadow', '0,0', '0,1');
  expect(lost).toMatchObject({ ok: true, result: { attackerWins: false } });
  expect(loadShip(strong.first)).toMatchObject({ disabled: true, currentHullHp: 0 });
  expect(errorOf(attackTileSpace(lost.save, 'meadow', '0,0', '0,1'))).toBe(
    'No able ship on the attacking tile.',
  );
});

test('an enemy in a ship counts for more than on foot', () => {
  // The same single defender loses in the test above; the factor of 100 turns the result around.
  putFieldDef({ domain: 'space', enemyPowerFactor: 100 });
  const { save } = squadron({ '0,1': { control: 'enemy', enemyPop: { darkmoon_chainguard: 1 } } });
  expect(attackTileSpace(save, 'meadow', '0,0', '0,1')).toMatchObject({ result: { attackerWins: false } });
});

test('the briefing names the ship and lists the weakest enemies first', () => {
  // Listed with the boss first, so the expected order below can only come from sorting. The
  // expected hp products come to 99 for sprawl_gnawer and 2700 for the_undersprawl_maw.
  const enemyPop = { the_undersprawl_maw: 1, sprawl_mutant_brute: 2, sprawl_gnawer: 3 };
  const { save, first } = squadron({ '0,1': { control: 'enemy', enemyPop, asteroidNodeId: nodeId } });
  expect(prepareSpaceBattle(save, 'meadow', '0,0', '0,1')).toMatchObject({
    ok: true,
    bfName: 'Meadow',
    ship: { instanceId: first, name: 'Kettlejack', weapons: { primary: { firepower: expect.any(Number) } } },
    enemies: [
      { mobId: 'sprawl_gnawer', count: 3, hp: Math.round(10 * 11 * 0.9), dmg: 28, spd: 16 },
      { mobId: 'sprawl_mutant_brute' },
      { mobId: 'the_undersprawl_maw', isBoss: true, hp: 20 * 30 * 0.9 * 5 },
    ],
    asteroid: { nodeId },
  });
  // Only the definition changes; the same save that gave a briefing is now refused one.
  putFieldDef({ domain: 'space', manualCombat: false });
  expect(prepareSpaceBattle(save, 'meadow', '0,0', '0,1')).toEqual({
    ok: false,
    error: 'Battles here always resolve by total power.',
  });
});

// A full hull loss still leaves 1 point after a victory or retreat; only defeat disables the ship
// and takes the hull to 0.
test.each([
  { outcome: 'victory', control: 'player', left: null, ship: { currentHullHp: 1, disabled: false } },
  { outcome: 'defeat', control: 'enemy', left: {}, ship: { currentHullHp: 0, disabled: true } },
  { outcome: 'retreat', control: 'enemy', left: {}, ship: { currentHullHp: 1, disabled: false } },
])("after a flown $outcome the tile is the $control's", ({ outcome, control, left, ship }) => {
  const { save, first } = squadron({ '0,1': { control: 'enemy', enemyPop: { sprawl_gnawer: 2 } } });
  // Reports five kills although two enemies stand on the tile. The salvage and bonus are expected
  // whatever the outcome.
  const report = { hullLostFrac: 1, kills: { sprawl_gnawer: 5 }, drops: { ore: 3 }, bonusCurrency: 9 };
  const settled = onSpaceBattleResolved(save, 'meadow', '0,0', '0,1', outcome, report);
  expect(settled).toMatchObject({ ok: true, result: { currency: 9, salvage: { ore: 3 } } });
  expect(stateOf(settled.save)).toMatchObject({
    stockpile: { ore: 3 },
    tiles: { '0,1': { control, enemyPop: left } },
  });
  expect(loadShip(first)).toMatchObject(ship);
});

test('a report with invalid numbers leaves a ship that still loads', () => {
  const { save, first } = squadron({ '0,1': { control: 'enemy', enemyPop: { sprawl_gnawer: 2 } } });
  const report = { hullLostFrac: Number.NaN, bonusCurrency: Number.NaN, drops: { ore: Number.NaN } };
  const settled = onSpaceBattleResolved(save, 'meadow', '0,0', '0,1', 'retreat', report);
  // NaN would spread through any sum it entered, so these values show that the bad bonus and drop
  // were left out.
  expect(settled.save.currency).toBe(0);
  expect(stateOf(settled.save).stockpile).toEqual({});
  // This also fails for NaN, since no comparison with NaN is true.
  expect(loadShip(first)?.currentHullHp).toBeGreaterThan(0);
});
