import type { CharacterSheet } from '../../../Engine/host/api';
import type { TooltipEntry } from '../../kit/tips';
import { grouped, titleCaseId } from '../../kit/words';

export type SheetSkill = CharacterSheet['skills'][string];

export const skillDisplayName = (skillId: string, { name }: Pick<SheetSkill, 'name'>): string =>
  name || titleCaseId(skillId);

type Paragon = Pick<SheetSkill, 'paragon' | 'paragonInto'>;

/** Whether a skill at its cap has started earning paragon experience. */
export const hasParagon = ({ atMax, paragon, paragonInto }: SheetSkill): boolean =>
  atMax && (paragon > 0 || paragonInto > 0);

/** "Paragon 2 — 250,000 / 1,000,000 xp into the next". */
export function paragonText({ paragon, paragonInto }: Paragon, cycle: number): string {
  return `Paragon ${paragon} — ${grouped(paragonInto)} / ${grouped(cycle)} xp into the next`;
}

/** What the tooltip of a skill says. `rank` is the player's global rank, when there is one. */
export function skillTooltipEntry(
  skillId: string,
  skill: SheetSkill,
  maxLevel: number,
  paragonCycle: number,
  rank: number | null | undefined,
): TooltipEntry {
  const { level, xp, xpToNext, atMax, category, paragon, paragonInto } = skill;
  const name = skillDisplayName(skillId, skill);
  const progress = atMax
    ? hasParagon(skill) &&
      `Paragon ✦${paragon} · ${grouped(paragonInto)} / ${grouped(paragonCycle)} into the next`
    : Boolean(xpToNext) && `${grouped(xp)} / ${grouped(xpToNext ?? 0)} xp to ${level + 1}`;
  return {
    type: 'skill',
    name,
    kindLabel: category === 'non_combat' ? 'Non-Combat Skill' : 'Combat Skill',
    lines: [
      atMax ? `Level ${level} — maxed` : `Level ${level} of ${maxLevel}`,
      ...(progress ? [progress] : []),
    ],
    rankNote: typeof rank === 'number' ? `Ranked #${rank} globally — your roster's best ${name}` : undefined,
  };
}
