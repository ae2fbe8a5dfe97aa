import { type BookkeepingItem, billTypeLabel } from './bookkeeping_models';

// What the bills of a book come to, in hundredths of the currency of the settlement.

type Bills = readonly BookkeepingItem[];

/** What an amount is worth in another currency. The product of two decimals may lie a hair below its half. */
export const worthOf = (val: number, rate: number) => Math.round(Number((val * rate).toPrecision(15)));

export function calcSettlementVal({ val, currency, rate }: BookkeepingItem, settlementCurrency: string): number {
  if (val < 1) return 0;
  return !settlementCurrency || currency === settlementCurrency ? val : worthOf(val, rate);
}

export const calcBookkeepingTotalVal = (bills: Bills, settlementCurrency: string) =>
  bills.reduce((sum, bill) => sum + calcSettlementVal(bill, settlementCurrency), 0);

/** One category of the spending. */
export interface BookkeepingBreakdownItem {
  label: string;
  val: number;
  /** Its part of the whole, from 0 to 1. */
  ratio: number;
  /** "12.5%". */
  percent: string;
  /** How strong its colour is, in per cent. */
  opacity: number;
  /** The percentage has room on its part of the ring. */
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
/** From the strongest for the first category to the palest for the last. */
const opacityOf = (index: number, count: number) =>
  opacities[count > 1 ? Math.floor((7 * index) / (count - 1)) : 0] ?? 100;

/** The other currencies that bills are in. */
export const collectNonSettlementCurrencies = (settlementCurrency: string, bills: Bills) => [
  ...new Set(bills.map(({ currency }) => currency).filter(code => code && code !== settlementCurrency)),
];

/** Bills that follow each other with the same date. */
export function groupBySpentAt(bills: Bills): BookkeepingItem[][] {
  const groups: BookkeepingItem[][] = [];
  for (const bill of bills) {
    const last = groups.at(-1);
    if (last?.[0]?.spentAt === bill.spentAt) last.push(bill);
    else groups.push([bill]);
  }
  return groups;
}
