import { giftsIn } from '../companions';
import { RACE_BASE_STATS } from '../leveltables';
import { own } from '../own';
import { returnToBag } from '../services/bag';
import { emptyPartyRefusal, HERO } from '../services/members';
import type { BattlefieldState, CompanionInstance, Gear, GearItem, Save } from '../types';
import {
  checkCleared,
  type Field,
  type FieldCommandResult,
  logField,
  lookupField,
  moveUnits,
  onField,
  refusal,
  revealField,
  tileAt,
  unitCountOnTile,
  unitsOnTile,
  withField,
  withTile,
} from './field';
import { allTileKeys, neighborsOf } from './grid';
import { GENERIC_GEAR } from './recruits';
import { tilePopMax } from './tables';
import { changeUnit, eraseUnit, loadCompanion, unitName } from './units';

const NAME_LENGTH = 40;
const NOT_HERE = 'That unit is not garrisoned there.';
const ENEMY_GROUND = 'That ground is held by the enemy — attack it instead.';

/** Sends a member to the first tile with room, or to the reserve. */
export function deployUnit(save: Save, bfId: string, instanceId: string): FieldCommandResult {
  return onField(save, bfId, ({ def, state }) => {
    if (instanceId === HERO) return refusal('Vuza leads the party, not a garrison.');
    const roster = save.roster ?? [];
    const slot = [...save.party, ...roster].find((member) => member.instanceId === instanceId);
    if (!slot) return refusal('That character is not in the party or guildhall.');
    const others = (member: { readonly instanceId: string }) => member.instanceId !== instanceId;
    const party = save.party.filter(others);
    const emptied = party.length < save.party.length ? emptyPartyRefusal(save, party) : null;
    if (emptied) return refusal(emptied);

    const hasRoom = (key: string) =>
      tileAt(state, key)?.control === 'player' && unitCountOnTile(state, key) < tilePopMax(def);
    const tileKey = [...def.startingTiles.slice(0, 1), ...allTileKeys(def)].find(hasRoom) ?? null;
    const units = { ...state.units, [instanceId]: { templateId: slot.templateId, tileKey } };
    const news = `${unitName(instanceId)} deployed to ${def.name} (${tileKey ?? 'reserve'}).`;
    const left: Save = { ...save, party, roster: roster.filter(others) };
    return { save: withField(left, bfId, logField({ ...state, units }, save, news)) };
  });
}

/** Anyone can go back to the guildhall, in any condition. */
export function recallUnit(save: Save, bfId: string, instanceId: string): FieldCommandResult {
  return onField(save, bfId, ({ def, state }) => {
    const entry = own(state.units, instanceId);
    if (!entry) return refusal(NOT_HERE);
    const news = `${unitName(instanceId)} recalled from ${def.name} to the guildhall.`;
    const roster = [...(save.roster ?? []), { instanceId, templateId: entry.templateId }];
    return {
      save: withField({ ...save, roster }, bfId, logField(withoutUnit(state, instanceId), save, news)),
    };
  });
}

/** Moves one unit, which may claim neutral ground beside it. No tile means the reserve. */
export function stationUnit(
  save: Save,
  bfId: string,
  instanceId: string,
  tileKey?: string | null,
): FieldCommandResult {
  return onField(save, bfId, ({ def, state }) => {
    const entry = own(state.units, instanceId);
    if (!entry) return refusal(NOT_HERE);
    if (!tileKey) return { save: withField(save, bfId, moveUnits(state, [instanceId], null)) };

    const tile = tileAt(state, tileKey);
    if (!tile) return refusal('No such tile.');
    if (tile.control === 'enemy') return refusal(ENEMY_GROUND);
    if (unitCountOnTile(state, tileKey) >= tilePopMax(def)) {
      return refusal(`Tile is at its population limit (${tilePopMax(def)}).`);
    }
    const moved = moveUnits(state, [instanceId], tileKey);
    if (tile.control === 'player') return { save: withField(save, bfId, moved) };
    if (entry.tileKey === null || !neighborsOf(entry.tileKey, def).includes(tileKey)) {
      return refusal('Units can only claim ground adjacent to their tile.');
    }
    const news = `${unitName(instanceId)} claimed ${tileKey} for the expedition.`;
    const claimed = revealField(withTile(moved, tileKey, { control: 'player' }), def);
    return { save: withField(save, bfId, checkCleared(save, logField(claimed, save, news), def)) };
  });
}

