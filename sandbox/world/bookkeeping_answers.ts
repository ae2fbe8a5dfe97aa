import type { Bill, World } from './types';

/** Name, code, symbol, and what one unit is worth in yuan. */
const table: [label: string, val: string, symbol: string, yuan: number][] = [
  ['人民币', 'CNY', '¥', 1],
  ['美元', 'USD', '$', 7.1],
  ['欧元', 'EUR', '€', 7.7],
  ['英镑', 'GBP', '£', 9.1],
  ['港币', 'HKD', 'HK$', 0.91],
  ['日元', 'JPY', '¥', 0.048],
  ['泰铢', 'THB', '฿', 0.21],
  ['越南盾', 'VND', '₫', 0.00028],
  ['新西兰元', 'NZD', 'NZ$', 4.2],
  ['挪威克朗', 'NOK', 'kr', 0.67],
  ['冰岛克朗', 'ISK', 'kr', 0.052],
];
export const currencies = table.map(([label, val, symbol]) => ({ label, val, symbol }));

/** What one unit of a currency is worth in another; 0 when either is unknown. */
export function exchangeRate(source: string, target: string): number {
  const [from = 0, to = Number.POSITIVE_INFINITY] = [source, target].map(
    code => table.find(([, val]) => val === code)?.[3],
  );
  return Number((from / to).toPrecision(5));
}

/** What an expense book belongs to. */
export interface Source {
  sourceType: string;
  sourceUid: string;
}

export const ownerOfBook = (world: World, { sourceType, sourceUid }: Source) =>
  (sourceType === 'book' ? world.roadbooks : world.trips).get(sourceUid);

export const billsOf = (world: World, { sourceType, sourceUid }: Source): Bill[] =>
  world.bills
    .filter(bill => bill.sourceType === sourceType && bill.sourceUid === sourceUid)
    .sort((a, b) => b.spentAt.localeCompare(a.spentAt));

export const bookkeepingDetail = (world: World, source: Source) => ({
  settlementCurrency: ownerOfBook(world, source)?.settlementCurrency ?? 'CNY',
  bookkeepingList: billsOf(world, source).map(({ sourceType, sourceUid, clientId, ...bill }) => bill),
});

export function bookkeepingPreview(world: World, source: Source) {
  const { settlementCurrency, bookkeepingList } = bookkeepingDetail(world, source);
  // Each bill is rounded, as in the book itself.
  const total = bookkeepingList.reduce((sum, bill) => sum + Math.round(bill.val * bill.rate), 0);
  return { previewList: bookkeepingList.slice(0, 3), settlementCurrency, total };
}
