import { Loader, Modifiers } from '../datalayer';
import { addXpToInst } from '../leveltables';
import { block, detail } from '../lines';
import { firstEntryQty } from '../services/bag';
import { changeMember } from '../services/members';
import { Currency } from '../services/money';
import { withoutCollected } from '../services/questRewards';
import { Sockets } from '../sockets';
import { enqueueScene } from '../story';
import type { Quest, QuestState, QuestStep, Save } from '../types';
import type { Session, SessionInternals } from './context';
import { rewardLines } from './finds';
import { questText } from './resultLines';

type Progress = Extract<QuestStep, { objectiveId: string }>;

/** Collect quests complete as soon as the items are in the bag, also outside fights. */
export function collectQuestInternals(session: Session): Pick<SessionInternals, 'completeCollectQuests'> {
  return {
    completeCollectQuests() {
      for (const questId of Object.keys(session.save.quests)) {
        const quest = Loader.load(`templates/quests/${questId}`, 'quest').data;
        const state = session.save.quests[questId];
        if (!quest || !state || state.completed) continue;
        if (!quest.objectives.some(({ type }) => type === 'collect')) continue;

        const steps = collectedSince(session.save, quest, state);
        const reached = Object.fromEntries(steps.map(({ objectiveId, next }) => [objectiveId, next]));
        const objectives = { ...state.objectives, ...reached };
        if (steps.length > 0) {
          const { save } = session;
          session.save = { ...save, quests: { ...save.quests, [questId]: { ...state, objectives } } };
        }
        if (!quest.objectives.every(({ id, count }) => Number(objectives[id] ?? 0) >= count)) {
          session.printLine(...steps.map((step) => detail(questText(step))));
          continue;
        }
        const inventory = withoutCollected(session.save.inventory, quest);
        session.save = Modifiers.completeQuest({ ...session.save, inventory }, questId);
        payInFull(session, quest);
        session.printLine(block(`✅ Quest complete: ${quest.name}`), ...rewardLines(quest.rewards));
      }
    },
  };
}

/** Progress never falls, whatever has left the bag since. */
function collectedSince({ inventory }: Save, quest: Quest, { objectives }: QuestState): Progress[] {
  return quest.objectives.flatMap(({ id, type, count: goal, targetItem }) => {
    const held = type === 'collect' && targetItem ? firstEntryQty(inventory, targetItem) : 0;
    const prev = Number(objectives[id] ?? 0);
    const next = Math.min(goal, held);
    return next > prev ? [{ questId: quest.id, objectiveId: id, prev, next, goal }] : [];
  });
}

function payInFull(session: Session, quest: Quest): void {
  const { xp = 0, currency = 0, items = [], reputation = [] } = quest.rewards;
  for (const { instanceId } of session.save.party) {
    changeMember(instanceId, (member) => {
      const { inst, levelUpLines } = addXpToInst(member, xp);
      session.printLine(...levelUpLines);
      return inst;
    });
  }
  let { save } = session;
  for (const { itemId, qty } of items) save = Sockets.grantItem(save, itemId, qty);
  save = Currency.add(save, currency);
  for (const { factionId, amount } of reputation) save = Modifiers.addReputation(save, factionId, amount);
  // Story quests queue their own closing scene.
  if (quest.onComplete && quest.type !== 'story')
    save = enqueueScene(save, quest.onComplete, { force: true });
  session.save = save;
}
