import { at, expire } from '../../../frame/lists';
import { TAU } from '../../../frame/maths';
import { mixColor } from '../../../frame/palette';
import { isFouled } from '../rules/pours';
import type { SlaglineSim } from '../rules/sim';
import { type MetalId, SHAFT, SLAGLINE_METALS, TIMES } from '../tables';
import { WHITE_HOT } from './heat';

/** Positions and speeds are in cells, times in seconds. */
interface Ember {
  x: number;
  y: number;
  readonly speed: number;
  readonly phase: number;
}

/** Metal that runs down the shaft from a poured row. */
interface Drain {
  readonly row: number;
  readonly color: number;
  readonly max: number;
  life: number;
}

/** The trail of a hard drop in one column, ending above `row`. */
interface Streak {
  readonly col: number;
  readonly row: number;
  readonly rows: number;
  life: number;
}

interface Puff {
  x: number;
  y: number;
  readonly vx: number;
  vy: number;
  r: number;
  life: number;
  readonly max: number;
  readonly color: number;
}

export const SCRUB_COLOR = 0x8fe6a8;
export const STEAM_COLOR = 0xcfe4ee;
const SMOKE_COLOR = 0x241c18;

export const STREAK_S = 0.16;
const EMBERS = 48;
const MOST_PUFFS = 90;
/** How fast rows come down into the room of a poured one, in cells per second. */
const SETTLE_SPEED = 26;

/** The fire behind the rules: what glows, runs and smokes without changing the game. */
export class Furnace {
  readonly embers: readonly Ember[] = Array.from({ length: EMBERS }, () => ({
    x: Math.random() * SHAFT.cols,
    y: Math.random() * SHAFT.rows,
    speed: 0.8 + 1.2 * Math.random(),
    phase: TAU * Math.random(),
  }));
  readonly drains: Drain[] = [];
  readonly puffs: Puff[] = [];
  readonly streaks: Streak[] = [];
  /** How far above its place each row is still drawn after a pour, in cells. */
  readonly lift = new Array<number>(SHAFT.rows).fill(0);
  /** The rows that this pour takes out. */
  private runOff: readonly number[] = [];
  /** 1 right after a vent. */
  ventFlash = 0;

  step(dt: number): void {
    for (const ember of this.embers) {
      ember.y -= ember.speed * dt;
      if (ember.y >= 0) continue;
      ember.y = SHAFT.rows + 2 * Math.random();
      ember.x = Math.random() * SHAFT.cols;
    }
    expire(this.drains, dt);
    expire(this.puffs, dt);
    expire(this.streaks, dt);
    for (const puff of this.puffs) {
      puff.x += puff.vx * dt;
      puff.y += puff.vy * dt;
      puff.vy *= 1 - 0.9 * dt;
      puff.r += 0.5 * dt;
    }
    for (let row = 0; row < SHAFT.rows; row++) {
      this.lift[row] = Math.max(0, (this.lift[row] ?? 0) - SETTLE_SPEED * dt);
    }
    this.ventFlash = Math.max(0, this.ventFlash - 1.6 * dt);
  }

  /** Over each column of the billet that has been written just now. */
  startStreaks({ lockedAt, grid, t }: SlaglineSim, rows: number): void {
    for (let col = 0; col < SHAFT.cols; col++) {
      const row = lockedAt.findIndex((times, y) => times[col] === t && grid[y]?.[col]);
      if (row > 0) this.streaks.push({ col, row, rows, life: STREAK_S });
    }
  }

  startDrains(sim: SlaglineSim): void {
    this.runOff = sim.pourRows.filter((row) => !isFouled(at(sim.grid, row)));
    for (const row of sim.pourRows) {
      const color = sim.pourScrub.includes(row)
        ? SCRUB_COLOR
        : mixColor(SLAGLINE_METALS[dominantMetal(at(sim.grid, row))].color, WHITE_HOT, 0.45);
      const max = TIMES.pour + 0.45;
      this.drains.push({ row, color, max, life: max });
    }
  }

  /** The rows above the poured ones are on their way down. */
  startSettling(): void {
    for (const row of this.runOff) {
      // A row takes its lift along as it comes down.
      this.lift.copyWithin(1, 0, row);
      for (let above = 0; above <= row; above++) this.lift[above] = (this.lift[above] ?? 0) + 1;
    }
    this.runOff = [];
  }

  /** Dark smoke over the dross that a fouled pour has left. */
  smoke(sim: SlaglineSim, rows: readonly number[]): void {
    for (const row of rows) {
      sim.grid[row]?.forEach((cell, col) => {
        if (cell !== 'dross') return;
        for (let i = 0; i < 3; i++) {
          this.puff({
            x: col + 0.2 + 0.6 * Math.random(),
            y: row + 0.5,
            vx: 0.5 * (Math.random() - 0.5),
            vy: -(0.7 + 0.9 * Math.random()),
            r: 0.18 + 0.16 * Math.random(),
            life: 0.7 + 0.6 * Math.random(),
            max: 1.3,
            color: SMOKE_COLOR,
          });
        }
      });
    }
  }

  steam(): void {
    this.ventFlash = 1;
    for (let i = 0; i < 26; i++) {
      this.puff({
        x: SHAFT.cols * Math.random(),
        y: 17.7 + 0.4 * Math.random(),
        vx: 1.4 * (Math.random() - 0.5),
        vy: -(1.8 + 2.2 * Math.random()),
        r: 0.22 + 0.3 * Math.random(),
        life: 0.8 + 0.7 * Math.random(),
        max: 1.5,
        color: STEAM_COLOR,
      });
    }
  }

  private puff(puff: Puff): void {
    if (this.puffs.length < MOST_PUFFS) this.puffs.push(puff);
  }
}

/** The material with the most cells; the first from the left wins a tie. */
function dominantMetal(row: readonly (MetalId | null)[]): MetalId {
  const counts = new Map<MetalId, number>();
  for (const cell of row) if (cell) counts.set(cell, (counts.get(cell) ?? 0) + 1);
  let [most, best]: [MetalId, number] = ['iron', 0];
  for (const [metal, count] of counts) if (count > best) [most, best] = [metal, count];
  return most;
}
