import { unsavedInput } from '../../../../services/unsaved_input';
import { dayText, parseDay, today } from '../../../../utils/calendar_day';
import { flag, integer, type RecordOf, record, text, wholePart } from '../../../../utils/record';
import { amountAfter, evaluateAmountInput, knownRate, noAmount, RateEntry, rateOf } from './amount_keypad';
import type { BookkeepingItem } from './bookkeeping_models';

/** The form of a bill. Without values it is a new bill. */
export const BillForm = record({
  /** Empty for a new bill. */
  uid: text(''),
  type: text('food'),
  /** Can be an unfinished sum such as "1+2". */
  amount: text(noAmount),
  /** The day of the bill. Until the user chooses one, it is the day of saving. */
  spentAt: integer(),
  desc: text(''),
  currency: text(''),
  /** Without this, the bill follows the currency of the book. */
  isCurrencyChosen: flag(),
  rate: wholePart(RateEntry),
  /** The currency that the rate converts to: the book's currency when the rate was found. */
  rateTarget: text(''),
  /** The new bill was sent before and may have arrived. Another save then changes that bill. */
  isSent: flag(),
});
export interface BillForm extends RecordOf<typeof BillForm> {}

/** The bill that the user is entering. It is restored if the app ends. */
export const UnsavedBill = unsavedInput('bill', BillForm);

export const formOf = (bill: BookkeepingItem, settlementCurrency: string): BillForm => ({
  uid: bill.uid,
  type: bill.type || 'food',
  amount: amountAfter(`${bill.val / 100}`, '='),
  spentAt: parseDay(bill.spentAt),
  desc: bill.desc,
  currency: bill.currency || settlementCurrency,
  isCurrencyChosen: true,
  rate: knownRate(bill.rate),
  rateTarget: settlementCurrency,
  isSent: false,
});

/** The most characters of a note, in code points as on the server. */
export const noteLimit = 20;
export const noteCharacters = (text: string): string[] => [...text];

export const billOf = (form: BillForm): BookkeepingItem => ({
  uid: form.uid,
  type: form.type,
  val: Math.round(evaluateAmountInput(form.amount) * 100),
  currency: form.currency,
  spentAt: dayText(form.spentAt ?? today()),
  rate: form.currency === form.rateTarget ? 1 : rateOf(form.rate),
  desc: noteCharacters(form.desc).slice(0, noteLimit).join(''),
});
