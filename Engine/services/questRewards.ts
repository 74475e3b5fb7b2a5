import { Loader, Modifiers } from '../datalayer';
import { Sockets } from '../sockets';
import { enqueueScene } from '../story/queue';
import type { MobTemplate, Quest, QuestObjective, Save } from '../types';
import { firstEntryQty, takeItems } from './bag';
import { type Gains, gainCoin, giveXp } from './gains';

type Enemies = readonly Pick<MobTemplate, 'id' | 'tags'>[];

/** Counts a won fight, and what the bag now holds, toward every open quest; pays the ones that are done. */
export function advanceQuests(save: Save, enemies: Enemies, xpMult: number, gains: Gains): Save {
  let now = save;
  for (const questId of Object.keys(save.quests)) {
    const state = now.quests[questId];
    if (!state || state.completed) continue;
    const quest = Loader.load(`templates/quests/${questId}`, 'quest').data;
    if (!quest) continue;

    const reached = new Map(quest.objectives.map(({ id }) => [id, Number(state.objectives[id] ?? 0)]));
    const isDone = ({ id, count }: QuestObjective) => (reached.get(id) ?? 0) >= count;
    const steps = gains.questProgress.length;
    const advance = (objective: QuestObjective, next: number) => {
      const { id: objectiveId, count: goal } = objective;
      gains.questProgress.push({ questId, objectiveId, prev: reached.get(objectiveId) ?? 0, next, goal });
      reached.set(objectiveId, next);
    };

    // Kills come first: one that opens a collect objective lets it count in the same fight.
    for (const type of ['kill', 'collect'] as const) {
      for (const objective of quest.objectives) {
        const waitsFor = quest.objectives.find(({ id }) => id === objective.requiresObjective);
        if (objective.type !== type || isDone(objective) || (waitsFor && !isDone(waitsFor))) continue;
        const before = reached.get(objective.id) ?? 0;
        const found =
          type === 'kill'
            ? before + enemies.filter((enemy) => isTarget(enemy, objective)).length
            : firstEntryQty(now.inventory, objective.targetItem ?? '');
        const next = Math.min(objective.count, found);
        if (next <= before) continue;
        advance(objective, next);
        if (type === 'kill' && isDone(objective) && objective.triggersEncounter) {
          const forced = { type: 'combat', ...objective.triggersEncounter };
          now = Modifiers.setFlag(now, 'forcedEncounter', forced);
        }
      }
    }

    if (gains.questProgress.length > steps) {
      const objectives = { ...state.objectives, ...Object.fromEntries(reached) };
      now = { ...now, quests: { ...now.quests, [questId]: { ...state, objectives } } };
    }
    if (quest.objectives.every(isDone)) now = completeQuest(now, questId, quest, xpMult, gains);
  }
  return now;
}

function isTarget(enemy: Enemies[number], { targetId, targetTags = [] }: QuestObjective): boolean {
  return targetId ? enemy.id === targetId : (enemy.tags ?? []).some((tag) => targetTags.includes(tag));
}

function completeQuest(save: Save, questId: string, quest: Quest, xpMult: number, gains: Gains): Save {
  let now: Save = { ...save, inventory: withoutCollected(save.inventory, quest) };
  now = Modifiers.completeQuest(now, questId);

  const { xp = 0, currency = 0, items = [], reputation = [] } = quest.rewards;
  const questXp = Math.floor(xp * xpMult);
  gains.xp += questXp;
  for (const { instanceId } of save.party) giveXp(instanceId, gains, () => questXp);
  now = gainCoin(now, currency, gains);
  for (const { itemId, qty } of items) {
    now = Sockets.grantItem(now, itemId, qty);
    gains.loot.push({ itemId, qty, source: 'quest_reward' });
  }
  for (const change of reputation) {
    now = Modifiers.addReputation(now, change.factionId, change.amount);
    gains.reputation.push(change);
  }
  // Story quests queue their own closing scene.
  if (quest.onComplete && quest.type !== 'story') {
    now = enqueueScene(now, quest.onComplete, { force: true });
  }
  gains.questProgress.push({ questId, completed: true });
  return now;
}

/** Hands in the collected items: every copy of a quest item, only the required amount of others. */
export function withoutCollected(bag: Save['inventory'], quest: Quest): Save['inventory'] {
  return quest.objectives.reduce((left: Save['inventory'], { type, targetItem, count }) => {
    if (type !== 'collect' || !targetItem) return left;
    const isQuestItem = Loader.load(`templates/items/${targetItem}`, 'item').data?.type === 'quest';
    return takeItems(left, targetItem, isQuestItem ? Number.POSITIVE_INFINITY : count);
  }, bag);
}
