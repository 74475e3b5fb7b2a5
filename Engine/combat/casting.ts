import type { Ability, CombatUnit, EffectEntry } from '../types';
import type { ComboMarks } from './hit';

/**
 * The state of an ability while its effects resolve in order. Each unit has one record here, so a caster
 * among its own targets keeps the changes from both roles.
 */
export class Casting {
  readonly combo: ComboMarks = { spent: false, built: false };
  #caster: CombatUnit;
  #targets: readonly CombatUnit[];

  constructor(
    readonly ability: Ability,
    caster: CombatUnit,
    targets: readonly CombatUnit[],
    readonly lines: string[],
  ) {
    this.#caster = caster;
    this.#targets = targets.map((unit) => (unit.id === caster.id ? caster : unit));
  }

  get caster(): CombatUnit {
    return this.#caster;
  }

  get targets(): readonly CombatUnit[] {
    return this.#targets;
  }

  /** The latest record of a unit involved in the ability. */
  newest(unit: CombatUnit): CombatUnit {
    if (unit.id === this.#caster.id) return this.#caster;
    return this.#targets.find(({ id }) => id === unit.id) ?? unit;
  }

  put(unit: CombatUnit): void {
    if (unit.id === this.#caster.id) this.#caster = unit;
    this.#targets = this.#targets.map((old) => (old.id === unit.id ? unit : old));
  }

  /** The targets of one effect: always a subset of the ability's targets. */
  reachedBy({ effectTargeting }: EffectEntry): readonly CombatUnit[] {
    switch (effectTargeting) {
      case 'self':
        return [this.#caster];
      case 'all_allies':
        return this.#targets.filter(({ isEnemy }) => isEnemy === this.#caster.isEnemy);
      case 'all_enemies':
        return this.#targets.filter(({ isEnemy }) => isEnemy !== this.#caster.isEnemy);
      default:
        return this.#targets;
    }
  }

  say(line: string): void {
    this.lines.push(`    ↳ ${line}`);
  }
}
