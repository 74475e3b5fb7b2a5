import { useMemo, useState } from 'react';
import type { CrafterView, RecipeView } from '../../../Engine/host/api';
import { type Count, Fold } from '../../kit/pieces';
import type { ItemCatalog } from '../../kit/tips';
import { titleCaseId } from '../../kit/words';
import { RecipeRow } from './RecipeRow';
import { isDown, type RecipeCategory, recipeBook } from './recipes';

/** Which recipes the player has hidden. */
export interface BookFilters {
  readonly missing: boolean;
  readonly unlearned: boolean;
}

export interface RecipeBookProps {
  readonly crafter: CrafterView;
  readonly professionId: string;
  readonly recipes: readonly RecipeView[];
  readonly itemCatalog: ItemCatalog;
  readonly filters: BookFilters;
  /** An action is in progress. */
  readonly loading: boolean;
  readonly onCraft: (recipeId: string, count?: Exclude<Count, 1>) => void;
}

/** A short book starts expanded; in a long one the player expands what is needed. */
const OPEN_CATEGORIES = 3;

/** What one crafter can make in one profession. */
export function RecipeBook(props: RecipeBookProps) {
  const { crafter, professionId, recipes, itemCatalog, filters, loading, onCraft } = props;
  const level = crafter.professions.find(({ id }) => id === professionId)?.level ?? 0;
  const book = useMemo(
    () => recipeBook(recipes, professionId, itemCatalog),
    [recipes, professionId, itemCatalog],
  );
  const [open, setOpen] = useState<ReadonlySet<string>>(
    () => new Set(book.length <= OPEN_CATEGORIES ? book.map(({ name }) => name) : []),
  );
  const toggle = (name: string) => {
    const next = new Set(open);
    if (!next.delete(name)) next.add(name);
    setOpen(next);
  };

  const filtering = filters.missing || filters.unlearned;
  const shown = book
    .map((category) => ({ ...category, visible: visibleRecipes(category, filters, level) }))
    .filter(({ visible }) => !filtering || visible.length > 0);
  if (book.length === 0) return <p className="empty">No {titleCaseId(professionId)} recipes yet.</p>;
  if (shown.length === 0) {
    return (
      <p className="empty">Every recipe is filtered out — untick the filters to browse the full book.</p>
    );
  }
  return shown.map(({ name, recipes: all, visible }) => {
    const craftable = all.filter(({ matsOk, minSkillLevel }) => matsOk && minSkillLevel <= level).length;
    return (
      <Fold
        key={name}
        title={name}
        count={`${visible.length} recipe${visible.length === 1 ? '' : 's'} · ${craftable} craftable`}
        open={open.has(name)}
        onToggle={() => toggle(name)}
      >
        {visible.map((recipe) => (
          <RecipeRow
            key={recipe.id}
            recipe={recipe}
            itemCatalog={itemCatalog}
            locked={recipe.minSkillLevel > level}
            crafterDown={isDown(crafter)}
            loading={loading}
            onCraft={onCraft}
          />
        ))}
      </Fold>
    );
  });
}

const visibleRecipes = ({ recipes }: RecipeCategory, { missing, unlearned }: BookFilters, level: number) =>
  recipes.filter(
    ({ matsOk, minSkillLevel }) => (!missing || matsOk) && (!unlearned || minSkillLevel <= level),
  );
