import { decimal, type RecordOf, record, text } from '../../../../utils/record';

// The texts that the keypad changes: an amount, which may be a sum such as "1+2", and an exchange rate.

/** The amount of a new bill. */
export const noAmount = '0.00';
const noRate = '0';

const operators = /[+-]/;
/** Whether the amount is an unfinished sum. A "-" in front is only the sign. */
export const hasAmountOperator = (amount: string) => operators.test(amount.slice(1));

/** The amount after a key is pressed. Keys are digits, ".", "+", "-", "=" and "delete". */
export function amountAfter(amount: string, key: string): string {
  if (/^\d$/.test(key)) return formatAmountInput(appendAmountDigit(amount, key));
  if (key === '.') return appendAmountDecimal(amount);
  if (key === '+' || key === '-') return appendAmountOperator(amount, key);
  if (key === '=') return settleAmountInput(amount);
  if (key === 'delete' && amount !== noAmount) return formatAmountInput(amount.slice(0, -1));
  return amount;
}

/** The number that is being typed: the text after the operator. */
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
/** Only one operator at a time. A second operator does not replace the first. */
function appendAmountOperator(amount: string, operator: string): string {
  if (!/^\d+(\.\d\d?)?$/.test(segmentOf(amount))) return amount;
  return (hasAmountOperator(amount) ? settleAmountInput(amount) : amount) + operator;
}
const settleAmountInput = (amount: string) => formatAmountInput(`${evaluateAmountInput(amount)}`);

/** Shows every form of zero in the same way, except for decimals that are still being typed. */
const formatAmountInput = (amount: string) => (/^0*$/.test(amount) ? noAmount : amount);

/** The value of an amount in hundredths, without rounding errors. */
export function evaluateAmountInput(amount: string): number {
  const parts = amount.match(/[+-]?\d+(\.\d{0,2})?/g) ?? [];
  return Math.round(parts.reduce((sum, part) => sum + Number(part) * 100, 0)) / 100;
}

/** The exchange rate after a key is pressed. */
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

/** An exchange rate in the form. */
export const RateEntry = record({
  text: text(noRate),
  /** The rate from the server or the bill, with all its digits. It is used until the user edits the text. */
  exact: decimal(),
});
export interface RateEntry extends RecordOf<typeof RateEntry> {}

export const typedRate = (text: string): RateEntry => ({ text: formatRateInput(text) });
export const knownRate = (exact: number): RateEntry => ({ text: `${Number(exact.toFixed(4))}`, exact });
export const unknownRate = typedRate('');
export const rateOf = ({ text, exact }: RateEntry) => exact ?? (Number(text) || 0);

/** Cuts a typed rate to seven digits, a point, and four more digits. */
export function cleanRate(text: string): string {
  const [whole = '', ...rest] = text.replace(/[^\d.]/g, '').split('.');
  const decimals = rest.length ? `.${rest.join('').slice(0, 4)}` : '';
  return whole.slice(0, 7) + decimals;
}
