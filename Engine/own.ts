/** The record under an id that may come from anywhere: "constructor" is no item. */
export function own<T>(table: Readonly<Record<string, T>>, id: string | null | undefined): T | undefined {
  return id !== null && id !== undefined && Object.hasOwn(table, id) ? table[id] : undefined;
}
