import { isObject, type JsonObject, numberOf } from '../../../../utils/json';
import { decimal, field, integer, list, type RecordOf, record, text } from '../../../../utils/record';

/** A bill of the expense book. */
export const BookkeepingItem = record({
  /** Empty until the bill is saved. */
  uid: text('').writtenAs(uid => uid || undefined),
  /** The code of its category. */
  type: text(''),
  /** In the smallest unit of the bill's currency: 1250 is 12.50. */
  val: integer(0),
  currency: text(''),
  /** "2027-03-05". */
  spentAt: text(''),
  /** The exchange rate from the bill's currency to the book's. */
  rate: field(value => Math.max(numberOf(value) ?? 0, 0) || 1),
  /** The user's note. */
  desc: text(''),
});
export interface BookkeepingItem extends RecordOf<typeof BookkeepingItem> {}

/** The whole book. */
export const BookkeepingDetail = record({
  /** Empty until the user or the server has chosen one. */
  settlementCurrency: text(''),
  bookkeepingList: list(BookkeepingItem),
});
export interface BookkeepingDetail extends RecordOf<typeof BookkeepingDetail> {}

const preview = record({
  previewList: list(BookkeepingItem),
  settlementCurrency: text(''),
  /** In the smallest unit of the book's currency. */
  total: integer(0),
});

/** The short view of an expense book on the page of a trip or roadbook. */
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

/** A currency to choose. */
export const BookkeepingCurrency = record({
  /** "欧元". */
  label: text(''),
  /** Its code: "EUR". */
  val: text(''),
  symbol: text(''),
});
export interface BookkeepingCurrency extends RecordOf<typeof BookkeepingCurrency> {}

/** "欧元 (EUR €)". */
export function pickerLabel({ label, val, symbol }: BookkeepingCurrency): string {
  const signs = [val, symbol].filter(Boolean).join(' ');
  return signs ? `${label} (${signs})` : label;
}

export const BookkeepingExchangeRate = record({
  sourceCurrency: text(''),
  targetCurrency: text(''),
  /** The value of one unit of the source currency in the target currency. 0 if the server does not know it. */
  rate: decimal(0),
});
export interface BookkeepingExchangeRate extends RecordOf<typeof BookkeepingExchangeRate> {}

/** The categories of bills. */
export const bookkeepingTypes = [
  { type: 'food', label: '餐饮' },
  { type: 'hotel', label: '住宿' },
  { type: 'ticket', label: '门票' },
  { type: 'shopping', label: '购物' },
  { type: 'telecom', label: '通讯' },
  { type: 'transportation', label: '交通' },
  { type: 'fuel', label: '加油' },
  { type: 'others', label: '其他' },
] as const;
export type BookkeepingType = (typeof bookkeepingTypes)[number]['type'];

export const billTypeLabel = (code: string): string =>
  bookkeepingTypes.find(({ type }) => type === code)?.label ?? '其他';