/** Moves a tile's whole garrison to an adjacent tile, up to its capacity. */
export function stationAllUnits(
  save: Save,
  bfId: string,
  fromKey: string,
  toKey: string,
): FieldCommandResult<{ readonly moved: number; readonly left: number }> {
  return onField(save, bfId, ({ def, state }: Field) => {
    if (tileAt(state, fromKey)?.control !== 'player') {
      return refusal('You can only move units off ground you control.');
    }
    if (!neighborsOf(fromKey, def).includes(toKey)) {
      return refusal('Units can only move to an adjacent tile.');
    }
    const tile = tileAt(state, toKey);
    if (!tile) return refusal('No such tile.');
    if (tile.control === 'enemy') return refusal(ENEMY_GROUND);
    const standing = unitsOnTile(state, fromKey);
    if (standing.length === 0) return refusal('Nothing garrisoned there to move.');
    const room = tilePopMax(def) - unitCountOnTile(state, toKey);
    if (room <= 0) return refusal(`${toKey} is at its population limit (${tilePopMax(def)}).`);

    const moving = standing.slice(0, room);
    const moved = moving.length;
    const left = standing.length - moved;
    let now = moveUnits(state, moving, toKey);
    if (tile.control === 'neutral') {
      now = checkCleared(save, revealField(withTile(now, toKey, { control: 'player' }), def), def);
    }
    const stayed = left > 0 ? ` (${left} left behind — ${toKey} is full)` : '';
    const news = `${moved} ${moved === 1 ? 'unit' : 'units'} advanced ${fromKey} → ${toKey}${stayed}.`;
    return { save: withField(save, bfId, logField(now, save, news)), moved, left };
  });
}

export function dismissUnit(save: Save, bfId: string, instanceId: string): FieldCommandResult {
  return onField(save, bfId, ({ state }) => {
    if (!own(state.units, instanceId)) return refusal(NOT_HERE);
    const unit = loadCompanion(instanceId);
    if (!unit?.generic) return refusal('Only generic recruits can be dismissed.');
    eraseUnit(instanceId);
    const news = `${unit.name} was paid out and dismissed.`;
    return {
      save: withField(
        addedGear(unit).reduce(returnToBag, save),
        bfId,
        logField(withoutUnit(state, instanceId), save, news),
      ),
    };
  });
}

/** Recruits who died for good in a fight led by hand leave the field, and what they were given comes back. */
export function buryRecruits(save: Save, bfId: string): Save {
  const field = lookupField(save, bfId);
  if (!field) return save;
  const units = Object.keys(field.state.units).flatMap((id) => loadCompanion(id) ?? []);
  const dead = units.filter(({ generic, permadead }) => generic && permadead);
  if (dead.length === 0) return save;
  for (const { instanceId } of dead) eraseUnit(instanceId);
  const left = dead.reduce((state, { instanceId }) => withoutUnit(state, instanceId), field.state);
  return withField(dead.flatMap(addedGear).reduce(returnToBag, save), bfId, left);
}

/** Gear that the player gave a recruit, beyond its starting gear. */
function addedGear({ classId, raceId, gear }: CompanionInstance): GearItem[] {
  const mount = own(RACE_BASE_STATS, raceId)?.startingMountId;
  const kit: Gear = { mount, ...own(GENERIC_GEAR, classId) };
  return giftsIn(gear, kit);
}

/** Works on recruits anywhere, in the guildhall too. */
export function renameGenericUnit(save: Save, instanceId: string, name?: string | null): FieldCommandResult {
  const refuse = (error: string): FieldCommandResult => ({ ok: false, save, error });
  const unit = loadCompanion(instanceId);
  if (!unit) return refuse('No such character.');
  if (!unit.generic) return refuse('Only generic recruits can be renamed.');
  const chosen = String(name ?? '')
    .trim()
    .slice(0, NAME_LENGTH);
  if (!chosen) return refuse('A name is required.');
  changeUnit(instanceId, (now) => ({ ...now, name: chosen }));
  return { ok: true, save };
}

export function withoutUnit(state: BattlefieldState, instanceId: string): BattlefieldState {
  const { [instanceId]: _gone, ...units } = state.units;
  return { ...state, units };
}
