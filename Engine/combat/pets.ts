/*
 * Decides which pet a character may bring and turns its template into a combat unit. Skills open
 * the schools, the school tables supply the templates, and fieldedPet narrows them to the active
 * one. buildPetUnit then scales that template to the owner's level and derives its stats.
 */
import necromancy from '../../Data/necromancy.json';
import robotics from '../../Data/robotics.json';
import summoning from '../../Data/summoning.json';
import zoology from '../../Data/zoology.json';
import { deriveCore } from '../charsheet';
import { ItemsData } from '../itemsdata';
import { getSkillLevel } from '../skills';
import type { CombatUnit, CompanionInstance, PetTemplate, STAT_KEYS, StatBlock } from '../types';
import { allBuffs } from './catalogue';
import { UNCONTROLLED } from './effects';
import { applyPassiveStatMods } from './passives';
import { normalizeAiProfile } from './profiles';

const PET_SCHOOLS = ['zoology', 'summoning', 'necromancy', 'robotics'] as const;
/**
 * Derived from the list, so a school added there also requires an entry in PET_TABLES.
 */
export type PetSchool = (typeof PET_SCHOOLS)[number];

/** The pets of each school. The school is also the skill that the owner needs. */
export const PET_TABLES: Readonly<Record<PetSchool, readonly PetTemplate[]>> = {
  zoology: zoology.pets,
  summoning: summoning.pets,
  necromancy: necromancy.pets,
  robotics: robotics.pets,
};

/** Every pet of the schools in which the character has any skill, whatever its level. */
export function petsForCompanion(character: Pick<CompanionInstance, 'skills'>): PetTemplate[] {
  return PET_SCHOOLS.filter((school) => getSkillLevel(character, school) >= 1).flatMap(
    (school) => PET_TABLES[school],
  );
}

export function petSchoolOf(petId: string): PetSchool | null {
  // Searches in the order of the list; an unknown id gives null.
  return PET_SCHOOLS.find((school) => PET_TABLES[school].some(({ id }) => id === petId)) ?? null;
}

/** The pet that a member brings along, when it may. */
export function fieldedPet({ activePetId, level = 1, skills }: CompanionInstance): PetTemplate | undefined {
  if (!activePetId) return undefined;
  // The active pet stays at home if its school's skill is missing or its unlock level is above the
  // member's.
  return petsForCompanion({ skills }).find(
    ({ id, unlockLevel }) => id === activePetId && unlockLevel <= level,
  );
}

/** A pet fights at its owner's level, without gear. */
export function buildPetUnit(pet: PetTemplate, owner: CombatUnit, school: PetSchool | null): CombatUnit {
  const { level } = owner;
  const raw = statsAt(pet, level);
  // Abilities without a level are known from the start. At level 5, one that needs 5 is included
  // and one that needs 6 is not.
  const learned = pet.abilities.filter((ability) => (ability.level ?? 1) <= level).map(({ id }) => id);
  // Keeps the ability list from being empty.
  const abilities = learned.length > 0 ? learned : ['pet_bite'];
  const { derived: body, totals } = deriveCore({ raw, level }, ItemsData.items, allBuffs());
  // Pets have no weapon, so their attack and spell power come straight from their stats.
  const powers = { attackPower: totals.str, spellPower: totals.int };
  // The order of the spreads matters: powers and the zero mana values replace those in `body`.
  // Passives come last and so work on the replaced values.
  const derived = applyPassiveStatMods({ ...body, ...powers, maxMana: 0, manaRegen: 0 }, abilities);
  // The id comes from the owner, so two pets of one owner in the same fight would share it. Health
  // starts at the derived maximum, passives included.
  return {
    id: `pet_${owner.id}`,
    name: pet.name,
    classId: pet.id,
    raceId: pet.type ?? 'beast',
    level,
    hp: derived.maxHp,
    maxHp: derived.maxHp,
    xpValue: 0,
    loot: [],
    stats: { raw, derived },
    skills: {},
    gear: {},
    resources: {},
    cooldowns: {},
    castQueue: [],
    buffs: [],
    debuffs: [],
    ccState: UNCONTROLLED,
    spd: raw.spd,
    abilities,
    tags: pet.tags,
    shieldEquipped: false,
    rangedReady: false,
    damageReceivedThisTurn: 0,
    damageReceivedLastTurn: 0,
    isEnemy: false,
    alive: true,
    threatTable: {},
    aiProfile: normalizeAiProfile(pet.aiProfile),
    isPet: true,
    ownerId: owner.id,
    petSkillId: school ?? undefined,
  };
}

function statsAt({ baseStats, statGrowthPerLevel }: PetTemplate, level: number): StatBlock {
  // Growth counts from level 2 on, and rounding comes after the sum so that fractions add up: base
  // 10 with growth 1.5 gives 14 at level 4. A stat missing from the template counts as 0.
  const at = (stat: (typeof STAT_KEYS)[number]) =>
    Math.floor((baseStats[stat] ?? 0) + (statGrowthPerLevel[stat] ?? 0) * (level - 1));
  return {
    str: at('str'),
    dex: at('dex'),
    con: at('con'),
    int: at('int'),
    spi: at('spi'),
    wis: at('wis'),
    spd: at('spd'),
    cha: at('cha'),
  };
}
