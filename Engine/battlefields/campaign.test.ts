/*
 * Plays one whole campaign through the session's own commands and checks the books along the way.
 * setOut prepares the save and the hero, nextMove picks the next step from the visible map, and
 * checkBooks compares units and stockpile with the rules that must hold at any time. The test
 * reads the state afresh through fieldOf and saveOf after its commands, because each check is
 * about what the last command left.
 */
import { expect, test } from 'vitest';
import { Modifiers } from '../datalayer';
import { type GameSession, HomeScreen, SaveManager, SyntheticGameData } from '../gameplayloop';
import { Rng } from '../rng';
import { changeMember } from '../services/members';
import type { Save } from '../types';
import type { ActiveFieldView } from '.';
import { hexDistance, neighborsOf } from './grid';

const FIELD = 'bf_chainworks';
const HERO = 'player_main';
const MATERIALS = {
  softwood_plank: 60,
  softwood_beam: 40,
  zinc_nail: 80,
  hardwood_plank: 9,
  hardwood_beam: 9,
};

/** A veteran with coin and timber, on the way to the field. */
function setOut(): GameSession {
  // Seeded before the game is created, so that the draws of the campaign repeat from run to run.
  Rng.setSeed('the chainworks');
  SyntheticGameData.seed();
  const { data } = SaveManager.load('slot_start');
  if (!data) throw new Error('No new game');
  const packed = Object.entries({ ...MATERIALS, copper_nail: 40 }).reduce(
    (save: Save, [itemId, qty]) => Modifiers.addToInventory(save, itemId, qty),
    { ...data, currency: 2_000_000 },
  );
  // The session below is opened on this slot, so the packed save has to be stored first.
  SaveManager.save(packed, 'slot_start');
  changeMember(HERO, (hero) => ({
    ...hero,
    level: 40,
    stats: { raw: { ...hero.stats.raw, str: 900, dex: 900, con: 900, spd: 200 } },
    currentHp: 9800,
    maxHp: 9800,
    skills: { ...hero.skills, construction: 20, one_handed_swords: 60, unarmed: 60 },
  }));
  const session = HomeScreen.createSession();
  session.init('slot_start');
  session.selectZone(FIELD);
  return session;
}

function saveOf(session: GameSession): Save {
  const save = session.getSave();
  if (!save) throw new Error('No game');
  return save;
}

function fieldOf(session: GameSession): ActiveFieldView {
  const { current } = session.getBattlefieldData(FIELD);
  if (!current?.initialized) throw new Error('The field is lost');
  return current;
}

/** The player's total of an item, in the bag and in the stockpile. */
function owned(session: GameSession, itemId: string): number {
  // Bag and stockpile both count, so moving goods between them must not change the total.
  const inBag = saveOf(session).inventory.filter((entry) => entry.itemId === itemId);
  const stocked = fieldOf(session).stockpile.find((row) => row.itemId === itemId)?.qty ?? 0;
  return inBag.reduce((sum, { qty }) => sum + qty, stocked);
}

interface Move {
  readonly from: string;
  readonly target: string;
  readonly odds: number;
}

/** The best assault from a held tile or, with no enemy in reach, a move toward the next one. */
function nextMove({ tiles }: ActiveFieldView): { best?: Move; advance: [string, string] } {
  const held = (control: string) =>
    Object.values(tiles).filter((tile) => !tile.hidden && tile.control === control);
  const enemies = held('enemy').map(({ key }) => key);
  const steps = held('player').flatMap((from) =>
    neighborsOf(from.key, { gridCols: 5, gridRows: 5 }).flatMap((target) => {
      const tile = tiles[target];
      if (!tile || tile.hidden || from.hidden || tile.control === 'player') return [];
      // Neutral ground has odds of 0; an enemy with half the garrison's power gives 2.
      const odds = tile.control === 'enemy' ? from.garrisonPower / tile.enemyPower : 0;
      // 0 when the target itself holds an enemy. With no enemy in sight Math.min gets no numbers
      // and gives Infinity.
      const distance = Math.min(...enemies.map((enemy) => hexDistance(enemy, target)));
      return [{ from: from.key, target, odds, distance, manned: from.garrison.length > 0 }];
    }),
  );
  const best = steps.filter(({ distance }) => distance === 0).sort((a, b) => b.odds - a.odds)[0];
  // An empty garrison has nobody to send, so the shortest way is sought from manned tiles.
  const [way] = steps.filter(({ manned }) => manned).sort((a, b) => a.distance - b.distance);
  return { best, advance: [way?.from ?? '', way?.target ?? ''] };
}

