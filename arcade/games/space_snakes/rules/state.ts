import { type Cell, RIGHT, type UnitStep } from '../../../frame/grid';
import { at } from '../../../frame/lists';
import { clamp } from '../../../frame/maths';
import { pick, type RandomSource } from '../../../frame/random';
import { EventQueue } from '../../../frame/run/events';
import type { PodTarget } from '../tables/pods';
import { sectorLayout } from '../tables/sectors';
import {
  BOARD_FULL_POINTS,
  BRAKE,
  CHAIN,
  ENDING_SECONDS,
  MIN_TRIMMED_LENGTH,
  PACE,
  startBody,
} from '../tables/tuning';
import { ALL_CELLS, cellIndex, hasCell, neighbours, occupancy, onGrid } from './cells';
import type { Bonus, Cargo, Drone, SnakeEvent, StaticHazard } from './types';

/** Everything that a run consists of, with the queries and small changes that all rules share. */
export class SnakesState implements PodTarget {
  /** Head first. */
  snake: Cell[] = [...startBody];
  dir: UnitStep = RIGHT;
  /** The energy cell. */
  food: Cell = { x: -1, y: -1 };
  bonus: Bonus | null = null;
  debris: readonly Cell[] = [];
  walls: readonly Cell[] = [];
  drones: Drone[] = [];
  cargo: Cargo | null = null;
  deathCell: Cell | null = null;
  readonly events = new EventQueue<SnakeEvent>();
  /** Seconds since the start. */
  t = 0;
  score = 0;
  pelletsEaten = 0;
  /** Steps left with wrapping edges. */
  wormhole = 0;
  surges = 0;
  stepMs: number = PACE.slowest;
  floorMs: number = PACE.startFloor;
  dead = false;
  won = false;
  ending = false;
  /** Seconds left of the ending. */
  endT = 0;
  /** Whether the player has made a turn yet. */
  steered = false;
  sector = 1;
  sectorPellets = 0;
  sectorBannerT = 0;
  /** The chain level. */
  combo = 0;
  comboSteps = 0;
  /** Steps left in which the serpent passes through itself. */
  phaseSteps = 0;
  ventCooldown = 0;
  graces: number = BRAKE.graces;
  /** Steps for which the brake still holds the serpent. */
  braking = 0;
  stepIndex = 0;
  turnQueue: UnitStep[] = [];
  growthDebt = 0;
  /** Milliseconds towards the next step. */
  acc = 0;
  /** Scored since the last energy cell. */
  nearMisses = 0;
  lastPing = -99;

  constructor(readonly rng: RandomSource) {}

  get finished(): boolean {
    return this.ending && this.endT <= 0;
  }

  get interval(): number {
    return this.stepMs + (this.cargo?.held ? PACE.cargoDrag : 0);
  }

  get sectorName(): string {
    return sectorLayout(this.sector).name;
  }

  /** The speed, from 0 at the slowest to 1 at the fastest. */
  get heat(): number {
    return clamp((PACE.slowest - this.stepMs) / (PACE.slowest - PACE.fastest), 0, 1);
  }

  get comboMult(): number {
    return 1 + CHAIN.multPerLevel * (clamp(this.combo, 1, CHAIN.cap) - 1);
  }

  get length(): number {
    return this.snake.length;
  }

  get head(): Cell {
    return at(this.snake, 0);
  }

  addScore(points: number): void {
    this.score += points;
  }

  grow(segments: number): void {
    this.growthDebt += segments;
  }

  trimTail(segments: number): void {
    this.snake.splice(Math.max(MIN_TRIMMED_LENGTH, this.length - segments));
  }

  slower(ms: number): void {
    this.stepMs = Math.min(PACE.slowest, this.stepMs + ms);
  }

  /** Speeds the serpent up, and lowers the floor of the interval for the rest of the run. */
  surge(ms: number): void {
    this.floorMs = Math.max(PACE.fastest, this.floorMs - ms);
    this.stepMs = Math.max(this.floorMs, this.stepMs - ms);
    this.surges++;
  }

  startWormhole(steps: number): void {
    this.wormhole = steps;
  }

  wallAt(x: number, y: number): boolean {
    return hasCell(this.walls, { x, y });
  }

  debrisAt(x: number, y: number): boolean {
    return hasCell(this.debris, { x, y });
  }

  droneAt(x: number, y: number): boolean {
    return hasCell(this.drones, { x, y });
  }

  /** What the head would hit in a cell, apart from the body. */
  staticHazardAt(x: number, y: number): StaticHazard | null {
    if (!onGrid({ x, y })) return this.wormhole > 0 ? null : 'edge';
    if (this.wallAt(x, y)) return 'wall';
    if (this.debrisAt(x, y)) return 'debris';
    return this.droneAt(x, y) ? 'drone' : null;
  }

  /** How many neighbours of the head are dangerous. The neck is always one of them, and does not count. */
  adjacentThreats(): number {
    const body = this.snake.slice(2);
    const isThreat = (cell: Cell) => this.staticHazardAt(cell.x, cell.y) !== null || hasCell(body, cell);
    return neighbours(this.head).filter(isThreat).length;
  }

  /** Where the serpent has something to fetch or to deliver. */
  get pickups(): Cell[] {
    const { food, bonus, cargo } = this;
    const cells = [food];
    if (bonus) cells.push(bonus);
    if (cargo) cells.push({ x: cargo.padX, y: cargo.padY });
    if (cargo && !cargo.held) cells.push(cargo);
    return cells;
  }

  /** Row by row: a seeded run depends on the order. */
  freeCells(exclude?: (cell: Cell) => boolean): Cell[] {
    const taken = occupancy([...this.snake, ...this.pickups, ...this.debris, ...this.walls, ...this.drones]);
    return ALL_CELLS.filter((cell) => !taken[cellIndex(cell)] && !exclude?.(cell));
  }

  /** One random draw, or none when no cell is free. */
  randFreeCell(exclude?: (cell: Cell) => boolean): Cell | null {
    const free = this.freeCells(exclude);
    return free.length > 0 ? pick(free, this.rng) : null;
  }

  die(cell: Cell): void {
    this.deathCell = cell;
    this.events.push({ kind: 'death', ...cell });
    this.endRun('lost');
  }

  endRun(outcome: 'won' | 'lost'): void {
    if (this.ending) return;
    this.ending = true;
    this.won = outcome === 'won';
    this.dead = !this.won;
    this.endT = ENDING_SECONDS;
    if (!this.won) return;
    this.addScore(BOARD_FULL_POINTS);
    this.events.push({ kind: 'win' });
  }
}
