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

const endingOf = ({ quest, script }: StoryQuest): string | undefined =>
  quest.onComplete ?? script.victoryScene;

/** A won fight advances each story: to its next beat, or to its boss scene. */
export function onStoryCombatVictory(save: Save): Save {
  return activeStoryQuests(save).reduce((before, story) => {
    const { quest, script, counter } = story;
    const wins = (before.storyCounters?.[counter] ?? 0) + 1;
    const now = setCounter(before, counter, wins);
    const attempted = script.attemptedFlag && now.flags?.[script.attemptedFlag];
    const bossAt = attempted ? (script.bossRetryAt ?? script.bossAt) : script.bossAt;
    const isMet =
      now.flags?.pendingStoryBoss === script.bossId ||
      now.sceneQueue?.some(({ dialogueId }) => dialogueId === endingOf(story));
    // Also past the count: in older saves he may have been lost on the way.
    if (bossAt && wins >= bossAt && !isMet && script.bossScene) return queueForced(now, script.bossScene);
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
  const now = fallen.reduce((before, story) => {
    const beaten = Modifiers.setFlag(before, 'pendingStoryBoss', null);
    // A party that fought through most of a dungeon before it took the quest has missed what happens on the way.
    const told = (story.quest.onStage ?? []).reduce(
      (next, beat) => enqueueScene(next, beat.dialogueId),
      beaten,
    );
    return queueForced(told, endingOf(story));
  }, save);
  return { save: now, defeated: fallen.length > 0 };
}

/** A wipe resets each story of this zone. Losing to its boss has its own scene; a boss who did not fight waits on. */
export function onStoryWipe(save: Save, boss: boolean): Save {
  const waiting = save.flags?.pendingStoryBoss;
  return activeStoryQuests(save, boss && waiting).reduce((before, { script, counter }) => {
    const now = setCounter(before, counter, 0);
    const hasWon = boss && script.bossId === waiting;
    if (waiting && !hasWon) return queueForced(now, script.rezScene);
    const beaten = Modifiers.setFlag(now, 'pendingStoryBoss', null);
    return queueForced(beaten, boss ? script.bossRezScene : script.rezScene);
  }, save);
}

export const onStoryBossFled = (save: Save): Save => onStoryWipe(save, true);
