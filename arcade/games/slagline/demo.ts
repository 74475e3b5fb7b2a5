/*
 * Defines the demo scenes for both Slagline modes. The bot plays the ordinary stretches, while the
 * staged moments overwrite the sim's grid, pours and current billet through fillShaft and then let
 * time run. The daily thumbnail leaves the bar hanging where the other one drops it.
 */
import { defineDemo } from '../../frame/demo';
import { at } from '../../frame/lists';
import { playSlagline } from './bot';
import { SlaglineGame } from './game';
import type { SlaglineSim } from './rules/sim';
import { BILLET_SHAPES, type MetalId, SHAFT } from './tables';

/**
 * Case matters: s is silver and S is slag. A letter not listed here, such as the dot, becomes an
 * empty cell.
 */
const METALS: Readonly<Record<string, MetalId>> = {
  c: 'copper',
  i: 'iron',
  b: 'brass',
  z: 'zinc',
  n: 'bronze',
  s: 'silver',
  o: 'cobalt',
  t: 'tin',
  l: 'lead',
  S: 'slag',
  f: 'flux',
};

/** Fills the lowest rows of a hot shaft and holds a copper bar over the fifth column. */
function fillShaft(sim: SlaglineSim, rows: readonly string[]): void {
  for (const [i, row] of rows.entries()) {
    // The given rows end at the floor: with 4 rows, the first lands 4 above the bottom. Rows
    // higher up keep what they held.
    const y = SHAFT.rows - rows.length + i;
    for (const [x, letter] of [...row].entries()) {
      at(sim.grid, y)[x] = METALS[letter] ?? null;
      // Spreads the lock times over the last 3 units of sim time, so the cells differ in age.
      at(sim.lockedAt, y)[x] = sim.t - 3 * Math.random();
    }
  }
  sim.pours = 44;
  const bar = BILLET_SHAPES.find(({ id }) => id === 'i4');
  if (bar) sim.cur = { def: bar, metal: 'copper', rot: 1, x: 2, y: SHAFT.rows - rows.length - 3 };
}

/**
 * Twelve equal rows, each with its gap in the fifth column under the bar.
 */
const FULL_SHAFT = new Array<string>(12).fill('cibz.nsot');

/** `pours` drops the bar for the thumbnail. */
function demo(thumbnail: readonly string[], pours: boolean) {
  return defineDemo(SlaglineGame, {
    play: ({ sim, input }) => playSlagline(sim, input),
    moments: {
      early: (_game, { play }) => play(2),
      banners({ sim }, { wait }) {
        fillShaft(sim, ['cccc.cccc', 'zzcc.cczz', 'ccSc.fttt', 'iSSi.oobb']);
        sim.score = 128_000;
        sim.hardDrop();
        wait(0.6);
      },
      heaviest({ sim }, { wait }) {
        fillShaft(sim, FULL_SHAFT);
        sim.vent();
        wait(0.4);
      },
      end: ({ sim }, { wait }) => wait(200, () => sim.dead),
      thumbnail({ sim }, { wait }) {
        fillShaft(sim, thumbnail);
        if (pours) sim.hardDrop();
        wait(0.2);
      },
    },
    sustain({ sim }, frame) {
      // Refills the shaft every 60 frames, so it stays full however far the play has got.
      if (frame % 60 === 0) fillShaft(sim, FULL_SHAFT);
    },
    crop: [0.06, 0.475, 0.52],
  });
}

/**
 * The keys equal the module ids in index.ts.
 */
export const demos = {
  slagline: demo(['.......s.', 'b......ss', 'bb....oos', 'bzii..ool', 'zzii.ttll', 'cccc.cccc'], true),
  slagline_daily: demo(['ozz......', 'obbz.iiss', 'bbnn.cbss', 'lnnt.cccb', 'lltt.obbb'], false),
};
