import type { CrafterView, ProfessionView, RecipeView } from '../../../Engine/host/api';
import { idWords, titleCaseId } from '../../kit/words';
import { ProfessionXpBar, SkillFigure } from './ProfessionXpBar';
import { isDown } from './recipes';
import { GATHERING_PROFESSIONS } from './roster';

export interface CrafterCardProps {
  /** With the professions to show. */
  readonly crafter: CrafterView;
  readonly recipes: readonly RecipeView[];
  readonly maxSkillLevel: number;
  readonly onPick: (instanceId: string, professionId: string) => void;
}

export function CrafterCard({ crafter, recipes, maxSkillLevel, onPick }: CrafterCardProps) {
  const { instanceId, name, raceId, classId, level, deathState, inParty, professions } = crafter;
  const down = isDown(crafter);
  return (
    <article className="card crafter" data-party={inParty || undefined} data-down={down || undefined}>
      <h4 className="row-name">
        {name} {down && <span className="badge badge--bad">{deathState?.toUpperCase()}</span>}
      </h4>
      <p className="row-note">
        {raceId} {classId} · Lv{level}
      </p>
      <div className="crafts">
        {professions.map((profession) => (
          <ProfessionButton
            key={profession.id}
            name={name}
            profession={profession}
            ready={readyRecipes(recipes, profession)}
            maxSkillLevel={maxSkillLevel}
            onPick={() => onPick(instanceId, profession.id)}
          />
        ))}
      </div>
    </article>
  );
}

/** How many recipes of a profession its crafter could make now. */
export function readyRecipes(recipes: readonly RecipeView[], { id, level }: ProfessionView): number {
  return recipes.filter(
    ({ requiredProfession, minSkillLevel, matsOk }) =>
      requiredProfession === id && minSkillLevel <= level && matsOk,
  ).length;
}

interface ProfessionButtonProps extends Pick<CrafterCardProps, 'maxSkillLevel'> {
  readonly name: string;
  readonly profession: ProfessionView;
  readonly ready: number;
  readonly onPick: () => void;
}

function ProfessionButton({ name, profession, ready, maxSkillLevel, onPick }: ProfessionButtonProps) {
  const { id, xpPct, ...progress } = profession;
  const gathering = GATHERING_PROFESSIONS.has(id);
  return (
    <button
      type="button"
      className="btn craft-button"
      data-gathering={gathering || undefined}
      title={`Open ${name}'s ${titleCaseId(id)} recipes${gathering ? ' (gathering profession)' : ''}`}
      onClick={onPick}
    >
      <span className="craft-name">{idWords(id)}</span>
      {ready > 0 && (
        <span className="badge" title={`${ready} recipe${ready === 1 ? '' : 's'} you can craft right now`}>
          {ready}
        </span>
      )}
      <ProfessionXpBar {...progress} maxLevel={maxSkillLevel} pct={xpPct} />
      <SkillFigure {...progress} maxLevel={maxSkillLevel} />
    </button>
  );
}
