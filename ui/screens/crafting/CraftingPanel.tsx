import { useRef, useState } from 'react';
import type { CrafterView, RecipeView } from '../../../Engine/host/api';
import { BackButton, type Count, Panel } from '../../kit/pieces';
import { Bust, racePortrait } from '../../kit/portraits';
import { titleCaseId } from '../../kit/words';
import { AddSocketService, type AddSocketServiceProps } from './AddSocketService';
import { CrafterRoster } from './CrafterRoster';
import { ProfessionXpBar, SkillFigure } from './ProfessionXpBar';
import { type BookFilters, RecipeBook } from './RecipeBook';
import { isDown } from './recipes';
import { jewelersAmong } from './roster';
import './crafting.css';

export interface CraftingPanelProps extends Omit<AddSocketServiceProps, 'jewelers' | 'crafter'> {
  /** The party first, then the guildhall. */
  readonly crafters: readonly CrafterView[];
  readonly recipes: readonly RecipeView[];
  readonly maxSkillLevel: number;
  /** Without a count it is made once. */
  readonly onCraft: (recipeId: string, crafterId: string, count?: Exclude<Count, 1>) => void;
}

interface OpenBook {
  readonly instanceId: string;
  readonly professionId: string;
}

/** Everybody's professions, or one crafter's recipes in one of them. */
export function CraftingPanel(props: CraftingPanelProps) {
  const { crafters, recipes, maxSkillLevel } = props;
  const [book, setBook] = useState<OpenBook | null>(null);
  const [text, setText] = useState('');
  const rosterPlace = useRef(0);
  const [filters, setFilters] = useState<BookFilters>({ missing: false, unlearned: false });
  const crafter = crafters.find(({ instanceId }) => instanceId === book?.instanceId);
  const profession = crafter?.professions.find(({ id }) => id === book?.professionId);

  if (!crafter || !profession) {
    return (
      <Panel title="Professions" domain="craft" place={rosterPlace}>
        <CrafterRoster
          crafters={crafters}
          text={text}
          onText={setText}
          recipes={recipes}
          maxSkillLevel={maxSkillLevel}
          onPick={(instanceId, professionId) => setBook({ instanceId, professionId })}
        />
      </Panel>
    );
  }

  const { instanceId, name, raceId, raceForm, accent } = crafter;
  const { id: professionId, xpPct, ...progress } = profession;
  const portrait = racePortrait(raceId, raceForm, accent);
  const filterBox = (filter: keyof BookFilters, label: string, hint: string) => (
    <label className="book-filter" title={hint}>
      <input
        type="checkbox"
        checked={filters[filter]}
        onChange={({ target }) => setFilters({ ...filters, [filter]: target.checked })}
      />
      {label}
    </label>
  );
  return (
    <Panel
      // Another book has its own open categories.
      key={`${instanceId} ${professionId}`}
      domain="craft"
      back={<BackButton onClick={() => setBook(null)}>Back</BackButton>}
      title={`${name} — ${titleCaseId(professionId)}`}
      end={portrait && <Bust {...portrait} size={30} head />}
    >
      <div className="book-skill">
        <ProfessionXpBar {...progress} maxLevel={maxSkillLevel} pct={xpPct} />
        <SkillFigure {...progress} maxLevel={maxSkillLevel} />
      </div>
      <div className="book-filters">
        {filterBox('missing', 'Hide missing materials', 'Only show recipes you have the materials for')}
        {filterBox('unlearned', 'Hide unlearned', `Only show recipes ${name} has the skill to craft`)}
      </div>
      {isDown(crafter) && (
        <p className="book-notice">{name} is down — recipes can be browsed but not crafted.</p>
      )}
      {/* The book opens under the finger, and what is crafted uses up its materials. */}
      <div className="calm" data-press="final">
        {professionId === 'jewelcrafting' && (
          <AddSocketService {...props} crafter={crafter} jewelers={jewelersAmong(crafters)} />
        )}
        <RecipeBook
          {...props}
          crafter={crafter}
          professionId={professionId}
          filters={filters}
          onCraft={(recipeId, count) => props.onCraft(recipeId, instanceId, count)}
        />
      </div>
    </Panel>
  );
}
