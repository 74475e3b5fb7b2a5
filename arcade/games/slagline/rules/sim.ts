/*
 * Runs one game of falling billets: it feeds them in, moves them, settles them in the shaft and
 * pours full rows for points. Time enters through tick, and the player's moves are separate calls
 * that do nothing unless the state is falling. Both ways end in lockPiece, which either starts a
 * pour or brings the next billet. A pour goes back to falling once its time is up, while a billet
 * that finds no room leads to dying and then dead. What happens is queued as events until the
 * caller drains them.
 */
import { at } from '../../../frame/lists';
import type { RandomSource } from '../../../frame/random';
import { EventQueue } from '../../../frame/run/events';
import {
  BONUS,
  gravityMs,
  LOCK_RESETS,
  POURS,
  ROTATION_KICKS,
  type Rotation,
  rotatedCells,
  SHAFT,
  SOFT_DROP_MS,
  TIMES,
} from '../tables';
import type { SlaglineEvent } from './events';
import { type FeedEntry, makeBag } from './feed';
import { isFouled, isScrubbed, valuePour } from './pours';
import { Shaft } from './shaft';

/** The billet that falls. `x` and `y` are the upper left corner of its box; `y` may be above the shaft. */
export interface FallingBillet extends FeedEntry {
  readonly rot: Rotation;
  readonly x: number;
  readonly y: number;
}

export type SlaglineState = 'falling' | 'pouring' | 'dying' | 'dead';

/** The feed is never shorter than this before a billet is taken from it. */
const LEAST_QUEUE = 4;

/** The rotation after a turn to either side. */
const TURNS = {
  1: [1, 2, 3, 0],
  '-1': [3, 0, 1, 2],
} as const satisfies Record<string, readonly Rotation[]>;

/** One run. The scene steps it once a frame and drains its events. */
export class SlaglineSim {
  private readonly shaft = new Shaft();
  /**
   * The same arrays that the shaft changes in place, so they stay current without copying. The
   * shaft has to be created above them.
   */
  readonly grid = this.shaft.grid;
  readonly lockedAt = this.shaft.lockedAt;
  /**
   * Null while a pour glows and after an overflow. A move puts a new object here and leaves the
   * old one as it was.
   */
  cur: FallingBillet | null = null;
  readonly queue: FeedEntry[] = [];
  racked: FeedEntry | null = null;
  /** The rack takes one billet for every one that the feed brings. */
  rackUsed = false;

  state: SlaglineState = 'falling';
  /**
   * Row numbers taken when the pour starts. They stay right because no billet can settle until it
   * is over.
   */
  pourRows: readonly number[] = [];
  pourScrub: readonly number[] = [];

  score = 0;
  /** Clean rows so far. */
  pours = 0;
  /** Pours in a row without a fouled one. */
  combo = 0;
  /** Seconds of play. */
  t = 0;

  /**
   * Steps of heat let off so far. They are taken off for the rest of the run.
   */
  private vented = 0;
  /**
   * A count of clean rows, not a time.
   */
  private ventReadyAt = 0;
  private bagCount = 0;
  /** Milliseconds on the way to the next row. */
  private acc = 0;
  /**
   * In seconds, unlike the fall above, which is counted in milliseconds.
   */
  private lockTimer = 0;
  private lockResets = 0;
  private pourTimer = 0;
  private deathTimer = 0;
  private readonly events = new EventQueue<SlaglineEvent>();

  constructor(private readonly rng: RandomSource = Math.random) {
    this.refillQueue();
    this.spawnNext();
  }

  /**
   * Worked out from the clean rows and the vents: 25 rows and one vent give 1 + 2 - 1 = 2.
   */
  get heat(): number {
    return Math.max(1, 1 + Math.floor(this.pours / POURS.perHeat) - this.vented);
  }

  get canVent(): boolean {
    return this.state === 'falling' && this.heat > 1 && this.pours >= this.ventReadyAt;
  }

  /** Clean rows until the next vent. */
  get ventCooldown(): number {
    return Math.max(0, this.ventReadyAt - this.pours);
  }

  /**
   * Already true while the shaft is dying, before the dead event is out.
   */
  get dead(): boolean {
    return this.state === 'dying' || this.state === 'dead';
  }

  drain(): readonly SlaglineEvent[] {
    return this.events.drain();
  }

