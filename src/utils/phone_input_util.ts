/** The text of an input field with its selection. */
export interface FieldValue {
  text: string;
  start: number;
  end: number;
}

/** Decides what an edit leaves in the field. */
export type InputFormatter = (before: FieldValue, after: FieldValue) => FieldValue;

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

/** Drops all but digits, and those past the given length. */
export const digitsInputFormatter = (length: number) =>
  cleanedInputFormatter(text => text.replace(/\D/g, '').slice(0, length));

export function isValidInternationalPhone(text: string): boolean {
  return /^\+?\d{6,20}$/.test(text.trim());
}
