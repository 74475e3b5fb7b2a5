import { own } from '../own';
import { bankParagonXp, paragonFromXp, paragonLevelOf } from '../paragon';
import type { SkillEntry, SkillMap } from '../types';
import { SKILL_MAX_LEVEL, SKILL_XP_TABLE } from './tables';

/** Anything with skills: a party member, a fighter, a battlefield unit. */
export interface Skilled {
  readonly skills?: SkillMap;
}

export interface SkillProgress {
  readonly level: number;
  readonly xp: number;
  readonly xpToNext: number;
  /** Progress through the current level in percent, not rounded. */
  readonly pct: number;
  readonly paragon: number;
  readonly paragonInto: number;
  readonly paragonCycle: number;
}

/** For a paragon level, `level` is the paragon level reached. */
export interface SkillLevelUp {
  readonly skillId: string;
  readonly level: number;
  readonly paragon?: true;
}

type StoredEntry = Partial<SkillEntry> | number | null | undefined;

const isRecord = (entry: StoredEntry): entry is Partial<SkillEntry> =>
  typeof entry === 'object' && entry !== null;

/** Experience banked past the cap. */
export function skillParagonXpOf(entry: StoredEntry): number {
  return isRecord(entry) ? bankParagonXp(0, entry.paragonXp).paragonXp : 0;
}

/** Reads both forms of an entry: the record, and the older plain level. */
export function normSkill(entry: StoredEntry): SkillEntry {
  if (typeof entry === 'number') return { level: entry, xp: 0 };
  return skillEntry(entry?.level ?? 1, entry?.xp ?? 0, skillParagonXpOf(entry));
}

const skillEntry = (level: number, xp: number, paragonXp: number): SkillEntry =>
  paragonXp > 0 ? { level, xp, paragonXp } : { level, xp };

export function skillXpToNext(level: number): number {
  return level < SKILL_MAX_LEVEL ? (SKILL_XP_TABLE[level - 1] ?? 0) : Number.POSITIVE_INFINITY;
}

/** 0 for an unlearned skill. Called every turn, so it reads only the level. */
export function getSkillLevel(character: Skilled, skillId: string): number {
  const entry = own(character.skills ?? {}, skillId);
  if (entry === undefined) return 0;
  return typeof entry === 'number' ? entry : (entry?.level ?? 1);
}

export function skillParagon(character: Skilled, skillId: string): number {
  return paragonLevelOf(skillParagonXpOf(own(character.skills ?? {}, skillId)));
}

export function skillProgress(character: Skilled, skillId: string): SkillProgress {
  const entry = own(character.skills ?? {}, skillId);
  const { level: paragon, into: paragonInto, cycle: paragonCycle } = paragonFromXp(skillParagonXpOf(entry));
  const past = { paragon, paragonInto, paragonCycle };
  if (entry === undefined) return { level: 0, xp: 0, xpToNext: 0, pct: 0, ...past };

  const { level, xp } = normSkill(entry);
  const xpToNext = skillXpToNext(level);
  if (level >= SKILL_MAX_LEVEL) return { level, xp: 0, xpToNext, pct: 100, ...past };
  const pct = xpToNext > 0 ? Math.min(100, Math.max(0, (xp / xpToNext) * 100)) : 0;
  return { level, xp, xpToNext, pct, ...past };
}

/** Practice in a skill that the character lacks creates it, starting from level 1. */
export function addSkillXp<T extends Skilled>(
  character: T,
  skillId: string | null | undefined,
  amount: number,
): { inst: T; levelUps: SkillLevelUp[] } {
  const levelUps: SkillLevelUp[] = [];
  if (!skillId || !(amount > 0)) return { inst: character, levelUps };

  const entry = own(character.skills ?? {}, skillId);
  let { level, xp } = normSkill(entry);
  let paragonXp = skillParagonXpOf(entry);
  xp += amount;
  while (level < SKILL_MAX_LEVEL && xp >= skillXpToNext(level)) {
    xp -= skillXpToNext(level);
    level++;
    levelUps.push({ skillId, level });
  }
  if (level >= SKILL_MAX_LEVEL) {
    const before = paragonLevelOf(paragonXp);
    const bank = bankParagonXp(paragonXp, xp);
    for (let n = 1; n <= bank.gained; n++) levelUps.push({ skillId, level: before + n, paragon: true });
    paragonXp = bank.paragonXp;
    xp = 0;
  }
  const skills = { ...character.skills, [skillId]: skillEntry(level, xp, paragonXp) };
  return { inst: { ...character, skills }, levelUps };
}
