import { DIRECTION_KEYS, LEFT, type UnitStep } from '../../../frame/grid';
import type { RandomSource } from '../../../frame/random';
import { TILE } from '../tables/board';
import { mazeFor } from '../tables/mazes';
import { MUDGIN_TUNING, PHASE_TIMES } from '../tables/tuning';
import { checkCollisions } from './collisions';
import { endFright, glutsInDen, moveGluts, tickModes } from './gluts';
import { restingAt } from './mover';
import { movePlayer } from './mudgin';
import { tickPie } from './pickups';
import { GobbleState } from './state';

export const MAZE_KEYS = DIRECTION_KEYS;

/** One run: its levels, lives and phases. */
export class GobbleSim extends GobbleState {
  constructor(best = 0, random: RandomSource = Math.random) {
    super(best, random);
    this.startLevel(1, PHASE_TIMES.firstLevel);
  }

  steer(dir: UnitStep): void {
    this.steered = true;
    this.nextDir = dir;
  }

  /** A new press replaces a waiting request. A held key only asks again when none waits. */
  steerByKeys(pressed: Iterable<string>, held: Iterable<string>): void {
    this.requestLast(pressed);
    if (!this.nextDir) this.requestLast(held);
  }

  step(dt: number): void {
    if (this.phase === 'over') return;
    if (this.phase === 'play') {
      if (this.freezeT > 0) this.freezeT -= dt;
      else this.play(dt);
      return;
    }
    this.phaseT -= dt;
    if (this.phaseT > 0) return;
    if (this.phase === 'ready') this.setPhase('play');
    else if (this.phase === 'dying') this.spendLife();
    else this.startLevel(this.level + 1, PHASE_TIMES.nextLevel);
  }

  startLevel(level: number, readyTime: number = PHASE_TIMES.nextLevel): void {
    this.level = level;
    this.board = mazeFor(level);
    this.grubs.clear();
    this.caps.clear();
    for (const [index, tile] of [...this.board.maze.join('')].entries()) {
      if (tile === TILE.grub) this.grubs.add(index);
      else if (tile === TILE.cap) this.caps.add(index);
    }
    this.totalPellets = this.pelletsLeft;
    this.eaten = 0;
    this.pieDrops = [1, 2].map((thirds) => Math.floor((thirds * this.totalPellets) / 3));
    this.getReady(readyTime, this.levelBanner());
  }

  private levelBanner(): string {
    return `LEVEL ${this.level} · ${this.board.name.toUpperCase()}`;
  }

  private requestLast(keys: Iterable<string>): void {
    for (const key of keys) this.nextDir = MAZE_KEYS.get(key) ?? this.nextDir;
  }

  private play(dt: number): void {
    tickModes(this, dt);
    movePlayer(this, dt);
    moveGluts(this, dt);
    tickPie(this, dt);
    checkCollisions(this);
    if (this.phase !== 'play' || this.pelletsLeft > 0) return;
    this.addScore(MUDGIN_TUNING.clearBonus);
    this.setPhase('clear', PHASE_TIMES.clear, 'MAZE CLEAR!');
    this.events.push({ kind: 'clear' });
  }

  private spendLife(): void {
    this.lives--;
    if (this.lives >= 0) {
      this.getReady(PHASE_TIMES.nextLife, 'READY?');
      return;
    }
    this.setPhase('over');
    this.events.push({ kind: 'over' });
  }

  private getReady(seconds: number, message: string): void {
    this.resetPositions();
    this.setPhase('ready', seconds, message);
    this.events.push({ kind: 'ready' });
  }

  /** The pellets stay as they are. */
  private resetPositions(): void {
    this.pl = restingAt(this.board.spawn, LEFT);
    this.nextDir = null;
    this.hopPhase = 0;
    this.gluts = glutsInDen(this.board, this.level);
    endFright(this);
    this.chain = 0;
    this.scatter = true;
    this.modeT = 0;
    this.freezeT = 0;
    this.pieAt = null;
  }
}
