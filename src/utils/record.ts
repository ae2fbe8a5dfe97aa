import {
  firstOf,
  flagOf,
  integerOf,
  isNumber,
  isObject,
  type Json,
  type JsonObject,
  numberOf,
  objectOf,
  objectsOf,
  textOf,
  textsOf,
  truncatedNumber,
} from './json';

/**
 * Describes one value of a record: its type, how it is read from JSON and how it is written. In JSON it has the field's
 * own name, unless other keys are given.
 */
export interface Field<T> {
  /** Read from the first of these keys that has a value, even an empty one. */
  from(...keys: string[]): Field<T>;
  /** Read from the first of these keys whose text is not empty. */
  fromFilled(...keys: string[]): Field<T>;
  /** Changes the form in which the value is written. Undefined leaves it out. */
  writtenAs(encode: (value: T) => unknown): Field<T>;

  read(json: JsonObject, name: string): T;
  write(value: T): unknown;
}

/** A value that is read in its own way. */
export function field<T>(
  parse: (value: Json | undefined) => T,
  write: (value: T) => unknown = value => value,
  find = (json: JsonObject, name: string): Json | undefined => json[name],
): Field<T> {
  return {
    from: (...keys) => field(parse, write, json => firstOf(json, ...keys)),
    fromFilled: (...keys) => field(parse, write, json => keys.map(key => json[key]).find(textOf)),
    writtenAs: encode => field(parse, encode, find),
    read: (json, name) => parse(find(json, name)),
    write,
  };
}

/** Reads and writes records of one kind. */
export interface Shape<R> {
  fromJson(json: JsonObject): R;
  /** Writes the values under the fields' names, in their order. Missing values are left out. */
  toJson(record: R): JsonObject;
}
/** The type of the records that a shape describes. */
export type RecordOf<S> = S extends Shape<infer R> ? R : never;

// biome-ignore lint/suspicious/noExplicitAny: a field's type is read off again below
type Fields = Readonly<Record<string, Field<any>>>;
type Values<F> = { readonly [K in keyof F]: F[K] extends Field<infer T> ? T : never };
type MayMiss<V> = { [K in keyof V]: undefined extends V[K] ? K : never }[keyof V];
/** Fields that may be undefined need not be named. */
type Plain<V> = Omit<V, MayMiss<V>> & Partial<Pick<V, MayMiss<V>>>;

interface RecordShape<F> extends Shape<{ [K in keyof Plain<Values<F>>]: Plain<Values<F>>[K] }> {
  /** For a shape that differs in a few fields: `record({ ...Stop.fields, … })`. */
  readonly fields: F;
}

/**
 * Describes records. Their type follows from that and takes the same name:
 *
 *     export const Stop = record({ name: text(''), lat: decimal() });
 *     export interface Stop extends RecordOf<typeof Stop> {}
 */
export function record<F extends Fields>(fields: F): RecordShape<F> {
  const entries = Object.entries(fields);
  return {
    fields,
    fromJson: json => Object.fromEntries(entries.map(([name, field]) => [name, field.read(json, name)])) as never,
    toJson(values: Record<string, unknown>) {
      const written = entries.map(([name, field]) => [name, field.write(values[name])] as const);
      return Object.fromEntries(written.filter(([, value]) => value !== undefined)) as JsonObject;
    },
  };
}

/** `missing` replaces a missing value. Without it, the value may be undefined. */
interface Kind<T> {
  (): Field<T | undefined>;
  (missing: T): Field<T>;
}
const kind = <T>(read: (value: Json | undefined) => T | undefined) =>
  ((missing?: T) => field(value => read(value) ?? missing)) as Kind<T>;

/** Any value as text, in the server's own digits. */
export const text = kind<string>(textOf);
/** Whole numbers, also from a text; fractions are cut. */
export const integer = kind<number>(integerOf);
/** Whole numbers that the server sent as numbers; fractions are cut. */
export const count = kind<number>(truncatedNumber);
/** The same, but fractions are rounded: the server may have reckoned with them. */
export const rounded = kind<number>(value => (isNumber(value) ? Math.round(Number(value)) : integerOf(value)));
/** Numbers, also from a text. */
export const decimal = kind<number>(numberOf);
/** True, a number other than 0, or the texts "true" and "1". */
export const flag = () => field(flagOf);
/** Only a true that the server sent as such. */
export const strictFlag = () => field(value => value === true);
export const texts = () => field<readonly string[]>(textsOf);

/** The objects of a list, each read as a record. */
export const list = <R>(shape: Shape<R>) =>
  field<readonly R[]>(
    value => objectsOf(value).map(shape.fromJson),
    records => records.map(shape.toJson),
  );
/** A record within the record. It is undefined if there is no object, and not written if it would be empty. */
export const part = <R>(shape: Shape<R>) =>
  field<R | undefined>(
    value => (isObject(value) ? shape.fromJson(value) : undefined),
    value => {
      const json = value && shape.toJson(value);
      return json && Object.keys(json).length ? json : undefined;
    },
  );
/** A record within the record. If there is no object, all its values are missing ones. */
export const wholePart = <R>(shape: Shape<R>) => field<R>(value => shape.fromJson(objectOf(value)), shape.toJson);
/** Computed from several values. It is not written. */
export const computed = <T>(read: (json: JsonObject) => T) =>
  field<T>(
    value => read(value as JsonObject),
    () => undefined,
    json => json,
  );
