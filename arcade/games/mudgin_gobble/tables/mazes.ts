/*
 * Holds the playable mazes, compiled once when the module loads, and picks one by level. Callers
 * on different levels can get the same board object, so a board must not carry the state of a run.
 */
import { at } from '../../../frame/lists';
import { compileMaze, type MazeBoard } from './board';
import { MUDGIN_TUNING } from './tuning';

/**
 * A malformed maze throws on import. The blanks at the ends of a row are floor and form the
 * tunnels, so trimming them would make the maze ragged.
 */
export const MUDGIN_MAZES: readonly MazeBoard[] = [
  compileMaze({
    name: 'The Bog',
    spawn: { x: 10, y: 13 },
    tunnelReach: 3,
    maze: [
      '#####################',
      '#o.......###.......o#',
      '#.#.####.###.####.#.#',
      '#.........#.........#',
      '#.###.###.#.###.###.#',
      '#.#...............#.#',
      '#.#.######-######.#.#',
      ' ...#####   #####... ',
      '#.#.#############.#.#',
      '#.#...............#.#',
      '#.###.####.####.###.#',
      '#...................#',
      '#.##.###.###.###.##.#',
      '#o.................o#',
      '#####################',
    ],
  }),
  compileMaze({
    name: 'The Deeper Mire',
    spawn: { x: 10, y: 13 },
    tunnelReach: 2,
    maze: [
      '#####################',
      '#o.................o#',
      '#.##.#####.#####.##.#',
      '#.......#...#.......#',
      '#.#####.#...#.#####.#',
      ' .#.....#...#.....#. ',
      '#.#.######-######.#.#',
      '#...#####   #####...#',
      '#.#.#############.#.#',
      ' ................... ',
      '#.#####.#...#.#####.#',
      '#.......#...#.......#',
      '#.##.#####.#####.##.#',
      '#o.................o#',
      '#####################',
    ],
  }),
];

export function mazeFor(level: number): MazeBoard {
  // Levels 1 and 2 give turn 0, levels 3 and 4 turn 1, and level 5 turn 2, which wraps to the
  // first maze. A level below 1 counts as 1.
  const turn = Math.floor((Math.max(1, level) - 1) / MUDGIN_TUNING.levelsPerMaze);
  return at(MUDGIN_MAZES, turn % MUDGIN_MAZES.length);
}
