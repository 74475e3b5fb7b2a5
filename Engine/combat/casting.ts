import type { Ability, CombatUnit, EffectEntry } from '../types';
import type { ComboMarks } from './hit';

/**
 * An ability while its effects act one after another. Everybody it touches is one record here, so a caster
 * who is among the targets keeps what happens to him on either side.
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

  /** The newest record of a unit that the ability touches. */
  newest(unit: CombatUnit): CombatUnit {
    if (unit.id === this.#caster.id) return this.#caster;
    return this.#targets.find(({ id }) => id === unit.id) ?? unit;
  }

  put(unit: CombatUnit): void {
    if (unit.id === this.#caster.id) this.#caster = unit;
    this.#targets = this.#targets.map((old) => (old.id === unit.id ? unit : old));
  }

  /** The units that one effect acts on: never more than the ability reached. */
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
