/*
 * Applies the damage, healing and rage that effects give each turn, and counts their durations
 * down. `tickEffects` passes the unit from one effect to the next and returns it with log lines
 * and drained amounts; `expireEffects` is a separate step. It has to come after the ticks, because
 * it removes effects on their last turn and that last tick would be lost. Units are replaced with
 * new copies, so callers must keep the returned one.
 */
import type { ActiveEffect, CombatUnit, TickSpec } from '../types';
import { withDuration } from './activeeffect';
import { removeEffects, UNCONTROLLED, withControl } from './effects';
import { pushCombatEvent } from './events';
import { heal } from './healing';
import { plainPowers, scalingValue, wholePoints } from './scaling';
import { unitWith, withPool } from './unit';

/** Health drained by a tick, to be returned to the effect's caster. */
export interface Drain {
  readonly sourceId: string;
  readonly amount: number;
}

export interface Ticked {
  readonly unit: CombatUnit;
  readonly lines: readonly string[];
  readonly drains: readonly Drain[];
}

/** Ticks a fighter's effects at the end of a turn. Ticks are not mitigated. */
export function tickEffects(before: CombatUnit): Ticked {
  const lines: string[] = [];
  const drains: Drain[] = [];
  let unit = before;
  // Ticks don't touch the dead or the banished, so a banished unit is neither hurt nor healed by
  // them.
  if (!before.alive || isBanished(before)) return { unit, lines, drains };

  // Buffs go first, so a healing buff can save a unit from a damaging debuff in the same turn.
  for (const effect of [...before.buffs, ...before.debuffs]) {
    if (effect.tickDamage) {
      const amount = ramped(tickAmount(effect.tickDamage, effect, unit), effect);
      unit = hurtByTick(unit, effect, amount, lines);
      // Only noted here, because the caster is another unit; the caller has to pass the health on.
      if (effect.tickDrain && effect.sourceId) drains.push({ sourceId: effect.sourceId, amount });
      // Stops at death, so that a later heal doesn't act on a dead unit.
      if (!unit.alive) break;
    }
    if (effect.tickHeal) unit = healedByTick(unit, effect, tickAmount(effect.tickHeal, effect, unit), lines);
    if (effect.tickRage) unit = enragedByTick(unit, effect, lines);
  }
  return { unit, lines, drains };
}

export function isBanished({ debuffs }: CombatUnit): boolean {
  return debuffs.some(({ banished }) => banished);
}

/** Ticks scale with the caster's stats at the time of application. */
function tickAmount(spec: TickSpec, { casterScaling }: ActiveEffect, unit: CombatUnit): number {
  const scaled = casterScaling
    ? scalingValue(spec, casterScaling.src, casterScaling.ov, 0)
    : scalingValue(spec, unit, plainPowers(unit), 0);
  // The default multiplier of 0 means that scaling by a single named stat adds nothing without its
  // own multiplier. Even then the tick is worth at least 1.
  return wholePoints((spec.flat ?? 0) + scaled);
}

/** A ramping effect starts at half its strength and ends at one and a half. */
function ramped(amount: number, { rampingTickDamage, initialDuration = 0, duration }: ActiveEffect): number {
  // A starting duration of 1 would divide by zero below, and an infinite effect has no end to ramp
  // towards.
  if (!rampingTickDamage || initialDuration <= 1 || duration === 'infinite') return amount;
  // With 10 damage over 5 turns, the first tick has duration 5 and deals 5, the third has 3 and
  // deals 10, the last has 1 and deals 15.
  return wholePoints(amount * (0.5 + (initialDuration - duration) / (initialDuration - 1)));
}

function hurtByTick(unit: CombatUnit, { id, tickDamage }: ActiveEffect, amount: number, lines: string[]) {
  const school = tickDamage?.damageType;
  lines.push(`    ↳ ${unit.name} takes ${amount}${school ? ` ${school}` : ''} (${id})`);
  pushCombatEvent({ unitId: unit.id, kind: 'damage', amount, school });
  const hp = Math.max(0, unit.hp - amount);
  if (hp > 0) return unitWith(unit, { hp });
  lines.push(`    ✗ ${unit.name} dies`);
  // Health and `alive` change together, since other code tests the flag, not the health.
  return unitWith(unit, { hp, alive: false });
}

function healedByTick(before: CombatUnit, { id }: ActiveEffect, amount: number, lines: string[]): CombatUnit {
  const { unit, given } = heal(before, amount, 'tick');
  lines.push(`    ↳ ${unit.name} heals ${given} (${id})`);
  pushCombatEvent({ unitId: unit.id, kind: 'heal', amount: given });
  return unit;
}

function enragedByTick(unit: CombatUnit, { id, tickRage }: ActiveEffect, lines: string[]): CombatUnit {
  const { rage } = unit.resources;
  // The gain stops at the maximum: at 95 of 100, a tick of 10 gives 5. A full or absent pool
  // leaves the unit unchanged and logs nothing.
  const gain = rage ? Math.min(tickRage, rage.max - rage.current) : 0;
  if (!rage || gain <= 0) return unit;
  lines.push(`    ↳ ${unit.name} gains ${gain} rage (${id})`);
  return withPool(unit, 'rage', rage.current + gain);
}

/** Counts every effect down by a turn and removes expired ones. Infinite ones last until the fight ends. */
export function expireEffects(unit: CombatUnit): CombatUnit {
  if (unit.buffs.length + unit.debuffs.length === 0) {
    // Compared by identity: a unit without effects that already holds the shared constant is
    // returned as it is, without a new copy.
    return unit.ccState === UNCONTROLLED ? unit : withControl(unit);
  }
  // Removal comes before the countdown, so no remaining effect reaches 0: a duration of 1 is
  // removed and 2 becomes 1.
  const left = removeEffects(unit, ({ duration }) => duration !== 'infinite' && duration <= 1);
  return withControl(unitWith(left, { buffs: left.buffs.map(aged), debuffs: left.debuffs.map(aged) }));
}

function aged(effect: ActiveEffect): ActiveEffect {
  return effect.duration === 'infinite' ? effect : withDuration(effect, effect.duration - 1);
}
