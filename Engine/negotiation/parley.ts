import { deriveCore } from '../charsheet';
import { wholeBetween } from '../draws';
import { attacksOnSight, repTier } from '../reputation';
import { type NumberSource, Rng } from '../rng';
import { getSkillLevel } from '../skills';
import type { CompanionInstance, ItemTemplate, MobTemplate, Reaction, Register } from '../types';
import { NARRATION, type ParleyOutcome } from './narration';

export type { ParleyOutcome } from './narration';

type Band = Reaction['band'];
type Group = readonly Pick<MobTemplate, 'sapient' | 'factionId' | 'register' | 'reactionMod'>[];
type Standings = Readonly<Record<string, number>>;
type ItemTable = Readonly<Record<string, ItemTemplate>>;

/** The fields of a member that negotiation reads. */
export type Talker = Pick<CompanionInstance, 'stats' | 'level' | 'gear' | 'skills' | 'deathState'>;

export interface ReactionRoll {
  readonly d1: number;
  readonly d2: number;
  readonly total: number;
  readonly band: Band;
}

export interface NegotiatorScore {
  readonly cha: number;
  readonly skillLevel: number;
}

/** Standing above Friendly gives no further bonus. */
const REACTION_MODS: Readonly<Record<string, number>> = { friendly: 2, unfriendly: -1, hostile: -3 };
const PARLEY_PENALTIES: Readonly<Record<string, number>> = { unfriendly: 0.1, hostile: 0.25 };

const SPEECH_SKILLS: Readonly<Record<Register, readonly string[]>> = {
  crude: ['streetwise'],
  fancy: ['etiquette'],
  neutral: ['streetwise', 'etiquette'],
};

export const reactionRepMod = (standing: number): number => REACTION_MODS[repTier(standing).key] ?? 0;

export const parleyRepPenalty = (standing: number): number => PARLEY_PENALTIES[repTier(standing).key] ?? 0;

/** The register that the whole group shares; a mixed group is neutral. */
export function groupRegister(group: Group): Register {
  const [first, ...others] = group.map(({ register }) => register ?? 'neutral');
  return first && others.every((register) => register === first) ? first : 'neutral';
}

export const skillsForRegister = (register: Register): readonly string[] => SPEECH_SKILLS[register];

export const allSapient = (group: Group): boolean =>
  group.length > 0 && group.every(({ sapient }) => sapient === true);

/** The party's worst standing among the group's factions. */
export function groupStanding(group: Group, reputation: Standings = {}): number {
  const standings = group.flatMap(({ factionId }) => (factionId ? [reputation[factionId] ?? 0] : []));
  return standings.length > 0 ? Math.min(...standings) : 0;
}

export const groupReactionMod = (group: Group): number =>
  group.reduce((sum, { reactionMod }) => sum + (reactionMod ?? 0), 0);

export const isNegotiable = (group: Group, reputation: Standings = {}): boolean =>
  allSapient(group) && !attacksOnSight(groupStanding(group, reputation));

export function bandForTotal(total: number): Band {
  if (total <= 5) return 'combat';
  return total <= 8 ? 'parley' : 'friendly';
}

export function rollReaction(
  standing: number,
  modifier = 0,
  random: NumberSource = Rng.random,
): ReactionRoll {
  const d1 = wholeBetween(1, 6, random);
  const d2 = wholeBetween(1, 6, random);
  const total = d1 + d2 + reactionRepMod(standing) + modifier;
  return { d1, d2, total, band: bandForTotal(total) };
}

/** Rolls the group's reaction to the party; null when there is nobody to talk to. */
export function rollGroupReaction(
  group: Group,
  reputation: Standings = {},
  random: NumberSource = Rng.random,
): Reaction | null {
  if (!isNegotiable(group, reputation)) return null;
  const standing = groupStanding(group, reputation);
  const { total, band } = rollReaction(standing, groupReactionMod(group), random);
  const factionIds = [...new Set(group.flatMap(({ factionId }) => factionId ?? []))];
  return { negotiable: true, band, register: groupRegister(group), standing, total, factionIds };
}

export function parleyChance({ cha, skillLevel }: NegotiatorScore, standing: number): number {
  const chance = 0.35 + 0.045 * skillLevel + 0.04 * (cha - 10) - parleyRepPenalty(standing);
  return Math.min(0.95, Math.max(0.05, chance));
}

export const resolveParley = (chance: number, random: NumberSource = Rng.random): boolean =>
  random() < chance;

export function negotiatorScore(
  inst: Talker,
  register: Register,
  itemTable: ItemTable = {},
): NegotiatorScore {
  const { totals } = deriveCore({ raw: inst.stats?.raw, level: inst.level, gear: inst.gear }, itemTable, {});
  const levels = skillsForRegister(register).map((skillId) => getSkillLevel(inst, skillId));
  return { cha: totals.cha ?? 0, skillLevel: Math.max(...levels) };
}

/** The living member with the best chance; ties go to the first. */
export function pickNegotiator<Member extends Talker>(
  insts: readonly Member[],
  register: Register,
  standing: number,
  itemTable: ItemTable = {},
): { readonly inst: Member; readonly chance: number } | null {
  let best: { readonly inst: Member; readonly chance: number } | null = null;
  for (const inst of insts) {
    if ((inst.deathState ?? 'alive') !== 'alive') continue;
    const chance = parleyChance(negotiatorScore(inst, register, itemTable), standing);
    if (!best || chance > best.chance) best = { inst, chance };
  }
  return best;
}

export function narrate(
  register: Register,
  outcome: ParleyOutcome,
  random: NumberSource = Rng.random,
): string {
  const [first, second] = (NARRATION[register] ?? NARRATION.neutral)[outcome];
  return random() < 0.5 ? first : second;
}
