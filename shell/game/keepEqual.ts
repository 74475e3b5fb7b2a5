/**
 * The new value, with every part taken from the old one where the two are equal. Answers of the engine are
 * fresh copies, so this is what lets a panel rest whose part of the game did not change.
 */
export function keepEqual<Value>(old: Value, next: Value): Value {
  if (Object.is(old, next) || !isRecord(old) || !isRecord(next)) return next;
  if (Array.isArray(old) !== Array.isArray(next)) return next;
  const oldKeys = Object.keys(old);
  const keys = Object.keys(next);
  let equal = oldKeys.length === keys.length;
  const merged = Object.assign(Array.isArray(next) ? [] : {}, next);
  keys.forEach((key, i) => {
    const before: unknown = Reflect.get(old, key);
    const kept = keepEqual(before, Reflect.get(next, key));
    Reflect.set(merged, key, kept);
    // The order counts too: some tables are shown as they stand.
    if (oldKeys[i] !== key || !Object.is(kept, before)) equal = false;
  });
  return equal ? old : merged;
}

function isRecord(value: unknown): value is object {
  return typeof value === 'object' && value !== null;
}
