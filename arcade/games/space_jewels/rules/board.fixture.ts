import type { JewelBoard } from './board';
import { mapCells } from './cells';
import type { GemKind } from './types';

const KINDS: Readonly<Record<string, GemKind>> = {
  o: 'plain',
  '-': 'line_h',
  '|': 'line_v',
  B: 'bomb',
  N: 'nova',
};

/**
 * Lays gems of type 0 from the top left, in rows parted by spaces: "o" plain, "-" and "|" line gems, "B" a
 * bomb, "N" a nova. The other types fill the rest in a pattern that holds no run and no move.
 */
export function layGems(board: JewelBoard, sketch: string): void {
  const rows = sketch.split(' ');
  board.grid = mapCells(({ r, c }) => {
    const kind = KINDS[rows[r]?.charAt(c) ?? ''];
    return kind ? { type: 0, kind } : { type: 1 + ((c + 2 * r) % 5), kind: 'plain' };
  });
}

/** Lays plates from the top left: a digit is crust of that hp, "s" is slag. */
export function layPlates(board: JewelBoard, sketch: string): void {
  const rows = sketch.split(' ');
  board.terrain = mapCells(({ r, c }) => {
    const sign = rows[r]?.charAt(c);
    if (sign === 's') return { kind: 'slag', hp: 1 };
    return Number(sign) > 0 ? { kind: 'crust', hp: Number(sign) } : { kind: 'none', hp: 0 };
  });
}
