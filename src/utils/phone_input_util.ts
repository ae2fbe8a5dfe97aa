import { type InputFormatter, limitingFormatter } from './text_length';

/** Refuses an edit that would leave anything but an optional "+" and digits. */
export const internationalPhoneInputFormatter: InputFormatter = (before, after) =>
  /^\+?\d*$/.test(after.text) ? after : before;

/** Drops what may not stay in a text; `clean` tells what stays. */
export const cleanedInputFormatter =
  (clean: (text: string) => string): InputFormatter =>
  (_, { text, start, end }) => ({
    text: clean(text),
    start: clean(text.slice(0, start)).length,
    end: clean(text.slice(0, end)).length,
  });

const onlyDigits = cleanedInputFormatter(text => text.replace(/\D/g, ''));
/** Keeps only digits, and no more than there is room for. */
export const digitsInputFormatter =
  (length: number): InputFormatter =>
  (before, after) =>
    limitingFormatter(length)(before, onlyDigits(before, after));

export function isValidInternationalPhone(text: string): boolean {
  return /^\+?\d{6,20}$/.test(text.trim());
}
