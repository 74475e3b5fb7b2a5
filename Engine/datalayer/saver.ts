import type { Save, SaveOutcome } from '../types';
import { DataStore } from './store';
import { Validator } from './validator';

export const CURRENT_VERSION = 1;

export const Saver = {
  CURRENT_VERSION,

  /** Stores a valid record and keeps the one it replaces as a backup; an invalid one changes nothing. */
  save(key: string, record: object, schemaName: string): SaveOutcome {
    const { valid, errors } = Validator.validateNamed(record, schemaName);
    if (!valid) return { ok: false, errors: [`Pre-save validation failed for ${key}:`, ...errors] };

    DataStore.copy(key, `${key}.backup`);
    DataStore.write(key, { _version: CURRENT_VERSION, ...record, _savedAt: new Date().toISOString() });
    return { ok: true, errors: [] };
  },

  saveSave(save: Save): SaveOutcome {
    return Saver.save(`saves/save_${save.saveId}`, save, 'save');
  },

  /** Records a written save in the manifest; extra fields override the entry's own. */
  updateManifest(saveId: string, extra: Readonly<Record<string, unknown>> = {}): void {
    const entry = { saveId, updatedAt: new Date().toISOString(), ...extra };
    const saves = [...(DataStore.read('saves/manifest')?.saves ?? [])];
    const place = saves.findIndex((known) => known.saveId === saveId);
    saves.splice(place < 0 ? saves.length : place, 1, entry);
    DataStore.write('saves/manifest', { saves });
  },
};
