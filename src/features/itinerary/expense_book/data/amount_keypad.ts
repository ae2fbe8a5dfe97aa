import { decimal, type RecordOf, record, text } from '../../../../utils/record';

// The texts that the keypad of the expense book writes: an amount, which may be a sum of two, and an exchange rate.

/** The amount of a new bill. */
export const noAmount = '0.00';
const noRate = '0';

const operators = /[+-]/;
/** A "-" in front is the sign of a result. */
export const hasAmountOperator = (amount: string) => operators.test(amount.slice(1));

/** What a key makes of the amount. Keys are digits, ".", "+", "-", "=" and "delete". */
export function amountAfter(amount: string, key: string): string {
  if (/^\d$/.test(key)) return formatAmountInput(appendAmountDigit(amount, key));
  if (key === '.') return appendAmountDecimal(amount);
  if (key === '+' || key === '-') return appendAmountOperator(amount, key);
  if (key === '=') return settleAmountInput(amount);
  if (key === 'delete' && amount !== noAmount) return formatAmountInput(amount.slice(0, -1));
  return amount;
}

/** The number that is being written: what follows the operator. */
const segmentOf = (amount: string) => amount.split(operators).at(-1) ?? '';

function appendAmountDigit(amount: string, digit: string): string {
  if (amount === noAmount) return digit;
  const segment = segmentOf(amount);
  if (segment === '0') return amount.slice(0, -1) + digit;
  const hasRoom = segment.includes('.') ? !/\.\d\d$/.test(segment) : segment.length < 7;
  return hasRoom ? amount + digit : amount;
}
function appendAmountDecimal(amount: string): string {
  if (amount === noAmount) return '0.';
  const segment = segmentOf(amount);
  if (segment.includes('.')) return amount;
  return `${amount}${segment ? '' : '0'}.`;
}
/** Only one operation waits at a time, and a second operator never replaces the first. */
function appendAmountOperator(amount: string, operator: string): string {
  if (!/^\d+(\.\d\d?)?$/.test(segmentOf(amount))) return amount;
  return (hasAmountOperator(amount) ? settleAmountInput(amount) : amount) + operator;
}
const settleAmountInput = (amount: string) => formatAmountInput(`${evaluateAmountInput(amount)}`);

/** Whatever is nothing looks alike, but for decimals that are still being written. */
const formatAmountInput = (amount: string) => (/^0*$/.test(amount) ? noAmount : amount);

/** The value of an amount, in hundredths exact. */
export function evaluateAmountInput(amount: string): number {
  const parts = amount.match(/[+-]?\d+(\.\d{0,2})?/g) ?? [];
  return Math.round(parts.reduce((sum, part) => sum + Number(part) * 100, 0)) / 100;
}

/** What a key makes of the rate. */
export function rateAfter(rate: string, key: string): string {
  if (/^\d$/.test(key)) return appendRateDigit(rate, key);
  if (key === '.') return rate.includes('.') ? rate : `${rate}.`;
  if (key === '=') return rate.replace(/\.$/, '');
  if (key === 'delete') return formatRateInput(rate.slice(0, -1));
  return rate;
}
function appendRateDigit(rate: string, digit: string): string {
  if (rate === noRate) return digit;
  const hasRoom = rate.includes('.') ? !/\.\d{4}$/.test(rate) : rate.length < 10;
  return hasRoom ? rate + digit : rate;
}
const formatRateInput = (rate: string) => (/^0*$/.test(rate) ? noRate : rate);

/** A rate as it is entered. */
export const RateEntry = record({
  text: text(noRate),
  /** The rate that was received or stored. It counts, with all its digits, until the text is edited. */
  exact: decimal(),
});
export interface RateEntry extends RecordOf<typeof RateEntry> {}

export const typedRate = (text: string): RateEntry => ({ text: formatRateInput(text) });
export const knownRate = (exact: number): RateEntry => ({ text: `${Number(exact.toFixed(4))}`, exact });
export const unknownRate = typedRate('');
export const rateOf = ({ text, exact }: RateEntry) => exact ?? (Number(text) || 0);

/** What stays of a typed rate: up to seven digits, a point, and four more. */
export function cleanRate(text: string): string {
  const [whole = '', ...rest] = text.replace(/[^\d.]/g, '').split('.');
  const decimals = rest.length ? `.${rest.join('').slice(0, 4)}` : '';
  return whole.slice(0, 7) + decimals;
}
