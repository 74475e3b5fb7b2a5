/*
 * Connects a hand-flown space battle to the campaign: one half describes the fight, the other
 * applies how it ended. prepareSpaceBattle checks the attack and returns a brief with one ship,
 * the enemy groups and any asteroid. After the fight, onSpaceBattleResolved takes the same field
 * and tile keys plus the outcome and a report, and returns the new save. Ship damage does not
 * travel in that save: landShip writes it straight to the ship's own record.
 */
import gathering from '../../Data/gathering.json';
import { own } from '../own';
import { Currency } from '../services/money';
import { deriveShip, loadShip, partIn, shipPower, storeShip } from '../ships';
import type { EnemyPop, FullShipStats, ItemDrop, Save, ShipInstance } from '../types';
import { MANUAL_SIDE_CAP } from './assault';
import { popTotal, spoilsOf, withoutKilled } from './battle';
import {
  checkCleared,
  type FieldCommandResult,
  logField,
  lookupField,
  NO_FIELD,
  onField,
  revealField,
  tileAt,
  withField,
  withTile,
} from './field';
import { NOT_SPACE } from './fleetCommands';
import { hullOf, isAbleShip, shipsOnTile } from './space';
import { occupyTile, seized, strikeForce } from './spaceAssault';
import { withStock } from './stockpile';
import { _isSpace, mobById } from './tables';

export interface SpaceEnemyGroup {
  readonly mobId: string;
  readonly name: string;
  readonly level: number;
  readonly isBoss: boolean;
  readonly hp: number;
  readonly dmg: number;
  readonly spd: number;
  readonly xpValue: number;
  readonly count: number;
}

/**
 * Null means that the slot has no weapon, as opposed to a weapon with 0 firepower.
 */
type Weapon = { readonly firepower: number; readonly fireRate: number } | null;

export interface FlyingShip {
  readonly instanceId: string;
  readonly name: string;
  readonly shipClass: string;
  readonly line: string;
  readonly stats: FullShipStats;
  readonly power: number;
  /**
   * A ship without a recorded hull or shield value enters the battle with the full value from its
   * stats.
   */
  readonly currentHullHp: number;
  readonly currentShieldHp: number;
  readonly weapons: { readonly primary: Weapon; readonly secondary: Weapon; readonly tertiary: Weapon };
  readonly pilotLevel: number;
  readonly navigatorLevel: number;
  readonly eventBonus: number;
}

/** The input of a manually flown battle. */
export interface SpaceBattleBrief {
  /**
   * Tells a brief from a refusal, which has ok false and an error message.
   */
  readonly ok: true;
  readonly bfId: string;
  readonly fromKey: string;
  readonly targetKey: string;
  readonly bfName: string;
  readonly ship: FlyingShip;
  readonly enemies: readonly SpaceEnemyGroup[];
  readonly fortBonus: number;
  readonly asteroid: {
    readonly nodeId: string;
    readonly rolls: number;
    readonly drops: readonly ItemDrop[];
  } | null;
}

/** The result of a manually flown battle. */
export interface SpaceBattleReport {
  /** The share of the ship's whole hull that the battle cost. */
  readonly hullLostFrac?: number;
  /**
   * Creature ids with the number shot down. Read only when the battle was not won, since a victory
   * takes the whole tile.
   */
  readonly kills?: Readonly<Record<string, number>>;
  /**
   * Item ids with quantities, added to the field's stockpile whatever the outcome.
   */
  readonly drops?: Readonly<Record<string, number>>;
  readonly bonusCurrency?: number;
}

export interface SpaceBattleResult {
  readonly outcome: string;
  /**
   * The reported bonus plus the spoils of a captured tile.
   */
  readonly currency: number;
  readonly salvage: Readonly<Record<string, number>>;
}

/**
 * Each check returns its own message, and the field is looked up first because the later checks
 * need its definition and state. Nothing is stored here, so a brief that is never flown leaves no
 * trace in the field.
 */
