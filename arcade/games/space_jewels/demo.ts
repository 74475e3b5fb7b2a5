/*
 * Puts the game into chosen situations that can be repeated, for the arcade's demos. `arrange`
 * deals a board from a fixed seed, and `enter` builds on it with a fresh layout and some cracked
 * plates. Most moments then set the moves left and let the scripted player or the clock run until
 * there is something to see.
 */
import { defineDemo } from '../../frame/demo';
import { seededRandom } from '../../frame/random';
import { playJewels } from './bot';
import { SpaceJewelsScene } from './game';
import { JewelBoard } from './rules/board';
import { ALL_CELLS, getCell, setCell } from './rules/cells';
import type { Move, SpecialKind } from './rules/types';

type Specials = readonly (readonly [r: number, c: number, kind: SpecialKind])[];

const DEEP_TABLE = 7;
const SPECIALS: Specials = [
  [1, 1, 'bomb'],
  [2, 5, 'line_h'],
  [3, 3, 'nova'],
  [4, 2, 'line_v'],
  [4, 6, 'bomb'],
  [6, 4, 'line_h'],
];
/** The nova of `SPECIALS` and its right neighbour. */
const NOVA_SWAP: Move = { a: { r: 3, c: 3 }, b: { r: 3, c: 4 } };

/** A vault in mid-play, with the same gems each time. */
function arrange({ sim, renderer }: SpaceJewelsScene, vault: number, specials: Specials): void {
  const { board } = sim;
  board.grid = new JewelBoard(seededRandom(vault)).grid;
  // Only the kind changes and the dealt type stays, so the specials add no new run to the board.
  for (const [r, c, kind] of specials) setCell(board.grid, { r, c }, { type: board.typeAt(r, c), kind });
  board.loadVault(vault);
  sim.score = 4135 * vault;
  renderer.showBoard();
}

/** Also paints the board in the vault's colour, and cracks every third crust. */
function enter(game: SpaceJewelsScene, vault: number, specials = SPECIALS): void {
  const { sim, renderer } = game;
  arrange(game, vault, specials);
  renderer.layout(renderer.geometry.screen);
  const plates = ALL_CELLS.flatMap((pos) => {
    const plate = getCell(sim.board.terrain, pos);
    const cracked = plate?.kind === 'crust' && (pos.r + pos.c) % 3 === 0;
    return cracked ? [{ pos, kind: plate.kind, from: plate.hp, to: plate.hp - 1 }] : [];
  });
  // A plan that hits plates and clears no gem. The board applies it and the renderer shows the
  // same plan, so that both agree on the hp left.
  const plan = { cleared: [], created: [], detonated: [], plates, combo: null, score: 0 };
  sim.board.applyClear(plan);
  renderer.show({ kind: 'clear', plan, step: 1 });
}

function swapNovas(game: SpaceJewelsScene): void {
  // The second nova takes the cell to the right of the first, so that `NOVA_SWAP` swaps two novas.
  arrange(game, DEEP_TABLE, [...SPECIALS, [3, 4, 'nova']]);
  game.sim.moves = 20;
  game.sim.trySwap(NOVA_SWAP.a, NOVA_SWAP.b);
}

export const demos = {
  space_jewels: defineDemo(SpaceJewelsScene, {
    play: ({ sim }) => playJewels(sim),
    moments: {
      early: (_game, { wait }) => wait(5.4),
      middle(game, { wait }) {
        enter(game, 3);
        for (const key of ['w', 'd', 'space']) game.input.tap(key);
        wait(1.2);
      },
      late(game, { wait }) {
        enter(game, 15);
        game.sim.moves = 4;
        wait(0.9);
      },
      chain(game, { play, wait }) {
        enter(game, 5);
        game.sim.moves = 99;
        // Stops when a move has been given back, seen as a count one higher than at the last
        // check. `before` follows each check, so that moves spent in between do not hide it.
        let before = game.sim.moves;
        play(120, () => {
          const refunded = game.sim.moves === before + 1;
          before = game.sim.moves;
          return refunded;
        });
        wait(0.1);
      },
      vault({ sim }, { play, wait }) {
        // Plenty of moves, so that the run does not end before the next vault is reached.
        sim.moves = 99;
        play(120, () => sim.vault === 1);
        wait(0.2);
      },
      shuffle({ sim, renderer }, { wait }) {
        sim.board.shuffle();
        renderer.show({ kind: 'shuffle' });
        wait(0.18);
      },
      heaviest(game, { wait }) {
        enter(game, DEEP_TABLE);
        swapNovas(game);
        wait(0.28);
      },
      finale(game, { play, wait }) {
        // The nova is left out, and the other specials stay for the finale to set off.
        enter(
          game,
          4,
          SPECIALS.filter(([, , kind]) => kind !== 'nova'),
        );
        game.sim.moves = 1;
        // The last move must be spent and the board must have nothing left to fire.
        play(60, () => game.sim.moves === 0 && game.sim.board.planFinale(1) === null);
        wait(0.08);
      },
      thumbnail(game, { wait }) {
        enter(game, 3);
        wait(1);
      },
    },
    sustain(game) {
      // Deals the same board again at each rest, so that the heavy combo keeps repeating.
      if (game.sim.state === 'idle') swapNovas(game);
    },
    crop: [0.205, 0.171, 0.59],
  }),
};
