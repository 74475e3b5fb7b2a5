/*
 * Carries a fight from its start to its result. `engageCombat` passes the pending encounter to
 * `startFight`, which fills `session.fight` and sets the state; each `playTurn` then replaces the
 * fight with its next step, until an outcome or the turn cap leads to `endFight`. That clears the
 * fight and gives the result to `applyCombatResult`. Turns are played only while the state is
 * IN_COMBAT and a fight is set, so the two must change together.
 */
import { MANUAL_SIDE_CAP } from '../battlefields';
import { CombatBridge } from '../combat';
import { Modifiers } from '../datalayer';
import { block, detail } from '../lines';
import { loadMember, partyMembers } from '../services/members';
import type {
  CombatMode,
  CombatResult,
  CombatUnit,
  CompanionInstance,
  Encounter,
  PlayerAction,
} from '../types';
import { type Session, type SessionInternals, STATES } from './context';
import { payForItems } from './itemOrders';

const MIN_TURN_CAP = 30;

/** A guard against endless loops: extra iterations that `skipCombat` may take beyond the turn cap. */
const SPARE_TURNS = 10;

export function fightOperations(session: Session) {
  return {
    engageCombat(): void {
      const encounter = session.pendingFight;
      if (session.state !== STATES.COMBAT_PENDING || !encounter) {
        session.printLine(detail('No pending combat.'));
        return;
      }
      // Cleared first, so that the same encounter cannot be engaged twice.
      session.pendingFight = null;
      session.internals.startFight(encounter);
    },

    /** Plays exactly one turn. */
    executePlayerAction(actions: readonly PlayerAction[] = []): void {
      playTurn(session, actions);
    },

    /** Plays the fight to its end, everybody by their profile. */
    skipCombat(): void {
      if (session.state !== STATES.IN_COMBAT || !session.fight) {
        session.printLine(detail('Not in combat.'));
        return;
      }
      // Taken once, before the loop: a cap of 30 allows 40 calls, however many turns were already
      // played.
      const mostCalls = session.fight.turnCap + SPARE_TURNS;
      session.skipping = true;
      try {
        for (let call = 0; call < mostCalls; call++) {
          if (session.state !== STATES.IN_COMBAT || !session.fight) break;
          playTurn(session, []);
        }
      } finally {
        // Reset even if a turn throws, or later turns would ignore the chosen mode.
        session.skipping = false;
      }
    },
  };
}

export function fightInternals(session: Session): Pick<SessionInternals, 'startFight'> {
  return {
    startFight(enc) {
      const members = partyMembers(session.save).map(({ inst }) => inst);
      // Members come first, so the cap on a side cuts the garrison before it cuts the party.
      const fighters = enc.battlefield
        ? [...members, ...garrisonOf(session, enc.battlefield)].slice(0, MANUAL_SIDE_CAP)
        : members;
      const start = CombatBridge.startCombat(enc, fighters);
      const ownIds = new Set(session.save.party.map(({ instanceId }) => instanceId));
      // Units from the garrison are not in the save's party, so they fight by AI. Pets are left as
      // they are.
      const party = start.party.map((unit) =>
        unit.isPet || ownIds.has(unit.id) ? unit : { ...unit, aiControlled: true },
      );
      // The cap is twice the number of units, but at least 30: ten against eight gives 36.
      // `fallenBefore` notes who was down at the start, which cannot be told from the units once
      // the fight is over.
      session.fight = {
        ...start,
        enc,
        party,
        turnCap: Math.max(MIN_TURN_CAP, 2 * (party.length + start.enemies.length)),
        fallenBefore: new Set(party.filter(({ alive }) => !alive).map(({ id }) => id)),
      };
      session.state = STATES.IN_COMBAT;
      session.save = Modifiers.codexFire(session.save, 'first_combat');
      session.printLine(`⚔ Combat started — ${enc.enemies.map(({ name }) => name).join(', ')}`);
    },
  };
}

/** The able units on the tile that an assault starts from. */
function garrisonOf(
  { save }: Session,
  { bfId, fromKey }: NonNullable<Encounter['battlefield']>,
): CompanionInstance[] {
  return Object.entries(save.battlefields?.[bfId]?.units ?? {}).flatMap(([instanceId, { tileKey }]) => {
    const unit = tileKey === fromKey ? loadMember(instanceId) : null;
    return unit?.deathState === 'alive' ? [unit] : [];
  });
}

/** Plays one turn of the running fight, and ends the fight if it was the last. */
export function playTurn(session: Session, actions: readonly PlayerAction[], forceMode?: CombatMode): void {
  const { fight, combatMode } = session;
  if (session.state !== STATES.IN_COMBAT || !fight) {
    session.printLine(detail('Not in manual combat.'));
    return;
  }
  const priorEncounterVictory = Boolean(session.save.flags?.priorEncounterVictory);
  // Items are paid for before the turn, and only the orders that come back from it are played.
  const orders = payForItems(session, actions);
  // A forced mode beats skipping, and skipping beats the chosen mode.
  const mode = forceMode ?? (session.skipping || combatMode === 'auto' ? 'streamlined' : combatMode);
  const { stepLogs, outcome, ...step } = CombatBridge.stepTurn(fight, orders, {
    priorEncounterVictory,
    mode,
  });
  // Must be stored before `endFight`, which reads the fight from the session.
  session.fight = { ...fight, ...step, allLogs: [...fight.allLogs, ...stepLogs] };
  session.printLine(...stepLogs);

  // An outcome goes before the cap: a win in turn 30 of 30 is a win, not a timeout.
  if (outcome) {
    endFight(session, outcome);
  } else if (step.turn >= fight.turnCap) {
    session.printLine(block('⚠ TIMEOUT'));
    endFight(session, 'timeout');
  }
}

/** Ends the running fight and applies its result. */
export function endFight(session: Session, outcome: CombatResult['outcome']): void {
  const { fight } = session;
  if (!fight) return;
  const { enc, party, enemies, turn, fallenBefore } = fight;
  const kills = enemies.filter(({ alive }) => !alive);
  const sum = (units: readonly CombatUnit[], worth: 'xpValue' | 'pickpocketGold' | 'soulShardsGained') =>
    units.reduce((total, unit) => total + (unit[worth] ?? 0), 0);
  // Fleeing sets the XP to 0 but leaves the kills in the result. Pickpocketed gold is summed over
  // all enemies, the living included. `logs` stays empty, as `playTurn` has printed the lines
  // already.
  const result: CombatResult = {
    outcome,
    turns: turn,
    logs: [],
    kills,
    totalXp: outcome === 'flee' ? 0 : sum(kills, 'xpValue'),
    enemies,
    party,
    pickpocketGold: sum(enemies, 'pickpocketGold'),
    soulShardsGained: sum(party, 'soulShardsGained'),
    abilityUse: fight.abilityUse ?? {},
    skillXp: fight.skillXp ?? {},
    skillLevelUps: fight.skillLevelUps ?? [],
    ammoUsed: fight.ammoUsed ?? {},
  };
  // Cleared before the result is applied, so a second call does nothing.
  session.fight = null;
  session.internals.applyCombatResult(result, enc, fallenBefore);
}
