import { Modifiers } from '../datalayer';
import { applyOutgrown } from '../progression';
import { getSkillLevel } from '../skills';
import { Sockets } from '../sockets';
import type { CombatResult, CombatUnit, Encounter, ItemQty, RewardSummary, Save } from '../types';
import { takeItems } from './bag';
import { highestLevel, RidingSystem } from './escape';
import { type Gains, gainCoin, giveXp } from './gains';
import { type ButcheryGain, rollButcheryForKill, rollCurrencyDrop, rollLoot } from './loot';
import { livingMembers } from './members';
import { advanceQuests } from './questRewards';
import { grantPartySkillXp } from './skillGains';

/** Becomes money at once, so nobody collects it. */
export const COIN_POUCH = 'copper_coin_pouch';
const COPPER_PER_POUCH = 150;

/** Parties larger than this get less XP per member. */
const FULL_XP_PARTY = 5;
const XP_LOST_PER_MEMBER = 0.2;

/** Flags that last for one encounter only. */
const ENCOUNTER_FLAGS = ['trackingBoost', 'activeTrack', 'fleeBonus'] as const;

/** The record of a killed enemy. */
type Kill = Partial<
  Pick<
    CombatUnit,
    'level' | 'type' | 'butcheryLoot' | 'butcheryXp' | 'killReputation' | 'codexUnlock' | 'currencyDrop'
  >
>;

/** The fields of a fight's result that rewards depend on. */
export interface EndedFight
  extends Pick<CombatResult, 'outcome' | 'totalXp' | 'skillXp' | 'skillLevelUps' | 'encounterLevel'> {
  readonly kills: readonly Kill[];
  readonly party: readonly Pick<CombatUnit, 'id' | 'isPet'>[];
}

export interface Reward {
  readonly save: Save;
  readonly summary: RewardSummary;
}

/**
 * Computes the rewards of a fight. Member records are written at once; everything else is in the returned
 * save. Call `apply` through this object: dungeons replace it.
 */
export const RewardEngine = {
  apply(result: EndedFight, encounter: Encounter, save: Save): Reward {
    const gains: Gains = {
      xp: 0,
      currency: 0,
      loot: [],
      questProgress: [],
      skillXp: { ...result.skillXp },
      levelUps: [...result.skillLevelUps],
      reputation: [],
    };
    let now = clearEncounterFlags(save);
    if (Object.keys(gains.skillXp).length > 0) now = Modifiers.codexFire(now, 'first_skill_xp');
    if (result.outcome === 'victory') now = rewardVictory(result, encounter, now, gains);
    const { reputation, ...summary } = gains;
    return { save: now, summary: reputation.length > 0 ? { ...summary, reputation } : summary };
  },

  rollLoot,
  rollCurrencyDrop,
  rollButcheryForKill,

  /** Butchers the corpses: parts go into the bag, and members with the skill gain XP. */
  applyButchery(save: Save, corpses: readonly Kill[]): { save: Save; drops: ButcheryGain[] } {
    const drops = corpses.flatMap(rollButcheryForKill);
    const xp = corpses.reduce((sum, corpse) => sum + (corpse.butcheryXp ?? 0), 0);
    grantPartySkillXp(save, 'butchery', xp);
    const packed = drops.reduce((now, { itemId, qty }) => Modifiers.addToInventory(now, itemId, qty), save);
    return { save: Modifiers.clearFlag(packed, 'pendingButchery'), drops };
  },
};

/** The share of a fight's XP that each member of a party of this size gets. */
export function partyXpShare(size: number): number {
  return Math.max(0, 1 - XP_LOST_PER_MEMBER * Math.max(0, size - FULL_XP_PARTY));
}

export function clearEncounterFlags(save: Save): Save {
  return ENCOUNTER_FLAGS.reduce((now, flag) => Modifiers.clearFlag(now, flag), save);
}

function rewardVictory(result: EndedFight, encounter: Encounter, save: Save, gains: Gains): Save {
  // An assault's XP goes to the units that fought it, not to the party.
  const force = encounter.battlefield
    ? result.party.filter((unit) => !unit.isPet).map((unit) => unit.id)
    : save.party.map((slot) => slot.instanceId);
  const xpMult = encounter.battlefield
    ? Math.min(1, FULL_XP_PARTY / Math.max(1, force.length))
    : partyXpShare(force.length);
  const fightXp = Math.floor(result.totalXp * xpMult);
  const fightLevel = Math.max(1, result.encounterLevel ?? highestLevel(encounter.enemies));
  gains.xp = fightXp;
  gains.xpMult = xpMult;
  for (const instanceId of force) {
    giveXp(instanceId, gains, (level) => {
      const xp = applyOutgrown(fightXp, level, fightLevel, 'character');
      if (xp < fightXp) gains.outgrown = true;
      return xp;
    });
  }

  let now = takeSpoils(result, encounter, save, gains);
  now = advanceQuests(now, encounter.enemies, xpMult, gains);
  now = butcherKills(result.kills, now, gains);
  return settleKills(result.kills, now, gains);
}

function takeSpoils(result: EndedFight, encounter: Encounter, save: Save, gains: Gains): Save {
  const activeQuests = Object.keys(save.quests).filter((questId) => !save.quests[questId]?.completed);
  const loot = rollLoot(encounter.enemies, activeQuests, save);
  let now = loot.reduce((bagged, { itemId, qty }) => Sockets.grantItem(bagged, itemId, qty), save);
  gains.loot.push(...loot);

  const pouches = loot.filter(({ itemId }) => itemId === COIN_POUCH).length;
  if (pouches > 0) {
    now = { ...now, inventory: takeItems(now.inventory, COIN_POUCH, pouches) };
    now = gainCoin(now, pouches * COPPER_PER_POUCH, gains);
  }
  now = gainCoin(now, rollCurrencyDrop(result.kills), gains);

  for (const node of encounter.gatheringNodes) {
    const found: ItemQty =
      'nodeId' in node ? { itemId: node.nodeId, qty: 1 } : { itemId: node.itemId, qty: node.qty };
    now = Modifiers.addToInventory(now, found.itemId, found.qty);
    gains.loot.push({ ...found, source: 'gathering' });
  }
  return now;
}

function butcherKills(kills: readonly Kill[], save: Save, gains: Gains): Save {
  const beasts = kills.filter((kill) => kill.type === 'beast');
  const canButcher = livingMembers(save).some(({ inst }) => getSkillLevel(inst, 'butchery') >= 1);
  if (beasts.length === 0 || !canButcher) return save;
  const { save: now, drops } = RewardEngine.applyButchery(save, beasts);
  gains.butchery = { corpses: beasts.length, drops };
  return now;
}

/** Applies the reputation changes and codex flags for the kills. */
function settleKills(kills: readonly Kill[], save: Save, gains: Gains): Save {
  const partyLevel = RidingSystem.getHighestPartyLevel(save);
  let now = save;
  for (const { level, killReputation = [], codexUnlock } of kills) {
    for (const change of killReputation) {
      if (!change.factionId || !change.amount) continue;
      const amount = applyOutgrown(change.amount, partyLevel, level ?? 1, 'reputation');
      if (amount === 0) continue;
      now = Modifiers.addReputation(now, change.factionId, amount);
      gains.reputation.push({ ...change, amount });
    }
    if (codexUnlock) now = Modifiers.codexFire(now, codexUnlock);
  }
  return now;
}
