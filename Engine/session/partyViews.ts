import { getStatsAtLevel, paragonXpOf, xpToNextLevel } from '../leveltables';
import { detail, header } from '../lines';
import { paragonBadge, paragonFromXp } from '../paragon';
import { repTier } from '../reputation';
import { loadMember, partyMembers } from '../services/members';
import { normSkill, professionsOf } from '../skills';
import type { CompanionInstance } from '../types';
import { type Session, STATES } from './context';

/** The party in plain text. */
export function partyViewOperations(session: Session) {
  return {
    renderStats(): void {
      session.state = STATES.STATS;
      session.printLine(
        header('Party Stats'),
        ...partyMembers(session.save).flatMap(({ inst }) => statLines(inst)),
      );
      const talents = Object.entries(session.save.talentSchools ?? {});
      if (talents.length > 0) {
        session.printLine(detail(`Talents: ${talents.map((talent) => talent.join(':')).join(', ')}`));
      }
    },

    renderParty(): void {
      session.state = STATES.PARTY;
      const { party } = session.save;
      const rows = party.map(({ instanceId }) => {
        const member = loadMember(instanceId);
        if (!member) return `${instanceId}  `;
        const professions = professionsOf(member).join(', ') || '—';
        const { raceId, classId, level } = member;
        return `${nameAndState(member)}  ${raceId} ${classId}  Lv${level}  Prof: ${professions}`;
      });
      session.printLine(
        header(`Party (${party.length})`),
        ...rows.map((row, index) => detail(`${index + 1}. ${row}`)),
      );
    },

    renderReputation(): void {
      session.state = STATES.REPUTATION;
      const rows = Object.entries(session.save.reputation ?? {}).map(([factionId, standing]) => {
        const columns = `${factionId.padEnd(24)} ${String(standing).padStart(4)}`;
        return `${columns}  (${repTier(standing).label})`;
      });
      session.printLine(
        header('Reputation'),
        ...(rows.length > 0 ? rows : ['(no faction standing yet)']).map(detail),
      );
    },

    renderAbilities(): void {
      session.state = STATES.ABILITIES;
      session.printLine(
        header('Ability Lists'),
        ...partyMembers(session.save).flatMap(({ inst: { name, learnedAbilities } }) => [
          detail(`${name}:`),
          ...learnedAbilities.map((abilityId) => detail(`  - ${abilityId}`)),
        ]),
      );
    },
  };
}

function nameAndState({ name, deathState }: CompanionInstance): string {
  return deathState === 'alive' ? name : `${name} [${deathState.toUpperCase()}]`;
}

function statLines(member: CompanionInstance): string[] {
  const { raceId, classId, level, currentHp, maxHp, currentMp, maxMp } = member;
  const stats = member.stats?.raw ?? getStatsAtLevel(raceId, classId, level);
  const { str, dex, con, int, spi, wis = 0, spd = 0, cha = 0 } = stats;
  const skills = Object.entries(member.skills).map(([id, entry]) => `${id}:${normSkill(entry).level}`);
  return [
    `${nameAndState(member)} — ${raceId} ${classId} | Lv${level} | XP ${xpText(member)}`,
    `  HP: ${currentHp}/${maxHp}  MP: ${currentMp}/${maxMp}`,
    `  STR:${str} DEX:${dex} CON:${con} INT:${int} SPI:${spi} WIS:${wis} SPD:${spd} CHA:${cha}`,
    `  Professions: ${professionsOf(member).join(', ') || 'none'}`,
    ...(skills.length > 0 ? [`  Skills: ${skills.join(', ')}`] : []),
  ].map(detail);
}

function xpText(member: CompanionInstance): string {
  const toNext = xpToNextLevel(member.level);
  if (Number.isFinite(toNext)) return `${member.xp}/${toNext}`;
  const { level, into, cycle } = paragonFromXp(paragonXpOf(member));
  return level > 0 ? `MAX ${paragonBadge(level)} (${into}/${cycle})` : 'MAX';
}