export function prepareSpaceBattle(
  save: Save,
  bfId: string,
  fromKey: string,
  targetKey: string,
): SpaceBattleBrief | { readonly ok: false; readonly error: string } {
  const refuse = (error: string) => ({ ok: false, error }) as const;
  const field = lookupField(save, bfId);
  if (!field) return refuse(NO_FIELD);
  const { def, state } = field;
  if (!_isSpace(def)) return refuse(NOT_SPACE);
  if (def.manualCombat === false) return refuse('Battles here always resolve by total power.');
  const ships = strikeForce(field, fromKey, targetKey);
  if ('error' in ships) return refuse(ships.error);
  const target = tileAt(state, targetKey);
  const enemyPop = target?.enemyPop ?? null;
  // The cap counts single creatures, not groups: two groups of 5 count as 10.
  if (popTotal(enemyPop) > MANUAL_SIDE_CAP) {
    return refuse('That tile is too thick with hostiles to engage by hand — resolve by power.');
  }
  // Only the first ship of the strike force is flown, even if the tile holds more.
  const ship = loadShip(ships[0] ?? '');
  if (!ship) return refuse('No able ship on the attacking tile.');
  const nodeId = target?.asteroidNodeId ?? null;
  const node = own(gathering.nodes, nodeId);
  // An asteroid whose node is not in the gathering table still appears in the brief, with one roll
  // and no drops.
  return {
    ok: true,
    bfId,
    fromKey,
    targetKey,
    bfName: def.name,
    ship: flyingShip(ship),
    enemies: enemyGroups(enemyPop),
    fortBonus: target?.fortBonus ?? 0,
    asteroid: nodeId === null ? null : { nodeId, rolls: node?.rolls ?? 1, drops: node?.drops ?? [] },
  };
}

function flyingShip(ship: ShipInstance): FlyingShip {
  const { stats, line, shipClass, pilotLevel, navigatorLevel, eventBonus } = deriveShip(ship);
  // Gives null for an empty slot and also for a part without ship stats; a missing number within
  // the stats becomes 0.
  const weapon = (slot: string): Weapon => {
    const mounted = partIn(ship, slot)?.shipStats;
    return mounted ? { firepower: mounted.firepower ?? 0, fireRate: mounted.fireRate ?? 0 } : null;
  };
  return {
    instanceId: ship.instanceId,
    name: ship.name ?? ship.instanceId,
    shipClass,
    line,
    stats,
    power: Math.round(shipPower(stats)),
    currentHullHp: ship.currentHullHp ?? stats.hullHp,
    currentShieldHp: ship.currentShieldHp ?? stats.shieldHp,
    weapons: {
      primary: weapon('primary_weapon'),
      secondary: weapon('secondary_weapon'),
      tertiary: weapon('tertiary_weapon'),
    },
    pilotLevel,
    navigatorLevel,
    eventBonus,
  };
}

/** Weakest first. */
function enemyGroups(pop: EnemyPop | null): SpaceEnemyGroup[] {
  // Bosses come last whatever their level: a level 3 boss follows a level 9 creature. Level
  // decides only between two bosses or two ordinary creatures.
  return Object.entries(pop ?? {})
    .map(([mobId, count]) => ({ ...buildSpaceEnemyGroup(mobId), count }))
    .sort((a, b) => Number(a.isBoss) - Number(b.isBoss) || a.level - b.level);
}

/** Converts a creature to an enemy ship of matching size. */
function buildSpaceEnemyGroup(mobId: string): Omit<SpaceEnemyGroup, 'count'> {
  const mob = mobById(mobId);
  // An id missing from the creature table still gets a beatable opponent, worth no XP, so the
  // battle can go ahead.
  if (!mob) return { mobId, name: mobId, level: 1, isBoss: false, hp: 100, dmg: 10, spd: 30, xpValue: 0 };
  const { name, level = 1, baseStats = {}, xpValue = 0 } = mob;
  const { con = 10, str = 10, spd = 30 } = baseStats;
  const isBoss = mob.isBoss === true;
  // Level 4 with con 12 gives 4 × 12 × 0.9 = 43.2, so 43 hull points; a boss gets five times that
  // before rounding, 216.
  const hp = Math.round(level * con * 0.9 * (isBoss ? 5 : 1));
  return { mobId, name, level, isBoss, hp, dmg: Math.round(str * 2), spd, xpValue };
}

