import type { Cell, UnitStep } from '../../../frame/grid';
import { at } from '../../../frame/lists';
import { countDown, wrap } from '../../../frame/maths';
import type { RandomSource } from '../../../frame/random';
import { SNAKE_PODS } from '../tables/pods';
import { BRAKE, COLS, MAX_FRAME_SECONDS, MAX_QUEUED_TURNS, PELLET, ROWS, VENT } from '../tables/tuning';
import { hasCell, sameCell, stepFrom } from './cells';
import { clearSector, loadSector } from './ladder';
import { agePickups, eat, handleCargo, takePod } from './pickups';
import { SnakesState } from './state';
import { moveDrones, scoreNearMiss, tickChain, tickVent, tickWormhole } from './ticks';
import type { Bonus, StaticHazard } from './types';

/** One run: it takes turns, vents and time, and queues what happens. */
export class SnakesSim extends SnakesState {
  constructor(rng: RandomSource = Math.random) {
    super(rng);
    loadSector(this, 1);
  }

  /** Each move takes one queued turn, so two quick presses make a U-turn over two steps. */
  queueTurn(direction: UnitStep): void {
    const last = this.turnQueue.at(-1) ?? this.dir;
    const sameAxis = (direction.x === 0) === (last.x === 0);
    if (sameAxis || this.turnQueue.length >= MAX_QUEUED_TURNS) return;
    this.turnQueue.push(direction);
    this.steered = true;
  }

  /** Sheds the end of the tail, and lets the serpent pass through itself for a while. */
  vent(): boolean {
    if (this.ending) return false;
    if (this.ventCooldown > 0 || this.length < VENT.minLength) {
      this.events.push({ kind: 'ventDenied' });
      return false;
    }
    this.events.push({ kind: 'vent', ...at(this.snake, this.length - 1) });
    this.trimTail(VENT.segments);
    this.growthDebt = 0;
    this.phaseSteps = VENT.phaseSteps;
    this.ventCooldown = VENT.cooldownSteps;
    return true;
  }

  update(frameSeconds: number): void {
    const dt = Math.min(frameSeconds, MAX_FRAME_SECONDS);
    this.t += dt;
    this.sectorBannerT = countDown(this.sectorBannerT, dt);
    if (this.ending) {
      this.endT -= dt;
      return;
    }
    agePickups(this, dt);
    this.acc += 1000 * dt;
    while (this.acc >= this.interval) {
      this.acc -= this.interval;
      if (!this.step()) break;
    }
  }

  /** Returns whether the run goes on. */
  step(): boolean {
    if (this.ending) return false;
    this.stepIndex++;
    if (this.braking > 0) {
      this.braking--;
      moveDrones(this);
      return true;
    }
    this.events.push({ kind: 'step', heat: this.heat, stepIndex: this.stepIndex });
    const direction = this.turnQueue.shift() ?? this.dir;
    const ahead = stepFrom(this.head, direction);
    const target = this.wormhole > 0 ? { x: wrap(ahead.x, COLS), y: wrap(ahead.y, ROWS) } : ahead;
    const hazard = this.hazardAt(target);
    if (hazard) {
      this.crash(hazard === 'edge' ? this.head : target);
    } else {
      this.dir = direction;
      this.moveTo(target);
      this.afterMove(!sameCell(ahead, target));
    }
    return !this.ending;
  }

  /** What the head would hit if its next move were to `target`. */
  hazardAt(target: Cell): StaticHazard | 'body' | null {
    const hazard = this.staticHazardAt(target.x, target.y);
    if (hazard || this.phaseSteps > 0) return hazard;
    const pod = this.podAt(target);
    const grows = this.growthDebt > 0 || sameCell(target, this.food) || (pod && SNAKE_PODS[pod.type].grows);
    // The last segment moves out of the way unless the serpent grows.
    return hasCell(grows ? this.snake : this.snake.slice(0, -1), target) ? 'body' : null;
  }

  private podAt(cell: Cell): Bonus | null {
    return this.bonus && sameCell(this.bonus, cell) ? this.bonus : null;
  }

  /** A turn into an obstacle is not taken: every way but back is open again once the brake lets go. */
  private crash(cell: Cell): void {
    if (this.graces === 0) {
      this.die(cell);
      return;
    }
    this.graces--;
    this.turnQueue = [];
    this.braking = BRAKE.steps;
    this.events.push({ kind: 'brake', ...this.head });
  }

  private moveTo(target: Cell): void {
    this.snake.unshift(target);
    if (sameCell(target, this.food)) eat(this);
    const pod = this.podAt(target);
    if (pod) takePod(this, pod);
    handleCargo(this);
    if (this.growthDebt > 0) this.growthDebt--;
    else this.snake.pop();
  }

  private afterMove(wrapped: boolean): void {
    tickChain(this);
    tickVent(this);
    scoreNearMiss(this, wrapped);
    moveDrones(this);
    tickWormhole(this);
    if (this.sectorPellets >= PELLET.perSector && !this.ending) clearSector(this);
  }
}
