export type TypeName = 'integer' | 'number' | 'string' | 'boolean' | 'array' | 'object' | 'null';

/** What a value must look like: the part of JSON Schema that the game's records need. */
export interface Schema {
  readonly $id?: string;
  readonly type?: TypeName | readonly TypeName[];
  /** Passes when at least one alternative does. */
  readonly oneOf?: readonly Schema[];
  readonly minLength?: number;
  readonly pattern?: string;
  /** Checked on strings only. */
  readonly enum?: readonly string[];
  readonly minimum?: number;
  readonly maximum?: number;
  readonly required?: readonly string[];
  readonly properties?: Readonly<Record<string, Schema>>;
  /** Only `false`, beside `properties`, has an effect: it refuses every field not listed there. */
  readonly additionalProperties?: boolean | Schema;
  readonly minItems?: number;
  /** Documentation only; not enforced. */
  readonly maxItems?: number;
  readonly items?: Schema;
}

export const string: Schema = { type: 'string' };
export const number: Schema = { type: 'number' };
export const boolean: Schema = { type: 'boolean' };
export const object: Schema = { type: 'object' };
export const array: Schema = { type: 'array' };
export const strings: Schema = { type: 'array', items: string };
export const objects: Schema = { type: 'array', items: object };
export const someObjects: Schema = { type: 'array', minItems: 1, items: object };

export const id: Schema = { type: 'string', pattern: '^[a-z0-9_]+$' };
export const name: Schema = { type: 'string', minLength: 1 };
export const _version: Schema = { type: 'integer', minimum: 1 };

export const integerFrom = (minimum: number, maximum?: number): Schema => ({
  type: 'integer',
  minimum,
  maximum,
});
export const numberFrom = (minimum: number, maximum?: number): Schema => ({
  type: 'number',
  minimum,
  maximum,
});
export const oneWordOf = (words: readonly string[]): Schema => ({ type: 'string', enum: words });

/** The same schema, or null. */
export function orNull(schema: Schema): Schema {
  const types = schema.type === undefined ? [] : [schema.type].flat();
  return { ...schema, type: [...types, 'null'] };
}

/** A record that may hold the listed fields and no others. */
export const closed = (
  properties: Readonly<Record<string, Schema>>,
  required?: readonly string[],
): Schema => ({
  type: 'object',
  required,
  properties,
  additionalProperties: false,
});

/** A record that may hold other fields besides the listed ones. */
export const open = (properties: Readonly<Record<string, Schema>>, required?: readonly string[]): Schema => ({
  type: 'object',
  required,
  properties,
});

/** The same schema for every one of the fields. */
export const each = (fields: readonly string[], schema: Schema): Record<string, Schema> =>
  Object.fromEntries(fields.map((field) => [field, schema]));
