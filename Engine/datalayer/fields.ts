/** A record with unknown fields. */
export type Fields = Record<string, unknown>;

export const isFields = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** A mutable deep copy of a record. */
export const copyFields = (record: object): Fields => ({ ...structuredClone(record) });
