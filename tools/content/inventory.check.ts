import { type MusicNote, STEPS_PER_BAR } from '../../audio/music/format';
import { ARCADE_TRACKS } from '../../audio/tracks/arcade';
import abilitiesTable from '../../Data/abilities.json';
import achievementsTable from '../../Data/achievements.json';
import battlefieldsTable from '../../Data/battlefields.json';
import classesTable from '../../Data/classes.json';
import companionsTable from '../../Data/companions.json';
import dungeonsTable from '../../Data/dungeons.json';
import encountersTable from '../../Data/encounters.json';
import encyclopedia from '../../Data/encyclopedia.json';
import factionsTable from '../../Data/factions.json';
import gathering from '../../Data/gathering.json';
import help from '../../Data/help.json';
import suffixes from '../../Data/item_suffixes.json';
import mobsTable from '../../Data/mobs.json';
import planetsTable from '../../Data/planets.json';
import questsTable from '../../Data/quests.json';
import skillsTable from '../../Data/skills.json';
import zoneItems from '../../Data/zoneitems.json';
import zonesTable from '../../Data/zones.json';
import type { CharacterClass } from '../../Engine/types';
import { passingNotes } from '../audio/harmony';
import { ITEMS } from '../generate/items/files';
import { findsOf } from '../generate/zoneitems/lists';
import type { ContentCheck } from './check';
import { type Counts, differingCounts, tally } from './counts';
import { INVENTORY } from './inventory';

/** The first series of creature abilities opens the ability table. */
const FIRST_SERIES_LENGTH = 225;

const { encounterTables } = encountersTable;
const { factions } = factionsTable;
const { mobs } = mobsTable;
const { realQuests } = questsTable;
const { skills } = skillsTable;
const { zones } = zonesTable;

const abilityEntries = Object.values(abilitiesTable.abilities);
const everyAbility = abilityEntries.filter((entry) => typeof entry !== 'string');
const everyAchievement = Object.values(achievementsTable.achievements);
const everyClass = Object.values(classesTable.classes);
const regularClasses = everyClass.filter(({ id }) => id !== 'archon');
const everyCompanion = Object.values(companionsTable.companions);
const everyMob = Object.values(mobs);
const everySkill = Object.values(skills);
const collections = Object.values(zoneItems.zones);
const tallyHouseSteps = dungeonsTable.zones.tally_house?.forcedEncounterQueue ?? [];

/** What a zone gives by gathering and by fighting, quest items aside. */
function yieldOf(tableId: string): string[] {
  const { slots = [], combatPool = [] } = encounterTables[tableId] ?? {};
  const drops = [
    ...slots.flatMap(({ nodeId = '' }) => gathering.nodes[nodeId]?.drops ?? []),
    ...combatPool.flatMap(({ enemyId }) => mobs[enemyId]?.loot ?? []),
    ...combatPool.flatMap(({ enemyId }) => mobs[enemyId]?.butcheryLoot ?? []),
  ];
  return [...new Set(drops.map(({ itemId }) => itemId))].filter((id) => ITEMS[id]?.type !== 'quest');
}

function startsLowerInFirstCoreStat({ coreStats: [first], startingBaseline }: CharacterClass): boolean {
  return first !== undefined && startingBaseline[first] < Math.max(...Object.values(startingBaseline));
}

function pointsByCategory(): Counts {
  const totals: Record<string, number> = {};
  for (const { category, points } of everyAchievement) totals[category] = (totals[category] ?? 0) + points;
  return totals;
}

/** Counts an arcade line's notes off the chord, by track and phrase. */
function notesOffChord(line: 'lead' | 'counter', counts: (note: MusicNote) => boolean): Counts {
  return tally(
    ARCADE_TRACKS.flatMap((track) =>
      track.loop.flatMap((phrase, i) =>
        passingNotes(track, phrase, phrase[line] ?? [])
          .filter(counts)
          .map(() => `${track.id} ${i + 1}`),
      ),
    ),
  );
}