/** Applies a flown battle's outcome: salvage, the ship's damage, and the tile if it was won. */
export function onSpaceBattleResolved(
  save: Save,
  bfId: string,
  fromKey: string,
  targetKey: string,
  outcome: string,
  report: SpaceBattleReport = {},
): FieldCommandResult<{ readonly result: SpaceBattleResult }> {
  return onField(save, bfId, ({ def, state }) => {
    const { drops = {}, kills = {} } = report;
    // The ship is found again from the tile, not taken from the brief. If no able ship is there,
    // shipId is undefined: no ship is damaged, but the salvage and the tile are still handled.
    const shipId = shipsOnTile(state, fromKey).find(isAbleShip);
    const name = shipId && loadShip(shipId)?.name;
    // Zero, negative and non-finite quantities are dropped, because withStock would take a
    // negative one out of the stockpile.
    const salvaged = Object.entries(drops).flatMap(([itemId, qty]) =>
      finite(qty) > 0 ? [{ itemId, qty }] : [],
    );
    const stocked = withStock(state, salvaged);
    const bonus = Math.max(0, finite(report.bonusCurrency));
    if (shipId) landShip(shipId, outcome, finite(report.hullLostFrac));

    const target = tileAt(stocked, targetKey);
    const enemyPop = target?.enemyPop ?? null;
    // Both endings finish here, so the money paid into the save and the amount in the result come
    // from the same sum. Copper stays 0 unless a tile was captured.
    const end = (now: typeof state, copper = 0) => ({
      save: withField(Currency.add(save, bonus + copper), bfId, now),
      result: { outcome, currency: bonus + copper, salvage: drops },
    });
    // Any outcome other than victory keeps the tile with the enemy. Only defeat is told as a loss;
    // the rest read as a retreat.
    if (outcome !== 'victory') {
      // Counts below 0 become 0, so a report cannot add enemies to the tile.
      const killed = new Map(
        Object.entries(kills).map(([mobId, count]) => [mobId, Math.max(0, finite(count))]),
      );
      // Unlike on the ground, a tile stays the enemy's when nobody is left to hold it.
      const left = enemyPop && (withoutKilled(enemyPop, killed) ?? {});
      // A tile that had no population keeps null, while one that was wiped out gets an empty
      // record.
      const held = withTile(stocked, targetKey, { enemyPop: left });
      const who = `${def.name}: ${name ?? 'the ship'}`;
      const news =
        outcome === 'defeat'
          ? `☠ ${who} was shot down over ${targetKey} — the hull is crippled.`
          : `↩ ${who} broke off from ${targetKey} and limped home.`;
      return end(logField(held, save, news));
    }
    // If the tile is not under enemy control, a victory still pays the bonus and salvage, but
    // there is nothing to capture and no copper.
    if (target?.control !== 'enemy') return end(stocked);
    const { copper } = spoilsOf(enemyPop);
    const taken = occupyTile(save, stocked, def, targetKey, shipId);
    const news = `⚔ ${def.name}: ${name ?? 'the fleet'} broke ${targetKey} in a fought battle${seized(copper)}.`;
    // The capture is already in place when the fog is lifted, and the check for a cleared field
    // runs last so that it sees the final state.
    return end(checkCleared(save, revealField(logField(taken, save, news), def), def), copper);
  });
}

/** A ship with a non-finite hull would never load again. */
const finite = (value = 0): number => (Number.isFinite(value) ? value : 0);

/** Only a ship that was shot down is crippled; any other comes home with some hull left. */
function landShip(instanceId: string, outcome: string, hullLostFrac: number): void {
  const ship = loadShip(instanceId);
  if (!ship) return;
  if (outcome === 'defeat') {
    storeShip({ ...ship, currentHullHp: 0, disabled: true });
    return;
  }
  // Damage is a share of the full hull, not of what is left. With 50 of 200 left and a loss of
  // 0.3, the damage is 60, and the ship comes home with 1.
  const { hull, maxHull } = hullOf(ship);
  const damage = Math.floor(maxHull * Math.min(1, Math.max(0, hullLostFrac)));
  storeShip({ ...ship, currentHullHp: Math.max(1, hull - damage), disabled: false });
}
