import { dayText, parseDay } from '../../../../utils/calendar_day';

/** "12.50" of 1250. */
export function displayPrice(hundredths: number): string {
  const digits = String(Math.abs(hundredths)).padStart(3, '0');
  return `${hundredths < 0 ? '-' : ''}${digits.slice(0, -2)}.${digits.slice(-2)}`;
}

const symbols = new Map(
  Object.entries({
    CNY: '¥',
    USD: '$',
    EUR: '€',
    JPY: '¥',
    GBP: '£',
    HKD: 'HK$',
    MOP: 'MOP$',
    TWD: 'NT$',
    KRW: '₩',
    THB: '฿',
    SGD: 'S$',
    AUD: 'A$',
    CAD: 'C$',
  }),
);
/** "¥12.50"; other currencies go by their codes. */
export const priceIn = (currency: string, hundredths: number) =>
  (symbols.get(currency) ?? currency) + displayPrice(hundredths);

/** "2024年3月5日"; what is no date stays as it was written. */
export function longDate(text: string): string {
  const day = parseDay(text);
  if (day === undefined) return text;
  const [year, month, dayOfMonth] = dayText(day).split('-').map(Number);
  return `${year}年${month}月${dayOfMonth}日`;
}
