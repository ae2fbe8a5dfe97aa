import { isObject, type JsonObject, numberOf } from '../../../../utils/json';
import { field, integer, list, type RecordOf, record, text } from '../../../../utils/record';

/** A bill of the expense book. */
export const BookkeepingItem = record({
  /** Empty until the bill is saved. */
  uid: text('').writtenAs(uid => uid || undefined),
  /** The code of its category. */
  type: text(''),
  /** In the smallest unit of its own currency: 1250 is 12.50. */
  val: integer(0),
  currency: text(''),
  /** "2027-03-05". */
  spentAt: text(''),
  /** From its own currency to the one of the settlement. */
  rate: field(value => Math.max(numberOf(value) ?? 0, 0) || 1),
  /** The user's note. */
  desc: text(''),
});
export interface BookkeepingItem extends RecordOf<typeof BookkeepingItem> {}

const preview = record({
  previewList: list(BookkeepingItem),
  settlementCurrency: text(''),
  /** In the smallest unit of that currency. */
  total: integer(0),
});

/** The expenses as a trip or a roadbook shows them in short. */
export const BookkeepingPreview = {
  ...preview,
  /** Some answers wrap the preview in an object of the same name. */
  fromJson(json: JsonObject): BookkeepingPreview {
    let inner = json;
    while (isObject(inner['bookkeepingPreview'])) inner = inner['bookkeepingPreview'];
    return preview.fromJson(inner);
  },
};
export interface BookkeepingPreview extends RecordOf<typeof preview> {}
