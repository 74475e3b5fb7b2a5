import { battlefieldIdForZone, ensureState } from '../battlefields';
import { Loader, Modifiers } from '../datalayer';
import { isFields } from '../datalayer/fields';
import { closedBy } from '../dungeons';
import { detail, header } from '../lines';
import { TimeSystem } from '../services/clock';
import { Currency } from '../services/money';
import { fareTo, planetOf } from '../services/planets';
import { enqueueScene, isSoughtByRunner } from '../story';
import type { Save, ZoneTemplate } from '../types';
import { type Session, type SessionInternals, STATES } from './context';

const BETRAYAL_SCENE = 'dlg_darkmoon_betrayal';

const loadZone = (zoneId: string | undefined): ZoneTemplate | null =>
  Loader.load(`templates/zones/${zoneId}`, 'zone').data;

export function travelOperations(session: Session) {
  return {
    renderMap(): void {
      session.state = STATES.MAP;
      const { currentZone } = session.save;
      const zone = loadZone(currentZone);
      session.printLine(header('Map'));
      if (zone?.regionId) session.printLine(detail(`Region:  ${zone.regionId}`));
      const kind = zone
        ? ` [${zone.zoneType ?? 'combat'}] Lv${zone.minPartyLevel}–${zone.maxPartyLevel}`
        : '';
      session.printLine(detail(`Current: ${currentZone}${kind}`));
    },

    selectZone: (zoneId: string) => session.internals.selectZone(zoneId),
  };
}

export function travelInternals(session: Session): Pick<SessionInternals, 'selectZone'> {
  return {
    /** False when the party stays where it is; the reason is printed. */
    selectZone(zoneId) {
      const zone = loadZone(zoneId);
      const origin = loadZone(session.save.currentZone);
      const local = !origin || origin.regionId === zone?.regionId;
      const refusal = zone ? refusalOf(session.save, zone, local) : `Unknown zone: ${zoneId}`;
      if (!zone || refusal !== null) {
        session.printLine(detail(refusal ?? ''));
        return false;
      }
      session.internals.abandonEncounter();
      // After what was ordered here: that is stored, and a fare must not be stored without the journey.
      if (!local) payPassage(session, zone);
      session.save = landed(session.save, zoneId, zone.regionId);
      const { travelSameRegion, travelCrossRegion } = TimeSystem.COSTS;
      const ticks = local ? travelSameRegion : travelCrossRegion;
      session.save = TimeSystem.advanceTime(session.save, ticks, 'travel');
      if (local) session.printLine(detail(`Traveled to: ${zone.name}`));
      arrive(session, zoneId, zone);
      session.state = STATES.HOME;
      return true;
    },
  };
}

/** Why the party cannot go there. Another planet must be unlocked, and it costs a fare. */
function refusalOf(save: Save, zone: ZoneTemplate, local: boolean): string | null {
  const { name, regionId } = zone;
  const gate = closedBy(save, zone);
  if (gate) return `${name} is closed to you — your standing with ${gate.factionId} bars the way.`;
  if (local) return null;
  const planet = planetOf(regionId);
  if (planet?.requiresFlag && !save.flags?.[planet.requiresFlag]) {
    return planet.lockText ?? `${planet.name || regionId} is beyond your reach.`;
  }
  const fare = fareTo(zone);
  if (Currency.canAfford(save, fare)) return null;
  return `Not enough coin to travel to ${name}. (Need ${Currency.toString(fare)})`;
}

function payPassage(session: Session, zone: ZoneTemplate): void {
  const fare = fareTo(zone);
  session.save = Currency.deduct(session.save, fare);
  session.printLine(detail(`Paid ${Currency.toString(fare)} to travel to ${zone.name}.`));
}

const withVisit = (visited: readonly string[] = [], id: string): readonly string[] =>
  visited.includes(id) ? visited : [...visited, id];

function landed(save: Save, zoneId: string, regionId: string | undefined): Save {
  const there = { ...save, currentZone: zoneId, zonesVisited: withVisit(save.zonesVisited, zoneId) };
  if (!regionId) return there;
  const landings = isFields(save.flags?.landed) ? save.flags.landed : {};
  return Modifiers.setFlag({ ...there, planetsVisited: withVisit(save.planetsVisited, regionId) }, 'landed', {
    ...landings,
    [regionId]: true,
  });
}

/** Runs on every arrival in a zone. */
function arrive(session: Session, zoneId: string, { zoneType, codexUnlock }: ZoneTemplate): void {
  const { internals } = session;
  const bfId = battlefieldIdForZone(zoneId);
  if (bfId !== null) session.save = ensureState(session.save, bfId);
  const events = ['first_travel'];
  if (zoneType === 'shop') events.push('first_shop');
  if (bfId !== null) events.push('first_battlefield');
  if (codexUnlock) events.push(codexUnlock);
  session.save = Modifiers.codexFire(session.save, events);

  internals.assignStoryQuests();
  internals.queueZoneLoreScenes();
  if (isSoughtByRunner(session.save)) {
    session.save = enqueueScene(session.save, BETRAYAL_SCENE, { force: true });
  }
  internals.assignStoryQuests(true);
  internals.unlockAchievements();
}
