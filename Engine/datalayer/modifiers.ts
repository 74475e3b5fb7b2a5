/*
 * Computes the next state of a save or a member after a single event, such as a finished quest, a
 * gained item or a set flag. Each change spreads the old record and replaces just the branch
 * concerned; the rest is shared between old and new, so neither may be changed in place, and the
 * caller must keep what is returned. completeQuest also reads the quest's template through Loader,
 * to learn how far each objective goes.
 */
import { own } from '../own';
import { clampRep } from '../reputation';
import type { CompanionInstance, InventoryEntry, ItemInstance, ItemStack, QuestState, Save } from '../types';
import { Loader } from './loader';

/**
 * A quest the save does not list yet starts without objectives, so a quest can be marked or
 * completed without being added first.
 */
const questState = (save: Save, questId: string): QuestState =>
  own(save.quests ?? {}, questId) ?? { objectives: {}, completed: false };

const withQuest = (save: Save, questId: string, state: QuestState): Save => ({
  ...save,
  quests: { ...save.quests, [questId]: state },
});

/** Only plain stacks merge: an item with sockets, even an empty list of them, stays a separate entry. */
const isStackOf = (entry: InventoryEntry, itemId: string): entry is ItemStack =>
  entry.itemId === itemId && !entry.uid && (entry.sockets ?? null) === null;

/** Small pure updates of a save or a member. Each returns a new record and stores nothing. */
export const Modifiers = {
  addReputation(save: Save, factionId: string, amount: number): Save {
    // Clamping comes after the addition, so the stored standing is in range however large the
    // amount is.
    const standing = clampRep((own(save.reputation ?? {}, factionId) ?? 0) + amount);
    const reputation = { ...save.reputation, [factionId]: standing };
    return Modifiers.codexFire({ ...save, reputation }, 'first_reputation');
  },

  /** Marks a quest completed and fills every objective. */
  completeQuest(save: Save, questId: string): Save {
    const state = questState(save, questId);
    // The loop below writes into this object, so it must not be the one the caller's save holds.
    const objectives = { ...state.objectives };
    // If the template cannot be loaded, data is null, the loop has nothing to fill and the quest
    // is still completed.
    const template = Loader.load(`templates/quests/${questId}`, 'quest').data;
    for (const { id, count } of template?.objectives ?? []) {
      const target = count ?? 1;
      // Values are raised and never lowered: with a target of 3, a stored 5 stays, while true
      // counts as 1 and becomes 3. With a target of 1, true stays true.
      if (Number(objectives[id] ?? 0) < target) objectives[id] = target;
    }
    const completedAt = new Date().toISOString();
    return withQuest(save, questId, { ...state, objectives, completed: true, completedAt });
  },

  // Stores true in place of any count so far and leaves completed as it was, even when this was
  // the last open objective.
  completeObjective(save: Save, questId: string, objectiveId: string): Save {
    const state = questState(save, questId);
    return withQuest(save, questId, { ...state, objectives: { ...state.objectives, [objectiveId]: true } });
  },

  addToInventory(save: Save, itemId: string, qty = 1): Save {
    const inventory = save.inventory ?? [];
    const stack = inventory.find((entry) => isStackOf(entry, itemId));
    if (!stack) return { ...save, inventory: [...inventory, { itemId, qty }] };
    const grown: ItemStack = { ...stack, qty: stack.qty + qty };
    // Comparing by identity changes just the stack that was found and keeps the order of the
    // entries.
    return { ...save, inventory: inventory.map((entry) => (entry === stack ? grown : entry)) };
  },

  // Adds an entry without looking for an equal one, since each instance stands alone with a qty of
  // 1.
  addItemInstance(save: Save, instance: Omit<ItemInstance, 'qty'> & { readonly qty?: 1 }): Save {
    const entry: ItemInstance = { ...instance, qty: 1 };
    return { ...save, inventory: [...(save.inventory ?? []), entry] };
  },

  setFlag(save: Save, flag: string, value: unknown = true): Save {
    return { ...save, flags: { ...save.flags, [flag]: value } };
  },

  clearFlag(save: Save, flag: string): Save {
    // Takes the key out altogether, where setting it to false would leave it in the save.
    const { [flag]: _cleared, ...flags } = save.flags ?? {};
    return { ...save, flags };
  },

  /** Sets the flags that are not set yet. Returns the same object when there are none. */
  codexFire(save: Save, flags: string | readonly string[] | null | undefined): Save {
    // Wrapping and flattening makes one list of every form: null gives [], 'a' gives ['a'], and a
    // list gives its own items. Each step sees the flags set before it, so a repeated name is set
    // once.
    return [flags ?? []]
      .flat()
      .reduce(
        (now, flag) => (!flag || own(now.flags ?? {}, flag) ? now : Modifiers.setFlag(now, flag)),
        save,
      );
  },

  // A school the save does not list counts from 0, so a first call with the default n stores 1.
  advanceTalent(save: Save, schoolId: string, n = 1): Save {
    const talentSchools = save.talentSchools ?? {};
    return {
      ...save,
      talentSchools: { ...talentSchools, [schoolId]: (own(talentSchools, schoolId) ?? 0) + n },
    };
  },

  // Returns the same member if the ability is already known, so the list holds no duplicates.
  learnAbility(member: CompanionInstance, abilityId: string): CompanionInstance {
    const { learnedAbilities = [] } = member;
    if (learnedAbilities.includes(abilityId)) return member;
    return { ...member, learnedAbilities: [...learnedAbilities, abilityId] };
  },

  // Follows the same rule as learnAbility: a trait already there gives back the same member.
  addTrait(member: CompanionInstance, traitId: string): CompanionInstance {
    const { acquiredTraits = [] } = member;
    if (acquiredTraits.includes(traitId)) return member;
    return { ...member, acquiredTraits: [...acquiredTraits, traitId] };
  },
};
