/** A record whose fields are not known beforehand. */
export type Fields = Record<string, unknown>;

export const isFields = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** A deep copy of a record, its fields open to change. */
export const copyFields = (record: object): Fields => ({ ...structuredClone(record) });
