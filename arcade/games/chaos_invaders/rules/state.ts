import { clamp, type Point } from '../../../frame/maths';
import type { RandomSource } from '../../../frame/random';
import { EventQueue } from '../../../frame/run/events';
import type { FleetCell } from '../tables/formations';
import { placeOfWave } from '../tables/fronts';
import { NO_MUTATOR } from '../tables/mutators';
import { BUNKER_GRID, INVADER_TUNING as T } from '../tables/tuning';
import { type CueArgs, type CueName, type InvaderEvent, panOfX } from './events';
import { FieldGeometry, ROW_PITCH } from './geometry';
import {
  type InvaderBomb,
  type InvaderBossState,
  type InvaderBunker,
  type InvaderDemon,
  type InvaderDrop,
  type InvaderEscort,
  type InvaderShot,
  isAlive,
  phaseOf,
  type Rect,
} from './pieces';

/** The first rift comes sooner than the later ones. */
const FIRST_RIFT_SECS = 8.4;
const EXTRA_LIFE_BANNER_SECS = 1.4;

/** The state of a run, which the rules of this folder share, and the values derived from it. */
export class InvadersState extends FieldGeometry {
  /** Seconds played. */
  t = 0;
  wave = 1;
  score = 0;
  lives: number = T.lives;
  nextLifeAt: number = T.extraLifeEvery;
  finished = false;
  place = placeOfWave(1);
  mutator = NO_MUTATOR;
  lastMutatorId = '';

  demons: InvaderDemon[] = [];
  aliveCount = 0;
  fleetStart = 1;
  /** The top-left corner of the fleet's grid, in cells. */
  fleetU = 0;
  fleetV = 0;
  fleetDir = 1;
  /** Where the enemy's lowest point began, in cells: the zero of `dread`. */
  dreadTopV = 0;
  animFrame: 0 | 1 = 0;
  stepNote = 0;
  /** Seconds gathered toward the next march step. */
  stepAcc = 0;

  boss: InvaderBossState | null = null;
  escorts: InvaderEscort[] = [];
  shots: InvaderShot[] = [];
  bombs: InvaderBomb[] = [];
  drops: InvaderDrop[] = [];
  bombTimer = 0;

  playerX = this.w / 2;
  /** Seconds for which bombs still pass through the cannon. */
  respawnGrace = 0;
  ward = false;
  twinT = 0;
  pierceT = 0;
  recoilT = 0;
  moveDir = 0;

  bunkers: InvaderBunker[] = [];
  /** Set by every change of the bunkers; the view clears it when it has redrawn them. */
  bunkersDirty = true;
  /** The bunkers as they were before a mutator changed them. */
  bunkerStash: InvaderBunker[] | null = null;

  /** The rift's x while it crosses the field. */
  rift: number | null = null;
  riftTimer = FIRST_RIFT_SECS;
  riftSfxT = 0;
  riftsKilled = 0;

  shotsFired = 0;
  waveShots = 0;
  waveHits = 0;
  waveLostLife = false;
  waveLostChunk = false;
  reviveCount = 0;

  readonly fx = new EventQueue<InvaderEvent>();

  constructor(readonly rng: RandomSource) {
    super();
  }

  /** Seconds per march step: fewer as the fleet thins out, and with every wave. */
  get stepEvery(): number {
    const interval = (T.stepSlowest * this.aliveCount) / this.fleetStart - T.stepWaveGain * (this.wave - 1);
    return Math.max(T.stepFastest, interval) * (this.mutator.march ?? 1);
  }

  get bombEvery(): number {
    const interval = T.bombEvery - T.bombWaveGain * (this.wave - 1);
    return Math.max(T.bombEveryMin, interval) * (this.mutator.bombEvery ?? 1);
  }

  get bombMax(): number {
    return Math.max(1, T.bombMax + (this.mutator.bombMax ?? 0));
  }

  get shotsMax(): number {
    return this.twinT > 0 || this.mutator.twin ? 2 : 1;
  }

  /** The hit points that the wave's mutator adds to each demon. */
  get mutHp(): number {
    return this.mutator.hp ?? 0;
  }

  get aliveDemons(): InvaderDemon[] {
    return this.demons.filter(isAlive);
  }

  /** The fleet's lowest row with a living demon, or null. */
  get lowestRow(): number | null {
    return this.demons.findLast(isAlive)?.row ?? null;
  }

  /** How close the enemy has come: 0 where it began, 1 at the cannon's line. */
  get dread(): number {
    const { boss, cell, lowestRow, playerY } = this;
    const top = this.dreadTopV * cell;
    if (playerY <= top) return 0;
    const fleetY = lowestRow === null ? top : this.rowY(lowestRow);
    const bossY = boss ? boss.y + boss.def.hCells * cell : top;
    return clamp((Math.max(fleetY, bossY) - top) / (playerY - top), 0, 1);
  }

  get bossOpen(): boolean {
    return this.boss !== null && phaseOf(this.boss).open;
  }

  bossRect({ def, x, y }: InvaderBossState): Rect {
    const w = def.wCells * this.cell;
    return { x: x - w / 2, y, w, h: def.hCells * this.cell };
  }

  /** The top edge of a row of the fleet. */
  rowY(row: number): number {
    return (this.fleetV + ROW_PITCH * row) * this.cell;
  }

  /** A demon's top-left corner. */
  demonPos({ col, row }: FleetCell): Point {
    return { x: (this.fleetU + col) * this.cell, y: this.rowY(row) };
  }

  demonCentre(demon: FleetCell): Point {
    const { x, y } = this.demonPos(demon);
    return { x: x + this.demonW / 2, y: y + this.demonH / 2 };
  }

  /** The share of a bunker's grid that is filled; the arch keeps a whole one at 0.9. */
  bunkerIntegrity(index: number): number {
    const chunks = this.bunkers[index]?.cells.flat() ?? [];
    return chunks.filter((hp) => hp > 0).length / (BUNKER_GRID.cols * BUNKER_GRID.rows);
  }

  pan(x: number): number {
    return panOfX(x, this.w);
  }

  cue<Name extends CueName>(name: Name, ...args: CueArgs[Name]): void {
    this.fx.push({ t: 'cue', name, args });
  }

  shards({ x, y }: Point, n: number, color: number): void {
    this.fx.push({ t: 'shards', x, y, n, color });
  }

  /** An award grants at most one cannon, however many thresholds it passes; the next one catches up. */
  addScore(points: number): void {
    this.score += Math.round(points * this.mutator.pay);
    if (this.score < this.nextLifeAt) return;
    this.nextLifeAt += T.extraLifeEvery;
    this.lives++;
    this.fx.push({ t: 'flash', text: 'EXTRA CANNON', secs: EXTRA_LIFE_BANNER_SECS });
    this.cue('extraLife');
  }

  gameOver(): void {
    if (this.finished) return;
    this.finished = true;
    this.cue('gameOver');
  }
}