const FOUND: Readonly<Record<keyof typeof INVENTORY, Counts>> = {
  totals: {
    abilities: everyAbility.length,
    abilityBanners: abilityEntries.length - everyAbility.length,
    battlefieldEntries: Object.keys(battlefieldsTable.battlefields).length,
    classStartingStatArrays: new Set(everyClass.map((one) => Object.values(one.startingBaseline).join()))
      .size,
    gatheringNodes: Object.keys(gathering.nodes).length,
    itemSuffixes: Object.keys(suffixes.suffixGroups).length,
    planets: Object.values(planetsTable.planets).filter((entry) => typeof entry === 'object').length,
    collectionZones: collections.length,
    collectionEntries: collections.flat().length,
    distinctCollections: new Set(collections.map((itemIds) => itemIds.join())).size,
  },
  creatureTypes: tally(everyMob.map(({ type = '' }) => type)),
  creatureSilhouettes: tally(everyMob.map(({ silhouette = '' }) => silhouette)),
  creatureAiProfiles: tally(everyMob.map(({ aiProfile }) => aiProfile)),
  sapientRegisters: tally(everyMob.filter(({ sapient }) => sapient).map(({ register = 'none' }) => register)),
  creaturesByPlace: tally(
    everyMob.flatMap(({ tags = [] }) => tags.filter((tag) => /^(zone|battlefield)_/.test(tag))),
  ),
  creatureHuntTags: tally(
    everyMob.flatMap(({ tags = [] }) =>
      tags.filter((tag) => ['darkmoon_slavers', 'vermin', 'boss', 'chaos', 'elite'].includes(tag)),
    ),
  ),
  factionCreatures: tally(
    everyMob
      .filter(({ factionId }) => factionId)
      .map(({ tags }) => (tags?.includes('darkmoon_slavers') ? 'slavers' : 'others')),
  ),
  skillKinds: tally(everySkill.map(({ category, type }) => `${category} ${type}`)),
  classArmorTiers: tally(everyClass.map(({ armorTier }) => armorTier)),
  classResources: tally(
    everyClass.map(({ resources, primaryResource }) => `${resources.join('+')}: ${primaryResource}`),
  ),
  classLevelUpGains: tally(
    regularClasses.map(({ guaranteedLevelUp }) => Object.values(guaranteedLevelUp).join(' ')),
  ),
  classCoreStats: tally(regularClasses.flatMap(({ coreStats }) => coreStats)),
  classLowestStartingStat: tally(
    regularClasses.map(({ startingBaseline }) => Math.min(...Object.values(startingBaseline))),
  ),
  classesNotHighestInFirstCoreStat: tally(
    regularClasses.filter(startsLowerInFirstCoreStat).map(({ id }) => id),
  ),
  classSkillCounts: tally(regularClasses.map((one) => one.skills.length)),
  classWeaponSkills: tally(
    regularClasses
      .flatMap((one) => one.skills)
      .filter((skill) => ['wands', 'staves', 'daggers', 'shields'].includes(skill)),
  ),
  classesByProfession: tally(
    everyClass.map((one) =>
      one.skills.some((skill) => skills[skill]?.type === 'profession') ? 'with' : 'without',
    ),
  ),
  companionRaces: tally(everyCompanion.map(({ raceId }) => raceId)),
  companionFactions: tally(everyCompanion.map(({ factionId }) => factionId ?? 'none')),
  firstCreatureSeries: tally(
    everyAbility
      .slice(0, FIRST_SERIES_LENGTH)
      .flatMap(({ effects: [damage, stun] }) => [
        damage?.damageType ?? 'none',
        ...Object.keys(damage?.scaling ?? {}),
        stun?.buffId ?? 'no stun',
      ]),
  ),
  collectablesByZone: tally(
    Object.entries(zoneItems.zones).flatMap(([zoneId, itemIds]) =>
      findsOf(zoneId) ? itemIds.map(() => zoneId) : [],
    ),
  ),
  helpPages: tally(Object.values(help.pages).map(({ category }) => category)),
  encyclopediaEntries: tally(Object.values(encyclopedia.entries).map(({ category }) => category)),
  yieldsByZone: tally(
    Object.values(zones).flatMap(({ id, encounterTableId = '' }) => yieldOf(encounterTableId).map(() => id)),
  ),
  zoneTypes: tally(Object.values(zones).map(({ zoneType = '' }) => zoneType)),
  factionTags: tally(
    Object.values(factions).flatMap(({ tags = [] }) => tags.filter((tag) => /^(god|rath)$/.test(tag))),
  ),
  questTypesAndTags: tally(
    Object.values(realQuests).flatMap(({ type = '', tags = [] }) => [
      type,
      ...tags.filter((tag) => ['arc_darkmoon', 'class_quest', 'lore'].includes(tag)),
    ]),
  ),
  tallyHouseSteps: tally(tallyHouseSteps.map(({ type, blocking }) => (blocking ? `barred ${type}` : type))),
  achievementCounts: tally(everyAchievement.map(({ category }) => category)),
  achievementPoints: pointsByCategory(),
  arcadeLeaningNotes: notesOffChord('lead', ({ s }) => s % STEPS_PER_BAR === 0),
  arcadePassingNotes: notesOffChord('counter', () => true),
};

const pinned: Readonly<Record<string, Counts>> = INVENTORY;

export const checks: readonly ContentCheck[] = [
  {
    name: 'the content matches its inventory (if the change is intended, update tools/content/inventory.ts)',
    faults: () =>
      Object.entries(FOUND).flatMap(([group, counts]) =>
        differingCounts(counts, pinned[group] ?? {}).map(
          ({ key, found, expected }) => `${group}: change "${key}" from ${expected} to ${found}`,
        ),
      ),
  },
];
