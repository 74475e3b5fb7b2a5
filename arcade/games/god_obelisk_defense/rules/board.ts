import { clamp, distance, type Point } from '../../../frame/maths';
import type { RandomSource } from '../../../frame/random';
import { EventQueue } from '../../../frame/run/events';
import type { Boon } from '../tables/boons';
import { branchOf, CASTES, type CasteId } from '../tables/castes';
import { FOES } from '../tables/foes';
import { GOD_DEFENSE_MAPS, type GodMap, hasTile, obeliskTile } from '../tables/maps';
import { type DifficultyId, makeRunMods, GOD_DEFENSE_TUNING as TUNING } from '../tables/tuning';
import type { WaveEntry } from '../tables/waves';
import { type GodLane, headingOnLane, measure, pointOnLane, tileCenter } from './lanes';
import type { GodEvent, GodFoe, GodTower, Phase } from './types';

const NO_LANE = measure([]);

/** The state of one run and what can be read from it. `GodDefenseSim` adds the operations. */
export class GodBoard {
  mapIdx = 0;
  difficulty: DifficultyId = 'vigil';
  mods = makeRunMods(this.difficulty);
  lanes: readonly GodLane[] = [];
  phase: Phase = 'build';
  clock = 0;
  /** In build order. */
  towers: GodTower[] = [];
  /** In spawn order. */
  foes: GodFoe[] = [];
  nextId = 1;
  spawnQueue: WaveEntry[] = [];
  spawnTimer = 0;
  nextWave: readonly WaveEntry[] = [];
  shards: number = TUNING.startShards;
  integrity: number = TUNING.startIntegrity;
  /** Mid-wave mending that has not yet added up to a whole point. */
  mendAccum = 0;
  /** The number of waves cleared. */
  wave = 0;
  kills = 0;
  leaksThisWave = 0;
  bonusScore = 0;
  pulseCd = 0;
  bounty = 0;
  bountyLeft = 0;
  /** The number of boon offers made. */
  act = 0;
  offers: readonly Boon[] = [];
  taken: string[] = [];
  readonly events = new EventQueue<GodEvent>();

  constructor(readonly rng: RandomSource) {}

  get map(): GodMap {
    return GOD_DEFENSE_MAPS[this.mapIdx] ?? GOD_DEFENSE_MAPS[0];
  }

  get obelisk(): Point {
    return tileCenter(...obeliskTile(this.map));
  }

  /** Pacts can take the modifier below 0. */
  get maxIntegrity(): number {
    return Math.max(0, this.mods.maxIntegrity);
  }

  get shownIntegrity(): number {
    return Math.max(0, Math.ceil(this.integrity));
  }

  /** From 0 to 1. An Obelisk that pacts have thinned to nothing counts as broken. */
  get integrityShare(): number {
    return this.maxIntegrity > 0 ? clamp(this.integrity / this.maxIntegrity, 0, 1) : 0;
  }

  get score(): number {
    return Math.floor((this.kills + TUNING.scorePerWave * this.wave + this.bonusScore) * this.mods.scoreMul);
  }

  /** Before wave 1, while the map and the difficulty can still be changed. */
  get preRun(): boolean {
    return this.wave === 0 && this.phase === 'build';
  }

  /** What starting the next wave now would pay. */
  get bountyDue(): number {
    return Math.floor((this.bounty * this.bountyLeft) / TUNING.call.bountySec);
  }

  get laneCount(): number {
    return this.lanes.length;
  }

  private laneAt(lane: number): GodLane {
    return this.lanes[lane] ?? this.lanes[0] ?? NO_LANE;
  }

  laneLen(lane: number): number {
    return this.laneAt(lane).len;
  }

  posAt(lane: number, walked: number): Point {
    return pointOnLane(this.laneAt(lane), walked);
  }

  headingAt(lane: number, walked: number): number {
    return headingOnLane(this.laneAt(lane), walked);
  }

