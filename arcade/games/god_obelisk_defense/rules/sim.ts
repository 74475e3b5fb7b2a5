/*
 * Runs one game from the build phase before wave 1 until the Obelisk falls. Player operations
 * check the phase and the shards, change the board and queue an event. The update method moves the
 * clock and, during a wave, hands the board to the horde, trait and tower functions in a fixed
 * order. A cleared wave pays out and returns to building, by way of a boon offer after an act
 * wave. The wave field counts cleared waves, so the one being fought is wave + 1.
 */
import { countDown, wrap } from '../../../frame/maths';
import type { RandomSource } from '../../../frame/random';
import { pickBoonOffer } from '../tables/boons';
import { type BranchId, CASTES, type CasteId, TARGET_MODES, type TargetMode } from '../tables/castes';
import { GOD_DEFENSE_MAPS } from '../tables/maps';
import {
  type DifficultyId,
  GOD_DEFENSE_DIFFICULTIES,
  makeRunMods,
  GOD_DEFENSE_TUNING as TUNING,
} from '../tables/tuning';
import {
  buildWaveRoster,
  isActWave,
  isBossWave,
  isEliteWave,
  isSwarmWave,
  waveHpFactor,
} from '../tables/waves';
import { GodBoard } from './board';
import { damage, marchFoes, reap, spawnFoes } from './horde';
import { measure } from './lanes';
import { fireTowers, matronMending, repairObelisk } from './towers';
import { runTraits } from './traits';
import type { GodEvent } from './types';

/** One run of the game. An operation that is refused changes nothing and says so in its result. */
export class GodDefenseSim extends GodBoard {
  constructor(rng: RandomSource = Math.random) {
    super(rng);
    this.reset();
  }

  /** Back to before wave 1, on the same map and difficulty. */
  reset(): void {
    // The board comes first, from the map and difficulty that reset leaves alone. The fields
    // spawnTimer and leaksThisWave are missing here because startWave zeroes them.
    this.setUpBoard();
    this.phase = 'build';
    this.foes = [];
    this.spawnQueue = [];
    this.offers = [];
    this.taken = [];
    this.wave = this.act = this.kills = this.bonusScore = 0;
    this.clock = this.pulseCd = this.bounty = this.bountyLeft = this.mendAccum = 0;
    this.nextWave = buildWaveRoster(1, this.rng);
  }

  private setUpBoard(): void {
    // The modifiers are made before integrity is filled from maxIntegrity, so that a new run does
    // not inherit the limits of the last one.
    this.mods = makeRunMods(this.difficulty);
    this.lanes = this.map.lanes.map(measure);
    this.towers = [];
    this.shards = GOD_DEFENSE_DIFFICULTIES[this.difficulty].shards;
    this.integrity = this.maxIntegrity;
  }

  setMap(index: number): void {
    // Once a run has begun the call is ignored. Before that, a change of map discards towers
    // already placed and restores the starting shards, while the drawn roster for wave 1 stays.
    if (!this.preRun) return;
    this.mapIdx = wrap(index, GOD_DEFENSE_MAPS.length);
    this.setUpBoard();
  }

  setDifficulty(id: DifficultyId): void {
    if (!this.preRun) return;
    this.difficulty = id;
    this.setUpBoard();
  }

  private get canTrade(): boolean {
    return this.phase === 'build' || this.phase === 'wave';
  }

  /**
   * Takes the shards only when it returns true. Callers therefore ask it last, after every other
   * reason to refuse; otherwise a refused order would still cost shards.
   */
  private pay(cost: number): boolean {
    if (!this.canTrade || this.shards < cost) return false;
    this.shards -= cost;
    return true;
  }

  build(cx: number, cy: number, caste: CasteId): boolean {
    // Read once, so that the price paid and the sum stored in invested are the same number.
    const cost = this.buildCost(caste);
    if (!this.isPlot(cx, cy) || this.towerAt(cx, cy) || !this.pay(cost)) return false;
    this.towers.push({
      cx,
      cy,
      type: caste,
      level: 1,
      branch: null,
      cooldown: 0,
      invested: cost,
      target: 'first',
      lockedUntil: 0,
      ley: this.isLey(cx, cy),
      flash: 0,
    });
    this.events.push({ k: 'build', ...this.cellCenter(cx, cy), tower: caste });
    return true;
  }

