import { Rng } from '../rng';
import { RidingSystem } from '../services/escape';
import { onStoryBossFled } from '../story';
import type { Encounter } from '../types';
import { type Session, STATES } from './context';
import { endFight, playTurn } from './fights';
import { detail } from './lines';

/** Getting away, from a fight that waits or from one that runs: one rule for both. */
export function flightOperations(session: Session) {
  return {
    tryFlee(): void {
      const running = session.state === STATES.IN_COMBAT ? session.fight : null;
      const encounter = running?.enc ?? session.pendingFight;
      if (encounter?.enemies.some(({ noFlee }) => noFlee)) {
        session.printLine(detail('No running from this one — they have you cornered.'));
      } else if (running) {
        breakOff(session, running.enc);
      } else if (session.state !== STATES.COMBAT_PENDING || !encounter) {
        session.printLine(detail('No pending combat.'));
      } else {
        slipAway(session, encounter);
      }
    },
  };
}

function slipAway(session: Session, encounter: Encounter): void {
  const { steps } = session;
  const attempt = attemptFlight(session, encounter);
  session.pendingFight = null;
  if (!attempt.away) {
    session.printLine(detail(`✗ Failed to flee (${attempt.odds}) — engaging combat.`));
    steps.startFight(encounter);
    return;
  }
  session.printLine(detail(`✓ Fled successfully! (${attempt.odds})`));
  learnFromFlight(session, encounter, attempt.skillId);
  steps.clearEncounterFlags();
  if (encounter._storyBoss) session.save = onStoryBossFled(session.save);
  steps.runAutoConsume();
  steps.autoSave();
  session.state = STATES.HOME;
  steps.runDeferredActions();
}

function breakOff(session: Session, encounter: Encounter): void {
  const attempt = attemptFlight(session, encounter);
  if (!attempt.away) {
    session.printLine(detail(`✗ Failed to break off (${attempt.odds}) — the party loses the round.`));
    // By hand and without orders, whatever the mode: the members stand idle while the enemies act.
    playTurn(session, [], 'full_manual');
    return;
  }
  session.printLine(detail(`✓ Broke off the fight! (${attempt.odds})`));
  learnFromFlight(session, encounter, attempt.skillId);
  if (encounter._storyBoss) session.save = onStoryBossFled(session.save);
  endFight(session, 'flee');
}

function attemptFlight({ save }: Session, { enemies }: Encounter) {
  const skillId = RidingSystem.fleeSkillId(save);
  const bonus = Number(save.flags?.fleeBonus) || 0;
  const chance = RidingSystem.getFleeChance(save, enemies, bonus, skillId);
  return { skillId, odds: `${Math.round(chance * 100)}% chance`, away: Rng.random() < chance };
}

function learnFromFlight(session: Session, { enemies }: Encounter, skillId: string): void {
  session.printLine(
    detail(`✦ The party gains ${skillId} experience.`),
    ...RidingSystem.awardFleeXp(session.save, skillId, enemies),
  );
}
