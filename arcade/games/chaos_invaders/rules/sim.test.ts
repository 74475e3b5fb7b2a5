/*
 * Checks the rules by playing short scenes on a real InvadersSim. simOn builds a sim at a chosen
 * wave with a constant random source, the tests then overwrite state fields to reach the situation
 * they need, and they either call one rule directly or advance time through update. Expected
 * values are literal numbers, so a change to the tuning tables can break them without any rule
 * being wrong.
 */
import { describe, expect, test } from 'vitest';
import { at } from '../../../frame/lists';
import { MUTATORS } from '../tables/mutators';
import { launchBomb } from './bombs';
import { hitBoss } from './boss';
import { hitBunker } from './bunkers';
import { hitDemon, killDemon } from './fleet';
import { takePowerup } from './powerups';
import { hitRift } from './rift';
import { InvadersSim } from './sim';
import { nextWave, spawnWave } from './waves';

/** A field with cells of 20 px on which the fleet holds its fire. THIN RANKS pays normally. */
function simOn(wave: number, mutator = 'thin_ranks'): InvadersSim {
  // The draw is the middle of the mutator's slot in the table: index 1 of 4 would give 1.5 / 4 =
  // 0.375. Every later random choice in the sim gets this same number.
  const draw = (MUTATORS.findIndex(({ id }) => id === mutator) + 0.5) / MUTATORS.length;
  const sim = new InvadersSim(() => draw);
  // No time has passed yet, so the new size applies at once instead of waiting for the next wave.
  sim.layout(300, 400);
  sim.wave = wave;
  spawnWave(sim);
  // This must follow spawnWave, which resets the timer.
  sim.bombTimer = 1000;
  return sim;
}

/**
 * Steps of 0.01 s stay below the longest step that update accepts, so no time is cut off.
 */
function run(sim: InvadersSim, secs: number): void {
  for (let frame = 0; frame < Math.round(secs * 100); frame++) sim.update(0.01);
}

function bombCannon(sim: InvadersSim, bombs = 1): void {
  for (let i = 0; i < bombs; i++) launchBomb(sim, sim.playerX, sim.playerY - 10, 'bolt');
  sim.update(0.05);
}

/**
 * The hit points are zeroed directly, so nothing is scored, and aliveCount has to be corrected by
 * hand. The survivors are the first in fleet order.
 */
function killAllBut(sim: InvadersSim, survivors: number): void {
  for (const demon of sim.demons.slice(survivors)) demon.hp = 0;
  sim.aliveCount = survivors;
}

const bunkerHp = (sim: InvadersSim) =>
  sim.bunkers.flatMap(({ cells }) => cells.flat()).reduce((sum, hp) => sum + hp, 0);

describe('the fleet', () => {
  // One demon of 50 would give 0.55 / 50 = 0.011 s, so the floor of 0.06 applies. DOUBLE TIME
  // multiplies after the floor: 0.06 × 0.62 = 0.0372, and for the full fleet 0.49 × 0.62 = 0.3038.
  test.each([
    [1, 'thin_ranks', 50, 0.55],
    [1, 'thin_ranks', 1, 0.06],
    [3, 'double_time', 50, 0.3038],
    [3, 'double_time', 1, 0.0372],
  ])('on wave %i (%s) with %i demons steps every %f s', (wave, mutator, alive, secs) => {
    const sim = simOn(wave, mutator);
    killAllBut(sim, alive);
    expect(sim.stepEvery).toBeCloseTo(secs, 6);
  });

  test('turns at the edge, and descends instead of stepping', () => {
    const sim = simOn(3, 'held_breath');
    // The loop ends with the update that flips the direction, so a sideways step made along with
    // the descent would show in fleetU.
    while (sim.fleetDir === 1) sim.update(0.05);
    expect(sim.fleetU).toBeCloseTo(4.84);
    expect(sim.fleetV).toBeCloseTo(2.6 + 0.85);
  });

  test('ends the run when it lands, whatever cannons are left', () => {
    const sim = simOn(1);
    sim.fleetV = 14.9;
    sim.update(0.01);
    expect(sim.finished).toBe(false);
    sim.fleetV = 15.1;
    sim.update(0.01);
    expect(sim).toMatchObject({ finished: true, lives: 3 });
  });

  test('a warden is hit only while its guard is down', () => {
    const sim = simOn(16);
    const warden = at(sim.demons, 0);
    // Frame 1 comes first: the guarded hit leaves 3 hit points and adds nothing to waveHits.
    const hpAfterHit = ([1, 0] as const).map((frame) => {
      sim.animFrame = frame;
      hitDemon(sim, warden, sim.demonPos(warden));
      return warden.hp;
    });
    expect(hpAfterHit).toEqual([3, 2]);
    expect(sim.waveHits).toBe(1);
  });

  test('possessors raise six corpses a wave, never one of their own, then let go', () => {
    const sim = simOn(21, 'carapace');
    // The march accumulator starts so far below zero that the fleet stands still throughout the
    // test.
    sim.stepAcc = -1000;
    killAllBut(sim, 9);
    run(sim, 4.4);
    expect(sim.aliveCount).toBe(9);
    run(sim, 10);
    // Nine survivors and the six revivals allowed make 15.
    expect(sim.aliveCount).toBe(15);
    expect(sim.demons.slice(9, 11)).toMatchObject([
      { kind: 'possessor', hp: 0 },
      { kind: 'shelled', hp: 3 },
    ]);
    expect(sim.demons.filter(({ dragging }) => dragging >= 0)).toEqual([]);
  });

  test('a corpse stays dead when its possessor dies first', () => {
    const sim = simOn(21);
    sim.stepAcc = -1000;
    killDemon(sim, at(sim.demons, 10), 0);
    // The possessor dies shortly before the corpse would rise. The second that follows is too
    // short for another one to start over and finish.
    run(sim, 4);
    killDemon(sim, at(sim.demons, 0), 0);
    run(sim, 1);
    expect(sim.reviveCount).toBe(0);
  });
});

