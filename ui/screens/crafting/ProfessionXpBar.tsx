import type { ProfessionView } from '../../../Engine/host/api';
import { Bar, barPercent } from '../../kit/pieces';
import { grouped } from '../../kit/words';

export interface ProfessionXpBarProps extends Partial<Omit<ProfessionView, 'id' | 'xpPct' | 'level'>> {
  readonly level: number;
  readonly maxLevel: number;
  /** Progress to the next level, from 0 to 100. */
  readonly pct?: number | undefined;
}

/** A profession's progress to the next level or, at the cap, to the next paragon level. */
export function ProfessionXpBar({
  level,
  maxLevel,
  pct,
  xp,
  xpToNext,
  paragon = 0,
  paragonInto = 0,
  paragonCycle = 0,
}: ProfessionXpBarProps) {
  if (level >= maxLevel && paragonCycle > 0 && (paragon > 0 || paragonInto > 0)) {
    return (
      <Bar
        kind="paragon"
        percent={barPercent(paragonInto, paragonCycle)}
        title={`Paragon ${paragon} — ${grouped(paragonInto)} / ${grouped(paragonCycle)} XP into the next (cosmetic)`}
      />
    );
  }
  const known = pct !== undefined && typeof xp === 'number' && typeof xpToNext === 'number';
  return (
    <Bar
      percent={barPercent(pct ?? (level / maxLevel) * 100, 100)}
      title={known ? `${grouped(xp)} / ${grouped(xpToNext)} XP to level ${level + 1}` : undefined}
    />
  );
}

/** "21 / 99", followed by the paragon level. */
export function SkillFigure({
  level,
  maxLevel,
  paragon = 0,
}: Pick<ProfessionXpBarProps, 'level' | 'maxLevel' | 'paragon'>) {
  return (
    <span className="skill-figure">
      {level} / {maxLevel}
      {paragon > 0 && <b>✦{paragon}</b>}
    </span>
  );
}
