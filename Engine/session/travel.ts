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
      const refusal = zone ? refusalOf(session.save, zone) : `Unknown zone: ${zoneId}`;
      if (!zone || refusal !== null) {
        session.printLine(detail(refusal ?? ''));
        return false;
      }
      const origin = loadZone(session.save.currentZone);
      const local = !origin || origin.regionId === zone.regionId;
      if (!local && !payPassage(session, zone)) return false;

      session.internals.abandonEncounter();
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

/** Why the zone does not let the party in. */
function refusalOf(save: Save, zone: ZoneTemplate): string | null {
  const gate = closedBy(save, zone);
  return gate ? `${zone.name} is closed to you — your standing with ${gate.factionId} bars the way.` : null;
}

/** Travel to another planet: it must be unlocked, and it costs a fare. */
function payPassage(session: Session, zone: ZoneTemplate): boolean {
  const { save } = session;
  const { name, regionId } = zone;
  const planet = planetOf(regionId);
  if (planet?.requiresFlag && !save.flags?.[planet.requiresFlag]) {
    session.printLine(detail(planet.lockText ?? `${planet.name || regionId} is beyond your reach.`));
    return false;
  }
  const fare = fareTo(zone);
  const price = Currency.toString(fare);
  if (!Currency.canAfford(save, fare)) {
    session.printLine(detail(`Not enough coin to travel to ${name}. (Need ${price})`));
    return false;
  }
  session.save = Currency.deduct(save, fare);
  session.printLine(detail(`Paid ${price} to travel to ${name}.`));
  return true;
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
