import { Modifiers } from '../datalayer';
import type { Quest, Save, StoryScript } from '../types';
import { enqueueScene } from './queue';
import { loadQuest } from './records';

interface StoryQuest {
  readonly quest: Quest;
  readonly script: StoryScript;
  readonly counter: string;
}

/**
 * The story quests that unfold where the party stands, in the order in which they were taken. A boss that
 * was put off follows the party anywhere: whoever meets one names it, and its story is there too.
 */
function activeStoryQuests(save: Save, boss: unknown = null): StoryQuest[] {
  return Object.entries(save.quests).flatMap(([questId, state]) => {
    const quest = state.completed ? null : loadQuest(questId);
    if (quest?.type !== 'story') return [];
    const script = quest.script ?? {};
    const elsewhere = quest.zoneId && quest.zoneId !== save.currentZone;
    if (elsewhere && !(boss && script.bossId === boss)) return [];
    return { quest, script, counter: script.counter ?? `${questId}_wins` };
  });
}

function setCounter(save: Save, counter: string, count: number): Save {
  return { ...save, storyCounters: { ...save.storyCounters, [counter]: count } };
}

function queueForced(save: Save, dialogueId: string | undefined): Save {
  return dialogueId ? enqueueScene(save, dialogueId, { force: true }) : save;
}

/** A won fight moves each story on: to its next beat, or to the scene that brings the boss. */
export function onStoryCombatVictory(save: Save): Save {
  return activeStoryQuests(save).reduce((before, { quest, script, counter }) => {
    const wins = (before.storyCounters?.[counter] ?? 0) + 1;
    const now = setCounter(before, counter, wins);
    const attempted = script.attemptedFlag && now.flags?.[script.attemptedFlag];
    const bossAt = attempted ? (script.bossRetryAt ?? script.bossAt) : script.bossAt;
    if (bossAt && wins === bossAt && script.bossScene) return queueForced(now, script.bossScene);
    const beats = (quest.onStage ?? []).filter(({ at }) => at === wins);
    return beats.reduce((told, { dialogueId }) => enqueueScene(told, dialogueId), now);
  }, save);
}

/** Whether a story's boss is among the dead; if so its closing scene waits. */
export function onStoryBossDefeated(
  save: Save,
  kills: readonly { readonly templateId?: string | null; readonly id: string }[],
): { readonly save: Save; readonly defeated: boolean } {
  const dead = new Set(kills.map(({ templateId, id }) => templateId ?? id));
  const fallen = activeStoryQuests(save, save.flags?.pendingStoryBoss).filter(
    ({ script }) => script.bossId && dead.has(script.bossId),
  );
  const now = fallen.reduce(
    (before, { quest, script }) =>
      queueForced(
        Modifiers.setFlag(before, 'pendingStoryBoss', null),
        quest.onComplete ?? script.victoryScene,
      ),
    save,
  );
  return { save: now, defeated: fallen.length > 0 };
}

/** A lost fight sends each story here back to its start; losing to the boss is told in a scene of its own. */
export function onStoryWipe(save: Save, boss: boolean): Save {
  return activeStoryQuests(save, boss && save.flags?.pendingStoryBoss).reduce(
    (before, { script, counter }) => {
      const now = Modifiers.setFlag(setCounter(before, counter, 0), 'pendingStoryBoss', null);
      return queueForced(now, boss ? script.bossRezScene : script.rezScene);
    },
    save,
  );
}

export const onStoryBossFled = (save: Save): Save => onStoryWipe(save, true);
