import quests from '../../Data/quests.json';
import { own } from '../own';
import type { Quest, Save, ZoneTemplate } from '../types';
import { PLANETS } from './travelOptions';
import type { StoryDirective } from './views';
import type { ZoneCatalog } from './zoneCatalog';

/** The main story in order; class quests are separate. */
const STORY_QUESTS: readonly Quest[] = Object.values(quests.realQuests).filter(
  ({ type, requiresPartyClass }) => type === 'story' && !requiresPartyClass,
);

/** The next main-story quest. Null while one is active or when none is available. */
export function storyDirective(
  save: Save,
  zones: ZoneCatalog,
  partyLevel: number,
  currentRegion: string | undefined,
): StoryDirective | null {
  const isKnown = (questId: string) => Object.hasOwn(save.quests, questId);
  const isDone = (questId: string) => own(save.quests, questId)?.completed === true;
  if (STORY_QUESTS.some(({ id }) => isKnown(id) && !isDone(id))) return null;

  const quest = STORY_QUESTS.find(
    ({ id, prerequisites = [] }) => !isKnown(id) && prerequisites.every(isDone),
  );
  const zone = quest?.zoneId === undefined ? undefined : zones.byId.get(quest.zoneId);
  if (!quest || !zone) return null;

  const { id: zoneId, name: zoneName, zoneType, regionId, minPartyLevel: minLevel = 1 } = zone;
  const planet = PLANETS.find(({ id }) => id === regionId);
  const sameRegion = regionId === currentRegion;
  return {
    questId: quest.id,
    name: quest.name,
    zoneId,
    zoneName,
    zoneType,
    planetId: regionId,
    planetName: planet?.name ?? null,
    sameRegion,
    minLevel,
    where: sameRegion ? zoneName : `${zoneName}, ${planet?.name ?? regionId}`,
    ...obstacle(save, zone, partyLevel),
    approach: quest.approach ?? null,
  };
}

function obstacle(
  { flags = {} }: Save,
  { name, regionId, minPartyLevel = 1 }: ZoneTemplate,
  partyLevel: number,
): Pick<StoryDirective, 'blocked' | 'blockText'> {
  const planet = PLANETS.find(({ id }) => id === regionId);
  if (planet?.requiresFlag && !flags[planet.requiresFlag]) {
    return { blocked: 'locked', blockText: planet.lockText || 'That world is beyond your reach.' };
  }
  if (partyLevel < minPartyLevel) {
    const blockText = `Your party is not ready — ${name} expects level ${minPartyLevel}.`;
    return { blocked: 'level', blockText };
  }
  return { blocked: null, blockText: '' };
}
