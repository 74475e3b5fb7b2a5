import type {
  Ability,
  CodexCategory,
  CompanionInstance,
  EncyclopediaEntry,
  HelpPage,
  ItemQty,
  Recipe,
} from '../types';

export interface HelpCatalog {
  readonly categories: readonly CodexCategory[];
  readonly pages: Readonly<Record<string, HelpPage>>;
}

export interface EncyclopediaCatalog {
  readonly categories: readonly CodexCategory[];
  readonly entries: Readonly<Record<string, EncyclopediaEntry>>;
}

/** The names and notes behind the ids that appear in lines and tooltips. */
export interface EntityCatalog {
  readonly abilities: Readonly<
    Record<
      string,
      {
        readonly name: string;
        readonly resourceCost: Ability['resourceCost'] | null;
        readonly cooldown: number;
        readonly tags: readonly string[];
        readonly description: string;
        readonly passive: boolean;
      }
    >
  >;
  readonly zones: Readonly<
    Record<
      string,
      {
        readonly name: string;
        readonly regionId: string | null;
        readonly zoneType: string | null;
        readonly minLevel: number | undefined;
        readonly maxLevel: number | undefined;
        readonly lore: string;
      }
    >
  >;
  readonly regions: Readonly<Record<string, { readonly name: string }>>;
  readonly mobs: Readonly<Record<string, { readonly name: string; readonly type: string | null }>>;
}

export interface CraftingData {
  readonly crafters: readonly CrafterView[];
  readonly recipes: readonly RecipeView[];
  readonly maxSkillLevel: number;
}

/** A member of the party or the guildhall, the fallen included. */
export interface CrafterView
  extends Pick<
    CompanionInstance,
    'instanceId' | 'name' | 'raceId' | 'raceForm' | 'accent' | 'classId' | 'level' | 'deathState'
  > {
  readonly inParty: boolean;
  readonly professions: readonly ProfessionView[];
}

export interface ProfessionView {
  readonly id: string;
  readonly level: number;
  /** From 0 to 100. */
  readonly xpPct: number;
  readonly xp: number;
  /** Null at the cap. */
  readonly xpToNext: number | null;
  readonly paragon: number;
  readonly paragonInto: number;
  readonly paragonCycle: number;
}

export interface RecipeView {
  readonly id: string;
  readonly name: string;
  readonly requiredProfession: string | null;
  readonly minSkillLevel: number;
  readonly inputs: readonly (ItemQty & { readonly have: number })[];
  readonly output?: ItemQty;
  readonly rewards: NonNullable<Recipe['rewards']> | null;
  /** Whether there are materials for one craft, regardless of the crafter's skill. */
  readonly matsOk: boolean;
}
