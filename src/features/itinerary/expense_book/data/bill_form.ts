import { unsavedInput } from '../../../../services/unsaved_input';
import { dayText, parseDay, today } from '../../../../utils/calendar_day';
import { flag, integer, type RecordOf, record, text, wholePart } from '../../../../utils/record';
import { amountAfter, evaluateAmountInput, knownRate, noAmount, RateEntry, rateOf } from './amount_keypad';
import type { BookkeepingItem } from './bookkeeping_models';

/** A bill as it is entered. Without values it is a new one. */
export const BillForm = record({
  /** Empty for a new bill. */
  uid: text(''),
  type: text('food'),
  /** Maybe a sum that is not reckoned yet. */
  amount: text(noAmount),
  /** Until the user has chosen one it is the day of saving. */
  spentAt: integer(),
  desc: text(''),
  currency: text(''),
  /** Else the bill goes with the currency of the book. */
  isCurrencyChosen: flag(),
  rate: wholePart(RateEntry),
  /** The currency that the rate leads to: that of the book when it was found. */
  rateTarget: text(''),
  /** It was sent before and may have arrived: what is changed since is changed in that bill. */
  isSent: flag(),
});
export interface BillForm extends RecordOf<typeof BillForm> {}

/** The bill that is being entered in a book. */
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

/** The most characters of a note. They count as code points, as the server does. */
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