describe('the cannon', () => {
  // The second call to fire is refused while the first shot flies, so shotsFired stays 1. The
  // piercing shot takes one demon from each of five rows: 50 - 5 = 45.
  test.each([
    ['a plain shot kills one demon', false, 49, 10],
    ['a piercing shot kills its whole column', true, 45, 90],
  ])('%s', (_, pierce, aliveCount, score) => {
    const sim = simOn(1);
    sim.stepAcc = -1000;
    sim.playerX = 30;
    if (pierce) takePowerup(sim, 'pierce');
    sim.fire();
    sim.fire();
    for (let frame = 0; frame < 25; frame++) sim.update(0.05);
    expect(sim).toMatchObject({ aliveCount, score, shotsFired: 1 });
  });

  test('the ward takes one hit; the next costs a cannon, its power-ups and every bomb', () => {
    const sim = simOn(1);
    takePowerup(sim, 'shield');
    takePowerup(sim, 'twin');
    // The first bomb uses up the ward and starts the grace period, during which the second passes
    // through.
    bombCannon(sim, 2);
    expect(sim).toMatchObject({ lives: 3, ward: false, respawnGrace: 0.6, shotsMax: 2 });
    run(sim, 0.7);
    // This bomb is far from the cannon, so its absence afterwards shows that the whole list is
    // cleared.
    launchBomb(sim, 20, 0, 'bolt');
    bombCannon(sim, 2);
    expect(sim).toMatchObject({ lives: 2, respawnGrace: 1.5, shotsMax: 1, bombs: [] });
  });

  test('two bombs on the last cannon take one life', () => {
    const sim = simOn(1);
    sim.lives = 1;
    bombCannon(sim, 2);
    expect(sim).toMatchObject({ lives: 0, finished: true });
  });
});

describe('bunkers', () => {
  function hitFirst(sim: InvadersSim): void {
    hitBunker(sim, { x: sim.bunkerX(0) + 1, y: sim.bunkerY + 1 });
  }

  test.each([
    ['a bolt damages one chunk', 2, 1, 0, 1],
    ['a shell damages nine', 2, 1, 1, 9],
    ['the arch lets things through', 3, 4, 1, 0],
  ])('%s', (_, col, row, radius, damage) => {
    const sim = simOn(1);
    // With cells of 20 px a bunker is 32 px wide and its chunks are 4 px square, so adding 2 aims
    // at a chunk's centre. Radius 1 reaches 3 × 3 = 9 chunks.
    hitBunker(sim, { x: sim.bunkerX(1) + 4 * col + 2, y: sim.bunkerY + 4 * row + 2 }, radius);
    expect(bunkerHp(sim)).toBe(216 - damage);
  });

  test.each([
    ['no_cover', 0],
    ['brittle', 108],
  ])('%s lasts for one wave', (mutator, hp) => {
    const sim = simOn(4, mutator);
    expect(bunkerHp(sim)).toBe(hp);
    hitFirst(sim);
    // Wave 5 gets no new bunkers, since (5 - 1) % 3 is 1, so the full 216 can only come from the
    // stash.
    nextWave(sim);
    expect(bunkerHp(sim)).toBe(216);
  });

  test.each(['no_cover', 'brittle'])('what PATCH repairs during %s is whole in the next wave', (mutator) => {
    const sim = simOn(1, mutator);
    hitFirst(sim);
    // Neither wave 14 nor wave 15 rebuilds the bunkers, so the final 324 comes from PATCH.
    sim.wave = 14;
    spawnWave(sim);
    expect(sim.mutator.id).toBe(mutator);
    takePowerup(sim, 'patch');
    hitFirst(sim);
    nextWave(sim);
    expect(bunkerHp(sim)).toBe(324);
  });
});

