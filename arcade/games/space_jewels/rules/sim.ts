import { DIRECTION_KEYS } from '../../../frame/grid';
import type { RandomSource } from '../../../frame/random';
import { EventQueue } from '../../../frame/run/events';
import {
  HINT_IDLE_SECONDS,
  JEWEL_BOARD_SIZE,
  JEWEL_SCORES,
  JEWEL_START_MOVES,
  LOW_MOVES,
  REFUND_FROM_STEP,
  REFUND_MOVES,
  VAULT_MOVES,
} from '../tables/tuning';
import { JewelBoard } from './board';
import { distance, neighbour } from './cells';
import type { JewelEvent, JewelPlan, Move, Pos } from './types';

/** Yields wherever the player should see what has happened before more does. */
type Phases = Generator<void, void, void>;

/**
 * One run. A turn takes no time of its own: it advances by one phase at each `continueTurn`, so the scene
 * sets the pace and the score and moves are always those of the phase on the screen.
 */
export class JewelsSim {
  readonly events = new EventQueue<JewelEvent>();
  readonly board: JewelBoard;
  /** Input counts only while "idle". */
  state: 'idle' | 'busy' | 'over' = 'idle';
  moves = JEWEL_START_MOVES;
  score = 0;
  selected: Pos | null = null;
  cursor: Pos = { r: JEWEL_BOARD_SIZE - 1, c: 0 };
  cursorShown = false;
  hint: Move | null = null;
  private idleFor = 0;
  private turn: Phases | null = null;

  constructor(random: RandomSource = Math.random) {
    this.board = new JewelBoard(random);
  }

  get vault(): number {
    return this.board.vaultIndex;
  }

  updateHint(dt: number): void {
    if (this.state !== 'idle') return;
    this.idleFor += dt;
    if (this.idleFor >= HINT_IDLE_SECONDS) this.hint ??= this.board.findMove();
  }

  /** The player did something, so the wait for a hint starts again. */
  wake(): void {
    this.idleFor = 0;
    this.hint = null;
  }

  handleKeys(pressed: ReadonlySet<string>): void {
    if (this.state !== 'idle' || pressed.size === 0) return;
    this.wake();
    for (const key of pressed) {
      const step = DIRECTION_KEYS.get(key);
      if (!step) continue;
      this.cursor = neighbour(this.cursor, step) ?? this.cursor;
      this.cursorShown = true;
    }
    if (!pressed.has('space') && !pressed.has('enter')) return;
    this.cursorShown = true;
    this.onCellTap(this.cursor);
  }

  onCellTap(pos: Pos): void {
    if (this.state !== 'idle') return;
    const { selected } = this;
    if (selected && distance(selected, pos) === 0) {
      this.selected = null;
    } else if (selected && distance(selected, pos) === 1) {
      this.trySwap(selected, pos);
    } else {
      this.selected = pos;
      this.events.push({ kind: 'select', hasMove: this.board.hasMoveAt(pos) });
    }
  }

  /** Starts a turn with two neighbours. A special that the swap makes goes to `b` if it can. */
  trySwap(a: Pos, b: Pos): void {
    if (this.state !== 'idle') return;
    this.state = 'busy';
    this.selected = null;
    this.wake();
    this.events.push({ kind: 'swap', move: { a, b } });
    this.turn = this.playTurn({ a, b });
  }

  continueTurn(): void {
    if (!this.turn?.next().done) return;
    this.turn = null;
    if (this.state === 'busy') this.state = 'idle';
  }

  private *playTurn(move: Move): Phases {
    const { board, events } = this;
    board.swap(move.a, move.b);
    const plan = board.planSwap(move);
    if (!plan) {
      board.swap(move.a, move.b);
      yield events.push({ kind: 'invalid', move });
      return;
    }

    this.moves--;
    yield* this.cascade(plan, { refunds: true });
    if (this.moves <= 0) return yield* this.finale();

    if (this.moves <= LOW_MOVES) events.push({ kind: 'lowMoves' });
    if (!board.hasMove()) {
      board.shuffle();
      yield events.push({ kind: 'shuffle' });
    }
  }

  private *cascade(first: JewelPlan, { refunds }: { readonly refunds: boolean }): Phases {
    const { board, events } = this;
    let plan = first;
    for (let step = 1; ; step++) {
      this.score += plan.score;
      if (refunds && step >= REFUND_FROM_STEP) {
        this.moves += REFUND_MOVES;
        events.push({ kind: 'refund' });
      }
      board.applyClear(plan);
      yield events.push({ kind: 'clear', plan, step });
      yield events.push({ kind: 'fall', fall: board.collapse() });
      if (board.vaultCleared()) yield this.descend();

      const runs = board.findRuns();
      if (runs.length === 0) return;
      plan = board.planClear(runs, step + 1, null);
    }
  }

  private descend(): void {
    this.score += JEWEL_SCORES.vaultClear;
    this.moves += VAULT_MOVES;
    this.board.loadVault(this.vault + 1);
    this.events.push({ kind: 'vault', vault: this.vault });
  }

  /** The run ends here even if a vault that is cleared on the way adds moves. */
  private *finale(): Phases {
    const plan = this.board.planFinale(1);
    if (plan) {
      this.events.push({ kind: 'finale' });
      yield* this.cascade(plan, { refunds: false });
    }
    this.state = 'over';
    this.events.push({ kind: 'over' });
  }
}
