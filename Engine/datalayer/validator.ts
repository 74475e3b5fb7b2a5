/*
 * Checks values against a small JSON-Schema-like language and reports violations as text with the
 * path to the spot. `check` tests the type and the alternatives, then hands over to the checks for
 * strings, numbers, lists or records, which call it again for nested values. All of them append to
 * one list passed down the recursion, so messages come out in the order of the walk.
 * `validateNamed` and `conforms` add the lookup by schema name and the type guard on top.
 */
import type { SchemaRecords } from '../types';
import type { Schema, TypeName } from './schema';
import { SCHEMAS } from './schemas';

export interface ValidationResult {
  readonly valid: boolean;
  /** Every violation, in the order found. */
  readonly errors: readonly string[];
}

type Fields = Readonly<Record<string, unknown>>;

/**
 * `typeof` also says "object" for null and for arrays, so both are excluded by hand.
 */
const isRecord = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/**
 * The types overlap: 3 is an integer and a number, 0.5 just a number. Infinity passes as a number
 * but not as an integer.
 */
const matchesType: Readonly<Record<TypeName, (value: unknown) => boolean>> = {
  integer: Number.isInteger,
  number: (value) => typeof value === 'number' && !Number.isNaN(value),
  string: (value) => typeof value === 'string',
  boolean: (value) => typeof value === 'boolean',
  array: Array.isArray,
  object: isRecord,
  null: (value) => value === null,
};

/**
 * Compiled patterns by source text, kept as long as the module lives, so that checking many
 * records compiles a pattern once.
 */
const expressions = new Map<string, RegExp>();
function expression(pattern: string): RegExp {
  let compiled = expressions.get(pattern);
  if (!compiled) {
    // Without the `g` or `y` flag `test` keeps no position between calls, which is what allows one
    // expression to be shared.
    compiled = new RegExp(pattern);
    expressions.set(pattern, compiled);
  }
  return compiled;
}

/**
 * The three checks are independent: an empty id can be both too short and a mismatch, giving two
 * messages.
 */
function checkString(text: string, schema: Schema, path: string, errors: string[]): void {
  if (schema.minLength !== undefined && text.length < schema.minLength) {
    errors.push(`${path}: string too short (min ${schema.minLength})`);
  }
  if (schema.pattern !== undefined && !expression(schema.pattern).test(text)) {
    errors.push(`${path}: string does not match pattern ${schema.pattern}`);
  }
  if (schema.enum && !schema.enum.includes(text)) {
    errors.push(`${path}: value "${text}" not in enum [${schema.enum.join(', ')}]`);
  }
}

/**
 * Both bounds are inclusive: with a maximum of 100, 100 passes and 101 is reported.
 */
function checkNumber(value: number, schema: Schema, path: string, errors: string[]): void {
  if (schema.minimum !== undefined && value < schema.minimum) {
    errors.push(`${path}: ${value} below minimum ${schema.minimum}`);
  }
  if (schema.maximum !== undefined && value > schema.maximum) {
    errors.push(`${path}: ${value} above maximum ${schema.maximum}`);
  }
}

/** A field without a value counts as absent: it would not survive being stored. */
function checkRecord(record: Fields, schema: Schema, path: string, errors: string[]): void {
  // Only own fields count, so an inherited `constructor` cannot stand in for a required one. A
  // null is present and goes on to the type check.
  const present = (field: string) => Object.hasOwn(record, field) && record[field] !== undefined;

  for (const field of schema.required ?? []) {
    if (!present(field)) errors.push(`${path}.${field}: required field missing`);
  }
  const { properties } = schema;
  if (!properties) return;
  // The walk follows the schema, not the record, so messages keep the schema's field order however
  // the record was written.
  for (const field in properties) {
    const expected = properties[field];
    if (expected && present(field)) check(record[field], expected, `${path}.${field}`, errors);
  }
  // Only an explicit false closes a record; with the setting left out, unknown fields pass in
  // silence.
  if (schema.additionalProperties !== false) return;
  for (const field of Object.keys(record)) {
    if (present(field) && !Object.hasOwn(properties, field)) {
      errors.push(`${path}.${field}: additional property not allowed`);
    }
  }
}

function check(value: unknown, schema: Schema, path: string, errors: string[]): void {
  const { type } = schema;
  if (type !== undefined) {
    // With a list of types one match is enough. The message joins the list with commas, as in
    // "expected type string,null".
    const fits =
      typeof type === 'string' ? matchesType[type](value) : type.some((t) => matchesType[t](value));
    if (!fits) {
      const found = Array.isArray(value) ? 'array' : typeof value;
      errors.push(`${path || 'root'}: expected type ${type}, got ${found}`);
      // The remaining rules presume the right type, so a 7 in place of an enum string gives one
      // message, not a second about the enum.
      return;
    }
  }
  // One matching alternative is enough, and several may match. Each is validated into a list of
  // its own, so the reasons why it failed are dropped and a single message remains.
  if (
    schema.oneOf &&
    !schema.oneOf.some((alternative) => Validator.validate(value, alternative).length === 0)
  ) {
    errors.push(`${path || 'root'}: failed oneOf constraint`);
  }
  if (typeof value === 'string') {
    checkString(value, schema, path, errors);
  } else if (typeof value === 'number') {
    checkNumber(value, schema, path, errors);
  } else if (Array.isArray(value)) {
    if (schema.minItems !== undefined && value.length < schema.minItems) {
      errors.push(`${path}: array too short (min ${schema.minItems})`);
    }
    const { items } = schema;
    // The index joins the path, so a field missing in the first element reads
    // `.combatPool[0].weight`.
    if (items) value.forEach((element, index) => void check(element, items, `${path}[${index}]`, errors));
  } else if (isRecord(value)) {
    checkRecord(value, schema, path, errors);
  }
}

export const Validator = {
  /** Every way in which the value breaks the schema; none when it is valid. */
  validate(value: unknown, schema: Schema, path = ''): string[] {
    const errors: string[] = [];
    check(value, schema, path, errors);
    return errors;
  },

  validateNamed(value: unknown, schemaName: string): ValidationResult {
    // The own-property test keeps names such as `constructor` from finding a member of
    // `Object.prototype` instead of a schema.
    const schema = Object.hasOwn(SCHEMAS, schemaName) ? SCHEMAS[schemaName] : undefined;
    const errors = schema ? Validator.validate(value, schema) : [`No schema found: ${schemaName}`];
    return { valid: errors.length === 0, errors };
  },
};

/** The same check as a type guard. */
export function conforms<K extends keyof SchemaRecords>(
  value: unknown,
  schemaName: K,
  errors: string[],
): value is SchemaRecords[K] {
  const found = Validator.validateNamed(value, schemaName);
  // Messages are appended to the caller's list, so one list can gather those of several records.
  errors.push(...found.errors);
  return found.valid;
}
