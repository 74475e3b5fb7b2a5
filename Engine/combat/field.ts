import type { CombatUnit } from '../types';
import { isAlive } from './targets';

/** Both sides during a turn: the latest record of every fighter, in order. */
export class Field {
  readonly party: CombatUnit[];
  readonly enemies: CombatUnit[];

  constructor({ party, enemies }: { party: readonly CombatUnit[]; enemies: readonly CombatUnit[] }) {
    this.party = [...party];
    this.enemies = [...enemies];
  }

  side(isEnemy: boolean): CombatUnit[] {
    return isEnemy ? this.enemies : this.party;
  }

  living(isEnemy: boolean): CombatUnit[] {
    return this.side(isEnemy).filter(isAlive);
  }

  /** Nobody is left to fight on one side. */
  isDecided(): boolean {
    return !this.party.some(isAlive) || !this.enemies.some(isAlive);
  }

  find(unitId: string, isEnemy: boolean): CombatUnit | undefined {
    return this.side(isEnemy).find(({ id }) => id === unitId);
  }

  put(...units: readonly CombatUnit[]): void {
    for (const unit of units) {
      const side = this.side(unit.isEnemy);
      const place = side.findIndex(({ id }) => id === unit.id);
      if (place >= 0) side[place] = unit;
    }
  }

  /** Changes every fighter, the party first, each side in its order. */
  change(rule: (unit: CombatUnit) => CombatUnit): void {
    for (const side of [this.party, this.enemies]) {
      for (const [place, unit] of side.entries()) side[place] = rule(unit);
    }
  }
}
