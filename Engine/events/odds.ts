import { getSkillLevel } from '../skills';
import type { CompanionInstance, StatKey } from '../types';
import { clampDifficulty } from './difficulty';

export type EventKind = 'terminal' | 'disarm' | 'climb' | 'swim';

export const EVENT_SKILL: Readonly<Record<EventKind, string>> = {
  terminal: 'computing',
  disarm: 'dungeoneering',
  climb: 'climbing',
  swim: 'swimming',
};

export const EVENT_STAT: Readonly<Record<EventKind, StatKey>> = {
  terminal: 'int',
  disarm: 'dex',
  climb: 'str',
  swim: 'con',
};

/** The fields of a member that events read. */
export type Contender = Pick<CompanionInstance, 'stats' | 'skills' | 'deathState'>;

export interface Specialist<Member extends Contender> {
  readonly inst: Member;
  readonly skill: number;
  readonly stat: number;
}

export interface PartyAverages {
  readonly avgSkill: number;
  readonly avgStat: number;
  readonly count: number;
}

type Party<Member> = readonly (Member | null | undefined)[];

/** The members who can take part, with their skill and base stats; gear does not count. */
function contenders<Member extends Contender>(party: Party<Member>, kind: EventKind): Specialist<Member>[] {
  return party.flatMap((inst) => {
    if (!inst || (inst.deathState ?? 'alive') !== 'alive') return [];
    const stat = inst.stats?.raw[EVENT_STAT[kind]] ?? 0;
    return [{ inst, skill: getSkillLevel(inst, EVENT_SKILL[kind]), stat }];
  });
}

/** The best member to attempt it alone; ties go to the first. Terminals need the computing skill. */
export function bestSpecialist<Member extends Contender>(
  party: Party<Member>,
  kind: EventKind,
  requireTrained = kind === 'terminal',
): Specialist<Member> | null {
  const score = ({ skill, stat }: Specialist<Member>) => 0.045 * skill + 0.03 * (stat - 10);
  return contenders(party, kind)
    .filter(({ skill }) => kind !== 'terminal' || !requireTrained || skill >= 1)
    .reduce<Specialist<Member> | null>((best, one) => (best && score(best) >= score(one) ? best : one), null);
}

export function partyAverages(party: Party<Contender>, kind: EventKind): PartyAverages {
  const all = contenders(party, kind);
  const count = all.length;
  if (count === 0) return { avgSkill: 0, avgStat: 10, count };
  return {
    avgSkill: all.reduce((sum, { skill }) => sum + skill, 0) / count,
    avgStat: all.reduce((sum, { stat }) => sum + stat, 0) / count,
    count,
  };
}

/** The success chance when the event is auto-resolved: 0 only when nobody can try. */
export function eventAutoChance<Member extends Contender>(
  kind: EventKind,
  difficulty: number | undefined,
  party: Party<Member>,
  allowUntrained = false,
): { readonly chance: number; readonly attempter: Member | null } {
  const hardness = 0.1 * (clampDifficulty(difficulty) - 1);
  const odds = (chance: number) => Math.min(0.95, Math.max(0.05, chance));
  if (kind === 'terminal' || kind === 'disarm') {
    const best = bestSpecialist(party, kind, kind === 'terminal' && !allowUntrained);
    if (!best) return { chance: 0, attempter: null };
    const chance = odds(0.35 + 0.045 * best.skill + 0.03 * (best.stat - 10) - hardness);
    return { chance, attempter: best.inst };
  }
  const { avgSkill, avgStat, count } = partyAverages(party, kind);
  const chance = count === 0 ? 0 : odds(0.4 + 0.04 * avgSkill + 0.02 * (avgStat - 10) - hardness);
  return { chance, attempter: null };
}
