/** Own-property lookup for untrusted ids, so that "constructor" is not found. */
export function own<T>(table: Readonly<Record<string, T>>, id: string | null | undefined): T | undefined {
  return id !== null && id !== undefined && Object.hasOwn(table, id) ? table[id] : undefined;
}
