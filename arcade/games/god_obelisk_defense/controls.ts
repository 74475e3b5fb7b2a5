import { Settling } from '../../frame/run/settling';
import { foeHealth } from './rules/horde';
import type { GodDefenseSim } from './rules/sim';
import type { GodTower, Phase } from './rules/types';
import { CASTE_IDS } from './tables/castes';
import type { Tile } from './tables/maps';
import type { DifficultyId } from './tables/tuning';

const TOP_SPEED = 3;
const BOUNTY_SHOWN_SEC = 2;
const DIGITS = ['1', '2', '3'];

/** What the controls need from the device and the page. */
export interface ControlsHost {
  cue(name: 'tap' | 'deny' | 'aim'): void;
  lightHaptic(): void;
  requestPause(): void;
}

/** Turns keys and taps into operations of the simulation, and holds what the player has selected. */
export class GodDefenseControls {
  selected: Tile | null = null;
  speed = 1;
  /** The early-call bounty that is being announced, or 0. */
  paidBounty = 0;
  /** The health of the running wave's whole roster. */
  waveHp = 1;
  private paidBountyTime = 0;
  private readonly settling: Settling<Phase>;

  constructor(
    readonly sim: GodDefenseSim,
    private readonly host: ControlsHost,
  ) {
    this.settling = new Settling(sim.phase);
  }

  get selectedTower(): GodTower | null {
    return this.selected && this.sim.towerAt(...this.selected);
  }

  /** Whether the buttons of this phase take a press yet. */
  get isSettled(): boolean {
    return this.settling.isSettled;
  }

  /** By real time, whatever the speed. */
  update(dt: number): void {
    this.settling.update(dt, this.sim.phase);
    this.paidBountyTime -= dt;
    if (this.paidBountyTime <= 0) this.paidBounty = 0;
  }

  readonly requestPause = (): void => this.host.requestPause();

  keys(pressed: Iterable<string>): void {
    for (const key of pressed) {
      if (key === 'p') this.requestPause();
      else if (key === 'f') this.cycleSpeed();
      else if (this.sim.phase === 'boon') this.takeBoon(DIGITS.indexOf(key));
      else if (key === '[' || key === ']') this.pickMap(key === '[' ? -1 : 1);
      else if (key !== 'q' && key !== 'space') this.plotKey(key);
      else if (this.sim.phase === 'build') this.startWave();
      else this.pulse();
    }
  }

  private plotKey(key: string): void {
    const { sim, selected, selectedTower: tower } = this;
    if (!selected) return;
    const caste = CASTE_IDS[DIGITS.indexOf(key)];
    if (!tower) {
      if (caste) this.denyUnless(sim.build(...selected, caste));
    } else if (key === 'u') this.denyUnless(sim.upgrade(...selected));
    else if (key === 's') sim.sell(...selected);
    else if (key === 't') this.aim(tower);
  }

  /** A tap on the board selects a plot; anywhere else it clears the selection. */
  select(tile: Tile): void {
    if (this.sim.phase === 'boon' || this.sim.phase === 'over') return;
    this.selected = this.sim.isPlot(...tile) ? tile : null;
    if (this.selected) this.confirmTap();
  }

  cycleSpeed(): void {
    this.speed = (this.speed % TOP_SPEED) + 1;
    this.host.lightHaptic();
  }

  pickMap(step: number): void {
    this.changeSetup(() => this.sim.setMap(this.sim.mapIdx + step));
  }

  pickDifficulty(id: DifficultyId): void {
    this.changeSetup(() => this.sim.setDifficulty(id));
  }

  private changeSetup(change: () => void): void {
    if (!this.sim.preRun) return;
    change();
    this.selected = null;
    this.confirmTap();
  }

  takeBoon(index: number): void {
    // Under the card there may be the menu of a tower, and a second tap would sell it.
    if (this.isSettled && this.sim.takeBoon(index)) this.selected = null;
  }

  startWave(): void {
    const { sim } = this;
    if (!this.isSettled) return;
    const paid = sim.startWave();
    this.selected = null;
    if (paid > 0) [this.paidBounty, this.paidBountyTime] = [paid, BOUNTY_SHOWN_SEC];
    this.waveHp = Math.max(
      1,
      sim.nextWave.reduce((sum, { type }) => sum + foeHealth(sim, type), 0),
    );
  }

  pulse(): void {
    if (this.isSettled) this.denyUnless(this.sim.pulse());
  }

  aim({ cx, cy }: GodTower): void {
    if (this.sim.cycleTarget(cx, cy)) this.host.cue('aim');
  }

  private confirmTap(): void {
    this.host.cue('tap');
    this.host.lightHaptic();
  }

  private denyUnless(done: boolean): void {
    if (!done) this.host.cue('deny');
  }
}
