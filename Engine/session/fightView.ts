/*
 * Turns the running fight into data for display and changes nothing on the way. Each call of
 * `getManualCombatState` reads `session.fight` afresh and builds the order of acting and one view
 * per unit of either side. Enemy and member views both start from `fighterView` and add fields of
 * their own. Where a unit may lack a value, the view gets a default such as null, 0 or false, so
 * the screen need not check for undefined.
 */
import { CombatBridge } from '../combat';
import { buffById } from '../combat/catalogue';
import type { ActiveEffect, CombatUnit, Encounter, QueuedCast } from '../types';
import type { Session } from './context';

interface EffectView {
  readonly id: string;
  readonly name: string;
  /**
   * Null when the effect carries no duration.
   */
  readonly duration: ActiveEffect['duration'] | null;
}

interface FighterView {
  readonly id: string;
  readonly name: string;
  readonly hp: number;
  readonly maxHp: number;
  readonly alive: boolean;
  readonly level: number;
  readonly spd: number;
  readonly buffs: readonly EffectView[];
  readonly debuffs: readonly EffectView[];
}

interface EnemyView extends FighterView {
  readonly silhouette: string | null;
  readonly isElite: boolean;
  readonly banished: boolean;
}

interface MemberView extends FighterView {
  readonly raceId: string | null;
  readonly classId: string;
  readonly resources: CombatUnit['resources'];
  readonly cooldowns: CombatUnit['cooldowns'];
  /**
   * Cut down to the two fields named here; the rest of a queued cast stays inside the fight.
   */
  readonly castQueue: readonly Pick<QueuedCast, 'abilityId' | 'turnsRemaining'>[];
  readonly isPet: boolean;
  readonly aiControlled: boolean;
  readonly ownerId: string | null;
  readonly rangedReady: boolean;
  readonly aiProfile: string;
  /** What the fighter began with; the member's own gear may have changed since. */
  readonly gear: CombatUnit['gear'];
  /** The form it has shifted into. */
  readonly activeForm: string | null;
}

interface InitiativeView {
  readonly id: string;
  readonly isEnemy: boolean;
  readonly name: string;
  readonly spd: number;
  readonly alive: boolean;
  readonly isPet: boolean;
}

/** The running fight as the combat screen shows it. */
export interface ManualCombatView {
  readonly turn: number;
  readonly turnCap: number;
  readonly battlefield: Encounter['battlefield'] | null;
  /** Everybody, the dead included, in the order of acting. */
  readonly initiative: readonly InitiativeView[];
  readonly enemyUnits: readonly EnemyView[];
  readonly partyUnits: readonly MemberView[];
}

export function fightViewOperations(session: Session) {
  return {
    getManualCombatState(): ManualCombatView | null {
      // Depends on the fight alone, not on `session.state`.
      if (!session.fight) return null;
      const { turn, turnCap, enc, party, enemies } = session.fight;
      return {
        turn,
        turnCap,
        battlefield: enc.battlefield ?? null,
        initiative: initiativeView(party, enemies),
        enemyUnits: enemies.map(enemyView),
        partyUnits: party.map(memberView),
      };
    },
  };
}

function initiativeView(party: readonly CombatUnit[], enemies: readonly CombatUnit[]): InitiativeView[] {
  // One map per side, so that an id found on both sides still leads to the right unit.
  const members = new Map(party.map((unit) => [unit.id, unit]));
  const foes = new Map(enemies.map((unit) => [unit.id, unit]));
  return CombatBridge.computeInitiative(party, enemies).map(({ id, isEnemy }) => {
    const unit = (isEnemy ? foes : members).get(id);
    // An entry without a matching unit is kept: it shows its id as name, speed 0 and not alive.
    return {
      id,
      isEnemy,
      name: unit?.name ?? id,
      spd: unit?.spd ?? 0,
      alive: unit?.alive === true,
      isPet: unit?.isPet === true,
    };
  });
}

function fighterView({ id, name, hp, maxHp, alive, level, spd, buffs, debuffs }: CombatUnit): FighterView {
  return {
    id,
    name,
    hp,
    maxHp,
    alive,
    level: level ?? 1,
    spd: spd ?? 0,
    buffs: buffs.map(effectView),
    debuffs: debuffs.map(effectView),
  };
}

/**
 * An effect that the catalogue does not know is shown by its id.
 */
const effectView = ({ id, duration }: ActiveEffect): EffectView => ({
  id,
  name: buffById(id)?.name ?? id,
  duration: duration ?? null,
});

/**
 * `banished` is worked out from the debuffs: one that carries the mark is enough.
 */
function enemyView(unit: CombatUnit): EnemyView {
  return {
    ...fighterView(unit),
    silhouette: unit.silhouette ?? null,
    isElite: unit.isElite ?? false,
    banished: unit.debuffs.some(({ banished }) => banished),
  };
}

/**
 * `resources`, `cooldowns` and `gear` are the fight's own objects, not copies, so whoever reads
 * the view must not change them. `activeForm` comes from the first shapeshift buff, and is null
 * without one.
 */
function memberView(unit: CombatUnit): MemberView {
  return {
    ...fighterView(unit),
    raceId: unit.raceId ?? null,
    classId: unit.classId,
    resources: unit.resources,
    cooldowns: unit.cooldowns,
    castQueue: unit.castQueue.map(({ abilityId, turnsRemaining }) => ({ abilityId, turnsRemaining })),
    isPet: unit.isPet ?? false,
    aiControlled: unit.aiControlled ?? false,
    ownerId: unit.ownerId ?? null,
    rangedReady: unit.rangedReady,
    aiProfile: unit.aiProfile,
    gear: unit.gear,
    activeForm: unit.buffs.find(({ isShapeshift }) => isShapeshift)?.formId ?? null,
  };
}
