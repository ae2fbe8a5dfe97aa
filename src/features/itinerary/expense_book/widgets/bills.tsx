import { ChevronRight } from 'lucide-react';
import { useDeferredValue } from 'react';
import { useValue } from '../../../../utils/notifier';
import { Button, FooterBar } from '../../../../widgets/button';
import { OfflineNoCacheView } from '../../../../widgets/network_state';
import { LoadingView, StateView } from '../../../../widgets/state_view';
import { SwipeCell } from '../../../../widgets/swipe_cell';
import { AppTextScaleScope } from '../../../../widgets/text_scale_scope';
import { type BookkeepingItem, billTypeLabel } from '../data/bookkeeping_models';
import type { BookkeepingNotifier, BookkeepingState } from '../data/bookkeeping_notifier';
import { displayPrice, formatSpentAtDisplay, symbolOfCurrency } from '../data/money_texts';
import {
  calcBookkeepingTotalVal,
  calcSettlementVal,
  collectNonSettlementCurrencies,
  groupBySpentAt,
} from '../data/spending';
import styles from './bills.module.css';
import { changeCurrencies, deleteBill, loadAgain } from './book_actions';
import { Breakdown } from './breakdown';
import { TypeIcon } from './type_icon';

interface Props {
  notifier: BookkeepingNotifier;
}

/** The contents of the book: the total, the spending by category, and the bills day by day. */
export function Bills({ notifier }: Props) {
  const book = useValue(notifier);
  const { status, error, bookkeepingList, isAfterSave } = book;
  if (status === 'loading') return <LoadingView />;
  if (status === 'failed')
    return <OfflineNoCacheView error={error} text="账单加载失败" onRefresh={() => loadAgain(notifier)} />;
  return (
    <>
      <div className={styles.bills} data-after-save={isAfterSave || undefined}>
        <Summary book={book} onChangeCurrencies={() => changeCurrencies(notifier)} />
        {bookkeepingList.length ? (
          <>
            <Breakdown book={book} onToggle={() => notifier.toggleBreakdownExpand()} />
            <Days book={book} notifier={notifier} />
          </>
        ) : (
          <StateView image="/images/expense_book.svg" text="暂无旅行记账记录" />
        )}
      </div>
      {!bookkeepingList.length && (
        <FooterBar>
          <Button size="l" onClick={() => notifier.switchTab('add')}>
            开始记账
          </Button>
        </FooterBar>
      )}
    </>
  );
}

function Summary({ book, onChangeCurrencies }: { book: BookkeepingState; onChangeCurrencies: () => void }) {
  const { bookkeepingList, settlementCurrency, currencyList } = book;
  const hasOthers = collectNonSettlementCurrencies(settlementCurrency, bookkeepingList).length > 0;
  const total = displayPrice(calcBookkeepingTotalVal(bookkeepingList, settlementCurrency));
  return (
    <section className={styles.summary}>
      <h2>总支出</h2>
      <AppTextScaleScope>
        <p className={styles.total} data-lines="1" data-long={total.length > 10 || undefined}>
          <span>{symbolOfCurrency(settlementCurrency, currencyList)}</span>
          {total}
        </p>
        <Button look="outline" size="s" onClick={onChangeCurrencies}>
          {hasOthers ? '选择币种/汇率设置' : `选择币种 ${settlementCurrency}`}
          <ChevronRight size={14} />
        </Button>
      </AppTextScaleScope>
    </section>
  );
}

/** Begins anew each time the book is loaded. Otherwise the bills of the last time would show first. */
function Days({ book, notifier }: Props & { book: BookkeepingState }) {
  const { bookkeepingList } = book;
  const bills = useDeferredValue(bookkeepingList, bookkeepingList.slice(0, 20)); // the first screen is drawn first
  return groupBySpentAt(bills).map((each, i) => <Day key={i} bills={each} book={book} notifier={notifier} />);
}

/** The bills of a day. */
function Day({ bills, book, notifier }: Props & { bills: readonly BookkeepingItem[]; book: BookkeepingState }) {
  const { settlementCurrency, currencyList } = book;
  const total = displayPrice(calcBookkeepingTotalVal(bills, settlementCurrency));
  return (
    <section className={styles.day}>
      <header>
        <h3>{formatSpentAtDisplay(bills[0]?.spentAt ?? '')}</h3>
        总计: {symbolOfCurrency(settlementCurrency, currencyList)}
        {total}
      </header>
      <ul>
        {bills.map(bill => (
          // A bill that was just saved has no uid yet.
          <li key={bill.uid} inert={!bill.uid}>
            <SwipeCell label="删除" onAction={() => deleteBill(notifier, bill.uid)}>
              <Bill bill={bill} book={book} onTap={() => notifier.editItem(bill.uid)} />
            </SwipeCell>
          </li>
        ))}
      </ul>
    </section>
  );
}

function Bill({ bill, book, onTap }: { bill: BookkeepingItem; book: BookkeepingState; onTap: () => void }) {
  const { type, desc, currency, val } = bill;
  const { settlementCurrency, currencyList } = book;
  const symbol = symbolOfCurrency(currency, currencyList);
  const worth = displayPrice(calcSettlementVal(bill, settlementCurrency));
  return (
    <button type="button" className={styles.bill} onClick={onTap}>
      <span className={styles.icon}>
        <TypeIcon type={type} size={18} />
      </span>
      <span className={styles.words}>
        <strong data-lines="1">{billTypeLabel(type)}</strong>
        {desc.trim() && <span data-lines="1">{desc.trim()}</span>}
      </span>
      <span className={styles.price}>
        {currency === settlementCurrency ? (
          `${symbol} ${displayPrice(val)}`
        ) : (
          <>
            <small>{`(${symbolOfCurrency(settlementCurrency, currencyList)}${worth}) `}</small>
            {symbol + displayPrice(val)}
          </>
        )}
      </span>
      <ChevronRight size={16} />
    </button>
  );
}
