import { distance } from '../../frame/maths';
import { tileCenter } from './rules/lanes';
import type { GodDefenseSim } from './rules/sim';
import type { GodTower } from './rules/types';
import { type BranchId, CASTES, type CasteId } from './tables/castes';
import type { Tile } from './tables/maps';
import { GOD_DEFENSE_TUNING } from './tables/tuning';

/** What goes on the best plot, the second best and so on. Any further plot gets a warrior. */
const BUILD_ORDER: readonly CasteId[] = [
  'warrior',
  'warrior',
  'warrior',
  'craftsman',
  'warrior',
  'warrior',
  'matron',
  'warrior',
  'craftsman',
];
/** The best first. It takes no pact. */
const FAVOURITE_BOONS = ['whetstone', 'drumbeat', 'tithe', 'quarry', 'farsight', 'thunderhead', 'quickstone'];
/** It pulses when this many foes are on the board, or when one is within so many tiles of the Obelisk. */
const PULSE_CROWD = 14;
const PULSE_DISTANCE = 3;
/** A new tower is preferred to an upgrade that costs more than this share of it. */
const UPGRADE_BIAS = 0.5;

/** The plots, those that cover the most lane first. */
function rankPlots(sim: GodDefenseSim): Tile[] {
  const laneTiles = sim.lanes.flatMap(({ pts }) => pts);
  const coverage = ([cx, cy]: Tile) => {
    const range = sim.baseRange('warrior', sim.isLey(cx, cy));
    return laneTiles.filter((point) => distance(point, tileCenter(cx, cy)) <= range).length;
  };
  return sim.map.plots.toSorted((a, b) => coverage(b) - coverage(a));
}

/** A scripted player. It uses only the operations that the controls offer. */
export class GodDefenseBot {
  private readonly plots: readonly Tile[];

  constructor(private readonly sim: GodDefenseSim) {
    this.plots = rankPlots(sim);
  }

  /** One frame's moves. It calls every wave at once, for the bounty. */
  play(): void {
    const { sim } = this;
    if (sim.phase === 'boon') this.chooseBoon();
    while (this.buyNext()) this.chooseBranches();
    if (sim.phase === 'build') sim.startWave();
    else if (this.pressed()) sim.pulse();
  }

  private chooseBoon(): void {
    const offered = this.sim.offers.map(({ id }) => id);
    const favourite = FAVOURITE_BOONS.find((id) => offered.includes(id));
    this.sim.takeBoon(favourite ? offered.indexOf(favourite) : 0);
  }

  /** Buys the next tower or the cheapest upgrade; false when it has to save up first. */
  private buyNext(): boolean {
    const { sim } = this;
    const plot = this.plots[sim.towers.length];
    const caste = BUILD_ORDER[sim.towers.length] ?? 'warrior';
    const [cheapest] = sim.towers
      .filter(({ level }) => level < GOD_DEFENSE_TUNING.maxLevel)
      .sort((a, b) => sim.upgradeCost(a) - sim.upgradeCost(b));
    if (cheapest && (!plot || sim.upgradeCost(cheapest) * UPGRADE_BIAS < sim.buildCost(caste))) {
      return sim.upgrade(cheapest.cx, cheapest.cy);
    }
    return plot !== undefined && sim.build(...plot, caste);
  }

  private chooseBranches(): void {
    this.sim.towers.forEach((tower, i) => {
      if (this.sim.needsBranch(tower)) this.sim.chooseBranch(tower.cx, tower.cy, branchFor(tower, i));
    });
  }

  private pressed(): boolean {
    const { sim } = this;
    return (
      sim.foes.length >= PULSE_CROWD ||
      sim.foes.some(({ lane, progress }) => sim.laneLen(lane) - progress < PULSE_DISTANCE)
    );
  }
}

/** Warriors take their two branches in turn; the others take the second. */
function branchFor({ type }: GodTower, buildIndex: number): BranchId {
  const [left, right] = CASTES[type].branches;
  return type === 'warrior' && buildIndex % 2 === 0 ? left.id : right.id;
}
