import { defineDemo } from '../../frame/demo';
import { at } from '../../frame/lists';
import { playSlagline } from './bot';
import { SlaglineGame } from './game';
import type { SlaglineSim } from './rules';
import { BILLET_SHAPES, type MetalId, SHAFT } from './tables';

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
    const y = SHAFT.rows - rows.length + i;
    for (const [x, letter] of [...row].entries()) {
      at(sim.grid, y)[x] = METALS[letter] ?? null;
      at(sim.lockedAt, y)[x] = sim.t - 3 * Math.random();
    }
  }
  sim.pours = 44;
  const bar = BILLET_SHAPES.find(({ id }) => id === 'i4');
  if (bar) sim.cur = { def: bar, metal: 'copper', rot: 1, x: 2, y: SHAFT.rows - rows.length - 1 };
}

function demo(thumbnail: readonly string[], pours: boolean) {
  return defineDemo(SlaglineGame, {
    play: ({ sim, input }) => playSlagline(sim, input),
    moments: {
      early: (_game, { play }) => play(2),
      heaviest: ({ sim }) => fillShaft(sim, new Array<string>(12).fill('cibz.nsot')),
      thumbnail({ sim }, { wait }) {
        fillShaft(sim, thumbnail);
        if (pours) sim.hardDrop();
        wait(0.1);
      },
    },
    sustain({ sim }, frame) {
      if (frame % 60 === 0) fillShaft(sim, new Array<string>(12).fill('cibz.nsot'));
    },
    crop: [0.235, 0.61, 0.35],
  });
}

export const demos = {
  slagline: demo(['......oo.', 'z.ii..oo.', 'zzii.oooc', 'cccc.cccc', 'ccSc.ffcc'], true),
  slagline_daily: demo(['ozz......', 'obbz.iiss', 'bbnn.cbss', 'lnnt.cccb', 'lltt.obbb'], false),
};
