import { own } from '../own';
import { TimeSystem } from '../services/clock';
import type { BattlefieldDef, BattlefieldState, BattlefieldTile, EnemyPop, Save } from '../types';
import { allTileKeys, hexDistance, neighborsOf } from './grid';
import { _isSpace, BATTLEFIELD_DEFS, buildingById } from './tables';

const LOG_LINES = 50;

/** "busy" and "materials" are temporary; any other refusal is final. */
export type RefusalCode = 'busy' | 'materials';

export interface Refused {
  readonly error: string;
  readonly code?: RefusalCode;
}

/** A refused command leaves the save as it was and says why. */
export type FieldCommandResult<Extras extends object = object> =
  | ({ readonly ok: true; readonly save: Save } & Extras)
  | ({ readonly ok: false; readonly save: Save } & Refused);

export interface Field {
  readonly def: BattlefieldDef;
  readonly state: BattlefieldState;
}

export const NO_FIELD = 'No such battlefield.';

export const refusal = (error: string, code?: RefusalCode): Refused => ({ error, ...(code && { code }) });

/** Runs a command on a battlefield that has been set up. */
export function onField<Extras extends object>(
  save: Save,
  bfId: string,
  command: (field: Field) => Refused | ({ readonly save: Save } & Extras),
): FieldCommandResult<Extras> {
  const field = lookupField(save, bfId);
  const outcome = field ? command(field) : refusal(NO_FIELD);
  return 'error' in outcome ? { ok: false, save, ...outcome } : { ok: true, ...outcome };
}

export function lookupField(save: Save, bfId: string): Field | null {
  const def = own(BATTLEFIELD_DEFS, bfId);
  const state = own(save.battlefields ?? {}, bfId);
  if (!def || !state?.initialized) return null;
  return { def, state: mended(state, def) };
}

/** Older versions also cleared battlefields that nobody can win for good, and left ground to enemies who had all died. */
function mended(state: BattlefieldState, def: BattlefieldDef): BattlefieldState {
  const isFree = (key: string) => enemyHold(def, tileAt(state, key)?.enemyPop ?? null).control === 'neutral';
  const abandoned = tilesHeldBy(state, 'enemy').filter(isFree);
  const start = state.cleared && !def.winnable ? { ...state, cleared: false } : state;
  return abandoned.reduce((now, key) => withTile(now, key, enemyHold(def, null)), start);
}

/** What enemies hold after a battle. On the ground, a tile that they left nobody on is free; in space it stays theirs. */
export function enemyHold(
  def: BattlefieldDef,
  enemyPop: EnemyPop | null,
): Pick<BattlefieldTile, 'control' | 'enemyPop'> {
  const isHeld = enemyPop !== null || _isSpace(def);
  return { enemyPop, control: isHeld ? 'enemy' : 'neutral' };
}

export function withField(save: Save, bfId: string, state: BattlefieldState): Save {
  return { ...save, battlefields: { ...save.battlefields, [bfId]: state } };
}

/** Queues texts that the session prints in the player's log. */
export function withNotices(save: Save, ...texts: readonly string[]): Save {
  if (texts.length === 0) return save;
  return { ...save, battlefieldNotices: [...(save.battlefieldNotices ?? []), ...texts] };
}

export const tileAt = (state: BattlefieldState, key: string | null): BattlefieldTile | undefined =>
  own(state.tiles, key);

/** Changes one tile, preserving the key order. */
export function withTile(
  state: BattlefieldState,
  key: string,
  change: Partial<BattlefieldTile>,
): BattlefieldState {
  const tile = tileAt(state, key);
  return tile ? { ...state, tiles: { ...state.tiles, [key]: { ...tile, ...change } } } : state;
}

export function tilesHeldBy(state: BattlefieldState, control: BattlefieldTile['control']): string[] {
  return Object.keys(state.tiles).filter((key) => state.tiles[key]?.control === control);
}

/** The units on a tile, whatever their condition, in the order in which they joined the garrison. */
export function unitsOnTile({ units }: BattlefieldState, key: string): string[] {
  return Object.keys(units).filter((id) => units[id]?.tileKey === key);
}

export const unitCountOnTile = (state: BattlefieldState, key: string): number =>
  unitsOnTile(state, key).length;

/** Moves units to a tile or to the reserve, preserving the garrison's order. */
export function moveUnits(
  state: BattlefieldState,
  ids: readonly string[],
  tileKey: string | null,
): BattlefieldState {
  return ids.length > 0 ? { ...state, units: restationed(state.units, ids, tileKey) } : state;
}

export function restationed<Entry extends { readonly tileKey: string | null }>(
  entries: Readonly<Record<string, Entry>>,
  ids: readonly string[],
  tileKey: string | null,
): Readonly<Record<string, Entry>> {
  return Object.fromEntries(
    Object.entries(entries).map(([id, entry]) => [id, ids.includes(id) ? { ...entry, tileKey } : entry]),
  );
}

/** Appends to the battlefield's log, dropping the oldest lines. */
export function logField(state: BattlefieldState, save: Save, ...texts: readonly string[]): BattlefieldState {
  if (texts.length === 0) return state;
  const lines = texts.map((text) => `[Day ${dayOf(save.worldTick ?? 0)}] ${text}`);
  return { ...state, log: [...state.log, ...lines].slice(-LOG_LINES) };
}

export const dayOf = (tick: number): string => (tick / TimeSystem.TICKS_PER_DAY).toFixed(2);

/** Reveals the tiles in sight of the player's tiles. Revealed tiles stay revealed. */
export function revealField(state: BattlefieldState, def: BattlefieldDef): BattlefieldState {
  const keys = allTileKeys(def);
  if (!def.fogOfWar) return { ...state, discovered: keys };
  const seen = new Set(state.discovered);
  for (const key of tilesHeldBy(state, 'player')) {
    const radius = buildingById(tileAt(state, key)?.buildingId ?? null)?.revealRadius ?? 0;
    const farther = radius > 1 ? keys.filter((other) => hexDistance(key, other) <= radius) : [];
    for (const near of [key, ...neighborsOf(key, def), ...farther]) seen.add(near);
  }
  return { ...state, discovered: [...seen] };
}

/** A winnable battlefield is cleared permanently when the last enemy tile falls. */
export function checkCleared(save: Save, state: BattlefieldState, def: BattlefieldDef): BattlefieldState {
  if (state.cleared || !def.winnable || tilesHeldBy(state, 'enemy').length > 0) return state;
  return logField(
    { ...state, cleared: true },
    save,
    `${def.name} is CLEARED. The field is permanently safe.`,
  );
}
