import { type Fields, isFields } from '../datalayer/fields';

/**
 * Checks data from a file or the server against a type, at every depth. Unlike the data layer's schemas it
 * reaches into maps, and the compiler makes it list every field of the type.
 */
export interface Shape<T> {
  fits(value: unknown): value is T;
  /** The value without its damaged parts, or undefined when what remains is unusable. */
  salvage(value: unknown): T | undefined;
}

function shape<T>(fits: (value: unknown) => value is T, repair = (value: unknown) => value): Shape<T> {
  return {
    fits,
    salvage(value) {
      const repaired = repair(value);
      return fits(repaired) ? repaired : undefined;
    },
  };
}

export const text = shape((value) => typeof value === 'string');
export const number = shape((value): value is number => Number.isFinite(value));
export const count = shape((value): value is number => Number.isInteger(value) && Number(value) >= 0);
export const flag = shape((value) => typeof value === 'boolean');
/** For a value that is passed on or checked elsewhere. */
export const anything = shape((_value): _value is unknown => true);

export const oneOf = <const T>(...choices: readonly T[]): Shape<T> =>
  shape((value): value is T => choices.some((choice) => choice === value));

export const either = <A, B>(first: Shape<A>, second: Shape<B>): Shape<A | B> =>
  shape(
    (value): value is A | B => first.fits(value) || second.fits(value),
    (value) => first.salvage(value) ?? second.salvage(value),
  );

export const orNull = <T>(inner: Shape<T>): Shape<T | null> => either(inner, oneOf(null));

export const listOf = <T>(element: Shape<T>): Shape<readonly T[]> =>
  shape(
    (value): value is readonly T[] => Array.isArray(value) && value.every(element.fits),
    (value) =>
      Array.isArray(value) ? value.map(element.salvage).filter((kept) => kept !== undefined) : value,
  );

export const mapOf = <T>(element: Shape<T>): Shape<Readonly<Record<string, T>>> =>
  shape(
    (value): value is Record<string, T> => isFields(value) && Object.values(value).every(element.fits),
    (value) => salvageFields(value, () => element),
  );

export type FieldShapes<T> = { readonly [Name in keyof T]-?: Shape<T[Name]> };

/** Only the required fields must be present. Fields that the type does not know pass unchecked. */
export function record<T>(fields: FieldShapes<T>, required: readonly (keyof T & string)[] = []): Shape<T> {
  const shapes = new Map(Object.entries<Shape<unknown>>(fields));
  const shapeOf = (name: string) => shapes.get(name) ?? anything;
  return shape(
    (value): value is T =>
      isFields(value) &&
      required.every((name) => Object.hasOwn(value, name)) &&
      Object.keys(value).every((name) => shapeOf(name).fits(value[name])),
    (value) => salvageFields(value, shapeOf),
  );
}

export const texts = listOf(text);
export const numbersByName = mapOf(number);

function salvageFields(value: unknown, shapeOf: (name: string) => Shape<unknown>): Fields | undefined {
  if (!isFields(value)) return undefined;
  const salvaged = Object.entries(value).map(([name, inner]) => [name, shapeOf(name).salvage(inner)]);
  return Object.fromEntries(salvaged.filter(([, inner]) => inner !== undefined));
}
