import { StorageUtil } from '../../../utils/storage_util';

const marksKey = (bookUid: string) => `luggage_checkout_id_${bookUid}`;
const namesKey = (bookUid: string) => `luggage_checkout_names_${bookUid}`;

/** Which things of a roadbook's packing list are packed. The designer may change the list: marks follow the names. */
export const RoadbookLuggageCheckoutStorage = {
  load(bookUid: string, items: readonly string[]): boolean[] {
    const marks = StorageUtil.getStringList(marksKey(bookUid)) ?? [];
    // Marks without names are those of an older list, as long as it has the same length.
    const names = StorageUtil.getStringList(namesKey(bookUid)) ?? (marks.length === items.length ? items : []);
    // Of two things with one name, each has its own mark.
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