  upgrade(cx: number, cy: number): boolean {
    const tower = this.towerAt(cx, cy);
    // A tower that is due a branch cannot rise further until chooseBranch has given it one.
    if (!tower || tower.level >= TUNING.maxLevel || this.needsBranch(tower)) return false;
    // The price is taken at the old level, before the level goes up.
    const cost = this.upgradeCost(tower);
    if (!this.pay(cost)) return false;
    tower.invested += cost;
    tower.level++;
    this.events.push({ k: 'upgrade', ...this.cellCenter(cx, cy), level: tower.level });
    return true;
  }

  chooseBranch(cx: number, cy: number, branch: BranchId): boolean {
    const tower = this.towerAt(cx, cy);
    if (!tower || !this.needsBranch(tower)) return false;
    // A branch belongs to one caste, so an id from another caste is refused. The choice itself
    // costs no shards.
    if (!CASTES[tower.type].branches.some(({ id }) => id === branch)) return false;
    tower.branch = branch;
    this.events.push({ k: 'branch', ...this.cellCenter(cx, cy) });
    return true;
  }

  sell(cx: number, cy: number): boolean {
    const tower = this.towerAt(cx, cy);
    if (!tower || !this.canTrade) return false;
    this.shards += this.sellValue(tower);
    this.towers = this.towers.filter((other) => other !== tower);
    this.events.push({ k: 'sell', ...this.cellCenter(cx, cy) });
    return true;
  }

  cycleTarget(cx: number, cy: number): TargetMode | null {
    const tower = this.towerAt(cx, cy);
    // Null also answers for a caste that does not pick targets, such as one whose shot affects
    // everything in range.
    if (!tower || !CASTES[tower.type].targets) return null;
    tower.target = TARGET_MODES[tower.target].next;
    return tower.target;
  }

  /** Returns the early-call bounty that it paid. */
  startWave(): number {
    if (this.phase !== 'build') return 0;
    // Read before the next line clears the bounty; the other way round the early call would be
    // lost.
    const paid = this.bountyDue;
    this.shards += paid;
    this.bounty = this.bountyLeft = this.spawnTimer = this.leaksThisWave = 0;
    // A copy, so that emptying the queue during the wave leaves the array in nextWave whole.
    this.spawnQueue = [...this.nextWave];
    this.phase = 'wave';
    const n = this.wave + 1;
    this.events.push({ k: 'waveStart', n, boss: isBossWave(n), elite: isEliteWave(n) });
    if (isSwarmWave(n)) this.events.push({ k: 'banner', text: 'RUSH', secs: 1.2 });
    return paid;
  }

  /** Strikes, slows and pushes back every foe on the board. */
  pulse(): boolean {
    if (this.phase !== 'wave' || this.pulseCd > 0) return false;
    const { cooldown, baseDmg, slow, knockbackTiles } = TUNING.pulse;
    this.pulseCd = cooldown * this.mods.pulseCdMul;
    // Scaled by the health factor of the wave being fought, so that the pulse keeps pace with
    // tougher foes.
    const amount = baseDmg * waveHpFactor(this.wave + 1) * this.mods.pulseDmgMul;
    for (const foe of this.foes) {
      damage(this, foe, amount, { ignorePlating: true });
      foe.slowUntil = this.clock + slow;
      // A foe near the entrance stops at 0 instead of leaving its lane. Its position is then
      // worked out again, because it follows from lane and progress.
      foe.progress = Math.max(0, foe.progress - knockbackTiles);
      foe.pos = this.posAt(foe.lane, foe.progress);
    }
    this.events.push({ k: 'pulseRing', ...this.obelisk });
    this.events.push({ k: 'banner', text: 'OBELISK PULSE', secs: 1.1 });
    this.events.push({ k: 'shake', amount: 8 });
    return true;
  }

