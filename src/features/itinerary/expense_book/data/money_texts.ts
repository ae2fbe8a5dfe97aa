import { type CalendarDay, dayText, parseDay } from '../../../../utils/calendar_day';
import { fullDate } from '../../../../utils/date_texts';
import type { BookkeepingCurrency } from './bookkeeping_models';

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
/** "¥12.50" without the server's list of currencies. Currencies that are not listed here show their code. */
export const priceIn = (currency: string, hundredths: number) =>
  (symbols.get(currency) ?? currency) + displayPrice(hundredths);

type Currencies = readonly BookkeepingCurrency[];
export const symbolOfCurrency = (code: string, currencies: Currencies) =>
  currencies.find(({ val }) => val === code)?.symbol ?? '';
export const labelOfCurrency = (code: string, currencies: Currencies) =>
  currencies.find(({ val }) => val === code)?.label ?? '';

/** "2024年03月05日". A text that is not a date stays as it is. */
export function formatSpentAtDisplay(text: string): string {
  const day = parseDay(text);
  return day === undefined ? text : fullDate(day);
}
/** "今天" or "3月5日". */
export function formatSpentAtKeyboard(day: CalendarDay, today: CalendarDay): string {
  const [, month, date] = dayText(day).split('-').map(Number);
  return day === today ? '今天' : `${month}月${date}日`;
}
