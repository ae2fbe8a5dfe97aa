import {
  firstOf,
  flagOf,
  integerOf,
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
 * One value of a record, described once: its type, how it is read from JSON and how it is written back.
 * Without other keys it lies under its own name.
 */
export class Field<T> {
  constructor(
    private readonly parse: (value: Json | undefined) => T,
    private readonly encode: (value: T) => unknown = value => value,
    private readonly pick?: (json: JsonObject) => Json | undefined,
  ) {}

  /** Read from the first of these keys that has a value, even an empty one. */
  from(...keys: string[]) {
    return new Field(this.parse, this.encode, json => firstOf(json, ...keys));
  }
  /** Read from the first of these keys whose text is not empty. */
  fromFilled(...keys: string[]) {
    return new Field(this.parse, this.encode, json => keys.map(key => json[key]).find(textOf));
  }
  /** Written in another form than it is held; undefined leaves it out. */
  writtenAs(encode: (value: T) => unknown) {
    return new Field(this.parse, encode, this.pick);
  }

  read(json: JsonObject, name: string): T {
    return this.parse(this.pick ? this.pick(json) : json[name]);
  }
  write(value: T) {
    return this.encode(value);
  }
}

// biome-ignore lint/suspicious/noExplicitAny: a field's type is read off again below
type Fields = Readonly<Record<string, Field<any>>>;
type Values<F> = { readonly [K in keyof F]: F[K] extends Field<infer T> ? T : never };
type Optional<V> = { [K in keyof V]-?: undefined extends V[K] ? K : never }[keyof V];
/** What may be missing need not be named. */
type Plain<V> = { [K in keyof V as K extends Optional<V> ? never : K]: V[K] } & { [K in Optional<V>]?: V[K] };

export interface RecordShape<F extends Fields> {
  readonly fields: F;
  fromJson(json: JsonObject): { [K in keyof Plain<Values<F>>]: Plain<Values<F>>[K] };
  /** Under the fields' names in their order; what is missing is left out. */
  toJson(record: RecordOf<RecordShape<F>>): JsonObject;
}
/** The type of the records that a shape describes. */
export type RecordOf<S> = S extends { fromJson(json: JsonObject): infer R } ? R : never;

export function record<F extends Fields>(fields: F): RecordShape<F> {
  const entries = Object.entries(fields);
  return {
    fields,
    fromJson: json => Object.fromEntries(entries.map(([name, field]) => [name, field.read(json, name)])) as never,
    toJson: values =>
      Object.fromEntries(
        entries
          .map(([name, field]) => [name, field.write((values as Record<string, unknown>)[name])])
          .filter(([, value]) => value !== undefined),
      ),
  };
}

/** What a reader finds, or else what stands for a missing value; without that it may be missing in the record too. */
interface Kind<T> {
  (): Field<T | undefined>;
  (missing: T): Field<T>;
}
const kind = <T>(read: (value: Json | undefined) => T | undefined) =>
  ((missing?: T) => new Field(value => read(value) ?? missing)) as Kind<T>;

/** Any value as text, in the server's own digits. */
export const text = kind<string>(textOf);
/** Whole numbers, also from a text; fractions are cut. */
export const integer = kind<number>(integerOf);
/** Whole numbers that the server sent as numbers; fractions are cut. */
export const count = kind<number>(truncatedNumber);
/** Numbers, also from a text. */
export const decimal = kind<number>(numberOf);
/** True, a number other than 0, or the texts "true" and "1". */
export const flag = () => new Field(flagOf);
/** Only a true that the server sent as such. */
export const strictFlag = () => new Field(value => value === true);
export const texts = () => new Field<readonly string[]>(textsOf);

type Readable<R> = Pick<RecordShape<Fields>, 'toJson'> & { fromJson(json: JsonObject): R };

/** The objects of a list, each read as a record. */
export const list = <R>(shape: Readable<R>) =>
  new Field<readonly R[]>(
    value => objectsOf(value).map(shape.fromJson),
    records => records.map(each => shape.toJson(each as never)),
  );
/** A record within the record; missing when there is no object. */
export const part = <R>(shape: Readable<R>) =>
  new Field<R | undefined>(
    value => (isObject(value) ? shape.fromJson(value) : undefined),
    value => value && shape.toJson(value as never),
  );
/** A record within the record; without an object it has the values of an empty one. */
export const wholePart = <R>(shape: Readable<R>) =>
  new Field<R>(
    value => shape.fromJson(objectOf(value)),
    value => shape.toJson(value as never),
  );
/** Found from several values at once; it is not written. */
export const computed = <T>(read: (json: JsonObject) => T) =>
  new Field<T>(
    value => read(value as JsonObject),
    () => undefined,
    json => json,
  );
