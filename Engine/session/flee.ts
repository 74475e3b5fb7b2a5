/*
 * Settles attempts to flee. `tryFlee` refuses if an enemy forbids it, and otherwise chooses by
 * whether a fight is running or still pending. The roll is the same for both, but failure is not:
 * before a fight it starts the fight, during one it costs a round.
 */
import { detail } from '../lines';
import { Rng } from '../rng';
import { RidingSystem } from '../services/escape';
import { onStoryBossFled } from '../story';
import type { Encounter } from '../types';
import { type Session, STATES } from './context';
import { endFight, playTurn } from './fights';

/** Fleeing, from a pending or a running fight. Both use `RidingSystem.getFleeChance`. */
export function fleeOperations(session: Session) {
  return {
    tryFlee(): void {
      const running = session.state === STATES.IN_COMBAT ? session.fight : null;
      // A running fight goes before a pending one.
      const encounter = running?.enc ?? session.pendingFight;
      if (encounter?.enemies.some(({ noFlee }) => noFlee)) {
        session.printLine(detail('No running from this one — they have you cornered.'));
      } else if (running) {
        fleeDuringFight(session, running.enc);
      } else if (session.state !== STATES.COMBAT_PENDING || !encounter) {
        session.printLine(detail('No pending combat.'));
      } else {
        fleeBeforeFight(session, encounter);
      }
    },
  };
}

function fleeBeforeFight(session: Session, encounter: Encounter): void {
  const { internals } = session;
  const attempt = rollFlee(session, encounter);
  // Cleared whatever the roll, as the encounter is now either over or a running fight.
  session.pendingFight = null;
  if (!attempt.away) {
    session.printLine(detail(`✗ Failed to flee (${attempt.odds}) — engaging combat.`));
    internals.startFight(encounter);
    return;
  }
  session.printLine(detail(`✓ Fled successfully! (${attempt.odds})`));
  session.printLine(...RidingSystem.awardFleeXp(session.save, attempt.skillId, encounter.enemies));
  // Comes after the roll, which reads `fleeBonus` from the flags.
  internals.clearEncounterFlags();
  if (encounter._storyBoss) session.save = onStoryBossFled(session.save);
  internals.runAutoConsume();
  internals.autoSave();
  session.state = STATES.HOME;
  // Last, when the game is stored and the state is HOME.
  internals.runDeferredActions();
}

function fleeDuringFight(session: Session, encounter: Encounter): void {
  const attempt = rollFlee(session, encounter);
  if (!attempt.away) {
    session.printLine(detail(`✗ Failed to break off (${attempt.odds}) — the party loses the round.`));
    // A manual turn without orders, whatever the mode: the members do nothing while the enemies act.
    playTurn(session, [], 'full_manual');
    return;
  }
  session.printLine(detail(`✓ Broke off the fight! (${attempt.odds})`));
  session.printLine(...RidingSystem.awardFleeXp(session.save, attempt.skillId, encounter.enemies));
  if (encounter._storyBoss) session.save = onStoryBossFled(session.save);
  // Clears the fight, so it follows everything else; its result carries no XP for kills.
  endFight(session, 'flee');
}

function rollFlee({ save }: Session, { enemies }: Encounter) {
  const skillId = RidingSystem.fleeSkillId(save);
  // A missing or non-numeric bonus counts as 0.
  const bonus = Number(save.flags?.fleeBonus) || 0;
  const chance = RidingSystem.getFleeChance(save, enemies, bonus, skillId);
  // At a chance of 0.8 a draw of 0.79 gets away and 0.8 does not. The odds are rounded for display
  // only.
  return { skillId, odds: `${Math.round(chance * 100)}% chance`, away: Rng.random() < chance };
}
