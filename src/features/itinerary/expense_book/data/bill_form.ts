import { unsavedInput } from '../../../../services/unsaved_input';
import { dayText, parseDay, today } from '../../../../utils/calendar_day';
import { writeJson } from '../../../../utils/json';
import { flag, integer, part, type RecordOf, record, text, wholePart } from '../../../../utils/record';
import { amountAfter, evaluateAmountInput, knownRate, noAmount, RateEntry, rateOf } from './amount_keypad';
import { BookkeepingItem } from './bookkeeping_models';

/** The form of a bill. Without values it is a new bill. */
export const BillForm = record({
  /** Empty for a new bill. */
  uid: text(''),
  type: text('food'),
  /** Can be an unfinished sum such as "1+2". */
  amount: text(noAmount),
  /** The day of the bill, once the user has chosen one. */
  spentAt: integer(),
  /** The day of the first try to save this amount. It counts if the user has chosen no day. */
  triedAt: integer(),
  desc: text(''),
  currency: text(''),
  /** Without this, the bill follows the currency of the book. */
  isCurrencyChosen: flag(),
  rate: wholePart(RateEntry),
  /** The currency that the rate converts to: the book's currency when the rate was found. */
  rateTarget: text(''),
  /** The bill as the server has it, without what the user has changed. Missing for a new bill. */
  stored: part(BookkeepingItem),
  /** The content of the bill that was sent last. The server may have it although its answer was lost. */
  sent: text(),
  /** Given by the first try to save a new bill. If that has arrived unheard, another save changes that bill. */
  draftId: text(),
});
export interface BillForm extends RecordOf<typeof BillForm> {}

/**
 * The bill that the user is entering, also after a restart. It is forgotten when it is saved, when the user taps a tab,
 * and when they close the book. But a new bill that they have tried to save then waits for the next time. An old one does
 * not, even after a restart, because the next new bill could be written over it.
 */
export const UnsavedBill = unsavedInput('bill', BillForm);

/** Whether the form holds a new bill that the user has begun, with an amount or a note. */
export const isBegun = ({ uid, draftId, amount, desc }: BillForm) =>
  (!uid || draftId !== undefined) && (amount !== noAmount || desc !== '');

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
  stored: bill,
});

/**
 * The form after its bill was changed elsewhere, maybe by a friend. What the user has not changed follows. Amount, currency
 * and rate belong together.
 */
export function followed(form: BillForm, bill: BookkeepingItem, settlementCurrency: string): BillForm {
  if (!form.stored || contentOf(bill) === form.sent) return form;
  const before = formOf(form.stored, settlementCurrency);
  const now = formOf(bill, settlementCurrency);
  const isKept = (name: 'type' | 'spentAt' | 'desc' | 'amount' | 'currency') => form[name] === before[name];
  const isRateKept = form.rate.exact === before.rate.exact;
  const isMoneyKept = isKept('amount') && isKept('currency') && isRateKept;
  return {
    ...form,
    stored: bill,
    type: isKept('type') ? now.type : form.type,
    spentAt: isKept('spentAt') ? now.spentAt : form.spentAt,
    desc: isKept('desc') ? now.desc : form.desc,
    ...(isMoneyKept && { amount: now.amount, currency: now.currency }),
    ...(isRateKept &&
      (isMoneyKept || form.currency === now.currency) && { rate: now.rate, rateTarget: now.rateTarget }),
  };
}

/** The content of a bill without its uid. The server may trim the note. */
export const contentOf = (bill: BookkeepingItem) =>
  writeJson(BookkeepingItem.toJson({ ...bill, uid: '', desc: bill.desc.trim() }));

/** The most characters of a note, in code points as on the server. */
export const noteLimit = 20;
export const noteCharacters = (text: string): string[] => [...text];

export const billOf = (form: BillForm): BookkeepingItem => ({
  uid: form.uid,
  type: form.type,
  val: Math.round(evaluateAmountInput(form.amount) * 100),
  currency: form.currency,
  spentAt: dayText(form.spentAt ?? form.triedAt ?? today()),
  rate: form.currency === form.rateTarget ? 1 : rateOf(form.rate),
  desc: noteCharacters(form.desc).slice(0, noteLimit).join(''),
});
