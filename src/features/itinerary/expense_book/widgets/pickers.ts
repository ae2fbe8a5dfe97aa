/*
 * Asks for a day or a currency through `showPicker` and turns the picked values back into a
 * `CalendarDay` or a code. Both functions resolve with undefined if nothing was picked.
 */
import { hideKeyboard } from '../../../../platform/keyboard';
import { type CalendarDay, dayText, parseDay } from '../../../../utils/calendar_day';
import { showPicker } from '../../../../widgets/show_picker';
import { type BookkeepingCurrency, pickerLabel } from '../data/bookkeeping_models';

/**
 * Both ends are included: `wheel(1, 12, '月')` has 12 entries.
 */
const wheel = (first: number, last: number, unit: string) =>
  Array.from({ length: last - first + 1 }, (_, i) => ({ value: first + i, label: `${first + i}${unit}` }));

/**
 * 2024, 2 and 9 become "2024-02-09". A date that does not exist must give undefined, because
 * `pickDay` finds the length of a month that way.
 */
const dayAt = (year: unknown, month: unknown, date: unknown) =>
  parseDay([year, month, date].map(part => `${part}`.padStart(2, '0')).join('-'));

/** Lets the user choose a day of this century. */
export async function pickDay(current: CalendarDay): Promise<CalendarDay | undefined> {
  hideKeyboard();
  const chosen = await showPicker({
    title: '选择日期',
    value: dayText(current).split('-').map(Number),
    columns: ([year, month]) => {
      // The first date that exists is the last of the month: 29 for February 2024, 28 for February
      // 2023.
      const last = [31, 30, 29, 28].find(date => dayAt(year, month, date) !== undefined) ?? 31;
      return [wheel(2000, 2100, '年'), wheel(1, 12, '月'), wheel(1, last, '日')];
    },
  });
  return chosen && dayAt(...(chosen as [number, number, number]));
}

/** Lets the user choose a currency; answers its code. */
export async function pickCurrency(
  currencies: readonly BookkeepingCurrency[],
  current: string,
): Promise<string | undefined> {
  const [first] = currencies;
  if (!first) return undefined;
  // The wheel needs a value that it contains, so a currency that is not listed starts at the first
  // one.
  const isListed = currencies.some(({ val }) => val === current);
  const chosen = await showPicker({
    title: '选择币种',
    value: [isListed ? current : first.val],
    columns: [currencies.map(currency => ({ value: currency.val, label: pickerLabel(currency) }))],
  });
  return chosen?.[0]?.toString();
}
