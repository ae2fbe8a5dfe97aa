/**
 * A number whose digits a JavaScript number would change: an id of 19 digits, or "1200.0".
 * It appears only where the server sent such a number; read values through the functions below.
 */
export class JsonNumber {
  constructor(readonly text: string) {}
  toString() {
    return this.text;
  }
  toJSON() {
    return mark + this.text;
  }
}

export type Json = null | boolean | number | JsonNumber | string | Json[] | JsonObject;
export type JsonObject = { [key: string]: Json | undefined };

// Marked texts stand for numbers while the built-in parser and writer are at work.
const mark = '\u0001#';
const needsCare = /\d{16}|\.\d*0(?!\d)/;
/** Matches texts, and only those numbers whose digits could change. */
const tokens = /"[^"\\]*(?:\\.[^"\\]*)*"|-?\b(?=[\d.]*(?:\d{16}|\.\d*0(?!\d)|[eE]))\d+(?:\.\d+)?(?:[eE][+-]?\d+)?/g;
const writtenMark = '"\\u0001#';
const marked = /"\\u0001#(-?\d[\d.eE+-]*)"/g;

/** JSON.parse that keeps the digits of every number. */
export function parseJson(text: string): Json {
  if (!needsCare.test(text)) return JSON.parse(text);
  const careful = text.replace(tokens, token =>
    token[0] === '"' || String(Number(token)) === token ? token : JSON.stringify(mark + token),
  );
  return withNumbers(JSON.parse(careful));
}
/** Changes the value in place: a reviver takes several times as long, and trips hold ten thousands of numbers. */
function withNumbers(value: Json): Json {
  if (typeof value === 'string') return value.startsWith(mark) ? new JsonNumber(value.slice(mark.length)) : value;
  const members = value as JsonObject;
  if (typeof value === 'object' && value)
    for (const key of Object.keys(value)) members[key] = withNumbers(members[key] as Json);
  return value;
}

/** JSON.stringify that writes such numbers as they came. */
export function writeJson(value: unknown): string {
  const text = JSON.stringify(value);
  return text.includes(writtenMark) ? text.replace(marked, '$1') : text;
}

/** The value of a text that may be missing, cut off or not JSON at all. */
export function tryParseJson(text: string | undefined): Json | undefined {
  try {
    return text ? parseJson(text) : undefined;
  } catch {
    return undefined;
  }
}

export function isObject(value: unknown): value is JsonObject {
  return typeof value === 'object' && value !== null && !Array.isArray(value) && !(value instanceof JsonNumber);
}
export function isNumber(value: unknown): value is number | JsonNumber {
  return typeof value === 'number' || value instanceof JsonNumber;
}

/** The value when it is a whole number; "12", 12.5 and 12.0 are none. */
export function integerOnly(value: unknown): number | undefined {
  if (value instanceof JsonNumber) return /^-?\d+$/.test(value.text) ? Number(value.text) : undefined;
  return Number.isInteger(value) ? (value as number) : undefined;
}

/** The value as text, as the server wrote it; undefined when it is missing. */
export function textOf(value: unknown): string | undefined {
  if (value === undefined || value === null) return undefined;
  return typeof value === 'object' && !(value instanceof JsonNumber) ? writeJson(value) : String(value);
}

/** A whole number: numbers are cut, texts are read. */
export function integerOf(value: unknown): number | undefined {
  return isNumber(value) || isText(value, /^\s*[+-]?\d+\s*$/) ? finite(Math.trunc(Number(value))) : undefined;
}

/** A whole number in its own digits: ids may have more than a number holds. */
export function digitsOf(value: unknown): string | undefined {
  const text = textOf(value)?.trim() ?? '';
  return /^\d+$/.test(text) ? text : integerOf(value)?.toString();
}

/** A number cut to a whole one; a text is none. */
export function truncatedNumber(value: unknown): number | undefined {
  return isNumber(value) ? integerOf(value) : undefined;
}

/** A number, also from a text in decimal digits, with or without an exponent. */
export function numberOf(value: unknown): number | undefined {
  const digits = /^\s*[+-]?(\d+\.?\d*|\.\d+)(e[+-]?\d+)?\s*$/i;
  return isNumber(value) || isText(value, digits) ? finite(Number(value)) : undefined;
}

const isText = (value: unknown, form: RegExp) => typeof value === 'string' && form.test(value);
const finite = (value: number) => (Number.isFinite(value) ? value : undefined);

/** True, a number other than 0, or the texts "true" (in any letter case) and "1". */
export function flagOf(value: unknown): boolean {
  if (typeof value === 'string') return /^(true|1)$/i.test(value);
  return value === true || (isNumber(value) && Number(value) !== 0);
}

/** The value of the first key that has one. Older servers use other names for a field. */
export function firstOf(json: JsonObject, ...keys: string[]): Json | undefined {
  return keys.map(key => json[key]).find(value => value !== undefined && value !== null);
}

/** Whether a text has content. The server sometimes writes "null" for a missing text. */
export const hasWords = (text = '') => !['', 'null'].includes(text.trim());

/** The value if it is an object, else an empty object. */
export function objectOf(value: unknown): JsonObject {
  return isObject(value) ? value : {};
}

/** The elements of a list. Empty if the value is no list. */
export function listOf(value: unknown): Json[] {
  return Array.isArray(value) ? value : [];
}
/** The objects of a list; other elements are left out. */
export function objectsOf(value: unknown): JsonObject[] {
  return listOf(value).filter(isObject);
}
export function textsOf(value: unknown): string[] {
  return listOf(value).map(element => textOf(element) ?? '');
}

/** A number with a decimal point, as coordinates are written: 30 is "30.0". */
export function decimalText(value: number): string {
  return Number.isInteger(value) ? `${value}.0` : String(value);
}
