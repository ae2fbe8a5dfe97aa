import { type BookkeepingItem, billTypeLabel } from './bookkeeping_models';

// Sums of a book's bills, in hundredths of the book's currency.

type Bills = readonly BookkeepingItem[];

/** The value of an amount in another currency. Without `toPrecision`, a half could be rounded down by mistake. */
export const worthOf = (val: number, rate: number) => Math.round(Number((val * rate).toPrecision(15)));

export function calcSettlementVal({ val, currency, rate }: BookkeepingItem, settlementCurrency: string): number {
  if (val < 1) return 0;
  return !settlementCurrency || currency === settlementCurrency ? val : worthOf(val, rate);
}

export const calcBookkeepingTotalVal = (bills: Bills, settlementCurrency: string) =>
  bills.reduce((sum, bill) => sum + calcSettlementVal(bill, settlementCurrency), 0);

/** The spending in one category. */
export interface BookkeepingBreakdownItem {
  label: string;
  val: number;
  /** The fraction of the whole, from 0 to 1. */
  ratio: number;
  /** "12.5%". */
  percent: string;
  /** The strength of the colour, in per cent. */
  opacity: number;
  /** Whether the percentage fits on its part of the ring. */
  labelFits: boolean;
}

/** The categories, the largest first. Bills without one are left out. */
export function buildBookkeepingBreakdown(bills: Bills, settlementCurrency: string): BookkeepingBreakdownItem[] {
  const sums = new Map<string, number>();
  for (const bill of bills) {
    const val = calcSettlementVal(bill, settlementCurrency);
    if (bill.type && val > 0) sums.set(bill.type, (sums.get(bill.type) ?? 0) + val);
  }
  const total = [...sums.values()].reduce((sum, val) => sum + val, 0);
  return [...sums]
    .sort(([, a], [, b]) => b - a)
    .map(([type, val], i) => {
      const ratio = val / total;
      const percent = `${(ratio * 100).toFixed(1)}%`;
      const labelFits = ratio * 2 * Math.PI * 113 >= 11 * percent.length + 6;
      return { label: billTypeLabel(type), val, ratio, percent, opacity: opacityOf(i, sums.size), labelFits };
    });
}

const opacities = [100, 86, 64, 52, 48, 36, 24, 12];
/** The first category gets the strongest colour, the last the palest. */
const opacityOf = (index: number, count: number) =>
  opacities[count > 1 ? Math.floor((7 * index) / (count - 1)) : 0] ?? 100;

/** The currencies of the bills, without the book's own. */
export const collectNonSettlementCurrencies = (settlementCurrency: string, bills: Bills) => [
  ...new Set(bills.map(({ currency }) => currency).filter(code => code && code !== settlementCurrency)),
];

/** Groups neighbouring bills with the same date. */
export function groupBySpentAt(bills: Bills): BookkeepingItem[][] {
  const groups: BookkeepingItem[][] = [];
  for (const bill of bills) {
    const last = groups.at(-1);
    if (last?.[0]?.spentAt === bill.spentAt) last.push(bill);
    else groups.push([bill]);
  }
  return groups;
}
