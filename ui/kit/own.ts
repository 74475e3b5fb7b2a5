/** The value under an id from outside the interface: "constructor" is no item and no label. */
export function own<T>(table: Readonly<Record<string, T>>, id: string | null | undefined): T | undefined {
  return id !== null && id !== undefined && Object.hasOwn(table, id) ? table[id] : undefined;
}
