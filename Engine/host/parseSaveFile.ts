import { type Fields, isFields } from '../datalayer/fields';
import { HERO } from '../services/members';
import type { CompanionInstance, Save, ShipInstance } from '../types';
import type { SaveSlotInfo } from './api';
import { isSlotId } from './deviceSaveStore';
import { isSoundMember, isSoundSave, isSoundShip } from './saveShape';
import { number, text } from './shape';

export type Records<T> = Readonly<Record<string, T>>;

/** A save file that the rules can trust. A map that the file lacks is null. */
export interface ParsedSave {
  readonly save: Save;
  readonly companions: Records<CompanionInstance> | null;
  readonly ships: Records<ShipInstance> | null;
}

/** Fields that must not be negative; older versions wrote negative values. */
const NEVER_NEGATIVE = ['currentHp', 'currentMp', 'maxHp', 'maxMp', 'xp', 'rezCost'];

/** The one check of every save that comes from the device or the server. Null when any part is damaged. */
export function parseSaveFile(file: unknown): ParsedSave | null {
  if (!isFields(file)) return null;
  const { _companions, _ships, ...save } = file;
  const companions = isFields(_companions) ? mapValues(_companions, clampCompanion) : null;
  const ships = isFields(_ships) ? _ships : null;
  if (!isSoundSave(save) || !isSlotId(save.saveId)) return null;
  return allAre(companions, isSoundMember) && allAre(ships, isSoundShip) ? { save, companions, ships } : null;
}

export function clampCompanion(record: unknown): unknown {
  if (!isFields(record)) return record;
  return mapValues(record, (value, field) =>
    typeof value === 'number' && NEVER_NEGATIVE.includes(field) ? Math.max(0, value) : value,
  );
}

/** The slot list's row for a file that cannot be loaded, from whatever is still legible. */
export function damagedSlotInfo(slotId: string, file: unknown): SaveSlotInfo {
  const { timestamp, playtime, currentZone, party, saveName, _companions } = fieldsOf(file);
  const hero = fieldsOf(fieldsOf(_companions)[HERO]);
  return {
    slotId,
    timestamp: text.salvage(timestamp) ?? '',
    playtime: Math.max(0, number.salvage(playtime) ?? 0),
    zone: text.salvage(currentZone) ?? 'unknown',
    partySize: Array.isArray(party) ? party.length : 0,
    saveName: text.salvage(saveName) || null,
    playerName: text.salvage(hero.name) ?? null,
    playerLevel: number.salvage(hero.level) ?? null,
    isActive: false,
    isDamaged: true,
  };
}

const fieldsOf = (value: unknown): Fields => (isFields(value) ? value : {});

const mapValues = (fields: Fields, change: (value: unknown, field: string) => unknown): Fields =>
  Object.fromEntries(Object.entries(fields).map(([field, value]) => [field, change(value, field)]));

function allAre<T>(
  records: Records<unknown> | null,
  isSound: (value: unknown) => value is T,
): records is Records<T> | null {
  return Object.values(records ?? {}).every(isSound);
}
