import { type RecordOf, record, text } from '../../../utils/record';

/** A country or region whose phone numbers receive SMS codes. */
export const SmsNationItem = record({
  cnName: text(''),
  enName: text(''),
  pinyin: text(''),
  /** For example "HK". */
  code: text(''),
  /** For example "852", with or without "+". */
  phoneCode: text(''),
});
export interface SmsNationItem extends RecordOf<typeof SmsNationItem> {}

export const displayName = ({ cnName, enName, code }: SmsNationItem) => cnName.trim() || enName.trim() || code;
export const normalizedPhoneCode = ({ phoneCode }: SmsNationItem) => phoneCode.trim().replace(/^\++/, '');

interface NationGroup {
  letter: string;
  items: SmsNationItem[];
}

/** The list grouped by first letter, as in an address book. Items without a Latin letter are left out. */
export function groupItems(items: readonly SmsNationItem[]): NationGroup[] {
  const groups = new Map<string, SmsNationItem[]>();
  for (const item of items) {
    const letter = firstLetter(sortKey(item)) ?? firstLetter(item.code);
    if (letter) groups.set(letter, [...(groups.get(letter) ?? []), item]);
  }
  return [...groups]
    .map(([letter, members]) => ({ letter, items: members.sort(inOrder) }))
    .sort((a, b) => compare(a.letter, b.letter));
}

function sortKey({ pinyin, enName, code, cnName }: SmsNationItem) {
  const key = [pinyin, enName, code, cnName].map(text => text.trim()).find(Boolean) ?? '';
  return key.toUpperCase();
}
const firstLetter = (text: string) => /[a-z]/i.exec(text)?.[0].toUpperCase();
const compare = (a: string, b: string) => (a < b ? -1 : a > b ? 1 : 0);
const inOrder = (a: SmsNationItem, b: SmsNationItem) =>
  compare(sortKey(a), sortKey(b)) || compare(displayName(a), displayName(b));
