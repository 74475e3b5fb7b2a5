/*
 * Turns a character's raw stats, gear, enchants and buffs into final numbers, and those into the
 * figures shown on the panel. deriveCore first gathers all bonuses into one sum keyed by name,
 * adds the matching ones to the base stats, and only then works out pools, chances and resistances
 * from the totals. characterSheet calls it, converts the fractions to percentages and adds skills,
 * professions, resources and paragon progress. Bonus names are plain strings, so a key that no
 * formula reads has no effect on the derived values.
 */
import skillsTable from '../Data/skills.json';
import { ClassDB } from './equipment';
import { fullStats, paragonXpOf, poolMaxima } from './leveltables';
import { own } from './own';
import { paragonFromXp } from './paragon';
import { professionsOf, SKILL_MAX_LEVEL, skillProgress } from './skills';
import { addStatBonuses, gearGems, gearItemId, Sockets } from './sockets';
import {
  type ActiveBuff,
  type Buff,
  type CompanionInstance,
  type DerivedStats,
  type Element,
  type ItemTemplate,
  type ResourceKind,
  type Skill,
  STAT_KEYS,
  type StatBlock,
} from './types';

/** The resistance that halves elemental damage. */
const RESIST_DIVISOR = 600;
/** The armor that halves physical damage. */
const ARMOR_DIVISOR = 1500;

/** Modifiers that the sheet skips: combat applies them from the fighter's current buffs. */
const FIGHT_ONLY = ['attackPower', 'spellPower', 'flatDamage', 'armor', 'damageTakenMultiplier'];

type ItemTable = Readonly<Record<string, Pick<ItemTemplate, 'statBonuses'>>>;
type BuffTable = Readonly<Record<string, Pick<Buff, 'modifiers'>>>;
type Bonuses = Readonly<Record<string, number>>;

export interface SheetSource {
  readonly raw?: Partial<StatBlock>;
  readonly level?: number;
  readonly gear?: Readonly<Record<string, unknown>>;
  readonly enchants?: Readonly<Record<string, string | null | undefined>>;
  readonly activeBuffs?: readonly ActiveBuff[];
}

/**
 * The totals already contain the stat bonuses that gearBonuses lists, so adding the two together
 * would count them twice. Chances in derived are fractions, such as 0.05 for 5 percent.
 */
export interface DerivedCore {
  readonly totals: StatBlock;
  /**
   * Holds enchant and buff bonuses too, not just those of gear.
   */
  readonly gearBonuses: Bonuses;
  readonly derived: DerivedStats;
}

export interface SkillLine {
  readonly level: number;
  readonly xp: number;
  /** Null at the cap. */
  readonly xpToNext: number | null;
  readonly atMax: boolean;
  readonly name: string | null;
  readonly category: Skill['category'];
  readonly paragon: number;
  readonly paragonInto: number;
  readonly paragonCycle: number;
}

/** What the character panel shows; chances are percentages here. */
export interface CharacterSheet {
  readonly totals: StatBlock;
  readonly gearBonuses: Bonuses;
  readonly derived: {
    readonly maxHp: number;
    readonly maxMp: number;
    readonly attackPower: number;
    readonly spellPower: number;
    readonly armor: number;
    readonly penetration: number;
    readonly meleeCrit: number;
    readonly spellCrit: number;
    readonly dodge: number;
    readonly mitPct: number;
    readonly manaRegen: number;
    readonly resistances: Readonly<Record<Element, number>>;
    readonly resistPct: Readonly<Record<Element, number>>;
  };
  readonly skills: Readonly<Record<string, SkillLine>>;
  readonly professions: readonly string[];
  readonly resources: readonly ResourceKind[];
  readonly skillMaxLevel: number;
  readonly paragon: number;
  readonly paragonInto: number;
  readonly paragonCycle: number;
}

/**
 * Each element is written out so that the result is a complete record by type: a new Element will
 * not compile until it is added here.
 */
const forElements = (value: (element: Element) => number): Record<Element, number> => ({
  pyro: value('pyro'),
  cryo: value('cryo'),
  hydro: value('hydro'),
  chaos: value('chaos'),
  order: value('order'),
  bio: value('bio'),
  energy: value('energy'),
  psychic: value('psychic'),
});

/** The fraction of elemental damage that a resistance removes; always below 1. */
export function resistMitigation(rating: number): number {
  // A negative rating counts as 0; otherwise -600 would make the divisor 0. A rating of 200
  // removes 200 / 800, a quarter of the damage.
  const resisted = Math.max(0, rating);
  return resisted / (resisted + RESIST_DIVISOR);
}

/** The fraction of physical damage that armor removes; always below 1. */
export const armorMitigation = (armor: number): number => armor / (armor + ARMOR_DIVISOR);

/** Everything that worn items and the gems in them grant. */
export function gearBonuses(gear: SheetSource['gear'], items: ItemTable): Record<string, number> {
  const sum: Record<string, number> = {};
  for (const worn of Object.values(gear ?? {})) {
    // An item id without a table entry, or an entry without bonuses, adds nothing.
    addStatBonuses(sum, own(items, gearItemId(worn))?.statBonuses);
    addStatBonuses(sum, Sockets.gemStatBonuses(gearGems(worn), items));
  }
  return sum;
}