  cellCenter(cx: number, cy: number): Point {
    return tileCenter(cx, cy);
  }

  isPlot(cx: number, cy: number): boolean {
    return hasTile(this.map.plots, cx, cy);
  }

  isLey(cx: number, cy: number): boolean {
    return hasTile(this.map.ley, cx, cy);
  }

  towerAt(cx: number, cy: number): GodTower | null {
    return this.towers.find((tower) => tower.cx === cx && tower.cy === cy) ?? null;
  }

  /** The live foes within `r` tiles, in spawn order. */
  foesNear(x: number, y: number, r: number): GodFoe[] {
    const center = { x, y };
    return this.foes.filter((foe) => foe.hp > 0 && distance(foe.pos, center) <= r);
  }

  isSlowed(foe: GodFoe): boolean {
    return this.clock < foe.slowUntil && FOES[foe.type].trait !== 'slowproof';
  }

  isLocked(tower: GodTower): boolean {
    return this.clock < tower.lockedUntil;
  }

  needsBranch(tower: GodTower): boolean {
    return tower.branch === null && tower.level >= TUNING.tower.branchLevel;
  }

  /** The range of a new tower of a caste. */
  baseRange(caste: CasteId, ley: boolean): number {
    return CASTES[caste].range * (ley ? 1 + TUNING.tower.leyRangeBonus : 1) * this.mods.rangeMul;
  }

  towerRange(tower: GodTower): number {
    const byLevel = 1 + TUNING.tower.levelRangeMul * (tower.level - 1);
    return this.baseRange(tower.type, tower.ley) * byLevel * (branchOf(tower)?.rangeMul ?? 1);
  }

  towerDmgMul(tower: GodTower): number {
    return TUNING.tower.levelDmgMul ** (tower.level - 1) * (branchOf(tower)?.dmgMul ?? 1) * this.mods.dmgMul;
  }

  towerRate(tower: GodTower): number {
    const byLevel = 1 + TUNING.tower.levelRateMul * (tower.level - 1);
    const byGround = (1 + this.auraAt(tower.cx, tower.cy)) * (tower.ley ? 1 + TUNING.tower.leyRateBonus : 1);
    return CASTES[tower.type].rate * byLevel * (branchOf(tower)?.rateMul ?? 1) * byGround * this.mods.rateMul;
  }

  /** Whether the tower is an unlocked matron whose range reaches the centre of the tile. */
  covers(tower: GodTower, cx: number, cy: number): boolean {
    if (!CASTES[tower.type].aura || this.isLocked(tower)) return false;
    return Math.hypot(tower.cx - cx, tower.cy - cy) <= this.towerRange(tower);
  }

  /** The rate bonus on a tile. A matron does not count for her own. */
  auraAt(cx: number, cy: number): number {
    let bonus = 0;
    for (const tower of this.towers) {
      if ((tower.cx === cx && tower.cy === cy) || !this.covers(tower, cx, cy)) continue;
      const perLevel = (CASTES[tower.type].aura?.rateBonusPerLevel ?? 0) + (branchOf(tower)?.auraBonus ?? 0);
      bonus += perLevel * tower.level;
    }
    return Math.min(TUNING.tower.auraCap, bonus);
  }

  /** The share by which a stone-lock on a tile is shortened. A matron counts for her own. */
  lockRelief(cx: number, cy: number): number {
    let levels = 0;
    for (const tower of this.towers) if (this.covers(tower, cx, cy)) levels += tower.level;
    return Math.min(TUNING.lock.reliefCap, TUNING.lock.matronRelief * levels);
  }

  buildCost(caste: CasteId): number {
    return Math.round(CASTES[caste].cost * this.mods.towerCostMul);
  }

  upgradeCost({ type, level }: GodTower): number {
    return Math.round(CASTES[type].cost * this.mods.towerCostMul * TUNING.tower.upgradeCostMul ** level);
  }

  sellValue(tower: GodTower): number {
    return Math.round(tower.invested * this.mods.sellRatio);
  }
}
