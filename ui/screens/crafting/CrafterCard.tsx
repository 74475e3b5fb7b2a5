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
          <Profession
            key={profession.id}
            name={name}
            profession={profession}
            hasRecipes={recipes.some(({ requiredProfession }) => requiredProfession === profession.id)}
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

interface ProfessionProps extends Pick<CrafterCardProps, 'maxSkillLevel'> {
  readonly name: string;
  readonly profession: ProfessionView;
  readonly hasRecipes: boolean;
  /** How many of them its crafter could make now. */
  readonly ready: number;
  readonly onPick: () => void;
}

/** How far a profession has come. It is a button only if there is a book to open. */
function Profession({ name, profession, hasRecipes, ready, maxSkillLevel, onPick }: ProfessionProps) {
  const { id, xpPct, ...progress } = profession;
  const gathering = GATHERING_PROFESSIONS.has(id) || undefined;
  const content = (
    <>
      <span className="craft-name">{idWords(id)}</span>
      {ready > 0 && (
        <span className="badge" title={`${ready} recipe${ready === 1 ? '' : 's'} you can craft right now`}>
          {ready}
        </span>
      )}
      <ProfessionXpBar {...progress} maxLevel={maxSkillLevel} pct={xpPct} />
      <SkillFigure {...progress} maxLevel={maxSkillLevel} />
    </>
  );
  if (!hasRecipes) {
    return (
      <div className="craft" data-gathering={gathering}>
        {content}
      </div>
    );
  }
  return (
    <button
      type="button"
      className="btn craft"
      data-gathering={gathering}
      title={`Open ${name}'s ${titleCaseId(id)} recipes${gathering ? ' (gathering profession)' : ''}`}
      onClick={onPick}
    >
      {content}
    </button>
  );
}
