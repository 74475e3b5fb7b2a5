import { type Cell, LEFT, type UnitStep } from '../../../frame/grid';
import type { RandomSource } from '../../../frame/random';
import { EventQueue } from '../../../frame/run/events';
import type { MazeBoard } from '../tables/board';
import { mazeFor } from '../tables/mazes';
import { MUDGIN_TUNING } from '../tables/tuning';
import { type Mover, restingAt, tileOf } from './mover';
import type { Glut, GobbleEvent, Phase } from './types';

/** Everything that one run consists of. Times are in seconds. */
export class GobbleState {
  readonly events = new EventQueue<GobbleEvent>();
  level = 1;
  board: MazeBoard = mazeFor(1);
  score = 0;
  /** Spare lives: -1 once the run is over. */
  lives: number = MUDGIN_TUNING.spareLives;
  extraLifeGiven = false;
  beatBest = false;

  phase: Phase = 'ready';
  phaseT = 0;
  /** The headline of the phase. */
  message = '';
  /** Play stops for this long after a gobble. */
  freezeT = 0;

  /** The indices of the tiles that still hold one. */
  readonly grubs = new Set<number>();
  readonly caps = new Set<number>();
  /** Grubs eaten on this level. */
  eaten = 0;
  totalPellets = 0;
  /** The values of `eaten` at which a pie is still to come. */
  pieDrops: number[] = [];
  pieAt: Cell | null = null;
  pieT = 0;

  /** The player's Mudgin. */
  pl: Mover = restingAt(this.board.spawn, LEFT);
  /** A requested direction waits here until it can be taken or another replaces it. */
  nextDir: UnitStep | null = null;
  /** The player has swiped. */
  steered = false;
  /** Tiles walked. */
  hopPhase = 0;

  gluts: Glut[] = [];
  frightT = 0;
  frightMax = 0;
  /** How many Gluts the last sporecap frightened, and how many were gobbled since. */
  capTargets = 0;
  chain = 0;
  /** The Gluts take turns at scattering to their corners and chasing. */
  scatter = true;
  modeT = 0;

  constructor(
    /** The best score before this run, or 0. */
    readonly best: number,
    readonly random: RandomSource,
  ) {}

  get face(): UnitStep {
    return this.pl.dir;
  }

  get pelletsLeft(): number {
    return this.grubs.size + this.caps.size;
  }

  get frightEnding(): boolean {
    return this.frightT > 0 && this.frightT < MUDGIN_TUNING.frightWarnT;
  }

  hasPellet(index: number): boolean {
    return this.grubs.has(index) || this.caps.has(index);
  }

  setPhase(phase: Phase, seconds = 0, message = ''): void {
    this.phase = phase;
    this.phaseT = seconds;
    this.message = message;
  }

  addScore(points: number): void {
    this.score += points;
    if (!this.extraLifeGiven && this.score >= MUDGIN_TUNING.extraLifeAt) {
      this.extraLifeGiven = true;
      this.lives++;
      this.events.push({ kind: 'extraLife', at: tileOf(this.pl) });
    }
    if (!this.beatBest && this.best > 0 && this.score > this.best) {
      this.beatBest = true;
      this.events.push({ kind: 'newBest', at: tileOf(this.pl) });
    }
  }
}