  /** A pact that breaks the Obelisk ends the run, and still multiplies the score. */
  takeBoon(index: number): boolean {
    // An index outside the offer finds undefined and is refused below.
    const boon = this.offers[index];
    if (this.phase !== 'boon' || !boon) return false;
    // The boon sees the old modifiers and returns just those it changes. This precedes the
    // integrity grant, so that a raised or lowered maximum already counts there.
    this.mods = { ...this.mods, ...boon.apply?.(this.mods) };
    this.shards += boon.grant?.shards ?? 0;
    // A negative grant passes the cap untouched: integrity 3 with a grant of -5 becomes -2, and
    // the check at the end closes the run.
    this.integrity = Math.min(this.maxIntegrity, this.integrity + (boon.grant?.integrity ?? 0));
    this.taken.push(boon.id);
    this.offers = [];
    this.phase = 'build';
    this.postBounty();
    this.events.push({ k: 'boonTake', pact: boon.pact ?? false });
    // Must follow the change to the build phase, which would otherwise overwrite 'over'.
    if (this.integrity <= 0) this.die();
    return true;
  }

  update(dt: number): void {
    if (this.phase === 'over') return;
    // The clock also runs while building and choosing a boon. Slows and locks are stored as times
    // on this clock, so it must not jump back during a run.
    this.clock += dt;
    this.pulseCd = countDown(this.pulseCd, dt);
    for (const tower of this.towers) tower.flash = countDown(tower.flash, dt);
    for (const foe of this.foes) foe.hitFlash = countDown(foe.hitFlash, dt);
    // The bounty shrinks only while building, so reading a boon offer costs the player nothing.
    if (this.phase === 'build') this.bountyLeft = countDown(this.bountyLeft, dt);
    else if (this.phase === 'wave') this.stepWave(dt);
  }

  takeEvents(): readonly GodEvent[] {
    return this.events.drain();
  }

  /**
   * The order matters. Traits act before towers fire, so a tower locked in this step holds its
   * shot. Mending comes before the defeat check, so a whole point mended can still lift integrity
   * above 0. Defeat is tested before victory, so losing the Obelisk to the last foe is a loss.
   */
  private stepWave(dt: number): void {
    spawnFoes(this, dt);
    marchFoes(this, dt);
    runTraits(this, dt);
    fireTowers(this, dt);
    matronMending(this, dt);
    reap(this);
    if (this.integrity <= 0) this.die();
    else if (this.spawnQueue.length === 0 && this.foes.length === 0) this.clearWave();
  }

  private clearWave(): void {
    // Raised first, because the bonus and the bounty below both read this.wave.
    const n = ++this.wave;
    const clean = this.leaksThisWave === 0;
    const bonus = this.payWaveBonus(clean);
    // Runs before the locks are lifted: a tower still locked when the wave ends adds nothing to
    // the repair.
    const mended = repairObelisk(this);
    this.events.push({ k: 'waveClear', n, clean, bonus });
    this.events.push({ k: 'banner', text: waveClearText(n, bonus, clean, mended), secs: 2 });
    for (const tower of this.towers) tower.lockedUntil = 0;
    // The roster is drawn before the offer.
    this.nextWave = buildWaveRoster(n + 1, this.rng);
    // After an act wave the bounty waits for takeBoon, so its countdown starts when building does.
    if (isActWave(n)) {
      this.offers = pickBoonOffer(++this.act, this.taken, this.rng);
      this.phase = 'boon';
      this.events.push({ k: 'boonOffer' });
    } else {
      this.phase = 'build';
      this.postBounty();
    }
  }

  private payWaveBonus(clean: boolean): number {
    const { waveBonus, waveBonusPerWave, cleanWaveBonus, cleanWaveScore } = TUNING.economy;
    // Interest is taken on the shards held before the bonus is added. At a rate of 0.1 and a cap
    // of 100, 645 shards earn 64 and 1500 earn 100.
    const interest = Math.min(this.mods.interestCap, Math.floor(this.shards * this.mods.interestRate));
    const bonus = waveBonus + waveBonusPerWave * this.wave + interest + (clean ? cleanWaveBonus : 0);
    if (clean) this.bonusScore += cleanWaveScore;
    this.shards += bonus;
    return bonus;
  }

  private postBounty(): void {
    this.bounty = TUNING.call.bountyBase + TUNING.call.bountyPerWave * this.wave;
    this.bountyLeft = TUNING.call.bountySec;
  }

  private die(): void {
    // From here update returns at once and trading is refused; only reset leads back to building.
    this.phase = 'over';
    this.events.push({ k: 'over' });
  }
}

function waveClearText(n: number, bonus: number, clean: boolean, mended: number): string {
  return `WAVE ${n} CLEARED  +${bonus}◆${clean ? '   UNBROKEN' : ''}${mended > 0 ? `   +${mended} MENDED` : ''}`;
}
