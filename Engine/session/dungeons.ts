import { Loader } from '../datalayer';
import {
  type DungeonFork,
  DungeonManager,
  DungeonUI,
  patchEncounterGenerator,
  patchRewardEngine,
  progressOf,
} from '../dungeons';
import { block, detail } from '../lines';
import type { ZoneTemplate } from '../types';
import { type Session, type SessionInternals, STATES } from './context';

/** The branches of the pending dungeon fork. */
export interface ForkView extends DungeonFork {
  readonly zoneId: string;
  readonly zoneName: string;
}

/** Installs the dungeon hooks for encounters and rewards on first use. */
function openDungeons(): void {
  patchEncounterGenerator();
  patchRewardEngine();
}

/** Starts the dungeon run, or resumes it silently. */
export function enterDungeon(session: Session, { name }: ZoneTemplate): void {
  openDungeons();
  const { currentZone = '' } = session.save;
  if (progressOf(session.save)?.zoneId === currentZone) return;
  session.save = DungeonManager.enter(currentZone, session.save).save;
  session.printLine(block(`🏰 ${name} — the way seals behind you.`));
}

/** The dungeon run that the party is in. */
function currentRun(session: Session) {
  const run = session.loadedSave && progressOf(session.loadedSave);
  return run && run.zoneId === session.save.currentZone ? run : null;
}

const zoneName = (zoneId: string): string =>
  Loader.load(`templates/zones/${zoneId}`, 'zone').data?.name ?? zoneId;

export function dungeonOperations(session: Session) {
  return {
    getPendingFork(): ForkView | null {
      const run = currentRun(session);
      if (!run?.pendingFork || run.pendingFork.choices.length === 0) return null;
      return { zoneId: run.zoneId, zoneName: zoneName(run.zoneId), ...run.pendingFork };
    },

    /** Takes no time. */
    chooseDungeonFork(choice: string): void {
      const fork = currentRun(session)?.pendingFork;
      if (!fork?.choices.includes(choice)) {
        const refusal = fork ? "That path isn't one of the ways down." : 'There is no path to choose here.';
        session.printLine(detail(refusal));
        return;
      }
      openDungeons();
      const { save, enteredZone } = DungeonManager.chooseFork(choice, session.save);
      session.save = save;
      if (enteredZone) session.printLine(block(`🏰 ${zoneName(enteredZone)} — the way behind you seals.`));
      session.internals.autoSave();
      session.state = STATES.HOME;
    },
  };
}

export function dungeonInternals(session: Session): Pick<SessionInternals, 'advanceDungeon'> {
  return {
    /** Moves on after a completed dungeon step. */
    advanceDungeon(encounter) {
      const run = currentRun(session);
      if (!run) return;
      openDungeons();
      session.printLine(...(encounter ? DungeonUI.renderBossOutro(encounter) : []));
      const { save, complete } = DungeonManager.advance(session.save, Loader);
      session.save = save;
      if (!complete) return;
      session.printLine(...DungeonUI.renderDungeonComplete(run.zoneId, Loader));
      const cleared = new Set(save.dungeonsCleared).add(run.zoneId);
      session.save = { ...save, dungeonsCleared: [...cleared] };
      session.internals.bumpStoryCounter('dungeon_runs');
    },
  };
}
