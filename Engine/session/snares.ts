import { Loader, Modifiers } from '../datalayer';
import { pickByShare } from '../draws';
import { block, detail } from '../lines';
import { Rng } from '../rng';
import { TimeSystem } from '../services/clock';
import { livingMembers } from '../services/members';
import { RewardEngine } from '../services/rewards';
import { grantPartySkillXp } from '../services/skillGains';
import { getSkillLevel } from '../skills';
import { Sockets } from '../sockets';
import type { ActiveTrap, Encounter, ItemTemplate, MobTemplate, Save } from '../types';
import { type Session, type SessionInternals, STATES } from './context';
import { printRefusal, type Refusal } from './refusal';

/** Over all zones. */
const MAX_ACTIVE_TRAPS = 3;
const ALL_OUT = 'You already have 3 traps out — check or abandon one first.';
const EMPTY_SNARE_XP = 20;

/** How much of its strength a beast has left in the snare. */
const SNARED_STRENGTH = 0.75;

/** The fallback for snares whose kind is no longer in the table. */
const LOST_KIND = { catchChance: 0.5, encounterChance: 0.3, rollMult: 1, xp: 40 } as const;
const DEFAULT_TICKS = 100;

interface Trail {
  readonly beast: MobTemplate;
  readonly weight: number;
}

export function snareOperations(session: Session) {
  return {
    checkTraps(): void {
      const run = () => printRefusal(session, checkSnares(session));
      if (session.state === STATES.IN_COMBAT)
        session.internals.deferUntilAfterEncounter('check the traps', run);
      else run();
    },
  };
}

export function snareInternals(session: Session): Pick<SessionInternals, 'setSnare'> {
  return {
    setSnare(item) {
      const refusal = setSnare(session, item);
      printRefusal(session, refusal);
      if (refusal === ALL_OUT)
        session.printLine(detail(`They are in: ${placesOf(session.save).join(', ')}.`));
      return refusal === null;
    },
  };
}

/** Registers the clock handler for sprung snares. The newest session receives the events. */
export function watchSnares(session: Session): void {
  TimeSystem.registerEvent('trap_ready', (save, { payload }) => {
    const snares = save.activeTraps ?? [];
    const sprung = snares.find(({ uid, ready }) => uid === payload.uid && !ready);
    if (!sprung) return save;
    session.printLine(detail(`🪤 Something has disturbed your ${sprung.name} in ${placeOf(sprung)}.`));
    const activeTraps = snares.map((snare) => (snare === sprung ? { ...snare, ready: true } : snare));
    return { ...save, activeTraps };
  });
}

const hasTrapper = (save: Save): boolean =>
  livingMembers(save).some(({ inst }) => getSkillLevel(inst, 'trapping') >= 1);

const placeOf = ({ zoneName, zoneId }: ActiveTrap): string => zoneName || zoneId;

const placesOf = ({ activeTraps = [] }: Save): string[] => [...new Set(activeTraps.map(placeOf))];

const loadKind = (trapId = '') => Loader.load(`templates/playertraps/${trapId}`, 'trap').data;

function setSnare(session: Session, { name, onUse }: ItemTemplate): Refusal {
  const { save } = session;
  const kind = loadKind(onUse?.trapId);
  if (!kind) return `${name} is broken — unknown trap kind.`;
  if (!hasTrapper(save)) return 'No one in the party knows trapping.';
  if ((save.activeTraps ?? []).length >= MAX_ACTIVE_TRAPS) return ALL_OUT;
  const zoneId = save.currentZone ?? '';
  if (trailsOf(zoneId).length === 0) return 'No game trails here — nothing worth trapping in this zone.';

  const now = TimeSystem.advanceTime(save, TimeSystem.COSTS.encounter, 'set_trap');
  const zoneName = Loader.load(`templates/zones/${zoneId}`, 'zone').data?.name ?? zoneId;
  const snare: ActiveTrap = {
    uid: Sockets.newUid(),
    trapId: kind.id,
    name: kind.name,
    zoneId,
    zoneName,
    setTick: now.worldTick ?? 0,
    ready: false,
  };
  const minTicks = kind.minTicks || DEFAULT_TICKS;
  const withSnare = { ...now, activeTraps: [...(now.activeTraps ?? []), snare] };
  session.save = TimeSystem.scheduleIn(withSnare, minTicks, 'trap_ready', { uid: snare.uid });
  const days = (minTicks / TimeSystem.TICKS_PER_DAY).toFixed(1);
  session.printLine(
    detail(`🪤 ${kind.name} set in ${zoneName}. Give it ${days} days, then check your traps.`),
  );
  return null;
}

