import type { CharacterSheet } from '../../../Engine/host/api';
import { own } from '../../kit/own';
import { Bar, barPercent } from '../../kit/pieces';
import { useMyRanks } from '../../kit/ranks';
import { useTooltip } from '../../kit/tips';
import { grouped } from '../../kit/words';
import { hasParagon, paragonText, type SheetSkill, skillDisplayName, skillTooltipEntry } from './skillText';

const GROUPS = [
  { title: 'Combat', category: 'combat' },
  { title: 'Non-Combat', category: 'non_combat' },
] as const;

export interface SkillListProps {
  readonly sheet: Pick<CharacterSheet, 'skills' | 'skillMaxLevel' | 'paragonCycle'>;
}

/** The member's skills, with the player's global rank where there is one. */
export function SkillList({ sheet }: SkillListProps) {
  const { skills, skillMaxLevel, paragonCycle } = sheet;
  const ranks = useMyRanks('normal')?.skills ?? {};
  const { over, tooltip } = useTooltip();
  const all = Object.entries(skills)
    .map(([id, skill]) => ({ id, skill, name: skillDisplayName(id, skill) }))
    .toSorted((a, b) => a.name.localeCompare(b.name));
  if (all.length === 0) return null;

  return (
    <section className="section">
      <h3 className="section-head">Skills</h3>
      {GROUPS.map(({ title, category }) => {
        const group = all.filter(({ skill }) => (skill.category ?? 'combat') === category);
        return (
          group.length > 0 && (
            <div key={category}>
              <h4 className="skill-group">{title}</h4>
              <ul>
                {group.map(({ id, skill, name }) => {
                  const rank = own(ranks, id);
                  return (
                    <li
                      key={id}
                      className="skill"
                      {...over(() => ({
                        entry: skillTooltipEntry(id, skill, skillMaxLevel, paragonCycle, rank),
                      }))}
                    >
                      <div className="skill-head">
                        <span className="row-name">{name}</span>
                        {typeof rank === 'number' && <span className="badge">#{rank}</span>}
                        <span className="skill-level">
                          Lv {skill.level}
                          {skill.paragon > 0 && (
                            <b className="paragon" title={paragonText(skill, paragonCycle)}>
                              ✦{skill.paragon}
                            </b>
                          )}
                        </span>
                      </div>
                      <Bar kind="xp" percent={barPercent(skill.level, skillMaxLevel)} />
                      <span>
                        {skill.level} / {skillMaxLevel}
                      </span>
                      <Experience skill={skill} cycle={paragonCycle} />
                    </li>
                  );
                })}
              </ul>
            </div>
          )
        );
      })}
      {tooltip}
    </section>
  );
}

/** Progress to the next level; at the cap, to the next paragon level. */
function Experience({ skill, cycle }: { readonly skill: SheetSkill; readonly cycle: number }) {
  const { xp, xpToNext, atMax, paragonInto } = skill;
  if (hasParagon(skill)) {
    return (
      <>
        <Bar kind="paragon" percent={barPercent(paragonInto, cycle)} />
        <span>
          MAX · {grouped(paragonInto)} / {grouped(cycle)} ✦
        </span>
      </>
    );
  }
  return (
    <>
      <Bar percent={atMax ? 100 : barPercent(xp, xpToNext ?? 0)} />
      <span>{atMax ? 'MAX' : `${xp} / ${xpToNext} xp`}</span>
    </>
  );
}
