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
 * The story quests active in the current zone, in the order they were taken. A postponed boss can appear in
 * any zone: the caller names it, and its quest is included.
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

/** A won fight advances each story: to its next beat, or to its boss scene. */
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

/** Whether a story boss was killed; if so, its closing scene is queued. */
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

/** A wipe resets each story of this zone; losing to the boss has its own scene. */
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