function addBuff(sum: Record<string, number>, active: ActiveBuff, buffs: BuffTable): void {
  // A buff given as a bare id, or without a remaining duration, counts as active. One at 0 or
  // below has run out and is skipped.
  const { id, remainingDuration = 1 } = typeof active === 'string' ? { id: active } : active;
  if (!id || remainingDuration <= 0) return;
  for (const [key, amount] of Object.entries(own(buffs, id)?.modifiers ?? {})) {
    // Modifiers can also be flags, such as true, which cannot be summed. The same buff listed
    // twice while active counts twice.
    if (typeof amount === 'number' && !FIGHT_ONLY.includes(key)) sum[key] = (sum[key] ?? 0) + amount;
  }
}

/** A character's derived stats with all gear and buffs. Used by both the character panel and combat. */
export function deriveCore(source: SheetSource, items: ItemTable, buffs: BuffTable): DerivedCore {
  const { raw, level = 1, gear, enchants, activeBuffs } = source;
  // This sum is a fresh object made by gearBonuses, so enchants and buffs can be added to it
  // without touching the character or the item table.
  const bonuses = gearBonuses(gear, items);
  for (const enchantId of Object.values(enchants ?? {})) {
    addStatBonuses(bonuses, own(items, enchantId)?.statBonuses);
  }
  for (const active of activeBuffs ?? []) addBuff(bonuses, active, buffs);

  const bonus = (key: string) => bonuses[key] ?? 0;
  const totals = fullStats(raw);
  // Must come before poolMaxima and the formulas below, which read the totals; otherwise stats
  // from gear would not raise health, armor or chances.
  for (const key of STAT_KEYS) totals[key] += bonus(key);

  /** The same rating is worth less at higher character levels. */
  const rated = (key: string, factor: number) => {
    // The result climbs towards the factor without reaching it. A critRating of 30 with factor 0.4
    // gives 12 / 60 = 0.2 at level 1 and 12 / 105, about 0.114, at level 10. Ratings of 0 or less
    // give nothing.
    const rating = bonus(key);
    return rating > 0 ? (factor * rating) / (rating + 25 + 5 * level) : 0;
  };
  // Worked out once and added to both melee and spell crit.
  const crit = rated('critRating', 0.4);
  const { maxHp, maxMp } = poolMaxima(totals, level);
  return {
    totals,
    gearBonuses: bonuses,
    derived: {
      maxHp: maxHp + bonus('maxHpBonus'),
      maxMana: maxMp,
      attackPower: bonus('attackPower'),
      penetration: rated('penetrationRating', 0.5),
      spellPower: bonus('spellPower'),
      armor: totals.dex * 2 + bonus('armor'),
      critChanceMelee: totals.dex / 2000 + bonus('critChanceMelee') + crit,
      critChanceSpell: totals.int / 6000 + bonus('critChanceSpell') + crit,
      dodge: totals.spd / 2000 + bonus('dodgeChance') + rated('defenseRating', 0.3),
      manaRegen: Math.floor(totals.spi / 5),
      resistances: forElements((element) => totals.wis * 0.5 + bonus(`${element}Resistance`)),
      critMultiplier: 2,
    },
  };
}

function skillLine(character: Partial<CompanionInstance>, skillId: string): SkillLine {
  // Progress comes from the character, name and category from the skill table. A skill the table
  // lacks still gets a line, with a null name and the combat category. An infinite xpToNext is
  // turned into null.
  const { level, xp, xpToNext, paragon, paragonInto, paragonCycle } = skillProgress(character, skillId);
  const skill = own(skillsTable.skills, skillId);
  return {
    level,
    xp,
    xpToNext: Number.isFinite(xpToNext) ? xpToNext : null,
    atMax: level >= SKILL_MAX_LEVEL,
    name: skill?.name ?? null,
    category: skill?.category ?? 'combat',
    paragon,
    paragonInto,
    paragonCycle,
  };
}

/** Missing fields count as 0, so a damaged record still has a sheet. */
export function characterSheet(
  character: Partial<CompanionInstance>,
  items: ItemTable,
  buffs: BuffTable,
): CharacterSheet {
  const { stats, skills = {} } = character;
  // Level, gear, enchants and buffs have the same names on the character, but the raw stats sit
  // one level deeper and must be passed explicitly.
  const core = deriveCore({ ...character, raw: stats?.raw }, items, buffs);
  const { derived } = core;
  // Rounded before the mitigation is computed, so the percentage shown matches the armor shown
  // beside it.
  const armor = Math.round(derived.armor);
  const paragon = paragonFromXp(paragonXpOf(character));
  return {
    totals: core.totals,
    gearBonuses: core.gearBonuses,
    derived: {
      maxHp: derived.maxHp,
      maxMp: derived.maxMana,
      attackPower: Math.round(derived.attackPower),
      spellPower: Math.round(derived.spellPower),
      armor,
      penetration: derived.penetration * 100,
      meleeCrit: derived.critChanceMelee * 100,
      spellCrit: derived.critChanceSpell * 100,
      dodge: derived.dodge * 100,
      mitPct: armorMitigation(armor) * 100,
      manaRegen: derived.manaRegen,
      resistances: derived.resistances,
      resistPct: forElements((element) => resistMitigation(derived.resistances[element]) * 100),
    },
    skills: Object.fromEntries(Object.keys(skills).map((id) => [id, skillLine(character, id)])),
    professions: professionsOf(character),
    resources: ClassDB.get(character.classId)?.resources ?? [],
    skillMaxLevel: SKILL_MAX_LEVEL,
    paragon: paragon.level,
    paragonInto: paragon.into,
    paragonCycle: paragon.cycle,
  };
}
