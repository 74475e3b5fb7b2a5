/*
 * Brings stored records up to a newer version through registered lists of small edits. migrate
 * finds the patch for the record's current version, applyPatch runs its ops in order through
 * applyOp, and the _version it then writes leads to the next patch. Patches sit in one list for
 * the whole module and must be registered before a migration needs them. The edits are made on
 * copies, so the record passed in keeps its contents.
 */
import { copyFields, type Fields, isFields } from './fields';

/** One change of a record; `path` holds field names joined by dots. */
export interface PatchOp {
  readonly _op: 'set' | 'delete' | 'rename' | 'merge' | 'append';
  readonly path?: string;
  readonly value?: unknown;
  /** The new name of a renamed field. */
  readonly to?: string;
}

export interface Patch {
  readonly fromVersion: number;
  readonly toVersion: number;
  readonly ops: readonly PatchOp[];
  readonly _description?: string;
}

export interface PatchResult {
  readonly ok: boolean;
  /**
   * After a failure this is the last complete state: if 1 to 2 worked and 2 to 3 failed, migrate
   * returns the record at version 2.
   */
  readonly data: object;
  readonly errors: readonly string[];
}

/** In rising `fromVersion` order. */
const patches: Patch[] = [];

const versionOf = (record: object): unknown => ('_version' in record ? record._version : undefined);

/** The object that holds a path's last field. Missing segments are created, or end the walk. */
function holderOf(record: Fields, steps: readonly string[], create: boolean): Fields | null {
  let holder = record;
  for (const step of steps) {
    // Inherited names such as 'constructor' count as missing, so the walk stays within the
    // record's own fields.
    if (!Object.hasOwn(holder, step)) {
      if (!create) return null;
      holder[step] = {};
    }
    const next = holder[step];
    // A list, null or plain value in the middle of a path ends the op here; applyPatch turns the
    // exception into a failed result.
    if (!isFields(next)) throw new TypeError(`${step} is no record`);
    holder = next;
  }
  return holder;
}

export const Patcher = {
  registerPatch(patch: Patch): void {
    // A version of 0 is refused as missing. An empty ops list passes and gives a patch that just
    // changes the version.
    if (!patch.fromVersion || !patch.toVersion || !patch.ops) {
      throw new Error('Invalid patch: missing fromVersion, toVersion, or ops');
    }
    patches.push(patch);
    // The sort is stable, so of two patches with the same fromVersion the one registered first is
    // the one migrate finds.
    patches.sort((a, b) => a.fromVersion - b.fromVersion);
  },

  /** Returns a changed copy. */
  applyOp(record: object, op: PatchOp): Fields {
    const changed = copyFields(record);
    const steps = (op.path ?? '').split('.');
    // 'gear.head' leaves ['gear'] to walk and 'head' as the field to change.
    const last = steps.pop() ?? '';
    switch (op._op) {
      case 'set': {
        // Setting 'a.b' to 1 in an empty record creates the parent and gives { a: { b: 1 } }.
        const holder = holderOf(changed, steps, true);
        if (holder) holder[last] = op.value;
        return changed;
      }
      case 'delete': {
        const holder = holderOf(changed, steps, false);
        if (holder) delete holder[last];
        return changed;
      }
      case 'rename': {
        const holder = holderOf(changed, steps, false);
        // A missing field is no error. The new name is a plain name within the same parent, not a
        // path.
        if (holder && op.to && Object.hasOwn(holder, last)) {
          const { [last]: value } = holder;
          // Deleting before writing keeps the value when the old and new names are equal.
          delete holder[last];
          holder[op.to] = value;
        }
        return changed;
      }
      case 'merge':
        // Works on the top level and ignores path; a nested object in the value replaces the old
        // one whole.
        return isFields(op.value) ? { ...changed, ...copyFields(op.value) } : changed;
      case 'append': {
        const holder = holderOf(changed, steps, true);
        const list = holder?.[last] ?? [];
        // concat adds the items of a list one by one: [1] with [2, 3] gives [1, 2, 3]. A field
        // that holds something other than a list is left alone.
        if (holder && Array.isArray(list)) holder[last] = list.concat(op.value);
        return changed;
      }
      default:
        throw new Error(`Unknown patch op: ${op._op}`);
    }
  },

  /** Applies a patch atomically. */
  applyPatch(record: object, patch: Patch): PatchResult {
    const version = versionOf(record);
    // A record without _version gives undefined here and so matches no patch.
    if (version !== patch.fromVersion) {
      const error = `Version mismatch: data is v${version}, patch expects v${patch.fromVersion}`;
      return { ok: false, data: record, errors: [error] };
    }
    // Each op gets the result of the one before, while record stays untouched to be returned if
    // one fails.
    let data = record;
    for (const op of patch.ops) {
      try {
        data = Patcher.applyOp(data, op);
      } catch (error) {
        const reason = error instanceof Error ? error.message : String(error);
        return { ok: false, data: record, errors: [`Patch op failed (${op._op}): ${reason}`] };
      }
    }
    // The version is written last, over any _version an op has set.
    return { ok: true, data: { ...data, _version: patch.toVersion }, errors: [] };
  },

  /** Takes a record from version to version up to the target. */
  migrate(record: object, targetVersion: number): PatchResult {
    let result: PatchResult = { ok: true, data: record, errors: [] };
    for (;;) {
      const version = versionOf(result.data);
      // A record at or above the target, or without a numeric version, is returned as it is. The
      // loop relies on each patch having a toVersion above its fromVersion.
      if (!result.ok || !(typeof version === 'number' && version < targetVersion)) return result;
      const patch = patches.find(({ fromVersion }) => fromVersion === version);
      if (!patch) return { ...result, ok: false, errors: [`No patch found to migrate from v${version}`] };
      result = Patcher.applyPatch(result.data, patch);
    }
  },
};