describe('bosses', () => {
  test('shots glance off until the eye opens', () => {
    const sim = simOn(5);
    // A long grace period keeps the boss's bombs from costing cannons while the test waits.
    sim.respawnGrace = 1000;
    const shoot = () => hitBoss(sim, { x: 150, y: 50 });
    // A shot that glances off still counts as stopped, so hitBoss returns true without doing
    // damage.
    expect(shoot()).toBe(true);
    run(sim, 4.1);
    shoot();
    expect(sim.boss?.hp).toBe(23);
  });

  test('a nova takes 12 % of a boss, or the lowest rank of a fleet', () => {
    const [fleet, boss] = [simOn(1), simOn(30)];
    takePowerup(fleet, 'nova');
    takePowerup(boss, 'nova');
    expect(fleet).toMatchObject({ aliveCount: 40, lowestRow: 3, score: 100 });
    expect(boss.boss?.hp).toBe(81);
  });
});

describe('scoring', () => {
  // Clearing pays 50. Nine hits from six shots add 250 × 1.5 = 375, which makes 425. The perfect
  // wave earns 50 + 200, and its mutator's pay of 1.5 turns that into 375.
  test.each([
    ['too few shots for accuracy', 'thin_ranks', { waveShots: 5, waveHits: 5, waveLostLife: true }, 50],
    ['accuracy above 100 %', 'thin_ranks', { waveShots: 6, waveHits: 9, waveLostChunk: true }, 425],
    ['a perfect wave, paid under its own mutator', 'hail', {}, 375],
  ])('a cleared wave: %s', (_, mutator, record, score) => {
    const sim = Object.assign(simOn(3, mutator), record);
    killAllBut(sim, 0);
    sim.update(0.01);
    expect(sim).toMatchObject({ wave: 4, score });
  });

  test('an award grants one cannon at most', () => {
    const sim = simOn(1);
    // The award passes both 1500 and 3000 but moves the threshold by one stage only; the next 10
    // points collect the second cannon.
    sim.addScore(3000);
    expect(sim).toMatchObject({ lives: 4, nextLifeAt: 3000 });
    sim.addScore(10);
    expect(sim).toMatchObject({ lives: 5, nextLifeAt: 4500 });
  });

  test('the rift pays by the shots fired, and every third one drops a power-up', () => {
    const sim = simOn(1);
    // The remainders of 4, 5 and 7 by 5 select the prizes 300, 50 and 150. The rift is set again
    // each time because a kill closes it.
    const kills = [4, 5, 7].map((shotsFired) => {
      Object.assign(sim, { shotsFired, rift: 100, score: 0 });
      hitRift(sim, { x: 100, y: 20 });
      return [sim.score, sim.drops.length];
    });
    expect(kills).toEqual([
      [300, 0],
      [50, 0],
      [150, 1],
    ]);
  });
});

test('a wave keeps its size when the phone is turned, and the next one takes the new size', () => {
  const sim = simOn(1);
  // Once time has run, layout only stores the size, and the next wave takes it.
  sim.update(0.01);
  sim.fleetV = 14;
  sim.layout(600, 240);
  sim.update(0.01);
  expect(sim).toMatchObject({ finished: false, w: 300, h: 400 });
  killAllBut(sim, 0);
  sim.update(0.01);
  // The cannon keeps its relative place: 150 of 300 px becomes 300 of 600.
  expect(sim).toMatchObject({ wave: 2, w: 600, h: 240, playerX: 300 });
});
