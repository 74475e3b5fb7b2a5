import { Loader, Modifiers } from '../datalayer';
import { addXpToInst } from '../leveltables';
import { block } from '../lines';
import { firstEntryQty } from '../services/bag';
import { changeMember } from '../services/members';
import { Currency } from '../services/money';
import { withoutCollected } from '../services/questRewards';
import { Sockets } from '../sockets';
import { enqueueScene } from '../story';
import type { Quest, QuestState, Save } from '../types';
import type { Session, SessionInternals } from './context';
import { rewardLines } from './finds';

/** Collect quests complete as soon as the items are in the bag, also outside fights. */
export function collectQuestInternals(session: Session): Pick<SessionInternals, 'completeCollectQuests'> {
  return {
    completeCollectQuests() {
      for (const questId of Object.keys(session.save.quests)) {
        const quest = Loader.load(`templates/quests/${questId}`, 'quest').data;
        const state = session.save.quests[questId];
        if (!quest || !state || state.completed) continue;
        if (!quest.objectives.some(({ type }) => type === 'collect')) continue;

        const counted = countCollected(session.save, quest, state);
        if (counted !== state) {
          const { save } = session;
          session.save = { ...save, quests: { ...save.quests, [questId]: counted } };
        }
        if (!quest.objectives.every(({ id, count }) => Number(counted.objectives[id] ?? 0) >= count))
          continue;
        const inventory = withoutCollected(session.save.inventory, quest);
        session.save = Modifiers.completeQuest({ ...session.save, inventory }, questId);
        payInFull(session, quest);
        session.printLine(block(`✅ Quest complete: ${quest.name}`), ...rewardLines(quest.rewards));
      }
    },
  };
}

/** Progress never falls, whatever has left the bag since. */
function countCollected(save: Save, quest: Quest, state: QuestState): QuestState {
  const gains = quest.objectives.flatMap(({ id, type, count, targetItem }) => {
    const held = type === 'collect' && targetItem ? firstEntryQty(save.inventory, targetItem) : 0;
    const reached = Math.min(count, held);
    return reached > Number(state.objectives[id] ?? 0) ? [[id, reached]] : [];
  });
  return gains.length > 0
    ? { ...state, objectives: { ...state.objectives, ...Object.fromEntries(gains) } }
    : state;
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
