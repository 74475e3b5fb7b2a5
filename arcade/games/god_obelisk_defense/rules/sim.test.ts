import { describe, expect, test } from 'vitest';
import { at } from '../../../frame/lists';
import { seededRandom } from '../../../frame/random';
import { describeRules } from '../../../frame/testing';
import { GodDefenseBot } from '../bot';
import { BOONS } from '../tables/boons';
import type { CasteId } from '../tables/castes';
import type { FoeType } from '../tables/foes';
import { GOD_DEFENSE_MAPS } from '../tables/maps';
import { makeFoe } from './horde';
import { GodDefenseSim } from './sim';
import type { GodTower } from './types';

const FRAME = 1 / 60;

/** A wave on the first map in which only the test adds foes. The first row of its lane runs along y = 1.5. */
function emptyWave(): GodDefenseSim {
  const sim = new GodDefenseSim(seededRandom(1));
  sim.startWave();
  sim.spawnQueue = [];
  return sim;
}

function addFoe(sim: GodDefenseSim, type: FoeType, progress: number, plates = 0) {
  const foe = makeFoe(sim, type, 0, progress, plates);
  sim.foes.push(foe);
  return foe;
}

/** Builds on the row below the lane, free of charge. */
function addTower(sim: GodDefenseSim, cx: number, caste: CasteId, changes: Partial<GodTower> = {}) {
  sim.shards += sim.buildCost(caste);
  sim.build(cx, 2, caste);
  return Object.assign(at(sim.towers, sim.towers.length - 1), changes);
}

function offer(sim: GodDefenseSim, id: string): void {
  sim.phase = 'boon';
  sim.offers = BOONS.filter((boon) => boon.id === id);
}

describeRules('GOD obelisk defense', {
  start: (random) => new GodDefenseSim(random),
  step(sim) {
    sim.build(4, 3, 'warrior');
    sim.takeBoon(2);
    sim.startWave();
    sim.pulse();
    sim.update(3 * FRAME);
    return sim.takeEvents();
  },
  isGameOver: ({ k }) => k === 'over',
});

describe('a whole run on Vigil', () => {
  test.each(GOD_DEFENSE_MAPS.map(({ name }, index) => ({ name, index })))(
    'the bot clears wave 20 on $name',
    ({ index }) => {
      const sim = new GodDefenseSim(seededRandom(3));
      sim.setMap(index);
      const bot = new GodDefenseBot(sim);
      while (sim.wave < 20 && sim.phase !== 'over') {
        bot.play();
        sim.update(FRAME);
        sim.takeEvents();
      }
      expect([sim.wave, sim.phase]).toEqual([20, 'boon']);
    },
  );

  test('a player who quickens the Pulse whenever it is offered falls all the same', () => {
    const sim = new GodDefenseSim(seededRandom(3));
    const bot = new GodDefenseBot(sim);
    while (sim.phase !== 'over' && sim.clock < 2 * 3600) {
      sim.takeBoon(sim.offers.findIndex(({ id }) => id === 'quickstone'));
      bot.play();
      if (sim.foes.length > 0) sim.pulse();
      sim.update(3 * FRAME);
      sim.takeEvents();
    }
    expect(sim.phase).toBe('over');
  });

  test('a player who builds nothing loses in wave 3', () => {
    const sim = new GodDefenseSim(seededRandom(3));
    while (sim.phase !== 'over') {
      sim.startWave();
      sim.update(FRAME);
    }
    expect([sim.wave, sim.score]).toEqual([2, 100]);
  });
});

describe('shards', () => {
  test('a tower climbs its price list, stops for its branch and sells for 70%', () => {
    const sim = new GodDefenseSim();
    sim.shards = 791;
    sim.build(3, 2, 'warrior');
    const upgrades = () => [1, 2, 3].map(() => sim.upgrade(3, 2) && sim.shards);
    expect(upgrades()).toEqual([661, 533, false]);
    expect([sim.chooseBranch(3, 2, 'pry'), sim.chooseBranch(3, 2, 'steady')]).toEqual([false, true]);
    expect(upgrades()).toEqual([328, 0, false]);
    sim.sell(3, 2);
    expect([sim.shards, sim.towers]).toEqual([554, []]);
  });

  test('a build off the plots, on a tower, beyond the purse or during an offer costs nothing', () => {
    const sim = new GodDefenseSim();
    sim.build(3, 2, 'warrior');
    const built = [sim.build(0, 0, 'warrior'), sim.build(3, 2, 'warrior'), sim.build(4, 2, 'matron')];
    offer(sim, 'quarry');
    expect([...built, sim.build(4, 2, 'warrior'), sim.sell(3, 2)]).not.toContain(true);
    expect(sim.shards).toBe(50);
  });

  test('a clean wave pays its bonus with interest, and the bounty for the next one drains', () => {
    const sim = emptyWave();
    sim.shards = 40;
    sim.update(FRAME);
    expect(sim.takeEvents()).toContainEqual({
      k: 'banner',
      text: 'WAVE 1 CLEARED  +41◆   UNBROKEN',
      secs: 2,
    });
    expect([sim.shards, sim.score]).toEqual([81, 75]);
    sim.update(5);
    expect(sim.startWave()).toBe(27);
  });

  test('changing the map refunds everything, and only before wave 1', () => {
    const sim = new GodDefenseSim();
    sim.build(3, 2, 'warrior');
    sim.setMap(-1);
    expect([sim.map.id, sim.shards, sim.towers]).toEqual(['twin_maw', 100, []]);
    sim.startWave();
    sim.setMap(0);
    sim.setDifficulty('watch');
    sim.update(1);
    sim.update(1);
    expect([sim.map.id, sim.integrity, sim.foes.map(({ lane }) => lane)]).toEqual(['twin_maw', 20, [1, 0]]);
  });
});

