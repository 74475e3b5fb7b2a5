import { deriveCore } from '../charsheet';
import { wholeBetween } from '../draws';
import { Rng } from '../rng';
import type { BattlefieldDef, BattlefieldState, EnemyPop, Save } from '../types';
import { withoutUnit } from './garrison';
import { mobById } from './tables';
import { changeUnit, derivedPower, eraseUnit, fallen, loadCompanion } from './units';

const LUCK_FLOOR = 0.85;
const LUCK_RANGE = 0.3;
const CLOSE_FIGHT_LOSSES = 0.4;
const MOST_LOSSES = 0.9;

/** Power per creature id. Safe to cache: creature records never change at run time. */
const mobPowers = new Map<string, number>();

export function mobPower(mobId: string): number {
  const known = mobPowers.get(mobId);
  if (known !== undefined) return known;
  const mob = mobById(mobId);
  const power = mob
    ? derivedPower(deriveCore({ raw: mob.baseStats, level: mob.level ?? 1 }, {}, {}).derived)
    : 0;
  mobPowers.set(mobId, power);
  return power;
}

export function popPower(pop: EnemyPop | null): number {
  return Object.entries(pop ?? {}).reduce((sum, [mobId, count]) => sum + mobPower(mobId) * count, 0);
}

/** The power of these enemies on a battlefield, without its walls. */
export function enemyPower(pop: EnemyPop | null, { enemyPowerFactor = 1 }: BattlefieldDef): number {
  return enemyPowerFactor * popPower(pop);
}

export function popTotal(pop: EnemyPop | null): number {
  return Object.values(pop ?? {}).reduce((sum, count) => sum + count, 0);
}

/** "3× Sprawl Gnawer, 1× Chitin Swarmer". */
export function describePop(pop: EnemyPop | null): string {
  return Object.entries(pop ?? {})
    .map(([mobId, count]) => `${count}× ${mobById(mobId)?.name ?? mobId}`)
    .join(', ');
}

/** Walls at most double a defence. */
export const fortFactor = (fortBonus: number): number => 1 + Math.min(fortBonus, 1);

export interface PowerBattleOutcome {
  readonly attackerWins: boolean;
  readonly attEff: number;
  readonly defEff: number;
  /** The winner's casualty fraction: the closer the battle, the higher. */
  readonly winnerCasualtyFrac: number;
}

/** Resolves a wave or an assault at once. A tie goes to the defender. */
export function resolvePowerBattle(attack: number, defence: number, fortBonus = 0): PowerBattleOutcome {
  const luck = () => LUCK_FLOOR + LUCK_RANGE * Rng.random();
  const attEff = Math.max(1, attack) * luck();
  const defEff = Math.max(1, defence) * fortFactor(fortBonus) * luck();
  const ratio = Math.min(attEff, defEff) / Math.max(attEff, defEff);
  return {
    attackerWins: attEff > defEff,
    attEff,
    defEff,
    winnerCasualtyFrac: Math.min(MOST_LOSSES, CLOSE_FIGHT_LOSSES * ratio * ratio),
  };
}

/** Dead units stay on their tile, except permanently dead recruits, which are removed. */
export function killUnits(save: Save, state: BattlefieldState, unitIds: readonly string[]): BattlefieldState {
  return unitIds.reduce((now, id) => {
    const unit = loadCompanion(id);
    if (unit?.deathState !== 'alive') return now;
    const dead = fallen(unit, save);
    if (!unit.generic || !dead.permadead) {
      changeUnit(id, () => dead);
      return now;
    }
    eraseUnit(id);
    return withoutUnit(now, id);
  }, state);
}

/** Applies the winning garrison's casualties: some units die, the rest are wounded. */
export function garrisonCasualties(
  save: Save,
  state: BattlefieldState,
  unitIds: readonly string[],
  fraction: number,
): { readonly state: BattlefieldState; readonly lost: number } {
  let now = state;
  let lost = 0;
  for (const id of unitIds) {
    if (loadCompanion(id)?.deathState !== 'alive') continue;
    if (Rng.random() < fraction) {
      now = killUnits(save, now, [id]);
      lost++;
      continue;
    }
    const share = fraction * Rng.random();
    changeUnit(id, (unit) => {
      const wound = Math.floor((unit.maxHp ?? 1) * share);
      return wound > 0 ? { ...unit, currentHp: Math.max(1, unit.currentHp - wound) } : unit;
    });
  }
  return { state: now, lost };
}

/** The survivors of a beaten population; null when there are none. */
export function survivingPop(pop: EnemyPop | null, fraction: number): EnemyPop | null {
  return popOf(
    Object.entries(pop ?? {}).map(([mobId, count]) => {
      const survivors = Array.from({ length: count }, () => Rng.random() >= fraction).filter(Boolean);
      return [mobId, survivors.length];
    }),
  );
}

/** Drops the kinds with a count of 0; null when none is left. */
export function popOf(counts: readonly (readonly [mobId: string, count: number])[]): EnemyPop | null {
  const held = counts.filter(([, count]) => count > 0);
  return held.length > 0 ? Object.fromEntries(held) : null;
}

/** The population after these losses. */
export function withoutKilled(pop: EnemyPop | null, killed: ReadonlyMap<string, number>): EnemyPop | null {
  return popOf(Object.entries(pop ?? {}).map(([mobId, count]) => [mobId, count - (killed.get(mobId) ?? 0)]));
}

export interface Spoils {
  readonly xp: number;
  readonly copper: number;
}

/** The XP and coin for a beaten population. */
export function spoilsOf(pop: EnemyPop | null): Spoils {
  let xp = 0;
  let copper = 0;
  for (const [mobId, count] of Object.entries(pop ?? {})) {
    const mob = mobById(mobId);
    xp += (mob?.xpValue ?? 0) * count;
    if (!mob?.currencyDrop) continue;
    const { min = 0, max = min } = mob.currencyDrop;
    for (let enemy = 0; enemy < count; enemy++) copper += wholeBetween(min, max);
  }
  return { xp, copper };
}
