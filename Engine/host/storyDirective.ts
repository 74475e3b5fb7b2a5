import factions from '../../Data/factions.json';
import { own } from '../own';
import { planetOf } from '../services/planets';
import { hasActiveStory, runnerZone, storyBarrier, storyChapter } from '../story';
import type { Save, ZoneTemplate } from '../types';
import type { StoryDirective } from './views';
import type { ZoneCatalog } from './zoneCatalog';

/**
 * The next main-story quest. Null when none is available, and while one is active, unless a standing keeps the
 * party from it.
 */
export function storyDirective(
  save: Save,
  zones: ZoneCatalog,
  partyLevel: number,
  currentRegion: string | undefined,
): StoryDirective | null {
  const quest = storyChapter(save);
  const zone = quest?.zoneId === undefined ? undefined : zones.byId.get(quest.zoneId);
  if (!quest || !zone) return null;
  const barrier = storyBarrier(save);
  if (hasActiveStory(save) && barrier === null) return null;

  const { id: zoneId, name: zoneName, zoneType, regionId, minPartyLevel: minLevel = 1 } = zone;
  const planet = planetOf(regionId);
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
    ...(barrier === null ? obstacle(save, zone, partyLevel) : wayBack(save, barrier, zones)),
    approach: quest.approach ?? null,
  };
}

type Obstacle = Pick<StoryDirective, 'blocked' | 'blockText'>;

/** Names the standing that bars the way, and where the runner can be met who changes it. */
function wayBack(save: Save, factionId: string, zones: ZoneCatalog): Obstacle {
  const faction = own(factions.factions, factionId)?.name ?? factionId;
  const meetingPlace = runnerZone(save);
  const place = zones.byId.get(meetingPlace)?.name;
  // He comes only to those who arrive.
  const arrive = meetingPlace === save.currentZone ? `leave ${place} and come back` : `arrive at ${place}`;
  const blockText = `Your standing with ${faction} bars the way. The Darkmoon's runner can strike you from their book. You meet him when you ${arrive}.`;
  return { blocked: 'standing', blockText };
}

function obstacle(
  { flags = {} }: Save,
  { name, regionId, minPartyLevel = 1 }: ZoneTemplate,
  partyLevel: number,
): Obstacle {
  const planet = planetOf(regionId);
  if (planet?.requiresFlag && !flags[planet.requiresFlag]) {
    return { blocked: 'locked', blockText: planet.lockText || 'That world is beyond your reach.' };
  }
  if (partyLevel < minPartyLevel) {
    const blockText = `Your party is not ready — ${name} expects level ${minPartyLevel}.`;
    return { blocked: 'level', blockText };
  }
  return { blocked: null, blockText: '' };
}