describe('towers', () => {
  test.each([
    ['first', [0, 0, 12]],
    ['last', [12, 0, 0]],
    ['strong', [0, 12, 0]],
  ] as const)('a warrior aiming at %s', (target, lost) => {
    const sim = emptyWave();
    addTower(sim, 4, 'warrior', { target });
    const foes = [addFoe(sim, 'orc', 3), addFoe(sim, 'demon', 4), addFoe(sim, 'orc', 5)];
    sim.update(FRAME);
    expect(foes.map(({ hp, maxHp }) => maxHp - hp)).toEqual(lost);
  });

  test('plating halves a blow until a craftsman strips it, whose grip does not hold the hollowed', () => {
    const sim = emptyWave();
    const warrior = addTower(sim, 4, 'warrior');
    addTower(sim, 3, 'craftsman');
    const [orc, hollow] = [addFoe(sim, 'orc', 4, 1), addFoe(sim, 'hollow', 3)];
    sim.update(0);
    expect([orc.hp, orc.plates, sim.isSlowed(orc), sim.isSlowed(hollow)]).toEqual([42, 0, true, false]);
    warrior.cooldown = 0;
    sim.update(0);
    expect(orc.hp).toBe(30);
  });

  test("matrons' auras add up to a cap, and a locked matron gives none", () => {
    const sim = emptyWave();
    const warrior = addTower(sim, 4, 'warrior');
    const matron = addTower(sim, 3, 'matron', { level: 5 });
    addTower(sim, 5, 'matron', { level: 5 });
    expect(sim.towerRate(warrior)).toBe(3);
    matron.lockedUntil = 1;
    expect(sim.towerRate(warrior)).toBeCloseTo(2.4);
  });

  test.each([
    [3, null, 12],
    [3, 'tend', 13],
    [5, 'rouse', 13],
  ] as const)('between waves a level %i matron with the branch %s mends 10 to %i', (level, branch, after) => {
    const sim = emptyWave();
    addTower(sim, 4, 'matron', { level, branch });
    sim.integrity = 10;
    sim.update(FRAME);
    expect(sim.integrity).toBe(after);
  });
});

describe('the horde', () => {
  test('the Pulse ignores plating and pushes back, and a brood-fiend that it kills bursts', () => {
    const sim = emptyWave();
    const orc = addFoe(sim, 'orc', 0.5, 2);
    addFoe(sim, 'brood', 1).hp = 45;
    expect([sim.pulse(), sim.pulse()]).toEqual([true, false]);
    sim.update(0);
    expect([orc.hp, sim.shards]).toEqual([3, 113]);
    expect(sim.foes.map(({ type, maxHp, progress }) => `${type} ${maxHp} ${progress.toFixed(1)}`)).toEqual([
      'orc 48 0.0',
      'grekin 9 0.1',
      'grekin 9 0.0',
    ]);
  });

  test("a boss's shock silences the towers in reach, for less time near a matron", () => {
    const sim = emptyWave();
    const towers = [addTower(sim, 5, 'warrior'), addTower(sim, 3, 'matron', { level: 5 })];
    const boss = addFoe(sim, 'boss', 4);
    boss.traitCd2 = 0;
    sim.update(0);
    expect([...towers.map(({ lockedUntil }) => lockedUntil), boss.hp]).toEqual([1, 1, 1100]);
  });

  test('a warpcaller mends and an elite plates only the foes near them', () => {
    const sim = emptyWave();
    const orcs = [addFoe(sim, 'orc', 3), addFoe(sim, 'orc', 8)];
    for (const orc of orcs) orc.hp = 10;
    for (const type of ['warpcaller', 'miniboss'] as const) addFoe(sim, type, 2).traitCd = 0;
    sim.update(0);
    expect(orcs.map(({ hp, plates }) => [hp, plates])).toEqual([
      [10.84, 1],
      [10, 0],
    ]);
  });

  test('a riftfiend that blinks onto the Obelisk leaks in the next step and pays nothing', () => {
    const sim = emptyWave();
    addFoe(sim, 'orc', 0);
    addFoe(sim, 'riftfiend', 37).traitCd = 0;
    sim.update(FRAME);
    expect(sim.integrity).toBe(20);
    sim.update(FRAME);
    expect([sim.integrity, sim.kills, sim.shards]).toEqual([19, 0, 100]);
  });
});

test.each([5, 2])(
  'Thin the Stone breaks an Obelisk of %i, which then shows as empty, and still pays',
  (max) => {
    const sim = new GodDefenseSim();
    sim.integrity = sim.mods.maxIntegrity = max;
    sim.kills = 100;
    offer(sim, 'pact_thin');
    sim.takeBoon(0);
    expect([sim.phase, sim.score]).toEqual(['over', 160]);
    expect([sim.integrityShare, sim.shownIntegrity, sim.maxIntegrity]).toEqual([0, 0, 0]);
  },
);
