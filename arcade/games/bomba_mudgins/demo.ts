import { type DemoRun, defineDemo } from '../../frame/demo';
import { at } from '../../frame/lists';
import { botAim, botPlay } from './bot';
import { BombaMudginsGame } from './game';
import { fire } from './rules/aim';
import { layOutCamp } from './rules/camp';
import { damageBlock, hitEnemy } from './rules/damage';
import type { Siege } from './rules/state';
import type { CampModifier } from './tables/camps';
import { CAMP_CHUNKS, type Chunk } from './tables/chunks';
import { LATE_QUEUE, type MudginKind } from './tables/mudgins';

const { hut, tower, palisade, totem, deck, powderStore, gantry, keep } = CAMP_CHUNKS;

function visit(
  sim: Siege,
  camp: number,
  mod: CampModifier,
  next: MudginKind,
  chunks: readonly Chunk[],
): void {
  layOutCamp(sim, camp, mod, (index) => at(chunks, index));
  sim.enter('aim');
  sim.score = 5730 * (camp - 1);
  sim.supply = 8;
  sim.queueIdx = LATE_QUEUE.length + LATE_QUEUE.indexOf(next);
}

/** Drops a gulper for its last landing between two powder stores. */
function blowUpPowderStores(sim: Siege): void {
  visit(sim, 7, 'dark', 'gulper', [totem, powderStore, powderStore, palisade]);
  const kegs = sim.blocks.filter(({ mat, w }) => mat === 'keg' && w < 30);
  const x = (at(kegs, 1).x + at(kegs, 1).w + at(kegs, 2).x) / 2;
  fire(sim);
  if (sim.proj) Object.assign(sim.proj, { x, y: 480, vx: 0, vy: 200, hopsLeft: 1 });
}

function launchUntil(sim: Siege, { play }: DemoRun, x: number): void {
  play(2, () => (sim.proj?.x ?? 0) > x);
}

export const demos = {
  bomba_mudgins: defineDemo(BombaMudginsGame, {
    play: ({ sim }) => botPlay(sim),
    moments: {
      early({ sim }, { wait }) {
        botAim(sim);
        wait(1);
      },
      middle({ sim }, run) {
        visit(sim, 5, 'fortified', 'bog', [hut, totem, gantry, totem]);
        run.play(0.1);
        run.wait(8, () => sim.state === 'aim');
        botAim(sim);
        run.wait(0.1);
      },
      late({ sim, input }, { wait }) {
        visit(sim, 8, 'gusting', 'spring', [keep, tower, powderStore, totem]);
        for (const [i, block] of sim.blocks.entries()) damageBlock(sim, block, 0.25 * (i % 4) * block.maxHp);
        input.keyDown('space');
        wait(0.8);
      },
      cleared({ sim }, run) {
        launchUntil(sim, run, 300);
        for (const enemy of sim.enemies) hitEnemy(sim, enemy, enemy.hp);
        run.wait(8, () => sim.state === 'clear' && sim.stateT > 0.4);
      },
      heaviest({ sim }, { wait }) {
        blowUpPowderStores(sim);
        wait(0.5);
      },
      end({ sim }, { wait }) {
        visit(sim, 11, 'powder', 'mudgin', [deck, tower, totem, totem]);
        Object.assign(sim, { supply: 1, aimPower: 0.2 });
        fire(sim);
        wait(8, () => sim.state === 'over');
      },
      thumbnail({ sim }, run) {
        visit(sim, 6, 'none', 'gulper', [tower, powderStore, gantry, totem]);
        launchUntil(sim, run, 340);
      },
    },
    sustain({ sim }, frame) {
      if (frame % 60 === 0) blowUpPowderStores(sim);
    },
    crop: [0.02, 0.215, 0.69],
  }),
};
