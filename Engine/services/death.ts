import { Loader } from '../datalayer';
import type { CompanionInstance, QuestState, Save } from '../types';
import { changeMember, loadMember } from './members';
import { Currency } from './money';

const CONFIG = {
  rezBaseCost: 500,
  rezLevelMult: 200,
  wipePenalty: 0.25,
  wipeReturnHpMin: 0.2,
  wipeReturnHpMax: 1,
  wipeReturnHpStep: 0.1,
} as const;

/** Hit points of a member whose record names no maximum. */
const UNKNOWN_MAX_HP = 999;

export type RezResult =
  | { readonly ok: true; readonly save: Save; readonly inst: CompanionInstance }
  | { readonly ok: false; readonly error: string };

/** In a normal game the fallen can be brought back; in a hardcore one they are dead, and a wipe is the end. */
export const DeathHandler = {
  CONFIG,

  /** Marks a member as fallen. The caller sets the hit points. */
  handleDeath(inst: CompanionInstance, save: Save): CompanionInstance {
    const downedAt = new Date().toISOString();
    return save.mode === 'hardcore'
      ? { ...inst, deathState: 'dead', permadead: true, downedAt }
      : { ...inst, deathState: 'downed', downedAt, rezCost: DeathHandler.rezCostForLevel(inst.level ?? 1) };
  },

  rezForGold(inst: CompanionInstance, save: Save): RezResult {
    const refuse = (error: string): RezResult => ({ ok: false, error });
    if (save.mode === 'hardcore') return refuse('Cannot rez in hardcore.');
    if (inst.deathState !== 'downed') return refuse('Not downed.');
    if (inst.permadead) return refuse('Permanently dead.');
    const price = DeathHandler.rezPrice(inst);
    if (!Currency.canAfford(save, price)) return refuse(`Need ${Currency.toString(price)}.`);
    return {
      ok: true,
      save: Currency.deduct(save, price),
      inst: revived(inst, inst.maxHp || UNKNOWN_MAX_HP),
    };
  },

  /** The party wakes poorer and hurt; `only` limits who is brought back. A hardcore party stays where it fell. */
  handleWipe(save: Save, only?: ReadonlySet<string>): Save {
    if (save.mode === 'hardcore') {
      return { ...save, wipedOut: true, wipeTimestamp: new Date().toISOString() };
    }
    const penalty = Math.floor((save.currency ?? 0) * CONFIG.wipePenalty);
    for (const { instanceId } of save.party) {
      if (only && !only.has(instanceId)) continue;
      changeMember(instanceId, (member) => {
        if (member.deathState !== 'downed' || member.permadead) return member;
        const share = DeathHandler.wipeReturnHpPct(member.level ?? 1);
        return revived(member, Math.max(1, Math.floor((member.maxHp ?? UNKNOWN_MAX_HP) * share)));
      });
    }
    return {
      ...Currency.deduct(save, penalty),
      quests: withObjectivesReset(save.quests),
      _wipeNote: `Lost ${Currency.toString(penalty)} on wipe`,
    };
  },

  /** A member whose record is missing counts as alive. */
  isWipe(save: Save): boolean {
    return save.party.every(({ instanceId }) => {
      const member = loadMember(instanceId);
      return member !== null && member.deathState !== 'alive';
    });
  },

  /** Older records name no price. */
  rezPrice({ rezCost, level }: CompanionInstance): number {
    return rezCost || DeathHandler.rezCostForLevel(level ?? 1);
  },

  rezCostForLevel(level: number): number {
    return CONFIG.rezBaseCost + CONFIG.rezLevelMult * level;
  },

  /** The share of hit points that a survivor of this level wakes with. */
  wipeReturnHpPct(level: number): number {
    const lost = CONFIG.wipeReturnHpStep * Math.max(0, level - 1);
    return Math.max(CONFIG.wipeReturnHpMin, CONFIG.wipeReturnHpMax - lost);
  },
};

function revived(member: CompanionInstance, currentHp: number): CompanionInstance {
  return {
    ...member,
    deathState: 'alive',
    currentHp,
    currentMp: member.maxMp ?? 0,
    downedAt: null,
    rezCost: 0,
  };
}

/** Resets the objectives that must be completed without a wipe. */
function withObjectivesReset(quests: Save['quests']): Save['quests'] {
  const changed: Record<string, QuestState> = {};
  for (const [questId, state] of Object.entries(quests)) {
    if (state.completed) continue;
    const quest = Loader.load(`templates/quests/${questId}`, 'quest').data;
    const lost = (quest?.objectives ?? []).filter(({ id, count, resetOnWipe }) => {
      const progress = Number(state.objectives[id] ?? 0);
      return resetOnWipe && progress > 0 && progress < count;
    });
    if (lost.length === 0) continue;
    const objectives = { ...state.objectives, ...Object.fromEntries(lost.map(({ id }) => [id, 0])) };
    changed[questId] = { ...state, objectives };
  }
  return { ...quests, ...changed };
}
