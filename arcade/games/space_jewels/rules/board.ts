import { DOWN, RIGHT, UNIT_STEPS } from '../../../frame/grid';
import { at } from '../../../frame/lists';
import { type RandomSource, shuffleBag } from '../../../frame/random';
import { GEMS } from '../tables/gems';
import { JEWEL_BOARD_SIZE } from '../tables/tuning';
import {
  ALL_CELLS,
  cellIndex,
  gemType,
  getCell,
  LINES,
  mapCells,
  neighbour,
  setCell,
  swapCells,
} from './cells';
import { isComboSwap } from './combos';
import { planClear, planComboSwap, planFinale } from './plans';
import { findRuns, runsThrough } from './runs';
import type { Fall, Gem, Grid, JewelPlan, JewelRun, Move, Plate, Pos, Terrain } from './types';
import { buildTerrain } from './vaults';

const MOST_DEALS = 33;
const MOST_SHUFFLES = 200;

/** Every pair of neighbours once, in reading order, the right partner before the lower one. */
export const ALL_SWAPS: readonly Move[] = ALL_CELLS.flatMap((a) =>
  [RIGHT, DOWN].flatMap((step) => {
    const b = neighbour(a, step);
    return b ? [{ a, b }] : [];
  }),
);

/** The gems, and the plates of the vault under them. It plans a step first and applies it afterwards. */
export class JewelBoard {
  grid: Grid = mapCells(() => null);
  terrain: Terrain = [];
  vaultIndex = 0;

  constructor(readonly rng: RandomSource = Math.random) {
    this.reset();
    this.loadVault(0);
  }

  at(r: number, c: number): Gem | null {
    return getCell(this.grid, { r, c });
  }

  typeAt(r: number, c: number): number {
    return gemType(this.grid, r, c);
  }

  roll(): number {
    return Math.floor(this.rng() * GEMS.length);
  }

  /** Plain gems without a run. */
  deal(): void {
    for (const { r, c } of ALL_CELLS) {
      const endsRun = (type: number) =>
        (type === this.typeAt(r, c - 1) && type === this.typeAt(r, c - 2)) ||
        (type === this.typeAt(r - 1, c) && type === this.typeAt(r - 2, c));
      let type = this.roll();
      while (endsRun(type)) type = this.roll();
      setCell(this.grid, { r, c }, { type, kind: 'plain' });
    }
  }

  reset(): void {
    for (let deals = 0; deals < MOST_DEALS; deals++) {
      this.deal();
      if (this.hasMove()) return;
    }
  }

  swap(a: Pos, b: Pos): void {
    swapCells(this.grid, a, b);
  }

  loadVault(vault: number): void {
    this.vaultIndex = vault;
    this.terrain = buildTerrain(vault);
  }

  plateAt(r: number, c: number): Plate | null {
    return getCell(this.terrain, { r, c });
  }

  platesLeft(): number {
    let left = 0;
    for (const row of this.terrain) for (const { hp } of row) if (hp > 0) left++;
    return left;
  }

  vaultCleared(): boolean {
    return this.platesLeft() === 0;
  }

  findRuns(): JewelRun[] {
    return findRuns(this.grid);
  }

  isComboSwap(a: Pos, b: Pos): boolean {
    return isComboSwap(this.grid, a, b);
  }

  planClear(runs: readonly JewelRun[], mult: number, swapCell: Pos | null): JewelPlan {
    return planClear(this, runs, mult, swapCell);
  }

  /** A nova with a line gem or bomb converts gems of the grid: whoever only weighs a move plans on a copy. */
  planComboSwap(a: Pos, b: Pos, mult: number): JewelPlan {
    return planComboSwap(this, a, b, mult);
  }

  /** The first step of a swap that has just been made; null when it is no valid move. */
  planSwap({ a, b }: Move): JewelPlan | null {
    if (this.isComboSwap(a, b)) return this.planComboSwap(a, b, 1);
    const runs = this.findRuns();
    return runs.length === 0 ? null : this.planClear(runs, 1, b);
  }

  /** Sets off every special; null when there is none. */
  planFinale(mult: number): JewelPlan | null {
    return planFinale(this, mult);
  }

  applyClear({ cleared, created, plates }: JewelPlan): void {
    for (const { pos } of cleared) setCell(this.grid, pos, null);
    for (const { pos, type, kind } of created) setCell(this.grid, pos, { type, kind });
    for (const { pos, kind, to } of plates) setCell(this.terrain, pos, { kind, hp: to });
  }

  /** New gems may form runs: those are the next step of the chain. */
  collapse(): Fall {
    const moves: Fall['moves'][number][] = [];
    const spawns: Fall['spawns'][number][] = [];
    for (const c of LINES) {
      let free = JEWEL_BOARD_SIZE - 1;
      for (let r = free; r >= 0; r--) {
        if (!this.at(r, c)) continue;
        const move = { from: { r, c }, to: { r: free--, c } };
        if (move.to.r === r) continue;
        this.swap(move.from, move.to);
        moves.push(move);
      }
      for (let r = free; r >= 0; r--) {
        const type = this.roll();
        setCell(this.grid, { r, c }, { type, kind: 'plain' });
        spawns.push({ pos: { r, c }, type, height: free - r + 1 });
      }
    }
    return { moves, spawns };
  }

  /** The first valid swap in reading order, not the best one. */
  findMove(): Move | null {
    return ALL_SWAPS.find(({ a, b }) => this.isMove(a, b)) ?? null;
  }

  hasMove(): boolean {
    return this.findMove() !== null;
  }

  hasMoveAt(pos: Pos): boolean {
    return UNIT_STEPS.some((step) => {
      const other = neighbour(pos, step);
      return other !== null && this.isMove(pos, other);
    });
  }

  /** Where no order of these gems will do, new ones are dealt. The specials keep their kinds either way. */
  shuffle(): void {
    let gems = this.grid.flat().filter((gem) => gem !== null);
    for (let attempt = 0; attempt < MOST_SHUFFLES; attempt++) {
      gems = shuffleBag(gems, this.rng);
      this.grid = mapCells((pos) => at(gems, cellIndex(pos)));
      if (this.findRuns().length === 0 && this.hasMove()) return;
    }
    this.reset();
    this.grid = mapCells((pos) => ({ type: this.typeAt(pos.r, pos.c), kind: at(gems, cellIndex(pos)).kind }));
  }

  private isMove(a: Pos, b: Pos): boolean {
    return this.isComboSwap(a, b) || this.testSwap(a, b);
  }

  private testSwap(a: Pos, b: Pos): boolean {
    this.swap(a, b);
    const makesRun = runsThrough(this.grid, a) || runsThrough(this.grid, b);
    this.swap(a, b);
    return makesRun;
  }
}
