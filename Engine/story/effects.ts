import { Modifiers } from '../datalayer';
import { detail } from '../lines';
import { takeItems } from '../services/bag';
import { Currency } from '../services/money';
import { Sockets } from '../sockets';
import type { DialogueEffect, ItemCountOrQty, ReputationChange, Save } from '../types';
import { enqueueScene } from './queue';
import { loadQuest } from './records';
import { hasItems, turnInSets } from './requirements';

type Effect<Type extends DialogueEffect['type']> = Extract<DialogueEffect, { type: Type }>;

export interface EffectsOutcome {
  readonly save: Save;
  /** Effects that only the session can run: fights, travel, recruits. */
  readonly deferred: readonly DialogueEffect[];
  readonly log: readonly string[];
}

export type ShipGrant = (save: Save, shipId: string) => { readonly ok: boolean; readonly save: Save };

let grantShip: ShipGrant = (save) => ({ ok: false, save });

/** The fleet registers its handler here; until then, scenes grant no ships. */
export function registerShipGrant(grant: ShipGrant): void {
  grantShip = grant;
}

/** Applies a scene's effects in order, each to the result of the previous one. */
export function applyEffects(save: Save, effects: readonly DialogueEffect[] = []): EffectsOutcome {
  const deferred: DialogueEffect[] = [];
  const log: string[] = [];
  const print = (text: string) => log.push(detail(text));
  let now = save;
  for (const effect of effects) {
    switch (effect.type) {
      case 'setFlag':
        now = Modifiers.setFlag(now, effect.flag, effect.value ?? true);
        break;
      case 'assignQuest':
        now = assignQuest(now, effect.questId);
        break;
      case 'completeQuest':
        now = completeQuest(now, effect.questId, print);
        break;
      case 'giveReward':
        now = giveReward(now, effect.currency, effect.items, print);
        break;
      case 'adjustReputation': {
        const { changes = [], factionId, amount = 0 } = effect;
        now = adjustStandings(now, factionId ? [...changes, { factionId, amount }] : changes, print);
        break;
      }
      case 'setReputation':
        now = boundStandings(now, effect, print);
        break;
      case 'turnIn':
        now = turnIn(now, effect, print);
        break;
      case 'queueScene':
        now = enqueueScene(now, effect.dialogueId, { force: effect.force });
        break;
      case 'grantShip': {
        const grant = grantShip(now, effect.shipId);
        if (!grant.ok) break;
        now = grant.save;
        print(`Ship granted: ${effect.shipId}`);
        break;
      }
      case 'startCombat':
      case 'travel':
      case 'recruitCompanion':
        deferred.push(effect);
        break;
      default:
        effect satisfies never;
    }
  }
  return { save: now, deferred, log };
}

type Print = (text: string) => void;

function assignQuest(save: Save, questId: string): Save {
  if (!questId || Object.hasOwn(save.quests, questId)) return save;
  const objectives = Object.fromEntries((loadQuest(questId)?.objectives ?? []).map(({ id }) => [id, 0]));
  const state = { objectives, completed: false, assignedTick: save.worldTick ?? 0 };
  return { ...save, quests: { ...save.quests, [questId]: state } };
}

/** Pays only once, however often a scene completes the quest. Scenes give no XP. */
function completeQuest(save: Save, questId: string, print: Print): Save {
  const alreadyPaid = save.quests[questId]?.completed ?? false;
  const now = Modifiers.completeQuest(save, questId);
  print(`✓ Quest complete: ${questId}`);
  const rewards = alreadyPaid ? undefined : loadQuest(questId)?.rewards;
  if (!rewards) return now;
  return adjustStandings(
    giveReward(now, rewards.currency, rewards.items, print),
    rewards.reputation ?? [],
    print,
  );
}

function giveReward(
  save: Save,
  currency: number | undefined,
  items: readonly ItemCountOrQty[] | undefined,
  print: Print,
): Save {
  let now = save;
  if (currency) {
    now = Currency.add(now, currency);
    print(`Reward: +${currency}c`);
  }
  for (const item of items ?? []) {
    const qty = item.qty || 1;
    now = Sockets.grantItem(now, item.itemId, qty);
    print(`Reward: ${qty}x ${item.itemId}`);
  }
  return now;
}

function adjustStandings(save: Save, changes: readonly ReputationChange[], print: Print): Save {
  return changes.reduce((now, { factionId, amount }) => {
    if (!factionId || !amount) return now;
    print(`${amount > 0 ? '+' : ''}${amount} standing with ${factionId}`);
    return Modifiers.addReputation(now, factionId, amount);
  }, save);
}

function boundStandings(save: Save, { changes = [] }: Effect<'setReputation'>, print: Print): Save {
  return changes.reduce((now, { factionId, atLeast, atMost }) => {
    const current = now.reputation?.[factionId] ?? 0;
    const target =
      atLeast !== undefined && current < atLeast
        ? atLeast
        : atMost !== undefined && current > atMost
          ? atMost
          : current;
    if (!factionId || target === current) return now;
    print(`Standing with ${factionId} is now ${target}`);
    return Modifiers.addReputation(now, factionId, target - current);
  }, save);
}

/** Trades goods for standing, coin and items; with `all`, as many full sets as the bag holds. */
function turnIn(save: Save, effect: Effect<'turnIn'>, print: Print): Save {
  const { items = [], all, reputation = [], currency, rewardItems } = effect;
  if (!hasItems(save, items)) return save;
  const sets = all ? turnInSets(save, items) : 1;
  let now = save;
  for (const { itemId, count = 1 } of items) {
    if (!itemId) continue;
    now = { ...now, inventory: takeItems(now.inventory, itemId, count * sets) };
    print(`Handed over ${count * sets}x ${itemId}`);
  }
  const changes = reputation.map(({ factionId, amount }) => ({ factionId, amount: amount * sets }));
  now = adjustStandings(now, changes, print);
  const rewards = rewardItems?.map(({ itemId, qty = 1 }) => ({ itemId, qty: qty * sets }));
  return giveReward(now, (currency ?? 0) * sets, rewards, print);
}
