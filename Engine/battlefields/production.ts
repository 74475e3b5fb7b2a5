import gathering from '../../Data/gathering.json';
import { own } from '../own';
import { Rng } from '../rng';
import { rest } from '../services/clock';
import { addSkillXp, getSkillLevel } from '../skills';
import type {
  BattlefieldDef,
  BattlefieldState,
  BuildingProduction,
  CompanionInstance,
  ItemQty,
  Save,
} from '../types';
import { tileAt, tilesHeldBy, unitsOnTile, withTile } from './field';
import { neighborsOf } from './grid';
import { withStock } from './stockpile';
import { buildingById } from './tables';
import { tierMultiplier } from './tiers';
import { changeUnit, loadCompanion } from './units';

/** Buildings grant no skill XP from this level on. */
export const TRAIN_SKILL_CAP = 30;
const DEFAULT_PERIOD = 10;
const DRILL_XP = 10;
/** The chance, each period, that a worked asteroid is used up. */
const ASTEROID_SPENT = 0.1;

interface XpGain {
  readonly skillId: string;
  readonly xp: number;
}

/** Skill XP earned by working, per unit. */
export type XpGains = ReadonlyMap<string, XpGain>;

interface Shift {
  readonly production: BuildingProduction;
  /** Output multiplier of the building's tier. */
  readonly mult: number;
  readonly periods: number;
}

/** Runs every building for the periods that have ended since the last run. */
export function runProduction(
  save: Save,
  state: BattlefieldState,
  def: BattlefieldDef,
): { readonly state: BattlefieldState; readonly xpGains: XpGains } {
  const now = save.worldTick ?? 0;
  const last = state.lastProductionTick ?? 0;
  const xpGains = new Map<string, XpGain>();
  let worked: BattlefieldState = { ...state, lastProductionTick: now };
  for (const key of tilesHeldBy(state, 'player')) {
    const tile = tileAt(worked, key);
    const production = buildingById(tile?.buildingId ?? null)?.production;
    if (!production) continue;
    const period = production.periodTicks || DEFAULT_PERIOD;
    const periods = Math.floor(now / period) - Math.floor(last / period);
    if (periods <= 0) continue;
    const shift = { production, mult: tierMultiplier(tile?.buildingTier ?? 1), periods };
    worked = production.asteroidFed
      ? mineAsteroids(worked, def, key, shift)
      : workTile(worked, key, shift, xpGains);
  }
  return { state: worked, xpGains };
}

function workTile(
  state: BattlefieldState,
  key: string,
  shift: Shift,
  xpGains: Map<string, XpGain>,
): BattlefieldState {
  const { production, mult, periods } = shift;
  const { skillId } = production;
  const mode = productionMode(production);
  const xpPerPeriod = production.workerXpPerPeriod ?? (mode === 'train' ? DRILL_XP : 0);
  let now = state;
  for (const id of unitsOnTile(state, key)) {
    const level = workerLevel(loadCompanion(id), skillId);
    if (level < 1) continue;
    const made = madeBy(shift, level);
    if (mode === 'gather') now = withStock(now, times(made, periods));
    if (mode === 'craft') now = craft(now, shift, made);
    if (xpPerPeriod > 0 && level < TRAIN_SKILL_CAP) {
      xpGains.set(id, { skillId, xp: Math.round(xpPerPeriod * mult) * periods });
    }
  }
  return now;
}

/** What the units on a tile make, and what keeps them from it. */
export interface WorkView {
  /** What they make together in one period, while the materials last. */
  readonly makes: readonly ItemQty[];
  readonly periodTicks: number;
  /** Nobody there has the skill, or enough of it, or the stockpile lacks materials. */
  readonly lacks: 'workers' | 'skill' | 'materials' | null;
}

/** Null for a building that makes nothing by hand. */
export function workView(state: BattlefieldState, key: string): WorkView | null {
  const tile = tileAt(state, key);
  const production = buildingById(tile?.buildingId ?? null)?.production;
  if (!production?.outputs?.length) return null;
  const { skillId, inputs = [], periodTicks = DEFAULT_PERIOD } = production;
  const shift = { production, mult: tierMultiplier(tile?.buildingTier ?? 1), periods: 1 };
  const levels = unitsOnTile(state, key)
    .map((id) => workerLevel(loadCompanion(id), skillId))
    .filter((level) => level > 0);
  const made = new Map<string, number>();
  for (const { itemId, qty } of levels.flatMap((level) => madeBy(shift, level))) {
    made.set(itemId, (made.get(itemId) ?? 0) + qty);
  }
  const isSupplied = inputs.every(({ itemId, qty }) => (own(state.stockpile, itemId) ?? 0) >= qty);
  return {
    makes: [...made].map(([itemId, qty]) => ({ itemId, qty })),
    periodTicks,
    lacks: levels.length === 0 ? 'workers' : made.size === 0 ? 'skill' : isSupplied ? null : 'materials',
  };
}