/** Invariants: each unit is in one place, no tile is over capacity, and stockpiled items exist. */
function checkBooks(session: GameSession, company: ReadonlySet<string>): void {
  const { party, roster = [], battlefields } = saveOf(session);
  const state = battlefields?.[FIELD];
  const places = [...party, ...roster].map(({ instanceId }) => instanceId);
  // Comparing sorted lists catches both errors: a lost unit makes the list shorter, and one held
  // in two places appears twice.
  expect([...places, ...Object.keys(state?.units ?? {})].sort()).toEqual([...company].sort());
  const field = fieldOf(session);
  for (const tile of Object.values(field.tiles)) {
    if (tile.hidden) continue;
    expect(tile.garrison.length).toBeLessThanOrEqual(10);
    expect(tile.control === 'enemy' || tile.enemyCount === 0).toBe(true);
  }
  expect(field.stockpile.every(({ qty }) => Number.isInteger(qty) && qty > 0)).toBe(true);
}

test('an expedition takes the Chainworks, from the first camp to the last tile', () => {
  const session = setOut();
  const { party, roster = [] } = saveOf(session);
  const company = new Set([...party, ...roster].map(({ instanceId }) => instanceId));
  // These two units stand on the field and in neither party nor roster, so they join the company
  // separately, as each recruit does when signed.
  const mustered = fieldOf(session).units.map(({ instanceId }) => instanceId);
  expect(mustered).toHaveLength(2);
  for (const id of mustered) company.add(id);
  const [first = '', second = ''] = mustered;
  const books = () => checkBooks(session, company);
  const passTime = (ticks: number) => {
    // Each selectZone counts as 10 ticks, so passTime(60) makes six calls.
    for (let passed = 0; passed < ticks; passed += 10) session.selectZone(FIELD);
    books();
  };
  books();

  // Claim tiles, then build a recruiting hall and a mill to supply it.
  session.bfStation(FIELD, first, '0,3');
  session.bfStation(FIELD, second, '1,4');
  const planks = owned(session, 'softwood_plank');
  session.bfBuild(FIELD, '0,3', 'blades_hall', HERO);
  session.bfQueueBuild(FIELD, '1,4', 'sawmill', HERO);
  // Both payments, 6 and 12 planks, are already made: the queued order found its tile free and
  // started at once.
  expect(owned(session, 'softwood_plank')).toBe(planks - 6 - 12);
  passTime(60);
  expect(fieldOf(session).tiles['0,3']).toMatchObject({ building: { id: 'blades_hall', tier: 1 } });
  session.bfQueueUpgrade(FIELD, '0,3', HERO);
  passTime(90);
  expect(fieldOf(session).tiles['0,3']).toMatchObject({ building: { tier: 2, recruitLevel: 15 } });

  const sign = (tileKey: string, classId: string) => {
    const coin = saveOf(session).currency ?? 0;
    const signed = session.bfRecruit(FIELD, tileKey, classId, 'trob');
    if (!signed?.ok) throw new Error(signed?.error);
    company.add(signed.instanceId);
    expect(saveOf(session).currency).toBeLessThan(coin);
    books();
  };
  // The first unit is already stationed here, so nine knights bring the tile to the 10 that
  // checkBooks allows.
  for (let recruit = 0; recruit < 9; recruit++) sign('0,3', 'knight');
  for (let recruit = 0; recruit < 3; recruit++) sign('1,4', 'woodcutter');

  const fought = { power: 0, combat: 0 };
  // The limit of 60 turns ends a campaign that makes no headway, which then fails at the check of
  // cleared.
  for (let turn = 0; turn < 60 && !fieldOf(session).cleared; turn++) {
    const { best, advance } = nextMove(fieldOf(session));
    if (!best) {
      session.bfStationAll(FIELD, ...advance);
      books();
      continue;
    }
    // Before any walls, the worst luck in a power battle is 0.85 against 1.15, which turns odds of
    // 1.5 into about 1.11, still a win. Closer fights go to combat, and exactly 1.5 is one of
    // them.
    const mode = best.odds > 1.5 ? 'power' : 'combat';
    fought[mode]++;
    session.bfAttackTile(FIELD, best.from, best.target, mode);
    if (mode === 'combat') session.skipCombat();
    expect(session.flush().filter((line) => line.startsWith('   ✗'))).toEqual([]);
    expect(session.getCurrentState()).toBe('home');
    expect(fieldOf(session).tiles[best.target]).toMatchObject({ control: 'player' });
    books();
    passTime(30);

    const stocked = fieldOf(session).stockpile;
    const had = stocked.map(({ itemId }) => owned(session, itemId));
    if (stocked.length > 0) session.bfCollect(FIELD);
    // Collecting may move goods from the stockpile to the bag but must not create or lose any.
    expect(stocked.map(({ itemId }) => owned(session, itemId))).toEqual(had);
  }

  const field = fieldOf(session);
  expect(field.cleared).toBe(true);
  expect(field.waveCount).toBeGreaterThan(0);
  // Both modes must have been used, or one of the two ways to take a tile went untested.
  expect(fought.power).toBeGreaterThan(0);
  expect(fought.combat).toBeGreaterThan(0);
  expect(owned(session, 'softwood_plank')).toBeGreaterThan(planks);
  // No more waves come once the battlefield is won.
  passTime(600);
  expect(fieldOf(session).waveCount).toBe(field.waveCount);
});
