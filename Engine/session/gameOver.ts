import { block, detail } from '../lines';
import { own } from '../own';
import { HERO, loadMember } from '../services/members';
import { normSkill, SKILL_DEFS } from '../skills';
import type { CompanionInstance, Memorial } from '../types';
import { type Session, type SessionInternals, STATES } from './context';

type Remembered = Pick<CompanionInstance, 'name' | 'classId' | 'level' | 'skills'>;

/** Placeholder for a hero whose record is missing. */
const NOBODY: Remembered = { name: 'Viza Dedade', classId: 'unknown', level: 0, skills: {} };

const TOP_SKILLS = 8;

export function gameOverInternals(session: Session): Pick<SessionInternals, 'recordGameOver'> {
  return {
    /** Ends the run permanently. Deferred actions never run. */
    recordGameOver(cause) {
      session.save = { ...session.save, gameOver: true, memorial: memorialOf(session, cause) };
      session.internals.store();
      session.printLine(
        block(`💀 GAME OVER — ${cause}`),
        detail("Viza Dedade's story ends here. A Memorial Card has been recorded."),
      );
      session.state = STATES.GAME_OVER;
      session.deferred = [];
    },
  };
}

function memorialOf({ save, activeSlot }: Session, cause: string): Memorial {
  const hero: Remembered = loadMember(HERO) ?? NOBODY;
  return {
    name: hero.name,
    classId: hero.classId,
    level: hero.level || 1,
    mode: save.mode ?? 'normal',
    solo: Boolean(save.solo),
    chosenOne: Boolean(save.chosenOne),
    ironman: Boolean(save.ironman),
    turtle: Boolean(save.turtle),
    zone: save.currentZone ?? '',
    worldTick: save.worldTick ?? 0,
    playtime: save.playtime ?? 0,
    timestamp: new Date().toISOString(),
    cause,
    companionsLost: [...save.party, ...(save.roster ?? [])]
      .filter(({ instanceId }) => instanceId !== HERO)
      .flatMap(({ instanceId }) => loadMember(instanceId) ?? [])
      .filter(({ permadead }) => permadead)
      .map(({ name }) => name),
    topSkills: Object.entries(hero.skills)
      .map(([id, entry]) => ({ id, name: own(SKILL_DEFS, id)?.name ?? id, level: normSkill(entry).level }))
      .sort((a, b) => b.level - a.level)
      .slice(0, TOP_SKILLS),
    slotId: activeSlot,
  };
}
