import { numberOf, textOf } from './json';

/** When something was written: a date as text, or seconds or milliseconds since 1970. Without a zone it is the phone's. */
export function writtenTime(value: unknown): Date | undefined {
  const number = numberOf(value);
  const text = textOf(value)?.trim().replace(' ', 'T') ?? '';
  const time = new Date(number === undefined ? (text.includes('T') ? text : `${text}T00:00`) : milliseconds(number));
  return Number.isNaN(time.getTime()) ? undefined : time;
}

const milliseconds = (number: number) => (number > 1e12 ? number : Math.trunc(number) * 1000);
