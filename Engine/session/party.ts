import { Loader } from '../datalayer';
import { detail } from '../lines';
import { emptyPartyRefusal, HERO, loadMember } from '../services/members';
import { isTrainedAlone, normSkill, professionsOf, SKILL_MAX_LEVEL } from '../skills';
import type { CompanionInstance, PartySlot, Save } from '../types';
import { type Session, STATES } from './context';
import { printRefusal, type Refusal } from './refusal';

/** A member as the guildhall lists it. */
export interface RosterEntry extends CompanionInstance {
  readonly professions: readonly string[];
  readonly inParty: boolean;
}

/** Moves members between the party and the guildhall. Moves ordered during a fight are deferred. */
export function partyOperations(session: Session) {
  const move = (key: string, tryMove: () => Refusal) => {
    const run = () => printRefusal(session, tryMove());
    if (session.state === STATES.IN_COMBAT) session.internals.deferUntilAfterEncounter(key, run);
    else run();
  };
  const settle = (party: Save['party'], roster: Save['party'], news: string): null => {
    session.save = { ...session.save, party, roster };
    session.printLine(detail(`✓ ${news}`));
    session.internals.autoSave();
    return null;
  };

  return {
    getRosterData(): RosterEntry[] {
      const { party, roster = [] } = session.save;
      return [...rosterEntries(party, true), ...rosterEntries(roster, false)];
    },

    addToParty(instanceId: string): void {
      move(`add ${session.internals.memberName(instanceId)} to the party`, () => {
        const { party, roster = [] } = session.save;
        if (isAlone(session.save)) return SOLO_REFUSAL;
        const slot = find(roster, instanceId);
        if (!slot) return `${instanceId} is not in the guildhall.`;
        return (
          joinRefusal(session, slot) ??
          settle(
            [...party, slot],
            without(roster, slot),
            `${session.internals.memberName(instanceId)} joined the party.`,
          )
        );
      });
    },

    removeFromParty(instanceId: string): void {
      move(`move ${session.internals.memberName(instanceId)} to the guildhall`, () => {
        const { party, roster = [] } = session.save;
        const slot = find(party, instanceId);
        if (!slot) return `${instanceId} is not in your party.`;
        const left = without(party, slot);
        const news = `${session.internals.memberName(instanceId)} moved to the guildhall.`;
        return emptyPartyRefusal(session.save, left) ?? settle(left, [...roster, slot], news);
      });
    },

    /** The newcomer takes the other's place in the party's order. */
    swapPartyMember(partyInstanceId: string, rosterInstanceId: string): void {
      const leaving = session.internals.memberName(partyInstanceId);
      const joining = session.internals.memberName(rosterInstanceId);
      move(`swap ${leaving} for ${joining}`, () => {
        const { party, roster = [] } = session.save;
        if (isAlone(session.save)) return SOLO_REFUSAL;
        const leaver = find(party, partyInstanceId);
        if (!leaver) return `${partyInstanceId} is not in your party.`;
        const joiner = find(roster, rosterInstanceId);
        if (!joiner) return `${rosterInstanceId} is not in your roster.`;
        const changed = party.map((slot) => (slot === leaver ? joiner : slot));
        return (
          joinRefusal(session, joiner) ??
          emptyPartyRefusal(session.save, changed) ??
          settle(
            changed,
            [...without(roster, joiner), leaver],
            `${joining} joined the party. ${leaving} moved to the guildhall.`,
          )
        );
      });
    },
  };
}

const SOLO_REFUSAL =
  'Solo run: companions can join only once Vuza has mastered every skill he knows (level 99).';

function rosterEntries(slots: readonly PartySlot[], inParty: boolean): RosterEntry[] {
  return slots.flatMap(({ instanceId }) => {
    const member = loadMember(instanceId);
    return member ? [{ ...member, professions: professionsOf(member), inParty }] : [];
  });
}

const find = (slots: readonly PartySlot[], instanceId: string): PartySlot | undefined =>
  slots.find((slot) => slot.instanceId === instanceId);

const without = (slots: readonly PartySlot[], gone: PartySlot): PartySlot[] =>
  slots.filter((slot) => slot !== gone);

/** A solo run allows companions only once the hero is maxed out, as far as he can be alone. */
function isAlone({ solo, ironman }: Save): boolean {
  if (!solo) return false;
  const skills = Object.entries(loadMember(HERO)?.skills ?? {});
  const isLearning = ([skillId, entry]: (typeof skills)[number]) =>
    normSkill(entry).level < SKILL_MAX_LEVEL && isTrainedAlone(skillId, ironman);
  return skills.length === 0 || skills.some(isLearning);
}

function joinRefusal(session: Session, { templateId }: PartySlot): Refusal {
  const template = Loader.load(`templates/companions/${templateId}`, 'companion').data;
  const reason = template && session.internals.recruitBlocker(template);
  if (!template || !reason) return null;
  return `${template.name}: "${template.refuseLine || `Not while you stand where you stand with ${reason}.`}"`;
}
