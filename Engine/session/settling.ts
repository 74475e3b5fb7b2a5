import { Loader, Modifiers } from '../datalayer';
import { PartySkills } from '../encounters';
import { block, detail } from '../lines';
import { narrate, pickNegotiator, skillsForRegister } from '../negotiation';
import { applyOutgrown } from '../progression';
import { TimeSystem } from '../services/clock';
import { highestLevel, RidingSystem } from '../services/escape';
import { loadMember } from '../services/members';
import { RewardEngine } from '../services/rewards';
import { trainMember } from '../services/skillGains';
import { getSkillLevel } from '../skills';
import { Sockets } from '../sockets';
import { storyBarrier } from '../story';
import { type Session, type SessionInternals, STATES } from './context';
import { listItems } from './drops';

const GOODWILL = 5;
/** Speech experience per level of the strongest enemy. */
const PARLEY_XP_BASE = 40;

/** Ending an encounter without a fight. */
export function settlingInternals(
  session: Session,
): Pick<SessionInternals, 'settlePeacefully' | 'grantParleyXp' | 'autoNegotiatorId'> {
  return {
    settlePeacefully({ enemies, reaction }, negotiatorId, outcome) {
      const { register = 'neutral', standing = 0, factionIds = [] } = reaction ?? {};
      session.pendingNegotiation = null;
      session.save = TimeSystem.advanceTime(session.save, TimeSystem.COSTS.encounter, 'encounter');
      session.printLine(block(`🕊 ${narrate(register, outcome)}`));
      session.internals.bumpStoryCounter('encounters_settled');
      if (outcome === 'parley_success') session.internals.bumpStoryCounter('parleys_won');

      const { quests } = session.save;
      const activeQuests = Object.keys(quests).filter((questId) => !quests[questId]?.completed);
      const loot = RewardEngine.rollLoot(enemies, activeQuests, session.save, { peaceful: true });
      for (const { itemId, qty } of loot) session.save = Sockets.grantItem(session.save, itemId, qty);

      const speaker = negotiatorId ?? session.internals.autoNegotiatorId(register, standing);
      const xpLines = speaker === null ? [] : session.internals.grantParleyXp(speaker, register, enemies);

      const partyLevel = RidingSystem.getHighestPartyLevel(session.save);
      const goodwill = applyOutgrown(GOODWILL, partyLevel, highestLevel(enemies), 'reputation');
      const pleased =
        goodwill === 0 ? [] : factionIds.filter((factionId) => befriend(session, factionId, goodwill));

      if (loot.length > 0) session.printLine(detail(`Loot:      ${listItems(loot)}`));
      session.printLine(...xpLines);
      if (pleased.length > 0) {
        session.printLine(detail(`✦ A wary goodwill: +${goodwill} standing with ${pleased.join(', ')}.`));
      }
      session.internals.completeCollectQuests();
      session.internals.clearEncounterFlags();
      session.internals.runAutoConsume();
      session.internals.autoSave();
      session.state = STATES.HOME;
      session.internals.runDeferredActions();
    },

    /** Negotiating gives speech XP, unless the speaker has outgrown these enemies. */
    grantParleyXp(instanceId, register, enemies) {
      const level = highestLevel(enemies);
      return skillsForRegister(register).flatMap((skillId) => {
        const speaker = loadMember(instanceId);
        if (!speaker) return [];
        const xp = applyOutgrown(PARLEY_XP_BASE * level, getSkillLevel(speaker, skillId), level, 'skill');
        if (xp <= 0) return [];
        const gain = detail(`✦ ${speaker.name || instanceId} gains ${skillId} experience.`);
        return [gain, ...trainMember(instanceId, skillId, xp)];
      });
    },

    autoNegotiatorId(register, standing) {
      const insts = PartySkills.getInsts(session.save, Loader);
      return pickNegotiator(insts, register, standing)?.inst.instanceId ?? null;
    },
  };
}

/** Some chapters are open only to enemies. No talk makes friends of them before the party is through. */
function befriend(session: Session, factionId: string, goodwill: number): boolean {
  const friends = Modifiers.addReputation(session.save, factionId, goodwill);
  const barrier = storyBarrier(friends);
  if (barrier !== null && barrier !== storyBarrier(session.save)) return false;
  session.save = friends;
  return true;
}
