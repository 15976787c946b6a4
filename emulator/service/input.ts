import { invalidRequest } from './errors.ts';

/** Takes a value from outside as what an operation expects, or refuses it. */
export type Reader<Value> = (value: unknown, name: string) => Value;

/** May be empty. */
export const text: Reader<string> = (value, name) => {
  if (typeof value !== 'string') throw invalidRequest(`${name} must be a text.`);
  return value;
};

/** An id, a path or a name. */
export const key: Reader<string> = (value, name) => {
  if (typeof value !== 'string' || value === '') throw invalidRequest(`${name} is missing.`);
  return value;
};

/** What people call a site, an asset, a position or a gateway. */
export const displayName: Reader<string> = (value, name) => {
  const read = key(value, name);
  if ([...read].length > 60) throw invalidRequest(`${name} has more than 60 characters.`);
  return read;
};

export const flag: Reader<boolean> = (value, name) => {
  if (typeof value !== 'boolean') throw invalidRequest(`${name} must be true or false.`);
  return value;
};

/** In a query it comes as a text. */
export const number: Reader<number> = (value, name) => {
  const read = typeof value === 'string' && value.trim() !== '' ? Number(value) : value;
  if (typeof read !== 'number' || !Number.isFinite(read)) {
    throw invalidRequest(`${name} must be a number.`);
  }
  return read;
};

export const oneOf =
  <const Values extends readonly string[]>(...values: Values): Reader<Values[number]> =>
  (value, name) => {
    const found = values.find((allowed) => allowed === value);
    if (found === undefined) throw invalidRequest(`${name} must be one of ${values.join(', ')}.`);
    return found;
  };

export const list =
  <Value>(read: Reader<Value>): Reader<Value[]> =>
  (value, name) => {
    if (!Array.isArray(value)) throw invalidRequest(`${name} must be a list.`);
    return value.map((item) => read(item, name));
  };

export const optional =
  <Value>(read: Reader<Value>): Reader<Value | undefined> =>
  (value, name) =>
    value === undefined || value === null ? undefined : read(value, name);

export type Fields = Record<string, Reader<unknown>>;
type OptionalName<Shape extends Fields> = {
  [Name in keyof Shape]: undefined extends ReturnType<Shape[Name]> ? Name : never;
}[keyof Shape];

export type RecordOf<Shape extends Fields> = {
  [Name in Exclude<keyof Shape, OptionalName<Shape>>]: ReturnType<Shape[Name]>;
} & {
  [Name in OptionalName<Shape>]?: Exclude<ReturnType<Shape[Name]>, undefined>;
};

/** Holds only the fields that were sent, so that it can be laid over a record. */
export const record =
  <Shape extends Fields>(shape: Shape): Reader<RecordOf<Shape>> =>
  (value, name) => {
    const sent = new Map(toEntries(value, name));
    return Object.fromEntries(
      Object.entries(shape)
        .map(([field, read]) => [field, read(sent.get(field), field)] as const)
        .filter(([, read]) => read !== undefined),
    ) as RecordOf<Shape>;
  };

/** Any names, with texts as their values. */
export const texts: Reader<Record<string, string>> = (value, name) =>
  Object.fromEntries(toEntries(value, name).map(([field, sent]) => [field, text(sent, field)]));

function toEntries(value: unknown, name: string): [string, unknown][] {
  if (typeof value !== 'object' || value === null || Array.isArray(value)) {
    throw invalidRequest(`${name} must be a record.`);
  }
  return Object.entries(value);
}
