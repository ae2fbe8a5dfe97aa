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

/** Drops all but digits, and those past the given length. */
export function digitsInputFormatter(length: number): InputFormatter {
  const kept = (text: string) => text.replace(/\D/g, '').slice(0, length);
  return (_, { text, start, end }) => ({
    text: kept(text),
    start: kept(text.slice(0, start)).length,
    end: kept(text.slice(0, end)).length,
  });
}

export function isValidInternationalPhone(text: string): boolean {
  return /^\+?\d{6,20}$/.test(text.trim());
}