  /**
   * The clock runs in every state, and cells are stamped with it as they are written. A billet
   * that arrives at the end of a pour starts to fall with the next tick.
   */
  tick(dt: number, soft: boolean): void {
    this.t += dt;
    if (this.state === 'pouring') {
      this.pourTimer -= dt;
      if (this.pourTimer <= 0) this.resolvePour();
    } else if (this.state === 'dying') {
      this.deathTimer -= dt;
      if (this.deathTimer > 0) return;
      // Leaving the dying state here is what keeps the event from being sent twice.
      this.state = 'dead';
      this.events.push({ type: 'dead', score: this.score });
    } else if (this.cur) {
      // Falling comes first, so the lock is judged at the row that the billet has reached in this
      // tick.
      this.fall(dt, soft);
      this.rest(dt);
    }
  }

  private fall(dt: number, soft: boolean): void {
    const gravity = gravityMs(this.heat);
    const interval = soft ? Math.min(SOFT_DROP_MS, gravity) : gravity;
    this.acc += dt * 1000;
    // A long frame can cover several rows: 100 ms of soft drop at 38 ms a row moves two rows and
    // keeps 24 ms.
    while (this.acc >= interval) {
      this.acc -= interval;
      // The blocked step has used up its interval too, so with frames shorter than that a billet
      // at rest saves up no rows.
      if (!this.move(0, 1)) return;
      // A new row gives back the full lock time and all the delays.
      this.lockTimer = 0;
      this.lockResets = 0;
      if (soft) this.score += 1;
    }
  }

  private rest(dt: number): void {
    if (!this.isResting()) {
      // A billet slid over a gap starts its lock time afresh, but the delays it has spent come
      // back only when it falls.
      this.lockTimer = 0;
      return;
    }
    this.lockTimer += dt;
    if (this.lockTimer >= TIMES.lock) this.lockPiece();
  }

  shift(dir: -1 | 1): boolean {
    if (this.state !== 'falling' || !this.move(dir, 0)) return false;
    // After the move, since it asks whether the billet rests in its new place.
    this.delayLock();
    this.events.push({ type: 'shift' });
    return true;
  }

  rotate(dir: -1 | 1): boolean {
    const { cur } = this;
    if (this.state !== 'falling' || !cur) return false;
    const rot = TURNS[dir][cur.rot];
    // The first offset that fits wins, so a turn on the spot goes before any push to the side.
    const kick = ROTATION_KICKS.find(
      ([dx, dy]) => !this.shaft.collides(cur.def, rot, cur.x + dx, cur.y + dy),
    );
    if (!kick) return false;
    this.cur = { ...cur, rot, x: cur.x + kick[0], y: cur.y + kick[1] };
    this.delayLock();
    this.events.push({ type: 'rotate' });
    return true;
  }

  /** Puts the billet aside and takes the racked one, or the next of the feed. */
  rack(): boolean {
    const { cur, racked } = this;
    if (this.state !== 'falling' || !cur || this.rackUsed) return false;
    // Only shape and metal are kept; the billet comes back unturned and at the top.
    this.racked = { def: cur.def, metal: cur.metal };
    if (!(racked ? this.spawnPiece(racked) : this.spawnNext())) return false;
    // Has to follow the spawn, because spawnNext clears this flag.
    this.rackUsed = true;
    this.events.push({ type: 'rack' });
    return true;
  }

  /** Lets off one step of heat, at the price of the chain. */
  vent(): boolean {
    if (!this.canVent) return false;
    this.vented += 1;
    this.combo = 0;
    this.ventReadyAt = this.pours + POURS.perVent;
    // The heat is derived from the vents, so this is already the lower level.
    this.events.push({ type: 'vent', level: this.heat });
    return true;
  }

  hardDrop(): void {
    if (this.state !== 'falling' || !this.cur) return;
    const rows = this.ghostDrop();
    this.move(0, rows);
    // Two points a row, not multiplied by the heat. The lock follows at once, without the time at
    // rest.
    this.score += 2 * rows;
    this.events.push({ type: 'hardDrop', rows });
    this.lockPiece();
  }

  /** How many rows the billet can still fall. */
  ghostDrop(): number {
    const { cur } = this;
    if (!cur) return 0;
    let rows = 0;
    // Ends at the floor at the latest, since cells below the shaft count as solid.
    while (!this.shaft.collides(cur.def, cur.rot, cur.x, cur.y + rows + 1)) rows++;
    return rows;
  }

  private move(dx: number, dy: number): boolean {
    const { cur } = this;
    if (!cur || this.shaft.collides(cur.def, cur.rot, cur.x + dx, cur.y + dy)) return false;
    this.cur = { ...cur, x: cur.x + dx, y: cur.y + dy };
    return true;
  }

  private isResting(): boolean {
    const { cur } = this;
    return cur !== null && this.shaft.collides(cur.def, cur.rot, cur.x, cur.y + 1);
  }