/** Where beasts worth trapping pass in a zone. */
function trailsOf(zoneId: string): Trail[] {
  const tableId = Loader.load(`templates/zones/${zoneId}`, 'zone').data?.encounterTableId;
  const table = tableId && Loader.load(`templates/encounter_tables/${tableId}`, 'encounterTable').data;
  if (!table) return [];
  return table.combatPool.flatMap(({ enemyId, weight }) => {
    const beast = Loader.load(`templates/enemies/${enemyId}`, 'enemy').data;
    return beast?.type === 'beast' && beast.butcheryLoot?.length ? [{ beast, weight: weight || 1 }] : [];
  });
}

function passingBeast(zoneId: string): MobTemplate | undefined {
  const trails = trailsOf(zoneId);
  const total = trails.reduce((sum, { weight }) => sum + weight, 0);
  if (total <= 0) return undefined;
  return pickByShare(trails, ({ weight }) => weight, Rng.random() * total)?.beast;
}

function checkSnares(session: Session): Refusal {
  const { currentZone, activeTraps = [] } = session.save;
  const here = activeTraps.filter(({ zoneId }) => zoneId === currentZone);
  if (here.length === 0) return 'No traps set in this zone.';
  const ready = here.filter((snare) => snare.ready);
  if (ready.length === 0) return "Your traps here haven't caught anything yet — give them time.";

  session.save = TimeSystem.advanceTime(session.save, TimeSystem.COSTS.encounter, 'check_traps');
  session.internals.bumpStoryCounter('traps_checked', ready.length);
  for (const snare of ready) {
    // A beast that fights back leaves the other snares for later.
    if (openSnare(session, snare) === 'fight') break;
  }
  if (session.state !== STATES.COMBAT_PENDING) session.internals.store();
  return null;
}

function openSnare(session: Session, { uid, trapId, name, zoneId }: ActiveTrap): 'fight' | 'done' {
  const kind = { ...LOST_KIND, ...loadKind(trapId) };
  const xp = kind.xp || LOST_KIND.xp;
  const beast = passingBeast(zoneId);
  const left = (session.save.activeTraps ?? []).filter((snare) => snare.uid !== uid);
  session.save = { ...session.save, activeTraps: left };
  const roll = Rng.random();

  if (!beast || roll >= kind.catchChance + kind.encounterChance) {
    session.printLine(detail(`🪤 ${name}: sprung and empty — whatever it was tore free.`));
    session.save = grantPartySkillXp(session.save, 'trapping', EMPTY_SNARE_XP);
    return 'done';
  }
  if (roll < kind.catchChance) {
    const harvest = harvestOf(beast, Math.max(1, kind.rollMult));
    session.save = harvest.reduce<Save>(
      (bagged, [itemId, qty]) => Modifiers.addToInventory(bagged, itemId, qty),
      session.save,
    );
    const goods = harvest.map(([itemId, qty]) => `${qty}x ${session.internals.itemName(itemId)}`).join(', ');
    const news = `a ${beast.name} lies caught. Harvested: ${goods || 'nothing usable'}.`;
    const lesson = hasTrapper(session.save) ? ` (+${xp} trapping xp)` : '';
    session.printLine(detail(`🪤 ${name}: ${news}${lesson}`));
    session.save = grantPartySkillXp(session.save, 'trapping', xp);
    return 'done';
  }
  session.save = grantPartySkillXp(session.save, 'trapping', xp);
  session.printLine(block(`⚡ ${name}: a ${beast.name} thrashes in the trap — weakened and furious!`));
  session.pendingFight = snaredFight(beast, zoneId);
  session.state = STATES.COMBAT_PENDING;
  return 'fight';
}

function harvestOf(beast: MobTemplate, rolls: number): [itemId: string, qty: number][] {
  const harvest = new Map<string, number>();
  for (let roll = 0; roll < rolls; roll++) {
    for (const { itemId, qty } of RewardEngine.rollButcheryForKill(beast)) {
      harvest.set(itemId, (harvest.get(itemId) ?? 0) + qty);
    }
  }
  return [...harvest];
}

function snaredFight(beast: MobTemplate, zoneId: string): Encounter {
  const baseStats = Object.fromEntries(
    Object.entries(beast.baseStats).map(([stat, value]) => [
      stat,
      Math.max(1, Math.floor(value * SNARED_STRENGTH)),
    ]),
  );
  const name = `Snared ${beast.name}`;
  const instanceId = `${beast.id}_snared_${Date.now()}`;
  return {
    ok: true,
    encounterType: 'combat',
    forced: true,
    zoneId,
    enemies: [{ ...beast, baseStats, name, instanceId }],
    gatheringNodes: [],
  };
}
