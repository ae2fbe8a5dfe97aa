import { ChevronDown, Pencil } from 'lucide-react';
import { useValue } from '../../../../utils/notifier';
import { Button } from '../../../../widgets/button';
import { useKeyboardHeight } from '../../../../widgets/keyboard_aware';
import { Spinner } from '../../../../widgets/spinner';
import { useLimitedInput } from '../../../../widgets/text_input';
import { rateOf } from '../data/amount_keypad';
import { noteCharacters, noteLimit } from '../data/bill_form';
import { bookkeepingTypes } from '../data/bookkeeping_models';
import type { BookkeepingNotifier, BookkeepingState } from '../data/bookkeeping_notifier';
import { displayPrice, labelOfCurrency, symbolOfCurrency } from '../data/money_texts';
import { worthOf } from '../data/spending';
import styles from './bill_entry.module.css';
import { Keypad } from './keypad';
import { pickCurrency } from './pickers';
import { RateRow } from './rate_row';
import { TypeIcon } from './type_icon';

interface Props {
  notifier: BookkeepingNotifier;
}

/** Where a bill is entered or changed. Each part redraws only for its own data, so that the keys respond at once. */
export function BillEntry({ notifier }: Props) {
  const selected = useValue(notifier, ({ form }) => form.type);
  const isForeign = useValue(notifier, isInForeignCurrency);
  const isTyping = useKeyboardHeight() > 0;
  return (
    <>
      <div className={styles.types}>
        {bookkeepingTypes.map(({ type, label }) => (
          <button
            key={type}
            type="button"
            aria-pressed={type === selected}
            onClick={() => notifier.changeForm({ type })}
          >
            <span className={styles.icon}>
              <TypeIcon type={type} size={24} />
            </span>
            {label}
          </button>
        ))}
      </div>
      <div className={styles.panel}>
        <Amount notifier={notifier} />
        {isForeign && <Rate notifier={notifier} />}
        <Note notifier={notifier} />
        {!isTyping && <Keypad notifier={notifier} />}
      </div>
    </>
  );
}

function Amount({ notifier }: Props) {
  const state = useValue(notifier);
  const { form, currencyList, activeKeyboardField } = state;
  const currencyLabel = labelOfCurrency(form.currency, currencyList);
  const chooseCurrency = async () => {
    if (!currencyList.length) return notifier.load();
    const currency = await pickCurrency(currencyList, form.currency);
    if (currency) notifier.updateBillCurrency(currency);
  };
  return (
    <div className={styles.amount}>
      <button
        type="button"
        className={styles.value}
        data-active={activeKeyboardField === 'amount' || undefined}
        data-long={form.amount.length > 10 || undefined}
        onClick={() => notifier.focusKeyboardField('amount')}
      >
        <span className={styles.caption}>金额</span>
        <span className={styles.symbol}>{symbolOfCurrency(form.currency, currencyList)}</span>
        <span className={styles.digits}>{form.amount}</span>
        <small>{hintOf(state)}</small>
      </button>
      <Button
        look="secondary"
        size="s"
        className={styles.currency}
        aria-label={`币种 ${currencyLabel}`}
        onClick={chooseCurrency}
      >
        {currencyLabel || (state.status === 'loading' ? <Spinner size={16} /> : '币种')}
        <ChevronDown size={14} />
      </Button>
    </div>
  );
}

/** Whether the bill's currency differs from the book's. False while the book's currency is unknown. */
const isInForeignCurrency = ({ form, settlementCurrency }: BookkeepingState) =>
  settlementCurrency !== '' && form.currency !== settlementCurrency;

/** The amount in the currency of the book. An unfinished sum such as "1+2" counts as 0. */
function hintOf(state: BookkeepingState) {
  const { form, settlementCurrency, currencyList, isRateLoading } = state;
  if (!isInForeignCurrency(state) || form.amount === '0.00' || isRateLoading) return '';
  const worth = worthOf(Math.round((Number(form.amount) || 0) * 100), rateOf(form.rate));
  return `（${symbolOfCurrency(settlementCurrency, currencyList)}${displayPrice(worth)}）`;
}

function Rate({ notifier }: Props) {
  const { form, settlementCurrency, currencyList, isRateLoading, activeKeyboardField } = useValue(notifier);
  return (
    <RateRow
      currencies={currencyList}
      source={form.currency}
      target={settlementCurrency}
      isActive={activeKeyboardField === 'rate'}
    >
      <button
        type="button"
        className={styles.rate}
        aria-label="汇率"
        onClick={() => notifier.focusKeyboardField('rate')}
      >
        {isRateLoading ? <Spinner size={18} /> : form.rate.text}
      </button>
    </RateRow>
  );
}

function Note({ notifier }: Props) {
  const desc = useValue(notifier, ({ form }) => form.desc);
  const length = noteCharacters(desc).length;
  const limited = useLimitedInput(desc, noteLimit, text => notifier.changeForm({ desc: text }), noteCharacters);
  return (
    <label className={styles.note}>
      <Pencil size={16} />
      <input aria-label="备注" placeholder="点击填写备注 （最多20字）" enterKeyHint="done" value={desc} {...limited} />
      <span data-full={length >= noteLimit || undefined}>
        {length}/{noteLimit}
      </span>
    </label>
  );
}
