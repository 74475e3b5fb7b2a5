import { buildCompanionInstance, giftsIn, startingGear } from '../companions';
import { DataStore, Loader, Modifiers } from '../datalayer';
import { entry } from '../lines';
import { joinsParty } from '../reputation';
import { returnToBag } from '../services/bag';
import { changeMember, HERO, livingMembers, loadMember } from '../services/members';
import { partyXpShare } from '../services/rewards';
import { professionsOf } from '../skills';
import { enqueueScene } from '../story';
import type { CompanionTemplate, PartySlot } from '../types';
import type { Session, SessionInternals } from './context';

/** Companions joining the party, and leaving it over its faction standings. */
export function recruitInternals(
  session: Session,
): Pick<SessionInternals, 'recruitToParty' | 'recruitBlocker' | 'checkWalkouts'> {
  return {
    recruitBlocker(template) {
      if (session.save.walkouts?.includes(template.id)) return 'walked_out';
      return offendedFaction(session, template);
    },

    recruitToParty(template) {
      const { id, name, refuseLine, codexUnlock } = template;
      const blocker = session.internals.recruitBlocker(template);
      if (blocker === 'walked_out') {
        session.printLine(entry(`${name} is gone from this story and will not return.`));
        return;
      }
      // The story brings its own companions only once: they come along, and then wait in the guildhall.
      if (blocker !== null && !template.benchDialogue) {
        const refusal = refuseLine || `Not while you stand where you stand with ${blocker}.`;
        session.printLine(entry(`✦ ${name}: "${refusal}"`));
        return;
      }
      const { party, roster = [] } = session.save;
      if ([...party, ...roster].some(({ templateId }) => templateId === id)) return;

      session.save = Modifiers.codexFire(session.save, ['first_recruit', ...[codexUnlock ?? []].flat()]);
      const instanceId = `${id}_${Date.now()}`;
      const member = buildCompanionInstance({ ...template, baseStats: template.baseStats ?? {} }, instanceId);
      DataStore.write(`instances/companions/${instanceId}`, member);
      join(session, template, { instanceId, templateId: id });
      session.printLine(entry(`Professions: ${professionsOf(member).join(', ') || 'none'}`));
      if (blocker !== null) session.internals.checkWalkouts();
    },

    /** In hardcore they leave for good, from the guildhall too; otherwise they go to the guildhall. */
    checkWalkouts() {
      const { party, roster = [], walkouts = [], mode } = session.save;
      const forGood = mode === 'hardcore';
      const fromParty = leaversOf(session, party);
      const fromHall = forGood ? leaversOf(session, roster) : [];
      const leavers = [...fromParty, ...fromHall];
      if (leavers.length === 0) return;
      const stays = (slot: PartySlot) => !leavers.some((leaver) => leaver.slot === slot);
      session.save = {
        ...session.save,
        party: party.filter(stays),
        ...(forGood
          ? {
              roster: roster.filter(stays),
              walkouts: [...walkouts, ...leavers.map(({ template }) => template.id)],
            }
          : { roster: [...roster, ...fromParty.map(({ slot }) => slot)] }),
      };
      const partyNews = forGood
        ? 'walks out — gone from this run, and not coming back.'
        : "won't stand with you — they withdraw to the guildhall.";
      for (const leaver of leavers) {
        const { name, walkoutDialogue, benchDialogue } = leaver.template;
        const news = fromHall.includes(leaver) ? 'leaves the guildhall — gone from this run.' : partyNews;
        session.printLine(entry(`✦ ${name} ${news}`));
        const farewell = forGood ? walkoutDialogue : benchDialogue;
        if (farewell) session.save = enqueueScene(session.save, farewell, { force: true });
        if (forGood) takeGiftsBack(session, leaver);
      }
      recallHero(session);
    },
  };
}

/** The faction whose people will not travel with the party. */
function offendedFaction({ save }: Session, { factionId }: CompanionTemplate): string | null {
  return factionId && !joinsParty(save.reputation?.[factionId] ?? 0) ? factionId : null;
}

function leaversOf(session: Session, slots: readonly PartySlot[]) {
  return slots.flatMap((slot) => {
    if (slot.instanceId === HERO || loadMember(slot.instanceId)?.permadead) return [];
    const template = Loader.load(`templates/companions/${slot.templateId}`, 'companion').data;
    return template && offendedFaction(session, template) ? [{ slot, template }] : [];
  });
}

/** Whoever leaves for good takes along only what they brought. */
function takeGiftsBack(
  session: Session,
  { slot, template }: { readonly slot: PartySlot; readonly template: CompanionTemplate },
): void {
  const gifts = giftsIn(loadMember(slot.instanceId)?.gear ?? {}, startingGear(template));
  session.save = gifts.reduce(returnToBag, session.save);
  changeMember(slot.instanceId, (member) => ({ ...member, gear: {} }));
}

/** A party without anybody alive would lose every fight, so the hero takes over if he rests in the guildhall. */
export function recallHero(session: Session): void {
  if (livingMembers(session.save).length > 0) return;
  const { party, roster = [] } = session.save;
  const hero = roster.find(({ instanceId }) => instanceId === HERO);
  if (!hero) return;
  session.save = {
    ...session.save,
    party: [...party, hero],
    roster: roster.filter((slot) => slot !== hero),
  };
  session.printLine(
    entry(`✦ ${session.internals.memberName(HERO)} leaves the guildhall — someone has to hold the field.`),
  );
}

/** In a solo run, companions always go to the guildhall. */
function join(session: Session, template: CompanionTemplate, slot: PartySlot): void {
  const { name, raceId, classId, joinLevel = 1 } = template;
  const { solo, party, roster = [] } = session.save;
  if (solo) {
    session.save = { ...session.save, roster: [...roster, slot] };
    session.printLine(entry(`✦ ${name} heads to the guildhall — this is Vuza's story alone. (Solo)`));
    return;
  }
  const size = party.length + 1;
  session.save = { ...session.save, party: [...party, slot] };
  session.printLine(
    entry(`✦ ${name} (${raceId} ${classId} Lv${joinLevel}) joined the party! (${size} members)`),
  );
  const xpShare = partyXpShare(size);
  if (xpShare < 1) {
    session.printLine(entry(`⚠ Party size ${size}: XP reduced to ${Math.round(xpShare * 100)}%.`));
  }
}