/** 0 for units that cannot work. */
const workerLevel = (unit: CompanionInstance | null, skillId: string): number =>
  unit?.deathState === 'alive' ? getSkillLevel(unit, skillId) : 0;

function productionMode({ mode, inputs = [], outputs = [] }: BuildingProduction): BuildingProduction['mode'] {
  if (mode) return mode;
  if (inputs.length > 0) return 'craft';
  return outputs.length > 0 ? 'gather' : 'train';
}

const outputsFor = ({ outputs = [] }: BuildingProduction, level: number) =>
  outputs.filter(({ minSkill = 0 }) => level >= minSkill);

/** What one worker makes in a period. Gatherers bring in more as their skill grows. */
export function madeBy({ production, mult }: Omit<Shift, 'periods'>, level: number): ItemQty[] {
  const isCraft = productionMode(production) === 'craft';
  return outputsFor(production, level)
    .map(({ itemId, qtyPerWorker = 1 }) => ({
      itemId,
      qty: isCraft
        ? Math.max(1, Math.round(qtyPerWorker * mult))
        : Math.round(qtyPerWorker * (1 + Math.floor(level / 10)) * mult),
    }))
    .filter(({ qty }) => qty > 0);
}

const times = (items: readonly ItemQty[], factor: number): ItemQty[] =>
  items.map(({ itemId, qty }) => ({ itemId, qty: qty * factor }));

/** Crafts from the battlefield's own stockpile while it lasts. */
function craft(
  state: BattlefieldState,
  { production, periods }: Shift,
  made: readonly ItemQty[],
): BattlefieldState {
  const { inputs = [] } = production;
  // A worker who cannot make the item yet consumes no materials.
  if (made.length === 0) return state;
  const used = times(inputs, -1);
  let now = state;
  for (let period = 0; period < periods; period++) {
    if (inputs.some(({ itemId, qty }) => (own(now.stockpile, itemId) ?? 0) < qty)) break;
    now = withStock(withStock(now, used), made);
  }
  return now;
}

/** How many times a drill searches its asteroid in a period. */
export const rollsOf = ({ production, mult }: Omit<Shift, 'periods'>): number =>
  Math.round((production.rollsPerPeriod ?? 1) * mult);

/** The first asteroid beside the building feeds it, until it is spent. */
function mineAsteroids(
  state: BattlefieldState,
  def: BattlefieldDef,
  key: string,
  shift: Shift,
): BattlefieldState {
  const rolls = rollsOf(shift);
  let now = state;
  for (let period = 0; period < shift.periods; period++) {
    const source = neighborsOf(key, def).find((near) => tileAt(now, near)?.asteroidNodeId);
    if (source === undefined) break;
    now = withStock(now, rollNode(tileAt(now, source)?.asteroidNodeId, rolls) ?? []);
    if (Rng.random() < ASTEROID_SPENT) now = withTile(now, source, { asteroidNodeId: null });
  }
  return now;
}

/** Total yield per item of that many rolls of a gathering node; null for an unknown node. */
export function rollNode(nodeId: string | null | undefined, rolls?: number): ItemQty[] | null {
  const node = own(gathering.nodes, nodeId);
  if (!node) return null;
  const found = new Map<string, number>();
  for (let roll = 0; roll < (rolls ?? node.rolls ?? 1); roll++) {
    for (const { itemId, chance, qty } of node.drops) {
      if (Rng.random() < chance) found.set(itemId, (found.get(itemId) ?? 0) + qty);
    }
  }
  return [...found].map(([itemId, qty]) => ({ itemId, qty }));
}

/** Heals the garrison and applies its work XP, writing each record at most once. */
export function restGarrison({ units }: BattlefieldState, ticks: number, xpGains: XpGains): void {
  for (const id of Object.keys(units)) {
    const xpGain = xpGains.get(id);
    changeUnit(id, (unit) => {
      const rested = rest(unit, ticks);
      return xpGain ? addSkillXp(rested, xpGain.skillId, xpGain.xp).inst : rested;
    });
  }
}
