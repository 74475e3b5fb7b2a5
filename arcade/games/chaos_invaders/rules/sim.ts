import type { RandomSource } from '../../../frame/random';
import { stepBombs } from './bombs';
import { stepBoss } from './boss';
import { moveCannon, placeCannon, stepTimers } from './cannon';
import { stepEscorts } from './escorts';
import { dropBomb, hasLanded, marchFleet } from './fleet';
import { stepPossessors } from './possessors';
import { stepDrops } from './powerups';
import { stepRift } from './rift';
import { fireShot, stepShots } from './shots';
import { InvadersState } from './state';
import { nextWave, spawnWave } from './waves';

const MAX_STEP_SECS = 0.05;

/** One run, from the first wave to the last cannon. It draws and plays nothing: it queues events in `fx`. */
export class InvadersSim extends InvadersState {
  private nextSize = { w: this.w, h: this.h };

  constructor(rng: RandomSource = Math.random) {
    super(rng);
    spawnWave(this);
  }

  /**
   * Sets the field's size for the next wave, or for the first if the run has not begun. A running wave
   * keeps its size and the view scales it: a lower field could put the cannon's line above the fleet.
   */
  layout(w: number, h: number): void {
    if (w <= 0 || h <= 0) return;
    this.nextSize = { w, h };
    if (this.t === 0) this.takeNextSize();
  }

  setMove(direction: number): void {
    this.moveDir = Math.sign(direction);
  }

  fire(): void {
    fireShot(this);
  }

  update(frameSecs: number): void {
    if (this.finished) return;
    const dt = Math.min(frameSecs, MAX_STEP_SECS);
    this.t += dt;
    moveCannon(this, dt);
    stepTimers(this, dt);
    marchFleet(this, dt);
    stepPossessors(this, dt);
    dropBomb(this, dt);
    stepBoss(this, dt);
    stepEscorts(this, dt);
    if (hasLanded(this)) {
      this.gameOver();
      return;
    }
    stepRift(this, dt);
    stepShots(this, dt);
    stepBombs(this, dt);
    if (this.finished) return;
    stepDrops(this, dt);
    if (this.aliveCount === 0 && !this.boss) {
      this.takeNextSize();
      nextWave(this);
    }
  }

  /** Only the cannon and the rift outlive a wave, so nothing else has to be moved. */
  private takeNextSize(): void {
    const stretch = this.nextSize.w / this.w;
    this.w = this.nextSize.w;
    this.h = this.nextSize.h;
    placeCannon(this, this.playerX * stretch);
    if (this.rift !== null) this.rift *= stretch;
    this.bunkersDirty = true;
  }
}
