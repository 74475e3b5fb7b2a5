import { addXpToInst } from '../leveltables';
import type { RewardSummary, Save } from '../types';
import { changeMember } from './members';
import { Currency } from './money';

type Listed<Field extends 'loot' | 'questProgress' | 'reputation'> = NonNullable<
  RewardSummary[Field]
>[number];

/** Accumulates the rewards of one fight. */
export interface Gains {
  xp: number;
  xpMult?: number;
  memberXp?: Record<string, number>;
  outgrown?: boolean;
  currency: number;
  readonly loot: Listed<'loot'>[];
  readonly questProgress: Listed<'questProgress'>[];
  readonly skillXp: RewardSummary['skillXp'];
  readonly levelUps: string[];
  readonly reputation: Listed<'reputation'>[];
  butchery?: RewardSummary['butchery'];
}

/** Adds experience to a member's record, by its level, and the level-up lines to the gains. */
export function giveXp(instanceId: string, gains: Gains, xpAt: (level: number) => number): void {
  changeMember(instanceId, (member) => {
    const xp = xpAt(member.level);
    const { inst, levelUpLines } = addXpToInst(member, xp);
    gains.memberXp = { ...gains.memberXp, [instanceId]: (gains.memberXp?.[instanceId] ?? 0) + xp };
    gains.levelUps.push(...levelUpLines);
    return inst;
  });
}

export function gainCoin(save: Save, amount: number, gains: Gains): Save {
  if (!(amount > 0)) return save;
  gains.currency += amount;
  return Currency.add(save, amount);
}
