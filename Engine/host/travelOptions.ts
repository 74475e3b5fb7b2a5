import { isFields } from '../datalayer/fields';
import { closedBy } from '../dungeons';
import { own } from '../own';
import { fareTo, PLANETS } from '../services/planets';
import type { Planet, Save, ZoneTemplate } from '../types';
import type { TravelPlanetOption, TravelZoneOption } from './views';
import type { ZoneCatalog } from './zoneCatalog';

const byName = new Intl.Collator().compare;

/** The other zones of the region that are open to the party, the easiest first. */
export function travelZones(
  save: Save,
  zones: ZoneCatalog,
  partyLevel: number,
  region: string | undefined,
): TravelZoneOption[] {
  return zones.all
    .filter(
      (zone) =>
        zone.id !== save.currentZone &&
        zone.regionId === region &&
        (zone.minPartyLevel ?? 1) <= partyLevel &&
        !closedBy(save, zone),
    )
    .toSorted((a, b) => (a.minPartyLevel ?? 0) - (b.minPartyLevel ?? 0) || byName(a.name, b.name))
    .map((zone) => ({
      id: zone.id,
      name: zone.name,
      type: zone.zoneType,
      minLevel: zone.minPartyLevel,
      maxLevel: zone.maxPartyLevel,
      region: zone.regionId,
      travelCost: 0,
      ...(hasLoreQuest(save, zone, zones) && { loreQuest: true }),
    }));
}

/** The other planets, story-locked ones first. */
export function travelPlanets(
  save: Save,
  zones: ZoneCatalog,
  partyLevel: number,
  region: string | undefined,
): TravelPlanetOption[] {
  return PLANETS.filter(({ id, minPartyLevel = 0 }) => id !== region && minPartyLevel <= partyLevel)
    .flatMap((planet) => planetOption(save, planet, zones, partyLevel) ?? [])
    .toSorted((a, b) => (a.minLevel ?? 0) - (b.minLevel ?? 0) || byName(a.name, b.name));
}

function planetOption(
  save: Save,
  planet: Planet,
  zones: ZoneCatalog,
  partyLevel: number,
): TravelPlanetOption | null {
  const { id, name, requiresFlag, firstArrivalZoneId } = planet;
  const { flags = {} } = save;
  if (requiresFlag && !flags[requiresFlag]) {
    const lockText = planet.lockText || 'Locked';
    const { arrivalZoneId } = planet;
    return { id, name, arrivalZoneId, arrivalZoneName: '', travelCost: 0, locked: true, lockText };
  }
  const hasLanded = isFields(flags.landed) && own(flags.landed, id) === true;
  const arrivalZoneId = firstArrivalZoneId && !hasLanded ? firstArrivalZoneId : planet.arrivalZoneId;
  const zone = zones.byId.get(arrivalZoneId);
  if (!zone || (zone.minPartyLevel ?? 1) > partyLevel || closedBy(save, zone)) return null;
  return {
    id,
    name,
    arrivalZoneId,
    arrivalZoneName: zone.name,
    minLevel: zone.minPartyLevel,
    travelCost: fareTo(zone),
  };
}

/** Whether a lore zone still has a scene that gives a new quest. */
function hasLoreQuest(
  { flags = {}, seenScenes = [], quests }: Save,
  { zoneType, loreScenes = [] }: ZoneTemplate,
  zones: ZoneCatalog,
): boolean {
  return (
    zoneType === 'lore' &&
    loreScenes.some(
      ({ dialogueId, requiresFlag }) =>
        dialogueId &&
        (!requiresFlag || flags[requiresFlag]) &&
        !seenScenes.includes(dialogueId) &&
        zones.questsFrom(dialogueId).some((questId) => !Object.hasOwn(quests, questId)),
    )
  );
}
