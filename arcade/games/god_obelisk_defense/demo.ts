import { DEMO_FRAME, type DemoRun, defineDemo } from '../../frame/demo';
import { GodDefenseBot } from './bot';
import { GodDefenseScene } from './game';
import type { GodDefenseSim } from './rules/sim';
import { buildWaveRoster } from './tables/waves';

const [LONG_COIL, ASHEN_GAUNTLET, TWIN_MAW] = [1, 2, 3];
const HEAVY_WAVE = 32;
const FRAMES_BETWEEN_PULSES = 120;

/** Lets the bot play without the view until `waves` are cleared. The Obelisk is kept whole on the way. */
function skipWaves(sim: GodDefenseSim, map: number, waves: number): void {
  sim.setMap(map);
  const bot = new GodDefenseBot(sim);
  while (sim.wave < waves && sim.phase !== 'over') {
    sim.integrity = sim.maxIntegrity;
    bot.play();
    sim.update(3 * DEMO_FRAME);
    sim.takeEvents();
  }
}

function untilBossIsIn(sim: GodDefenseSim, { play }: DemoRun, tiles: number): void {
  play(90, () => sim.foes.some(({ type, progress }) => type === 'boss' && progress > tiles));
}

const bots = new WeakMap<GodDefenseSim, GodDefenseBot>();

export const demos = {
  god_obelisk_defense: defineDemo(GodDefenseScene, {
    play({ sim }) {
      const bot = bots.get(sim) ?? new GodDefenseBot(sim);
      bots.set(sim, bot);
      bot.play();
    },
    moments: {
      setup({ sim, controls }, { wait }) {
        sim.setMap(TWIN_MAW);
        sim.build(6, 3, 'warrior');
        controls.select([5, 4]);
        wait(1);
      },
      early: ({ sim }, { play }) => play(60, () => sim.wave === 3 && sim.foes.length > 3),
      boon({ sim }, { wait }) {
        skipWaves(sim, 0, 5);
        wait(1);
      },
      upgrade({ sim, controls }, { wait }) {
        skipWaves(sim, ASHEN_GAUNTLET, 8);
        const warrior = sim.towers.find(({ type, ley }) => type === 'warrior' && ley);
        if (warrior) controls.select([warrior.cx, warrior.cy]);
        wait(1);
      },
      briefing({ sim }, { wait }) {
        skipWaves(sim, LONG_COIL, 23);
        wait(1);
      },
      boss({ sim }, run) {
        skipWaves(sim, TWIN_MAW, 19);
        untilBossIsIn(sim, run, 4);
      },
      shock({ sim }, run) {
        skipWaves(sim, TWIN_MAW, 19);
        untilBossIsIn(sim, run, 3.5);
        for (const foe of sim.foes) foe.traitCd2 = 0;
        run.wait(0.4);
      },
      cleared({ sim, controls }, { play, wait }) {
        skipWaves(sim, ASHEN_GAUNTLET, 12);
        sim.integrity -= 3;
        play(90, () => sim.wave === 13);
        controls.startWave();
        wait(0.3);
      },
      end({ sim }, { wait }) {
        sim.wave = 14;
        sim.nextWave = buildWaveRoster(15, sim.rng);
        sim.startWave();
        wait(90, () => sim.integrity <= 4);
        wait(0.3);
      },
      heaviest({ sim, controls }, { play }) {
        skipWaves(sim, LONG_COIL, HEAVY_WAVE - 1);
        // Tougher foes crowd the whole lane and keep every tower firing.
        sim.mods.hordeHpMul = 4;
        controls.speed = 3;
        play(14);
      },
      thumbnail({ sim }, run) {
        skipWaves(sim, 0, 19);
        for (const entry of sim.nextWave.slice(-1)) sim.nextWave = sim.nextWave.toSpliced(6, 0, entry);
        sim.mods.hordeHpMul = 4;
        untilBossIsIn(sim, run, 15);
      },
    },
    // The wave never runs out, and the Pulse comes every two seconds.
    sustain({ sim }, frame) {
      sim.integrity = sim.maxIntegrity;
      if (sim.spawnQueue.length === 0) sim.spawnQueue = buildWaveRoster(HEAVY_WAVE, sim.rng);
      if (frame % FRAMES_BETWEEN_PULSES === 0) sim.pulseCd = 0;
    },
    crop: [0.125, 0.095, 0.75],
  }),
};
