/*
 * Stages named moments of the fight for demos. Each moment either lets the run continue until a
 * condition holds or writes the simulation's state directly, often after meet has started a match
 * against a chosen rival. breakGuard builds one fixed exchange, which both a moment and the
 * sustained run use.
 */
import { type DemoRun, defineDemo } from '../../frame/demo';
import { playFight } from './bot';
import { GalacticFightScene } from './game';
import { startBonus } from './rules/bonus';
import { resolveHit, startAttack } from './rules/combat';
import { LONG_AGO } from './rules/fighter';
import { startMatch } from './rules/round';
import type { FightSim } from './rules/sim';
import { FIGHT_RIVALS } from './tables/fighters';
import { FIGHT_TUNING } from './tables/tuning';

/** Dizozuv on lap 3. */
const LATE_RIVAL = 31;

function meet(sim: FightSim, opponent: number, { wait }: DemoRun): void {
  // The opponent is set before startMatch, so that the match begins against that rival. The wait
  // ends just after the intro.
  sim.opponent = opponent;
  sim.score = 1180 * opponent;
  startMatch(sim);
  wait(FIGHT_TUNING.introTime + 0.05);
}

/** The player, low on health, breaks the rival's guard against the right wall. */
function breakGuard(sim: FightSim): void {
  const { player, enemy } = sim;
  Object.assign(player, { x: 0.83, hp: 8, face: 1 });
  Object.assign(enemy, { x: 0.92, hp: 0.6 * enemy.maxHp, state: 'idle', blocking: true, blockT: LONG_AGO });
  startAttack(sim, player, 'heavy');
  // Set after startAttack, so that the swing stands at 0.55 seconds and counts as landed: the hit
  // is resolved by hand below.
  Object.assign(player, { stateT: 0.55, landed: true });
  resolveHit(sim, player, enemy, 'heavy');
}

/** The first moment of a fight against each rival at which it swings. */
const rivals = FIGHT_RIVALS.map(
  ({ name }, index) =>
    [
      name.toLowerCase(),
      ({ sim }: GalacticFightScene, run: DemoRun) => {
        meet(sim, index, run);
        // The bot raises its guard only 0.07 seconds or less before impact, so this stops with the
        // blow about to land.
        run.play(30, () => sim.enemy.state === 'attack' && sim.player.blocking);
      },
    ] as const,
);

export const demos = {
  galactic_fight: defineDemo(GalacticFightScene, {
    play: ({ sim, input }) => playFight(sim, input),
    moments: {
      select: (_game, { wait }) => wait(0.1),
      roster({ sim }, { wait }) {
        for (const entry of sim.roster) entry.locked = false;
        sim.cursor = 4;
        wait(0.1);
      },
      ...Object.fromEntries(rivals),
      combo: ({ sim }, { play }) => play(60, () => sim.combo.hits === 3),
      knockOut({ sim }, { play }) {
        play(120, () => sim.phase === 'roundEnd');
        play(1.2);
      },
      unlock({ sim }, { play }) {
        play(400, () => sim.opponent === 1);
        play(0.4);
      },
      bonus({ sim }, run) {
        meet(sim, 7, run);
        // Moves on to opponent 8, as if rival 7 had just been beaten, before the bonus round
        // starts.
        sim.opponent++;
        startBonus(sim);
        run.play(1);
      },
      defeat({ sim }, run) {
        meet(sim, 12, run);
        sim.player.hp = 1;
        run.wait(60, () => sim.phase === 'roundEnd');
        run.wait(1.2);
      },
      heaviest({ sim }, run) {
        meet(sim, LATE_RIVAL, run);
        breakGuard(sim);
        run.wait(0.1);
      },
      thumbnail({ sim }, run) {
        meet(sim, 15, run);
        sim.player.x = 0.44;
        sim.enemy.x = 0.555;
        sim.aiDecideT = 1;
        startAttack(sim, sim.player, 'heavy');
        // Stops at the first frame frozen by the hit, then lets 0.2 seconds pass.
        run.wait(1, () => sim.freeze > 0);
        run.wait(0.2);
      },
    },
    sustain({ sim }, frame) {
      // Frame 0 counts too. Each repeat puts positions and health back first, so the damage does
      // not add up over a long run.
      if (frame % 30 === 0) breakGuard(sim);
    },
    crop: [0.31, 0.42, 0.44],
  }),
};
