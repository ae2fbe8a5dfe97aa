import { numberOf, textOf } from './json';

/**
 * Reads when something was written: a date as text, or seconds or milliseconds since 1970. A time without a zone is in
 * Beijing's zone, as on the server. A day without a time is that day everywhere.
 */
export function writtenTime(value: unknown): Date | undefined {
  const number = numberOf(value);
  const text = textOf(value)?.trim().replace(' ', 'T') ?? '';
  const time = new Date(number === undefined ? withZone(text) : milliseconds(number));
  return Number.isNaN(time.getTime()) ? undefined : time;
}

/** Whether something was written in the last day, or nobody knows when. */
export const isOfLastDay = (time: unknown) => !(Number(writtenTime(time)) < Date.now() - 86_400_000);

function withZone(text: string) {
  if (!text.includes('T')) return `${text}T00:00`;
  return /(Z|[+-]\d\d:?\d\d)$/i.test(text) ? text : `${text}+08:00`;
}

const milliseconds = (number: number) => (number > 1e12 ? number : Math.trunc(number) * 1000);
