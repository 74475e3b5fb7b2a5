import { expect, test } from 'vitest';
import { at } from '../../../../arcade/frame/lists';
import { type RandomSource, seededRandom } from '../../../../arcade/frame/random';
import { describeRules } from '../../../../arcade/frame/testing';
import type { SpaceBattleBrief } from '../../../../Engine/host/api';
import { flyBot, NO_CONTROLS } from '../bot';
import { ASSEMBLER, CHAINGUARD, sampleBrief } from '../briefs.fixture';
import { rollEvent } from './crewChecks';
import { damageRock, hitPlayer } from './damage';
import { makeRock } from './drifters';
import { stepBattle } from './sim';
import { SpaceBattleSim } from './state';
import type { BattleEvent, Controls } from './types';
import { startWave } from './units';

const FRAME = 1 / 60;
const ASTEROID = { nodeId: 'vein', rolls: 4, drops: [{ itemId: 'copper_ore', qty: 2, chance: 1 }] };

const start = (brief = sampleBrief(), random: RandomSource = seededRandom(1)) =>
  new SpaceBattleSim(brief, { w: 420, h: 600 }, random);

function fly(sim: SpaceBattleSim, seconds: number, controls: Partial<Controls> = {}, dt = FRAME) {
  for (let frames = Math.round(seconds / dt); frames > 0; frames--)
    stepBattle(sim, { ...NO_CONTROLS, ...controls }, dt);
  return sim.events.drain();
}

const reports = (events: readonly BattleEvent[]) => events.filter((event) => event.type === 'report');

/** The first unit of a wave, diving through the ship's position. */
function ramming(brief: SpaceBattleBrief): SpaceBattleSim {
  const sim = start(brief);
  startWave(sim);
  Object.assign(at(sim.enemies, 0), { state: 'dive', x: sim.px, y: sim.py });
  return sim;
}

describeRules<SpaceBattleSim, BattleEvent>('a space battle', {
  start: (random) => start(sampleBrief({ enemies: [CHAINGUARD, ASSEMBLER], asteroid: ASTEROID }), random),
  step: (sim) => fly(sim, FRAME, flyBot(sim, { dodges: false })),
  isGameOver: ({ type }) => type === 'report',
});

test('fighters come in waves of six and the bosses last, at most twice as tough when fortified', () => {
  const enemies = [
    { ...CHAINGUARD, count: 14 },
    { ...ASSEMBLER, count: 2 },
  ];
  const sim = start(sampleBrief({ enemies, fortBonus: 1.5, asteroid: { ...ASTEROID, rolls: 20 } }));
  expect(sim.waves.map((wave) => [wave.length, at(wave, 0).hp])).toEqual([
    [6, 368],
    [6, 368],
    [2, 368],
    [2, 25650],
  ]);
  expect(sim.worldLen).toBe(2640);
  expect(sim.rocksPending).toHaveLength(8);
});

test("only the primary gets the ship's extra fire rate, and an empty mount never fires", () => {
  const { stats, weapons } = sampleBrief().ship;
  const ship = { stats: { ...stats, fireRate: 5.8 }, weapons: { ...weapons, tertiary: null } };
  const events = fly(start(sampleBrief({}, ship)), 3, { primary: true, secondary: true, torpedo: true });
  const count = (weapon: string) => events.filter(({ type }) => type === weapon).length;
  expect(['primary', 'secondary', 'torpedo'].map(count)).toEqual([14, 3, 0]);
});

test('the shield takes damage first and recovers after a quiet while; the hull does not', () => {
  const sim = start();
  hitPlayer(sim, 420);
  fly(sim, 2.4);
  expect([sim.shield, sim.hull]).toEqual([0, 540]);
  fly(sim, 2.1);
  expect(sim.shield).toBeCloseTo(51.2, -0.5);
  expect(sim.hull).toBe(540);
});

test('a voidstone yields ore when it is shot, and only damage when it is rammed', () => {
  const sim = start(sampleBrief({ asteroid: ASTEROID }));
  damageRock(sim, makeRock(0, 0, 20, false, sim.random), 260);
  damageRock(sim, makeRock(0, 0, 10, true, sim.random), 40);
  sim.rocks.push(makeRock(sim.px, sim.py, 20, false, sim.random));
  fly(sim, FRAME);
  expect([[...sim.drops], sim.shield, sim.rocks]).toEqual([[['copper_ore', 2]], 295, []]);
});

test.each([
  [0, 0.19, 'TARGETING LOCK — guns hot', 'no skilled pilot!'],
  [0, 0.21, 'TARGETING GHOSTS — shots scattering', 'no skilled pilot!'],
  [40, 0.94, 'TARGETING LOCK — guns hot', 'pilot lv 40'],
  [40, 0.96, 'TARGETING GHOSTS — shots scattering', 'pilot lv 40'],
])('a pilot of level %i who rolls %f gets "%s"', (pilotLevel, roll, text, sub) => {
  const draws = [0.3, roll];
  const sim = start(
    sampleBrief({ enemies: [] }, { pilotLevel, navigatorLevel: 9 }),
    () => draws.shift() ?? 0,
  );
  rollEvent(sim);
  expect(sim.events.drain()).toEqual([{ type: 'crewCheck', text, sub }]);
});

test('breaking off needs the pause, and reports the kills so far after the ending', () => {
  const sim = ramming(sampleBrief());
  fly(sim, 0.1, { breakOff: true });
  fly(sim, FRAME, { togglePause: true });
  fly(sim, 60);
  fly(sim, FRAME, { breakOff: true });
  expect(reports(fly(sim, 1.5))).toEqual([]);
  const report = { hullLostFrac: 0, kills: { darkmoon_chainguard: 1 }, drops: {}, bonusCurrency: 0 };
  expect(reports(fly(sim, 5))).toEqual([{ type: 'report', outcome: 'retreat', report }]);
});

test('a ship that dies with the last unit has lost, and only the hull that it had', () => {
  const enemies = [{ ...CHAINGUARD, count: 1, hp: 1, dmg: 900 }];
  const sim = ramming(sampleBrief({ enemies }, { currentHullHp: 160 }));
  expect(reports(fly(sim, 2))).toMatchObject([
    { outcome: 'defeat', report: { hullLostFrac: 0.25, kills: { darkmoon_chainguard: 1 } } },
  ]);
});

test.each([60, 120])('ramming costs the same at %i frames a second', (fps) => {
  const sim = ramming(sampleBrief({ enemies: [{ ...ASSEMBLER, dmg: 10 }] }));
  fly(sim, 0.1, {}, 1 / fps);
  expect(sim.shield).toBe(230);
});

test('a unit that dives out by the side comes back at once', () => {
  const sim = ramming(sampleBrief());
  const unit = Object.assign(at(sim.enemies, 0), { x: 400, y: 100, diveVx: 114, diveVy: 3 });
  fly(sim, 4);
  expect(unit.x).toBeLessThan(420);
});

test('the formation stays inside a field that becomes narrower', () => {
  const sim = start();
  startWave(sim);
  sim.resize({ w: 210, h: 600 });
  expect(sim.enemies.map(({ hx }) => hx)).toEqual([30, 60, 90, 120, 150, 180]);
});