  /**
   * A billet in the air spends none of its delays. Once they are used up, the timer runs on
   * whatever the player does.
   */
  private delayLock(): void {
    if (this.lockResets >= LOCK_RESETS || !this.isResting()) return;
    this.lockTimer = 0;
    this.lockResets += 1;
  }

  /**
   * A bag is made at the heat of this moment, so billets already waiting do not change when the
   * heat does. With three left, a bag of eight makes eleven.
   */
  private refillQueue(): void {
    while (this.queue.length < LEAST_QUEUE) {
      this.queue.push(...makeBag(this.heat, this.bagCount, this.rng));
      this.bagCount += 1;
    }
  }

  private spawnNext(): boolean {
    this.refillQueue();
    const next = this.queue.shift();
    if (!next || !this.spawnPiece(next)) return false;
    // Cleared only for a billet from the feed. One that comes out of the rack leaves it alone,
    // which stops endless swapping.
    this.rackUsed = false;
    return true;
  }

  /** In the middle of the top row, or one row higher when that is taken; else the shaft overflows. */
  private spawnPiece({ def, metal }: FeedEntry): boolean {
    const x = Math.floor((SHAFT.cols - def.box) / 2);
    // Lifts the box so that its highest filled cell is in row 0: the copper bar fills row 1 of its
    // box and starts at y = -1.
    const top = -Math.min(...def.cells.map(([, row]) => row));
    const y = [top, top - 1].find((row) => !this.shaft.collides(def, 0, x, row));
    if (y === undefined) {
      this.topOut();
      return false;
    }
    this.cur = { def, metal, rot: 0, x, y };
    this.lockTimer = 0;
    this.lockResets = 0;
    this.acc = 0;
    return true;
  }

  private lockPiece(): void {
    const { cur } = this;
    if (!cur) return;
    const cells = rotatedCells(cur.def, cur.rot).map(([col, row]) => [cur.x + col, cur.y + row] as const);
    const isSnug = this.shaft.isSnug(cells);

    this.cur = null;
    for (const [x, y] of cells) this.shaft.write(x, y, cur.metal, this.t);
    // The cells inside the shaft are written and stay visible, but an overflow neither reports a
    // lock nor pours full rows.
    if (cells.some(([, y]) => y < 0)) {
      this.topOut();
      return;
    }
    this.events.push({ type: 'lock', metal: cur.metal });
    if (isSnug) {
      const score = BONUS.snug * this.heat;
      this.score += score;
      this.events.push({ type: 'snug', score });
    }

    const rows = this.shaft.fullRows();
    if (rows.length > 0) this.startPour(rows);
    else this.spawnNext();
  }

  private startPour(rows: readonly number[]): void {
    this.state = 'pouring';
    this.pourRows = rows;
    // The full rows where flux burns the slag off.
    this.pourScrub = rows.filter((row) => isScrubbed(at(this.grid, row)));
    this.pourTimer = TIMES.pour;
    this.events.push({ type: 'pourStart', rows, scrub: this.pourScrub });
  }

  private resolvePour(): void {
    const rows = this.pourRows;
    // Valued before the grid changes, and with the chain as it was before this pour.
    const { points, ...value } = valuePour(
      rows.map((row) => at(this.grid, row)),
      this.combo,
    );
    const fouled = rows.filter((row) => isFouled(at(this.grid, row)));
    const clean = rows.filter((row) => !fouled.includes(row));
    // Dross comes first, because removing a row shifts those above it and would make their numbers
    // stale. The clean rows then go from the top down, so the ones still to be removed keep their
    // numbers.
    for (const row of fouled) this.shaft.leaveDross(row, this.t);
    for (const row of clean) this.shaft.removeRow(row);

    // Read before the clean rows are added, so a pour that raises the heat is still paid at the
    // old one.
    const { heat } = this;
    const score = points * heat;
    this.score += score;
    this.combo = clean.length > 0 && fouled.length === 0 ? this.combo + 1 : 0;
    this.pours += clean.length;
    // Fouled row 16 between clean rows 15 and 17 ends up in row 17: only the one removed below it
    // lets it sink.
    const fouledRows = fouled.map((row) => row + clean.filter((other) => other > row).length);
    this.events.push({ type: 'pour', rows, ...value, fouledRows, combo: this.combo, score });
    if (this.heat > heat) this.events.push({ type: 'heat', level: this.heat });

    this.pourRows = [];
    this.pourScrub = [];
    // Set before the spawn, which may overflow the shaft and must have the last word on the state.
    this.state = 'falling';
    this.spawnNext();
  }

  private topOut(): void {
    this.state = 'dying';
    this.deathTimer = TIMES.dying;
    this.cur = null;
    this.events.push({ type: 'topout' });
  }
}
