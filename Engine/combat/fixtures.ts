import { Rng } from '../rng';
import type { Ability, ActiveEffect, Buff, CombatUnit, DerivedStats, EffectEntry } from '../types';
import { setCatalogue } from './catalogue';
import { applyEffect, UNCONTROLLED } from './effects';

const PLAIN: DerivedStats = {
  maxHp: 100,
  maxMana: 0,
  attackPower: 0,
  penetration: 0,
  spellPower: 0,
  armor: 0,
  critChanceMelee: 0,
  critChanceSpell: 0,
  dodge: 0,
  manaRegen: 0,
  resistances: { pyro: 0, cryo: 0, hydro: 0, chaos: 0, order: 0, bio: 0, energy: 0, psychic: 0 },
  critMultiplier: 2,
};

/** A neutral fighter with 100 health, plus the test's overrides. */
export function fighter(
  id: string,
  { derived, ...changes }: Partial<CombatUnit> & { derived?: Partial<DerivedStats> } = {},
): CombatUnit {
  return {
    id,
    name: id,
    classId: 'armsman',
    raceId: 'sephir',
    level: 1,
    hp: 100,
    maxHp: 100,
    xpValue: 0,
    loot: [],
    stats: { raw: {}, derived: { ...PLAIN, ...derived } },
    skills: {},
    gear: {},
    resources: {},
    cooldowns: {},
    castQueue: [],
    buffs: [],
    debuffs: [],
    ccState: UNCONTROLLED,
    spd: 0,
    abilities: ['basic_attack'],
    tags: [],
    shieldEquipped: false,
    rangedReady: false,
    damageReceivedThisTurn: 0,
    damageReceivedLastTurn: 0,
    isEnemy: false,
    alive: true,
    threatTable: {},
    aiProfile: 'balanced',
    ...changes,
  };
}

export const enemy = (id: string, changes: Parameters<typeof fighter>[1] = {}): CombatUnit =>
  fighter(id, { isEnemy: true, ...changes });

type Written<T> = Readonly<Record<string, Partial<T>>>;

/** Sets the catalogue to these partial records, plus a `basic_attack` that deals 10. */
export function catalogue(abilities: Written<Ability>, buffs: Written<Buff> = {}): void {
  const strike: Written<Ability> = { basic_attack: { effects: [hit(10)] } };
  setCatalogue({
    abilities: Object.fromEntries(
      Object.entries({ ...strike, ...abilities }).map(([id, ability]) => [
        id,
        { id, name: id, targeting: 'single_enemy', effects: [], ...ability },
      ]),
    ),
    buffs: Object.fromEntries(
      Object.entries(buffs).map(([id, buff]) => [id, { id, name: id, duration: 3, ...buff }]),
    ),
  });
}

export const hit = (flatBonus: number, more: Partial<EffectEntry> = {}): EffectEntry => ({
  type: 'damage',
  damageType: 'physical',
  flatBonus,
  ...more,
});

/** The fighter with these buffs, self-applied. */
export function bearing(unit: CombatUnit, ...buffIds: readonly string[]): CombatUnit {
  return buffIds.reduce((bearer, id) => applyEffect(bearer, id, bearer.id, undefined, bearer), unit);
}

export const idsOf = (entries: readonly (ActiveEffect | CombatUnit)[]): string[] =>
  entries.map(({ id }) => id);

/** Scripts the random numbers: an extra draw fails the test, and the result reports how many are left. */
export function draws(...numbers: readonly number[]): { left(): number } {
  const queue = [...numbers];
  Rng.override(() => {
    const next = queue.shift();
    if (next === undefined) throw new Error('One draw too many');
    return next;
  });
  return { left: () => queue.length };
}
