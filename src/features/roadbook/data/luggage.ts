import { StorageUtil } from '../../../utils/storage_util';

const marksKey = (bookUid: string) => `luggage_checkout_id_${bookUid}`;
const namesKey = (bookUid: string) => `luggage_checkout_names_${bookUid}`;

/** The packed items of a roadbook's packing list, stored with names, because the designer may change the list. */
export const RoadbookLuggageCheckoutStorage = {
  load(bookUid: string, items: readonly string[]): boolean[] {
    const marks = StorageUtil.getStringList(marksKey(bookUid)) ?? [];
    // Older versions stored no names. Their marks are only used if the list still has the same length.
    const names = StorageUtil.getStringList(namesKey(bookUid)) ?? (marks.length === items.length ? items : []);
    // Items with the same name have separate marks.
    const known = new Map<string, boolean[]>();
    for (const [i, name] of names.entries()) known.set(name, [...(known.get(name) ?? []), marks[i] === '1']);
    return items.map(item => known.get(item)?.shift() ?? false);
  },
  save: (bookUid: string, items: readonly string[], isPacked: readonly boolean[]) =>
    StorageUtil.setAll({
      [marksKey(bookUid)]: isPacked.map(mark => (mark ? '1' : '0')),
      [namesKey(bookUid)]: [...items],
    }),
};
