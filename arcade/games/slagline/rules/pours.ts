import { ALLOY_RECIPES, type AlloyRecipe, BONUS, LINE_POINTS, type MetalId } from '../tables';

/** How well the metals of a row go together, from bad to best. */
const GRADES = ['none', 'alloy', 'recipe', 'pure'] as const;
export type Grade = (typeof GRADES)[number];

export type ShaftRow = readonly (MetalId | null)[];

const recipesByMetals = new Map(ALLOY_RECIPES.map((recipe) => [recipe.metals.toSorted().join('+'), recipe]));

export const isFull = (row: ShaftRow) => row.every((cell) => cell !== null);
/** Slag and flux burn off together. */
export const isScrubbed = (row: ShaftRow) => row.includes('slag') && row.includes('flux');
export const isFouled = (row: ShaftRow) => row.includes('slag') && !row.includes('flux');

/** The grade of a clean row; slag and flux that burn off do not count as metals. */
export function gradeRow(row: ShaftRow): { readonly grade: Grade; readonly recipe?: AlloyRecipe } {
  const metals = new Set(row.filter((cell) => cell !== null));
  if (isScrubbed(row)) {
    metals.delete('slag');
    metals.delete('flux');
  }
  if (metals.size === 1) return { grade: 'pure' };
  const recipe = recipesByMetals.get([...metals].sort().join('+'));
  if (recipe) return { grade: 'recipe', recipe };
  return { grade: metals.size <= 3 ? 'alloy' : 'none' };
}

export interface PourValue {
  /** Before the heat multiplies it. */
  readonly points: number;
  /** The best grade among the clean rows. */
  readonly alloy: Grade;
  /** One for every row of a recipe, from the top. */
  readonly recipes: readonly AlloyRecipe[];
  readonly clean: number;
  readonly fouled: number;
  readonly scrubbed: number;
}

/** What the full rows of one pour are worth, after a chain of `combo` clean pours. */
export function valuePour(rows: readonly ShaftRow[], combo: number): PourValue {
  const cleanRows = rows.filter((row) => !isFouled(row));
  const clean = cleanRows.length;
  const fouled = rows.length - clean;
  const scrubbed = rows.filter(isScrubbed).length;
  const graded = cleanRows.map(gradeRow);
  const recipes = graded.flatMap(({ recipe }) => recipe ?? []);
  const alloy = GRADES.findLast((grade) => graded.some((row) => row.grade === grade)) ?? 'none';

  let points = (LINE_POINTS[clean] ?? LINE_POINTS[4]) + BONUS.scrubbed * scrubbed + BONUS.fouled * fouled;
  if (clean > 0) points += BONUS.chain * combo;
  for (const { grade, recipe } of graded) {
    if (recipe) points += recipe.bonus;
    else if (grade === 'pure' || grade === 'alloy') points += BONUS[grade];
  }
  return { points, alloy, recipes, clean, fouled, scrubbed };
}
