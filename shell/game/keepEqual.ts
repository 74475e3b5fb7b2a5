/**
 * Structural sharing: the new value, reusing every part of the old one that is equal. Engine responses are
 * fresh copies, so this is what lets a panel skip a re-render when its data did not change.
 */
export function keepEqual<Value>(old: Value, next: Value): Value {
  if (isEqual(old, next)) return old;
  if (!isRecord(old) || !isRecord(next)) return next;
  const merged = Object.assign(Array.isArray(next) ? [] : {}, next);
  for (const key of Object.keys(next)) Reflect.set(merged, key, keepEqual(old[key], next[key]));
  return merged;
}

function isEqual(a: unknown, b: unknown): boolean {
  if (Object.is(a, b)) return true;
  if (!isRecord(a) || !isRecord(b) || Array.isArray(a) !== Array.isArray(b)) return false;
  let left = 0;
  for (const key in a) {
    if (!isEqual(a[key], b[key])) return false;
    left += 1;
  }
  for (const _ in b) left -= 1;
  return left === 0;
}

function isRecord(value: unknown): value is Readonly<Record<string, unknown>> {
  return typeof value === 'object' && value !== null;
}
